#include "bosses/skills/ModuleBossSupportSkills.h"

#include "battle/phases/GameState.h"
#include "definitions/abilities/DataBossAbility.h"
#include "skills/buffs/ModuleBuffData.h"

ModuleBossBuffSkill::ModuleBossBuffSkill(const DataBossAbility& ability, IClone& clone, int sort)
    : ModuleSkillBase(ability, clone, sort), ModuleBossSkillBase(*this, ability, clone) {}

Routine ModuleBossBuffSkill::CallBackFromMyControllerRoutine() {
  co_await Seconds(0.5f);
  if (GameState::IsPlaying()) SkillExecute();
  CallbackController();
}

void ModuleBossBuffSkill::SkillExecute() { ModuleBuffData{dataSkillCurrent().dataTypeBuffAndDebuff}.Execute(statsUnitController()); }

ModuleWoldBossSummonSkillBase::ModuleWoldBossSummonSkillBase(const DataBossAbility& ability, IClone& clone, int sort)
    : ModuleSummonSkill(ability, clone, sort), ModuleBossSkillBase(*this, ability, clone) {}

void ModuleWoldBossSummonSkillBase::Beat(int /*beat*/) {
  ExecuteBuffOnAttack();
  const DataTypeSummonSkill& summon = dataSkillCurrent().dataTypeSummonSkill;
  for (int i = 0; i < summon.summonPerRoundBase; ++i) {
    if (CreateSummoned()) ++summoned_;
    if (summoned_ >= summon.maxSummonBase) break;
  }
}
