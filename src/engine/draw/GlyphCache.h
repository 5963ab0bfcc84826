#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/math/Rect.h"

// The letters that have been drawn so far, each at its size in real pixels, packed in rows onto a few pages.
class GlyphCache {
 public:
  static constexpr int kPageSide = 1024;

  struct Slot {
    int page = 0;
    // In pixels from the glyph's origin; empty for a blank.
    Rect area;
    // Shares of the page.
    Rect onPage;
  };

  struct Page {
    std::vector<uint8_t> coverage = std::vector<uint8_t>(kPageSide * kPageSide);
    // The rows that have changed since the renderer last took them.
    int changedFrom = 0;
    int changedTo = kPageSide;
  };

  static GlyphCache& Get();

  // `grow` and `drop` in pixels make the letter's edge instead of the letter.
  const Slot& Find(uint16_t face, uint16_t index, float pixels, float grow, float drop);

  std::vector<Page>& Pages() { return pages_; }
  // Between two pictures: starts afresh once resized windows and old screens have left too much behind.
  void Tidy();

 private:
  Slot Pack(uint16_t face, uint16_t index, float pixels, float grow, int drop);

  std::unordered_map<uint64_t, Slot> slots_;
  std::vector<Page> pages_;
  int x_ = 0;
  int y_ = 0;
  int rowHeight_ = 0;
};
