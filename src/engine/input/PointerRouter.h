#pragma once

#include <optional>
#include <string>

#include "engine/input/Collider.h"
#include "engine/ui/Widget.h"

// Follows one press from its beginning to its end and tells the widget or collider that it belongs to.
class PointerRouter {
 public:
  void Press(Vec2 screenPoint);
  void Move(Vec2 screenPoint);
  void Release(Vec2 screenPoint);
  // Ends the press without a click or tap.
  void Cancel();
  // Tells whether a widget took it.
  bool Wheel(Vec2 screenPoint, float notches) const;

  // Whether a press here would be the second half of a double tap whose first half has changed what lies there, such as the window that it
  // closed. Nobody means what has come up, so such a press does nothing, unless it becomes a drag.
  bool IsStray(Vec2 screenPoint) const;
  // For what took a tap that was meant for others: whatever lies there takes the next one.
  void ForgetTap() { lastTap_.reset(); }

  bool BeganOnInterface() const { return beganOnInterface_; }
  void GiveKeyboard(Widget& widget) { keyboard_ = &widget; }
  // The widget that took the last press or was given the keyboard since, while it runs.
  Widget* KeyboardOwner() const { return keyboard_ && keyboard_->IsRunning() ? keyboard_.Get() : nullptr; }

 private:
  struct Tap {
    Vec2 point;
    std::string wish;
    double time;
  };

  void BeginDrag(Vec2 screenPoint);

  // The last press that did something, unless it became a drag.
  std::optional<Tap> lastTap_;
  Vec2 start_;
  bool dragging_ = false;
  bool beganOnInterface_ = false;
  Ref<Widget> hit_;
  Ref<Widget> owner_;
  Ref<Widget> keyboard_;
  Ref<Collider> collider_;
};
