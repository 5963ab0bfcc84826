#pragma once

#include "skills/casting/ExtensionSkill.h"
#include "skills/casting/ModuleSkillBase.h"

// A war cry and its kin: the caster glows, and its group is stronger for a while.
class ModuleBuffSkill : public ModuleSkillBase {
 public:
  using ModuleSkillBase::ModuleSkillBase;

  void CastingSkill(bool isManualActiveSkill) override;
  // Effects on the caster's attacks need somebody who can have them: a castle, which may be all there is in a duel, has none.
  std::optional<std::string> UnmetSkillCondition() const override;

 private:
  void SkillExecute() override;
};

// Speeds the whole game up, except against another player. Its caster glows until the battle ends.
class ModuleChronoSkill : public ModuleSkillBase {
 public:
  using ModuleSkillBase::ModuleSkillBase;

  void CastingSkill(bool isManualActiveSkill) override;
  std::optional<std::string> UnmetSkillCondition() const override { return ExtensionSkill::RefusalInPVP(); }

 private:
  void SkillExecute() override;
};

// A quiet buff: it makes no sound and shows only on its caster.
class ModuleQuickPlaySkill : public ModuleSkillBase {
 public:
  using ModuleSkillBase::ModuleSkillBase;

  void CastingSkill(bool isManualActiveSkill) override;

 private:
  void SkillExecute() override;
};
