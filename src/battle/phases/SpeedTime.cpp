#include "battle/phases/SpeedTime.h"

#include "battle/phases/GamePlayTimeController.h"
#include "engine/ui/Widgets.h"

void SpeedTime::OnCreate() {
  if (btn) btn->onClick.Add(this, &SpeedTime::OnClickBTN);
  SetDefaultSpeed();
}

void SpeedTime::Choose(int index) {
  currentSpeedIndex = index;
  if (label) label->text = fmt::format("{}x", CurrentSpeed());
  if (GamePlayTimeController* time = GamePlayTimeController::Instance) {
    time->SetSpeedGameplayBtn(CurrentSpeed());
    time->SetSpeedTimeScale();
  }
}
