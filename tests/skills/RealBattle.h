#pragma once

#include "battle/castle/CastleUnit.h"
#include "battle/castle/ManaPlayer.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/CloneDataHeroUnit.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/abilities/DataTypeSkill.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/units/DataUnitTier.h"
#include "player/units/MyPurchasedController.h"
#include "skills/casting/ISkillControl.h"
#include "support/GameTest.h"

// The whole game, with a castle on which every hero's place is open.
class RealBattle : public GameTest {
 protected:
  static constexpr int kPlaceOfCopies = 7;

  RealBattle() { OpenEveryPlace(); }

  static void OpenEveryPlace() { CastleUpgradeControl::Instance->JustLevelUp(110); }
  static HeroCollectorControl& Heroes() { return *HeroCollectorControl::Instance; }
  static TowerCollectorControl& Towers() { return *TowerCollectorControl::Instance; }
  static CastleUnit& Castle() { return *T_WaveControl::instance->playerCastle(); }

  static CloneBase& Place(TierUnitCollector& row, std::string_view id, int place) {
    const DataUnitTier& unit = *DataUnitQuery::FindUnit(id, row.Kind());
    MyPurchasedController::Instance->PurchasedUnit(unit, 0);
    EXPECT_TRUE(row.Equip(unit, place));
    return *row.slots[place]->current;
  }
  static CloneDataHeroUnit& Hire(std::string_view id, int place) { return static_cast<CloneDataHeroUnit&>(Place(Heroes(), id, place)); }

  static void CastAtOnce(const CloneDataHeroUnit& hero) {
    hero.ISkillControl()->TryGetActiveSkill()->SetCooldownTimeLeft(0);
    hero.ISkillControl()->OnMouseDown();
  }

  static void StartWave(int wave) {
    T_WaveControl::SetCurrentWave(wave);
    T_WaveControl::instance->StartBattle();
  }
  void LeaveBattle() {
    T_WaveControl::instance->ExitBattle();
    ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }));
  }
};
