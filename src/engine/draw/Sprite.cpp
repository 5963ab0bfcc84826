#include "engine/draw/Sprite.h"

#include "engine/draw/Renderer.h"
#include "engine/draw/SpriteAtlas.h"

Sprite::Sprite(std::string_view name) : entry_(name.empty() ? nullptr : &SpriteAtlas::Intern(name)) {}

Sprite Sprite::White() {
  static const Sprite white(SpriteAtlas::kWhite);
  return white;
}

const std::string& Sprite::Name() const {
  static const std::string none;
  return entry_ ? entry_->name : none;
}

const SpriteEntry* Sprite::Entry() const {
  if (entry_) SpriteAtlas::EnsureRead();
  return entry_;
}

bool Sprite::Exists() const { return Entry() && entry_->page != SpriteEntry::kMissing; }

Vec2 Sprite::Size() const { return Entry() ? entry_->size : Vec2{}; }

Sprite Sprite::Silhouette() const {
  if (!entry_) return {};
  const Sprite silhouette(entry_->name + std::string(SpriteAtlas::kWhite));
  return silhouette.Exists() ? silhouette : Sprite();
}

void Sprite::Preload(std::string_view prefix) {
  if (Renderer* renderer = Renderer::Current())
    for (const int page : SpriteAtlas::PagesOf(prefix)) renderer->Pages().RequestAhead(page);
}

void Sprite::Release(std::string_view prefix) {
  if (Renderer* renderer = Renderer::Current())
    for (const int page : SpriteAtlas::PagesOf(prefix)) renderer->Pages().Release(page);
}

void Sprite::ReleaseUnused() {
  if (Renderer* renderer = Renderer::Current()) renderer->Pages().ReleaseUnused();
}
