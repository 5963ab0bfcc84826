#pragma once

#include "engine/core/Component.h"

class ButtonDynamic;

// A tester's button that runs the battle at a fixed time scale, whatever the game's own speed is.
class DevSpeed : public Component {
 public:
  static constexpr float speed = 8;

  Ref<ButtonDynamic> button;

  void ButtonAction();

 private:
  bool isOpen_ = false;
};

void AddDevSpeed(Object& battleHud);
