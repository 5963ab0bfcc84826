/*
 * Plays auto battles, adverts and the rating prompt through the running game and checks the saved
 * document, the banked time and the panels that stand open. An auto battle test banks some time,
 * presses BtnFunc as a player would, and lets frames run until the game reaches a phase.
 * RunSeconds and RunUntil play the game, while ShiftVirtualClock only moves the date, so a rest of
 * minutes or months passes at once. The advert tests build on the same helpers and add the wait
 * for an advert to end.
 */
#include "LiveTest.h"
#include "app/panels/UIPanelController.h"
#include "app/sound/Music.h"
#include "app/widgets/ButtonDynamic.h"
#include "battle/castle/CastleUnit.h"
#include "battle/hud/UIFailPanel.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/unlocks/UINewUnlockPanel.h"
#include "definitions/remote/RemoteConfig.h"
#include "engine/ui/Widgets.h"
#include "live/Uninvited.h"
#include "live/adverts/DoubleCoin.h"
#include "live/adverts/HouseAdvert.h"
#include "live/adverts/NAdManager.h"
#include "live/adverts/NRewardAds.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "live/autobattle/BattleSpeedTime.h"
#include "live/autobattle/UIAutoPlayTime.h"
#include "live/autobattle/WatchAdsAutoPlay.h"
#include "live/review/NReview.h"

namespace {

class AutoBattle : public LiveTest {
 protected:
  static AutoBattleTimeSystem& Bank() { return *AutoBattleTimeSystem::Instance; }
  static UIAutoPlayTime& Panel() { return *Bank().uiAutoPlayTime; }

  // The qualified call takes the base class's AddTime, which accepts a TimeSpan. A failed
  // ASSERT_TRUE leaves only this helper, and the test that called it runs on.
  static void Begin(TimeSpan banked) {
    Bank().AirTimeBase::AddTime(banked);
    Bank().BtnFunc();
    ASSERT_TRUE(RunUntil(GameState::IsPlaying));
  }
  // Waits for a battle first, so that losses can be called one after another, and returns in the
  // prepare phase, before the next battle has begun.
  static void Lose() {
    ASSERT_TRUE(RunUntil(GameState::IsPlaying));
    T_WaveControl::instance->playerCastle()->UnitForcePercentDamaged(100, true);
    ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }));
  }
};

// The bank must stay below 30 days, or 43200 minutes. After 43190, ten more would reach it and are
// refused whole, while nine make 43199, which is 29 days, 23 hours and 59 minutes. Speed time cuts
// the gift instead: of the second one only 20 minutes count, and 25 + 20 = 45.
TEST_F(AutoBattle, RefusesWhatWouldFillTheBankWhileSpeedTimeTakesWhatFits) {
  EXPECT_TRUE(Bank().JustAddTime(30 * 24 * 60 - 10));
  EXPECT_FALSE(Bank().JustAddTime(10));
  EXPECT_TRUE(Bank().JustAddTime(9));
  EXPECT_EQ(Document().AutoBattleTime, (ConvertedTimeSpan{29, 23, 59, 0}));
  for (const TimeSpan time : {25min, 30min}) BattleSpeedTime::Instance->TopUp(time);
  EXPECT_EQ(Document().BattleSpeedTime, (ConvertedTimeSpan{.minutes = 45}));
}

TEST_F(AutoBattle, SpendsOnlyWhileItFights) {
  Begin(60s);
  RunSeconds(3.5f);
  // After 3.5 seconds of fighting three whole seconds are gone. Neither eight hours on the clock
  // nor ten seconds with the panel up may cost more.
  DateTime::ShiftVirtualClock(8h);
  Panel().RefreshPanel();
  RunSeconds(10);
  EXPECT_EQ(Bank().TotalTimeSec(), 57);
  // The second press turns auto battle off, so the play and the defeat that follow are free.
  Bank().BtnFunc();
  Panel().ClosePanel();
  RunSeconds(3);
  Lose();
  EXPECT_EQ(Bank().TotalTimeSec(), 57);
}

TEST_F(AutoBattle, LeavesTheBattleToThePlayerWhenTheBankRunsOut) {
  Begin(2s);
  RunSeconds(3);
  EXPECT_FALSE(AutoBattleTimeSystem::IsOn());
  EXPECT_TRUE(GameState::IsPlaying());
  EXPECT_EQ(Bank().TotalTimeSec(), 0);
}

// One loss and then a wave ended without harm to the castle come first. If that loss still
// counted, the second round of the loop would already switch auto battle off, and not the third.
TEST_F(AutoBattle, GivesUpAfterThreeLostRounds) {
  Begin(10min);
  Lose();
  ASSERT_TRUE(RunUntil(GameState::IsPlaying));
  T_WaveControl::instance->EndBattle();
  ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }));
  for (int round = 1; round <= 3; ++round) {
    Lose();
    EXPECT_EQ(AutoBattleTimeSystem::IsOn(), round < 3);
    EXPECT_EQ(UIFailPanel::Instance->IsActivePanel(), round == 3);
  }
  EXPECT_FALSE(RunUntil(GameState::IsPlaying, 4));
}

TEST_F(AutoBattle, TheBattlesMusicPlaysOnUntilTheChainEnds) {
  Begin(10min);
  RunSeconds(2);
  const std::string battle = Music::Get().clip.Name();
  // The chain is still on after a defeat, so the track must not change between battles; only the
  // press that ends the chain brings the castle's music back.
  Lose();
  RunSeconds(2);
  EXPECT_EQ(Music::Get().clip.Name(), battle);
  Bank().BtnFunc();
  RunSeconds(2);
  EXPECT_EQ(Music::Get().clip.Name(), "music/castle");
}

TEST_F(AutoBattle, FightsOneWaveUnlessToldToKeepGoing) {
  Panel().toggleVictory->SetOn(false);
  Begin(10min);
  T_WaveControl::instance->EndBattle();
  ASSERT_TRUE(RunUntil([] { return Panel().IsActivePanel(); }));
  EXPECT_FALSE(AutoBattleTimeSystem::IsOn());
}

TEST_F(AutoBattle, NothingLiesOverTheNextBattleAndTheBackKeyStopsTheGauge) {
  Uninvited::areWelcome = true;
  Bank().JustAddTime(10);
  Bank().BtnFunc();
  EXPECT_FALSE(Panel().closeBtn->myBTN->IsVisible());
  // The announcement comes while auto battle is on, so it has to wait. It must not cover the
  // battle, and it shows up only after the back key has ended the chain.
  UINewUnlockPanel::Instance->AnnounceOnce({.name = "Russet"});
  ASSERT_TRUE(RunUntil(GameState::IsPlaying));
  Bank().AddTime(0, 10, 0);
  RunSeconds(1);
  EXPECT_TRUE(UIPanelController::Instance->IsZeroPanel());
  EXPECT_EQ(Time::scale, 1);

  Lose();
  UIPanelController::Instance->onBackKey();
  EXPECT_FALSE(AutoBattleTimeSystem::IsOn());
  EXPECT_TRUE(RunUntil([] { return UINewUnlockPanel::Instance->IsActivePanel(); }));
  EXPECT_FALSE(RunUntil(GameState::IsPlaying, 4));
}

TEST_F(AutoBattle, DoesNotBeginWhileTheCastleIsRebuilt) {
  Bank().JustAddTime(10);
  Save();
  Bank().BtnFunc();
  // Stops 20 frames before the gauge is full, so that it would run out in the middle of the load.
  // By the time a battle begins, the rebuilding must be over.
  RunFrames(AutoBattleTimeSystem::kGaugeFrames - 20);
  SaveDataManager::Instance->LoadOnCloudStorage();
  ASSERT_TRUE(RunUntil(GameState::IsPlaying));
  EXPECT_TRUE(SaveDataController::IsRebuilt());
}

class Advert : public AutoBattle {
 protected:
  static void Watch() { RunSeconds(HouseAdvert::kSeconds + 0.5f); }
};

TEST_F(Advert, PaysNothingWhenLeftEarlyAndThenRests) {
  Document().Wave = 70;
  WatchAdsAutoPlay& offer = *Scenes::Find<WatchAdsAutoPlay>();
  offer.AddTimeAutoplay(30);
  RunSeconds(4);
  Scenes::Find<HouseAdvert>()->ClosePanel();
  // Waits out the full length although the advert is closed, so that a late payment would show.
  // Leaving early starts no rest either: the next advert runs at once and pays.
  Watch();
  EXPECT_EQ(Bank().TotalTimeSec(), 0);

  offer.AddTimeAutoplay(30);
  Watch();
  EXPECT_EQ(Bank().TotalTime(), 30min);
  offer.OpenPanel();
  EXPECT_FALSE(offer.watchAdsBtn->myBTN->IsVisible());
  DateTime::ShiftVirtualClock(10min);
  Settle();
  EXPECT_TRUE(offer.watchAdsBtn->myBTN->IsVisible());
}

TEST_F(Advert, DoublesWhatAWaveHasPaidFromWaveSixAndThenNotForAWhile) {
  DoubleCoin& offer = *DoubleCoin::Instance;
  // Raising the playing phase before the coins are added makes them the takings of this wave. Each
  // call really adds its coins, so the order of the calls matters.
  const auto isOfferedAfter = [&](int wave, int64_t paid) {
    Document().Wave = wave;
    GameState::Instance->PlayingPhase.Raise();
    Wallet().AddCoin(paid, Gain::Gift);
    offer.PopupDoubleCoin();
    return offer.uiDoubleCoin->myPanel->IsActive();
  };
  EXPECT_FALSE(isOfferedAfter(5, 700));
  EXPECT_FALSE(isOfferedAfter(6, 0)) << "it was skipped";
  EXPECT_TRUE(isOfferedAfter(6, 700));
  const int64_t coins = Wallet().Coin();
  offer.uiDoubleCoin->WatchAds();
  Watch();
  // The balance was read after the wave had paid, so the difference of 700 is the advert's share
  // alone, and it must outlive a restart. The restart also replaces the game's objects, hence
  // Instance is read afresh below instead of using offer.
  Kill();
  EXPECT_EQ(Wallet().Coin() - coins, 700);
  EXPECT_FALSE(DoubleCoin::Instance->IsPopup());
  DateTime::ShiftVirtualClock(10min);
  EXPECT_TRUE(DoubleCoin::Instance->IsPopup());
  Document().LastDoubleCoin = DateTime::UtcNow() + 24h;
  EXPECT_TRUE(DoubleCoin::Instance->IsPopup()) << "the clock was wrong once";
}

TEST_F(Advert, MendsTheServersSpacing) {
  NAdManager& adverts = *NAdManager::Instance;
  // Numbers that are too low are raised to 15 seconds and 3, but a count that is no number brings
  // back 180 and 5 for both, even though the delay could be read.
  for (const auto& [count, expected] : {std::pair{"-2", std::pair{15, 3}}, std::pair{"x", std::pair{180, 5}}}) {
    RemoteConfig::Instance->ConfigValues["delayAds"] = "0";
    RemoteConfig::Instance->ConfigValues["countAds"] = count;
    RemoteConfig::Instance->Fetched.Raise();
    EXPECT_EQ(std::pair(adverts.delayTimeSec, adverts.countForAds), expected);
  }
}

TEST_F(AutoBattle, TheRatingPromptNeedsBattlesAndTimeAndWaitsItsTurn) {
  Uninvited::areWelcome = true;
  NReview& review = *NReview::Instance;
  const auto asksAfter = [&](int battles) {
    while (battles-- > 0) review.ShowRateUs();
    return RunUntil([&] { return review.IsActivePanel(); }, 2);
  };
  // Thirty battles are enough but the time is not. Later calls add one battle or none, which shows
  // that the count is kept while an open panel or a lost wave holds the prompt back.
  EXPECT_FALSE(asksAfter(30));
  DateTime::ShiftVirtualClock(2min);
  Panel().RefreshPanel();
  EXPECT_FALSE(asksAfter(1));
  Panel().ClosePanel();
  T_WaveControl::instance->isLastWaveNotPass = true;
  EXPECT_FALSE(asksAfter(0));
  T_WaveControl::instance->isLastWaveNotPass = false;
  EXPECT_TRUE(asksAfter(0));

  review.ClosePanel();
  DateTime::ShiftVirtualClock(30 * 24h);
  EXPECT_FALSE(asksAfter(30)) << "no means no";
  // With the 30 days before, this makes 91 since the prompt was closed, and the battles counted
  // meanwhile still hold.
  DateTime::ShiftVirtualClock(61 * 24h);
  EXPECT_TRUE(asksAfter(1));
  // The test flag goes first because its pass brings the prompt back, and the second pass then
  // rates it for good.
  for (const bool isTest : {true, false}) {
    review.isTest = isTest;
    review.RateStar(4);
    DateTime::ShiftVirtualClock(91 * 24h);
    EXPECT_EQ(asksAfter(30), isTest);
  }
}

}  // namespace
