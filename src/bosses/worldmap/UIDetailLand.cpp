/*
 * Shows one land at a time, in one of two states: still to be won, with its prize and a battle
 * button, or won, with its profit and an upgrade button. OpenDetail chooses the land, and Refresh
 * fills in everything from it, from the player's progress and from the purse. Refresh also answers
 * the Changed signals of both stores, so an open panel follows upgrades and spending.
 * AddLandDetails builds both states on top of each other, and Refresh shows one of them.
 */
#include "bosses/worldmap/UIDetailLand.h"

#include <fmt/format.h>

#include <optional>
#include <ranges>
#include <string>

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/sound/SoundControl.h"
#include "battle/phases/BattleModeSetting.h"
#include "bosses/screens/UIWorldBossCard.h"
#include "bosses/worldmap/LandRewards.h"
#include "bosses/worldmap/PlayerMapProgress.h"
#include "bosses/worldmap/WorldMapSystem.h"
#include "collections/details/UIOfferButton.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/lands/WorldMapLandData.h"
#include "definitions/unlocks/DataUnlockUnit.h"
#include "engine/draw/Sprite.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Widget.h"
#include "player/wallet/CurrencyStorages.h"

using ExtensionNumberFormat::FormatValue;

void UIDetailLand::OnStart() {
  // Reads land_ when tapped, not when connected, so the one button serves whichever land was
  // opened last.
  battleBtn->SetBTNAction([this] { WorldMapSystem::Instance->StartLandBattle(*land_); });
  upgradeBtn->SetBTNAction([this] { UpgradeMyLand(); });
  PlayerMapProgress::Instance->Changed.Add(this, &UIDetailLand::Refresh);
  CurrencyStorages::Instance->Changed.Add(this, &UIDetailLand::Refresh);
}

// Keeps the address of the land, not a copy, so the land must outlive the panel's use of it;
// IsOpening compares that same address. The land is set first because Refresh does nothing without
// one, and the panel opens last so that it never appears with the previous land's texts.
void UIDetailLand::OpenDetail(const WorldMapLandData& land) {
  land_ = &land;
  Refresh();
  OpenPanel();
}

void UIDetailLand::Refresh() {
  // The signals connected in OnStart can arrive before any land has been opened.
  if (!land_) return;
  pointNameTxt->text = land_->namePoint;
  ShowFoes();
  // A land that is not won has no level at all, so this one optional decides which half is shown
  // and which of the two methods fills it.
  const std::optional<int> level = PlayerMapProgress::Instance->GetLandLevel(land_->idPoint);
  conquer->SetActive(level.has_value());
  unConquer->SetActive(!level);
  level ? ShowProfit(*level) : ShowPrize();
}

void UIDetailLand::ShowFoes() {
  // Null for an ordinary land, which then shows its picture; a boss land shows the boss's figure,
  // card and name instead.
  const DataWorldBoss* boss = land_->monster.worldBoss;
  map->sprite = land_->picture;
  map->SetVisible(!boss);
  skeletonGraphic->SetVisible(boss);
  view->sprite = boss ? boss->cave.card : Sprite("map/view");
  bossNameText->text = boss ? boss->Name() : "";
  if (boss) {
    ShowBossFigure(*skeletonGraphic, *boss);
    // A boss's power depends on its round, so the same round goes into the brackets and into the
    // power beside it.
    const int round = FormulaUnitStats::GetRoundWorldBoss(*boss);
    powerRecTxt->text = fmt::format("[{}] Power {}", round, FormatValue(boss->worldBossGrowth.GetPowerWorldBoss(round)));
  } else {
    powerRecTxt->text = "Power Recommended : " + FormatValue(land_->GetPowerRecommended_2());
  }
  powerPlayerTxt->text = "Your Power : " + FormatValue(BattleModeSetting::Instance->playerPower);
}

void UIDetailLand::ShowPrize() {
  const bool isBoss = land_->monster.worldBoss;
  benefitHeadTxt->text = "Clear Reward";
  ShowClearReward(*clearRewards, *land_, 100);
  clearRewards->SetActive(!isBoss);
  std::string benefits = isBoss ? "Coins for more than 60% damage, and its loot if it falls." : "";
  // Goes through the keys from last to first and skips empty ones. Each description ends its own
  // line, so the income added below starts on a new one.
  for (const std::string& key : land_->benefitKeys | std::views::reverse) {
    if (!key.empty()) benefits += UnlockUnitExtension::GetDescription(key) + "\n";
  }
  // Beside the reward slots, laid out at 238, the text has 270, together 508 of the row's 524. A
  // boss land hides the slots, which leaves room for 500.
  benefitTxt->SetSize({isBoss ? 500.f : 270.f, 120});
  benefitTxt->text = benefits + IncomeInWords(*land_, 1);
  battleBtn->SetTextBTN(isBoss ? "WorldBoss Battle" : "Land Battle");
}

void UIDetailLand::ShowProfit(int level) {
  const bool isMax = level >= WorldMapLandData::kMaxLevel;
  benefitHeadTxt->text = isMax ? "Profit Lv. Max" : fmt::format("Profit Lv. {}", level);
  // Without the cast this would be a division of whole numbers, and the bar would stay empty at
  // each level below the highest.
  levelFill->fill = static_cast<float>(level) / WorldMapLandData::kMaxLevel;
  rewardTxt->text = IncomeInWords(*land_, level);
  // At the highest level there is no next one, so the income of level + 1 is not asked for.
  nextRewardTxt->text = isMax ? "" : "Next: " + IncomeInWords(*land_, level + 1);
  maxLevel->SetActive(isMax);
  upgradeBtn->Visible(!isMax);
  const CostType currency = land_->upgradeCostStart.costType;
  // Also asked at the highest level, where the button is hidden, so GetCostUpgrade has to accept
  // that level too.
  const int price = land_->GetCostUpgrade(level);
  upgradeBtn->icon->sprite = CurrencyIcon(currency);
  upgradeBtn->subText->text = FormatValue(price);
  // The colour is only a hint: the button can still be tapped, and BuyUpgrade decides whether the
  // purchase goes through.
  upgradeBtn->subText->style.color = CurrencyStorages::Instance->CheckEnoughCurrency(currency, price) ? Color{} : Theme::kTooDear;
}

void UIDetailLand::UpgradeMyLand() {
  // A refused purchase ends here without sound or movement. After a successful one nothing is
  // redrawn by hand; that is left to the signals tied to Refresh.
  if (!PlayerMapProgress::Instance->BuyUpgrade(*land_)) return;
  SoundControl::PlayUI(&UISound::castleUpgrade);
  // Ends a punch that is still running, so that quick upgrades do not pile several onto the same
  // picture.
  Tween::StopAll(map->object());
  Tween::PunchScale(*map, {0.12f, 0.12f}, 0.4f, 5).InRealTime();
}

UIDetailLand& AddLandDetails(Object& parent) {
  auto& panel = AddGroup(parent, "Land panel").object().Add<UIDetailLand>();
  panel.isUseBlackPlate = false;
  Image& window = Theme::AddWindowFrame(panel, "", {1250, 130, 644, 800, Anchor::Right}, false);
  // Well away from the button that closes the whole map.
  Theme::AddCloseButton(panel, window).object().localPosition.x = 16;
  window.object().name = "Land details";
  panel.pointNameTxt = &AddText(window, "", {60, 32, -60, 62}, Theme::kTitle.Sized(44));

  panel.view = &AddImage(window, "map/view", {40, 98, 564, 232});
  panel.map = &Theme::AddIcon(*panel.view, {}, {282, 92}, 380);
  panel.skeletonGraphic = &AddWidget<SkeletonGraphic>(*panel.view, "Boss", {300, 16, 236, 196});
  panel.bossNameText = &AddText(*panel.view, "", {24, 150, 280, 60}, Theme::kLabel.Sized(40));

  // Builds one of the two power cards and hands back its text, the only part that changes later.
  const auto power = [&](const char* name, Sprite icon, float y) {
    Image& card = Theme::AddCard(window, name, {44, y, 556, 56});
    Theme::AddIcon(card, icon, {36, 28}, 52);
    return &AddText(card, "", {72, 0, -12, 56}, Theme::kHeading.Sized(27));
  };
  panel.powerRecTxt = power("Their power", "icons/swords", 342);
  panel.powerPlayerTxt = power("Your power", "icons/castle", 406);
  panel.benefitHeadTxt = &AddText(window, "", {48, 472, 260, 46}, Theme::kHeading);
  // Both states use these two boxes, prize and profit in the first, battle and upgrade in the
  // second, so unConquer and conquer must not be active together.
  const Box lower{44, 520, 556, 136}, button{112, 668, 420, 92};

  Object& unConquer = *(panel.unConquer = &AddGroup(window, "To win").object());
  Layout& prize = AddRow(Theme::AddWell(unConquer, "Prize", lower), "Prize row", {16, 8, 524, 120}, 14, 0.5f);
  Layout& slots = AddRow(prize, "Rewards", {0, 0, 238, 120}, 14);
  slots.fitsContent = true;
  panel.clearRewards = &slots.object();
  panel.benefitTxt = &AddText(prize, "", {0, 0, 270, 120}, Theme::kBody.Sized(28).Weighted(600).Aligned(Align::Center));
  panel.battleBtn = &Theme::AddButton(unConquer, "Land Battle", Tone::Coral, button);

  Object& conquer = *(panel.conquer = &AddGroup(window, "Won").object());
  panel.levelFill = &Theme::AddBar(conquer, "Level", BarTone::Gold, {310, 482, 286, 28}).fill;
  Image& profit = Theme::AddWell(conquer, "Profit", lower);
  Theme::AddIcon(profit, "icons/coin", {76, 68}, 104);
  panel.rewardTxt = &AddText(profit, "", {146, 16, -16, 60}, Theme::kHeading.Sized(40).Colored(Theme::kGain));
  panel.nextRewardTxt = &AddText(profit, "", {146, 76, -16, 44}, Theme::kBody);
  panel.upgradeBtn = &Theme::AddPriceButton(conquer, "Upgrade Land", Tone::Green, button);
  // Takes the place of the upgrade button, so ShowProfit always shows exactly one of the two.
  panel.maxLevel = &AddText(conquer, "Lv. Max", button, Theme::kTitle).object();
  return panel;
}
