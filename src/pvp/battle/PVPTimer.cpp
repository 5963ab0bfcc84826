#include "pvp/battle/PVPTimer.h"

#include "app/Theme.h"
#include "battle/phases/GameState.h"
#include "engine/tween/Tween.h"
#include "pvp/battle/PVPGameController.h"

void PVPTimer::OnStart() {
  GameState::Instance->PlayingPhase.Add(this, [this] { myRoutine_ = StartRoutine(Count()); });
  GameState::Instance->EndPhase.Add(this, [this] { myRoutine_.Stop(); });
}

Routine PVPTimer::Count() {
  constexpr int kLastSeconds = 10;
  for (int left = timeSec - 1; left >= 0; --left) {
    text->text = fmt::format("{:02}:{:02}", left / 60, left % 60);
    if (left < kLastSeconds) {
      text->style.color = Theme::kTooDear;
      Tween::PunchScale(*text, {0.3f, 0.3f}, 0.4f, 2);
    }
    co_await Seconds(1);
  }
  PVPGameController::instance->EndBattle(true);
}
