/*
 * Summons units for the player each time the skill executes. The current wave and the building's
 * gem settle how many come and how strong they are; each is taken from a pool, placed and set up
 * with stats from StatsAt.
 */
#include "skills/buildings/BuildingSummonSkill.h"

#include <algorithm>

#include "battle/effects/ParticleManager.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "battle/waves/SummonSpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "definitions/formulas/FormulaSkill.h"
#include "definitions/units/DataSummonedUnit.h"

DataTypeSummonUnit BuildingSummonSkill::StatsAt(const DataTypeSkill& skill, int wave) {
  const DataSummonedUnit& kind = *skill.dataTypeSummonSkill.dataSummoned;
  // Damage and health share one power, while the critical values stay unscaled. A multiplier of 2
  // and a wave power of 10 make 20; ratios of 0.5 and 3 then give 10 damage and 60 health.
  const float power = kind.GetMultPowerOnUnit() * FormulaEnemyWave::GetPowerUnitByWave(wave, UnitType::Summon);
  return FormulaSkill::GetSummonedUnitStats(skill, power * kind.ratioStats.ratioDamage, kind.unitCriChance, kind.unitCriDamage,
                                            power * kind.ratioStats.ratioHP);
}

void BuildingSummonSkill::SkillExecute() {
  const DataTypeSummonSkill& summon = dataSkillCurrent().dataTypeSummonSkill;
  const UpgradeGem gem = MyGem();
  // Without a wave control the wave counts as 0, and the gem's waveMod is still added.
  const int wave = (T_WaveControl::instance ? T_WaveControl::instance->WaveCurrent() : 0) + gem.waveMod;
  // Those whom the gem's level adds don't count, or it would only bring the cap nearer.
  for (int i = -gem.amountMod; i < summon.summonPerRoundBase && summonCount_ < summon.maxSummonBase; ++i)
    if (CreateSummoned(wave) && i >= 0) ++summonCount_;
}

UpgradeGem BuildingSummonSkill::MyGem() const {
  const IGemSummoner* summoner = MyObj->Get<IGemSummoner>();
  if (!summoner) return {};
  const auto gem = std::ranges::find(summoner->upgradeEffectiveList, dataSkillCurrent().skillID, &UpgradeGem::id);
  return gem == summoner->upgradeEffectiveList.end() ? UpgradeGem{} : *gem;
}

bool BuildingSummonSkill::CreateSummoned(int wave) const {
  CloneDataSummonedUnit* unit = PoolingObjectController::Instance->GetPoolSummonedUnit();
  // No unit from the pool means no summoning.
  if (!unit) return false;

  const DataTypeSummonSkill& summon = dataSkillCurrent().dataTypeSummonSkill;
  if (summon.isSpawnFrontCastleBase) unit->object().SetPosition(SummonSpawnController::instance->GetPositionRandomSpawn(UnitTag::Player));
  unit->InitSummonedPlayer(*summon.dataSummoned, StatsAt(dataSkillCurrent(), wave), UnitTag::Player);
  ParticleManager::InstantiateParticle(Effect("skills/summon"), unit->object().Position());
  return true;
}
