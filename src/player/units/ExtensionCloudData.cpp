#include "player/units/ExtensionCloudData.h"
#include "definitions/stores/ReadDataWorldBoss.h"
#include "player/document/FB_SaveData.h"

#include <ranges>

namespace ExtensionCloudData {
namespace {

template <class Range, class Convert>
auto Each(Range&& source, Convert convert) {
  std::vector<decltype(convert(*std::ranges::begin(source)))> converted;
  for (const auto& record : source) converted.push_back(convert(record));
  return converted;
}

Equipment Load(const FB_Equipment& stored) { return {stored.ItemID, stored.IsEquipped}; }
FB_Equipment Store(const Equipment& worn) { return {.ItemID = worn.ItemID, .IsEquipped = worn.isEquipped}; }

}  // namespace

std::vector<FB_PlayerUnitContainer>* LoadTypeFbPlayerContainer(FB_SaveData& document, UnitType unitType) {
  switch (unitType) {
    case UnitType::TownArcher:
      return &document.TownArcherContainers;
    case UnitType::Hero:
      return &document.HeroContainers;
    case UnitType::Tower:
      return &document.TowerContainers;
    case UnitType::Leader:
      return &document.LeaderContainers;
    default:
      return nullptr;
  }
}

std::vector<FB_PromoteUnitSave>* SelectGroup(FB_SaveData& document, UnitType unitType) {
  switch (unitType) {
    case UnitType::Hero:
      return &document.HeroPromotes;
    case UnitType::Tower:
      return &document.TowerPromotes;
    case UnitType::Leader:
      return &document.LeaderPromotes;
    default:
      return nullptr;
  }
}

std::vector<FB_PlayerBuildingContainer>* LoadTypeFbPlayerBuildingContainer(FB_SaveData& document, BuildingType buildingType) {
  switch (buildingType) {
    case BuildingType::Banner:
      return &document.BannerContainers;
    case BuildingType::Flag:
      return &document.FlagContainers;
    case BuildingType::Mine:
      return &document.MinerContainers;
    case BuildingType::TownBuilding:
      return &document.TownBuildingContainers;
  }
  return nullptr;
}

std::vector<PlayerUnitContainer> LoadPlayerUnitContainers(std::span<const FB_PlayerUnitContainer> stored) {
  return Each(stored, [](const auto& unit) {
    return PlayerUnitContainer{
        unit.ID, unit.Slot, unit.SharedLevel, Load(unit.Weapon), Load(unit.Accessory), static_cast<AutoSkill>(unit.AutoSkill)};
  });
}

std::vector<FB_PlayerUnitContainer> ConvertToFbPlayerUnitContainers(std::span<const PlayerUnitContainer> units) {
  return Each(units, [](const auto& unit) {
    return FB_PlayerUnitContainer{.ID = unit.ID,
                                  .Slot = unit.slot,
                                  .SharedLevel = unit.sharedLevel,
                                  .AutoSkill = static_cast<int>(unit.autoSkill),
                                  .Weapon = Store(unit.weapon),
                                  .Accessory = Store(unit.accessory)};
  });
}

std::vector<PromoteUnitSave> LoadPromoteUnits(std::span<const FB_PromoteUnitSave> stored) {
  return Each(stored, [](const auto& form) { return PromoteUnitSave{form.MainID, form.UnitID, form.UnitName}; });
}

std::vector<FB_PromoteUnitSave> ConvertToFbPromoteUnits(std::span<const PromoteUnitSave> forms) {
  return Each(forms, [](const auto& form) { return FB_PromoteUnitSave{form.mainID, form.unitID, form.unitName}; });
}

std::vector<PlayerBuildingContainer> LoadPlayerBuildingContainers(std::span<const FB_PlayerBuildingContainer> stored) {
  return Each(stored, [](const auto& building) { return PlayerBuildingContainer{building.ID, building.Slot}; });
}

std::vector<FB_PlayerBuildingContainer> ConvertToFbPlayerBuildingContainers(std::span<const PlayerBuildingContainer> buildings) {
  return Each(buildings, [](const auto& building) { return FB_PlayerBuildingContainer{building.id, building.slot}; });
}

std::vector<PlayerBuildingBuffAttribute> LoadBuildingBuff(std::span<const FB_PlayerBuildingBuffAttribute> stored) {
  return Each(stored, [](const auto& buff) { return PlayerBuildingBuffAttribute{buff.id, buff.levelProgressionBuff}; });
}

std::vector<FB_PlayerBuildingBuffAttribute> ConvertToFbBuildingBuff(std::span<const PlayerBuildingBuffAttribute> buffs) {
  return Each(buffs, [](const auto& buff) {
    FB_PlayerBuildingBuffAttribute stored{buff.id, buff.levelProgressionBuff, {}};
    for (const auto& [name, level] : buff.levelProgressionBuff) {
      if (!name.empty()) stored.levelProgressionBuffStruct.push_back({name, level});
    }
    return stored;
  });
}

std::vector<BuildingItemEquipContainer> ConvertFbToBuildingItemEquip(std::span<const FB_BuildingItemEquipContainer> stored) {
  return Each(stored, [](const auto& item) { return BuildingItemEquipContainer{item.id, item.slot, item.level}; });
}

std::vector<FB_BuildingItemEquipContainer> ConvertToFbBuildingItemEquip(std::span<const BuildingItemEquipContainer> items) {
  return Each(items | std::views::filter([](const auto& item) { return !item.id.empty(); }),
              [](const auto& item) { return FB_BuildingItemEquipContainer{item.id, item.slot, item.level}; });
}

std::vector<ItemContainer> LoadItemInventory(std::span<const FB_ItemContainer> stored) {
  return Each(stored, [](const auto& item) {
    return ItemContainer{item.ItemID, item.ItemName, item.Amount, item.CurrentEnhance, item.ItemTier, item.EquippedBy};
  });
}

std::vector<FB_ItemContainer> ConvertToFbInventoryList(std::span<const ItemContainer> items) {
  return Each(items, [](const auto& item) {
    return FB_ItemContainer{item.itemID, item.itemName, item.amount, item.currentEnhance, item.ItemTier, item.EquippedBy};
  });
}

std::vector<EquipmentContainer> LoadBlackMarketEquipment(std::span<const FB_EquipmentContainer> stored) {
  return Each(stored, [](const auto& offer) { return EquipmentContainer{offer.Seed, offer.ItemTier}; });
}

std::vector<FB_EquipmentContainer> ConvertToFbBlackMarketEquipment(std::span<const EquipmentContainer> offers) {
  return Each(offers, [](const auto& offer) { return FB_EquipmentContainer{offer.seed, offer.itemTier}; });
}

std::vector<DataTypeItem> LoadBlackMarketItem(std::span<const FB_DataTypeItem> stored) {
  return Each(stored, [](const auto& offer) {
    Cost price(offer.Price.CostType, offer.Price.Cost, true);
    price.isRounded = offer.Price.IsRounded;
    return DataTypeItem{offer.ItemID, offer.ItemName, offer.ItemType, offer.ItemTier, price, offer.PosStat};
  });
}

std::vector<FB_DataTypeItem> ConvertToFbBlackMarketItem(std::span<const DataTypeItem> offers) {
  return Each(offers, [](const auto& offer) {
    const FB_Cost price{offer.price.costType, offer.price.cost, offer.price.isRounded};
    return FB_DataTypeItem{offer.itemID, offer.itemName, offer.itemType, offer.itemTier, price, offer.posStat};
  });
}

std::vector<ContainerTeamFormatGroup> LoadTeamFormatGroups(std::span<const FB_TeamFormat> stored) {
  return Each(stored, [](const auto& group) {
    const auto line = [](const auto& unit) { return ContainerTeamFormat{unit.id, unit.slotIndex}; };
    return ContainerTeamFormatGroup{group.keyGroup, group.nameGroup, Each(group.units, line)};
  });
}

std::vector<FB_TeamFormat> ConvertToFbTeamFormatGroups(std::span<const ContainerTeamFormatGroup> groups) {
  const auto hasLines = [](const auto& group) { return !group.units.empty(); };
  return Each(groups | std::views::reverse | std::views::filter(hasLines), [](const auto& group) {
    const auto line = [](const auto& unit) { return FB_TeamFormatUnit{unit.id, unit.slotIndex}; };
    return FB_TeamFormat{group.keyGroup, group.nameGroup, Each(group.units | std::views::reverse, line)};
  });
}

std::map<std::string, int> LoadWorldBossProgress(std::span<const FB_WorldBossProgress> stored) {
  std::map<std::string, int> rounds;
  for (const auto& [id, round] : stored) rounds.emplace(id, round);
  return rounds;
}

std::vector<FB_WorldBossProgress> ConvertToFbWorldBossProgress(const std::map<std::string, int>& rounds) {
  return Each(rounds, [](const auto& boss) { return FB_WorldBossProgress{boss.first, boss.second}; });
}

std::map<std::string, int> LoadWorldBossProgress1(const FB_SaveData& document) {
  const ReadDataWorldBoss& bosses = ReadDataWorldBoss::Instance();
  return {{bosses.GetIdWB(0), document.Player_WB_Win_FireDemon}, {bosses.GetIdWB(1), document.Player_WB_Win_MistWalker}};
}

std::vector<FB_WorldBossProgress> ConvertToFbWorldBossProgress1(const std::map<std::string, int>& rounds, FB_SaveData& document) {
  const ReadDataWorldBoss& bosses = ReadDataWorldBoss::Instance();
  for (const auto& [id, round] : rounds) {
    if (id == bosses.GetIdWB(0)) document.Player_WB_Win_FireDemon = round;
    if (id == bosses.GetIdWB(1)) document.Player_WB_Win_MistWalker = round;
  }
  return ConvertToFbWorldBossProgress(rounds);
}

namespace {

// Null for a step without a mark.
bool FB_PlayerNavigator::* MarkOf(PhaseNavigator phase) {
  using enum PhaseNavigator;
  using Marks = FB_PlayerNavigator;
  constexpr std::pair<PhaseNavigator, bool Marks::*> kMarks[] = {
      {Welcome, &Marks::isNavFirstPlay},
      {Battle, &Marks::isNavFirstBattle},
      {WaveEnd, &Marks::isNavFirstWaveEnd},
      {LevelUp, &Marks::isNavFirstLevelUp},
      {UnlockSlotHero, &Marks::isNavFirstUnlockSlotHero},
      {SelectSlotHero, &Marks::isNavFirstSelectSlotHero},
      {UnlockSlotTower, &Marks::isNavFirstUnlockSlotTower},
      {SelectSlotTower, &Marks::isNavFirstSelectSlotTower},
      {UnlockSlotBuilding, &Marks::isNavFirstUnlockSlotBuilding},
      {SelectSlotBuilding, &Marks::isNavFirstSelectSlotBuilding},
      {InfoHeroPanel, &Marks::isNavFirstInfoPanel},
      {BattleResult, &Marks::isNavFirstBattleResult},
      {Quest, &Marks::isNavFirstQuest},
      {Leaderboard, &Marks::isNavFirstLeaderboard},
      {BannerUnlock, &Marks::isNavFirstBanner},
      {LeaderUnlock, &Marks::isNavFirstLeader},
      {FlagUnlock, &Marks::isNavFirstFlag},
      {WaveSkill, &Marks::isNavFirstWaveSkills},
      {PurchaseUnit, &Marks::isNavFirstPurchaseUnit},
      {DailyReward, &Marks::isNavFirstDailyReward},
      {WorldBoss_Ready, &Marks::isNavWorldBossReady},
      {WorldBoss_FLose, &Marks::isNavWorldBossFLose},
      {WorldBoss_FWin, &Marks::isNavWorldBossFWin},
  };
  for (const auto& [step, mark] : kMarks) {
    if (step == phase) return mark;
  }
  return nullptr;
}

}  // namespace

void SaveNavePhase(FB_PlayerNavigator& navigator, PhaseNavigator phase, bool isCompleted) {
  if (const auto mark = MarkOf(phase)) navigator.*mark = isCompleted;
}

bool IsNavePhaseSaved(const FB_PlayerNavigator& navigator, PhaseNavigator phase) {
  const auto mark = MarkOf(phase);
  return mark && navigator.*mark;
}

}  // namespace ExtensionCloudData
