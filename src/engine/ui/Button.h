#pragma once

#include <optional>
#include <string>

#include "engine/ui/Image.h"

// A picture that can be pressed; its label and icon are its children. It dips under the finger and springs back by itself.
class Button : public Image {
 public:
  // In the order in which they were added. onClick.Clear() takes all off.
  Event<> onClick;
  // Off: presses do nothing, and it shows `disabledSprite` or, without one, is dimmed.
  bool interactable = true;
  Sprite disabledSprite;
  // Off for what is no button to the eye, such as the shade behind a window.
  bool dips = true;
  // On while the next tap takes back what the last one did, as with a switch or a list that folds.
  bool takesBack = false;

  // What a tap does. From code it works even when the button is hidden or not interactable.
  virtual void Click() { onClick.Raise(); }
  // What a tap asks for, by names, so that a list which is built anew asks for the same. A double tap counts twice only if its second half
  // asks for the same as the first, and a press clicks only if it does so to its end: a button that comes to do something else takes
  // another name.
  std::string Wish() const { return object().Path() + (takesBack ? " back" : ""); }

  void Draw(Painter& painter, Vec2 size) override;
  Transform Pose() const override;
  bool OnPress(Vec2 point) override;
  void OnRelease(bool inside) override;

 private:
  // The wish with which it is being pressed.
  std::optional<std::string> pressed_;
  // In real time.
  double changedAt_ = -1;
};

// Without a picture it is an invisible area that can be tapped.
Button& AddButton(Object& parent, std::string name, Sprite sprite, Box box);
