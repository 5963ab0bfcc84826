#include "devtools/headless/Steward.h"

#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/rows/UIUnitSlot.h"
#include "definitions/stores/ReadItemData.h"
#include "definitions/units/DataUnitTier.h"
#include "live/QuestControl.h"
#include "live/quests/QuestBook.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/buildings/BuffBuilding.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/chests/ConsumeItemSystem.h"
#include "town/equipment/EquipmentDisintegrate.h"
#include "town/equipment/EquipmentManager.h"
#include "town/equipment/FixedStatsEquipment.h"
#include "town/items/InventoryItemSystem.h"
#include "town/miner/MinerControl.h"

namespace {

InventoryItemSystem& Bag() { return *InventoryItemSystem::Instance; }

// Those that somebody wears or those that nobody does, the best first.
std::vector<DataTypeEquipment> Pieces(bool areWorn) {
  std::vector<DataTypeEquipment> pieces;
  for (const ItemContainer& entry : Bag().Items())
    if (entry.itemType == ItemType::Equipment && entry.EquippedBy.empty() != areWorn)
      pieces.push_back(Bag().GetEquipment(entry.itemID).value());
  std::ranges::stable_sort(pieces, std::greater(), &DataTypeEquipment::itemTier);
  return pieces;
}

// Whoever stands on the castle gets a spare piece of a higher tier than theirs. Pieces below tier A that nobody can use are broken.
void SortOutTheBag() {
  std::vector<const DataUnitTier*> wearers;
  for (const TierUnitCollector* row : std::array<TierUnitCollector*, 2>{HeroCollectorControl::Instance, LeaderCollectorControl::Instance})
    for (const UIUnitSlot* slot : row->slots)
      if (slot->IsUse()) wearers.push_back(slot->data);

  for (const DataTypeEquipment& piece : Pieces(false)) {
    const auto wearer = std::ranges::find_if(wearers, [&](const DataUnitTier* unit) {
      if (piece.division != Division::All && piece.division != unit->unitDivision) return false;
      const auto worn = EquipmentUtility::LoadEquipment(piece.equipmentType, unit->unitID, unit->GetUnitType());
      return !worn || worn->itemTier < piece.itemTier;
    });
    if (wearer != wearers.end()) {
      EquipmentManager::Equip(piece, **wearer);
    } else if (piece.itemTier < ItemTier::A || Bag().InventoryCapacityLeft() < InventoryItemSystem::MAX_INVENTORY / 2) {
      EquipmentDisintegrate::Disintegrate(piece);
    }
  }
}

// Only those that make the castle stronger.
void PlaceBuildings() {
  BuildingCollectControl& town = *BuildingCollectControl::Instance;
  for (int slot = 0; slot < town.SlotCount(); ++slot) {
    if (town.BuildingOn(slot)) continue;
    const auto next = std::ranges::find_if(town.prefabBuildingList, [](BuildingData* building) {
      return dynamic_cast<BuffBuilding*>(building) && building->IsUnLock() && !building->IsActive();
    });
    if (next != town.prefabBuildingList.end()) town.AddBuildingToSlot(**next, slot);
  }
}

}  // namespace

void Steward::Collect() {
  for (QuestBook* book : QuestControl::Instance->books)
    for (size_t index = 0; index < book->Offer().quests.size(); ++index) book->Claim(index);

  if (MinerControl::Instance->Level() > 0) MinerControl::Instance->ClaimResource();

  for (const ItemContainer& entry : std::vector(Bag().Items())) {
    if (entry.itemType != ItemType::Consumable) continue;
    const DataTypeItem chest = ReadItemData::Instance().GetDataItem(entry.itemID).value();
    for (int opened = 0; opened < entry.amount; ++opened) ConsumeItemSystem::ConsumeItem(chest);
  }
}

void Steward::Spend(int64_t budget, int dearest) {
  budget_ = budget;
  dearest_ = dearest;
  PlaceBuildings();
  RaiseBuffs();
  SortOutTheBag();
  EnhanceWornPieces();

  MinerControl& mine = *MinerControl::Instance;
  if (!mine.IsMaxLevel() && CurrencyStorages::Instance->CheckEnoughCurrency(CostType::MinerTicket, 1) && Allows(mine.CostUpgrade()))
    mine.Buy();
}

bool Steward::Allows(const Cost& price) {
  if (!CurrencyStorages::Instance->CheckEnoughCurrency(price.costType, price.cost)) return false;
  if (price.costType != CostType::Coin) return price.costType != CostType::Crystal;  // Crystals are for promotions.
  if (price.cost > dearest_ || price.cost > budget_) return false;
  budget_ -= price.cost;
  return true;
}

// One round through the town, from the lowest level up, and again while there is something to pay with.
void Steward::RaiseBuffs() {
  for (bool hasBought = true; std::exchange(hasBought, false);) {
    std::vector<std::pair<BuffBuilding*, BuffOffer>> offers;
    for (BuildingData* building : BuildingCollectControl::Instance->prefabBuildingList)
      if (auto* seller = dynamic_cast<BuffBuilding*>(building); seller && seller->IsActive())
        for (BuffOffer& offer : seller->GetBuffNotFullLevel()) offers.emplace_back(seller, std::move(offer));
    std::ranges::stable_sort(offers, {}, [](const auto& entry) { return entry.second.level; });
    for (const auto& [seller, offer] : offers) hasBought |= Allows(offer.price) && seller->LevelUp(offer.id);
  }
}

// One try for each.
void Steward::EnhanceWornPieces() {
  using namespace ExtensionEquipmentEnhancement;
  for (DataTypeEquipment& piece : Pieces(true)) {
    const int next = piece.currentEnhance + 1;
    if (next > FixedStatsEquipment::GetMaxEnhance(piece.itemTier)) continue;
    const std::optional<ItemContainer> shards = GetCostMaterialEnhance(piece.itemTier, next);
    if (shards && !Bag().IsMaterialsEnough(shards->itemID, shards->amount)) continue;
    if (Allows(GetCostCurrencyEnhance(piece.itemTier, next))) smith_.Enhance(piece);
  }
}
