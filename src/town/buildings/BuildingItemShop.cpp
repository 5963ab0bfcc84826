#include "town/buildings/BuildingItemShop.h"

#include "collections/lists/MenuListPanel.h"
#include "player/saving/PlayerActivityCount.h"
#include "player/saving/SaveDataManager.h"
#include "player/units/PlayerContainer.h"
#include "player/units/PlayerUnlockUnit.h"
#include "town/buildings/BuildingItemList.h"

const BuildingItemShop::Ware* BuildingItemShop::Find(std::string_view id) const {
  const auto found = std::ranges::find(wares_, id, &Ware::id);
  return found == wares_.end() ? nullptr : &*found;
}

std::vector<BuildingItemEquipContainer>& BuildingItemShop::Records() const {
  return PlayerContainer::Instance->LoadTypeBuildingItemEquipContainer(kind_);
}

std::optional<int> BuildingItemShop::LevelOf(std::string_view id) const {
  const Ware* ware = Find(id);
  const BuildingItemEquipContainer* record = PlayerContainer::Instance->LoadBuildingItemEquipContainer(id, kind_);
  if (!ware || !record) return std::nullopt;
  return std::clamp(record->level, 0, ware->levelCap);
}

bool BuildingItemShop::Purchase(const std::string& id) {
  const Ware* ware = Find(id);
  if (!IsActive() || !ware || LevelOf(id)) return false;
  if (ware->lock && !PlayerUnlockUnit::Instance->IsUnlockLock(*ware->lock)) return false;
  if (!ware->price.IsPayCost()) return false;
  PlayerContainer::Instance->AddBuildingItemEquipContainer({.id = id}, kind_);
  Report(Deed::Purchase, id);
  return true;
}

bool BuildingItemShop::Upgrade(const std::string& id) {
  const std::optional<int> level = LevelOf(id);
  if (!IsActive() || !level) return false;
  if (*level >= Find(id)->levelCap) {
    Log::Warning("Level Limit {}", *level);
    return false;
  }
  if (!UpgradePrice(id, *level).IsPayCost()) return false;
  JustLevelUp(id, *level + 1);
  PlayerActivityCount::AddActivity(Priority::Normal);
  Report(Deed::Upgrade, id);
  return true;
}

void BuildingItemShop::JustLevelUp(const std::string& id, int level) {
  if (!LevelOf(id)) return;
  PlayerContainer& owned = *PlayerContainer::Instance;
  owned.LoadBuildingItemEquipContainer(id, kind_)->level = level;
  owned.SaveBuildingItemEquipContainer(kind_);

  const int notOwned = kind_ == BuildingItemType::Treasure ? -1 : 0;
  std::map<std::string, int> levels;
  for (const Ware& ware : wares_) levels[ware.id] = LevelOf(ware.id).value_or(notOwned);
  owned.SaveTownBuildingBuff(uniqueID(), std::move(levels));

  if (!IsEquipped(id)) return;
  SwitchOff(id);
  SwitchOn(id, *LevelOf(id));
}

int BuildingItemShop::NextSlot() const {
  const auto free = std::ranges::find(slots_, "");
  return free == slots_.end() ? 0 : static_cast<int>(free - slots_.begin());
}

void BuildingItemShop::Equip(const std::string& id) {
  if (!IsActive() || !LevelOf(id) || IsEquipped(id)) return;
  EquipWithSlot(id, NextSlot());
  Report(Deed::Equip, id);
  SaveDataManager::Instance->SaveSoon();
}

void BuildingItemShop::EquipWithSlot(const std::string& id, int slot) {
  const std::optional<int> level = LevelOf(id);
  if (!level || IsEquipped(id)) return;
  Vacate(slots_.at(slot));
  slots_[slot] = id;
  SwitchOn(id, *level);
  // Besides the one that was there, a record that the load has passed over may name this slot.
  for (BuildingItemEquipContainer& record : Records())
    if (record.slot == slot) record.slot = kNotPlaced;
  PlayerContainer::Instance->SaveBuildingItemEquipContainerOnSlot(kind_, slot, id);
}

void BuildingItemShop::UnEquip(const std::string& id) {
  const auto slot = std::ranges::find(slots_, id);
  if (id.empty() || slot == slots_.end()) return;
  PlayerContainer::Instance->SaveBuildingItemEquipContainerOnSlot(kind_, kNotPlaced, id);
  const std::string gone = *slot;
  Vacate(*slot);
  Report(Deed::UnEquip, gone);
  SaveDataManager::Instance->SaveSoon();
}

void BuildingItemShop::Vacate(std::string& slot) {
  if (!slot.empty()) SwitchOff(std::exchange(slot, {}));
}

void BuildingItemShop::OnUnEquip() {
  for (std::string& slot : slots_) Vacate(slot);
  MenuListPanel::Get().CloseIfOpen();
}

void BuildingItemShop::OpenPanel() {
  if (wares_.empty()) return;
  const auto inUse = std::ranges::find_if(wares_, [this](const Ware& ware) { return IsEquipped(ware.id); });
  ShowBuildingItems(*this, inUse == wares_.end() ? wares_.front() : *inUse);
}
