#pragma once

#include "town/buildings/BuildingData.h"

class UIDwarfForgePanel;
struct MainScene;

// The Dwarf Forge as a building of the town.
class CraftPanelControl : public BuildingData {
 public:
  Ref<UIDwarfForgePanel> panel;

  void ListWares(ExhibitPage& page) const override;

 private:
  void OpenPanel() override;
  void OnUnEquip() override;
};

void AddForge(const MainScene& scene);
