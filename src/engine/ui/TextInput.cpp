#include "engine/ui/TextInput.h"

#include <utility>

#include "engine/draw/Utf8.h"
#include "engine/input/Input.h"

namespace {

constexpr float kMargin = 18;
constexpr float kCaretWidth = 3;
constexpr float kPlaceholderAlpha = 0.45f;

}  // namespace

void TextInput::SetValue(std::string value) {
  std::erase_if(value, [this](unsigned char c) { return c < ' ' || (digitsOnly && (c < '0' || c > '9')); });
  value.resize(Utf8Prefix(value, characterLimit).size());
  if (value == value_) return;
  value_ = value;
  onChanged.Raise(value);
}

void TextInput::Arrange() {
  const bool hinting = value_.empty() && !editing_;
  label->text = hinting ? placeholder : value_;
  label->alpha = hinting ? kPlaceholderAlpha : 1;
}

void TextInput::Draw(Painter& painter, Vec2 size) {
  Image::Draw(painter, size);
  if (!editing_ || std::fmod(Time::RealNow(), 1) > 0.6) return;
  const TextLayout& layout = label->LastLayout();
  const Vec2 caret{kMargin + layout.End().x + kCaretWidth, size.y / 2};
  painter.DrawInto(Sprite::White(), Rect::Around(caret, {kCaretWidth, layout.FontSize()}), label->style.color);
}

bool TextInput::OnPress(Vec2) {
  editing_ = true;
  return true;
}

bool TextInput::OnKey(Key key) {
  if (!editing_) return false;
  if (key == Key::Backspace && !value_.empty()) SetValue(std::string(Utf8Prefix(value_, DecodeUtf8(value_).size() - 1)));
  if (key == Key::Enter || key == Key::Back) OnKeyboardLost();
  return true;
}

void TextInput::OnText(const std::string& text) {
  if (editing_) SetValue(value_ + text);
}

void TextInput::OnKeyboardLost() {
  if (std::exchange(editing_, false)) onEditEnded.Raise(std::string(value_));
}

TextInput& AddTextInput(Object& parent, std::string name, Sprite background, Box box, const TextStyle& style) {
  auto& input = AddWidget<TextInput>(parent, std::move(name), box);
  input.sprite = background;
  input.clips = true;
  input.label = &AddText(input, "", {kMargin, 0, -kMargin, 0, Anchor::Stretch}, style);
  input.label->style.rich = false;
  return input;
}
