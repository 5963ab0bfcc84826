#pragma once

#include "engine/core/Component.h"

class HealthBar;
class ITakeDamaged;

// The bar over a fighter. It shows only between full health and none, and brings its own pictures.
class HealthBarUnit : public Component {
 public:
  // With `isOpen` off the bar is only hidden.
  void InitHealthBar(ITakeDamaged& takeDamaged, bool isOpen);
  void UpdateBarPercent(float percent);
  // The bar floats 1 + `offset` over the feet, or just over the figure if that is taller.
  void SetHealthBarPosition(float offset);

  bool IsShown() const;
  // How much of it is filled, from 0 to 1.
  float Fill() const;

 private:
  HealthBar& Bar();

  Ref<HealthBar> bar_;
};
