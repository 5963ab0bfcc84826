#pragma once

#include <climits>

#include "engine/draw/TextLayout.h"
#include "engine/ui/Widget.h"

// Words in the interface. Write the fields at will: the text is only laid out when it is drawn or measured, and again when it has changed.
class Text : public Widget {
 public:
  std::string text;
  // The alpha of its colour fades the edge too.
  TextStyle style;
  // For a text that is being typed out: the lines stay as they will be in the end.
  int visibleCharacters = INT_MAX;

  // What the text needs at its full size: one that wraps, at the widget's width.
  Vec2 PreferredSize() const;
  // Without tags.
  std::string PlainText() const;
  int CharacterCount() const;

  void Draw(Painter& painter, Vec2 size) override;

 private:
  TextLayout layout_;
};

Text& AddText(Object& parent, std::string text, Box box, const TextStyle& style);
