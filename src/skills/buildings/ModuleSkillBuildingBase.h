#pragma once

#include "definitions/abilities/DataTypeSkill.h"
#include "engine/core/Ref.h"
#include "skills/casting/ISkill.h"

class Object;
class UnitAnimationController;

// A skill of the flag or of a building. It is much simpler than a fighter's: it has no stats and no target, its cooldown follows the
// game's clock, the wallet always pays, and the effect comes in the frame of the cast.
class ModuleSkillBuildingBase : public ISkill, public std::enable_shared_from_this<ModuleSkillBuildingBase> {
 public:
  // The controller sets these before Init. Only a flag has a figure to move.
  Ref<Object> MyObj;
  Ref<UnitAnimationController> animationController;

  explicit ModuleSkillBuildingBase(const DataAbility& ability);

  const DataAbility& DataAbilityInput() const final { return ability_; }
  const DataTypeSkill& dataSkillCurrent() const final { return data_; }
  StatsUnitController* statsUnitController() const final { return nullptr; }
  ISkillControl* MyController() const final { return controller_; }
  void SetMyController(ISkillControl* controller) final;

  void Init() override;
  // Does nothing while the skill cools down, cannot be paid for or makes no sense.
  void CastingSkill(bool isManualActiveSkill) final;
  void SkillCancel() final {}
  StateSkill State() const final { return StateSkill::End; }
  std::optional<std::string> UnmetSkillCondition() const override { return std::nullopt; }

  float CooldownTimeLeft() const final;
  void SetCooldownTimeLeft(float seconds) final;
  float CooldownTime() const final;
  // Whatever it costs.
  bool IsReady() final { return CooldownTimeLeft() <= 0; }
  void Cooldown() final {}
  void CooldownChange() final {}

  StatsUnitController* TargetSkill() const final { return nullptr; }
  void SetTarget(StatsUnitController* /*target*/) final {}
  StatsUnitController* IsSetTargetMatchSkill() final { return nullptr; }
  Stats2Chanel GetSkillRange() const final { return {data_.skillRange, 0}; }

  bool CostCheck() override;
  float currentSkillCost() const final { return currentSkillCost_; }
  void SetCostMultiply(float /*multiply*/) final {}
  void ModifySkillCost(float add, float mult) final;

  const std::vector<DataTypeProc>& currentProc() const final { return data_.listDataProc; }
  void ModifySkillProc(const DataTypeProc& /*proc*/, bool /*isAdd*/) final {}
  void SetBlind(bool /*isBlind*/) final {}

  Routine CallBackFromMyControllerRoutine() override { co_return; }
  void UnitOnDisableCallback() override {}

 protected:
  virtual void SkillExecute() = 0;
  // Pays and starts the cooldown.
  virtual void SkillUsed();

 private:
  void AnimationExecute() const;

  const DataAbility& ability_;
  const DataTypeSkill data_;
  Ref<ISkillControl> controller_;
  float currentSkillCost_ = 0;
  double nextReadyTime_ = 0;
};
