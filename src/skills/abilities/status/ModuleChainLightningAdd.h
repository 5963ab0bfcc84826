/*
 * Registers the extra jumps with ProcController under its unit's stats when the effect begins.
 * Ending it sets them to 0 instead of subtracting, so Withdraw needs no record of what was given.
 */
#pragma once

#include "skills/abilities/ModuleLastingSkill.h"
#include "skills/status/ProcController.h"

// Gives all chain lightning of its side more jumps.
class ModuleChainLightningAdd : public ModuleLastingSkill {
 public:
  ModuleChainLightningAdd(const DataAbility& ability, IClone& clone, int sort, int jumps)
      : ModuleLastingSkill(ability, clone, sort), jumps_(jumps) {}

 private:
  void TakeEffect() override { ProcController::Instance->SetChainLightningAdd(*statsUnitController(), jumps_); }
  void Withdraw() override { ProcController::Instance->SetChainLightningAdd(*statsUnitController(), 0); }

  const int jumps_;
};
