#pragma once

#include "skills/abilities/ModuleLastingSkill.h"

// Keeps extra places of the towers' row open for as long as its unit stands on the castle. It opens them between battles only.
class ModuleAddSlotTowerSkill : public ModuleLastingSkill {
 public:
  ModuleAddSlotTowerSkill(const DataAbility& ability, IClone& clone, int sort, int addAmount)
      : ModuleLastingSkill(ability, clone, sort), addAmount_(addAmount) {}

 private:
  void TakeEffect() override;
  void Withdraw() override;

  const int addAmount_;
};
