/*
 * Lets a headless player work through the game and then fight world bosses, to see that their
 * strength fits the progress at which they are met. One test takes players who have just unlocked
 * a boss, the other takes players who have reached the power shown for a round. Each career starts
 * in a data folder of its own with a fixed seed.
 */
#include <fmt/format.h>

#include "battle/phases/BattleModeSetting.h"
#include "bosses/WorldBossTest.h"
#include "bosses/progress/PlayerBattleWorldBoss.h"
#include "devtools/headless/HeadlessPlayer.h"

namespace {

struct Meeting {
  size_t boss;
  int seed;

  friend std::ostream& operator<<(std::ostream& out, const Meeting& meeting) {
    // This text becomes the test's name, so it may hold only letters and digits.
    return out << "Boss" << meeting.boss << "Seed" << meeting.seed;
  }
};

struct BossBalanceTest : WorldBossTest, testing::WithParamInterface<Meeting> {
  static bool WinsInAFewTries(HeadlessPlayer& player, const DataWorldBoss& boss, int round) {
    constexpr int kTries = 3;
    // Rounds count from 0 here and from 1 in the printed line.
    PlayerBattleWorldBoss::SetProgress(boss.ID(), round);
    for (int attempt = 0; attempt < kTries; ++attempt) {
      const BattleReport report = player.PlayBattle(boss);
      fmt::print("{}, round {}: {} in {:.0f} s, castle {:.0f} %\n", boss.Name(), round + 1, report.won ? "won" : "lost", report.seconds,
                 100 * report.castleHealth);
      if (report.won) return true;
    }
    return false;
  }
};

TEST_P(BossBalanceTest, WhoeverHasJustReachedABossWinsItsFirstRoundAndNotItsFifth) {
  RestartGame({.dataFolder = TempFolder() / "career", .seed = GetParam().seed});
  const DataWorldBoss& boss = *ReadDataWorldBoss::Instance().GetWB(GetParam().boss);
  HeadlessPlayer player;
  player.PlayUntil(boss.worldBossGrowth.waveUnlock);
  EXPECT_TRUE(WinsInAFewTries(player, boss, 0));
  // False means that all three tries were lost.
  EXPECT_FALSE(WinsInAFewTries(player, boss, 4));
}

TEST_F(WorldBossTest, BalanceWhoeverHasTheShownPowerUsuallyWins) {
  // The boss and its round, the weakest first.
  constexpr std::pair<size_t, int> kFights[]{{0, 1}, {0, 3}, {1, 1}, {1, 3}};
  constexpr int kPlayers = 4;
  int won = 0;
  for (int seed = 1; seed <= kPlayers; ++seed) {
    RestartGame({.dataFolder = TempFolder() / std::to_string(seed), .seed = seed});
    HeadlessPlayer player;
    for (const auto& [index, round] : kFights) {
      const DataWorldBoss& boss = *ReadDataWorldBoss::Instance().GetWB(index);
      // Power is gained by playing on, one wave at a time. The fights must stay sorted by
      // strength, since a player who has grown for a hard one cannot go back for an easier one.
      while (BattleModeSetting::SumPlayerPower() < static_cast<float>(boss.worldBossGrowth.GetPowerWorldBoss(round)))
        player.PlayUntil(T_WaveControl::CurrentWave() + 1);
      PlayerBattleWorldBoss::SetProgress(boss.ID(), round);
      won += player.PlayBattle(boss).won;
    }
  }
  // Four players with four fights each make 16, of which 12 must be won.
  EXPECT_GE(won, kPlayers * std::ssize(kFights) * 3 / 4);
}

INSTANTIATE_TEST_SUITE_P(Bosses, BossBalanceTest,
                         testing::Values(Meeting{0, 1}, Meeting{0, 2}, Meeting{0, 3}, Meeting{1, 1}, Meeting{1, 2}),
                         testing::PrintToStringParamName());

}  // namespace
