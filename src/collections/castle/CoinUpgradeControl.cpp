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

bool CoinUpgradeControl::LevelUp(int cost, int amountNext) {
  if (!Raise(cost, amountNext)) return false;
  ReportLevelUp(amountNext);
  return true;
}

bool CoinUpgradeControl::Raise(int cost, int amountNext) {
  FB_SaveData* document = document_.Get();
  if (!document || !CurrencyStorages::Instance->PayCostCurrency(CostType::Coin, cost)) return false;
  StoredLevel(*document) = Capped(int64_t{Level()} + amountNext);
  ApplyLevel(false);
  LevelChanged.Raise();
  IfPresent(&BuildingCollectControl::UnlockBuilding);
  PlayerActivityCount::AddActivity(Priority::Normal);
  return true;
}

void CoinUpgradeControl::UpgradeClick() {
  if (!IsLevelCap()) BuyLevels(1);
}

void CoinUpgradeControl::BuyLevels(int amount) {
  FastUpgrade* fast = FastUpgrade::Instance;
  if (!LevelUp(FormulaCurrency::PreCostUpgradeUnit(Kind(), Level(), amount), amount) || !fast) return;
  fast->Counting();
  fast->PreUpgradePanel0({Kind(), Level(), BalanceStatsUnit::GetLevelCap(Kind())}, std::bind_front(&CoinUpgradeControl::BuyLevels, this));
}

void CoinUpgradeControl::UpgradeUntilNoCoin() {
  const int level = Level();
  const int amount = Capped(FormulaCurrency::UpgradeUntilNoCurrency(CostType::Coin, Kind(), level).level) - level;
  if (amount <= 0) return;
  const int cost = FormulaCurrency::PreCostUpgradeUnit(Kind(), level, amount);
  Kind() == UnitType::Castle ? Raise(cost, amount) : LevelUp(cost, amount);
}
