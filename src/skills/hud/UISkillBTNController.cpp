#include "skills/hud/UISkillBTNController.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/settings/OptionTestPerformance.h"
#include "battle/effects/UICooldownBarUnit.h"
#include "battle/phases/GameState.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/DataTypeSkill.h"
#include "skills/casting/ISkillControl.h"

namespace {

// Seconds. A passive skill with a longer cooldown comes once in a battle and gets no bar.
constexpr float kLongestPassiveCooldown = 100;
constexpr float kFirstPressDelay = 0.7f, kBetweenPresses = 0.5f;

bool AreBarsOff() { return OptionTestPerformance::IsOn(&OptionTestPerformance::isCloseCooldownBar_9); }

bool HasBar(const DataTypeSkill& skill) {
  return skill.isUseCooldownDuration && (!skill.isPassiveSkill || skill.coolDownBase < kLongestPassiveCooldown);
}

}  // namespace

void UISkillBTNController::OnStart() {
  if (GameState::Instance) GameState::Instance->PlayingPhase.Add(this, &UISkillBTNController::OpenSkillPanel);
}

SkillBTNControl* UISkillBTNController::CreateCooldownBar(IClone& clone, int slot) {
  auto* holder = clone.object().Get<UICooldownBarUnit>();
  if (AreBarsOff() || !holder) return nullptr;
  Extension::ClearListCards(holder->cooldownSkills);
  holder->skillsBar.clear();

  SkillBTNControl* button = nullptr;
  for (const std::shared_ptr<ISkill>& skill : clone.ISkillControl()->MySkills()) {
    const DataTypeSkill& data = skill->dataSkillCurrent();
    if (!HasBar(data)) continue;
    SkillCooldownBarControl& bar = Instantiate(data.isPassiveSkill ? prefabPassive : prefabActive, clone.object());
    bar.Init(skill);
    holder->cooldownSkills.emplace_back(&bar);
    holder->skillsBar.push_back(data.skillID);
    if (!data.isPassiveSkill && clone.GetUnitType() == UnitType::Hero) button = CreateActiveIcon(clone, skill, slot);
  }
  holder->SetPositionCDBar();
  return button;
}

SkillBTNControl* UISkillBTNController::CreateActiveIcon(IClone& clone, std::shared_ptr<ISkill> skill, int slot) {
  SkillBTNControl& button = *SkillBTNs.at(slot);
  button.InitCooldownButton(std::move(skill), clone, clone.datatypeUnit.unitName, slot);
  button.object().SetActive(true);
  return &button;
}

void UISkillBTNController::ReInitSkillTab(const IClone& clone, const std::shared_ptr<ISkill>& skill) {
  if (AreBarsOff()) return;
  for (int slot = 0; slot < std::ssize(SkillBTNs); ++slot)
    if (SkillBTNs[slot]->IsUsed()) SkillBTNs[slot]->ReInit(skill, clone, slot);
}

void UISkillBTNController::UseSkillOf(const IClone& hero) {
  for (const Ref<SkillBTNControl>& button : SkillBTNs)
    if (button->IsOf(hero)) return button->UseSkill();
}

void UISkillBTNController::OpenSkillPanel() {
  myRoutine.Stop();
  myRoutine = StartRoutine(SupportAutoCastSkillBot());
  skillPanel->SetActive(true);
}

void UISkillBTNController::CloseSkillPanel() {
  myRoutine.Stop();
  skillPanel->SetActive(false);
}

Routine UISkillBTNController::SupportAutoCastSkillBot() {
  co_await Seconds(kFirstPressDelay);
  while (GameState::IsPlaying()) {
    for (const Ref<SkillBTNControl>& button : SkillBTNs) {
      if (!button->object().IsActive()) continue;
      if (button->IsSkillAble()) {
        button->UseSkill();
        co_await Seconds(kBetweenPresses);
      }
      co_await EndOfFrame();
    }
    co_await EndOfFrame();
  }
}

UISkillBTNController& AddSkillPanel(Object& services, Object& hud) {
  const BuildScope building;
  auto& controller = services.AddChild<UISkillBTNController>("Skill buttons");
  AddSkillButtons(controller, hud, 1);
  return controller;
}

void AddSkillButtons(UISkillBTNController& controller, Object& hud, float gravity) {
  Layout& row = AddRow(hud, "Skills", {329, 939, 1574, 110, Anchor::BottomRight}, 12, gravity);
  row.SetVisible(false);
  controller.skillPanel = &row.object();
  for (Ref<SkillBTNControl>& button : controller.SkillBTNs) button = &AddSkillButton(row);
  Theme::AddIcon(*controller.SkillBTNs.back()->shakeObj, "hud/skill-special", {55, 55}, 150).object().SetAsFirstSibling();
}
