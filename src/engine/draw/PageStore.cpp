#include "engine/draw/PageStore.h"

#include <SDL_image.h>

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/draw/SpriteAtlas.h"

namespace {

constexpr double kUnusedAfterSeconds = 3;
constexpr int kMostAheadAtOnce = 3;

}  // namespace

PageStore::PageStore(SDL_Renderer& renderer, bool premultiplied) : renderer_(renderer), premultiplied_(premultiplied) {
  // The decoder would set itself up at its first use, which is not safe on several threads at once.
  IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
}

void PageStore::Request(int number) {
  const auto [entry, isNew] = pages_.try_emplace(number);
  entry->second.lastUsed = Time::RealNow();
  if (!isNew) return;
  entry->second.decoding = std::async(
      std::launch::async,
      [file = SpriteAtlas::PageFile(number), bytes = SpriteAtlas::PageBytes(number), premultiply = premultiplied_]() -> Decoded {
        const Sdl<SDL_Surface> stored(bytes ? IMG_Load_RW(SDL_RWFromConstMem(bytes->data(), static_cast<int>(bytes->size())), SDL_TRUE)
                                            : IMG_Load(file.c_str()));
        Sdl<SDL_Surface> page(stored ? SDL_ConvertSurfaceFormat(stored.get(), SDL_PIXELFORMAT_ARGB8888, 0) : nullptr);
        if (!page) return {nullptr, SDL_GetError()};
        if (premultiply) {
          const Uint32 format = page->format->format;
          SDL_PremultiplyAlpha(page->w, page->h, format, page->pixels, page->pitch, format, page->pixels, page->pitch);
        }
        return {std::move(page)};
      });
}

SDL_Texture* PageStore::Use(int number) {
  Request(number);
  Page& page = pages_[number];
  if (page.decoding.valid()) Upload(number, page);
  return page.texture.get();
}

void PageStore::WorkAhead() {
  for (auto& [number, page] : pages_) {
    if (!page.decoding.valid() || page.decoding.wait_for(std::chrono::seconds(0)) != std::future_status::ready) continue;
    Upload(number, page);
    break;
  }
  const auto underWay = [this] { return std::ranges::count_if(pages_, [](const auto& entry) { return entry.second.decoding.valid(); }); };
  for (; !ahead_.empty() && underWay() < kMostAheadAtOnce; ahead_.pop_front()) Request(ahead_.front());
}

void PageStore::Upload(int number, Page& page) {
  const Decoded decoded = page.decoding.get();
  if (decoded.surface) page.texture.reset(SDL_CreateTextureFromSurface(&renderer_, decoded.surface.get()));
  if (!page.texture)
    Log::Error("The picture {} cannot be shown: {}", SpriteAtlas::PageFile(number).string(),
               decoded.surface ? SDL_GetError() : decoded.error);
}

void PageStore::Release(int page) {
  std::erase(ahead_, page);
  pages_.erase(page);
}

void PageStore::ReleaseUnused() {
  std::erase_if(pages_,
                [](const auto& entry) { return entry.second.texture && Time::RealNow() - entry.second.lastUsed > kUnusedAfterSeconds; });
}
