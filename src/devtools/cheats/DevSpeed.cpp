#include "devtools/cheats/DevSpeed.h"

#include "app/Theme.h"
#include "battle/phases/GamePlayTimeController.h"
#include "battle/phases/GameState.h"

void DevSpeed::ButtonAction() {
  if (!GameState::IsPlaying()) return;
  isOpen_ = button->myBTN->takesBack = !isOpen_;
  Theme::SetTone(*button, isOpen_ ? Tone::Grey : Tone::Cream);
  if (isOpen_) {
    Time::scale = speed;
  } else {
    GamePlayTimeController::Instance->SetSpeedTimeScale();
  }
}

void AddDevSpeed(Object& battleHud) {
  ButtonDynamic& button =
      Theme::AddButton(battleHud, fmt::format("X{}", DevSpeed::speed), Tone::Cream, Box::Around({1772, 46}, {76, 56}, Anchor::TopRight));
  auto& speed = button.object().Add<DevSpeed>();
  speed.button = &button;
  button.SetBTNAction([&speed] { speed.ButtonAction(); });
}
