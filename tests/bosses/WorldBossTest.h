/*
 * Gives tests of world bosses the steps they share. Fight raises the castle, closes the panels and
 * starts the battle, and returns the boss that the other helpers wound or outlast. All of it works
 * on the running game's single instances, so a returned reference is good only for the current
 * fight.
 */
#pragma once

#include "app/helpers/JMath.h"
#include "app/panels/UIPanelController.h"
#include "battle/castle/CastleUnit.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveConfig.h"
#include "bosses/battle/ModuleWorldBossWave.h"
#include "bosses/unit/BossUnit.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/stores/ReadDataWorldBoss.h"
#include "support/GameTest.h"

// A new player, who may pick a fight with a world boss at any time.
class WorldBossTest : public GameTest {
 protected:
  static const DataWorldBoss& FireDemon() { return *ReadDataWorldBoss::Instance().GetWB(0); }
  static const DataWorldBoss& MistWalker() { return *ReadDataWorldBoss::Instance().GetWB(1); }
  static CastleUnit& Castle() { return *T_WaveControl::instance->playerCastle(); }

  static CloneDataBossUnit& Fight(const DataWorldBoss& boss) {
    // High enough to take any one blow.
    constexpr int kCastleLevel = 300;
    CastleUpgradeControl& castle = *CastleUpgradeControl::Instance;
    // JustLevelUp takes a number of levels to add, so level 1 gets 299. A castle that is already
    // high enough is left alone in later fights.
    if (castle.Level() < kCastleLevel) castle.JustLevelUp(kCastleLevel - castle.Level());
    UIPanelController::Instance->CloseAllPanel();
    ModuleWorldBossWave::Fight(boss);
    return *T_WaveControl::instance->waveConfig->currentWorldBoss;
  }

  // Of the health that it has left.
  static void Wound(CloneDataBossUnit& boss, float percent) {
    BossUnit& body = boss.BossUnit();
    body.UnitForceDamaged(JMath::JRoundToInt(body.currentHealth * percent / 100), true);
  }

  // Heals through negative damage: 40 of 100 gives -60.
  static void MendCastle() { Castle().CalcCurrentHPIncomeDMG(Castle().currentHealth - Castle().MaxHP()); }

  [[nodiscard]] static bool RunUntilBackHome() {
    return RunUntil([] { return GameState::Is(StateGame::PreparePhase); }, 15);
  }
};
