/*
 * Once a frame, after the updates, gathers the living ground units of both sides, adds up how far
 * each pair of overlapping figures should part, and then shifts the figures. All pushes are worked
 * out before the first figure moves, so the order of the list does not skew them. The shift lives
 * in the figure's localPosition and carries over to the next frame, where a slow pull brings it
 * back to zero.
 */
#include "battle/effects/Crowd.h"

#include <algorithm>

#include "battle/effects/Faces.h"
#include "battle/field/AreaUnit.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/stats/StatsUnitController.h"
#include "engine/draw/Screen.h"
#include "engine/figures/SkeletonAnimation.h"

namespace {

// In units.
constexpr float kRowDepth = 0.5f;
constexpr float kFarthestAhead = 0.5f, kFarthestBehind = 2.5f;
// Shares a second: how fast figures part, and how fast they come back.
constexpr float kParting = 6, kReturn = 0.25f;

struct Walker {
  Object& figure;
  Vec2 place;
  float width;
  // Towards its own side.
  float back;
  bool stays;

  // Where the figure is drawn, not where the unit stands; otherwise figures that have already
  // parted would be pushed again.
  Vec2 Seen() const { return place + figure.localPosition; }
};

std::vector<Walker> WalkersOnTheRoad() {
  std::vector<Walker> walkers;
  for (const UnitTag side : {UnitTag::Enemy, UnitTag::Player}) {
    for (const StatsUnitController* unit : CollectDataAllUnit::Instance->GetMyListAliveSummoned(side)) {
      const auto* figure = unit->object().GetInChildren<SkeletonAnimation>();
      if (!figure || unit->dataUnit.unitStand != UnitStand::Ground) continue;
      const Rect bounds = figure->Bounds();
      // Tall figures count as bosses by the top of their bounds.
      const bool stays = bounds.Max().y > kBossHeight || unit->dataUnit.unitType == UnitType::Leader;
      walkers.push_back({figure->object(), unit->Position(), bounds.w, side == UnitTag::Enemy ? 1.f : -1.f, stays});
    }
  }
  return walkers;
}

// How far the second would have to go from the first.
Vec2 Push(const Walker& from, const Walker& other) {
  // Dividing by the room turns an ellipse around the first figure into a circle of radius 1, so
  // one length tells whether the two overlap.
  const Vec2 room{(from.width + other.width) / 2, kRowDepth};
  const Vec2 gap = (other.Seen() - from.Seen()) / room;
  const float distance = gap.Length();
  if (distance >= 1) return {};
  // Figures in exactly the same spot have no direction between them, so the second backs off
  // towards its own side.
  const Vec2 way = distance > 0 ? gap / distance : Vec2{other.back, 0};
  // Two figures, each 2 wide and 1 apart in the same row, have a distance of 0.5; the push is 2 *
  // 0.5 = 1, which would bring them to the full 2.
  return way * room * (1 - distance);
}

}  // namespace

void Crowd::OnLateUpdate() {
  if (!Screen::IsWatched() || !CollectDataAllUnit::Instance || Time::Delta() <= 0) return;
  const std::vector<Walker> walkers = WalkersOnTheRoad();
  std::vector<Vec2> pushes(walkers.size());
  for (size_t i = 0; i < walkers.size(); ++i) {
    for (size_t k = 0; k < i; ++k) {
      const Vec2 push = Push(walkers[k], walkers[i]);
      // Two that can move share the way; beside one that stays, the other has to go all of it.
      pushes[i] += push * (walkers[k].stays ? 1 : 0.5f);
      pushes[k] -= push * (walkers[i].stays ? 1 : 0.5f);
    }
  }
  const AreaUnit& road = *AreaUnit::Instance;
  for (size_t i = 0; i < walkers.size(); ++i) {
    const Walker& walker = walkers[i];
    if (walker.stays) continue;
    Vec2& aside = walker.figure.localPosition;
    // The cap keeps a long frame from overshooting the push. A frame of 0.02 seconds applies 12 %
    // of the push and takes back 0.5 % of the shift.
    aside += pushes[i] * std::min(1.f, kParting * Time::Delta()) - aside * (kReturn * Time::Delta());
    // Multiplying by `back` twice lets one range serve both sides: x runs from -0.5 to 2.5 for the
    // enemy and from -2.5 to 0.5 for the player.
    aside.x = walker.back * std::clamp(walker.back * aside.x, -kFarthestAhead, kFarthestBehind);
    // The range includes 0, so a unit standing beyond the road's edge is not forced onto it.
    aside.y = std::clamp(aside.y, std::min(0.f, road.MinGround_Y - walker.place.y), std::max(0.f, road.MaxGround_Y - walker.place.y));
  }
}
