#pragma once

#include "skills/abilities/status/AddedProc.h"
#include "skills/buildings/ModuleSkillBuildingBase.h"
#include "skills/casting/ModuleSkillBase.h"

// Lends a status effect to a group for as long as its own unit stays.
class ModuleAddProcAbility : public ModuleSkillBase {
 public:
  ModuleAddProcAbility(const DataAbility& ability, IClone& clone, int sort, AddedProc added)
      : ModuleSkillBase(ability, clone, sort), added_(std::move(added)) {}

  void CastingSkill(bool isManualActiveSkill) override;
  void UnitOnDisableCallback() override;

 private:
  void SkillExecute() override;

  const AddedProc added_;
};

// The same with a weak poison, for the heroes' normal attacks.
class ModuleVirusAbility : public ModuleAddProcAbility {
 public:
  static constexpr DataTypeProc kPoison{ProcAttack::Poison, 1, 3};

  ModuleVirusAbility(const DataAbility& ability, IClone& clone, int sort);
};

// A building lends it for a set time, and only to a player who could pay for it ten times over.
class ModuleAddProcAbilityBuilding : public ModuleSkillBuildingBase {
 public:
  static constexpr float kCostsInHand = 10;

  explicit ModuleAddProcAbilityBuilding(const DataAddProcAbility& ability);

  bool CostCheck() override;
  Routine CallBackFromMyControllerRoutine() override;

 private:
  void SkillExecute() override;

  const AddedProc added_;
  const float procTimeDuration_;
};
