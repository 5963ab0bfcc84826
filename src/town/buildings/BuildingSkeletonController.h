#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/figures/Figure.h"
#include "engine/tween/Tween.h"

class SkeletonAnimation;
class WorldText;
struct TownPlace;

// A house as the player sees and taps it. It has an object of its own, because a battle hides it while the building goes on working.
class BuildingSkeletonController : public Component {
 public:
  Figure figure;
  Ref<SkeletonAnimation> skeletonAnimation;
  Ref<WorldText> nameText;
  // Only while nothing is open in front of the town.
  Event<> Tapped;

  // Until then the figure is not even loaded.
  void StandAt(const TownPlace& place);
  // A little hop.
  void AnimationSpell();
  void Show();
  void Hide(float fadeSeconds);

 private:
  // The house, and whoever lives there.
  std::vector<SkeletonAnimation*> Figures() const;
  void SetAlpha(float alpha);

  Tween fade_;
};

// Plays find it by its name.
BuildingSkeletonController& AddHouse(Object& parent, const std::string& name, Figure figure);
