#include "pvp/units/PVPCloneDataHeroUnit.h"

#include "battle/effects/UICooldownBarUnit.h"
#include "battle/field/CastleDweller.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/stats/PlayerUnitStats.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "battle/units/UnitTemplates.h"
#include "pvp/battle/PVPUnitsSkillController.h"

namespace {

// Sets the length of a battle. At the full power of their level twelve heroes would break a castle in two seconds, before anybody has
// cast anything. Their summons shrink with them, so only the walls gain by it.
constexpr float kShareOfPower = 0.03f;

}  // namespace

void PVPCloneDataHeroUnit::Init(float level) {
  CloneDataHeroUnit::Init(level);
  SkeletonAssetController()->FlipSkeleton(UnitTag() == UnitTag::Enemy);
}

void PVPHeroSkillController::Init(IClone& clone) {
  HeroSkillController::Init(clone);
  PVPUnitsSkillController::instance->RegisterUnit(clone.UnitTag(), *this);
}

PVPCloneDataHeroUnit& AddPVPHero(Object& parent, UnitTag side) {
  const BuildScope building;
  auto& hero = parent.AddChild<PVPCloneDataHeroUnit>("Hero");
  Object& body = hero.object();
  auto& stats = body.Add<StatsHeroUnitController>();
  stats.unitTag = side;
  body.Add<HeroUnitBase>();
  body.Add<PVPHeroSkillController>();
  stats.positionSpawnBullet = &body.AddChild("Muzzle", side == UnitTag::Player ? kRightHand : kLeftHand);
  AddFighterParts(body);
  body.Get<UpgradeStatUnit>()->scalePower = kShareOfPower;
  body.Add<UICooldownBarUnit>();
  if (side == UnitTag::Player) AddHeroTapArea(body);
  return hero;
}
