#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "definitions/types/DataTypeProc.h"
#include "definitions/types/Stats2Chanel.h"
#include "engine/core/Routine.h"
#include "engine/data/Enum.h"

class DataAbility;
struct DataTypeSkill;
class ISkillControl;
class StatsUnitController;

// A skill is idle in Init and in End. In every other state it is working, and its unit casts nothing else.
ENUM(StateSkill, Init, Casting, SkillUsed, SkillStart, Animation, Working, Interrupt, End);

class ICooldown {
 public:
  virtual ~ICooldown() = default;

  virtual float CooldownTimeLeft() const = 0;
  virtual void SetCooldownTimeLeft(float seconds) = 0;
  virtual float CooldownTime() const = 0;
  // 1 just after use, 0 when ready.
  float OneUnitCooldownTimeLeft() const { return CooldownTimeLeft() / CooldownTime(); }
  // Cooled down, idle and affordable.
  virtual bool IsReady() = 0;
  // One frame of cooling down.
  virtual void Cooldown() = 0;
  // Call when the owner's cooldown stat has changed.
  virtual void CooldownChange() = 0;
};

// One ability of one unit or building, as the rest of the battle sees it. A unit's skills are built anew for every battle, and sometimes in
// the middle of their own cast, so they are shared: whoever needs one beyond the present call keeps a shared_ptr.
class ISkill : public ICooldown {
 public:
  virtual const DataAbility& DataAbilityInput() const = 0;
  virtual const DataTypeSkill& dataSkillCurrent() const = 0;
  virtual StatsUnitController* statsUnitController() const = 0;
  virtual ISkillControl* MyController() const = 0;
  virtual void SetMyController(ISkillControl* controller) = 0;

  // Readies the skill for a battle.
  virtual void Init() = 0;
  // The caller has made sure that the skill is ready.
  virtual void CastingSkill(bool isManualActiveSkill) = 0;
  virtual void SkillCancel() = 0;
  virtual StateSkill State() const = 0;
  bool IsIdle() const { return State() == StateSkill::Init || State() == StateSkill::End; }
  // Nothing when the skill makes sense now; otherwise the reason, in words for the player.
  virtual std::optional<std::string> UnmetSkillCondition() const = 0;
  bool IsSkillCondition() const { return !UnmetSkillCondition(); }

  virtual StatsUnitController* TargetSkill() const = 0;
  virtual void SetTarget(StatsUnitController* target) = 0;
  // Looks for a target by the skill's own preferences, takes it and returns it.
  virtual StatsUnitController* IsSetTargetMatchSkill() = 0;
  virtual Stats2Chanel GetSkillRange() const = 0;

  // Whether the owner can pay. Also brings `currentSkillCost` up to date.
  virtual bool CostCheck() = 0;
  virtual float currentSkillCost() const = 0;
  virtual void SetCostMultiply(float multiply) = 0;
  // Makes a building's skill cost its usual price times `mult` plus `add`. What a fighter pays follows its stats alone.
  virtual void ModifySkillCost(float /*add*/, float /*mult*/) {}

  // The status effects that the skill's hits carry.
  virtual const std::vector<DataTypeProc>& currentProc() const = 0;
  // Equal effects don't add up, and only the very object that brought one takes it away again.
  virtual void ModifySkillProc(const DataTypeProc& proc, bool isAdd) = 0;
  virtual void SetBlind(bool isBlind) = 0;

  // Work over time, which the controller runs when the skill asks for it with ModuleSkillCallBack.
  virtual Routine CallBackFromMyControllerRoutine() = 0;
  virtual void UnitOnDisableCallback() = 0;
};

using SkillList = std::vector<std::shared_ptr<ISkill>>;
