#include "skills/abilities/castle/ModuleManaRegen.h"

#include <algorithm>
#include <cmath>

#include "battle/castle/ManaPlayer.h"
#include "battle/stats/StatsUnitController.h"
#include "definitions/abilities/SpecialAbilities.h"

float ManaRegenBonus(const DataManaRegenAbility& ability, float level) {
  return std::log10(std::max(level, 1.f)) * 10 + ability.bonusPercent;
}

ModuleManaRegen::ModuleManaRegen(const DataManaRegenAbility& ability, IClone& clone, int sort)
    : ModuleLastingSkill(ability, clone, sort), regen_(ability) {}

void ModuleManaRegen::TakeEffect() { SetShare(ManaRegenBonus(regen_, statsUnitController()->levelUnit)); }

void ModuleManaRegen::SetShare(float percent) const {
  if (ManaPlayer* mana = ManaPlayer::Instance) mana->unitBoosts.Set(*statsUnitController(), percent);
}
