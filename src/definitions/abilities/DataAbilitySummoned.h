#pragma once

#include "definitions/abilities/DataAbility.h"

// From the fields that the summons of heroes and those of bosses have alike.
DataTypeSummonSkill SummonRecordOf(const auto& ability) {
  return {.dataSummoned = ability.dataPlayerSummoned,
          .maxSummonBase = ability.maxSummon,
          .durationSummonBase = ability.durationSummon,
          .summonPerRoundBase = ability.summonPerRound,
          .isSpawnFrontCastleBase = ability.isSpawnFrontCastle,
          .skinSummoned = ability.skin,
          .isAdsorbElement = ability.isAdsorbElement,
          .isAdsorbDivision = ability.isAdsorbDivision};
}

// Calls units onto the field. They get percentSkillDamage percent of the caster's stats.
class DataAbilitySummoned : public DataAbility {
 protected:
  void Prepare(DataTypeSkill& skill) const override;

 public:
  const DataSummonedUnit* dataPlayerSummoned = nullptr;
  std::string skin;
  int maxSummon = 0;
  float durationSummon = 0;
  int summonPerRound = 0;
  bool isSpawnFrontCastle = false;
  bool isAdsorbElement = false;  // These two are for whoever reads the record; they change nothing in a battle.
  bool isAdsorbDivision = false;

  DataAbilitySummoned() : DataAbility(SkillType::Summon) {}
  bool CanBeRunBy(AbilityOwner /*owner*/) const override { return true; }
  std::shared_ptr<ModuleSkillBase> GetISkillUnit(IClone& clone, int sort) const override;
  std::shared_ptr<ModuleSkillBuildingBase> GetISkillBuilding() const override;

  FIELDS_AFTER(DataAbility, dataPlayerSummoned, skin, maxSummon, durationSummon, summonPerRound, isSpawnFrontCastle, isAdsorbElement,
               isAdsorbDivision);
};

// Hands out a buff whenever it summons.
class DataAbilitySummonAndBuff : public DataAbilitySummoned {
 public:
  DataTypeBuff buffData;

  bool IsBuffSkill() const override { return true; }
  bool CanBeRunBy(AbilityOwner owner) const override { return owner != AbilityOwner::Building; }

  FIELDS_AFTER(DataAbilitySummoned, buffData);

 protected:
  void Prepare(DataTypeSkill& skill) const override;
};
