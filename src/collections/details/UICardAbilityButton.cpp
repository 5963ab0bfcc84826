#include "collections/details/UICardAbilityButton.h"

#include "app/Theme.h"
#include "app/texts/ExtensionDescription.h"
#include "collections/details/AbilityWords.h"
#include "definitions/abilities/DataAbility.h"

namespace {

void ShowOnChip(Text& label, bool isShown, std::string text) {
  label.object().Parent()->SetActive(isShown);
  label.text = std::move(text);
}

Text& AddChip(Object& row, std::string name, Color color, Sprite icon) {
  Image& chip = AddImage(row, "collection/chip", {0, 0, 92, 38}, color);
  chip.object().name = std::move(name);
  Theme::AddIcon(chip, icon, {20, 19}, 34);
  return AddText(chip, "", {34, 0, -6, 0}, TextStyle{.size = 24});
}

}  // namespace

void UICardAbilityButton::Init(const DataAbility& ability, Stats2Chanel unitDamage, int level) {
  object().name = ability.skillName + " card";
  icon->sprite = ability.GetIconAbility();
  name->text = ability.skillName;
  words->text = AbilityInWords(ability, unitDamage);
  if (words->text.empty()) words->text = ability.detail;
  const int mana = ExtensionDescription::GetAbilityCost(ability, level);
  ShowOnChip(*cost, mana > 0, fmt::to_string(mana));
  ShowOnChip(*cooldown, ability.cooldown > 0 && ability.cooldown < CooldownOrDurationCap,
             ExtensionDescription::General(ability.cooldown) + "s");
}

UICardAbilityButton& AddAbilityCard(Object& parent) {
  ButtonDynamic& button = Theme::AddPictureButton(parent, "Ability", {}, {0, 0, 620, 136});
  Image& face = Theme::AddCard(button.object(), "Face", Box::Fill());
  auto& card = button.object().Add<UICardAbilityButton>();
  card.myBtn = &button;
  card.icon = &Theme::AddIcon(face, {}, {66, 68}, 118);
  card.name = &AddText(face, "", {134, 10, 278, 46}, Theme::kHeading.Sized(32));
  card.words = &AddText(face, "", {134, 58, -14, 68}, Theme::kBody.Sized(25).Aligned(Align::Left, VerticalAlign::Top));
  Layout& chips = AddRow(face, "Chips", {414, 14, 194, 38}, 8, 1);
  card.cost = &AddChip(chips, "Mana", Color::Hex(0x2487EA), "icons/mana");
  card.cooldown = &AddChip(chips, "Cooldown", Color::Hex(0x7A5EE6), "collection/clock");
  return card;
}
