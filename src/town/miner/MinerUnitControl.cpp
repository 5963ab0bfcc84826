#include "town/miner/MinerUnitControl.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "engine/draw/WorldText.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/math/Random.h"
#include "engine/tween/Tween.h"
#include "town/miner/MineYield.h"

namespace {

constexpr float kWalkSeconds = (MineYield::timePerRound - MineYield::miningTime) / 2;
constexpr float kGainSeconds = 1.2f;
// Between the houses behind the road and those before it.
constexpr Sorting kOnTheRoad{SortingLayer::Default, 35, true};

}  // namespace

Routine MinerUnitControl::Work() {
  object().localPosition = homePosition;
  co_await Seconds(0.1f * static_cast<float>(workerIndex + 1));
  for (;;) {
    SetWorkState(WorkState::GoMine);
    SetDestination(minePosition + Vec2(Random::Effects().Range(-0.25f, 0.25f), Random::Effects().Range(-0.1f, 0.1f)));
    co_await Seconds(kWalkSeconds);
    SetWorkState(WorkState::Mining);
    co_await Seconds(MineYield::miningTime);
    SetWorkState(WorkState::GoHome);
    SetDestination(homePosition);
    co_await Seconds(kWalkSeconds);
    CameHome.Raise();
  }
}

void MinerUnitControl::OnDisable() {
  Tween::StopAll(object());
  SetWorkState(WorkState::None);
}

void MinerUnitControl::SetDestination(Vec2 target) { Tween::LocalMove(object(), target, kWalkSeconds).SetEase(Ease::Linear); }

void MinerUnitControl::SetWorkState(WorkState state) {
  workState_ = state;
  skeletonAnimation->flipX = state == WorkState::GoHome;
  skeletonAnimation->Loop(state == WorkState::None ? "idle" : state == WorkState::Mining ? "dig" : "walk");
}

void MinerUnitControl::ChangeTyeMiner(Figure figure) {
  skeletonAnimation->SetFigure(figure);
  SetWorkState(workState_);
}

void MinerUnitControl::ShowGain(int coins) {
  Object& label = object().Parent()->AddChild("Gain", object().localPosition + Vec2{0, 1.2f});
  auto& gain = label.Add<WorldText>();
  gain.text = "+" + ExtensionNumberFormat::FormatValue(coins);
  gain.style = Theme::kLabel.Sized(40).Colored(Theme::kPaleGold);
  Tween::LocalMoveY(label, label.localPosition.y + 0.7f, kGainSeconds);
  Tween::To(gain, gain.style.color.a, 0, kGainSeconds).SetEase(Ease::InCubic);
  label.DestroyAfter(kGainSeconds);
}

MinerUnitControl& AddMinerUnit(Object& parent, int index, Vec2 homes, Vec2 diggings) {
  auto& worker = parent.AddChild<MinerUnitControl>(fmt::format("Worker {}", index));
  worker.workerIndex = index;
  worker.homePosition = homes + Vec2{0.95f * static_cast<float>(index * 3 % 10 - 4), index % 2 == 0 ? 0.2f : -0.25f};
  worker.minePosition = diggings + Vec2{0.85f * static_cast<float>(index % 5 - 2), index < 5 ? 0.3f : -0.45f};
  worker.skeletonAnimation = &worker.object().Add<SkeletonAnimation>();
  worker.skeletonAnimation->sorting = kOnTheRoad;
  return worker;
}
