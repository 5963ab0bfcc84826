#include "player/wallet/CurrencyTime.h"

#include "engine/math/Numbers.h"
#include "player/document/FB_SaveData.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

int SumOf(std::span<const Cost> incomes, CostType type) {
  std::int64_t sum = 0;
  for (const Cost& income : incomes) {
    if (income.costType == type) sum += income.cost;
  }
  return Saturate<int>(sum);
}

}  // namespace

void CurrencyTime::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kWallet);
}

void CurrencyTime::OnClodDataLoaded() {
  if (const FB_SaveData* document = document_.Attach()) timeCollect = document->TimeCollectResourceLand;
}

void CurrencyTime::UpdateCurrencyTime(std::span<const Cost> landIncomes) {
  coinPerMinute = SumOf(landIncomes, CostType::Coin);
  crystalPerMinute = SumOf(landIncomes, CostType::Crystal);
}

void CurrencyTime::StartCounting() {
  if (FB_SaveData* document = document_.Get()) document->TimeCollectResourceLand = timeCollect = DateTime::UtcNow();
}

std::int64_t CurrencyTime::MinutesDue() const {
  return timeCollect == DateTime() ? 0 : Saturate<int>(std::chrono::floor<std::chrono::minutes>(DateTime::UtcNow() - timeCollect).count());
}

void CurrencyTime::OnClickCollectCurrency() {
  FB_SaveData* document = document_.Get();
  CurrencyStorages* wallet = CurrencyStorages::Instance;
  if (!document || !wallet) return;

  const std::int64_t minutes = MinutesDue();
  timeCollect = DateTime::UtcNow();
  if (minutes <= 0) return;

  // Paying may start a save, and that must not hold the income together with the old time.
  document->TimeCollectResourceLand = timeCollect;
  wallet->AddCurrency(CostType::Coin, minutes * coinPerMinute, Gain::Income);
  if (crystalPerMinute > 0) wallet->AddCurrency(CostType::Crystal, minutes * crystalPerMinute, Gain::Income);
}
