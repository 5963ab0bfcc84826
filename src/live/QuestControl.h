#pragma once

#include "engine/core/Component.h"

// Counts what the player does towards quests. There are no quests yet, so no scene has one.
class QuestControl : public Component {
 public:
  static inline Ref<QuestControl> Instance;

  void CheckBattle() {}
  void CheckReplay() {}
  void CheckWin() {}
  void CheckUseCoin(int /*amount*/) {}
  void CheckUseCrystal(int /*amount*/) {}
  void CheckUseSkillPoint(int /*amount*/) {}
  void CheckUpgradeCastle(int /*levels*/) {}
  void CheckUpgradeTownArcher(int /*levels*/) {}
  void CheckUpgradeHero(int /*levels*/) {}
  void CheckUpgradeTower(int /*levels*/) {}
  void CheckBuyHero() {}
  void CheckBuyTower() {}
  void CheckPromoteHero() {}
  void CheckPromoteTower() {}
  void CheckUpgradeLeader(int /*levels*/) {}
  void CheckBuyLeader() {}
  void CheckPromoteLeader() {}
  void CheckBuyBanner() {}
};
