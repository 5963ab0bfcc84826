/*
 * Marks the places of a row that have a hint. Hints and positions are asked for at each draw, so
 * nothing needs to be told when a unit, a level or a place changes.
 */
#include "collections/rows/PlaceHints.h"

#include "battle/phases/GameState.h"
#include "engine/draw/Painter.h"

namespace {

constexpr float kBob = 0.07f;
constexpr float kPixelsPerUnit = 115;

}  // namespace

PlaceHints::PlaceHints(UnitCollectorBase& row, Vec2 offset) : row_(&row), offset_(offset) { sorting.layer = SortingLayer::Label; }

PlaceHint PlaceHints::HintFor(int index) const {
  // The phase and the lock are checked first, so the row is asked only about unlocked places.
  return GameState::Is(StateGame::PreparePhase) && row_->castleSlotButtons[index]->IsUnlocked() ? row_->HintFor(index) : PlaceHint::None;
}

void PlaceHints::Draw(Painter& painter) {
  // The absolute value keeps the mark between 0 and 0.07 from its offset, never on the other side
  // of it.
  const Vec2 bob{0, kBob * static_cast<float>(std::abs(std::sin(Time::RealNow() * 3.5)))};
  for (const UISlotbuttonUnitBase* button : row_->castleSlotButtons) {
    const PlaceHint hint = HintFor(button->buttonIndex);
    if (hint == PlaceHint::None) continue;
    const Vec2 place = object().ToLocal(button->object().Position()) + offset_ + bob;
    painter.Draw(hint == PlaceHint::Raise ? raise_ : fill_, Transform::Of(place, 0, Vec2{1, 1} / kPixelsPerUnit));
  }
}
