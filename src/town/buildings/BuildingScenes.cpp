#include "town/buildings/BuildingScenes.h"

#include "app/Theme.h"
#include "app/panels/UIPanelController.h"
#include "app/scenes/MainScene.h"
#include "app/widgets/UINotificationPoint.h"
#include "battle/hud/T_MainGamePanel.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/rows/UISlotbuttonUnitBase.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/input/Collider.h"
#include "engine/math/Numbers.h"
#include "engine/play/Play.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/buildings/BuffBuilding.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/buildings/BuildingList.h"
#include "town/buildings/BuildingSkeletonController.h"
#include "town/buildings/MenuBuffGridPanel.h"

namespace {

constexpr Rect kMarkerArea{-1.2f, -0.2f, 2.4f, 2};

UISlotbuttonUnitBase& AddSlotMarker(BuildingCollectControl& town, int index) {
  const TownPlace& place = town.layout.places[index];
  Object& spot = town.grounds->AddChild(fmt::format("Place {}", index), place.position);
  auto& button = spot.Add<UISlotbuttonUnitBase>();
  button.buttonIndex = index;
  button.plusSign = &AddSprite(spot, "town/free", {}, place.sorting()).object();
  auto& touch = spot.AddChild<Collider>(fmt::format("building slot {}", index), kMarkerArea);
  touch.onTap.Add(&button, &UISlotbuttonUnitBase::Tap);
  button.touchArea = &touch.object();
  button.Tapped.Add(&town, [&town](int slot) {
    if (!town.BuildingOn(slot)) CreateBuildingButton(slot);
  });
  return button;
}

}  // namespace

void AddTownGrounds(const MainScene& scene) {
  auto& town = scene.world.AddChild<BuildingCollectControl>("Town");
  town.layout = TownLayout::Load();
  town.grounds = &town.object().AddChild("Grounds");
  town.scenery = &town.grounds->AddChild("Scenery");
  for (const TownProp& prop : town.layout.props) AddSprite(*town.scenery, prop.sprite, prop.position, prop.sorting());
  for (int index = 0; index < std::ssize(town.layout.places); ++index) town.castleSlotButtons.emplace_back(&AddSlotMarker(town, index));
  town.notificationPoint = &AddShortcutBadge(*scene.Get<T_MainGamePanel>().toTownBTN);
  scene.Get<CastleUpgradeControl>().rows.emplace_back(&town);
  scene.registry.buffGridPanel = &AddMenuBuffGridPanel(scene.panels);
}

Object& AddBuildingObject(const MainScene& scene, std::string_view file) {
  Object& object = scene.Get<BuildingCollectControl>().object().AddChild(fmt::format("Building {}", file));
  object.SetActive(false);
  return object;
}

void SetUpBuilding(const MainScene& scene, BuildingData& building, std::string_view file, bool isSpecial) {
  // Without its file it is no more than an empty plot that nobody can choose.
  static const DataBuilding kPlot;
  const auto* data = Assets::Load<DataBuilding>(fmt::format("{}/{}", DataBuilding::kFolder, file));
  if (!data) Log::Error("{} has no building {}", DataBuilding::kFolder, file);
  building.data = data ? data : &kPlot;
  building.buildingSkeletonController = &AddHouse(building.object(), building.nameObject(), building.data->figure);
  building.buildingSkeletonController->Tapped.Add(&building, &BuildingData::Enter);

  auto& town = scene.Get<BuildingCollectControl>();
  if (isSpecial) town.specialBuilding = &building;
  if (!isSpecial && data) town.prefabBuildingList.emplace_back(&building);
}

ButtonDynamic& AddBuildingShortcut(const MainScene& scene, BuildingData& building, Shortcut shortcut) {
  building.shortcut = &AddShortcut(scene, shortcut);
  building.shortcut->SetBTNAction(&building, [&building] { building.Enter(); });
  return *building.shortcut;
}

void AddBuildingPlayCommands(Play& play) {
  play.AddCommand("build", [](Play&, const Play::Arguments& words) {
    if (words.size() != 2) throw PlayFailure("build needs a building's name and a place");
    BuildingCollectControl& town = *BuildingCollectControl::Instance;
    for (BuildingData* building : town.prefabBuildingList)
      if (building->nameObject() == words[0] && town.AddBuildingToSlot(*building, Saturate<int>(Play::Number(words[1])))) return;
    throw PlayFailure(words[0] + " cannot be built there");
  });
  play.AddCommand("max-out", [](Play&, const Play::Arguments& words) {
    for (BuildingData* building : BuildingCollectControl::Instance->prefabBuildingList) {
      auto* shop = dynamic_cast<BuffBuilding*>(building);
      if (!shop || words != Play::Arguments{shop->nameObject()}) continue;
      while (shop->RandomLevelUp()) continue;
      if (shop->GetBuffNotFullLevel().empty()) return;
    }
    throw PlayFailure("max-out needs a building of the town that sells buffs, and the coins for all their levels");
  });
  play.AddCommand("player-level", [](Play&, const Play::Arguments& words) {
    if (words.size() != 1) throw PlayFailure("player-level needs a number");
    CurrencyStorages& wallet = *CurrencyStorages::Instance;
    while (wallet.Level() < Play::Number(words[0])) wallet.AddEXP(FormulaCurrency::GetEXPLevelUp(static_cast<float>(wallet.Level())));
  });
  play.AddCommand("skill-points", [](Play&, const Play::Arguments& words) {
    if (words.size() != 1) throw PlayFailure("skill-points needs a number");
    CurrencyStorages::Instance->AddSkillPoint(Saturate<int>(Play::Number(words[0])));
  });
}
