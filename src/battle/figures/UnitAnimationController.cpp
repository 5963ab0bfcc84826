/*
 * Turns what a unit does into animations on three tracks. currentState and currentAnimation
 * remember what is in force, so that a repeated order does not start it again. Idle and walk loops
 * are queued through Enter; attacks and casts go through Strike and fall back to idle when they
 * complete. Init has to run first, because it fills in the animation names.
 */
#include "battle/figures/UnitAnimationController.h"

#include "app/Upstairs.h"
#include "app/settings/OptionTestPerformance.h"
#include "battle/effects/ParticleManager.h"
#include "battle/figures/Aim.h"
#include "battle/phases/GameState.h"
#include "battle/units/IClone.h"
#include "definitions/units/DataSkeletonAnimation.h"
#include "engine/figures/SkeletonAnimation.h"

namespace {

// An attack without aim runs under everything else, so that its blow still lands when the unit is told to stand or walk meanwhile.
constexpr int kAttackTrack = 0;
constexpr int kMainTrack = 1;
// Lies above the other two, so that death covers whatever still plays there. Init has to clear it
// before the unit can look alive again.
constexpr int kDeathTrack = 11;
constexpr float kLoopDelay = 0.1f;

const Effect kDeathStars("skills/death");

}  // namespace

void UnitAnimationController::OnStart() {
  if (GameState::Instance) GameState::Instance->VictoryPhase.Add(this, &UnitAnimationController::AnimationVictory);
}

void UnitAnimationController::Init() {
  // Neither mark may still say Idle, or AnimationIdle below would return without starting the
  // loop.
  currentState = CharacterState::Init;
  currentAnimation = Animation::None;
  isTestPass = true;
  MainTrackEntry.reset();
  NameAnimationSetting();
  // Whoever is set up again is alive, with or without a new figure.
  if (HasFigure()) Tracks().ClearTrack(kDeathTrack);
  // AnimationIdle only queues its loop behind what is on the main track, so the old entry is
  // replaced by an empty one first.
  AnimationEmpty();
  AnimationIdle();
}

void UnitAnimationController::NameAnimationSetting() {
  // The unit's data comes first, and the fallback fills a name that is still empty. Without data,
  // a name already in the field stays.
  const auto name = [this](std::string& field, std::string DataSkeletonAnimation::* setting, const char* fallback) {
    if (dataSkeletonAnimation) field = dataSkeletonAnimation->*setting;
    if (field.empty()) field = fallback;
  };
  name(idle, &DataSkeletonAnimation::idle_name, "Idle");
  name(attack, &DataSkeletonAnimation::attack_name, "Attack");
  name(walk, &DataSkeletonAnimation::walk_name, "Move");
  name(die, &DataSkeletonAnimation::die_name, "Die");
  name(casting, &DataSkeletonAnimation::casting_name, "Idle");
  name(victory, &DataSkeletonAnimation::victory_name, "Victory");
}

bool UnitAnimationController::HasFigure() const { return skeletonAnimation && skeletonAnimation->Data(); }

bool UnitAnimationController::IsAnimationOn() const {
  return HasFigure() && !OptionTestPerformance::IsOn(&OptionTestPerformance::isCloseAnimation_3);
}

bool UnitAnimationController::IsAlive() const { return currentState != CharacterState::Die && currentAnimation != Animation::Die; }

AnimationState& UnitAnimationController::Tracks() const { return skeletonAnimation->state; }

Aim* UnitAnimationController::ActiveAim() const {
  // Reads skeletonAnimation without a test, so callers need a figure before they ask.
  return dataSkeletonAnimation && dataSkeletonAnimation->aimData.isAim ? skeletonAnimation->object().Get<Aim>() : nullptr;
}

// An aimed attack takes the main track and so replaces the idle or walk loop there.
int UnitAnimationController::AttackTrack() const { return ActiveAim() ? kMainTrack : kAttackTrack; }

void UnitAnimationController::AnimationEmpty() {
  if (CanAnimate()) MainTrackEntry = Tracks().SetEmptyAnimation(kMainTrack, TrackEntry::kDefaultMix);
}

void UnitAnimationController::AnimationIdle() {
  // Either mark is enough. After ReturnToIdle the state says Idle while currentAnimation may still
  // say Attack, and the loop must not be queued again.
  if (currentAnimation == Animation::Idle || currentState == CharacterState::Idle || !CanAnimate()) return;
  Enter(CharacterState::Idle, idle);
  currentAnimation = Animation::Idle;
}

void UnitAnimationController::AnimationWalkToIdle() {
  if (currentAnimation != Animation::Move || !IsAnimationOn()) return;
  Enter(CharacterState::Idle, idle);
  currentAnimation = Animation::Idle;
}

void UnitAnimationController::AnimationWalk() {
  if ((currentAnimation == Animation::Move && currentState == CharacterState::Walk) || !CanAnimate()) return;
  Enter(CharacterState::Walk, walk);
  currentAnimation = Animation::Move;
}

// Queues a loop only when the state really changes. LookUnitTarget can ask for idle frame after
// frame, and the queue would grow with each call otherwise.
void UnitAnimationController::Enter(CharacterState state, const std::string& loopName) {
  if (std::exchange(currentState, state) != state) MainTrackEntry = Tracks().AddAnimation(kMainTrack, loopName, true, kLoopDelay);
}

// An attack that ends under a death must not bring the unit back to life.
void UnitAnimationController::ReturnToIdle() {
  if (HasFigure() && IsAlive()) Enter(CharacterState::Idle, idle);
}

bool UnitAnimationController::AnimationAttackWithPriority(int /*priority*/) {
  if (!CanAnimate()) return false;
  currentAnimation = Animation::Attack;
  // Empties the tracks with no mixing time, so no earlier pose blends into the blow. It has to
  // come before SetAnimation, or it would wipe out the attack as well.
  Tracks().SetEmptyAnimations(0);
  return Strike(CharacterState::Attack, Tracks().SetAnimation(AttackTrack(), attack, false));
}

bool UnitAnimationController::AnimationCasting() {
  if (!CanAnimate()) return false;
  currentAnimation = Animation::Casting;
  Tracks().SetEmptyAnimations(0);
  return Strike(CharacterState::Casting, Tracks().SetAnimation(kMainTrack, casting, false));
}

bool UnitAnimationController::Strike(CharacterState state, TrackEntryPtr entry) {
  // Set before the entry is tested, because ReturnToIdle queues the loop only if the state is not
  // Idle already. A failed strike needs that loop, since the caller has just emptied the tracks.
  currentState = state;
  if (!entry) {
    if (state == CharacterState::Casting) {
      Upstairs::ErrorCaught("AnimationCasting error ", "[#An01.5]");
    } else {
      Upstairs::ErrorCaught(fmt::format("Complete animation Attack error !!! no animation {}", attack), "[#An01.1]");
    }
    ReturnToIdle();
    // Tells the caller that no animation is running, so OnStrikeComplete will not come for this
    // strike.
    return false;
  }
  entry->OnComplete.Add(this, &UnitAnimationController::OnStrikeComplete);
  MainTrackEntry = std::move(entry);
  return true;
}

void UnitAnimationController::OnStrikeComplete(TrackEntry& /*entry*/) {
  // Frees the aim for the next shot, since SetPosition does nothing while isAim is set.
  if (Aim* aim = ActiveAim()) aim->ResetPosition();
  ReturnToIdle();
}

void UnitAnimationController::AnimationDie() {
  if (!CanAnimate()) return;
  // Both marks are set before the track is touched, so a figure without a death animation still
  // counts as dead and ReturnToIdle leaves it alone.
  currentState = CharacterState::Die;
  currentAnimation = Animation::Die;
  MainTrackEntry = Tracks().SetAnimation(kDeathTrack, die, false);
  if (!MainTrackEntry) Upstairs::ErrorCaught("AnimationDie error ", "[#An01.6]");
  ParticleManager::InstantiateParticle(kDeathStars, object());
}

void UnitAnimationController::AnimationVictory() {
  if (!clone || !CanAnimate() || clone->UnitTag() != UnitTag::Player || clone->GetUnitType() != UnitType::Hero) return;
  // Celebrate returns true only with an entry in MainTrackEntry, so it can be used here untested.
  if (Celebrate(false)) MainTrackEntry->OnComplete.Add(this, [this](TrackEntry&) { ReturnToIdle(); });
}

void UnitAnimationController::AnimationVictoryLoop() {
  if (clone && HasFigure()) Celebrate(true);
}

bool UnitAnimationController::Celebrate(bool loop) {
  // A unit that is already celebrating is left alone, which also keeps a second completion handler
  // off the entry.
  if (std::exchange(currentState, CharacterState::Victory) == CharacterState::Victory) return false;
  Tracks().ClearTracks();
  MainTrackEntry = Tracks().SetAnimation(kMainTrack, victory, loop);
  if (!MainTrackEntry) Upstairs::ErrorCaught("AnimationVictory error ", "[#An01.8]");
  return MainTrackEntry != nullptr;
}

void UnitAnimationController::ForceAnimation(const std::string& animName, bool loop) {
  if (!CanAnimate()) return;
  currentState = CharacterState::Init;
  AnimationIdle();
  MainTrackEntry = Tracks().SetAnimation(kMainTrack, animName, loop);
  if (MainTrackEntry) MainTrackEntry->OnComplete.Add(this, [this](TrackEntry&) { AnimationIdle(); });
}

void UnitAnimationController::ClearModule() {
  if (currentState == CharacterState::Die && GameState::Instance)
    GameState::Instance->VictoryPhase.Remove(this, &UnitAnimationController::AnimationVictory);
}

float UnitAnimationController::GetTimeAnimation(std::string_view animation) const {
  const AnimationClip* clip = IsAnimationOn() ? skeletonAnimation->Data()->FindAnimation(animation) : nullptr;
  // One second stands in when animations are off or the clip is missing, so DieAnimationTime still
  // gives a body some time on the field.
  return clip ? clip->duration : 1;
}
