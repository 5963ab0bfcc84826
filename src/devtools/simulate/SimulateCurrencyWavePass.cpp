/*
 * Simulates a player's economy over a range of waves: it computes the income, then hands each area
 * of the game a budget and lets that area's own purchase code spend it. StartSimulate checks the
 * settings, turns cloud saving off and calls Run, which fixes the order of the steps. The totals
 * sumCoin, castleCoin, flagCoin and bannerCoin are shared state that GetCoinFromPercent reads, so
 * they must be set before the steps that take a percentage. Choices and reached levels are kept in
 * members for the next run and for units placed by hand afterwards.
 */
#include "devtools/simulate/SimulateCurrencyWavePass.h"

#include <chrono>
#include <numeric>

#include "app/debug/Tester.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "battle/hud/UIFlowManager.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/banners/BannerCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/rows/TierUnitCollector.h"
#include "collections/rows/UIUnitSlot.h"
#include "devtools/simulate/MSimBase.h"
#include "devtools/simulate/SimulateUnitCombo.h"
#include "devtools/simulate/SimulateUtility.h"
#include "devtools/simulate/Spending.h"
#include "engine/math/Numbers.h"
#include "player/saving/SaveDataManager.h"
#include "player/units/WaveUnlockUnit.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/buildings/BuildingItemShop.h"
#include "town/buildings/GlobalPowerBuilding.h"

namespace {

using Clock = std::chrono::steady_clock;

double SecondsSince(Clock::time_point start) { return std::chrono::duration<double>(Clock::now() - start).count(); }

CurrencyStorages& Wallet() { return *CurrencyStorages::Instance; }

void SetMessage(std::string_view text) { JDebug::SetMessageColor(fmt::format("{}{}", text, Wallet().Coin()), JDebug::kYellow); }

// Buys random levels while there is something to pay with.
void SpendOnBuffs(BuffBuilding& building, std::string_view name, CostType currency, int mostRounds) {
  for (int round = 0; Wallet().GetCurrentCurrency(currency) > 0; ++round) {
    // A round that buys nothing ends the loop, since a level that is too dear would leave the
    // balance above 0 and the loop trying again. The round limit covers the case where purchases
    // succeed but the balance does not run out.
    const bool wasBought = building.RandomLevelUp();
    if (round == mostRounds) return JDebug::SetWarningMessage(fmt::format("{} Upgrade loop cut over {} round ?", name, mostRounds));
    if (!wasBought) return;
  }
}

// Buying comes before upgrading, so new items get the first claim on the coins. If Build gives no
// item shop, nothing is spent and the budget stays in the wallet for the next step.
void SpendInShop(std::string_view name, std::string_view id, int slot, Spending::Ids& chosen) {
  auto* shop = dynamic_cast<BuildingItemShop*>(Spending::Build(id, slot));
  if (!shop) return;
  Spending::ItemPurchase(*shop, chosen);
  SetMessage(fmt::format("{} Purchase CoinLeft: ", name));
  Spending::ItemUpgrade(*shop);
  SetMessage(fmt::format("{} Upgrade CoinLeft: ", name));
}

void GlobalPowerUpgrade() {
  // The loop below ends when the points run out, so they must not be free. The switch stays off
  // after the run.
  if (Tester::Instance) Tester::Instance->freeCurrency.isFreeSkillPoint = false;
  if (GlobalPowerBuilding* power = GlobalPowerBuilding::Instance; power && power->IsActive())
    SpendOnBuffs(*power, "GlobalPower", CostType::SkillPoint, 500);
}

}  // namespace

// The default shares add up to 100 and leave 0. The result is negative when the plan exceeds 100,
// and areas that are not ticked still count with their share.
float SimulateUpgradePercent::GetNotUsePercent() const {
  return 100 - (castleUpgradePercent + townArcherUpgradePercent + heroUpgradePercent + towerUpgradePercent + leaderUpgradePercent +
                racecourseUpgradePercent + stonyStoreUpgradePercent + summoningGemStoreUpgradePercent + treasureUpgradePercent);
}

void SimulateCurrencyWavePass::OnStart() {
  for (const UnitType kind : {UnitType::Hero, UnitType::Tower, UnitType::Leader})
    for (UIUnitSlot* slot : Spending::RowOf(kind).slots)
      slot->UnitPlaced.Add(this, [this, kind, place = slot->sort] { ReplaceUnitWithSameLevel(kind, place); });
}

void SimulateCurrencyWavePass::StartSimulate() {
  // All checks come before the first change, so a refused run leaves the player as he was.
  if (!GameState::Is(StateGame::PreparePhase)) return Log::Error("The wave pass runs between battles");
  // A max just below min is accepted as a range of no waves: 5 to 4 passes, 5 to 3 does not.
  // Testing min first also keeps min - 1 from overflowing.
  if (min < 1 || min - 1 > max) return Log::Error("There are no waves from {} to {}", min, max);
  if (const UnitCombo* preset = SimulateUnitCombo::Preset(); preset && !Spending::AreAllKnown(*preset)) return;

  const Clock::time_point start = Clock::now();
  // The old setting is kept and put back below, so a run does not undo what SetEnableCloudSave has
  // switched off.
  const bool wasSavingOff = std::exchange(SaveDataManager::Instance->isDisableSaveCloud, true);
  // While this is set, ReplaceUnitWithSameLevel ignores the units that the run itself places.
  isRunning_ = true;
  // The flag and the save setting are put back whether or not Run came through; only the time is
  // reported for a whole run alone.
  const bool isWhole = Guard("the wave pass", &typeid(*this), [this] { Run(); });
  isRunning_ = false;
  SaveDataManager::Instance->isDisableSaveCloud = wasSavingOff;
  if (isWhole) JDebug::SetMessageColor(fmt::format("Simulate Time: {}", SecondsSince(start)), JDebug::kGreen);
}

void SimulateCurrencyWavePass::SetEnableCloudSave() const {
  SaveDataManager::Instance->isDisableSaveCloud = true;
  Log::Info("Nothing is saved to the cloud from now on");
}

// What one step leaves in the wallet is there for the next.
void SimulateCurrencyWavePass::Run() {
  const SimulateUpgradePercent& plan = upgradePercent;
  const SimulateCheckList& ticked = simulateCheckList;
  const UnitCombo* preset = SimulateUnitCombo::Preset();

  // The order matters from here on. The income must be known before any budget, the castle comes
  // next because it overwrites the wallet, and flag and banners come before the percentages that
  // are taken from what they leave.
  SimulateCurrency();
  CastleGetCoinUpgrade();
  // Cleared even if no flag is bought this time, or the price from an earlier run would still
  // reduce the other budgets.
  flagCoin = 0;
  if (plan.isPurchaseFlag) {
    if (preset) selectedFlag_ = preset->flag;
    SpendOnFlag();
  }
  if (ticked.banner && plan.isPurchaseBanner) {
    if (preset) selectedBanners_ = preset->bannerList;
    SpendOnBanners();
  }
  TownArcherGetCoinUpgrade();
  if (ticked.hero) SpendOnUnits(UnitType::Hero, plan.heroUpgradePercent, preset ? &preset->heroList : nullptr);
  if (ticked.tower) SpendOnUnits(UnitType::Tower, plan.towerUpgradePercent, preset ? &preset->towerList : nullptr);
  if (ticked.leader) SpendOnUnits(UnitType::Leader, plan.leaderUpgradePercent, preset ? &preset->leaderList : nullptr);
  if (plan.isUpgradeGlobalPower) GlobalPowerUpgrade();
  if (ticked.racecourse) SpendOnBuffBuilding("Racecourse", "B002", 1, plan.racecourseUpgradePercent);
  if (ticked.stonyStore) SpendOnBuffBuilding("StonyStore", "B003", 2, plan.stonyStoreUpgradePercent);
  // GetCoin pays the budget out as it is asked, so the tick has to be tested first. In the other
  // order an unticked shop would still put coins into the wallet.
  if (ticked.summoningGemStore && GetCoin(plan.summoningGemStoreUpgradePercent, "SummoningGemStoreCoin Coin: ")) {
    if (preset) selectedGems_ = preset->summonGemList;
    SpendInShop("SummoningGenStore", Spending::kGemStore, 3, selectedGems_);
  }
  if (ticked.treasure && GetCoin(plan.treasureUpgradePercent, "treasure Coin: ")) {
    if (preset) selectedTreasures_ = preset->treasureList;
    SpendInShop("Treasure", Spending::kTreasureHouse, 4, selectedTreasures_);
  }
  // The unplanned share is handed over last, when no step is left to spend it, so it remains in
  // the wallet as the player's savings.
  GetCoin(plan.GetNotUsePercent(), "Not use Coin: ");
  Wallet().SaveAllCurrency();
}

void SimulateCurrencyWavePass::SimulateCurrency() {
  if (upgradePercent.GetNotUsePercent() < 0) JDebug::SetMessageColor("Use Coin more than 100%", JDebug::kRed);
  // Free coins and crystals are switched off before the run spends either, so that purchases count
  // against the budgets. They are not switched on again.
  if (Tester* tester = Tester::Instance) tester->freeCurrency.isFreeCoin = tester->freeCurrency.isFreeCrystal = false;
  const SimulateUtility::Income income = SimulateUtility::SimulateCurrency(min, max, buffCoinPercent, buffExpPercent, replayEveryNWave);
  sumCoin = income.sumCoin;
  // One a wave, whatever the cap is.
  Wallet().mainCurrency.Crystal = max - min + 1;
  JDebug::SetMessageColor(fmt::format("Sum Coin: {}", sumCoin), JDebug::kYellow);
  Wallet().AddCurrency(CostType::Exp, Saturate<int>(income.sumExp), Gain::Loot);
  // The player moves on to the wave after the last one simulated, 101 for a max of 100. The sum is
  // made in 64 bits, so the largest int cannot overflow before it is cut back.
  T_WaveControl::instance->SkipWaveSimulate(Saturate<int>(std::int64_t{max} + 1));
  WaveUnlockUnit::Instance->OnPreparePhase();
  IfPresent(&UIFlowManager::WaveCheck);
}

// With 10,000 coins and neither flag nor banners, 35 percent is 3,500. With a castle budget of
// 2,500, a flag for 1,000 and banners for 500, 6,000 coins are left for the 75 percent that are
// not the castle's, so the same 35 percent gives 2,800.
std::int64_t SimulateCurrencyWavePass::GetCoinFromPercent(float value, bool isCastle) const {
  // The castle is budgeted before flag and banners, so its share is taken from the full sum.
  if (isCastle || (!upgradePercent.isPurchaseBanner && flagCoin == 0))
    return Saturate<std::int64_t>(value / 100 * static_cast<float>(sumCoin));
  const float shared = 100 - upgradePercent.castleUpgradePercent;
  // When the castle takes all 100 percent there is nothing to divide, and the zero is caught
  // before the division.
  return shared == 0 ? 0 : Saturate<std::int64_t>(value / shared * static_cast<float>(sumCoin - flagCoin - bannerCoin - castleCoin));
}

// The budget is added to whatever earlier steps left over, so the balance in the message can be
// higher than the budget.
bool SimulateCurrencyWavePass::GetCoin(float percent, std::string_view label) {
  if (percent == 0) return false;
  const std::int64_t budget = GetCoinFromPercent(percent);
  usedCoin += budget;
  Wallet().AddCurrency(CostType::Coin, budget, Gain::Gift);
  SetMessage(label);
  return true;
}

// Its budget replaces what the wallet held before.
void SimulateCurrencyWavePass::CastleGetCoinUpgrade() {
  // Computed before the test for 0, so that a castle without a share also resets the amount that
  // later budgets subtract. In that case the wallet keeps its old coins.
  castleCoin = GetCoinFromPercent(upgradePercent.castleUpgradePercent, true);
  if (upgradePercent.castleUpgradePercent == 0) return;
  usedCoin += castleCoin;
  Wallet().mainCurrency.Coin = castleCoin;
  // The coins were written straight into the field, so the change has to be announced by hand.
  Wallet().Changed.Raise();
  SetMessage("Castle Coin: ");
  CastleUpgradeControl::Instance->UpgradeUntilNoCoin();
  SetMessage("Castle CoinLeft: ");
}

// The castle has just emptied the wallet, so the flag needs a budget of its own.
void SimulateCurrencyWavePass::SpendOnFlag() {
  const int price = Spending::ChooseFlag(selectedFlag_);
  // The price may not exceed what the castle left: of 10,000 coins with 2,500 for the castle, a
  // flag for 8,000 gets no budget. The purchase below is tried even then, with the coins still in
  // the wallet.
  if (price <= sumCoin - castleCoin) flagCoin = price;
  usedCoin += flagCoin;
  Wallet().AddCurrency(CostType::Coin, flagCoin, Gain::Gift);
  Spending::FlagPurchase(selectedFlag_);
}

void SimulateCurrencyWavePass::SpendOnBanners() {
  const BannerCollectorControl& banners = *BannerCollectorControl::Instance;
  // Every slot is budgeted at the price of the first banner in the catalogue, so 3 slots at 200
  // add 600. The cost is widened first, to keep the product from overflowing an int. An empty
  // catalogue throws here and breaks off the run.
  bannerCoin += std::int64_t{banners.PriceOf(*banners.Catalogue().at(0)).cost} * banners.SlotCount();
  usedCoin += bannerCoin;
  Wallet().AddCurrency(CostType::Coin, bannerCoin, Gain::Gift);
  Spending::BannerPurchase(selectedBanners_);
}

// The archers have no list of choices; they simply upgrade until the wallet gives out, which
// includes coins left by castle, flag and banners.
void SimulateCurrencyWavePass::TownArcherGetCoinUpgrade() {
  if (!GetCoin(upgradePercent.townArcherUpgradePercent, "TownArcherCoin Coin: ")) return;
  TownArchersCollectorControl::Instance->UpgradeUntilNoCoin();
  SetMessage("TA CoinLeft: ");
}

void SimulateCurrencyWavePass::SpendOnUnits(UnitType kind, float percent, const std::vector<std::string>* preset) {
  const std::string coinLeft = fmt::format("{} CoinLeft: ", kind);
  // Without a share nothing is bought, and the earlier choice and levels stay as they were. Heroes
  // alone still report the balance.
  if (!GetCoin(percent, fmt::format("{} Coin: ", kind))) {
    if (kind == UnitType::Hero) SetMessage(coinLeft);
    return;
  }
  TierUnitCollector& row = Spending::RowOf(kind);
  std::vector<std::string>& chosen = selectedUnits_[kind];
  // A preset replaces what earlier runs chose; without one, the old choice goes into the purchase
  // again.
  if (preset) chosen = *preset;
  Spending::UnitPurchase(row, chosen);
  // The levels are kept by place, for ReplaceUnitWithSameLevel to hand on once the run is over.
  levelsOnCastle_[kind] = Spending::UnitUpgrade(row);
  SetMessage(coinLeft);
  // A preset's units stay in the form that it names.
  const bool wasPaid = Spending::UnitPromote(row, preset ? static_cast<int>(preset->size()) : 0);
  // Read back after promotion, so that the next run starts from the units that really stand on the
  // castle.
  chosen = Spending::UnitsOnCastle(row);
  if (!wasPaid && kind == UnitType::Leader) return;
  SetMessage(coinLeft);
  Log::Info("{} Crystal left: {}", kind, Wallet().Crystal());
}

void SimulateCurrencyWavePass::SpendOnBuffBuilding(std::string_view name, std::string_view id, int slot, float percent) {
  if (!GetCoin(percent, fmt::format("{} Coin: ", name))) return;
  // A building of another type, or none, fails the cast. Its budget then stays in the wallet for
  // the steps that follow.
  if (auto* building = dynamic_cast<BuffBuilding*>(Spending::Build(id, slot))) SpendOnBuffs(*building, name, CostType::Coin, 100);
  SetMessage(fmt::format("{} CoinLeft: ", name));
}

void SimulateCurrencyWavePass::ReplaceUnitWithSameLevel(UnitType unitType, int slot) {
  TierUnitCollector& row = Spending::RowOf(unitType);
  // For a kind that no run has levelled yet, this creates an empty list, and the bounds test below
  // then refuses every place.
  const std::vector<int>& levels = levelsOnCastle_[unitType];
  // Only a unit that the designer has selected, in the slot that is selected, counts as placed by
  // hand. Units set by a run or in some other slot keep their level.
  const bool wasChosenByHand = !isRunning_ && row.selectedSlot == slot && row.Selected() == row.slots[slot]->data;
  if (isReplaceUnitWithSameLevel && wasChosenByHand && slot < std::ssize(levels)) row.JustLevelUp(*row.Selected(), levels[slot]);
}

void SimulateCurrencyWavePass::TestMSim() const {
  const Clock::time_point start = Clock::now();
  const MSimBase::Spread spread = MSimBase::GetAVGLv(lvMSim, coinMSim, unitTypeMSim);
  // The average is cut to a whole number: levels 10, 10 and 9 give 9.
  const std::int64_t sum = std::accumulate(spread.levels.begin(), spread.levels.end(), std::int64_t{0});
  JDebug::SetMessage(fmt::format("TestMSim avg {}", sum / std::ssize(spread.levels)));
  JDebug::SetMessage(fmt::format("TestMSim use {} s", SecondsSince(start)));
  JDebug::SetMessage(fmt::format("TestMSim left {}", spread.currencyLeft));
}
