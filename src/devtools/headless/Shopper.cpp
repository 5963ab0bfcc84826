#include "devtools/headless/Shopper.h"

#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/rows/UIUnitSlot.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerUnlockUnit.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

int64_t Coins() { return CurrencyStorages::Instance->Coin(); }

std::array<TierUnitCollector*, 2> Rows() { return {HeroCollectorControl::Instance, TowerCollectorControl::Instance}; }

const UIUnitSlot* FreePlace(const TierUnitCollector& row) {
  for (const UIUnitSlot* slot : row.slots)
    if (slot->button->IsUnlocked() && !slot->IsUse()) return slot;
  return nullptr;
}

struct Offer {
  int price;
  // Tells whether it was bought.
  std::function<bool()> buy;
};

// The castle levels up to the next place for a hero or a tower.
void OfferNextPlace(std::vector<Offer>& offers, std::span<const int> levelsOfPlaces) {
  const int level = CastleUpgradeControl::Instance->CastleLevel();
  const auto next = std::ranges::upper_bound(levelsOfPlaces, level);
  if (next == levelsOfPlaces.end()) return;
  const int steps = *next - level;
  const int price = FormulaCurrency::PreCostUpgradeUnit(UnitType::Castle, level, steps);
  offers.push_back({price, [=] { return CastleUpgradeControl::Instance->LevelUp(price, steps); }});
}

// The first forms that are for sale, if the row has room for one.
void OfferUnits(std::vector<Offer>& offers, const auto& units, TierUnitCollector& row) {
  const UIUnitSlot* place = FreePlace(row);
  if (!place) return;
  for (const DataUnitTier* unit : units) {
    if (unit->GetParentPromote() || unit->CurrentLevel() > 0 || !PlayerUnlockUnit::Instance->IsUnlockLock(*unit)) continue;
    const int price = MyPurchasedController::UnitPricePurchase(*unit);
    offers.push_back({price, [=, &row] {
                        if (!MyPurchasedController::Instance->PurchasedUnit(*unit, price)) return false;
                        row.selectedSlot = place->sort;
                        row.SelectedData(unit);
                        row.Equip();
                        return true;
                      }});
  }
}

}  // namespace

void Shopper::Spend() {
  savings_ = std::min(Coins(), savings_ + std::max<int64_t>(Coins() - coinsAfterSpending_, 0) / 3);
  while (BuySomethingNew() || RaiseTheLowest()) {
  }
  coinsAfterSpending_ = Coins();
}

bool Shopper::BuySomethingNew() {
  std::vector<Offer> offers;
  OfferNextPlace(offers, DataUnitUnlock::UNLOCK_SLOT_HERO);
  OfferNextPlace(offers, DataUnitUnlock::UNLOCK_SLOT_TOWER);
  OfferUnits(offers, ReadDataAllHeroStore::Instance().ArrayData(), *HeroCollectorControl::Instance);
  OfferUnits(offers, ReadDataAllTowerStore::Instance().ArrayData(), *TowerCollectorControl::Instance);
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
