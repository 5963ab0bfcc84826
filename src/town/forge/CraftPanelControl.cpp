#include "town/forge/CraftPanelControl.h"

#include "app/panels/UIPanelController.h"
#include "app/scenes/MainScene.h"
#include "town/buildings/BuildingScenes.h"
#include "town/forge/UIDwarfForgePanel.h"

void CraftPanelControl::OpenPanel() { panel->OpenPanel(); }

void CraftPanelControl::OnUnEquip() {
  if (panel->IsActivePanel()) panel->ClosePanel();
}

void AddForge(const MainScene& scene) {
  auto& forge = AddBuilding<CraftPanelControl>(scene, "forge");
  forge.panel = &AddForgePanel(scene.panels);
  forge.panel->unEquip->SetBTNAction([&forge] { forge.UnEquipBuilding(); });
}
