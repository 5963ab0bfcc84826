#include <cstdlib>

#include "engine/data/Files.h"
#include "engine/play/Play.h"
#include "game/Game.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/GameTest.h"

namespace {

// The whole game runs in this process, and a second one, started as a player would start it, shares its cloud file.
class TwoGamesTest : public GameTest {
 protected:
  bool SecondGamePlays(const std::string& script) const {
    ReplaceFile(TempFolder() / "second.play", script);
    const EngineOptions& first = Engine::Options();
    // Relative, for the checkout's own path may hold an apostrophe.
    const std::filesystem::path content = std::filesystem::relative(first.contentFolder);
    return 0 ==
           std::system(fmt::format("'{0}/../keepward' --headless --data '{1}/second' --cloud '{2}/cloud.sqlite' --play '{1}/second.play'",
                                   content.string(), TempFolder().string(), first.dataFolder.string())
                           .c_str());
  }
};

TEST_F(TwoGamesTest, TheSecondTakesOverAndTheFirstIsToldAndLosesNothing) {
  ASSERT_EQ(Play().Run(R"(
    tap Settings
    tap "Link account"
    tap "Mirel Holt/Choose"
    wait for "Account linked"
    key back
  )"),
            std::nullopt);
  CurrencyStorages::Instance->AddCoin(1500, Gain::Gift);
  SaveDataManager::Instance->SaveAtOnce();
  RunSeconds(1);

  ASSERT_TRUE(SecondGamePlays(R"(
    enter
    tap Settings
    tap "Link account"
    tap "Mirel Holt/Choose"
    wait for "Confirm SignIn ?"
    tap Yes
    wait for "Your session has expired"
    tap OK
    wait 0.1
    enter
    tap "Castle level-up"
  )"));

  SaveDataManager::Instance->SaveAtOnce();
  ASSERT_EQ(Play().Run(R"(
    wait for "Your session has expired"
    tap OK
    wait 0.1
  )"),
            std::nullopt);
  ASSERT_TRUE(RunUntil(Game::IsReady));
  EXPECT_EQ(SaveDataController::TemporarySave()->CastleLevel, 2);
  EXPECT_THAT(CurrencyStorages::Instance->Coin(), testing::AllOf(testing::Gt(0), testing::Lt(1500)));
}

TEST_F(TwoGamesTest, NoGameStartsOnAFolderThatAnotherIsUsing) {
  std::optional<FileLock> running(std::in_place, TempFolder() / "second" / "lock", std::chrono::seconds(0));
  EXPECT_FALSE(SecondGamePlays("enter"));
  running.reset();
  EXPECT_TRUE(SecondGamePlays("enter"));
}

}  // namespace
