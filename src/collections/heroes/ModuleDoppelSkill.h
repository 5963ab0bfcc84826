#pragma once

#include <vector>

#include "skills/casting/ExtensionSkill.h"
#include "skills/casting/ModuleSkillBase.h"

class CloneDataHeroUnit;
class DataDoppelAbility;
class DataPlayerHero;

// Turns a hero into another one of the castle for a while. Both turns build the hero's skills anew, so for most of its work this module
// is no longer one of them, and lives on only in its routine; the wait for the next cast is the new module's initial cooldown.
class ModuleDoppelSkill : public ModuleSkillBase {
 public:
  ModuleDoppelSkill(const DataDoppelAbility& ability, IClone& clone, int sort);

  void CastingSkill(bool isManualActiveSkill) override;
  std::optional<std::string> UnmetSkillCondition() const override { return ExtensionSkill::RefusalInPVP(); }
  Routine CallBackFromMyControllerRoutine() override;

 private:
  void SkillExecute() override;

  // None when there is nobody to copy.
  const DataPlayerHero* RandomCopy() const;
  std::vector<const DataPlayerHero*> Candidates() const;
  void Transform(const DataPlayerHero& definition);
  void ResetTransform();
  void OnBattleOver();

  const DataDoppelAbility& doppel_;
  // Only heroes can do this.
  Ref<CloneDataHeroUnit> hero_;
  const DataPlayerHero* myData_ = nullptr;
  float myLv_ = 1;
  RoutineHandle routine_;
};
