#include "devtools/rooms/OnlineTemplates.h"

#include <utility>

#include "app/Theme.h"
#include "app/scenes/CanvasOrder.h"
#include "definitions/units/DataUnit.h"
#include "devtools/rooms/BulletBaseOnline.h"
#include "devtools/rooms/HealthBarUnitOnline.h"
#include "devtools/rooms/SpawnControllerOnline.h"
#include "devtools/rooms/UnitBaseOnline.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/figures/SkeletonAnimation.h"
#include "pvp/battle/BySide.h"

namespace {

struct UnitLook {
  const char* type;
  const char* figure;
  int health;
  int damage;
  Elements element;
  bool shoots;
};

constexpr UnitLook kUnits[] = {{"Knight", "figures/h003", 300, 60, Elements::Physical, false},
                               {"Archer", "figures/h001", 120, 80, Elements::Physical, true},
                               {"Mage", "figures/h002", 100, 120, Elements::Fire, true}};
constexpr float kFigureScale = 2;

void FillUnit(NetworkView& view, const UnitLook& look, UnitTag side) {
  Object& body = view.object();
  UnitBaseOnline& unit = look.shoots ? body.Add<RangeUnitOnline>() : body.Add<UnitBaseOnline>();
  unit.unitTag = unit.damageData.owner_tag = side;
  unit.unitName = unit.damageData.name_owner = look.type;
  unit.unitDetectRange = DataUnit::UNIT_DETECT_RANGE;
  unit.currentHealth = look.health;
  unit.damageData.damage_value = look.damage;
  unit.damageData.damage_element = look.element;
  unit.networkViewOb = &view;
  unit.healthBar = &body.Add<HealthBarUnitOnline>();

  auto& skeleton = body.AddChild<SkeletonAnimation>("Figure");
  skeleton.object().localScale = {kFigureScale, kFigureScale};
  skeleton.SetFigure(Figure(look.figure));
  skeleton.flipX = side == UnitTag::Enemy;
  skeleton.Loop("idle");
}

void FillBullet(BulletBaseOnline& bullet, Sprite picture, float radius) {
  bullet.bulletSpeed = 6;
  bullet.bulletArcHeight = 3;
  bullet.bulletRadius = radius;
  AddSprite(bullet.object(), picture, {}, {SortingLayer::Effect});
}

ButtonSpawnGroup& AddButtons(Object& canvas, std::string name, Tone tone, Box box) {
  Layout& row = AddRow(canvas, std::move(name), box, 24);
  auto& group = row.object().Add<ButtonSpawnGroup>();
  for (size_t i = 0; i < group.buttons.size(); ++i)
    group.buttons[i] = &Theme::AddButton(row, SpawnControllerOnline::kUnitTypes[i], tone, {0, 0, 220, 96});
  row.SetVisible(false);
  return group;
}

void FillButtonGroup(NetworkView& view) {
  Canvas& canvas = AddCanvas(view.object(), "Spawn buttons", CanvasOrder::kHud);
  auto& groups = view.object().Add<ButtonSpawnerGroupController>();
  groups.leftGroup = &AddButtons(canvas, "Left side", Tone::Blue, {40, 944, 708, 96, Anchor::BottomLeft});
  groups.rightGroup = &AddButtons(canvas, "Right side", Tone::Coral, {1172, 944, 708, 96, Anchor::BottomRight});
}

}  // namespace

void OnlineTemplates::AddTo(RoomNetwork& network) {
  auto& templates = network.templates;
  templates[kButtonGroup] = FillButtonGroup;
  templates[kBareView] = [](NetworkView&) {};
  for (const UnitLook& look : kUnits)
    for (const UnitTag side : kBothSides)
      templates[UnitPath(look.type, side)] = [look, side](NetworkView& view) { FillUnit(view, look, side); };
  templates[BulletPath("Archer")] = [](NetworkView& view) { FillBullet(view.object().Add<SingleBulletOnline>(), "bullets/arrow", 0.5f); };
  templates[BulletPath("Mage")] = [](NetworkView& view) { FillBullet(view.object().Add<AOEBulletOnline>(), "bullets/orb", 1.5f); };
}
