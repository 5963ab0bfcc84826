#pragma once

#include <vector>

#include "skills/abilities/ModuleLastingSkill.h"

// Keeps the first extra places of the towers' row open. It opens them between battles only, and shares those that are open already.
class ModuleAddSlotTowerSkill : public ModuleLastingSkill {
 public:
  ModuleAddSlotTowerSkill(const DataAbility& ability, IClone& clone, int sort, int addAmount)
      : ModuleLastingSkill(ability, clone, sort), addAmount_(addAmount) {}

 private:
  void TakeEffect() override;
  void Withdraw() override;

  const int addAmount_;
  std::vector<int> indexSlots_;
};
