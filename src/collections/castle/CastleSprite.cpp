#include "collections/castle/CastleSprite.h"

#include <algorithm>

#include "app/helpers/Extension.h"
#include "app/settings/OptionTestPerformance.h"
#include "battle/castle/CastleCollecterController.h"
#include "battle/castle/CastleUnit.h"
#include "battle/castle/CloneDataCastle.h"
#include "battle/effects/ParticleManager.h"
#include "battle/phases/GameState.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/tween/Tween.h"

namespace {

constexpr float kDropHeight = 0.2f;
constexpr float kDropSeconds = 0.12f;
constexpr Vec2 kSquash{1.02f, 0.96f};

constexpr char kPath[] = "castle/000-ground";
// On ice and in caves its sand is only a trace.
constexpr float kPathAbroad = 0.25f;

// A player who buys many levels in a row should still see the castle.
constexpr size_t kMostDustClouds = 8;
constexpr float kDustDistance = 3;

}  // namespace

CastleSprite::CastleSprite(const std::vector<CastlePart>& parts) {
  for (const CastlePart& part : parts) pieces_.push_back({part, nullptr});
}

void CastleSprite::OnStart() {
  if (OptionTestPerformance::Instance) OptionTestPerformance::Instance->castleSprite = &object();
  if (!CastleCollecterController::Instance) return;
  CastleCollecterController::Instance->castlePlayer->castleUnit().Fell.Add(this, &CastleSprite::ShowFall);
  GameState::Instance->PreparePhase.Add(this, &CastleSprite::Repair);
  GameState::Instance->PreparePhase.Add(this, [this] { FadePath(1); });
  GameState::Instance->PlayingPhase.Add(this, [this] { FadePath(Extension::IsCurrentBattleMode(BattleMode::Wave) ? 1 : kPathAbroad); });
}

void CastleSprite::FadePath(float alpha) {
  for (const Piece& piece : pieces_) {
    SpriteRenderer* picture = piece.shown ? piece.shown->GetInChildren<SpriteRenderer>() : nullptr;
    if (picture && picture->sprite == Sprite(kPath)) picture->color.a = alpha;
  }
}

void CastleSprite::ShowFall() {
  constexpr Vec2 kGate{-1.3f, -1.9f};
  if (ruin_) return;
  ruin_ = &AddSprite(object(), "effects/cracks", kGate, {SortingLayer::Effect, -1}).object();
  ParticleManager::InstantiateParticle(Effect("castle/fall"), *ruin_);
  Tint(Color::Hex(0xA89CB8));
  Tween::Shake(object(), {0.12f, 0.05f}, 0.9f).InRealTime();
}

void CastleSprite::Repair() {
  if (!ruin_) return;
  std::exchange(ruin_, nullptr)->Destroy();
  Tint({});
}

void CastleSprite::Tint(Color color) {
  const Sprite path(kPath);
  for (const Piece& piece : pieces_) {
    SpriteRenderer* picture = piece.shown ? piece.shown->GetInChildren<SpriteRenderer>() : nullptr;
    if (picture && picture->sprite != path) Tween::To(*picture, picture->color, color, 0.35f).InRealTime();
  }
}

void CastleSprite::UpdateCastleSprite(int level, bool isBuilding) {
  for (auto& [part, shown] : pieces_) {
    if (part.StandsAt(level) && !shown) {
      shown = &Show(part);
      if (isBuilding) DropIn(*shown);
    } else if (!part.StandsAt(level) && shown) {
      std::exchange(shown, nullptr)->Destroy();
    }
  }
}

// The part hangs on an object at its foot, so that it is squashed towards the ground.
Object& CastleSprite::Show(const CastlePart& part) {
  Object& piece = object().AddChild("Part", part.Foot());
  AddSprite(piece, part.sprite, -part.Foot(), {SortingLayer::Unit, part.order});
  return piece;
}

void CastleSprite::DropIn(Object& piece) {
  const Vec2 foot = piece.localPosition;
  piece.localPosition.y += kDropHeight;
  Tween::Sequence(piece)
      .Append(Tween::LocalMove(piece, foot, kDropSeconds).SetEase(Ease::InQuad))
      .Call([this, foot] { DisplayBuildVFX(foot); })
      .Append(Tween::Scale(piece, kSquash, 0.06f))
      .Append(Tween::Scale(piece, {1, 1}, 0.22f).SetEase(Ease::OutBack))
      .InRealTime();
}

void CastleSprite::DisplayBuildVFX(Vec2 position) {
  std::erase(dust_, nullptr);
  const auto isNear = [&](const Object* cloud) { return Distance(cloud->Position(), position) < kDustDistance; };
  if (dust_.size() >= kMostDustClouds || std::ranges::any_of(dust_, isNear)) return;
  dust_.push_back(ParticleManager::InstantiateParticle(Effect("skills/dust"), position));
}
