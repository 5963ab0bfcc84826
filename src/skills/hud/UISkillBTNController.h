#pragma once

#include <array>
#include <memory>

#include "engine/core/Component.h"
#include "skills/hud/SkillBTNControl.h"
#include "skills/hud/SkillCooldownBarControl.h"

// The row of skill buttons, one for each place of a hero, and the maker of the cooldown bars at the units. During a battle it also presses
// the buttons whose heroes may cast by themselves, one after the other.
class UISkillBTNController : public Component {
 public:
  static inline Ref<UISkillBTNController> Instance;
  static constexpr int SPECIAL_SLOT_INDEX = 12;

  Template<SkillCooldownBarControl> prefabActive = ActiveCooldownBarTemplate;
  Template<SkillCooldownBarControl> prefabPassive = PassiveCooldownBarTemplate;
  std::array<Ref<SkillBTNControl>, SPECIAL_SLOT_INDEX + 1> SkillBTNs;
  Ref<Object> skillPanel;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  // For a unit that has just been put on the castle: its bars and, for a hero with an active skill, its button, which is returned.
  SkillBTNControl* CreateCooldownBar(IClone& clone, int slot);
  // For each skill of a unit whose skills have been built anew.
  void ReInitSkillTab(const IClone& clone, const std::shared_ptr<ISkill>& skill);

  // For a tap on the hero's figure, which its button answers.
  void UseSkillOf(const IClone& hero);

  virtual void OpenSkillPanel();
  void CloseSkillPanel();

 private:
  SkillBTNControl* CreateActiveIcon(IClone& clone, std::shared_ptr<ISkill> skill, int slot);
  Routine SupportAutoCastSkillBot();

  RoutineHandle myRoutine;
};

// The controller goes on `services`, its row of buttons into the lower right corner of `hud`.
UISkillBTNController& AddSkillPanel(Object& services, Object& hud);
// Only the row. `gravity` says where in its room the buttons gather: 1 is the right end.
void AddSkillButtons(UISkillBTNController& controller, Object& hud, float gravity);
