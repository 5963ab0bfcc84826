#pragma once

#include <map>
#include <optional>
#include <string>

#include "definitions/lands/WorldMapLandData.h"
#include "engine/core/Event.h"
#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"

// Which lands the player has won, their levels, and what they pay. All of it is in the player's document. The device keeps the
// levels too, as it did before the cloud had them, but they only count for a land that an old document has no record of. Whoever changes
// something asks for the save.
class PlayerMapProgress : public FetchDataBase {
 public:
  static inline Ref<PlayerMapProgress> Instance;

  // A land was won or raised, or another document has come.
  Event<> Changed;

  void OnCreate() override;
  void OnClodDataLoaded() override;

  bool IsLandConquered(const WorldMapLandData& land) const { return landUpgrade_.contains(land.idPoint); }
  // None for a land that has not been won.
  std::optional<int> GetLandLevel(const std::string& id) const;

  // Records the win and opens the land's keys. A second win changes nothing.
  void MapPassed(const WorldMapLandData& land);
  // For nothing, and not beyond the highest level.
  void UpgradeLand(const WorldMapLandData& land, int add);
  // Pays for the next level, or tells the player what is missing. It asks for the save itself.
  bool BuyUpgrade(const WorldMapLandData& land);

 private:
  void CurrencyPermanentBenefitLoad();

  DocumentLink document_;
  // Of all lands that are won.
  std::map<std::string, int> landUpgrade_;
};
