#include "battle/camera/EnvironmentController.h"

#include "app/helpers/JDebug.h"
#include "app/scenes/BattleModeSingleton.h"
#include "battle/Upstairs.h"
#include "battle/camera/Backdrop.h"
#include "battle/effects/ParticleManager.h"
#include "battle/phases/GameState.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/lands/WorldMapLandData.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/tween/Tween.h"

namespace {

constexpr float kSunSeconds = 0.9f;
constexpr float kDarkSeconds = 0.7f;

}  // namespace

void EnvironmentController::OnCreate() {
  Instance = this;
  SetEnvironmentTo(EnvironmentBackground::Default);
  ShowSun(late_);
}

void EnvironmentController::OnStart() {
  if (!GameState::Instance) return;
  GameState::Instance->PlayingPhase.Add(this, [this] { TurnSun(0); });
  GameState::Instance->EndPhase.Add(this, [this] { TurnSun(1); });
}

void EnvironmentController::SetEnvironmentTo(EnvironmentBackground envBg) {
  currentEnv = envs.contains(envBg) ? envBg : EnvironmentBackground::Default;
  for (const auto& [background, objects] : envs) objects->SetActive(background == currentEnv);
}

void EnvironmentController::SetEnvironment() {
  const BattleMode mode = BattleModeSingleton::Instance().BattleMode();
  JDebug::SetMessageColor(fmt::format("SetEnvironment {}", mode), JDebug::kMagenta);
  if (mode == BattleMode::WorldBoss) FadeBlackPlate();
  using enum EnvironmentBackground;
  if (currentEnv == Land && mode != BattleMode::Map) SetCloseVFXWB();
  SetEnvironmentTo(mode == BattleMode::WorldBoss ? Cave : mode == BattleMode::Map ? Land : Default);
}

void EnvironmentController::SetLandscape(const Landscape& look) {
  auto layer = landLayers.begin();
  for (const Sprite picture : {look.sky, look.clouds, look.peaks, look.hills, look.woods, look.ground, look.front})
    (*layer++)->sprite = picture;
  SetEnvironmentTo(EnvironmentBackground::Land);
  SetCloseVFXWB();
  weather_ = ParticleManager::InstantiateParticle(look.weather);
}

void EnvironmentController::WorldMapOpening(bool isOpening) {
  bg->SetActive(!isOpening);
  Upstairs::WorldMapOpening(isOpening);
}

void EnvironmentController::FadeBlackPlate() {
  Tween::StopAll(*blackPlate);
  blackPlate->alpha = 1;
  Tween::To(*blackPlate, blackPlate->alpha, 0, kDarkSeconds).SetEase(Ease::InOutSine).InRealTime();
}

void EnvironmentController::SetOpenVFXWB(const BossCave& look) {
  SetCloseVFXWB();
  cave->sprite = look.picture;
  caveWall->sprite = look.wall;
  weather_ = ParticleManager::InstantiateParticle(look.weather);
}

// At once, since what is in the air would drift on over the meadow.
void EnvironmentController::SetCloseVFXWB() {
  if (weather_) weather_->Destroy();
}

void EnvironmentController::TurnSun(float late) {
  Tween::StopAll(*this);
  Tween::Value(*this, late_, late, kSunSeconds, [this](float value) { ShowSun(value); }).SetEase(Ease::InOutSine).InRealTime();
}

void EnvironmentController::ShowSun(float late) {
  late_ = lateSky->alpha = lateLight->alpha = late;
  // A sky that is covered would still cost a weak device half a screen of pixels.
  daySky->alpha = late < 1 ? 1 : 0;
}
