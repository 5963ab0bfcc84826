/*
 * Starts the whole game for the main group of tests and follows it from the splash through sign-in
 * and story to the main scene. Progress is watched through the scenes' static instances, which
 * appear and vanish as scenes come and go, so the tests wait for a condition before they touch
 * one. Whether the intro is marked complete decides if the story is shown on the way. Two small
 * tests at the end check text timing and command line parsing without a running game.
 */
#include "app/scenes/DataSceneName.h"
#include "app/scenes/GameStartControl.h"
#include "app/scenes/SplashScreen.h"
#include "app/story/IntroController.h"
#include "app/story/IntroPage.h"
#include "app/story/IntroTextController.h"
#include "app/title/TitleScreen.h"
#include "engine/play/Play.h"
#include "game/CommandLine.h"
#include "game/Game.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/saving/CloudControl.h"
#include "support/EngineTest.h"

namespace {

using testing::ElementsAre;
using testing::FloatEq;
using testing::StartsWith;

class StartTest : public EngineTest {
 protected:
  StartTest() { Game::Start(); }

  // Waits for the story scene, so a test using it must leave the intro unmarked as complete.
  // EXPECT is used because ASSERT works only in functions returning void.
  static IntroController& Story() {
    EXPECT_TRUE(RunUntil([] { return IntroController::Instance != nullptr; }));
    return *IntroController::Instance;
  }
};

TEST_F(StartTest, WithoutItsCastleTheGameRefusesToStart) {
  RestartEngine({.contentFolder = TempFolder()});
  EXPECT_THROW(Game::Start(), std::runtime_error);
  EXPECT_THAT(TakeErrors(), ElementsAre(testing::HasSubstr("castle.json")));
}

TEST_F(StartTest, TheMainSceneIsLoadedOnceBehindABarThatOnlyGrows) {
  SetIntroComplete(true);
  int loads = 0;
  // Counts loads of the main scene alone, since other scenes raise the same event.
  Scenes::Loaded().Add(&Root(), [&](const std::string& scene) { loads += scene == DataSceneName::SCENE_MAIN; });
  ASSERT_TRUE(RunUntil([] { return SplashScreen::Instance && SplashScreen::Instance->IsLoadScene(); }));
  std::vector<float> progress;
  for (; SplashScreen::Instance; RunFrames()) {
    // The load is requested again on every frame; the count of one below shows that repeated
    // requests start nothing new.
    SplashScreen::Instance->LoadMainScene();
    progress.push_back(SplashScreen::Instance->LoadSceneProgress());
  }
  EXPECT_TRUE(std::ranges::is_sorted(progress));
  // At least five different values, so a bar that jumps straight from empty to full would fail.
  EXPECT_GT(std::set(progress.begin(), progress.end()).size(), 4u);
  EXPECT_TRUE(RunUntil(Game::IsReady, 1.5f));
  EXPECT_EQ(loads, 1);
  EXPECT_FALSE(Scenes::IsLoaded(DataSceneName::SCENE_INTRO));
}

TEST_F(StartTest, GoingBackToTheSplashKeepsTheServicesAndEndsInTheGameAgain) {
  SetIntroComplete(true);
  ASSERT_TRUE(RunUntil(Game::IsReady));
  const Ref<CloudAuthenticationControl> signIn = CloudAuthenticationControl::Instance;
  CloudControl::Instance->ReloadFromSplash();
  // Seeing the title first proves that the way back was really taken; otherwise a game still ready
  // from before could satisfy the next wait at once.
  ASSERT_TRUE(RunUntil([] { return TitleScreen::Instance != nullptr; }));
  ASSERT_TRUE(RunUntil(Game::IsReady));
  // Exactly one service and the same object: the second pass through the splash must not add
  // another.
  EXPECT_THAT(Scenes::FindAll<CloudAuthenticationControl>(), ElementsAre(signIn.Get()));
}

TEST_F(StartTest, WithoutAutomaticSignInNothingLoadsUntilThePlayerChooses) {
  // Switched off on each scene load, so that the setting is in place before sign-in can go ahead
  // by itself.
  Scenes::Loaded().Add(&Root(), [](const std::string&) { CloudAuthenticationControl::Instance->autoAuth = false; });
  RunSeconds(2);
  EXPECT_FALSE(Scenes::IsLoaded(DataSceneName::SCENE_MAIN));
  // The script yields no value when all its steps succeed, and a complaint otherwise.
  EXPECT_EQ(Play().Run("tap \"Play as guest\"\nwait for Story"), std::nullopt);
}

TEST_F(StartTest, TheStoryTellsEveryTextByItselfInAutoMode) {
  IntroController& story = Story();
  story.SetAutoText(true);
  // The empty first entry keeps back() valid and stops the blank text at the beginning from being
  // recorded as told.
  std::vector<std::string> told{""};
  const auto listen = [&] {
    if (const std::string& text = story.textController->textShow->text; text != told.back()) told.push_back(text);
    return story.lastPage->object().IsActive();
  };
  ASSERT_TRUE(RunUntil(listen, 30));
  EXPECT_THAT(told, ElementsAre("", StartsWith("Long"), StartsWith("Then"), StartsWith("One"), StartsWith("Only"), StartsWith("Call")));
  // Reaching the last page is not enough; the intro counts as complete only after the touch on
  // that page.
  EXPECT_FALSE(IsIntroComplete());
}

TEST_F(StartTest, AnImpatientReaderMissesNoTextAndRestartsNone) {
  IntroController& story = Story();
  int begun = 0;
  for (int frame = 0, typed = INT_MAX; frame < 30 * Time::kFramesPerSecond; ++frame) {
    story.NextPage();
    const int now = story.textController->textShow->visibleCharacters;
    // The number of visible characters grows while a text is typed and drops when the next one
    // begins, so each drop is a beginning. INT_MAX makes the first reading count as well.
    begun += now < std::exchange(typed, now);
    RunFrames();
  }
  // One beginning for each of the five texts: a skipped text would give fewer, a restarted one
  // more.
  EXPECT_EQ(begun, 5);
  EXPECT_TRUE(story.lastPage->object().IsActive());
}

TEST_F(StartTest, SkippingBetweenTwoPagesStartsNoPageBehindTheLast) {
  IntroController& story = Story();
  story.SetAutoText(true);
  // The skip has to come once the second page is due, while the story is still moving on by
  // itself.
  ASSERT_TRUE(RunUntil([&] { return story.IndexPage() == 1; }));
  story.SkipIntro();
  RunSeconds(2);
  // Two seconds are allowed for a page start that was already pending to show itself.
  for (const IntroPage* page : story.introPage) EXPECT_FALSE(page->IsRunning());

  story.lastPage->TouchToNext();
  RunFrames(2);
  EXPECT_TRUE(IsIntroComplete());
  EXPECT_FALSE(IntroController::Instance);
  for (const Object* hidden : GameStartControl::Instance->closeObjOnIntroList) EXPECT_TRUE(hidden->IsActive());
}

TEST(IntroPageTest, ATextIsTypedInAShareOfTheTimeBeforeItsBeat) {
  // The share is taken of the time since the beat before: (2.5 - 1) * 90 % = 1.35. The second beat
  // falls together with the first and still gets 0.9, not zero.
  EXPECT_THAT(IntroPage::RevealDurations(std::array{1.f, 1.f, 2.5f}, 90), ElementsAre(FloatEq(0.9f), FloatEq(0.9f), FloatEq(1.35f)));
}

TEST(CommandLineTest, ReadsOptionsAndRefusesNonsense) {
  const CommandLine line = CommandLine::Parse(std::array{"--headless", "--seed", "-7", "--size", "1440x1080", "--data", "here"});
  EXPECT_TRUE(line.engine.headless);
  // A leading dash does not turn the value into an option.
  EXPECT_EQ(line.engine.seed, -7);
  EXPECT_EQ(line.size, (Vec2{1440, 1080}));
  EXPECT_EQ(line.engine.dataFolder, "here");

  // In order: an unknown option, a missing value, a number with letters behind it, a size without
  // height and a size of nothing.
  const std::vector<const char*> nonsense[] = {{"--fly"}, {"--seed"}, {"--seed", "7up"}, {"--size", "1440"}, {"--size", "0x0"}};
  for (const auto& arguments : nonsense) EXPECT_THROW(CommandLine::Parse(arguments), UsageError) << arguments.back();
}

}  // namespace
