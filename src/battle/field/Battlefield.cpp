#include "battle/field/Battlefield.h"

#include "battle/castle/CastleCollecterController.h"
#include "battle/castle/CastleUnit.h"
#include "battle/castle/CloneDataCastle.h"
#include "battle/castle/ManaPlayer.h"
#include "battle/castle/StatsCastleController.h"
#include "battle/castle/UICastleBarrier.h"
#include "battle/effects/DamageIndicateUI.h"
#include "battle/field/AreaUnit.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/FieldDamage.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/stats/ModifyStats.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "battle/units/UnitTemplates.h"
#include "skills/buffs/UnitBuffReceiver.h"

namespace {

using Wall = std::array<Vec2, 3>;

// The player's. The enemy's castle is its mirror image.
constexpr Wall kGroundWall{{{-1, -2.2f}, {-0.6f, -3.2f}, {-1.4f, -1.2f}}};
constexpr Wall kSkyWall{{{-1.5f, 1.7f}, {-1.2f, 0.5f}, {-1.8f, 3}}};
constexpr float kMiddleOfTheField = 7;

Wall WallOf(UnitTag side, Wall wall, float middle) {
  if (side == UnitTag::Enemy) {
    for (Vec2& point : wall) point.x = 2 * middle - point.x;
  }
  return wall;
}

CollectEachSideDataUnits& AddSide(Object& registry, UnitTag tag) {
  auto& side = registry.AddChild<CollectEachSideDataUnits>(EnumName(tag));
  side.unitTag = tag;
  return side;
}

}  // namespace

void AddBattlefield(Object& parent) {
  const BuildScope building;
  Object& field = parent.AddChild("Battlefield");

  auto& area = field.Add<AreaUnit>();
  area.MinGround_Y = -3.2f;
  area.MaxGround_Y = -1.2f;
  area.MinAir_Y = 0.5f;
  area.MaxAir_Y = 3;
  auto& frame = field.Add<FieldDamage>();
  frame.pos1XY = {-0.5f, 3};
  frame.pos2YX = {16, -3.2f};

  auto& registry = field.Add<CollectDataAllUnit>();
  registry.playerSide = &AddSide(field, UnitTag::Player);
  registry.enemySide = &AddSide(field, UnitTag::Enemy);

  auto& pools = field.Add<PoolingObjectController>();
  pools.summonedUnits = {SummonedUnitTemplate, 60, 10, &field.AddChild("Units")};
  pools.particleDamages = {BulletTemplate, 80, 10, &field.AddChild("Bullets")};
  pools.DamageIndicateUIs = {.prefab = DamageLabelTemplate, .parent = &field.AddChild("Labels")};

  field.Add<ManaPlayer>();
}

CloneDataCastle& AddCastle(Object& parent, UnitTag side) {
  const BuildScope building;
  Object& body = parent.AddChild(EnumName(side) + "Castle");
  auto& castle = body.Add<CloneDataCastle>();
  auto& stats = body.Add<StatsCastleController>();
  auto& health = body.Add<CastleUnit>();
  health.CastleBarrier = &body.Add<UICastleBarrier>();
  AddCastleParts(stats, health, side, kMiddleOfTheField);
  return castle;
}

void AddCastles(Object& parent) {
  const BuildScope building;
  auto& castles = parent.AddChild<CastleCollecterController>("Castles");
  castles.castlePlayer = &AddCastle(castles.object(), UnitTag::Player);
}

void AddCastleParts(StatsCastleController& stats, CastleUnit& health, UnitTag side, float middleOfTheField) {
  stats.unitTag = side;
  stats.groundHit = WallOf(side, kGroundWall, middleOfTheField);
  stats.skyHit = WallOf(side, kSkyWall, middleOfTheField);
  stats.castleUnit = &health;
  health.statsCastleController = &stats;

  Object& body = stats.object();
  body.SetPosition(stats.groundHit[0]);
  body.Add<UpgradeStatUnit>();
  body.Add<ModifyStats>();
  body.Add<UnitBuffReceiver>();
}
