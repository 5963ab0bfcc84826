#pragma once

#include "skills/casting/ModuleSkillBase.h"

class DataForceDieLeaderAbility;

// Fells one leader of the other side, drawn by lot, once in its unit's life. When it finds none at its first chance, it is spent too.
class ModuleForceDieLeaderAbility : public ModuleSkillBase {
 public:
  ModuleForceDieLeaderAbility(const DataForceDieLeaderAbility& ability, IClone& clone, int sort);

  bool IsReady() override;
  void CastingSkill(bool isManualActiveSkill) override;

 private:
  void SkillExecute() override;
  std::vector<StatsUnitController*> LivingLeaders() const;

  const DataForceDieLeaderAbility& doom_;
  Ref<StatsUnitController> leaderUnit_;
  bool isSpent_ = false;
};
