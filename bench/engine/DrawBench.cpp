// What the engine's drawing costs on top of the pixels: a battle's worth of figures and scenery (900 turned sprites of 50 pixels from one
// page, six layers) as objects of a scene, and from a bare SDL loop that draws the same at 1920 x 1080.
#include <SDL_image.h>
#include <benchmark/benchmark.h>

#include "engine/FinishPicture.h"
#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SpriteAtlas.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/host/Picture.h"
#include "engine/math/Random.h"

namespace {

// Times one picture drawn two ways. MakePieces lays out layers and sprites in screen pixels; one
// benchmark turns that list into texture copies for SDL, the other into scene objects that the
// engine ticks and draws. Both create an Engine before asking for the pieces, prepare everything
// ahead of the timed loop, and end each round with FinishPicture, so that queued drawing is
// counted too.
constexpr int kSprites = 900;
constexpr float kSide = 50;
constexpr std::array kLayers{"scenery/sky-day", "scenery/peaks", "scenery/hills", "scenery/woods", "scenery/meadow", "scenery/front"};
constexpr std::array kPictures{"bullets/axe", "bullets/ball", "bullets/orb", "effects/star", "effects/flame"};

// In pixels of the screen.
struct Piece {
  const char* picture;
  Vec2 center;
  // Screen pixels per pixel of the picture.
  float scale;
  float degrees;
  // Degrees added per picture; 0 marks a layer, which Scene sorts into the background.
  float spin;
};

std::vector<Piece> MakePieces() {
  std::vector<Piece> pieces;
  // With half its own size as center, an unscaled layer has its top left corner at the origin.
  for (const char* layer : kLayers) pieces.push_back({layer, Sprite(layer).Size() / 2, 1, 0, 0});
  Random random;
  for (int i = 0; i < kSprites; ++i) {
    const char* picture = kPictures[i % kPictures.size()];
    const Vec2 center{random.Range(0.f, 1920.f), random.Range(200.f, 900.f)};
    // The width sets the scale: a picture 100 pixels wide gets 0.5, and its height shrinks alike.
    pieces.push_back({picture, center, kSide / Sprite(picture).Size().x, random.Range(0.f, 360.f), 1});
  }
  return pieces;
}

void BareSdl(benchmark::State& state) {
  struct Copy {
    SDL_Texture* texture;
    SDL_Rect source;
    SDL_FRect target;
    float degrees;
    float spin;
  };
  const Engine engine;
  SDL_Renderer* renderer = Renderer::ForPictures().Native();
  std::map<int, Sdl<SDL_Texture>> pages;
  std::vector<Copy> copies;
  for (const Piece& piece : MakePieces()) {
    const SpriteEntry& entry = SpriteAtlas::Intern(piece.picture);
    // The map owns the pages and loads each once; the copies hold bare pointers to them, so it
    // must outlive the loop.
    Sdl<SDL_Texture>& page = pages[entry.page];
    if (!page) page.reset(IMG_LoadTexture(renderer, SpriteAtlas::PageFile(entry.page).c_str()));
    int w = 0, h = 0;
    SDL_QueryTexture(page.get(), nullptr, nullptr, &w, &h);
    const auto pixels = [](float share, int side) { return static_cast<int>(std::lround(share * side)); };
    // The trimmed part may lie off the picture's middle, so that offset is scaled too: a trim
    // centered on (40, 40) in a 100 x 100 picture at scale 0.5 shifts the target by (-5, -5).
    const Rect on = entry.onPage,
               at = Rect::Around(piece.center + (entry.trim.Center() - entry.size / 2) * piece.scale, entry.trim.Size() * piece.scale);
    copies.push_back({page.get(),
                      {pixels(on.x, w), pixels(on.y, h), pixels(on.w, w), pixels(on.h, h)},
                      {at.x, at.y, at.w, at.h},
                      piece.degrees,
                      piece.spin});
  }
  for (auto _ : state) {
    SDL_RenderClear(renderer);
    for (Copy& copy : copies)
      SDL_RenderCopyExF(renderer, copy.texture, &copy.source, &copy.target, copy.degrees += copy.spin, nullptr, SDL_FLIP_NONE);
    FinishPicture();
  }
}

void Scene(benchmark::State& state) {
  struct Spinning : Component {
    void OnUpdate() override { object().localRotation -= 1; }
  };
  const Engine engine;
  Object& root = Scenes::Survivors();
  auto& camera = root.AddChild<Camera>("Camera");
  const Transform toWorld = camera.WorldToScreen().Inverse();
  for (const Piece& piece : MakePieces()) {
    const Sorting sorting{piece.spin ? SortingLayer::Unit : SortingLayer::Background, 0, piece.spin != 0};
    SpriteRenderer& sprite = AddSprite(root, piece.picture, toWorld.Point(piece.center), sorting);
    // At 0.01 world units per screen pixel and scale 0.5 this gives 200, so 100 picture pixels
    // cover 0.5 units, or 50 on screen.
    sprite.pixelsPerUnit = 1 / (toWorld.xAxis.x * piece.scale);
    // SDL counts degrees clockwise, hence the minus here and in Spinning.
    sprite.object().localRotation = -piece.degrees;
    if (piece.spin) sprite.object().Add<Spinning>();
  }
  // Draws once untimed, to keep first-use loading out of the figures.
  DrawPicture(Renderer::ForPictures());
  for (auto _ : state) {
    Engine::Tick();
    DrawPicture(Renderer::ForPictures());
    FinishPicture();
  }
  if (Log::ErrorCount() > 0) state.SkipWithError("the scene logged errors");
}

BENCHMARK(BareSdl)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime()->MinTime(2);
BENCHMARK(Scene)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime()->MinTime(2);

}  // namespace

BENCHMARK_MAIN();
