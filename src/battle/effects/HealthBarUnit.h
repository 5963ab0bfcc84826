#pragma once

#include <span>
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"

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

  // A row over the bar, which shows without it too.
  void ShowSigns(std::vector<Sprite> signs);
  // Over the feet: how far up bar and signs reach.
  float Top() const;

  // Fades the bars that lie on a boss, or on the bar of somebody nearer.
  static void KeepApart(std::span<const Face> faces);

  bool IsShown() const;
  // How much of it is filled, from 0 to 1.
  float Fill() const;

 private:
  HealthBar& Bar();

  Ref<HealthBar> bar_;
};
