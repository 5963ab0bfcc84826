#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class SkillCooldownBarControl;

// Keeps a unit's cooldown bars and its name in their places, and the bars bound to its skills, which are rebuilt for every battle.
class UICooldownBarUnit : public Component {
 public:
  // The skill panel fills both: a bar, and the id of the skill that it shows.
  std::vector<Ref<SkillCooldownBarControl>> cooldownSkills;
  std::vector<std::string> skillsBar;

  // After the bars were made, and whenever the unit has been set up again.
  void SetPositionCDBar();
  void SetPositionName(Object& label);
  void SetOnDie();
};
