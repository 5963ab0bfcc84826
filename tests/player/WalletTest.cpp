#include "app/debug/Tester.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "engine/ui/Widgets.h"
#include "player/wallet/CurrencyStorages.h"
#include "player/wallet/CurrencyTime.h"
#include "player/wallet/LevelControl.h"
#include "player/wallet/UICurrency.h"
#include "support/EngineTest.h"

using namespace std::chrono_literals;

namespace {

class WalletTest : public EngineTest {
 protected:
  static void HandOver(const FB_Currency& currency) {
    FB_SaveData document;
    document.Currency = currency;
    SaveDataController::SetTemporarySave(std::move(document));
  }
  void Load(const FB_Currency& currency) {
    HandOver(currency);
    wallet.OnClodDataLoaded();
  }
  static FB_SaveData& Document() { return *SaveDataController::TemporarySave(); }

  CurrencyStorages& wallet = Root().AddChild<CurrencyStorages>("Wallet");
};

TEST_F(WalletTest, CoinsAreBoostedRoundedToEvenAndCapped) {
  Load({});
  wallet.goldBoost = 50;
  wallet.goldKill = 2;
  wallet.AddCoin(7, Gain::Loot);
  EXPECT_EQ(wallet.Coin(), 12);
  wallet.AddCoin(7, Gain::Gift);
  EXPECT_EQ(wallet.Coin(), 19);
  wallet.RemoveGlobalBuff();
  wallet.AddCoin(7, Gain::Loot);
  EXPECT_EQ(wallet.Coin(), 26);

  Load({.Coin = CurrencyStorages::MaxCoin - 6});
  wallet.AddCoin(10, Gain::Loot);
  EXPECT_EQ(wallet.Coin(), CurrencyStorages::MaxCoin);
}

TEST_F(WalletTest, GiftsArriveWholeAndTheRestStopsAtThePursesCap) {
  const struct {
    int before;
    Gain gain;
    int arriving;
  } cases[] = {{5, Gain::Loot, 10},     {95, Gain::Loot, 5},  {100, Gain::Loot, 0},
               {120, Gain::Loot, 0},    {95, Gain::Gift, 10}, {INT_MAX - 10, Gain::Gift, 10},
               {INT_MAX, Gain::Loot, 0}};
  for (const auto& [before, gain, arriving] : cases) {
    Load({.Crystal = before});
    wallet.AddCurrency(CostType::Crystal, 10, gain);
    EXPECT_EQ(wallet.Crystal(), before + arriving);
    EXPECT_EQ(wallet.currencyStack.Crystal, arriving) << "only what has arrived counts as received";
  }
}

TEST_F(WalletTest, APaymentTakesAllOrNothingAndReachesTheDocument) {
  for (const CostType type :
       {CostType::Coin, CostType::Crystal, CostType::SkillPoint, CostType::Exp, CostType::BlackCrystal, CostType::MinerTicket}) {
    SCOPED_TRACE(EnumName(type));
    Load({.Coin = 9, .Crystal = 9, .BlackCrystal = 9, .MinerTicket = 9, .Level = 1, .EXP = 9, .SkillPoint = 9});
    const StarterCurrency before = wallet.mainCurrency;
    EXPECT_FALSE(wallet.PayCostCurrency(type, 10));
    EXPECT_EQ(wallet.mainCurrency, before);

    EXPECT_TRUE(wallet.PayCostCurrency(type, 9));
    wallet.OnClodDataLoaded();
    EXPECT_EQ(wallet.GetCurrentCurrency(type), 0);
  }
  EXPECT_FALSE(wallet.PayCostCurrency(CostType::AutoBattle, 1));
}

TEST_F(WalletTest, OneCoinShortIsShortWhereAFloatCannotTell) {
  Load({.Coin = 16'777'216});
  EXPECT_FALSE(wallet.PayCostCurrency(CostType::Coin, 16'777'217));
  EXPECT_FALSE(wallet.CheckEnoughCurrency(CostType::Coin, 16'777'216.25));
  EXPECT_EQ(wallet.Coin(), 16'777'216);
}

TEST_F(WalletTest, ATestersFreeCurrencyIsNeitherNeededNorTaken) {
  Load({.Crystal = 3});
  Root().Add<Tester>().freeCurrency.isFreeCrystal = true;
  EXPECT_TRUE(wallet.PayCostCurrency(CostType::Crystal, 50));
  EXPECT_TRUE(wallet.PayCostCurrency(CostType::BlackCrystal, 50));
  EXPECT_FALSE(wallet.PayCostCurrency(CostType::Coin, 50));
  EXPECT_EQ(wallet.Crystal(), 3);
}

TEST_F(WalletTest, BalancesNeverEnterAnotherDocument) {
  Load({.Coin = 5000});
  HandOver({.Coin = 7});
  wallet.SaveAllCurrency();
  wallet.PayCostCurrency(CostType::Coin, 1);
  EXPECT_EQ(Document().Currency.Coin, 7);
}

TEST_F(WalletTest, TheReceivedTotalsGoOnFromTheDocumentAndGiveEachBattleItsCoins) {
  HandOver({});
  Document().TotalCoinReceive = 9000;
  wallet.OnClodDataLoaded();
  wallet.AddCoin(300, Gain::Loot);
  wallet.PayCostCurrency(CostType::Coin, 100);
  EXPECT_EQ(Document().TotalCoinReceive, 9300);
  EXPECT_EQ(wallet.CalculateCoinReward(), 300);
  EXPECT_EQ(wallet.CalculateCoinReward(), 0);
}

TEST_F(WalletTest, TheExchangeTakesNoCoinsForACrystalThatDoesNotFit) {
  Load({.Coin = 25'000, .Crystal = 99});
  wallet.ExchangeCoinToCrystal();
  wallet.ExchangeCoinToCrystal();
  EXPECT_EQ(wallet.Coin(), 15'000);
  EXPECT_EQ(wallet.Crystal(), 100);
}

TEST_F(WalletTest, ExperienceBecomesLevelsAndSkillPoints) {
  const auto needed = [](float level) { return FormulaCurrency::GetEXPLevelUp(level); };
  Load({.Level = 4});
  wallet.OnPlayingPhase();
  wallet.AddEXP(needed(4) - 1);
  EXPECT_EQ(wallet.Level(), 4);
  wallet.AddEXP(needed(5) + needed(6) + 11);
  EXPECT_EQ(wallet.SumWaveExp, needed(4) + needed(5) + needed(6) + 10);
  EXPECT_EQ(Document().Currency.Level, 7);
  EXPECT_EQ(Document().Currency.SkillPoint, 3);
  EXPECT_EQ(Document().Currency.EXP, 10);

  Load({.Level = 0, .EXP = static_cast<float>(needed(1))});
  EXPECT_EQ(wallet.Level(), 2);

  Load({.Level = 1, .EXP = 3e38f});
  EXPECT_EQ(wallet.Level(), 1'000'000) << "absurd experience must not hang the load";
}

TEST_F(WalletTest, ASmallBoostOfExperienceAddsUp) {
  Load({.Level = 100});
  wallet.expBoost = 3;
  for (int kill = 0; kill < 100; ++kill) wallet.AddEXP(4);
  EXPECT_EQ(wallet.SumWaveExp, 412);
}

TEST_F(WalletTest, TheTopBarFollowsTheWallet) {
  auto& bar = Root().Add<UICurrency>();
  bar.CoinText = &AddText(Root(), "", {}, {});
  bar.CrystalText = &AddText(Root(), "", {}, {});
  bar.LevelText = &AddText(Root(), "", {}, {});
  auto& experience = Root().Add<LevelControl>();
  experience.fillBar = &AddImage(Root(), {});
  RunFrames();

  Load({.Coin = 1200, .Crystal = 12, .EXP = static_cast<float>(FormulaCurrency::GetEXPLevelUp(1)) / 4});
  wallet.PayCostCurrency(CostType::Coin, 300);
  RunSeconds(1);
  EXPECT_EQ(bar.CoinText->text, "900");
  EXPECT_EQ(bar.CrystalText->text, "12/100");
  EXPECT_EQ(bar.LevelText->text, "1");
  EXPECT_NEAR(experience.fillBar->fill, 0.25f, 0.001f);
}

TEST_F(WalletTest, LandsPayWholeMinutesSinceTheLastCollection) {
  Load({});
  auto& lands = Root().Add<CurrencyTime>();
  Document().TimeCollectResourceLand = DateTime::UtcNow() - 2h - 30min - 50s;
  lands.OnClodDataLoaded();
  lands.UpdateCurrencyTime(std::array{Cost(CostType::Coin, 3), Cost(CostType::Coin, 7), Cost(CostType::Crystal, 1)});

  lands.OnClickCollectCurrency();
  const DateTime collected = DateTime::UtcNow();
  DateTime::ShiftVirtualClock(59s);
  lands.OnClickCollectCurrency();
  EXPECT_EQ(wallet.Coin(), 1500);
  EXPECT_EQ(wallet.Crystal(), 150);
  EXPECT_EQ(Document().TimeCollectResourceLand, collected);

  DateTime::ShiftVirtualClock(1h);
  lands.UpdateCurrencyTime(std::array{Cost(CostType::Coin, 20)});
  DateTime::ShiftVirtualClock(1h);
  lands.OnClickCollectCurrency();
  EXPECT_EQ(wallet.Coin(), 1500 + 600 + 1200) << "a new rate counts from then on";
}

TEST_F(WalletTest, LandsPayForTimeThatHasPassedWhateverTheClockSaysMeanwhile) {
  for (const TimeSpan wrongBy : {TimeSpan(48h), TimeSpan(-72h), TimeSpan(-490'000h)}) {
    SCOPED_TRACE(wrongBy / 1h);
    Load({});
    auto& lands = Root().Add<CurrencyTime>();
    Document().TimeCollectResourceLand = DateTime::UtcNow();
    Document().LandIncome = {};
    const auto collectAfter = [&](TimeSpan time) {
      lands.OnClodDataLoaded();
      lands.UpdateCurrencyTime(std::array{Cost(CostType::Coin, 1)});
      DateTime::ShiftVirtualClock(time);
      const int64_t before = wallet.Coin();
      lands.OnClickCollectCurrency();
      return wallet.Coin() - before;
    };
    DateTime::ShiftVirtualClock(wrongBy);
    collectAfter(0h);
    EXPECT_EQ(collectAfter(5h), 300);
    DateTime::ShiftVirtualClock(-wrongBy);
    EXPECT_EQ(collectAfter(0h), 0);
    EXPECT_EQ(collectAfter(15h), 900);
  }
}

}  // namespace
