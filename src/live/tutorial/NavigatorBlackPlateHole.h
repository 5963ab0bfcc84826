#pragma once

#include <optional>

#include "engine/ui/Widget.h"
#include "live/tutorial/NavigatorStep.h"

class Button;
class HandNaviControl;
class Image;

// The shade over the game, with a hole that follows the target of a line, be that a widget or a place in the world. It takes all taps but
// those on the button that the line asks for, so the camera cannot be dragged either.
class NavigatorBlackPlateHole : public Widget {
 public:
  Ref<Image> rim;
  Ref<HandNaviControl> hand;
  // Tells whether the tap was in the hole.
  Event<bool> Tapped;

  NavigatorBlackPlateHole();

  void Show(const NavigatorLine& line, Ref<Button> pressable);
  void CloseBlackPlate();

  void OnLateUpdate() override;
  void Draw(Painter& painter, Vec2 size) override;
  bool OnPress(Vec2 point) override;
  bool OnDragBegin(Vec2 point, Vec2 direction) override;
  void OnRelease(bool inside) override;

 private:
  // In this widget's space; none while the target is missing or off the screen.
  std::optional<Rect> Goal() const;

  NavigatorLine line_;
  Ref<Button> pressable_;
  Rect hole_;
  float darkness_ = 0;
  bool isPressInHole_ = false;
};

NavigatorBlackPlateHole& AddBlackPlateHole(Object& canvas);
