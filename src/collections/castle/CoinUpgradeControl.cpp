#include "collections/castle/CoinUpgradeControl.h"

#include "app/helpers/IfPresent.h"
#include "collections/upgrades/FastUpgrade.h"
#include "definitions/formulas/BalanceStatsUnit.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "engine/math/Numbers.h"
#include "player/saving/PlayerActivityCount.h"
#include "player/saving/SaveDataController.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/buildings/BuildingCollectControl.h"

int CoinUpgradeControl::Capped(int64_t level) const {
  const int cap = BalanceStatsUnit::GetLevelCap(Kind());
  return std::clamp(Saturate<int>(level), 1, cap == 0 ? std::numeric_limits<int>::max() : cap);
}

int CoinUpgradeControl::Level() const {
  FB_SaveData* document = SaveDataController::TemporarySave();
  return document ? Capped(StoredLevel(*document)) : 1;
}

bool CoinUpgradeControl::IsLevelCap() const { return Level() == BalanceStatsUnit::GetLevelCap(Kind()); }

int CoinUpgradeControl::NextLevelCost() const { return FormulaCurrency::GetCostUpgradeUnit(Kind(), Level()); }

void CoinUpgradeControl::OnClodDataLoaded() {
  FB_SaveData* document = document_.Attach();
  if (!document) return;
  // Others read the document directly.
  StoredLevel(*document) = Level();
  ApplyLevel(true);
  LevelChanged.Raise();
}

bool CoinUpgradeControl::LevelUp(int levels) {
  if (!Pay(levels)) return false;
  JustLevelUp(levels);
  return true;
}

void CoinUpgradeControl::JustLevelUp(int levels) {
  Raise(levels);
  ReportLevelUp(levels);
}

bool CoinUpgradeControl::Pay(int levels) {
  return document_.Get() &&
         CurrencyStorages::Instance->PayCostCurrency(CostType::Coin, FormulaCurrency::PreCostUpgradeUnit(Kind(), Level(), levels));
}

void CoinUpgradeControl::Raise(int levels) {
  FB_SaveData* document = document_.Get();
  if (!document) return;
  StoredLevel(*document) = Capped(int64_t{Level()} + levels);
  ApplyLevel(false);
  LevelChanged.Raise();
  IfPresent(&BuildingCollectControl::UnlockBuilding);
  PlayerActivityCount::AddActivity(Priority::Normal);
}

void CoinUpgradeControl::UpgradeClick() {
  if (!IsLevelCap()) BuyLevels(1);
}

void CoinUpgradeControl::BuyLevels(int amount) {
  FastUpgrade* fast = FastUpgrade::Instance;
  if (!LevelUp(amount) || !fast) return;
  fast->Counting();
  fast->PreUpgradePanel0({Kind(), Level(), BalanceStatsUnit::GetLevelCap(Kind())}, std::bind_front(&CoinUpgradeControl::BuyLevels, this));
}

void CoinUpgradeControl::UpgradeUntilNoCoin() {
  const int level = Level();
  const int amount = Capped(FormulaCurrency::UpgradeUntilNoCurrency(CostType::Coin, Kind(), level).level) - level;
  if (amount <= 0 || !Pay(amount)) return;
  Kind() == UnitType::Castle ? Raise(amount) : JustLevelUp(amount);
}
