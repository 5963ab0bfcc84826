#pragma once

#include "skills/abilities/ModuleLastingSkill.h"

class CastleUnit;
class DataCastleBarrierAbility;

// Puts a barrier before the castle's health, whole again for every battle. It is as strong as a share of its unit's own health.
class ModuleCastleBarrier : public ModuleLastingSkill {
 public:
  ModuleCastleBarrier(const DataCastleBarrierAbility& ability, IClone& clone, int sort);

 private:
  void TakeEffect() override;
  void Withdraw() override;
  // None against another player, where there are no barriers.
  CastleUnit* MyCastle() const;

  const float percentRegenRate_;
};
