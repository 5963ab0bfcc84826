#include "community/guild/GuildChampion.h"

#include <map>

#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "community/guild/Guild.h"
#include "community/guild/Guilds.h"
#include "definitions/units/DataUnitQuery.h"
#include "player/saving/SaveDataManager.h"
#include "player/units/ExtensionCloudData.h"
#include "player/units/PlayerContainer.h"
#include "town/items/InventoryItemSystem.h"

namespace {

const FB_Guild* OwnGuild() { return Guild::Instance ? Guild::Instance->SelectedGuild() : nullptr; }

// Takes the slot's champion away, with the items that no other one wears.
void Dismiss(FB_GuildChampion& lent, int slot) {
  std::erase_if(lent.ChampionContainers, [slot](const FB_PlayerUnitContainer& champion) { return champion.Slot == slot; });
  std::erase_if(lent.ChampionInventoryList, [&lent](const FB_ItemContainer& item) {
    return std::ranges::none_of(lent.ChampionContainers, [&item](const FB_PlayerUnitContainer& champion) {
      return champion.Weapon.ItemID == item.ItemID || champion.Accessory.ItemID == item.ItemID;
    });
  });
}

}  // namespace

std::vector<PlayerUnitContainer> GuildChampion::Champions() {
  if (!OwnGuild()) return {};
  std::map<int, PlayerUnitContainer> bySlot;
  for (PlayerUnitContainer& champion : ExtensionCloudData::LoadPlayerUnitContainers(OwnGuild()->Champion.ChampionContainers)) {
    champion.sharedLevel = std::max(champion.sharedLevel, 1);
    const bool hasSlot = champion.slot >= 0 && champion.slot < Guilds::MaxChampion;
    if (hasSlot && DataUnitQuery::FindUnit(champion.ID, UnitType::Hero)) bySlot[champion.slot] = champion;
  }
  std::vector<PlayerUnitContainer> champions;
  for (const auto& [slot, champion] : bySlot) champions.push_back(champion);
  return champions;
}

bool GuildChampion::CheckIsChampion(const DataUnitTier& hero) {
  return std::ranges::any_of(Champions(), [&hero](const auto& champion) { return DataUnitQuery::CompareMainID(champion.ID, hero.unitID); });
}

std::vector<ItemContainer> GuildChampion::GearOf(const PlayerUnitContainer& champion) {
  std::vector<ItemContainer> gear;
  if (!OwnGuild()) return gear;
  const std::vector<ItemContainer> items = ExtensionCloudData::LoadItemInventory(OwnGuild()->Champion.ChampionInventoryList);
  for (const Equipment& worn : {champion.weapon, champion.accessory}) {
    const auto item = std::ranges::find_if(items, [&worn](const ItemContainer& candidate) { return worn.Holds(candidate.itemID); });
    if (item != items.end()) gear.push_back(*item);
  }
  return gear;
}

const PlayerUnitContainer* GuildChampion::FindContainer(const std::vector<PlayerUnitContainer>& list, int slot) {
  const auto record = std::ranges::find(list, slot, &PlayerUnitContainer::slot);
  return record == list.end() ? nullptr : &*record;
}

// --- The master's side

void GuildChampion::SetChampion(const DataUnitTier& hero, int slot) {
  const PlayerUnitContainer* owned = PlayerContainer::Instance->LoadPlayerContainer(hero.unitID, UnitType::Hero);
  if (!owned) return;
  std::vector<ItemContainer> gear;
  for (const Equipment& worn : {owned->weapon, owned->accessory}) {
    if (const ItemContainer* item = InventoryItemSystem::Instance->SearchItemByID(worn.ItemID)) gear.push_back(*item);
  }
  FB_PlayerUnitContainer record = ExtensionCloudData::ConvertToFbPlayerUnitContainers({owned, 1}).front();
  record.Slot = slot;

  const auto lend = [record, items = ExtensionCloudData::ConvertToFbInventoryList(gear)](FB_Guild& guild) {
    Dismiss(guild.Champion, record.Slot);
    guild.Champion.ChampionContainers.push_back(record);
    std::ranges::copy(items, std::back_inserter(guild.Champion.ChampionInventoryList));
    return true;
  };
  Guild::Instance->UpdateGuild(lend, [](bool isLent) {
    if (isLent) IfPresent(&SoundControl::PlayJingle, Sound("unlock"));
  });
}

void GuildChampion::RemoveChampion(int slot) {
  const auto dismiss = [slot](FB_Guild& guild) {
    Dismiss(guild.Champion, slot);
    return true;
  };
  Guild::Instance->UpdateGuild(dismiss, [](bool isDismissed) {
    if (isDismissed) SoundControl::PlayUI(&UISound::cancel);
  });
}

// --- The castle's side

bool GuildChampion::AreAwaited() {
  const FB_SaveData* save = SaveDataController::TemporarySave();
  return Instance && !Instance->isLoadChampion_ && save && save->GuildPlayerSave &&
         !save->GuildPlayerSave->Champion.ChampionContainers.empty();
}

void GuildChampion::LoadChampion() {
  if (!document_.Get()) Forget();
  const FB_SaveData* save = document_.Attach();
  if (!save || !save->GuildPlayerSave) return;
  if (!OwnGuild()) {
    if (Guild::Instance->IsAwaited()) return;
    Forget();
    return StorePlaced();
  }
  if (std::exchange(isLoadChampion_, true)) return;

  const std::vector<PlayerUnitContainer> lent = Champions();
  for (const FB_PlayerUnitContainer& placed : save->GuildPlayerSave->Champion.ChampionContainers) {
    const auto champion = std::ranges::find(lent, placed.ID, &PlayerUnitContainer::ID);
    if (champion != lent.end()) championContainersPlayerSave.emplace_back(*champion).slot = placed.Slot;
  }
  StorePlaced();
}

void GuildChampion::Forget() {
  isLoadChampion_ = false;
  championContainersPlayerSave.clear();
}

void GuildChampion::AddDeployChampion(PlayerUnitContainer record) {
  std::erase_if(championContainersPlayerSave,
                [&record](const PlayerUnitContainer& other) { return DataUnitQuery::CompareMainID(other.ID, record.ID); });
  championContainersPlayerSave.push_back(std::move(record));
  StorePlaced();
}

void GuildChampion::RemoveDeployChampion(int slot) {
  // Those who are still awaited are in the document alone.
  if (std::erase_if(championContainersPlayerSave, [slot](const PlayerUnitContainer& record) { return record.slot == slot; }) > 0)
    StorePlaced();
}

void GuildChampion::StorePlaced() {
  FB_SaveData* save = document_.Get();
  if (!save || !save->GuildPlayerSave) return;
  std::vector<FB_PlayerUnitContainer>& stored = save->GuildPlayerSave->Champion.ChampionContainers;
  if (ExtensionCloudData::LoadPlayerUnitContainers(stored) == championContainersPlayerSave) return;
  stored = ExtensionCloudData::ConvertToFbPlayerUnitContainers(championContainersPlayerSave);
  IfPresent(&SaveDataManager::SaveSoon);
}
