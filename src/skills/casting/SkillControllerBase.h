#pragma once

#include "engine/core/Component.h"
#include "skills/casting/ISkillControl.h"
#include "skills/casting/ModuleBotExecuteII.h"

// What all skill controllers share: it builds one skill for each ability, keeps the cooldowns and stops ticking, and knows how to cast
// the active skill. The kinds differ in how they come to a cast: those on the castle run a routine, those on the road are asked.
class SkillControllerBase : public Component, public ISkillControl, public ISkillStopControl {
 public:
  ModuleBotExecuteII moduleBotExecuteII;

  void SetMyAbilities(std::vector<const DataAbility*> abilities) override { abilities_ = std::move(abilities); }
  void Init(IClone& clone) override;
  void UnitOnDisable() override;

  const SkillList& MySkills() const override { return skills_; }
  std::shared_ptr<ISkill> TryGetActiveSkill() const override { return skillCast_; }

  // For a kind that has no way of its own to decide. Today all that are asked have one.
  void UseSkill() override;
  void OnMouseDown() override {}
  void UseActiveSkill() override;
  bool CastSkillAble() override { return true; }
  void SetAutoSkill(bool isAuto) override { isAutoSkill_ = isAuto; }
  bool SkillHasTarget() override;
  // Enemies always cast by themselves, the player's units when the player has switched it on.
  bool IsAutoCast() const;

  void CutStateAllSkills() override;
  void SkillChangeCooldown() override;
  void BlindingSkill(bool isBlind) override;
  ISkillStopControl& MyStopSkillControl() override { return *this; }

  void SetOverrideTargetToCastle(bool isSet, float duration) override;
  bool IsOverrideTargetToCastle() const override { return isOverrideTargetToCastle_; }

  RoutineHandle ModuleSkillCallBack(std::shared_ptr<ISkill> skillCall) override;
  const std::string& idSkillCasting() const override { return idSkillCasting_; }

  IClone* MyClone() const override { return clone_; }

  void OnLateUpdate() override;

 protected:
  // Lifts all stops and builds the skills anew.
  void CreateSkillModule();
  // None for an ability that the owner cannot use.
  virtual std::shared_ptr<ISkill> CreateModule(const DataAbility& ability, int sort);

  IAbleTarget& AbleTarget() const;
  bool IsUsable(ISkill& skill) const;
  bool IsBusy() const;
  // True without a living target: then there is nothing to be out of reach.
  bool IsWithinReach(const ISkill& skill, StatsUnitController* target) const;
  // Gives the active skill a target if it needs one, and tells whether it can be cast.
  bool PrepareActiveSkill();
  // The end of a decision: casts the skill unless `target` is out of reach or the skill waits for the player's word.
  bool TryCast(ISkill& skill, StatsUnitController*& target);
  void Cast(ISkill& skill, bool isManual = false);

  SkillList skills_;
  std::shared_ptr<ISkill> skillCast_;
  bool isAutoSkill_ = false;

 private:
  void LoadAutoSkillChoice();

  Ref<IClone> clone_;
  std::vector<const DataAbility*> abilities_;
  std::string idSkillCasting_;
  RoutineHandle moduleRoutine_;
  bool isOverrideTargetToCastle_ = false;
  float targetCommandTime_ = 0;
};
