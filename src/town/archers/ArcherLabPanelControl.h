#pragma once

#include <string_view>
#include <vector>

#include "definitions/buildings/ArrowData.h"
#include "town/buildings/BuildingData.h"

// Sells kinds of arrow, once each. The town archers shoot the equipped one while the lab stands.
class ArcherLabPanelControl : public BuildingData {
 public:
  std::vector<ArrowData*> arrowDataList = Assets::LoadAll<ArrowData>(ArrowData::kFolder);

  void OnCreate() override;

  bool IsUnlockArrow(std::string_view id) const;
  // Null for plain arrows.
  const ArrowData* EquippedArrow() const;
  void ListWares(ExhibitPage& page) const override;

  // Tells the player what is missing.
  bool Purchase(const ArrowData& arrow);
  // Only one that has been bought.
  void EquipArrow(const ArrowData& arrow);
  void ResetArrow() { SaveArrow(""); }

 protected:
  void OnEquip() override { EquipArrowWithoutSave(); }
  void OnUnEquip() override;
  void OnRemovedByPlayer() override { ResetArrow(); }
  void OpenPanel() override;

 private:
  void EquipArrowWithoutSave();
  void SaveArrow(const std::string& name);
  void CreateArrowButton(const ArrowData& shown);
  void ShowDetail(const ArrowData& arrow);
};
