#include "collections/towers/ModuleDuplicateTower.h"

#include "battle/units/IClone.h"
#include "collections/towers/TowerCopier.h"
#include "definitions/abilities/SpecialAbilities.h"

void ModuleDuplicateTower::TakeEffect() {
  Object& tower = clone().object();
  TowerCopier* copier = tower.Get<TowerCopier>();
  (copier ? *copier : tower.Add<TowerCopier>()).Begin(bonus_);
}

void ModuleDuplicateTower::Withdraw() { clone().object().Get<TowerCopier>()->End(); }

ModuleImperfect::ModuleImperfect(const DataImperfectMirrorAbility& ability, IClone& clone, int sort)
    : ModuleDuplicateTower(ability, clone, sort) {
  bonus_.emplace(ability.add, ability.percent, ability.statsType);
}

std::shared_ptr<ModuleSkillBase> DataDuplicateTowerAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleDuplicateTower>(*this, clone, sort);
}

std::shared_ptr<ModuleSkillBase> DataImperfectMirrorAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleImperfect>(*this, clone, sort);
}
