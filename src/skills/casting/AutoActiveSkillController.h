/*
 * Keeps one automatic casting switch per side, at first off for the player and on for the enemy.
 * SetAutoATKByBTN changes the player's alone.
 */
#pragma once

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

// The switch that lets a side's units cast their active skills by themselves.
class AutoActiveSkillController : public Component {
 public:
  static inline Ref<AutoActiveSkillController> Instance;

  struct AutoSkill {
    bool isAutoSkillNormal = false;
  };
  AutoSkill playerAutoSkills{false};
  AutoSkill enemyAutoSkills{true};

  // A tag that is neither Player nor Enemy gets false.
  bool IsAutoSkill(UnitTag unitTag) const {
    if (unitTag == UnitTag::Player) return playerAutoSkills.isAutoSkillNormal;
    return unitTag == UnitTag::Enemy && enemyAutoSkills.isAutoSkillNormal;
  }
  void SetAutoATKByBTN(bool isAuto) { playerAutoSkills.isAutoSkillNormal = isAuto; }

  void OnCreate() override { Instance = this; }
};
