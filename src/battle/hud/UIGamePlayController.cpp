/*
 * Keeps exactly one of two interface roots active: the playing phase brings the battle's, the end
 * phase the main screen's. A second end phase handler keeps the main screen's buttons from
 * reacting until the tapping stops.
 */
#include "battle/hud/UIGamePlayController.h"

#include "battle/phases/GameState.h"
#include "engine/input/Input.h"
#include "engine/ui/Widget.h"

namespace {

constexpr float kPortraitRoom = 384;

}  // namespace

void UIGamePlayController::OnStart() {
  if (!GameState::Instance) return;
  GameState::Instance->PlayingPhase.Add(this, &UIGamePlayController::OnPlayingPhase);
  GameState::Instance->EndPhase.Add(this, &UIGamePlayController::OnEndPhase);
  GameState::Instance->EndPhase.Add(this, [this] { StartRoutine(WaitForTheFingerToRest()); });
}

void UIGamePlayController::Show(bool inBattle) {
  prepareUI->SetActive(!inBattle);
  battle->SetActive(inBattle);
  if (standing) standing->localPosition.x = inBattle ? 0 : kPortraitRoom;
}

// The main screen's buttons appear where the abilities were, under a finger that may still be tapping.
Routine UIGamePlayController::WaitForTheFingerToRest() {
  constexpr double kRestSeconds = 0.6, kMostSeconds = 3;
  Widget& buttons = *prepareUI->Get<Widget>();
  buttons.interactive = false;
  const double start = Time::RealNow();
  // Ends 0.6 seconds after the pointer was last held, but no later than 3 seconds after the start:
  // a last tap at 1.0 ends it at 1.6, one at 2.8 ends it at 3.
  for (double lastTap = start; Time::RealNow() < std::min(lastTap + kRestSeconds, start + kMostSeconds); co_await NextFrame())
    if (Input::PointerHeld()) lastTap = Time::RealNow();
  buttons.interactive = true;
}
