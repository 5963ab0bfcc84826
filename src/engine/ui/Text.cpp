#include "engine/ui/Text.h"

#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Utf8.h"

Vec2 Text::PreferredSize() const {
  TextLayout unbounded;
  unbounded.Update(text, style, {style.wrap ? Size().x : 0, 0});
  return unbounded.Size();
}

std::string Text::PlainText() const { return style.rich ? TextLayout::WithoutTags(text) : text; }

int Text::CharacterCount() const { return DecodeUtf8(PlainText()).size(); }

void Text::Draw(Painter& painter, Vec2 size) {
  layout_.Update(text, style, size);
  painter.DrawText(layout_, style, Screen::Scale(), visibleCharacters);
}

Text& AddText(Object& parent, std::string text, Box box, const TextStyle& style) {
  auto& label = AddWidget<Text>(parent, "Text", box);
  label.text = std::move(text);
  label.style = style;
  return label;
}
