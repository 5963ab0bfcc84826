#include "devtools/headless/Shopper.h"

#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/banners/BannerCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/flags/FlagCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/rows/UIUnitSlot.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/units/DataUnitTier.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerUnlockUnit.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

int64_t Coins() { return CurrencyStorages::Instance->Coin(); }

std::array<TierUnitCollector*, 3> Rows() {
  return {HeroCollectorControl::Instance, TowerCollectorControl::Instance, LeaderCollectorControl::Instance};
}

std::optional<int> FreePlace(const auto& row) {
  for (const auto& slot : row.slots)
    if (slot->button->IsUnlocked() && !slot->IsUse()) return slot->sort;
  return std::nullopt;
}

struct Offer {
  int price;
  // Tells whether it was bought.
  std::function<bool()> buy;
};

// The castle levels up to the next place of a row.
void OfferNextPlace(std::vector<Offer>& offers, std::span<const int> levelsOfPlaces) {
  const int level = CastleUpgradeControl::Instance->CastleLevel();
  const auto next = std::ranges::upper_bound(levelsOfPlaces, level);
  if (next == levelsOfPlaces.end()) return;
  const int steps = *next - level;
  const int price = FormulaCurrency::PreCostUpgradeUnit(UnitType::Castle, level, steps);
  offers.push_back({price, [=] { return CastleUpgradeControl::Instance->LevelUp(price, steps); }});
}

Offer OfferFor(int place, auto& row, const auto& thing, int price) {
  return {price, [place, &row, &thing] {
            row.selectedSlot = place;
            return row.Purchase(thing);
          }};
}

// What is for sale, if the row has room for it.
void OfferRecruits(std::vector<Offer>& offers, TierUnitCollector& row) {
  const std::optional<int> place = FreePlace(row);
  if (!place) return;
  for (const DataUnitTier* unit : row.FirstForms())
    if (row.Hindrance(*unit) == PurchaseHindrance::None)
      offers.push_back(OfferFor(*place, row, *unit, MyPurchasedController::UnitPricePurchase(*unit)));
}

void OfferOrnaments(std::vector<Offer>& offers, OrnamentCollector& row) {
  const std::optional<int> place = FreePlace(row);
  if (!place) return;
  for (const DataPurchasable* thing : row.Catalogue())
    if (!row.IsOwned(*thing) && row.PriceOf(*thing).costType == CostType::Coin)
      offers.push_back(OfferFor(*place, row, *thing, row.PriceOf(*thing).cost));
}

// The cheapest next form of those on the castle, each staying in its first class.
bool PromoteSomebody() {
  std::vector<Offer> offers;
  for (TierUnitCollector* row : Rows()) {
    for (const UIUnitSlot* slot : row->slots) {
      if (!slot->IsUse()) continue;
      for (const DataUnitTier* form : DataUnitQuery::GetAllUnitInFamily(DataUnitQuery::GetFamily(*slot->data)))
        if (form->GetParentPromote() == slot->data && form->unitClass == UnitClass::C1 && row->Hindrance(*form) == PurchaseHindrance::None)
          offers.push_back(OfferFor(slot->sort, *row, *form, MyPurchasedController::UnitPricePurchase(*form)));
    }
  }
  const auto cheapest = std::ranges::min_element(offers, {}, &Offer::price);
  return cheapest != offers.end() && CurrencyStorages::Instance->CheckEnoughCurrency(CostType::Crystal, cheapest->price) && cheapest->buy();
}

}  // namespace

int64_t Shopper::Budget() {
  savings_ = std::min(Coins(), savings_ + std::max<int64_t>(Coins() - coinsCounted_, 0) / 3);
  coinsCounted_ = Coins();
  return Coins() - savings_;
}

void Shopper::Spend() {
  Budget();
  while (BuySomethingNew() || PromoteSomebody() || RaiseTheLowest()) {
  }
  coinsCounted_ = Coins();
}

int Shopper::PriceOfALevel() {
  const HeroCollectorControl& heroes = *HeroCollectorControl::Instance;
  int level = 1;
  for (const UIUnitSlot* slot : heroes.slots)
    if (slot->IsUse()) level = std::max(level, heroes.FamilyLevel(*slot->data));
  return FormulaCurrency::GetCostUpgradeUnit(UnitType::Hero, level);
}

bool Shopper::BuySomethingNew() {
  std::vector<Offer> offers;
  for (TierUnitCollector* row : Rows()) {
    OfferNextPlace(offers, row->LevelUnlock());
    OfferRecruits(offers, *row);
  }
  for (OrnamentCollector* row : std::array<OrnamentCollector*, 2>{BannerCollectorControl::Instance, FlagCollectorControl::Instance}) {
    OfferNextPlace(offers, row->LevelUnlock());
    OfferOrnaments(offers, *row);
  }
  if (offers.empty()) savings_ = 0;

  const auto cheapest = std::ranges::min_element(offers, {}, &Offer::price);
  if (cheapest == offers.end() || cheapest->price > savings_ || !cheapest->buy()) return false;
  savings_ -= cheapest->price;
  return true;
}

bool Shopper::RaiseTheLowest() const {
  struct Candidate {
    int level;
    int price;
    std::function<bool(int price)> raise;
  };
  std::vector<Candidate> candidates;
  for (TierUnitCollector* row : Rows()) {
    for (const UIUnitSlot* slot : row->slots) {
      if (!slot->IsUse()) continue;
      row->SelectedData(slot->data);
      const int level = row->LoadLevel();
      if (level == row->GetLevelCap()) continue;
      candidates.push_back({level, FormulaCurrency::GetCostUpgradeUnit(row->Kind(), level), [row, slot](int price) {
                              row->selectedSlot = slot->sort;
                              row->SelectedData(slot->data);
                              return row->LevelUp(price, 1);
                            }});
    }
  }
  for (CoinUpgradeControl* part : std::array<CoinUpgradeControl*, 2>{TownArchersCollectorControl::Instance, CastleUpgradeControl::Instance})
    if (!part->IsLevelCap())
      candidates.push_back({part->Level(), part->NextLevelCost(), [part](int price) { return part->LevelUp(price, 1); }});

  std::erase_if(candidates, [this](const Candidate& candidate) { return candidate.price > Coins() - savings_; });
  const auto lowest = std::ranges::min_element(candidates, {}, &Candidate::level);
  return lowest != candidates.end() && lowest->raise(lowest->price);
}
