#pragma once

#include "battle/stats/UnitShares.h"
#include "engine/core/Component.h"

// What status effects share across the battlefield.
class ProcController : public Component {
 public:
  static inline Ref<ProcController> Instance;

  // The extra jumps that abilities give to a side's chain lightning.
  int GetChainLightningAdd(UnitTag selfFirstDMG) const { return static_cast<int>(extraJumps_.SumOf(selfFirstDMG)); }
  void SetChainLightningAdd(StatsUnitController& giver, int jumps) { extraJumps_.Set(giver, static_cast<float>(jumps)); }

  // Ends the effects on every unit of the scene.
  void AllProcCancel();

  void OnCreate() override { Instance = this; }

 private:
  UnitShares extraJumps_;
};
