#pragma once

#include <string>
#include <vector>

#include "definitions/items/ItemPack.h"
#include "engine/data/Assets.h"
#include "engine/data/Enum.h"
#include "engine/draw/Sprite.h"

// Nothing reports BuyFlag, BuyBlackMarket or CraftEquipment, so no quest may ask for them.
ENUM(QuestType, Battle, Win, WinWithFire, WinWithWater, WinWithPoison, WinWithThunder, UseCrystal, UseCoin, UpgradeHero, UpgradeLeader,
     UpgradeTower, UpgradeCastle, UpgradeTownArcher, UpgradeUnit, Replay, BuyHero, BuyTower, BuyLeader, BuyBanner, BuyFlag, BuyTreasure,
     BuySummonGem, BuyBlackMarket, BuyChest, UpgradeTreasure, PromoteHero, PromoteTower, PromoteLeader, PromoteUnit, UseSkillPoint,
     CraftEquipment);

ENUM(QuestCategory, Daily, Weekly, Chapter);

class DataQuest : public Asset {
 public:
  std::string questId;
  QuestType questType = QuestType::Battle;
  QuestCategory questCategory = QuestCategory::Daily;
  std::string header;
  std::string description;
  // The target; for UseCoin a percent of the coins that the player's wave pays.
  int questAmount = 1;
  Sprite icon;

  FIELDS(questId, questType, questCategory, header, description, questAmount, icon);
};

class DataQuestReward : public Asset {
 public:
  std::string rewardId;
  // CoinValue is a percent here too.
  std::vector<ItemPack> rewardList;

  FIELDS(rewardId, rewardList);
};

class DataChapterQuest : public Asset {
 public:
  std::string header;
  std::string description;
  // Paired by position.
  std::vector<const DataQuest*> questList;
  std::vector<const DataQuestReward*> questRewardList;
  // For claiming all of them.
  const DataQuestReward* chapterReward = nullptr;

  FIELDS(header, description, questList, questRewardList, chapterReward);
};

// Whether a book hears of this kind of deed at all.
constexpr bool IsCountedIn(QuestCategory book, QuestType type) {
  using enum QuestType;
  if (type == BuyFlag || type == BuyBlackMarket || type == CraftEquipment) return false;
  return book == QuestCategory::Chapter || type <= (book == QuestCategory::Weekly ? UpgradeUnit : UpgradeTownArcher);
}
