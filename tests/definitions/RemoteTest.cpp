/*
 * Puts remote values into a cloud store, starts the engine on them and compares formulas before
 * and after the values arrive. The formulas are read through the same static calls the game uses,
 * so a change shows that a remote test has really reached its formula. Time has to run between the
 * two readings, since the values come only while the engine runs. Unreadable values and a missing
 * connection must leave the baseline.
 */
#include "cloud/device/DeviceCloud.h"
#include "cloud/host/Store.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "definitions/remote/ABBalanceController.h"
#include "definitions/remote/RemoteSwitches.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/units/DataPlayerHero.h"
#include "definitions/units/DataSummonedUnit.h"
#include "definitions/waves/DataUnlockWaveUnit.h"
#include "engine/data/Json.h"
#include "game/scenes/DefinitionScenes.h"
#include "support/EngineTest.h"

namespace {

class RemoteTest : public EngineTest {
 protected:
  // The order matters: the engine is restarted first, then the values and the fault are set on the
  // one database file, and only then are the remote tests added. They are not fetched yet on
  // return, so the caller can still read the baseline.
  void StartWithServerValues(const Json& values, bool offline = false) {
    RestartEngine();
    const std::filesystem::path file = TempFolder() / "cloud.sqlite";
    cloud::Store(file).Put({"remote_config", "values"}, values);
    cloud::Device(file).client.faults.offline = offline;
    AddRemoteTests(Root());
  }

  // Price of a first purchase in whole coins. With the default unit price of 700 a first tier form
  // costs 7000 at the baseline, a second tier one 20.
  static int PriceOf(const char* id, float unitPrice = 700) {
    return FormulaCurrency::GetCostUnitFirstPurchase(*Assets::Load<DataUnitTier>(id), unitPrice, id);
  }
};

TEST_F(RemoteTest, EachTestChangesItsFormulaOnceTheValuesHaveCome) {
  // Read before any remote value is set, so the row that doubles it needs no fixed number.
  const int levelPrice = FormulaCurrency::GetCostUpgradeUnit(UnitType::Hero, 1);
  const struct {
    Json values;
    int (*formula)();
    // Modifiers are added to one: 0.2 makes 8400 of 7000, and -0.5 makes 10 of 20. For h004t1c1
    // the option of HeroPrice gives 32000 instead, although the same modifier is set. Values may
    // be JSON strings or numbers.
    int before, after;
  } cases[] = {
      {{{"EnemyPowerWave", "A"}}, [] { return static_cast<int>(FormulaEnemyWave::AddPowerWaveRange(600)); }, 15, 30},
      {{{"EnemyPowerWave", "B"}}, [] { return static_cast<int>(FormulaEnemyWave::AddPowerWaveRange(200000)); }, 240, 145},
      {{{"EnemyPowerWaveMod", "0.5"}}, [] { return static_cast<int>(FormulaEnemyWave::ModPowerWave(100, 1)); }, 100, 150},
      {{{"HeroPrice", "A"}, {"UnitPriceMod", "0.2"}}, [] { return PriceOf("h004t1c1"); }, 7000, 32000},
      {{{"HeroPrice", "A"}, {"UnitPriceMod", "0.2"}}, [] { return PriceOf("w001t1c1"); }, 7000, 8400},
      {{{"HeroPrice", "B"}}, [] { return PriceOf("h004t1c1"); }, 7000, 10000},
      {{{"UnitCostPromoteMod", "-0.5"}}, [] { return PriceOf("h004t2c1"); }, 20, 10},
      {{{"UnitCostUpgradeMod", 1}}, [] { return FormulaCurrency::GetCostUpgradeUnit(UnitType::Hero, 1); }, levelPrice, 2 * levelPrice},
      {{{"UnlockFreeAutoBattle", 12}}, [] { return RemoteUnlockAutoBattleFree::Instance->waveUnlock; }, 70, 12},
      {{{"Nav_Skip_Levelup", "True"}}, [] { return int{RemoteNavSkipBtn::Instance->GetSkipBtn(PhaseNavigator::LevelUp)}; }, 1, 0},
  };
  for (const auto& [values, formula, before, after] : cases) {
    SCOPED_TRACE(values.dump());
    StartWithServerValues(values);
    // Still the baseline, as no time has run since the start.
    EXPECT_EQ(formula(), before);
    RunSeconds(1);
    EXPECT_EQ(formula(), after);
  }
}

TEST_F(RemoteTest, AnUnreadableValueLeavesOnlyItsOwnTestAtTheBaseline) {
  // The comma and the word can't be read, which makes the two warnings. The third value is good
  // and doubles the promotion price from 20 to 40.
  StartWithServerValues({{"UnitPriceMod", "0,2"}, {"Nav_Skip_Levelup", "perhaps"}, {"UnitCostPromoteMod", "1"}});
  RunSeconds(1);
  EXPECT_EQ(PriceOf("h004t1c1"), 7000);
  EXPECT_EQ(PriceOf("h004t2c1"), 40);
  EXPECT_EQ(TakeWarnings().size(), 2u);
}

TEST_F(RemoteTest, WithoutAConnectionOnlyAManualOptionLeavesTheBaseline) {
  StartWithServerValues({{"HeroPrice", "B"}}, true);
  const DataSummonedUnit& enemy = *Assets::Load<DataSummonedUnit>("e002");
  DataUnlockWaveUnit config;
  // The same enemy stands here twice and the later entry holds, so it appears at 40 and not at 30.
  // The entry without a unit must be passed over.
  config.modifyWaveUnlocks = {{&enemy, 30}, {&enemy, 40}, {nullptr, 50}};
  ABBalanceWaveUnit& test = *ABBalanceController::Instance->balanceWaveUnit;
  test.configA = &config;
  test.manualOption = "A";
  RunSeconds(1);
  EXPECT_EQ(PriceOf("h004t1c1"), 7000);
  const auto appearsIn = [&](int wave) {
    // Exactly one, so an enemy listed twice would fail as well.
    return std::ranges::count(ReadDataAllSummonedStore::Instance().ListUnlock(enemy.unitGenre, wave), &enemy) == 1;
  };
  EXPECT_FALSE(appearsIn(39));
  EXPECT_TRUE(appearsIn(40));

  // Once disabled, the test gives way to the unlock wave of the asset itself.
  test.isDisable = true;
  EXPECT_TRUE(appearsIn(enemy.unitUnlockWave));
}

}  // namespace
