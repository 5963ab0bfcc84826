#pragma once

#include <string>
#include <string_view>

#include "engine/math/Vec2.h"

struct SpriteEntry;

// A picture of the packed art, by its name ("ui/coin"). A handle is as cheap as a pointer and may be made at any time; the pixels are
// loaded when they are first drawn. Making one looks the name up, so keep it rather than make it in every frame.
class Sprite {
 public:
  // None: draws nothing.
  constexpr Sprite() = default;
  Sprite(std::string_view name);
  Sprite(const std::string& name) : Sprite(std::string_view(name)) {}
  Sprite(const char* name) : Sprite(std::string_view(name)) {}

  // One white design pixel, to be tinted and stretched.
  static Sprite White();

  const std::string& Name() const;
  explicit operator bool() const { return entry_ != nullptr; }
  bool operator==(const Sprite&) const = default;

  // Whether the art has such a picture. Drawing one that it lacks is an error, and shows a placeholder.
  bool Exists() const;
  // In design pixels.
  Vec2 Size() const;
  // The same outline filled with white, for flashes; none if the art has no silhouette of this picture.
  Sprite Silhouette() const;

  // Starts decoding, on other threads, all pictures whose names begin like this ("figures/e001"), so that their first use does not
  // hold up a frame. Does nothing while nothing is being drawn.
  static void Preload(std::string_view prefix);
  // Free the pixels of a screen that is over, and of all that has not been drawn for a few seconds. They come back by themselves when
  // they are needed.
  static void Release(std::string_view prefix);
  static void ReleaseUnused();

 private:
  friend class Painter;

  const SpriteEntry* Entry() const;

  const SpriteEntry* entry_ = nullptr;
};
