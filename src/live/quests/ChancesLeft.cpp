#include "live/quests/ChancesLeft.h"

#include "collections/rows/TierUnitCollector.h"
#include "definitions/buildings/SpawnGemData.h"
#include "definitions/buildings/TreasureItemData.h"
#include "definitions/formulas/BalanceStatsUnit.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "definitions/units/DataUnitQuery.h"
#include "engine/core/Scenes.h"
#include "engine/math/Numbers.h"
#include "player/saving/SaveDataController.h"
#include "player/units/PlayerContainer.h"

namespace {

constexpr int kPlenty = 1'000'000;

int FamiliesLeft(const auto& allForms, UnitType kind) {
  int left = 0;
  for (const DataUnitTier* form : DataUnitQuery::GetUnitWithTier(allForms, UnitTier::I))
    left += !PlayerContainer::Instance->FindSimilarPlayerContainer(form->unitID, kind);
  return left;
}

int LevelsLeft(UnitType kind, int level) {
  const int cap = BalanceStatsUnit::GetLevelCap(kind);
  return cap == 0 ? kPlenty : std::max(cap - level, 0);
}

// Whoever is not owned yet can be bought.
int LevelsLeftIn(UnitType kind) {
  int64_t left = 0;
  for (const TierUnitCollector* row : Scenes::FindAll<TierUnitCollector>()) {
    if (row->Kind() != kind) continue;
    for (const DataUnitTier* family : row->FirstForms()) {
      const int cap = row->LevelCapOf(row->CurrentForm(*family));
      left += cap == 0 ? kPlenty : std::max(cap - row->FamilyLevel(*family), 0);
    }
  }
  return Saturate<int>(left);
}

}  // namespace

// The shops cannot be asked: they may not have been built yet.
std::optional<int> ChancesLeft(QuestType type) {
  PlayerContainer& owned = *PlayerContainer::Instance;
  const FB_SaveData& save = *SaveDataController::TemporarySave();
  int left = 0;
  switch (type) {
    case QuestType::UpgradeHero:
      return LevelsLeftIn(UnitType::Hero);
    case QuestType::UpgradeLeader:
      return LevelsLeftIn(UnitType::Leader);
    case QuestType::UpgradeTower:
      return LevelsLeftIn(UnitType::Tower);
    case QuestType::UpgradeCastle:
      return LevelsLeft(UnitType::Castle, save.CastleLevel);
    case QuestType::UpgradeTownArcher:
      return LevelsLeft(UnitType::TownArcher, save.ArcherLevel);
    case QuestType::UpgradeUnit: {
      using enum QuestType;
      int64_t sum = 0;
      for (const QuestType one : {UpgradeHero, UpgradeLeader, UpgradeTower, UpgradeCastle, UpgradeTownArcher}) sum += *ChancesLeft(one);
      return Saturate<int>(sum);
    }
    case QuestType::BuyHero:
      return FamiliesLeft(ReadDataAllHeroStore::Instance().ArrayData(), UnitType::Hero);
    case QuestType::BuyTower:
      return FamiliesLeft(ReadDataAllTowerStore::Instance().ArrayData(), UnitType::Tower);
    case QuestType::BuySummonGem:
      for (const SpawnGemData* gem : Assets::LoadAll<SpawnGemData>(SpawnGemData::kFolder))
        left += !owned.LoadBuildingItemEquipContainer(gem->id, BuildingItemType::Gem);
      return left;
    case QuestType::BuyTreasure:
    case QuestType::UpgradeTreasure:
      for (const TreasureItemData* treasure : LoadUsable<TreasureItemData>(TreasureItemData::kFolder)) {
        const BuildingItemEquipContainer* record = owned.LoadBuildingItemEquipContainer(treasure->idBuffs, BuildingItemType::Treasure);
        left += type == QuestType::BuyTreasure ? !record : std::max(treasure->levelCap - (record ? record->level : 0), 0);
      }
      return left;
    default:
      return std::nullopt;
  }
}
