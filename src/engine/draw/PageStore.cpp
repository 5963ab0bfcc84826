#include "engine/draw/PageStore.h"

#include <SDL_image.h>

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/draw/SpriteAtlas.h"

namespace {

constexpr double kUnusedAfterSeconds = 3;
constexpr int kMostAheadAtOnce = 4;
constexpr size_t kBytesAheadInAPicture = 4 << 20;
// What the art is decoded to anyway.
constexpr Uint32 kFormat = SDL_PIXELFORMAT_ABGR8888;

// Alpha is the top byte of a pixel. Nearly all are clear or solid.
void Premultiply(SDL_Surface& page) {
  for (Uint32& pixel : std::span(static_cast<Uint32*>(page.pixels), page.h * page.pitch / sizeof(Uint32))) {
    const Uint32 alpha = pixel >> 24;
    if (alpha == 255) continue;
    const auto channel = [&](int shift) { return (pixel >> shift & 255) * alpha / 255 << shift; };
    pixel = alpha == 0 ? 0 : alpha << 24 | channel(16) | channel(8) | channel(0);
  }
}

}  // namespace

PageStore::PageStore(SDL_Renderer& renderer, bool premultiplied) : renderer_(renderer), premultiplied_(premultiplied) {
  // The decoder would set itself up at its first use, which is not safe on several threads at once.
  IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
}

void PageStore::Request(int number) {
  const auto [entry, isNew] = pages_.try_emplace(number);
  entry->second.lastUsed = Time::RealNow();
  if (!isNew) return;
  entry->second.decoding =
      std::async(std::launch::async,
                 [file = SpriteAtlas::PageFile(number), bytes = SpriteAtlas::PageBytes(number), premultiply = premultiplied_]() -> Decoded {
                   Sdl<SDL_Surface> page(bytes ? IMG_Load_RW(SDL_RWFromConstMem(bytes->data(), static_cast<int>(bytes->size())), SDL_TRUE)
                                               : IMG_Load(file.c_str()));
                   if (page && page->format->format != kFormat) page.reset(SDL_ConvertSurfaceFormat(page.get(), kFormat, 0));
                   if (!page) return {nullptr, SDL_GetError()};
                   if (premultiply) Premultiply(*page);
                   return {std::move(page)};
                 });
}

void PageStore::RequestAhead(int page) {
  ahead_.push_back(page);
  StartOnTheNext();
}

SDL_Texture* PageStore::Use(int number) {
  Request(number);
  Page& page = pages_[number];
  if (page.decoding.valid()) Upload(number, page);
  return page.texture.get();
}

void PageStore::WorkAhead() {
  size_t uploaded = 0;
  for (auto& [number, page] : pages_) {
    if (!page.decoding.valid() || page.decoding.wait_for(std::chrono::seconds(0)) != std::future_status::ready) continue;
    Upload(number, page);
    if ((uploaded += page.bytes) >= kBytesAheadInAPicture) break;
  }
  StartOnTheNext();
}

void PageStore::StartOnTheNext() {
  const auto underWay = [this] { return std::ranges::count_if(pages_, [](const auto& entry) { return entry.second.decoding.valid(); }); };
  for (; !ahead_.empty() && underWay() < kMostAheadAtOnce; ahead_.pop_front()) {
    Request(ahead_.front());
    pages_[ahead_.front()].stays = true;
  }
}

void PageStore::MakeRoom() {
  size_t bytes = 0;
  for (const auto& [number, page] : pages_) bytes += page.bytes;
  const auto age = [](const auto& entry) {
    return entry.second.stays || !entry.second.texture ? 0 : Time::RealNow() - entry.second.lastUsed;
  };
  while (bytes > roomBytes) {
    const auto oldest = std::ranges::max_element(pages_, {}, age);
    if (age(*oldest) == 0) return;
    bytes -= oldest->second.bytes;
    pages_.erase(oldest);
  }
}

void PageStore::Upload(int number, Page& page) {
  const Decoded decoded = page.decoding.get();
  if (decoded.surface) page.texture.reset(SDL_CreateTextureFromSurface(&renderer_, decoded.surface.get()));
  if (page.texture) {
    page.bytes = static_cast<size_t>(decoded.surface->h) * decoded.surface->pitch;
  } else {
    Log::Error("The picture {} cannot be shown: {}", SpriteAtlas::PageFile(number).string(),
               decoded.surface ? SDL_GetError() : decoded.error);
  }
}

void PageStore::Release(int page) {
  std::erase(ahead_, page);
  pages_.erase(page);
}

void PageStore::ReleaseUnused() {
  std::erase_if(pages_,
                [](const auto& entry) { return entry.second.texture && Time::RealNow() - entry.second.lastUsed > kUnusedAfterSeconds; });
}
