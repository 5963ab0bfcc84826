/*
 * Lets a headless player fight three lands in each of four seeded games, playing waves beforehand
 * until its summed power reaches what the land recommends, and asks that most of these battles are
 * won.
 */
#include "battle/phases/BattleModeSetting.h"
#include "battle/waves/T_WaveControl.h"
#include "definitions/lands/WorldMapLandData.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "support/GameTest.h"

namespace {

using LandBalanceTest = GameTest;

TEST_F(LandBalanceTest, WhoeverHasTheRecommendedPowerUsuallyWinsALand) {
  constexpr std::array kLands{"land01", "land02", "land03"};
  constexpr int kPlayers = 4;
  int won = 0;
  for (int seed = 1; seed <= kPlayers; ++seed) {
    // A folder for each seed, so that no game starts from another's progress.
    RestartGame({.dataFolder = TempFolder() / std::to_string(seed), .seed = seed});
    HeadlessPlayer player;
    for (const char* id : kLands) {
      const WorldMapLandData& land = *DataWorldMapPoints::Instance().Find(id);
      while (BattleModeSetting::SumPlayerPower() < land.GetPowerRecommended_2()) player.PlayUntil(T_WaveControl::CurrentWave() + 1);
      won += player.PlayBattle(land).won;
    }
  }
  // Three quarters of 4 * 3 battles, so at least 9 of the 12 must be won.
  EXPECT_GE(won, kPlayers * std::ssize(kLands) * 3 / 4);
}

}  // namespace
