#pragma once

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

  bool BeganOnInterface() const { return beganOnInterface_; }
  // The widget that took the last press, while it runs.
  Widget* KeyboardOwner() const { return keyboard_ && keyboard_->IsRunning() ? keyboard_.Get() : nullptr; }

 private:
  void BeginDrag(Vec2 screenPoint);

  Vec2 start_;
  bool dragging_ = false;
  bool beganOnInterface_ = false;
  Ref<Widget> hit_;
  Ref<Widget> owner_;
  Ref<Widget> keyboard_;
  Ref<Collider> collider_;
};
