#pragma once

#include <string>
#include <vector>

#include "bosses/skills/BossSkillOrder.h"
#include "definitions/abilities/DataBossAbility.h"
#include "engine/core/Component.h"
#include "engine/tween/Tween.h"

class CloneDataBossUnit;
class DataWorldBoss;
class ISkill;
class StatsUnitController;

// The mind of a world boss. It attacks in rounds: draw an ability by weight, have it cast, pause. When a trigger fires it goes on with
// other abilities; the named bosses instead break off for a set piece, and come back to their rounds when its cast is over.
class BossPattern : public Component {
 public:
  // From the start of a round or a set piece until its cast is over.
  bool isAttacking = false;
  // Nothing hurts it meanwhile.
  bool IsTransforming = false;

  explicit BossPattern(const DataWorldBoss& definition);

  // --- From the unit

  void Init(CloneDataBossUnit& boss);
  // Whenever a target is in range. Does nothing while the boss is busy.
  void ExecutePatternAttack(StatsUnitController* target);
  // After every hit.
  void CheckHitTrigger(int hit);
  virtual void CheckTriggerHp(float perCurrentHP);
  // In every frame.
  virtual void CheckTriggerTime() {}
  virtual void CheckDieVFX() {}
  // From how near it can cast all that it has at present.
  float GetRangeSkill() const;

  // --- From the skill controller

  // A cast is over, or was refused.
  void SkillControlCallback(const ISkill& skillCall);
  void CancelCoroutine();
  virtual void CheckSkillVFX(const std::string& /*skillId*/, bool /*active*/) {}

 protected:
  using Abilities = std::vector<const DataBossAbility*>;

  virtual void Begin();
  // From now on it comes as near as these need. Those without a weight are never drawn.
  void SetAbilities(Abilities abilities);
  virtual const DataBossAbility* SkillSelect();
  // The pause of a round, from the moment at which it has asked for its cast.
  virtual Routine Rest();

  // Marks the patterns of that kind which the value sets off for the first time, and gives them.
  std::vector<const PatternBoss*> Fire(EventOnUnit trigger, float value);
  // Alive, and between two rounds.
  bool IsFreeForSetPiece() const;
  void BeginSetPiece();
  void RunSkill(const DataBossAbility* ability, CastPriority priority);
  // Backs away to that place of the field in one second.
  Tween Retreat(const std::string& animation, float x);

  bool IsDead() const;
  void HoldStill(bool isHeld) const;

  Ref<CloneDataBossUnit> boss_;
  std::vector<PatternBoss> patternBoss;
  const float sequentRate;
  int countAttack = 0;
  bool isChangingState = false;
  // From a trigger by health until the next cast is over.
  bool isHPTrigger = false;
  // When the last trigger by time fired.
  float tricked = 0;
  RoutineHandle heldRoutine;

 private:
  Routine RunPattern(Ref<StatsUnitController> target);
  void ChangePattern(const PatternBoss& pattern);

  Abilities currentAbility;
  bool isSuccessRoundOfPattern = true;
};
