#include "definitions/abilities/DataAbilitySummoned.h"

void DataAbilitySummoned::Prepare(DataTypeSkill& skill) const {
  skill.skillType = SkillType::Summon;
  skill.dataTypeSummonSkill = {.dataSummoned = dataPlayerSummoned,
                               .maxSummonBase = maxSummon,
                               .durationSummonBase = durationSummon,
                               .summonPerRoundBase = summonPerRound,
                               .isSpawnFrontCastleBase = isSpawnFrontCastle,
                               .skinSummoned = skin,
                               .isAdsorbElement = isAdsorbElement,
                               .isAdsorbDivision = isAdsorbDivision,
                               .summonSound = abilitySound};
}

void DataAbilitySummonAndBuff::Prepare(DataTypeSkill& skill) const {
  DataAbilitySummoned::Prepare(skill);
  skill.isTrickBuffOnAttack = true;
  skill.dataTypeBuffAndDebuff = buffData;
}
