#pragma once

#include "battle/damage/DamageData.h"
#include "engine/core/Component.h"

// Passes an infection on to the neighbours of its carrier, every few seconds, as a hit that does no damage. Each of them may resist.
class InfectBehaviour : public Component {
 public:
  // On an object of its own below the carrier.
  void Init(StatsUnitController& infected, const DataTypeProc& dataTypeProc, const DamageData& damageData);
  void DestroyProc();

 private:
  Routine Spread(int countOfSpread);

  Ref<StatsUnitController> infected_;
  DamageData damageData_;
};
