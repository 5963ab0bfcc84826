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
  const FB_SaveData* document = document_.Attach();
  if (!document) return;
  const DateTime stored = document->TimeCollectResourceLand;
  collected_ = {stored == DateTime() ? DateTime::UtcNow() : stored, std::chrono::seconds(document->LandIncome.ClockSetBackSec)};
  MinutesDue(DateTime::UtcNow());
  isRateKnown_ = false;
}

void CurrencyTime::UpdateCurrencyTime(std::span<const Cost> landIncomes) {
  const DateTime now = DateTime::UtcNow();
  if (std::exchange(isRateKnown_, true)) Settle(DueAt(now), MinutesDue(now), now);
  coinPerMinute = SumOf(landIncomes, CostType::Coin);
  crystalPerMinute = SumOf(landIncomes, CostType::Crystal);
}

std::chrono::minutes CurrencyTime::MinutesDue(DateTime now) {
  const TimeSpan due = collected_.Due(now);
  // The clock may have been set back.
  if (FB_SaveData* document = document_.Get()) {
    document->TimeCollectResourceLand = collected_.until;
    document->LandIncome.ClockSetBackSec = collected_.setBack / std::chrono::seconds(1);
  }
  return std::chrono::floor<std::chrono::minutes>(due);
}

FB_LandIncome CurrencyTime::Due() {
  const DateTime now = DateTime::UtcNow();
  const FB_LandIncome due = DueAt(now);
  // After a clock was set back a jump is not paid, but time that passes before the player's eyes is.
  if (collected_.setBack > TimeSpan::zero()) Settle(due, MinutesDue(now), now);
  return due;
}

FB_LandIncome CurrencyTime::DueAt(DateTime now) {
  const FB_SaveData* document = document_.Get();
  if (!document) return {};
  const std::int64_t minutes = MinutesDue(now).count();
  return {document->LandIncome.Coin + minutes * coinPerMinute, document->LandIncome.Crystal + minutes * crystalPerMinute};
}

void CurrencyTime::Settle(FB_LandIncome owed, TimeSpan counted, DateTime now) {
  FB_SaveData* document = document_.Get();
  if (!document) return;
  collected_.Pay(counted, now);
  document->TimeCollectResourceLand = collected_.until;
  document->LandIncome.Coin = owed.Coin;
  document->LandIncome.Crystal = owed.Crystal;
}

void CurrencyTime::OnClickCollectCurrency() {
  CurrencyStorages* wallet = CurrencyStorages::Instance;
  if (!wallet) return;
  const DateTime now = DateTime::UtcNow();
  const FB_LandIncome due = DueAt(now);
  if (due.Coin == 0 && due.Crystal == 0) return;
  // Paying may start a save, and that must not hold the income together with the old time.
  Settle({}, collected_.Due(now), now);
  if (due.Coin > 0) wallet->AddCurrency(CostType::Coin, due.Coin, Gain::Gift);
  if (due.Crystal > 0) wallet->AddCurrency(CostType::Crystal, due.Crystal, Gain::Gift);
}

void CurrencyTime::CountFrom(DateTime date) {
  const DateTime now = DateTime::UtcNow();
  Settle({}, collected_.Due(now) - (now - date), now);
}
