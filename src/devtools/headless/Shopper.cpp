#include "devtools/headless/Shopper.h"

#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/rows/UIUnitSlot.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllTower.h"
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
  const DataUnitTier* unit;
  TierUnitCollector* row;
  int price;
};

// The cheapest first form that is for sale.
std::optional<Offer> NextOffer() {
  std::optional<Offer> best;
  const auto browse = [&](const auto& units, TierUnitCollector* row) {
    for (const DataUnitTier* unit : units) {
      if (unit->GetParentPromote() || unit->CurrentLevel() > 0 || !PlayerUnlockUnit::Instance->IsUnlockLock(*unit)) continue;
      const int price = MyPurchasedController::UnitPricePurchase(*unit);
      if (!best || price < best->price) best = {unit, row, price};
    }
  };
  browse(ReadDataAllHeroStore::Instance().ArrayData(), HeroCollectorControl::Instance);
  browse(ReadDataAllTowerStore::Instance().ArrayData(), TowerCollectorControl::Instance);
  return best;
}

}  // namespace

void Shopper::Spend() {
  savings_ = std::min(Coins(), savings_ + std::max<int64_t>(Coins() - coinsAfterSpending_, 0) / 3);
  while (BuySomethingNew() || RaiseTheLowest()) {
  }
  coinsAfterSpending_ = Coins();
}

bool Shopper::BuySomethingNew() {
  const std::optional<Offer> offer = NextOffer();
  if (!offer) {
    savings_ = 0;
    return false;
  }

  const UIUnitSlot* place = FreePlace(*offer->row);
  CastleUpgradeControl& castle = *CastleUpgradeControl::Instance;
  const int price = place ? offer->price : castle.NextLevelCost();
  if (price > savings_) return false;
  if (!(place ? MyPurchasedController::Instance->PurchasedUnit(*offer->unit, price) : castle.LevelUp(price, 1))) return false;
  savings_ -= price;

  if (place) {
    offer->row->selectedSlot = place->sort;
    offer->row->SelectedData(offer->unit);
    offer->row->Equip();
  }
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

  const auto lowest = std::ranges::min_element(candidates, {}, &Candidate::level);
  return lowest != candidates.end() && lowest->price <= Coins() - savings_ && lowest->raise(lowest->price);
}
