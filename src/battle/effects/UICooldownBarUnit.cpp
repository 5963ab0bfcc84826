#include "battle/effects/UICooldownBarUnit.h"

#include "app/settings/OptionTestPerformance.h"
#include "battle/phases/GameState.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/DataTypeSkill.h"
#include "skills/casting/ISkillControl.h"
#include "skills/hud/UISkillBTNController.h"

namespace {

// From the feet. Bars hang on the edge of the floor, where they hide nothing of the figure.
constexpr Vec2 kFirstBar{0, -0.06f};
constexpr Vec2 kBarStep{0, -0.14f};
constexpr Vec2 kNamePlace{0, -0.08f};

}  // namespace

void UICooldownBarUnit::SetPositionCDBar() {
  if (cooldownSkills.empty() || GameState::Is(StateGame::PreparePhase)) return;
  if (OptionTestPerformance::IsOn(&OptionTestPerformance::isCloseCooldownBar_9) && !GameState::IsPlaying()) return;
  IClone& clone = *object().Get<IClone>();
  for (size_t i = 0; i < cooldownSkills.size(); ++i) {
    SkillCooldownBarControl* bar = cooldownSkills[i];
    if (!bar) continue;
    bar->object().localPosition = kFirstBar + kBarStep * static_cast<float>(i);
    bar->object().SetActive(true);
    for (const std::shared_ptr<ISkill>& skill : clone.ISkillControl()->MySkills()) {
      if (skill->dataSkillCurrent().skillID != skillsBar.at(i)) continue;
      bar->Init(skill);
      if (UISkillBTNController::Instance) UISkillBTNController::Instance->ReInitSkillTab(clone, skill);
    }
  }
}

void UICooldownBarUnit::SetPositionName(Object& label) {
  label.SetParent(object(), Keep::LocalPlace);
  label.localPosition = kNamePlace;
}

void UICooldownBarUnit::SetOnDie() {
  for (SkillCooldownBarControl* bar : cooldownSkills)
    if (bar) bar->object().SetActive(false);
}
