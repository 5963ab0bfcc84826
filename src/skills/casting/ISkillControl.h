#pragma once

#include <memory>
#include <string>
#include <vector>

#include "skills/casting/ISkill.h"

class IAbleTarget;
class IClone;
class Object;

// The switches with which status effects and abilities silence a unit. All but the first stay until whoever set them clears them.
class ISkillStopControl {
 public:
  bool isStopAllSkill = false;
  bool isStopCooldownSkill = false;
  bool isStopAttackSpeedSkill = false;
  bool isStopNormalAttack = false;
  bool isStopSkill = false;
  bool isStopDamageSkill = false;
  bool isStopSummonSkill = false;
  bool isStopBuffSkill = false;
  // Seconds left of the stop of all skills.
  float stopSkillTime = 0;

  void InitParam() { *this = {}; }
  // Stops all skills. A second stop adds half its length to the first, and lasts at least as long as by itself. A negative one lasts the
  // battle, and 0 ends it.
  void StopAllSkillTime(float duration);
  // Ends the stop of all skills. It cannot begin one: that takes a time.
  void IsStopAllSkill(bool isStop);

 protected:
  void CountStopTimeDown(float seconds);
};

// The owner of a fighter's skills, which decides what is cast when and at whom.
class ISkillControl {
 public:
  virtual ~ISkillControl() = default;

  // Set the abilities first. Every Init builds new skills from them.
  virtual void SetMyAbilities(std::vector<const DataAbility*> abilities) = 0;
  virtual void Init(IClone& clone) = 0;
  virtual void UnitOnDisable() = 0;

  // In the order in which they are tried.
  virtual const SkillList& MySkills() const = 0;
  // The skill behind the unit's button, or none.
  virtual std::shared_ptr<ISkill> TryGetActiveSkill() const = 0;

  // One decision, for units that are driven by their own attack step.
  virtual void UseSkill() = 0;
  // A tap on the unit or on its button: casts the active skill if it is ready.
  virtual void OnMouseDown() = 0;
  // The bare cast behind OnMouseDown, without a look at the cooldown.
  virtual void UseActiveSkill() = 0;
  // Whether the active skill may be cast now without the player's word.
  virtual bool CastSkillAble() = 0;
  // Lets this unit cast by itself whatever the player's switch says.
  virtual void SetAutoSkill(bool isAuto) = 0;
  virtual bool SkillHasTarget() = 0;

  virtual void CutStateAllSkills() = 0;
  virtual void SkillChangeCooldown() = 0;
  virtual void BlindingSkill(bool isBlind) = 0;
  virtual ISkillStopControl& MyStopSkillControl() = 0;

  // An order to march on the enemy's castle. A second order adds half its length to the first.
  virtual void SetOverrideTargetToCastle(bool isSet, float duration) = 0;
  virtual bool IsOverrideTargetToCastle() const = 0;

  // Runs the skill's routine, and keeps the skill alive as long as that takes.
  virtual RoutineHandle ModuleSkillCallBack(std::shared_ptr<ISkill> skillCall) = 0;
  // The name of the skill that the controller started last.
  virtual const std::string& idSkillCasting() const = 0;

  virtual IClone* MyClone() const = 0;
};
