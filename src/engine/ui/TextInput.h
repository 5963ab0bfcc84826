#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

// One line that the player types. A tap gives it the keyboard; Enter, Back or a tap elsewhere takes it away.
class TextInput : public Image {
 public:
  // Only when the text changes, by the player or from code.
  Event<const std::string&> onChanged;
  Event<const std::string&> onEditEnded;
  // Shown faintly while it is empty.
  std::string placeholder;
  int characterLimit = 64;
  bool digitsOnly = false;
  Ref<Text> label;

  const std::string& Value() const { return value_; }
  void SetValue(std::string value);

  void Arrange() override;
  void Draw(Painter& painter, Vec2 size) override;
  bool OnPress(Vec2 point) override;
  bool OnKey(Key key) override;
  void OnText(const std::string& text) override;
  void OnKeyboardLost() override;
  void OnDisable() override { editing_ = false; }

 private:
  std::string value_;
  bool editing_ = false;
};

TextInput& AddTextInput(Object& parent, std::string name, Sprite background, Box box, const TextStyle& style);
