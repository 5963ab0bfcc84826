#pragma once

#include "definitions/remote/ABTestBase.h"

class DataSummonedUnit;
class DataUnlockWaveUnit;

// Lets enemies appear in other waves than their definitions say.
class ABBalanceWaveUnit : public ABTestCaseBase {
 public:
  const DataUnlockWaveUnit* configA = nullptr;
  const DataUnlockWaveUnit* configB = nullptr;

  ABBalanceWaveUnit() : ABTestCaseBase(RemoteConfigKey::ENEMY_UNLOCK_WAVE) {}

  int GetUnlockWaveOverride(const DataSummonedUnit& enemy) const;
};

// Makes late waves harder (A) or easier (B).
class ABBalancePowerWave : public ABTestCaseBase {
 public:
  ABBalancePowerWave() : ABTestCaseBase(RemoteConfigKey::ENEMY_POWER_WAVE) {}

  // The percent that a wave's power gets on top.
  static float BonusPercent(ABCase abCase, int wave);
};

// Makes all heroes but the cheapest dearer (A), or gives them all one price (B).
class ABBalanceHeroPrice : public ABTestCaseBase {
 public:
  ABBalanceHeroPrice() : ABTestCaseBase(RemoteConfigKey::HERO_PRICE) {}

  int GetCost(int oldCost) const;
};

class ABBalanceDailyReward : public ABTestCaseBase {
 public:
  ABBalanceDailyReward() : ABTestCaseBase(RemoteConfigKey::DAILY_REWARD) {}

  bool IsUnHide() const { return caseIndex == ABCase::A; }
  bool CanClaimMiss() const { return caseIndex == ABCase::B; }
};

// The formulas' way to the tests that change the balance.
class ABBalanceController : public Component {
 public:
  static inline Ref<ABBalanceController> Instance;

  Ref<ABBalanceWaveUnit> balanceWaveUnit;
  Ref<ABBalancePowerWave> balancePowerWave;
  Ref<ABBalanceHeroPrice> balanceHeroPrice;
  Ref<ABBalanceDailyReward> balanceDailyReward;
  Ref<ABTestValueBase> balancePowerWaveMod;
  Ref<ABTestValueBase> priceMod;
  Ref<ABTestValueBase> costUpgrade;
  Ref<ABTestValueBase> costPromote;

  void OnCreate() override { Instance = this; }

  // The test in that field, but only if it changes anything for this player.
  template <class Test>
  static const Test* InForce(Ref<Test> ABBalanceController::* field) {
    const Test* test = Instance ? (Instance.Get()->*field).Get() : nullptr;
    return test && !test->IsDefault() ? test : nullptr;
  }

  // The first wave in which this player meets the enemy.
  static int UnlockWaveOf(const DataSummonedUnit& enemy);
};
