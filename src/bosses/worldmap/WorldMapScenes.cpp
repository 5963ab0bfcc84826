/*
 * Puts the parts of the world map together. AddWorldMap gives the main scene what it needs at all
 * times, and BuildWorldMapScene creates the map when its scene is loaded and ties camera, islands
 * and slider to each other. The play commands set a land's level or the start of the income
 * directly, without a battle or a wait.
 */
#include "bosses/worldmap/WorldMapScenes.h"

#include <chrono>

#include "app/panels/UIPanelController.h"
#include "app/scenes/MainScene.h"
#include "app/widgets/ButtonDynamic.h"
#include "battle/camera/CameraControl.h"
#include "battle/hud/Shortcuts.h"
#include "bosses/worldmap/CameraWorldMap.h"
#include "bosses/worldmap/PlayerMapProgress.h"
#include "bosses/worldmap/UIEndBattleLand.h"
#include "bosses/worldmap/UIWorlMapController.h"
#include "bosses/worldmap/WorldMapController.h"
#include "bosses/worldmap/WorldMapSystem.h"
#include "definitions/lands/WorldMapLandData.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "engine/data/DateTime.h"
#include "engine/draw/Camera.h"
#include "engine/play/Play.h"
#include "engine/ui/Slider.h"
#include "player/wallet/CurrencyTime.h"

void AddWorldMap(const MainScene& scene) {
  scene.services.AddChild<PlayerMapProgress>("Lands");
  auto& system = scene.services.AddChild<WorldMapSystem>("World map");
  system.btn = &AddShortcut(scene, Shortcut::WorldMap);
  system.btn->SetBTNAction(&system, [&system] { system.LoadAdditiveSceneWorldMap(); });
  scene.registry.endBattleLand = &AddLandResult(scene.panels);
}

Routine BuildWorldMapScene(SceneBuilder scene) {
  // The bounds given to the camera, in the same units as the lands' positions.
  constexpr Rect kReach{-14, -6, 30, 12};
  auto& camera = scene.Root().AddChild<CameraWorldMap>("Map camera", *CameraControl::Instance->main);
  camera.limit = kReach;
  WorldMapController& map = AddWorldMapLands(scene.Root());
  Slider& slider = *AddWorldMapControls(scene.Root()).sliderZoom;
  camera.Zoomed.Add(&map, &WorldMapController::ZoneCheck);
  // Set silently, because a reported change would go back to the camera through onChanged and run
  // in a circle.
  camera.Zoomed.Add(&slider, &Slider::SetValueSilently);
  slider.onChanged.Add(&camera, &CameraWorldMap::Zoom);
  // Comes after the connections, so that this first zoom already chooses between lands and zones
  // and puts the slider in its place.
  camera.Zoom(CameraWorldMap::DefaultZoom);
  co_return;
}

void AddWorldMapPlayCommands(Play& play) {
  play.AddCommand("land", [](Play&, const Play::Arguments& words) {
    const WorldMapLandData* land = words.size() == 2 ? DataWorldMapPoints::Instance().Find(words[0]) : nullptr;
    if (!land) throw PlayFailure("land needs the id of a land and a level");
    PlayerMapProgress& progress = *PlayerMapProgress::Instance;
    // Has to come first: it gives the land a level, and the next line reads that level without a
    // check.
    progress.MapPassed(*land);
    // UpgradeLand takes the number of levels to add, not the level to reach: from level 1, a
    // wanted 5 becomes 4.
    progress.UpgradeLand(*land, static_cast<int>(Play::Number(words[1])) - *progress.GetLandLevel(land->idPoint));
  });
  play.AddCommand("land-income", [](Play&, const Play::Arguments& words) {
    if (words.size() != 1) throw PlayFailure("land-income needs a number of minutes");
    // Moves the start of counting into the past: with 30, half an hour of income is due at once.
    CurrencyTime::Instance->CountFrom(DateTime::UtcNow() - std::chrono::minutes(static_cast<int>(Play::Number(words[0]))));
  });
}
