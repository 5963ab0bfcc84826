#include "battle/camera/Scenery.h"

#include "app/settings/OptionTestPerformance.h"
#include "battle/camera/Backdrop.h"
#include "battle/camera/CameraControl.h"
#include "battle/camera/CameraParallax.h"
#include "battle/camera/EnvironmentController.h"
#include "battle/camera/EnvironmentVFXControl.h"
#include "battle/effects/ParticleManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/particles/ParticleSystem.h"

namespace {

using enum Backdrop::Cover;

// The scenery is drawn for the castle view: this is that view's top left corner.
constexpr Vec2 kHalfView = Screen::kDesignSize / Backdrop::kPixelsPerUnit / 2;
constexpr Vec2 kCorner = CameraControl::castlePosition + Vec2{-kHalfView.x, kHalfView.y};
// The nearest grass, which a high screen sees more of.
constexpr Color kDeepGrass = Color::Hex(0x2C7C4B);

struct Layer {
  const char* picture;
  // The share by which it follows the camera.
  float effect = 0;
  float drift = 0;
};

constexpr Layer kClouds{"scenery/clouds", 0.95f, 0.06f};
// From far to near.
constexpr Layer kLand[]{{"scenery/peaks", 0.9f}, {"scenery/hills", 0.75f}, {"scenery/woods", 0.6f}, {"scenery/meadow"}, {"scenery/front"}};

// Beside the castle's path, and in the town.
constexpr Vec2 kFires[]{{1.6f, -3.95f}, {-26.66f, -3.5f}};

Backdrop& AddBackdrop(Object& parent, Sprite sprite, Backdrop::Cover cover) {
  auto& backdrop = parent.AddChild(sprite.Name(), kCorner).Add<Backdrop>();
  backdrop.sprite = sprite;
  backdrop.cover = cover;
  backdrop.sorting.layer = SortingLayer::Background;
  return backdrop;
}

// Loose leaves and small fires, all of it behind the fighters.
void AddLife(Object& meadow, EnvironmentVFXControl& life) {
  const auto addEffect = [&](const char* effect, Vec2 place) {
    auto& particles = meadow.AddChild<ParticleSystem>(effect, *ParticleEffect::Load(effect));
    particles.object().SetPosition(place);
    particles.sorting = ParticleManager::kOnTheGround;
    return Ref<Object>(&particles.object());
  };
  life.leaves = addEffect("effects/scenery/leaves", {});
  for (const Vec2 place : kFires) {
    AddSprite(meadow, "scenery/hearth", place, {SortingLayer::Background});
    life.fireSprite.emplace_back(&AddSprite(meadow, "scenery/blaze", place, {SortingLayer::Background}).object());
    life.fireVFX.push_back(addEffect("effects/scenery/fire", place));
  }
}

}  // namespace

CameraControl& AddCameraAndScenery(Object& world) {
  const BuildScope building;
  auto& control = world.AddChild("Camera", CameraControl::castlePosition).Add<CameraControl>();
  AddScenery(world, control);
  return control;
}

void AddScenery(Object& world, CameraControl& control) {
  auto& camera = control.object().Add<Camera>();
  camera.size = kHalfView.y;
  camera.background = kDeepGrass;
  control.main = &camera;
  auto& parallax = control.object().Add<CameraParallax>();
  const auto addLayer = [&](Object& landscape, const Layer& layer) {
    Backdrop& backdrop = AddBackdrop(landscape, layer.picture, Repeated);
    parallax.AddLayer(backdrop.object(), layer.effect, layer.drift);
    return &backdrop;
  };

  auto& environment = world.AddChild<EnvironmentController>("Environment");
  environment.bg = &environment.object().AddChild("Backgrounds");
  Object& meadow = environment.bg->AddChild("Meadow");
  environment.daySky = &AddBackdrop(meadow, "scenery/sky-day", Sky);
  environment.lateSky = &AddBackdrop(meadow, "scenery/sky-gold", Sky);
  auto& life = meadow.Add<EnvironmentVFXControl>();
  life.cloud.emplace_back(&addLayer(meadow, kClouds)->object());
  for (const Layer& layer : kLand) addLayer(meadow, layer);
  AddSprite(meadow, "town/grounds", {}, {SortingLayer::Background});
  AddLife(meadow, life);
  environment.lateLight = &AddBackdrop(meadow, "scenery/wash", View);

  Object& cave = environment.bg->AddChild("Cave");
  environment.cave = &AddSprite(cave, "caves/fire", {}, {SortingLayer::Background});
  environment.caveWall = &AddSprite(cave, "caves/fire-wall", {}, {SortingLayer::Foreground});
  Object& land = environment.bg->AddChild("Land");
  environment.landLayers = {&AddBackdrop(land, "scenery/sky-day", Sky), addLayer(land, kClouds)};
  life.cloud.emplace_back(&environment.landLayers.back()->object());
  for (const Layer& layer : kLand) environment.landLayers.emplace_back(addLayer(land, layer));
  environment.envs = {
      {EnvironmentBackground::Default, &meadow}, {EnvironmentBackground::Cave, &cave}, {EnvironmentBackground::Land, &land}};

  environment.blackPlate = &AddBackdrop(environment.object(), "caves/dark", View);
  environment.blackPlate->sorting = {SortingLayer::Foreground, 1};
  environment.blackPlate->alpha = 0;
  if (auto* shortcuts = world.Parent()->GetInChildren<OptionTestPerformance>()) {
    shortcuts->background = environment.bg;
    shortcuts->river = meadow.Find(kLand[std::size(kLand) - 1].picture);
  }
}
