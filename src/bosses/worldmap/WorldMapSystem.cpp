/*
 * Opens and closes the map on top of the main scene and leads from a chosen land into its battle.
 * Opening, closing and marching are routines that wait for each other: closing lets an opening
 * finish, and a march waits until the map is closed. While the map is open, the main scene's
 * canvas is off and its camera handed over, and Close gives both back. GetMonster makes each
 * land's enemies on first demand and keeps them.
 */
#include "bosses/worldmap/WorldMapSystem.h"

#include <fmt/format.h>

#include <optional>

#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/scenes/BattleModeSingleton.h"
#include "app/scenes/DataSceneName.h"
#include "app/widgets/ButtonDynamic.h"
#include "app/widgets/UILoadingPanel.h"
#include "battle/camera/CameraControl.h"
#include "battle/phases/BattleModeSetting.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveGenerate.h"
#include "bosses/battle/ModuleWorldBossWave.h"
#include "bosses/worldmap/CameraWorldMap.h"
#include "bosses/worldmap/UIWorlMapController.h"
#include "bosses/worldmap/WorldMapController.h"
#include "definitions/lands/WorldMapLandData.h"
#include "engine/core/Routine.h"
#include "engine/core/Scenes.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "player/account/VersionControl.h"
#include "player/saving/LoadOrder.h"
#include "player/saving/SaveDataController.h"

namespace {

constexpr float kCurtainSeconds = 0.5f;

bool IsMapOpen() { return BattleModeSetting::Instance->isWorldMapOpen; }

WaveRecipe RecipeOf(const WorldMapEnemiesSet& monster) {
  // Sets the pace at which a land's own enemies come.
  constexpr int kPaceOfWave = 2000;
  // A land without a wave of its own gets the usual recipe for its enemyUnlock; the sums and mixes
  // below count only for lands that have one.
  if (!monster.HasOwnWave()) return WaveGenerate::Instance->RecipeOf(monster.enemyUnlock);
  return {.wave = kPaceOfWave,
          .enemyUnlock = monster.enemyUnlock,
          .totalPower = monster.power,
          .subWaves = monster.amountSubWave,
          .places = monster.GetSumAmountUnit(),
          .elites = monster.GetSumAmountUnit(UnitGenre::Elite),
          .bosses = monster.GetSumAmountUnit(UnitGenre::Boss),
          .normalMix = monster.GetPercentMixed(UnitGenre::Normal),
          .eliteMix = monster.GetPercentMixed(UnitGenre::Elite),
          .bossMix = monster.GetPercentMixed(UnitGenre::Boss),
          .coinPool = monster.coinPool,
          .expPool = monster.expPool};
}

}  // namespace

void WorldMapSystem::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kWorldMap);
}

// Each preparation phase decides anew whether the button is shown, since the current wave counts
// for it.
void WorldMapSystem::OnStart() { GameState::Instance->PreparePhase.Add(this, &WorldMapSystem::ShowButton); }

bool WorldMapSystem::IsOffered() { return VersionControl::version() == BuildFlavour::internalTest && T_WaveControl::CurrentWave() >= wave; }

void WorldMapSystem::ShowButton() {
  JDebug::SetMessage(fmt::format("WorldMapSystem open ? {}", IsOffered()));
  btn->Visible(IsOffered());
}

void WorldMapSystem::LoadAdditiveSceneWorldMap(const WorldMapLandData* land) {
  if (IsMapOpen() || GameState::IsPlaying()) return;
  IfPresent(&AutoBattleTimeSystem::AirTimeStop);
  GameState::Instance->HurryToPreparePhase();
  // Kept so that Close can tell whether the opening is still under way.
  opening_ = StartRoutine(Open(land));
}

Routine WorldMapSystem::Open(const WorldMapLandData* land) {
  constexpr float kWholeMapPercent = 60;
  UILoadingPanel::Instance->LoadingActive(true);
  const SceneLoad load = Scenes::Load(DataSceneName::SCENE_WORLD_MAP, SceneMode::OnTop);
  BattleModeSetting::Instance->SetActiveCanvas(false);
  // The map's scene builds its own camera control around the same main camera, so the castle has
  // to let go of it.
  CameraControl::Instance->HandOver();
  while (!load.IsDone()) co_await NextFrame();
  // The map's instances come into being with its scene, so nothing of them may be touched before
  // the wait above is over.
  UIWorlMapController::Instance->OpenPanel();
  UILoadingPanel::Instance->LoadingActive(false);
  // Without a land, or with one the map does not show, the view goes to the middle of the whole
  // map. A land that is found steers the camera itself through Visit.
  if (!land || !WorldMapController::Instance->ShortcutSnapPoint(*land))
    CameraWorldMap::Instance->CameraSnapPos({}, kCurtainSeconds, kWholeMapPercent);
}

void WorldMapSystem::CloseWorldMap() {
  // A further wish to close while the closing runs is ignored, so the scene is unloaded only once.
  if (IsMapOpen() && !closing_) closing_ = StartRoutine(Close());
}

Routine WorldMapSystem::Close() {
  while (opening_) co_await NextFrame();
  UILoadingPanel::Instance->LoadingActive(true);
  UIWorlMapController::Instance->Leave();
  CameraWorldMap::Instance->CameraSnapPos({}, kCurtainSeconds, std::nullopt);
  // Waits just as long as the camera glides, so the scene does not vanish in the middle of the
  // movement.
  co_await RealSeconds(kCurtainSeconds);
  Scenes::Unload(DataSceneName::SCENE_WORLD_MAP);
  // The map has the camera until its scene is gone.
  co_await NextFrame();
  CameraControl::Instance->SetDefaultPosition();
  BattleModeSetting::Instance->SetActiveCanvas(true);
  UILoadingPanel::Instance->LoadingActive(false);
}

void WorldMapSystem::StartLandBattle(const WorldMapLandData& land) {
  // A second tap replaces the march that is still waiting, so two battles cannot start one after
  // the other.
  march_.Stop();
  march_ = StartRoutine(March(land));
}

Routine WorldMapSystem::March(const WorldMapLandData& land) {
  // With the map already closed, as after a lost battle, this does nothing and the wait below ends
  // at once. The land is held by reference across these waits and must outlive them.
  CloseWorldMap();
  while (IsMapOpen()) co_await NextFrame();
  GameState::Instance->HurryToPreparePhase();
  // The game may have moved on during the wait. If it is not in the preparation phase now, the
  // march ends without a battle and the remembered land stays as it was.
  if (!GameState::Is(StateGame::PreparePhase)) co_return;
  // Set before either kind of battle begins, so that it is known from the first moment of the
  // fight.
  worldMapLandData_ = &land;
  if (land.monster.worldBoss) {
    ModuleWorldBossWave::Fight(*land.monster.worldBoss);
  } else {
    BattleModeSingleton::Instance().SetBattleMode(BattleMode::Map);
    T_WaveControl::instance->StartBattle();
  }
}

const WavePlayListDataType& WorldMapSystem::GetMonster(const WorldMapLandData& land) {
  // Only the first call for an id finds a new, empty entry and fills it. Later calls give back the
  // same enemies, so a land does not change them between one look and the next.
  const auto [entry, isNew] = monstersOnWave_.try_emplace(land.idPoint);
  if (isNew) entry->second = WaveGenerate::Instance->GetMonsterWave(RecipeOf(land.monster), BattleMode::Map);
  return entry->second;
}
