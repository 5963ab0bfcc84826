#include "devtools/headless/Purse.h"

#include "player/wallet/CurrencyStorages.h"

namespace {

CurrencyStorages& Wallet() { return *CurrencyStorages::Instance; }

const Offer* Cheapest(const std::vector<Offer>& offers, CostType currency, const std::set<std::string>& except = {}) {
  const Offer* cheapest = nullptr;
  for (const Offer& offer : offers) {
    if (offer.price.costType != currency || except.contains(offer.name)) continue;
    if (!cheapest || offer.Rank() < cheapest->Rank()) cheapest = &offer;
  }
  return cheapest;
}

}  // namespace

void Purse::CountIncome() {
  const int64_t coins = Wallet().Coin(), income = std::max<int64_t>(coins - coinsCounted_, 0);
  forNewThings_ = std::min(forNewThings_ + income / 3, coins);
  forUpgrades_ = std::min(forUpgrades_ + income / 5, coins - forNewThings_);
  coinsCounted_ = coins;
}

bool Purse::BuyOneOf(const Offers& offers) {
  const Offer* need = Cheapest(offers.needs, CostType::Coin);
  return SpendSavings(forNewThings_, need ? need : NextWhim(offers, CostType::Coin)) || SpendCrystals(offers) ||
         SpendSavings(forUpgrades_, Cheapest(offers.upgrades, CostType::Coin)) || Buy(Cheapest(offers.upgrades, CostType::SkillPoint));
}

int64_t Purse::LooseCoins() const { return Wallet().Coin() - forNewThings_ - forUpgrades_; }

bool Purse::BuyWithLooseCoins(const Offer& offer) { return offer.price.cost <= LooseCoins() && Buy(&offer); }

const Offer* Purse::NextWhim(const Offers& offers, CostType currency) const { return Cheapest(offers.whims, currency, receipts_); }

bool Purse::SpendSavings(int64_t& savings, const Offer* wish) {
  if (!wish) savings = 0;
  if (!wish || wish->price.cost > savings || !Buy(wish)) return false;
  savings -= wish->price.cost;
  return true;
}

// A need may come up any day, so the rest only gets the crystals that would soon be lost to the cap.
bool Purse::SpendCrystals(const Offers& offers) {
  constexpr int kNearlyFull = 10;
  if (const Offer* need = Cheapest(offers.needs, CostType::Crystal)) return Buy(need);
  if (Wallet().Crystal() < CurrencyStorages::kBaseMaxCrystal - kNearlyFull) return false;
  const Offer* whim = NextWhim(offers, CostType::Crystal);
  return Buy(whim ? whim : Cheapest(offers.habits, CostType::Crystal));
}

bool Purse::Buy(const Offer* offer) {
  if (!offer || !Wallet().CheckEnoughCurrency(offer->price.costType, offer->price.cost)) return false;
  const int64_t before = Wallet().Coin();
  if (!offer->buy()) return false;
  receipts_.insert(offer->name);
  // Coins that were bought are income like any other.
  coinsCounted_ -= std::max<int64_t>(before - Wallet().Coin(), 0);
  return true;
}
