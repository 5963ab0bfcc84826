#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/draw/TextStyle.h"
#include "engine/math/Vec2.h"

// A text shaped into letters and broken into lines. It is measured in design pixels and knows nothing of the screen, so lines break at
// the same words in every window.
class TextLayout {
 public:
  struct Glyph {
    uint16_t face;
    uint16_t index;
    // On the baseline, from the top left corner of the box, y down.
    Vec2 position;
    // Which character of the text it shows, tags not counted.
    int character;
    // From a colour tag.
    std::optional<Color> color;
  };

  // Does nothing if nothing has changed since the last call. A side of the box that is 0 sets no limit; the text is then aligned
  // around 0.
  void Update(const std::string& text, const TextStyle& style, Vec2 box);

  const std::vector<Glyph>& Glyphs() const { return glyphs_; }
  // After shrinking.
  float FontSize() const { return fontSize_; }
  Vec2 Size() const { return size_; }
  // The point on the baseline where a next letter would go.
  Vec2 End() const { return end_; }

  // What a reader sees of a rich text.
  static std::string WithoutTags(const std::string& text);

 private:
  std::string text_;
  std::optional<TextStyle> style_;
  Vec2 box_;

  std::vector<Glyph> glyphs_;
  float fontSize_ = 0;
  Vec2 size_;
  Vec2 end_;
};
