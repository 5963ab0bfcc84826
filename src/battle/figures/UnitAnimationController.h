#pragma once

#include <string>
#include <string_view>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/figures/AnimationState.h"

class Aim;
class DataSkeletonAnimation;
class IClone;
class SkeletonAnimation;

enum class CharacterState { Init, Idle, Walk, Attack, Die, Casting, Victory };

// Turns what a unit does into animations, and remembers enough to refuse a request that would cut into a death or restart what already
// plays. Skills hang on it: after an attack or a cast was accepted, they listen on `MainTrackEntry` for its event.
class UnitAnimationController : public Component {
 public:
  // The unit's bundle sets these three before Init.
  Ref<SkeletonAnimation> skeletonAnimation;
  const DataSkeletonAnimation* dataSkeletonAnimation = nullptr;
  Ref<IClone> clone;

  // What the unit is doing, and the request that was last accepted.
  CharacterState currentState = CharacterState::Init;
  Animation currentAnimation = Animation::None;
  // The names of the animations in use.
  std::string idle, attack, walk, die, casting, victory;
  // The entry most recently set or queued; null without a figure.
  TrackEntryPtr MainTrackEntry;
  // True from the first Init on. Units move only then.
  bool isTestPass = false;

  void OnStart() override;

  // At every set-up of the unit.
  void Init();
  // Whether there is a figure to animate and the developer's switch allows it. Without, skills don't wait for an event.
  bool IsAnimationOn() const;

  void AnimationEmpty();
  void AnimationIdle();
  void AnimationWalkToIdle();
  void AnimationWalk();
  // These two tell whether the animation plays.
  bool AnimationAttackWithPriority(int priority = 0);
  bool AnimationCasting();
  void AnimationDie();
  // Only the player's heroes celebrate.
  void AnimationVictory();
  void AnimationVictoryLoop();
  void ForceAnimation(const std::string& animName, bool loop);
  // When the unit's object is switched off.
  void ClearModule();

  // In seconds; 1 for an animation that isn't there.
  float GetTimeAnimation(std::string_view animation) const;

 private:
  bool IsAlive() const;
  bool CanAnimate() const { return IsAnimationOn() && IsAlive(); }
  bool HasFigure() const;
  AnimationState& Tracks() const;
  Aim* ActiveAim() const;
  int AttackTrack() const;

  void NameAnimationSetting();
  void Enter(CharacterState state, const std::string& loopName);
  void ReturnToIdle();
  bool Strike(CharacterState state, TrackEntryPtr entry);
  void OnStrikeComplete(TrackEntry& entry);
  bool Celebrate(bool loop);
};
