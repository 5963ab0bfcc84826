// What the rewards do at the end of a battle against a world boss.

#include "app/panels/UIPanelController.h"
#include "battle/hud/UIFailPanel.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveConfig.h"
#include "bosses/battle/ModuleWorldBossWave.h"
#include "bosses/progress/ExtensionWorldBossReward.h"
#include "bosses/progress/PlayerBattleWorldBoss.h"
#include "bosses/screens/UIEndBattleWorldBoss.h"
#include "bosses/unit/BossUnit.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "live/WaveReward.h"

void WaveReward::RewardEndWorldBossWave(bool isLose) {
  const CloneDataBossUnit& boss = *T_WaveControl::instance->waveConfig->currentWorldBoss;
  // The reward is that of the round just fought, so the count comes after it.
  AddItemWorldBoss(boss.definition, 100 - boss.BossUnit().PercentCurrentHP());
  (isLose ? PlayerBattleWorldBoss::AddLoseProgress : PlayerBattleWorldBoss::AddProgress)(boss.definition.ID());
}

void WaveReward::AddItemWorldBoss(const DataWorldBoss& boss, float percentDamage) {
  constexpr float kWorthAReward = 60;
  if (percentDamage > kWorthAReward) {
    UIPanelController::Instance->endBattleWorldBoss->DisplayBossReward(
        boss, percentDamage >= 100, ExtensionWorldBossReward::ItemsReward(boss, percentDamage, /*isRandom=*/true));
  } else if (UIFailPanel::Instance) {
    UIFailPanel::Instance->OpenForBoss(boss.Name(), percentDamage / 100, [&boss] { ModuleWorldBossWave::Fight(boss); });
  }
}
