#pragma once

#include "devtools/arena/Spawner.h"

// The duel's skills are plain buttons with a cooldown, and know nothing of the game's abilities.
class DuelSkill : public Component {
 public:
  float cooldown = 5;
  bool canUse = true;
  FIELDS(cooldown, canUse);

  // With the new `canUse`.
  Event<bool> ReadinessChanged;

 protected:
  // Tells whether the skill may act. A press that comes too early starts a cooldown too, but the first to end frees the skill.
  bool TakePress();

 private:
  Routine WaitForCooldown(float seconds);
};

class SkillHealCastle : public DuelSkill {
 public:
  Ref<CastleUnit> castleUnit;
  ACTIONS(HealCastle);

  void HealCastle();
};

// `isEnemy`: side B casts it.
class SkillHealAllHero : public DuelSkill {
 public:
  Ref<Spawner> spawner;
  bool isEnemy = false;
  // As damage, so healing is negative.
  int healValue = -2000;
  FIELDS_AFTER(DuelSkill, healValue);
  ACTIONS(HealAllUnit);

  void HealAllUnit();
};

class SkillDestroyAllEnemy : public DuelSkill {
 public:
  Ref<Spawner> spawner;
  bool isEnemy = false;
  ACTIONS(DestroyAllEnemy);

  void DestroyAllEnemy();
};
