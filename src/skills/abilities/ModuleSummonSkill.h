#pragma once

#include "engine/math/Vec2.h"
#include "skills/casting/ModuleSkillBase.h"

// Calls helpers onto the road, who share the caster's strength between them. Past its cap for the battle, a cast still brings one.
class ModuleSummonSkill : public ModuleSkillBase {
 public:
  using ModuleSkillBase::ModuleSkillBase;

  void CastingSkill(bool isManualActiveSkill) override;
  Routine CallBackFromMyControllerRoutine() override;

 protected:
  // False when nobody came: the pool may have no body left.
  bool CreateSummoned();

 private:
  void SkillExecute() override;
  Vec2 SpawnPosition() const;

  int summonCount_ = 0;
};
