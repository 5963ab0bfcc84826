#pragma once

#include <string_view>
#include <vector>

#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"
#include "player/units/PlayerUnitContainer.h"

class DataUnit;

// Remembers for every family of heroes, towers and leaders which of its forms is the current one.
class PlayerPromoteSave : public FetchDataBase {
 public:
  static inline Ref<PlayerPromoteSave> Instance;

  std::vector<PromoteUnitSave> promoteHeroes, promoteLeaders, promoteTowers;

  void OnCreate() override;
  void OnClodDataLoaded() override;

  // Null for the kinds that have no forms.
  std::vector<PromoteUnitSave>* SelectGroup(UnitType unitType);
  // The record of the family that `unitID` belongs to, or null.
  const PromoteUnitSave* LoadPromoteUnitSave(std::string_view unitID, UnitType unitType);
  // Makes this form the current one of its family.
  void AddPromoteData(const DataUnit& form);
  // Forgets the current form of this one's family.
  void RemovePromoteData(const DataUnit& form);

 private:
  void SavePromoteData(UnitType unitType);

  DocumentLink document_;
};
