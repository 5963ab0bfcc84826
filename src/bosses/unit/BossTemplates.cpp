// Which components make up each kind of world boss. The definitions declare these, so that they need not know the components.

#include "battle/units/UnitTemplates.h"
#include "bosses/firedemon/AuraFlameDemon.h"
#include "bosses/firedemon/FireDemonBossPattern.h"
#include "bosses/firedemon/FireDemonVFX.h"
#include "bosses/mistwalker/MistWalkerPattern.h"
#include "bosses/mistwalker/MistWalkerUnit.h"
#include "bosses/mistwalker/MistWalkerVFX.h"
#include "bosses/skills/BossSkillController.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "bosses/unit/StatUnitBossController.h"
#include "definitions/bosses/DataFireDemon.h"
#include "definitions/bosses/DataMistWalker.h"

namespace {

template <class Unit>
CloneDataBossUnit& AddBody(Object& parent, const DataWorldBoss& definition) {
  constexpr Vec2 kMuzzle{-1.5f, 2};
  auto& boss = parent.AddChild<CloneDataBossUnit>(definition.Name(), definition);
  Object& body = boss.object();
  body.Add<StatUnitBossController>().positionSpawnBullet = &body.AddChild("Muzzle", kMuzzle);
  body.Add<Unit>();
  body.Add<BossSkillController>(boss);
  AddFighterParts(body);
  AddFieldParts(body);
  return boss;
}

}  // namespace

CloneDataBossUnit& DataWorldBoss::Build(Object& parent) const {
  CloneDataBossUnit& boss = AddBody<BossUnit>(parent, *this);
  boss.BossPattern = &boss.object().Add<BossPattern>(*this);
  return boss;
}

CloneDataBossUnit& DataFireDemon::Build(Object& parent) const {
  CloneDataBossUnit& boss = AddBody<BossUnit>(parent, *this);
  Object& body = boss.object();
  body.Add<AuraFlameDemon>(aura, boss);
  boss.BossPattern = &body.Add<FireDemonBossPattern>(*this, body.Add<FireDemonVFX>(effects));
  return boss;
}

CloneDataBossUnit& DataMistWalker::Build(Object& parent) const {
  CloneDataBossUnit& boss = AddBody<MistWalkerUnit>(parent, *this);
  Object& body = boss.object();
  boss.BossPattern = &body.Add<MistWalkerPattern>(*this, body.Add<MistWalkerVFX>(effects));
  return boss;
}
