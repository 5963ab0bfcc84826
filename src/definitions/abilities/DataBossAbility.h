#pragma once

#include "definitions/abilities/DataAbility.h"

// What the abilities of world bosses build on. A boss draws its next one by weight.
class DataBossAbility : public DataAbility, public IWeighted {
 public:
  int weight = 0;
  std::string animationName;
  std::string nameEventTrigger;

  int Weight() const override { return weight; }

  FIELDS_AFTER(DataAbility, weight, animationName, nameEventTrigger);
};

// A boss's attack.
class DataBossDamageAbility : public DataBossAbility {
 public:
  BulletSet bulletSetting;
  std::vector<DataTypeProc> listDataProc;

  FIELDS_AFTER(DataBossAbility, bulletSetting, listDataProc);

 protected:
  void Prepare(DataTypeSkill& skill) const override;
};

// A boss's call for help.
class DataBossSummonAbility : public DataBossAbility {
 public:
  const DataSummonedUnit* dataPlayerSummoned = nullptr;
  std::string skin;
  int maxSummon = 0;
  float durationSummon = 0;
  int summonPerRound = 0;
  bool isSpawnFrontCastle = false;
  bool isAdsorbElement = false;
  bool isAdsorbDivision = false;

  FIELDS_AFTER(DataBossAbility, dataPlayerSummoned, skin, maxSummon, durationSummon, summonPerRound, isSpawnFrontCastle, isAdsorbElement,
               isAdsorbDivision);

 protected:
  void Prepare(DataTypeSkill& skill) const override;
};

// One step of a boss fight: from this trigger on, the boss casts these.
struct PatternBoss {
  EventOnUnit whenUnit = EventOnUnit::Normal;
  float eventValue = 0;
  std::vector<const DataBossAbility*> abilityUnit;
  bool isTriggered = false;

  FIELDS(whenUnit, eventValue, abilityUnit);
};
