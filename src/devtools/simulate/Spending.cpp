#include "devtools/simulate/Spending.h"

#include <algorithm>
#include <ranges>

#include "app/helpers/JDebug.h"
#include "collections/banners/BannerCollectorControl.h"
#include "collections/flags/FlagCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/buildings/DataPurchasable.h"
#include "definitions/buildings/SpawnGemData.h"
#include "definitions/buildings/TreasureItemData.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/stores/DefinitionList.h"
#include "definitions/units/DataUnitQuery.h"
#include "devtools/simulate/MSimBase.h"
#include "devtools/simulate/SimulateUnitCombo.h"
#include "devtools/simulate/SimulateUtility.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerPromoteSave.h"
#include "player/units/PlayerUnlockUnit.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/buildings/BuildingItemShop.h"

std::string PromotedDataCollect::GetHeroPromoted(std::string_view mainID) {
  for (const PromoteUnitSave& record : PlayerPromoteSave::Instance->promoteHeroes | std::views::reverse)
    if (record.mainID == mainID) return record.unitID;
  return fmt::format("{}t1c1", mainID);
}

namespace Spending {
namespace {

void Fill(Ids& chosen, Ids pool, int places) {
  std::erase(chosen, "");
  std::erase_if(pool, [&chosen](const std::string& id) { return std::ranges::count(chosen, id) > 0; });
  while (std::ssize(chosen) < places && !pool.empty()) chosen.push_back(SimulateUtility::TakeRandom(pool, SeedType::Normal));
}

void ChooseOrnaments(const OrnamentCollector& row, Ids& chosen) {
  Ids pool;
  for (const DataPurchasable* ornament : row.Catalogue())
    if (PlayerUnlockUnit::Instance->IsUnlockLock(*ornament)) pool.push_back(ornament->unitID);
  Fill(chosen, pool, row.SlotCount());
}

void OrnamentPurchase(OrnamentCollector& row, Ids& chosen) {
  ChooseOrnaments(row, chosen);
  for (int slot = 0; slot < row.SlotCount() && slot < std::ssize(chosen); ++slot) {
    const DataPurchasable& ornament = *row.Find(chosen[slot]);
    if (row.IsOwned(ornament) || row.Purchase(ornament, slot)) row.Equip(ornament, slot);
  }
}

bool BuyAndPlace(TierUnitCollector& row, const DataUnitTier& unit, int slot) {
  const bool isOwned = unit.CurrentLevel() > 0;
  return (isOwned || MyPurchasedController::Instance->PurchasedUnit(unit, MyPurchasedController::UnitPricePurchase(unit))) &&
         row.Equip(unit, slot);
}

void PayForLevels(std::span<MSimBase::Climber> climbers, MSimBase::AtCap atCap) {
  CurrencyStorages& wallet = *CurrencyStorages::Instance;
  wallet.PayCostCurrency(CostType::Coin, RaiseInTurn(climbers, wallet.Coin(), atCap));
}

// Null when its level earns it none that it has not got.
const DataUnitTier* PromotionOf(const TierUnitCollector& row, const DataUnitTier& unit) {
  const std::span<const int> unlocks = row.UnlockTiers();
  const std::pair<const char*, int> forms[] = {{"t3c1", unlocks[1]}, {"t3c2", unlocks[1]}, {"t2c1", unlocks[0]}};
  for (const auto& [suffix, above] : forms) {
    const DataUnitTier* form = DataUnitQuery::FindUnit(fmt::format("{}{}", MainIDUnit(unit.unitID), suffix), row.Kind());
    if (form && row.FamilyLevel(unit) > above) return form->unitTier > unit.unitTier ? form : nullptr;
  }
  return nullptr;
}

// A building that has never stood has not read its wares yet, so the definitions are asked.
bool IsSoldIn(std::string_view shop, const std::string& id) {
  if (shop == kGemStore) return std::ranges::count(Assets::LoadAll<SpawnGemData>(SpawnGemData::kFolder), id, &SpawnGemData::id) > 0;
  return std::ranges::count(LoadUsable<TreasureItemData>(TreasureItemData::kFolder), id, &TreasureItemData::idBuffs) > 0;
}

}  // namespace

bool AreAllKnown(const UnitCombo& combo) {
  bool areKnown = true;
  const auto check = [&areKnown](const Ids& ids, std::string_view kind, auto find) {
    for (const std::string& id : ids) {
      if (id.empty() || find(id)) continue;
      Log::Error("The preset's {} \"{}\" does not exist", kind, id);
      areKnown = false;
    }
  };
  check(combo.heroList, "hero", [](const std::string& id) { return DataUnitQuery::FindUnit(id, UnitType::Hero); });
  check(combo.towerList, "tower", [](const std::string& id) { return DataUnitQuery::FindUnit(id, UnitType::Tower); });
  check(combo.leaderList, "leader", [](const std::string& id) { return DataUnitQuery::FindUnit(id, UnitType::Leader); });
  check(combo.bannerList, "banner", [](const std::string& id) { return BannerCollectorControl::Instance->Find(id); });
  check({combo.flag}, "flag", [](const std::string& id) { return FlagCollectorControl::Instance->Find(id); });
  check(combo.summonGemList, "gem", std::bind_front(IsSoldIn, kGemStore));
  check(combo.treasureList, "treasure", std::bind_front(IsSoldIn, kTreasureHouse));
  return areKnown;
}

int ChooseFlag(std::string& chosen) {
  const FlagCollectorControl& row = *FlagCollectorControl::Instance;
  if (row.SlotCount() == 0) return 0;
  Ids flags{chosen};
  ChooseOrnaments(row, flags);
  if (flags.empty()) return 0;
  chosen = flags.front();
  const DataPurchasable& flag = *row.Find(chosen);
  const Cost price = row.PriceOf(flag);
  return price.costType == CostType::Coin && !row.IsOwned(flag) ? price.cost : 0;
}

void FlagPurchase(const std::string& chosen) {
  Ids flags{chosen};
  OrnamentPurchase(*FlagCollectorControl::Instance, flags);
  Log::Info("Flag Crystal left: {}", CurrencyStorages::Instance->Crystal());
}

void BannerPurchase(Ids& chosen) { OrnamentPurchase(*BannerCollectorControl::Instance, chosen); }

TierUnitCollector& RowOf(UnitType kind) {
  if (kind == UnitType::Hero) return *HeroCollectorControl::Instance;
  if (kind == UnitType::Tower) return *TowerCollectorControl::Instance;
  return *LeaderCollectorControl::Instance;
}

Ids UnitsOnCastle(const TierUnitCollector& row) {
  Ids units;
  for (int slot = 0; slot < row.SlotCount() && row.slots[slot]->IsUse(); ++slot) units.push_back(row.slots[slot]->data->unitID);
  return units;
}

void UnitPurchase(TierUnitCollector& row, Ids& chosen) {
  Ids pool;
  for (const DataUnitTier* first : row.FirstForms()) {
    // A second form of a family would send the first off the castle.
    const bool isChosen = std::ranges::any_of(chosen, std::bind_front(DataUnitQuery::CompareMainID, first->unitID));
    const std::string form = PromotedDataCollect::GetHeroPromoted(MainIDUnit(first->unitID));
    if (!isChosen && PlayerUnlockUnit::Instance->IsUnlockLock(*first) && DataUnitQuery::FindUnit(form, row.Kind())) pool.push_back(form);
  }
  Fill(chosen, pool, row.SlotCount());
  for (int slot = 0; slot < row.SlotCount() && slot < std::ssize(chosen); ++slot)
    if (!BuyAndPlace(row, *DataUnitQuery::FindUnit(chosen[slot], row.Kind()), slot)) return;
}

std::vector<int> UnitUpgrade(TierUnitCollector& row) {
  std::vector<MSimBase::Climber> climbers(UnitsOnCastle(row).size());
  for (size_t slot = 0; slot < climbers.size(); ++slot) {
    const DataUnitTier& unit = *row.slots[slot]->data;
    climbers[slot] = {row.FamilyLevel(unit), std::nullopt, std::bind_front(FormulaCurrency::GetCostUpgradeUnit, row.Kind())};
    if (const int cap = row.LevelCapOf(unit); cap > 0) climbers[slot].cap = cap;
  }
  PayForLevels(climbers, MSimBase::AtCap::PassOver);

  std::vector<int> levels;
  for (size_t slot = 0; slot < climbers.size(); ++slot) row.JustLevelUp(*row.slots[slot]->data, levels.emplace_back(climbers[slot].level));
  return levels;
}

bool UnitPromote(TierUnitCollector& row, int startIndexUpTier) {
  const auto manned = std::ssize(UnitsOnCastle(row));
  for (int slot = startIndexUpTier; slot < manned; ++slot)
    if (const DataUnitTier* form = PromotionOf(row, *row.slots[slot]->data); form && !BuyAndPlace(row, *form, slot)) return false;
  return true;
}

BuildingData* Build(std::string_view id, int slot) {
  BuildingCollectControl& town = *BuildingCollectControl::Instance;
  BuildingData* building = town.Find(id);
  if (building && (building->IsActive() || town.AddBuildingToSlot(*building, slot))) return building;
  JDebug::SetWarningMessage(fmt::format("{} is locked, or the town's place {} is closed or taken", id, slot));
  return nullptr;
}

void ItemPurchase(BuildingItemShop& shop, Ids& chosen) {
  Ids pool;
  for (const BuildingItemShop::Ware& ware : shop.Wares())
    if (!ware.lock || PlayerUnlockUnit::Instance->IsUnlockLock(*ware.lock)) pool.push_back(ware.id);
  const auto slots = static_cast<int>(shop.Slots().size());
  Fill(chosen, pool, slots);
  // With all slots taken, each newcomer would push the one before out of the first.
  for (const std::string& id : Ids(shop.Slots()))
    if (std::ranges::count(chosen, id) == 0) shop.UnEquip(id);
  for (int slot = 0; slot < slots && slot < std::ssize(chosen); ++slot) {
    if (!shop.LevelOf(chosen[slot]) && !shop.Purchase(chosen[slot])) return;
    shop.Equip(chosen[slot]);
  }
}

void ItemUpgrade(BuildingItemShop& shop) {
  Ids equipped = shop.Slots();
  std::erase(equipped, "");
  std::vector<MSimBase::Climber> climbers;
  for (const std::string& id : equipped) {
    const int cap = std::ranges::find(shop.Wares(), id, &BuildingItemShop::Ware::id)->levelCap;
    climbers.push_back({*shop.LevelOf(id), cap, [&shop, &id](int level) { return shop.UpgradePrice(id, level).cost; }});
  }
  PayForLevels(climbers, MSimBase::AtCap::EndAfterThisRound);
  for (size_t i = 0; i < equipped.size(); ++i) shop.JustLevelUp(equipped[i], climbers[i].level);
}

}  // namespace Spending
