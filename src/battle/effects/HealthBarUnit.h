#pragma once

#include <span>

#include "engine/core/Component.h"

struct Face;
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

  // Fades the bars that lie on a boss, or on the bar of somebody nearer.
  static void KeepApart(std::span<const Face> faces);

  bool IsShown() const;
  // How much of it is filled, from 0 to 1.
  float Fill() const;

 private:
  HealthBar& Bar();

  Ref<HealthBar> bar_;
};
