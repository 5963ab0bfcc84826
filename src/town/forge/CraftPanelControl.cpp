#include "town/forge/CraftPanelControl.h"

#include "app/panels/UIPanelController.h"
#include "app/scenes/MainScene.h"
#include "collections/details/ExhibitPage.h"
#include "town/buildings/BuildingScenes.h"
#include "town/forge/UIDwarfForgePanel.h"

void CraftPanelControl::ListWares(ExhibitPage& page) const {
  for (const CraftShelf& kind : kCraftShelves) page.AddNote(kind.icon, kind.name, kind.detail);
}

void CraftPanelControl::OpenPanel() { panel->OpenPanel(); }

void CraftPanelControl::OnUnEquip() { panel->CloseIfOpen(); }

void AddForge(const MainScene& scene) {
  auto& forge = AddBuilding<CraftPanelControl>(scene, "forge");
  forge.panel = &AddForgePanel(scene.panels);
  forge.panel->unEquip->SetBTNAction([&forge] { forge.UnEquipBuilding(); });
}
