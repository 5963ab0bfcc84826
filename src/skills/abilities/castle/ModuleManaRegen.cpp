#include "skills/abilities/castle/ModuleManaRegen.h"

#include "battle/castle/ManaPlayer.h"
#include "battle/stats/StatsUnitController.h"
#include "definitions/abilities/SpecialAbilities.h"
#include "definitions/formulas/FormulaSkill.h"

ModuleManaRegen::ModuleManaRegen(const DataManaRegenAbility& ability, IClone& clone, int sort)
    : ModuleLastingSkill(ability, clone, sort), regen_(ability) {}

void ModuleManaRegen::TakeEffect() { SetShare(FormulaSkill::PercentOnLevel(regen_.bonusPercent, statsUnitController()->levelUnit)); }

void ModuleManaRegen::SetShare(float percent) const {
  if (ManaPlayer* mana = ManaPlayer::Instance) mana->unitBoosts.Set(*statsUnitController(), percent);
}
