#include "collections/details/AutoSkillPanel.h"

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "definitions/units/DataUnitQuery.h"
#include "player/saving/SaveDataManager.h"
#include "player/units/PlayerContainer.h"

namespace {

struct Moment {
  AutoSkill autoSkill;
  const char *icon, *name, *words;
};

constexpr Moment kMoments[] = {
    {AutoSkill::Default, "ui/mark-speed", "At once", "As soon as it is ready."},
    {AutoSkill::Near, "ui/mark-range", "Foes near", "When a foe is close to the gate."},
    {AutoSkill::HP, "icons/heart", "Castle hurt", "At half of its health or less."},
    {AutoSkill::MP, "icons/mana", "Mana to spare", "At half of the mana or more."},
    {AutoSkill::Elite, "ui/mark-armour", "Elites", "While an elite is on the field."},
    {AutoSkill::Boss, "hud/crown", "Bosses", "While a boss is on the field."},
};

UIToggleAutoSkill AddToggle(Object& grid, const Moment& moment) {
  ButtonDynamic& button = Theme::AddPictureButton(grid, moment.name, {}, {0, 0, 560, 116});
  Image& face = Theme::AddCard(button.object(), "Face", Box::Fill());
  Theme::AddIcon(face, moment.icon, {58, 58}, 80);
  AddText(face, moment.name, {112, 12, -70, 46}, Theme::kHeading.Sized(32));
  AddText(face, moment.words, {112, 60, -12, 40}, Theme::kBody.Sized(25));
  Image& tick = Theme::AddSlab(face, "Chosen", Tone::Green, {496, 10, 54, 54});
  Theme::AddIcon(tick, "ui/tick-on", {27, 24}, 42);
  return {moment.autoSkill, &button, &tick};
}

}  // namespace

void AutoSkillPanel::OpenPanel(std::string_view unitID, UnitType unitType) {
  const DataUnitTier* unit = DataUnitQuery::FindUnit(unitID, unitType);
  const PlayerUnitContainer* record = PlayerContainer::Instance->LoadPlayerContainer(unitID, unitType);
  if (!unit || !record) return;
  unitID_ = unitID;
  currentType_ = unitType;
  // Only heroes wait for the switch.
  question->text = fmt::format("{} should {} cast?", unitType == UnitType::Hero ? "With AUTO on, when" : "When", unit->unitName);
  for (const UIToggleAutoSkill& toggle : toggles) toggle.tick->SetVisible(toggle.autoSkill == record->autoSkill);
  object().SetAsLastSibling();
  OpenPanel();
}

void AutoSkillPanel::CallbackToggle(AutoSkill autoSkill) {
  // For the whole family, so that it outlasts a promotion and its reset.
  for (PlayerUnitContainer& form : *PlayerContainer::Instance->LoadTypePlayerContainer(currentType_))
    if (DataUnitQuery::CompareMainID(form.ID, unitID_)) form.autoSkill = autoSkill;
  PlayerContainer::Instance->SavePlayerContainer(currentType_);
  IfPresent(&SaveDataManager::SaveSoon);
  ClosePanel();
}

AutoSkillPanel& AddAutoSkillPanel(Object& canvas) {
  auto [panel, window] = Theme::AddWindow<AutoSkillPanel>(canvas, "Auto skill", {1240, 580});
  panel.question = &AddText(window, "", {50, 62, -50, 56}, Theme::kTitle.Sized(34));
  Layout& grid = AddGrid(window, "Moments", {50, 138, 1140, 390}, {20, 16});
  for (const Moment& moment : kMoments) {
    panel.toggles.push_back(AddToggle(grid, moment));
    panel.toggles.back().button->SetBTNAction([&panel = panel, &moment] { panel.CallbackToggle(moment.autoSkill); });
  }
  return panel;
}
