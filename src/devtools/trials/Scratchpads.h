#pragma once

#include <string>
#include <vector>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/data/Fields.h"

// Trials that only hold values, for a developer to read from the code that is being tried.

struct N_TestVal : Component {
  bool isTest = false;
  float speedUnitFactor = 2, multiplyDamageSame_E = 0, multiplyDamageWin_E = 0.5f, multiplyDamageLose_E = -0.5f;
  FIELDS(isTest, speedUnitFactor, multiplyDamageSame_E, multiplyDamageWin_E, multiplyDamageLose_E);
};

struct J_TestEndWave : Component {
  BattleMode battleMode = BattleMode::Wave;
  FIELDS(battleMode);
};

struct J_TestEnemy : Component {
  std::string unitName;
  FIELDS(unitName);
};

struct J_TestMemory : Component {
  bool isActiveNList = false, isActiveIntervalNList = false;
  float interval = 0;
  std::vector<int> list;
  FIELDS(isActiveNList, isActiveIntervalNList, interval, list);
};

struct J_TestDataPromote : Component {
  std::string tierI, tierII, tierIII;
  FIELDS(tierI, tierII, tierIII);
};

struct J_TestPowerUnit : Component {
  float levelInput = 1, powerResult = 0, powerInput = 0, levelResult = 0;
  FIELDS(levelInput, powerResult, powerInput, levelResult);
};

struct J_TreasureReader : Component {
  std::vector<std::string> TreasureBuff;
  FIELDS(TreasureBuff);
};

struct J_dirr : Component {
  std::string keyCode, prefab;
  FIELDS(keyCode, prefab);
};

struct TestChangeSkeleton : Component {
  std::string Archer, Knight;
  FIELDS(Archer, Knight);
};

struct J_TestDataIn : Component {
  int A = 20;
  FIELDS(A);
};

struct TestBalanceControl : Component {
  std::vector<int> amount;
  FIELDS(amount);
};

struct T_TestLevelUpFast : Component {
  int from = 0, to = 0;
  FIELDS(from, to);
};

struct TestDataParent {
  int a = 0;
  std::string b;
  FIELDS(a, b);
};

struct TestData : TestDataParent {
  int c = 0;
  std::string d;
  FIELDS_AFTER(TestDataParent, c, d);
};

struct TestSe {
  int testSe = 0, test2 = 0;
  FIELDS(testSe, test2);
};

// Shows how the inspector writes a number, a record and a derived record.
struct testInspec : Component {
  int test = 0;
  TestSe record;
  TestData derived;
  FIELDS(test, record, derived);
};
