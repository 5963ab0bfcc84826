#pragma once

#include <string>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// Holds income against prices over a range of waves or levels, and logs how the formulas grow from step to step.
class CompareFormula : public Component {
 public:
  int startLv = 1, endLv = 10;
  // Which series AnalyseRange shows.
  bool isCoinRangeCheck = true, isHeroRangeCheck = true, isLeaderRangeCheck = false, isTowerRangeCheck = false;
  bool isCastleRangeCheck = false, isTownArcherRangeCheck = false;
  // For PowerUnitOnLevel, and for ManaUseSkill.
  UnitType unitType = UnitType::Hero;
  float manaUseBase = 20;

  // " P : 10.00 % , D : 10  100 / 110  [ LV 5 => 6]"
  static std::string PercentCompare(double first, double second, int indexC, int indexN);

  // What raising each kind through the range costs, as a share of what its waves pay.
  void Analyse() const;
  void AnalyseRange() const;
  // What the levels ask for together, and the harmonic sum of as many waves.
  void Experience() const;
  void WaveEnemy() const;
  void PowerUnitOnLevel() const;
  void EnemyLevel() const;
  void ManaCastle() const;
  void ManaUseSkill() const;

  FIELDS(startLv, endLv, isCoinRangeCheck, isHeroRangeCheck, isLeaderRangeCheck, isTowerRangeCheck, isCastleRangeCheck,
         isTownArcherRangeCheck, unitType, manaUseBase);
  ACTIONS(Analyse, AnalyseRange, Experience, WaveEnemy, PowerUnitOnLevel, EnemyLevel, ManaCastle, ManaUseSkill);
};

// Logs what one wave pays, how strong it is, and how far that is the tuning table's work.
class CheckWaveValue : public Component {
 public:
  int wave = 1;

  void Check() const;

  FIELDS(wave);
  ACTIONS(Check);
};
