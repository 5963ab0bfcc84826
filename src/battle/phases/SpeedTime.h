#pragma once

#include <array>

#include "engine/core/Component.h"

class Button;
class Text;

// The speed button: 1x, 1.5x, 2x and round again. The choice lasts from battle to battle until the game ends.
class SpeedTime : public Component {
 public:
  static constexpr std::array multipleTimeSpeed{1.f, 1.5f, 2.f};

  Ref<Button> btn;
  Ref<Text> label;

  void OnCreate() override;

  void OnClickBTN();

  float CurrentSpeed() const;

 private:
  void Apply() const;
};
