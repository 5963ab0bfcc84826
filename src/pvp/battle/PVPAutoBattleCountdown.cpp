#include "pvp/battle/PVPAutoBattleCountdown.h"

#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "pvp/battle/PVPGameController.h"

Routine PVPAutoBattleCountdown::Count() {
  for (int left = countdown; left > 0 && !PVPGameController::instance->isGameEnd; --left) {
    text->text = std::to_string(left);
    text->object().localScale = {1.6f, 1.6f};
    Tween::Scale(*text, {1, 1}, 0.3f).SetEase(Ease::OutBack);
    IfPresent(&SoundControl::PlayUISound, Sound("knock"));
    co_await Seconds(1);
  }
  co_await NextFrame();
  banner->SetActive(false);
  PVPGameController::instance->PlayPhase();
}
