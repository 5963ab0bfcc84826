#include "town/coven/WeaknessUI.h"

#include "app/Theme.h"
#include "app/helpers/JDebug.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "definitions/units/DataSummonedUnit.h"
#include "engine/tween/Tween.h"
#include "town/coven/WeaknessMonster.h"

namespace {

constexpr float kButtonSide = 92, kButtonStep = 100;
constexpr Color kDisableColor = Color::Hex(0xB8AEC8);

}  // namespace

void WeaknessUI::Init(const DataSummonedUnit& enemy) {
  currentUnit_ = &enemy;
  object().SetActive(WeaknessMonster::CanHaveWeakness(enemy));
  currentWeaknessText->text = "Choose one: its hits deal +50%";
  for (const UIButtonAssignWeakness& choice : assignBTNs) {
    const bool isWeakness = WeaknessMonster::Instance->IsWeakTo(enemy.unitID, choice.element);
    choice.button->SetImgColor(isWeakness ? Color() : kDisableColor);
    choice.tick->SetVisible(isWeakness);
    if (isWeakness) currentWeaknessText->text = fmt::format("{} hits deal +50%", choice.element);
  }
}

void WeaknessUI::Assign(const UIButtonAssignWeakness& choice) {
  const DataSummonedUnit& enemy = *currentUnit_;
  if (WeaknessMonster::Instance->IsWeakTo(enemy.unitID, choice.element))
    return JDebug::SetMessage(fmt::format("IsAssignCheck {0} / {0}", choice.element));
  const std::string question =
      fmt::format("Monster Assigned Weakness Element\nCost {} Crystal\nIt fears one element at a time.", WeaknessMonster::kCrystals);
  UIPanelController::Instance->confirmPanel->SetConfirmPanel(this, "Weakness Monster", question, [this, &enemy, &choice] {
    if (!WeaknessMonster::Instance->Assign(enemy, choice.element)) return;
    Init(enemy);
    Tween::PunchScale(choice.button->object(), {0.3f, 0.3f}, 0.4f, 6).InRealTime();
  });
}

WeaknessUI& AddWeaknessUI(Object& parent, Box box) {
  Image& well = Theme::AddWell(parent, "Weakness", box);
  auto& section = well.object().Add<WeaknessUI>();
  AddText(well, "Weakness", {22, 8, 390, 46}, Theme::kHeading);
  section.currentWeaknessText = &AddText(well, "", {22, 52, 400, 38}, Theme::kBody.Sized(24));
  float left = box.w - kButtonStep * static_cast<float>(WeaknessMonster::kElements.size()) - 8;
  for (const Elements element : WeaknessMonster::kElements) {
    const Box place{std::exchange(left, left + kButtonStep), (box.h - kButtonSide) / 2, kButtonSide, kButtonSide};
    ButtonDynamic& button = Theme::AddPictureButton(well, EnumName(element), "elements/" + EnumName(element), place);
    button.SetBTNAction([&section, index = section.assignBTNs.size()] { section.Assign(section.assignBTNs[index]); });
    section.assignBTNs.push_back({element, &button, &Theme::AddIcon(button.object(), "items/met", {kButtonSide - 10, 10}, 46)});
  }
  return section;
}
