#pragma once

#include <optional>

#include "definitions/types/ContainerValueOperate.h"
#include "skills/abilities/ModuleLastingSkill.h"

class DataImperfectMirrorAbility;

// A tower that has a copy of another one standing on the castle. TowerCopier does the work.
class ModuleDuplicateTower : public ModuleLastingSkill {
 public:
  using ModuleLastingSkill::ModuleLastingSkill;

 protected:
  std::optional<ContainerValueOperate> bonus_;

 private:
  void TakeEffect() override;
  void Withdraw() override;
};

// It also makes its model stronger.
class ModuleImperfect : public ModuleDuplicateTower {
 public:
  ModuleImperfect(const DataImperfectMirrorAbility& ability, IClone& clone, int sort);
};
