#pragma once

#include "definitions/abilities/DataTypeSkill.h"
#include "engine/core/Ref.h"
#include "skills/casting/ISkill.h"

class EquipmentController;
class IClone;
class TrackEntry;
struct ItemAbility;

// Seconds between two uses. `stat` is the lasting part of the unit's cooldown or attack speed: cast buffs and Slow don't reach it.
float CooldownSeconds(float coolDownBase, Stats2Chanel stat, float fromItem = 0);
float AttackIntervalSeconds(float attackSpeedBase, Stats2Chanel stat);

// The life of a cast, which is the same for all skills of fighters. The animation begins, the cooldown starts and the cost is paid all
// in one frame; the effect follows when the animation reaches its event, or at once for a unit that has none. A kind of skill supplies
// that effect in SkillExecute.
class ModuleSkillBase : public ISkill, public Tracked, public std::enable_shared_from_this<ModuleSkillBase> {
 public:
  // `sort` is the skill's number among those of its unit, from 1.
  ModuleSkillBase(const DataAbility& ability, IClone& clone, int sort);

  const DataAbility& DataAbilityInput() const final { return ability_; }
  const DataTypeSkill& dataSkillCurrent() const final { return data_; }
  StatsUnitController* statsUnitController() const final;
  ISkillControl* MyController() const final { return controller_; }
  void SetMyController(ISkillControl* controller) final;

  void Init() override;
  void CastingSkill(bool isManualActiveSkill) override;
  void SkillCancel() override { state_ = StateSkill::End; }
  StateSkill State() const final { return state_; }
  std::optional<std::string> UnmetSkillCondition() const override { return std::nullopt; }

  float CooldownTimeLeft() const override { return std::max(cooldownLeft_, 0.f); }
  void SetCooldownTimeLeft(float seconds) override;
  float CooldownTime() const override;
  bool IsReady() override;
  void Cooldown() override;
  void CooldownChange() override;

  StatsUnitController* TargetSkill() const final { return target_; }
  void SetTarget(StatsUnitController* target) override;
  StatsUnitController* IsSetTargetMatchSkill() final;
  Stats2Chanel GetSkillRange() const final { return skillRange_; }

  bool CostCheck() override;
  float currentSkillCost() const final { return currentSkillCost_; }
  void SetCostMultiply(float multiply) final { costMultiply_ = multiply; }

  const std::vector<DataTypeProc>& currentProc() const final { return currentProc_; }
  void ModifySkillProc(const DataTypeProc& proc, bool isAdd) override;
  void SetBlind(bool isBlind) override { isBlind_ = isBlind; }

  Routine CallBackFromMyControllerRoutine() override { co_return; }
  void UnitOnDisableCallback() override {}

 protected:
  // The effect. It sets `state_` to End when it is over; until then the unit casts nothing else.
  virtual void SkillExecute() = 0;
  virtual void SkillStart();
  // Starts the animation that leads to the effect. False for a unit that is dead or switched off.
  bool AnimationSkill();
  // Starts the cooldown and pays.
  virtual void SkillUsed();

  IClone& clone() const { return *clone_; }
  RoutineHandle StartMyRoutine();
  virtual void PlayAbilitySound() const;
  // For attacks and summons that also strengthen their caster.
  void ExecuteBuffOnAttack() const;
  // The ability of that kind among what a hero or leader of the player wears, or null.
  const ItemAbility* WornAbility(ItemAbilityName kind) const;
  EquipmentController* Equipment() const { return equipment_; }

  StateSkill state_ = StateSkill::Init;
  bool isBlind_ = false;
  // Makes the next use free and without cooldown.
  bool isResetCooldown_ = false;
  Stats2Chanel skillRange_;
  std::vector<DataTypeProc> currentProc_;

 private:
  void AnimationExecute();
  void Execute();
  void OnAnimationEvent(TrackEntry& entry, const std::string& name);
  void CheckSkillOut(TrackEntry& entry);
  Stats2Chanel LastingStat(ModifyStatsType type) const;
  // The enemies of a wave pay nothing; another player's heroes do.
  bool IsFree() const;
  void Pay() const;

  const DataAbility& ability_;
  const DataTypeSkill data_;
  Ref<IClone> clone_;
  Ref<EquipmentController> equipment_;
  Ref<ISkillControl> controller_;
  int sort_;
  Ref<StatsUnitController> target_;
  // Where those effects of `currentProc_` came from that others have added. Only compared, never followed.
  std::vector<const DataTypeProc*> procGivers_;

  // Below 0 by what its last frame has waited too long. The next wait is shorter by that, or frames would swallow a bonus of a few percent.
  float cooldownLeft_ = 0;
  float skillCost_ = 0;
  float currentSkillCost_ = 0;
  float costMultiply_ = 0;
  // From the start of a cast until it is paid for; the cooldown waits meanwhile.
  bool isUnpaid_ = false;
  // The last cast has had its effect.
  bool isSkillOut_ = false;
};
