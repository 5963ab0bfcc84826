#include "engine/draw/SpriteAtlas.h"

#include <SDL_image.h>

#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "engine/draw/Sdl.h"

namespace {

struct StoredSprite {
  int page = 0;
  Rect rect;
  Vec2 size;
  std::optional<Rect> trim;
  std::optional<Vec2> pivot;
  std::array<float, 4> border{};
  // In pixels, from the corner of `rect`.
  std::vector<Rect> pieces;
  FIELDS(page, rect, size, trim, pivot, border, pieces);
};

struct StoredAtlas {
  std::vector<SpriteAtlas::Page> pages;
  std::map<std::string, StoredSprite> sprites;
  FIELDS(pages, sprites);
};

constexpr Vec2 kPlaceholderSize{64, 64};

SpriteEntry Unpacked(std::string name) {
  const bool white = name == SpriteAtlas::kWhite;
  const Vec2 size = white ? Vec2{1, 1} : kPlaceholderSize;
  return {std::move(name), white ? SpriteEntry::kPlainWhite : SpriteEntry::kMissing, {}, size, {0, 0, size.x, size.y}, size / 2};
}

std::map<std::string, SpriteEntry, std::less<>>& Entries() {
  static std::map<std::string, SpriteEntry, std::less<>> entries;
  return entries;
}

Vec2 SizeOf(const SDL_Surface& pixels) { return {static_cast<float>(pixels.w), static_cast<float>(pixels.h)}; }

// Goes by the header alone, since a few bytes may claim a picture that would fill the memory when it is decoded.
bool IsJpegWithin(std::string_view bytes, int longestSide) {
  constexpr int kStart = 0xFFD8, kFirstFrame = 0xFFC0, kLastFrame = 0xFFC2, kScan = 0xFFDA, kTables = 0xFFC4;
  const auto word = [&](size_t at) { return static_cast<unsigned char>(bytes[at]) << 8 | static_cast<unsigned char>(bytes[at + 1]); };
  if (bytes.size() < 2 || word(0) != kStart) return false;
  for (size_t at = 2; at + 9 <= bytes.size(); at += 2 + word(at + 2)) {
    const int marker = word(at);
    if (marker >= kFirstFrame && marker <= kLastFrame) return word(at + 5) <= longestSide && word(at + 7) <= longestSide;
    if (marker != kTables && (marker <= kScan || marker == 0xFFFF)) return false;
  }
  return false;
}

}  // namespace

const SpriteEntry& SpriteAtlas::Intern(std::string_view name) {
  if (const auto found = Entries().find(name); found != Entries().end()) return found->second;
  return Entries().emplace(name, Unpacked(std::string(name))).first->second;
}

void SpriteAtlas::Read() {
  read_ = true;
  Engine::AtShutdown([] { read_ = false; });
  for (auto& [name, entry] : Entries()) entry = Unpacked(name);

  const std::filesystem::path file = Engine::Options().contentFolder / "sprites.json";
  StoredAtlas stored = ReadJsonFile<StoredAtlas>(file);
  pages_ = std::move(stored.pages);
  for (const auto& [name, sprite] : stored.sprites) {
    if (sprite.page < 0 || sprite.page >= std::ssize(pages_)) {
      Log::Error("{}: sprites.{}.page: there is no page {}", file.string(), name, sprite.page);
      continue;
    }
    const Vec2 page = pages_[sprite.page].size;
    SpriteEntry& entry = Entries()[name];
    entry = {name,
             sprite.page,
             {sprite.rect.x / page.x, sprite.rect.y / page.y, sprite.rect.w / page.x, sprite.rect.h / page.y},
             sprite.size,
             sprite.trim.value_or(Rect{0, 0, sprite.size.x, sprite.size.y}),
             sprite.pivot.value_or(sprite.size / 2),
             sprite.border};
    for (const Rect& piece : sprite.pieces) {
      const Vec2 pixel = entry.trim.Size() / sprite.rect.Size(), corner = entry.trim.Min() + piece.Min() * pixel;
      entry.pieces.push_back({corner.x, corner.y, piece.w * pixel.x, piece.h * pixel.y});
    }
  }
}

void SpriteAtlas::AddPage(const std::string& name, Page page) {
  EnsureRead();
  Entries()[name] = {name, static_cast<int>(pages_.size()), {0, 0, 1, 1}, page.size, {0, 0, page.size.x, page.size.y}, page.size / 2};
  pages_.push_back(std::move(page));
}

bool SpriteAtlas::AddBytes(const std::string& name, std::string bytes) {
  if (bytes.size() > kMostBytes || !IsJpegWithin(bytes, kLongestSide)) return false;
  const Sdl<SDL_Surface> pixels(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), SDL_TRUE));
  if (pixels) AddPage(name, {name, SizeOf(*pixels), std::make_shared<const std::string>(std::move(bytes))});
  return pixels != nullptr;
}

std::filesystem::path SpriteAtlas::PageFile(int page) { return Engine::Options().contentFolder / pages_.at(page).file; }

std::vector<int> SpriteAtlas::PagesOf(std::string_view prefix) {
  EnsureRead();
  std::set<int> pages;
  for (auto at = Entries().lower_bound(prefix); at != Entries().end() && at->first.starts_with(prefix); ++at)
    if (at->second.page >= 0) pages.insert(at->second.page);
  return {pages.begin(), pages.end()};
}
