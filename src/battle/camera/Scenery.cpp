#include "battle/camera/Scenery.h"

#include "app/settings/OptionTestPerformance.h"
#include "battle/camera/Backdrop.h"
#include "battle/camera/CameraControl.h"
#include "battle/camera/CameraParallax.h"
#include "battle/camera/EnvironmentController.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"

namespace {

using enum Backdrop::Cover;

// The scenery is drawn for the castle view: this is that view's top left corner.
constexpr Vec2 kHalfView = Screen::kDesignSize / Backdrop::kPixelsPerUnit / 2;
constexpr Vec2 kCorner = CameraControl::castlePosition + Vec2{-kHalfView.x, kHalfView.y};
// The nearest grass, which a high screen sees more of.
constexpr Color kDeepGrass = Color::Hex(0x2C7C4B);

// From far to near, with the share by which each follows the camera.
constexpr std::pair<const char*, float> kLand[]{
    {"scenery/peaks", 0.9f}, {"scenery/hills", 0.75f}, {"scenery/woods", 0.6f}, {"scenery/meadow", 0}, {"scenery/front", 0}};

Backdrop& AddBackdrop(Object& parent, Sprite sprite, Backdrop::Cover cover) {
  auto& backdrop = parent.AddChild(sprite.Name(), kCorner).Add<Backdrop>();
  backdrop.sprite = sprite;
  backdrop.cover = cover;
  backdrop.sorting.layer = SortingLayer::Background;
  return backdrop;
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

  auto& environment = world.AddChild<EnvironmentController>("Environment");
  environment.bg = &environment.object().AddChild("Backgrounds");
  Object& meadow = environment.bg->AddChild("Meadow");
  environment.daySky = &AddBackdrop(meadow, "scenery/sky-day", Sky);
  environment.lateSky = &AddBackdrop(meadow, "scenery/sky-gold", Sky);
  for (const auto& [picture, effect] : kLand) parallax.AddLayer(AddBackdrop(meadow, picture, Repeated).object(), effect);
  AddSprite(meadow, "town/grounds", {}, {SortingLayer::Background});
  environment.lateLight = &AddBackdrop(meadow, "scenery/wash", View);

  Object& cave = environment.bg->AddChild("Cave");
  environment.cave = &AddSprite(cave, "caves/fire", {}, {SortingLayer::Background});
  environment.caveWall = &AddSprite(cave, "caves/fire-wall", {}, {SortingLayer::Foreground});
  Object& land = environment.bg->AddChild("Land");
  environment.landLayers = {&AddBackdrop(land, "scenery/sky-day", Sky)};
  for (const auto& [picture, effect] : kLand)
    parallax.AddLayer(environment.landLayers.emplace_back(&AddBackdrop(land, picture, Repeated))->object(), effect);
  environment.envs = {
      {EnvironmentBackground::Default, &meadow}, {EnvironmentBackground::Cave, &cave}, {EnvironmentBackground::Land, &land}};

  environment.blackPlate = &AddBackdrop(environment.object(), "caves/dark", View);
  environment.blackPlate->sorting = {SortingLayer::Foreground, 1};
  environment.blackPlate->alpha = 0;
  if (auto* shortcuts = world.Parent()->GetInChildren<OptionTestPerformance>()) {
    shortcuts->background = environment.bg;
    shortcuts->river = meadow.Find(kLand[std::size(kLand) - 1].first);
  }
}
