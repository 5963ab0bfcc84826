#include "live/WaveReward.h"

#include "definitions/formulas/FormulaCurrency.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/GameTest.h"

namespace {

using WaveRewardTest = GameTest;

TEST_F(WaveRewardTest, BossWavesPayDoubleCrystalsAndLuckAddsItsShare) {
  struct Case {
    int wave;
    float chance;
    int crystals;
  };
  WaveReward& reward = *WaveReward::Instance;
  CurrencyStorages& wallet = *CurrencyStorages::Instance;
  reward.percentAddCrystal = 50;
  reward.percentAddCoin = 12.5f;
  for (const Case c : {Case{7, 0, 1}, {10, 0, 2}, {7, 100, 1}, {10, 100, 3}}) {
    const StarterCurrency before = wallet.mainCurrency;
    reward.chanceExtraCoin = reward.chanceExtraCrystal = c.chance;
    reward.RewardEndNormalWave(c.wave);
    EXPECT_EQ(wallet.Crystal() - before.Crystal, c.crystals) << c.wave;
    EXPECT_EQ(wallet.Coin() - before.Coin, c.chance > 0 ? FormulaCurrency::GetPoolCoinInWave(c.wave) / 8 : 0) << c.wave;
  }
}

}  // namespace
