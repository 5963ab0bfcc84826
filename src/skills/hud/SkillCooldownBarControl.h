#pragma once

#include <memory>

#include "engine/core/Component.h"

class ISkill;
class SpriteRenderer;

// A small bar at a unit that fills while one of its skills cools down. Outside a battle it hides itself; the unit's UICooldownBarUnit
// places and shows it again.
class SkillCooldownBarControl : public Component {
 public:
  std::shared_ptr<ISkill> skill;
  Ref<SpriteRenderer> fillBar;
  // The filled share.
  float cooldown = 1;

  void Init(std::shared_ptr<ISkill> iSkill);
  void ResetBar() { Show(1); }

  void OnLateUpdate() override;

 private:
  void Show(float share);
};

// Blue for a skill that the player casts, gold for one that casts itself.
SkillCooldownBarControl& ActiveCooldownBarTemplate(Object& unit);
SkillCooldownBarControl& PassiveCooldownBarTemplate(Object& unit);
