/*
 * Stacks a result card from top to bottom: a portrait with a name, chips for a summon, then parts
 * that list damage by opponent. Init and InitCastleCard choose what to add, and AddPart does the
 * layout. `bottom_` links the parts, as each starts where the one before ended and then resizes
 * the card. Calling either of the two again would stack more parts below the old ones.
 */
#include "collections/results/UICardResultSummon.h"

#include "app/Theme.h"
#include "collections/results/Combatant.h"
#include "collections/results/ResultPieces.h"

using namespace ResultPieces;

namespace {

constexpr float kWidth = 790, kNameLeft = 122, kHeadHeight = 62, kLeastHeight = 112;
constexpr float kPartHeight = 42, kDetailHeight = 32;

}  // namespace

// The card needs a Widget on its own object, which AddFullResultCard provides.
Widget& UICardResultSummon::Card() const { return *object().Get<Widget>(); }

void UICardResultSummon::Init(const MyDataGroup::Attacker& attacker, UnitTag side, const MyDataGroup& mine, const MyDataGroup& others) {
  const Combatant who = Combatant::IDCheckTypeUnitTo(attacker.id);
  unitType = who.unitType;
  AddHead(who.looks, who.UnitName(side));
  if (unitType == UnitType::Summon) SetSummonedTime(attacker.id, side);
  // Damage dealt is looked up in the fighter's own side and measured against that side's sum;
  // damage taken, below, uses the other side for both.
  AddPart("Attack", ExtensionBattleResult::SumAttack(attacker.id, mine), mine.sumDmg);
  // Fighters of these kinds get no "Damaged" part.
  const bool isBehindWalls = unitType == UnitType::TownArcher || unitType == UnitType::Hero || unitType == UnitType::Tower;
  if (!isBehindWalls) AddPart("Damaged", ExtensionBattleResult::SumDamaged(attacker.id, others), others.sumDmg);
}

void UICardResultSummon::InitCastleCard(UnitTag side, const MyDataGroup& others) {
  const std::string_view id = side == UnitTag::Player ? kPlayerCastleID : kEnemyCastleID;
  unitType = UnitType::Castle;
  Exhibit looks = Combatant::IDCheckTypeUnitTo(id).looks;
  // Changed on a copy, and before AddHead, which also names the card's object after it.
  looks.name = "Castle";
  // The other castle's level is not kept.
  AddHead(looks, side == UnitTag::Player ? fmt::format("Castle [{}]", std::max(1, BattleControllerBase::instance->PlayerCastleLevel))
                                         : looks.name);
  AddPart("Damaged", ExtensionBattleResult::SumDamaged(id, others), others.sumDmg);
}

void UICardResultSummon::AddHead(const Exhibit& looks, std::string name) {
  object().name = looks.name + " card";
  AddPortrait(object(), {8, 8, 96, 96, Anchor::Top}, looks);
  // The name ends at 122 + 396 = 518, just before the first chip, which starts at 790 - 264 = 526.
  // A wider name would run under the chips.
  AddText(object(), std::move(name), {kNameLeft, 10, 396, 46, Anchor::Top}, Theme::kHeading.Sized(32));
}

void UICardResultSummon::SetSummonedTime(std::string_view id, UnitTag side) {
  const BattleControllerBase& score = *BattleControllerBase::instance;
  const auto [count, average] =
      ExtensionBattleResult::SumLifetimes(id, side == UnitTag::Player ? score.summonTimeAndHpPlayer : score.summonTimeAndHpEnemy);
  const auto addChip = [this](std::string text, Box box, Color color) {
    AddText(AddImage(object(), "collection/chip", box, color), std::move(text), Box::Fill(2), TextStyle{.size = 24});
  };
  addChip(fmt::format("S: {}", count), {kWidth - 264, 14, 100, 38, Anchor::Top}, Color::Hex(0x1BA5B0));
  addChip(fmt::format("T: {:.2f}", average), {kWidth - 156, 14, 136, 38, Anchor::Top}, Color::Hex(0x7A5EE6));
}

void UICardResultSummon::AddPart(std::string head, const DamageSums& sums, int64_t whole) {
  constexpr float kInner = kWidth - kNameLeft - 24;
  // `bottom_` is 0 before the first part, which therefore starts at 62, below the name.
  const float top = std::max(kHeadHeight, bottom_);
  // `head` names the group here and must still hold its text; it is moved away two steps below.
  Widget& part = AddGroup(object(), head, {kNameLeft, top, kInner, 1, Anchor::Top});
  Theme::AddWell(part, "Stripe", {-10, 0, kInner + 20, kPartHeight - 2}).alpha = 0.6f;
  AddAmountLine(part, {0, 0, kInner, kPartHeight - 2}, std::move(head), sums.sum, whole, Theme::kHeading.Sized(26));
  float y = kPartHeight;
  for (const auto& [id, value] : sums.entries) {
    // A detail line is a share of this part, not of `whole`: with 200 of 1000 the heading reads
    // 20%, and an entry of 50 reads 25%.
    AddAmountLine(part, {0, y, kInner, kDetailHeight}, " - " + Combatant::IDCheckTypeUnitTo(id).looks.name, value, sums.sum,
                  Theme::kBody.Sized(24));
    y += kDetailHeight;
  }
  // A first part with two entries has y = 42 + 2 * 32 = 106, so it ends at 62 + 106 + 6 = 174 and
  // the card becomes 180 high. The next part starts at 174.
  bottom_ = top + y + 6;
  Card().SetSize({kWidth, std::max(kLeastHeight, bottom_ + 6)});
}

UICardResultSummon& AddFullResultCard(Object& column) {
  Widget& card = AddGroup(column, "Card", {0, 0, kWidth, kLeastHeight});
  Theme::AddCard(card, "Face", Box::Fill());
  return card.object().Add<UICardResultSummon>();
}
