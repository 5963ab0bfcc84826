#pragma once

#include <string>
#include <vector>

#include "definitions/abilities/DataTypeBuff.h"
#include "definitions/types/BulletSet.h"
#include "definitions/types/DataTypeProc.h"
#include "definitions/types/TargetSkill.h"
#include "engine/sound/Sound.h"

class DataSummonedUnit;

struct DataTypeSummonSkill {
  OptionalAsset<const DataSummonedUnit> dataSummoned;
  int maxSummonBase = 0;
  float durationSummonBase = 0;
  int summonPerRoundBase = 0;
  bool isSpawnFrontCastleBase = false;
  std::string skinSummoned;
  bool isAdsorbElement = false;
  bool isAdsorbDivision = false;

  FIELDS(dataSummoned, maxSummonBase, durationSummonBase, summonPerRoundBase, isSpawnFrontCastleBase, skinSummoned, isAdsorbElement,
         isAdsorbDivision);
};

// An ability as a skill module sees it: the same shape for every kind. The "Base" values are those before the caster's stats apply.
struct DataTypeSkill {
  std::string skillID;
  std::string skillName;
  AbilityType abilityType = AbilityType::PassiveAbility;
  SkillType skillType = SkillType::Damage;
  float skillRange = 0;
  bool isTrickBuffOnAttack = false;
  float percentSkillDamageBase = 0;
  float additonalSkillDamageBase = 0;
  float coolDownBase = 0;
  float attackSpeedBase = 0;
  bool initialCooldown = false;
  CostType costType = CostType::None;
  float costBase = 0;
  bool isPassiveSkill = false;  // Normal attacks too: everything the player doesn't cast.
  bool isUseCooldownDuration = false;
  DataTypeSummonSkill dataTypeSummonSkill;
  DataTypeBuff dataTypeBuffAndDebuff;
  std::vector<DataTypeProc> listDataProc;
  BulletSet bulletSet;
  TargetSkill targetSkill;
  Sound abilitySound;
};
