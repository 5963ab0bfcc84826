/*
 * Builds a tappable card for one attacker and folds its skill rows in and out. AddResultCard fills
 * the head, the hidden rows and their log cells once, and ButtonClick then just shows or hides
 * what is there. Whether the rows are active is the only record of the card being unfolded.
 */
#include "collections/results/UICardResultName.h"

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "battle/damage/ExtensionBattleResult.h"
#include "collections/results/Combatant.h"
#include "collections/results/ResultPieces.h"
#include "community/logs/LocalLogs.h"
#include "engine/tween/Tween.h"

using namespace ResultPieces;

namespace {

constexpr Vec2 kSize{920, 112};
constexpr float kTextLeft = 122, kSkillRowHeight = 50;

}  // namespace

void UICardResultName::ButtonClick() {
  // Read before SetVisible changes it: hidden rows mean that this tap unfolds the card.
  const bool isFull = !skillRows->object().IsActive();
  card->takesBack = isFull;
  skillRows->SetVisible(isFull);
  // Three skills make rows of 150, so the card grows from 112 to 262 and shrinks back on the next
  // tap.
  card->SetSize({kSize.x, kSize.y + (isFull ? skillRows->Size().y : 0)});
  if (!isFull) return;
  // Reached only on unfolding, so each further unfolding sends the same lines again.
  for (const std::vector<std::string>& cells : logInLines) IfPresent(&LogResult::AddLogResult, cells);
}

UICardResultName& AddResultCard(Object& column, const MyDataGroup::Attacker& attacker, const MyDataGroup& side) {
  const Combatant who = Combatant::IDCheckTypeUnitTo(attacker.id);
  ButtonDynamic& button = Theme::AddPictureButton(column, who.looks.name + " card", {}, {0, 0, kSize.x, kSize.y});
  button.myBTN->dips = false;
  Theme::AddCard(button.object(), "Face", Box::Fill());
  auto& card = button.object().Add<UICardResultName>();
  card.card = button.myBTN;
  // The handler uses `skillRows`, which must therefore be set before this function returns.
  button.SetBTNAction([&card] { card.ButtonClick(); });

  Widget& head = AddGroup(button.object(), "Head", {0, 0, kSize.x, kSize.y, Anchor::Top});
  AddPortrait(head, {8, 8, 96, 96}, who.looks);
  AddAmountLine(head, {kTextLeft, 12, -24, 46}, who.UnitName(UnitTag::Player), attacker.total, side.sumDmg, Theme::kHeading);
  // The best attacker fills its bar.
  Image& bar = Theme::AddBar(head, "Share", BarTone::Gold, {kTextLeft + 4, 68, kSize.x - kTextLeft - 30, 22}).fill;
  bar.fill = 0;
  // Measured against the last entry of `damagesSort`, which must not be empty: 100 beside a best
  // of 400 fills a quarter. The percentage in the head is of the side's whole damage instead.
  Tween::To(bar, bar.fill, Share(attacker.total, side.damagesSort.back().total), 0.6f).SetEase(Ease::OutCubic).InRealTime();

  const std::vector<DamageSums::Entry> skills = ExtensionBattleResult::SkillDamageFilter(attacker).entries;
  const float height = kSkillRowHeight * static_cast<float>(skills.size());
  card.skillRows = &AddColumn(button.object(), "Skills", {kTextLeft, kSize.y - 10, kSize.x - kTextLeft - 24, height, Anchor::Top});
  card.skillRows->SetVisible(false);
  for (const auto& [skill, total] : skills) {
    // A skill is also measured against the whole side: 50 of 400 reads 12.5%, even if its attacker
    // dealt only 100.
    AddAmountLine(*card.skillRows, {0, 0, card.skillRows->Size().x, kSkillRowHeight}, skill, total, side.sumDmg, Theme::kBody);
    card.logInLines.push_back({"", "", "", skill, fmt::to_string(total), Percent(Share(total, side.sumDmg))});
  }
  return card;
}
