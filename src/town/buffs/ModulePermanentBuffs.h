#pragma once

#include <deque>

#include "definitions/buildings/BuffOnBuildingBase.h"
#include "town/buffs/ModulePermanentBuff.h"

// The live buffs of one group, which are raised and withdrawn together.
class ModulePermanentBuffs {
 public:
  // In the order of the definition's.
  std::deque<ModulePermanentBuff> buffs;

  ModulePermanentBuffs(const Component& controller, const BuffOnBuildingBase& group, ModifyBy creator) : group_(group) {
    for (const DataBuildingPermanentBuff& buff : group.buffs) buffs.emplace_back(controller, buff, creator);
  }

  void Activate() {
    for (ModulePermanentBuff& buff : buffs) buff.Activate();
  }
  void UnExecute() {
    for (ModulePermanentBuff& buff : buffs) buff.UnExecute();
  }
  void SetLevel(int level) {
    for (size_t i = 0; i < buffs.size(); ++i) buffs[i].SetLevel(group_.buffs[i], level);
  }

 private:
  const BuffOnBuildingBase& group_;
};
