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
#include "definitions/units/DataUnitQuery.h"
#include "definitions/units/DataUnitTier.h"
#include "player/units/MyPurchasedController.h"

namespace {

std::array<TierUnitCollector*, 3> Rows() {
  return {HeroCollectorControl::Instance, TowerCollectorControl::Instance, LeaderCollectorControl::Instance};
}

Cost Coins(int amount) { return {CostType::Coin, amount}; }

std::optional<int> FreePlace(const auto& row) {
  for (const auto& slot : row.slots)
    if (slot->button->IsUnlocked() && !slot->IsUse()) return slot->sort;
  return std::nullopt;
}

// The castle levels up to the next place of a row.
void OfferNextPlace(Offers& offers, std::span<const int> levelsOfPlaces) {
  const int level = CastleUpgradeControl::Instance->CastleLevel();
  const auto next = std::ranges::upper_bound(levelsOfPlaces, level);
  if (next == levelsOfPlaces.end()) return;
  const int steps = *next - level;
  const int price = FormulaCurrency::PreCostUpgradeUnit(UnitType::Castle, level, steps);
  offers.needs.push_back({"castle", Coins(price), [=] { return CastleUpgradeControl::Instance->LevelUp(steps); }});
}

Offer OfferFor(int place, auto& row, const auto& thing, const std::string& id, Cost price) {
  return {id, price, [place, &row, &thing] { return row.Purchase(thing, place); }};
}

// What the row has no room for is only a whim; the first place keeps whoever has it.
void OfferNewcomer(Offers& offers, auto& row, const auto& thing, const std::string& id, Cost price) {
  const std::optional<int> place = FreePlace(row);
  (place ? offers.needs : offers.whims).push_back(OfferFor(place.value_or(0), row, thing, id, price));
}

void OfferRecruits(Offers& offers, TierUnitCollector& row) {
  for (const DataUnitTier* unit : row.FirstForms())
    if (row.Hindrance(*unit) == PurchaseHindrance::None)
      OfferNewcomer(offers, row, *unit, unit->unitID, Coins(MyPurchasedController::UnitPricePurchase(*unit)));
}

void OfferOrnaments(Offers& offers, OrnamentCollector& row) {
  for (const DataPurchasable* thing : row.Catalogue())
    if (!row.IsOwned(*thing)) OfferNewcomer(offers, row, *thing, thing->unitID, row.PriceOf(*thing));
}

void OfferPromotions(Offers& offers, TierUnitCollector& row, int taste) {
  for (const UIUnitSlot* slot : row.slots) {
    const DataUnitTier* form = slot->IsUse() ? Shopper::NextForm(*slot->data, taste) : nullptr;
    if (!form || row.Hindrance(*form) != PurchaseHindrance::None) continue;
    const Cost price(CostType::Crystal, MyPurchasedController::UnitPricePurchase(*form));
    offers.needs.push_back(OfferFor(slot->sort, row, *form, form->unitID, price));
  }
}

// The place of somebody who has reached his last form.
std::optional<int> RetirementPlace(const TierUnitCollector& row, int taste) {
  for (const UIUnitSlot* slot : row.slots)
    if (slot->IsUse() && !Shopper::NextForm(*slot->data, taste)) return slot->sort;
  return std::nullopt;
}

// Who was bought on a whim gets a place that has opened since, or takes over from somebody who has nothing left to become.
void PlaceReserves(TierUnitCollector& row, int taste) {
  for (const DataUnitTier* first : row.FirstForms()) {
    if (row.Hindrance(*first) != PurchaseHindrance::Owned || row.CheckFamilyDeployed(*first)) continue;
    const DataUnitTier& reserve = row.CurrentForm(*first);
    std::optional<int> place = FreePlace(row);
    if (!place && Shopper::NextForm(reserve, taste)) place = RetirementPlace(row, taste);
    if (place) row.Equip(reserve, *place);
  }
}

}  // namespace

const DataUnitTier* Shopper::NextForm(const DataUnitTier& form, int taste) {
  std::vector<const DataUnitTier*> next = DataUnitQuery::GetAllUnitInFamily(DataUnitQuery::GetFamily(form));
  std::erase_if(next, [&](const DataUnitTier* other) { return other->GetParentPromote() != &form; });
  // The family's own number is in the choice, or a castle would be all of one class.
  return next.empty() ? nullptr : next[static_cast<size_t>(taste + MainIDUnit(form.unitID).back()) % next.size()];
}

void Shopper::Look(Offers& offers, int taste) {
  for (TierUnitCollector* row : Rows()) {
    PlaceReserves(*row, taste);
    OfferNextPlace(offers, row->LevelUnlock());
    OfferRecruits(offers, *row);
    OfferPromotions(offers, *row, taste);
  }
  for (OrnamentCollector* row : std::array<OrnamentCollector*, 2>{BannerCollectorControl::Instance, FlagCollectorControl::Instance}) {
    OfferNextPlace(offers, row->LevelUnlock());
    OfferOrnaments(offers, *row);
  }
}

bool Shopper::RaiseTheLowest(Purse& purse) {
  std::vector<std::pair<int, Offer>> levels;
  for (TierUnitCollector* row : Rows()) {
    for (const UIUnitSlot* slot : row->slots) {
      if (!slot->IsUse()) continue;
      const DataUnitTier& unit = *slot->data;
      const int level = row->FamilyLevel(unit), price = FormulaCurrency::GetCostUpgradeUnit(row->Kind(), level);
      if (level != row->LevelCapOf(unit))
        levels.emplace_back(level, Offer{unit.unitID, Coins(price), [row, &unit] { return row->LevelUp(unit, 1); }});
    }
  }
  const std::pair<const char*, CoinUpgradeControl*> parts[] = {{"archers", TownArchersCollectorControl::Instance},
                                                               {"castle", CastleUpgradeControl::Instance}};
  for (const auto& [name, part] : parts) {
    const int price = part->NextLevelCost();
    if (!part->IsLevelCap()) levels.emplace_back(part->Level(), Offer{name, Coins(price), [part = part] { return part->LevelUp(1); }});
  }

  std::ranges::stable_sort(levels, {}, [](const auto& entry) { return entry.first; });
  return std::ranges::any_of(levels, [&](const auto& entry) { return purse.BuyWithLooseCoins(entry.second); });
}
