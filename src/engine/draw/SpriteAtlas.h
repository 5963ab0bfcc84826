#pragma once

#include <array>
#include <filesystem>
#include <memory>
#include <span>
#include <vector>

#include "engine/data/Fields.h"
#include "engine/math/Rect.h"

// Where a picture lies in the packed art.
struct SpriteEntry {
  static constexpr int kMissing = -2;
  static constexpr int kPlainWhite = -1;

  std::string name;
  int page = kMissing;
  // Shares of the page.
  Rect onPage;
  // In design pixels: the whole picture, the part of it that is not clear and lies on the page, and the rims of a nine-slice.
  Vec2 size;
  Rect trim;
  Vec2 pivot;
  std::array<float, 4> border{};
  // Of a large picture with much clear room, the parts of the trim that are worth drawing: a clear pixel costs as much as any other.
  std::vector<Rect> pieces;
  mutable bool reportedMissing = false;

  std::span<const Rect> Pieces() const { return pieces.empty() ? std::span(&trim, 1) : std::span(pieces); }
};

// The table of contents of the packed art, read from sprites.json when it is first needed. Entries are never removed, so that a handle
// may be a constant that outlives any engine.
class SpriteAtlas {
 public:
  struct Page {
    std::string file;
    Vec2 size;
    std::shared_ptr<const std::string> bytes{};
    FIELDS(file, size);
  };

  // An entry for any name; it is only filled in once the table has been read.
  static const SpriteEntry& Intern(std::string_view name);
  static void EnsureRead() {
    if (!read_) Read();
  }

  // Makes a picture from outside, such as a downloaded portrait, known under `name`. False unless it is a JPEG of at most kMostBytes and
  // kLongestSide.
  static bool AddBytes(const std::string& name, std::string bytes);
  static constexpr size_t kMostBytes = 256 * 1024;
  static constexpr int kLongestSide = 1024;

  // A page's picture is in these bytes or, where there are none, in its file.
  static std::shared_ptr<const std::string> PageBytes(int page) { return pages_.at(page).bytes; }
  static std::filesystem::path PageFile(int page);
  // Of all pictures whose names begin like this.
  static std::vector<int> PagesOf(std::string_view prefix);

  static constexpr std::string_view kWhite = "#white";

 private:
  static void Read();
  static void AddPage(const std::string& name, Page page);

  static inline bool read_ = false;
  static inline std::vector<Page> pages_;
};
