#pragma once

#include <array>

#include "engine/core/Component.h"
#include "engine/ui/Box.h"

class DataUnitTier;
class Image;
class Text;
class UISkeletonIcon;
class Widget;

// Where a unit stands large and alive, before the colours of its element and under its level and a star for each tier.
class UnitStage : public Component {
 public:
  Ref<Image> backdrop, elementIcon;
  Ref<UISkeletonIcon> uiSkeletonIcon;
  Ref<Text> levelTMP;
  std::array<Ref<Image>, 3> stars;
  // Sparks fly in here.
  Ref<Widget> air;

  // The same unit again goes on with what it was doing.
  void Show(const DataUnitTier& unit, int level);
  void Clear();
  // The unit is glad: it was bought, placed or raised.
  void Cheer();
  void ShowLevelsGained(int levels);

 private:
  void Sparkle();

  const DataUnitTier* unit_ = nullptr;
  Ref<Object> lastGain_;
};

// 398 x 664.
UnitStage& AddUnitStage(Object& parent, Vec2 corner);
