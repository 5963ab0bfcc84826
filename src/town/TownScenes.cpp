#include "town/TownScenes.h"

#include "app/panels/UIPanelController.h"
#include "app/scenes/MainScene.h"
#include "app/widgets/UINotificationPoint.h"
#include "player/account/VersionControl.h"
#include "player/wallet/UICurrency.h"
#include "skills/effects/UIBuffCollector.h"
#include "town/archers/ArcherLabPanelControl.h"
#include "town/archers/ArcherShopPanelControl.h"
#include "town/buffs/PermanentStatsCollect.h"
#include "town/buffs/UIShoowBuffBuilding.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/buildings/BuildingScenes.h"
#include "town/buildings/GlobalPowerBuilding.h"
#include "town/buildings/NormalDetailPanel.h"
#include "town/buildings/TownBuildingBuff.h"
#include "town/forge/CraftPanelControl.h"
#include "town/items/ItemScenes.h"
#include "town/miner/MinerScenes.h"

namespace {

void AddLastingBuffs(const MainScene& scene) {
  scene.services.AddChild<PermanentStatsCollect>("Lasting buffs");
  auto& list = scene.Get<UIBuffCollector>();
  list.isActive = true;
  if (VersionControl::version() == BuildFlavour::internalTest) AddBuffOverview(scene.panels, *list.panel);
}

void AddGlobalPower(const MainScene& scene) {
  auto& power = AddBuilding<GlobalPowerBuilding>(scene, "power");
  power.topBar = &scene.Get<UICurrency>();
  power.topBar->noticeSP_GlobalPower = &AddShortcutBadge(AddBuildingShortcut(scene, power, Shortcut::Power));
  scene.Get<BuildingCollectControl>().instanceDefaultFirst = &power;
}

void AddBuildings(const MainScene& scene) {
  AddTownGrounds(scene);
  AddGlobalPower(scene);
  AddForge(scene);
  for (const char* file : {"stony", "race", "century"}) AddBuilding<TownBuildingBuff>(scene, file);
  AddBuilding<ArcherShopPanelControl>(scene, "shop");
  AddBuilding<ArcherLabPanelControl>(scene, "lab");
  AddSpecialBuilding<BuildingData>(scene, "market");
  scene.registry.skillWavePanel = &AddNormalDetailPanel(scene.panels);
}

}  // namespace

void AddTown(const MainScene& scene) {
  AddLastingBuffs(scene);
  AddBuildings(scene);
  AddMiner(scene);
  AddItems(scene);
}

void AddTownPlayCommands(Play& play) {
  AddBuildingPlayCommands(play);
  AddMinerPlayCommands(play);
  AddItemPlayCommands(play);
}
