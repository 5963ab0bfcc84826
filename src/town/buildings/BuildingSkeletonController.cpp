#include "town/buildings/BuildingSkeletonController.h"

#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/effects/NameLabel.h"
#include "battle/phases/GameState.h"
#include "collections/rows/UISlotbuttonUnitBase.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/input/Collider.h"
#include "town/buildings/TownLayout.h"

namespace {

// Before the workers and the next row of houses.
constexpr int kNameOrder = 60;
// Short of the tallest roofs, which reach before the doors of the row behind.
constexpr Rect kTouchArea{-1.5f, -0.3f, 3, 2.8f};
// Above that of the place on which it stands.
constexpr int kTouchPriority = 11;

}  // namespace

void BuildingSkeletonController::StandAt(const TownPlace& place) {
  object().SetPosition(place.position);
  for (SkeletonAnimation* shown : Figures()) shown->sorting = place.sorting();
  // Before the things that lie about its door, behind the workers.
  nameText->sorting = {SortingLayer::Default, kNameOrder};
  skeletonAnimation->SetFigure(figure);
  skeletonAnimation->Loop("idle");
}

void BuildingSkeletonController::AnimationSpell() {
  skeletonAnimation->state.SetAnimation(0, "spell", false);
  skeletonAnimation->state.AddAnimation(0, "idle", true, 0);
}

void BuildingSkeletonController::Show() {
  fade_.Stop();
  SetAlpha(1);
  object().SetActive(true);
}

void BuildingSkeletonController::Hide(float fadeSeconds) {
  fade_.Stop();
  if (fadeSeconds == 0) return object().SetActive(false);
  fade_ = Tween::Value(*this, 1, 0, fadeSeconds, [this](float alpha) { SetAlpha(alpha); }).SetEase(Ease::InCubic).InRealTime();
  fade_.OnComplete([this] { object().SetActive(false); });
}

std::vector<SkeletonAnimation*> BuildingSkeletonController::Figures() const { return object().GetAllInChildren<SkeletonAnimation>(); }

void BuildingSkeletonController::SetAlpha(float alpha) {
  for (SkeletonAnimation* shown : Figures()) shown->color.a = alpha;
  nameText->style.color.a = alpha;
}

BuildingSkeletonController& AddHouse(Object& parent, const std::string& name, Figure figure) {
  auto& house = parent.AddChild<BuildingSkeletonController>(name);
  house.figure = figure;
  house.skeletonAnimation = &house.object().Add<SkeletonAnimation>();
  house.nameText = &house.object().AddChild("Name", {0, -0.24f}).Add<NameLabel>();
  house.nameText->text = name;
  house.nameText->pixelsPerUnit = 86;

  auto& touch = house.object().Add<Collider>(kTouchArea);
  touch.priority = kTouchPriority;
  touch.onTap.Add(&house, [&house] {
    if (!UISlotbuttonUnitBase::IsOpen() || !GameState::Is(StateGame::PreparePhase)) return;
    house.AnimationSpell();
    IfPresent(&SoundControl::PlayUISound, Sound("knock"));
    house.Tapped.Raise();
  });
  return house;
}
