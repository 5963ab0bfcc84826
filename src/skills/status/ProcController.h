#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

// What status effects share across the battlefield.
class ProcController : public Component {
 public:
  static inline Ref<ProcController> Instance;

  // The extra jumps that abilities give to a side's chain lightning.
  int GetChainLightningAdd(UnitTag selfFirstDMG) const;
  void AddChainLightning(UnitTag self, int add);

  // Ends the effects on every unit of the scene.
  void AllProcCancel();

  void OnCreate() override { Instance = this; }

 private:
  int increaseChainLightningPlayer_ = 0;
  int increaseChainLightningEnemy_ = 0;
};
