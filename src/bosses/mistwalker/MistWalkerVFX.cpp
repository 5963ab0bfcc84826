/*
 * Shows the boss's effects and keeps the muzzle at the point his shots leave from. The casts
 * choose that point through `shotSource_`, and OnUpdate copies its position to the muzzle. Book
 * spells and the final chapter share the slot `spell_`, and both two-handed skills share the glows
 * of the hands.
 */
#include "bosses/mistwalker/MistWalkerVFX.h"

#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/camera/CameraControl.h"
#include "battle/effects/ParticleManager.h"
#include "battle/stats/StatsUnitController.h"
#include "definitions/bosses/DataMistWalker.h"
#include "skills/effects/ActiveSkillVFXControl.h"

void MistWalkerVFX::OnCreate() {
  feet_ = &object().AddChild("Feet");
  betweenHands_ = &object().AddChild("Between hands");
  heart_ = AddPoint("torso", {0, 120});
  staff_ = AddPoint("staff", {-64, 168});
  book_ = AddPoint("book", {0, 20});
  leftHand_ = AddPoint("hand_l", {0, -140});
  rightHand_ = AddPoint("hand_r", {0, -150});
  // OnUpdate reads the source from its first run, so it needs a point before any cast.
  shotSource_ = staff_;
  muzzle_ = object().Get<StatsUnitController>()->positionSpawnBullet;
  object().Get<ActiveSkillVFXControl>()->prefabSummonOnCastle = effects_.summonVFX;
}

void MistWalkerVFX::OnStart() { fog_ = Show(effects_.fogVFX, *feet_); }

void MistWalkerVFX::OnUpdate() {
  constexpr Vec2 kHeldAloft{0, 0.8f};
  BossEffects::OnUpdate();
  // The middle of the hands, raised by 0.8: hands at (-1, 2) and (1, 3) give (0, 3.3). It comes
  // before the muzzle's line, which may copy this very point.
  betweenHands_->localPosition = Lerp(leftHand_->localPosition, rightHand_->localPosition, 0.5f) + kHeldAloft;
  muzzle_->localPosition = shotSource_->localPosition;
}

void MistWalkerVFX::SetMistBall() {
  shotSource_ = staff_;
  // No call turns this glow off before ClearVFX, so later casts keep the one already there.
  if (!staffGlow_) staffGlow_ = Show(effects_.staffVFX, *staff_);
}

void MistWalkerVFX::SetReturn(bool active) { Switch(spell_, active, effects_.returnVFX, *book_); }

void MistWalkerVFX::SetSpellBook(bool active) {
  shotSource_ = book_;
  Switch(spell_, active, effects_.spellBookVFX, *book_);
}

void MistWalkerVFX::SetHands(bool active, const Effect& effect) {
  Switch(leftGlow_, active, effect, *leftHand_);
  Switch(rightGlow_, active, effect, *rightHand_);
}

void MistWalkerVFX::SetDoubleStrike(bool active) {
  constexpr float kBetweenTheBlows = 0.45f;
  SetHands(active, effects_.preDoubleStrikeVFX);
  if (!active) return;
  shotSource_ = rightHand_;
  // The first blow leaves from the right hand, the second from the left.
  After(kBetweenTheBlows, [this] { shotSource_ = leftHand_; });
}

void MistWalkerVFX::SetSoftPower(bool active) {
  shotSource_ = betweenHands_;
  SetHands(active, effects_.preSoftPowerVFX);
  if (active) return;
  // One burst below each hand, at the boss's own height: a hand at x 3 and a boss at y -1 give (3,
  // -1).
  for (const Object* hand : {leftHand_.Get(), rightHand_.Get()})
    ParticleManager::InstantiateParticle(effects_.softPowerVFX, Vec2{hand->Position().x, object().Position().y});
}

void MistWalkerVFX::SetFinalChapter(bool active) {
  shotSource_ = betweenHands_;
  Switch(spell_, active, effects_.preFinalChapterVFX, *betweenHands_);
}

void MistWalkerVFX::SetTransform() {
  Show(effects_.transformVFX, *heart_);
  IfPresent(&SoundControl::PlayJingle, effects_.transformSound);
  StartRoutine(ChangeFog());
}

Routine MistWalkerVFX::ChangeFog() {
  constexpr float kUntilTheBurst = 1.3f;
  co_await Seconds(kUntilTheBurst);
  Switch(fog_, true, effects_.fog2VFX, *feet_);
  IfPresent(&CameraControl::Shake, 0.25f, 1.f);
}

void MistWalkerVFX::ClearVFX() {
  // Comes first, or a waiting ChangeFog would bring the fog back after his death.
  StopAllRoutines();
  for (Ref<Object>* effect : {&fog_, &staffGlow_, &spell_, &leftGlow_, &rightGlow_}) Hide(*effect);
  Show(effects_.deadVFX, *heart_);
}
