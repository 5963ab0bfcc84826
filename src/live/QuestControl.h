#pragma once

#include <array>

#include "definitions/quests/DataQuest.h"
#include "definitions/types/Enums.h"
#include "player/saving/IFetchData.h"

class QuestBook;

// Hears of everything that the player does, and passes it on to the three quest books.
class QuestControl : public FetchDataBase {
 public:
  static inline Ref<QuestControl> Instance;

  // In the order of QuestCategory.
  std::array<Ref<QuestBook>, 3> books;

  void OnCreate() override;
  void OnClodDataLoaded() override;

  // Any normal wave, however it ended; one that was a replay; a new one that was won.
  void CheckBattle() { Report(QuestType::Battle); }
  void CheckReplay() { Report(QuestType::Replay); }
  void CheckWin();

  void CheckUseCoin(int amount) { Report(QuestType::UseCoin, amount); }
  void CheckUseCrystal(int amount) { Report(QuestType::UseCrystal, amount); }
  void CheckUseSkillPoint(int amount) { Report(QuestType::UseSkillPoint, amount); }

  void CheckUpgradeHero(int levels) { ReportUpgrade(QuestType::UpgradeHero, levels); }
  void CheckUpgradeLeader(int levels) { ReportUpgrade(QuestType::UpgradeLeader, levels); }
  void CheckUpgradeTower(int levels) { ReportUpgrade(QuestType::UpgradeTower, levels); }
  void CheckUpgradeCastle(int levels) { ReportUpgrade(QuestType::UpgradeCastle, levels); }
  void CheckUpgradeTownArcher(int levels) { ReportUpgrade(QuestType::UpgradeTownArcher, levels); }
  void CheckUpgradeTreasure() { Report(QuestType::UpgradeTreasure); }

  void CheckBuyHero() { Report(QuestType::BuyHero); }
  void CheckBuyTower() { Report(QuestType::BuyTower); }
  void CheckBuyLeader() { Report(QuestType::BuyLeader); }
  void CheckBuyBanner() { Report(QuestType::BuyBanner); }
  void CheckBuyTreasure() { Report(QuestType::BuyTreasure); }
  void CheckBuySummonGem() { Report(QuestType::BuySummonGem); }
  void CheckBuyChest() { Report(QuestType::BuyChest); }

  void CheckPromoteHero() { ReportPromotion(QuestType::PromoteHero); }
  void CheckPromoteTower() { ReportPromotion(QuestType::PromoteTower); }
  void CheckPromoteLeader() { ReportPromotion(QuestType::PromoteLeader); }

  // The heroes, towers and leaders of that element on the castle.
  static int CheckUnitElement(Elements element);

 private:
  void Report(QuestType type, int amount = 1);
  void ReportUpgrade(QuestType type, int levels);
  void ReportPromotion(QuestType type);
};
