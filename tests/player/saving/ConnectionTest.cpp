// What the whole game lets a player do while the connection is away, and what is left of it.

#include "app/debug/Tester.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "cloud/device/DeviceCloud.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "engine/core/Scenes.h"
#include "engine/data/Json.h"
#include "engine/play/Play.h"
#include "live/QuestControl.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "live/quests/QuestBook.h"
#include "player/document/SaveDataMerge.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/UICheckInternetConnect.h"
#include "support/LateGame.h"
#include "town/coven/CountUnitKill.h"
#include "town/forge/CraftItemBase.h"
#include "town/items/ItemTest.h"
#include "town/miner/MinerControl.h"

namespace {

class ConnectionTest : public ItemTest {
 protected:
  static void SetConnected(bool isConnected) { cloud::Device().client.faults.offline = !isConnected; }
  static bool IsCovered() { return Scenes::Find<UICheckInternetConnect>()->myPanel->IsActive(); }

  static void ClaimNextQuest() {
    for (QuestBook* book : QuestControl::Instance->books) {
      for (size_t i = 0; i < book->Offer().quests.size(); ++i) {
        if (book->StandingOf(i).isClaimed) continue;
        book->Report(book->Offer().quests[i].quest->questType, book->StandingOf(i).target);
        return book->Claim(i);
      }
    }
  }

  // All that the player has, but for what tells the time.
  static Json Progress() {
    SaveDataManager::Instance->SaveOnLocalStorage();
    Wallet().SaveAllCurrency();
    Json document = EncodeSave(*SaveDataController::TemporarySave());
    for (const char* clock : {"Timestamp", "userPlayTime"}) document.erase(clock);
    return document;
  }
};

TEST_F(ConnectionTest, WhatIsBoughtAsSoonAsThePopupGoesIsThere) {
  Wallet().AddCoin(60'000, Gain::Gift);
  Save();
  SetConnected(false);
  ASSERT_TRUE(RunUntil(IsCovered));
  SetConnected(true);
  ASSERT_TRUE(RunUntil([] { return !IsCovered(); }));
  EquipmentCraft().CraftItem(ItemTier::D);
  RunSeconds(2);
  EXPECT_EQ(Bag().ContEquipments(), 1);
  EXPECT_EQ(Wallet().Coin(), 5'000);
}

TEST_F(ConnectionTest, ThePopupLiesOverEveryQuestion) {
  UIPanelController::Instance->confirmPanel->SetConfirmPanel("Confirm Purchase", "For 100 coins?");
  SetConnected(false);
  ASSERT_TRUE(RunUntil(IsCovered));
  RunSeconds(0.5f);
  EXPECT_NE(Play().Run("tap OK within 1"), std::nullopt);
}

TEST_F(ConnectionTest, ABattleNeedsNoConnection) {
  const int wave = T_WaveControl::CurrentWave();
  T_WaveControl::instance->StartBattle();
  SetConnected(false);
  EXPECT_FALSE(RunUntil([] { return IsCovered() || GameState::Is(StateGame::PreparePhase); }, 20)) << "no battle is so short";
  ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }, 180));
  EXPECT_FALSE(IsCovered());
  EXPECT_TRUE(RunUntil(IsCovered, 4)) << "the line is still down";
  RestartGame();
  EXPECT_EQ(T_WaveControl::CurrentWave(), wave + 1);

  // Battles that follow each other are one.
  Tester::Instance->isCastleImmune = true;
  AutoBattleTimeSystem::Instance->JustAddTime(20);
  AutoBattleTimeSystem::Instance->BtnFunc();
  SetConnected(false);
  EXPECT_FALSE(RunUntil([] { return IsCovered() || Engine::IsQuitRequested(); }, 200));
  EXPECT_GT(T_WaveControl::CurrentWave(), wave + 2);
}

TEST_F(ConnectionTest, AWinIsSavedWithAllThatBelongsToIt) {
  SaveDataController::TemporarySave()->User_LoseCount = 1;
  T_WaveControl::instance->StartBattle();
  ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::VictoryPhase); }, 180));
  const Json won = Progress();
  RunFrames(6);
  RestartGame();
  EXPECT_EQ(Json::diff(won, Progress()), Json::array());
  EXPECT_EQ(SaveDataController::TemporarySave()->User_WinRate, 0);
  EXPECT_GT(CountUnitKill::FindKillCount("e001"), 0);
}

// Whatever the player has done stays done, wherever the line is cut and however the game ends.
TEST_F(ConnectionTest, DeedsThatAreCutOffAreDoneAllTheSame) {
  enum End { GoesOn, Closed, Killed };
  const struct {
    const char* name;
    float begins;  // Seconds after the deed.
    float lasts;
    End end;
  } gaps[] = {{"a short gap", -0.1f, 0.5f, GoesOn},          {"a long gap", -2, 16, GoesOn},
              {"the save on its way", 1.01f, 3, GoesOn},     {"killed in a gap", -0.1f, 1.2f, Killed},
              {"killed long after", 1.01f, 2, Killed},       {"closed in a gap", -0.1f, 0.2f, Closed},
              {"closed on the save's way", 1.01f, 0, Closed}};
  const std::pair<const char*, std::function<void()>> deeds[] = {
      {"castle", [] { CastleUpgradeControl::Instance->UpgradeClick(); }},
      {"mine", [] { MinerControl::Instance->Buy(); }},
      {"craft", [] { EquipmentCraft().CraftItem(ItemTier::D); }},
      {"line-up", [] { PlayOrThrow(fmt::format("place h001t1c1 {}", 1 - HeroCollectorControl::Instance->PlaceOf("h001t1c1"))); }},
      {"quest", ClaimNextQuest},
  };
  PlayOrThrow("wave 30\ncoins 100000000\nminer-tickets 100\nsave\nwait 1");
  for (const auto& [deedName, deed] : deeds) {
    for (const auto& gap : gaps) {
      SCOPED_TRACE(fmt::format("{}, {}", deedName, gap.name));
      const Json before = Progress();
      if (gap.begins < 0) SetConnected(false), RunSeconds(-gap.begins);
      deed();
      const Json after = Progress();
      EXPECT_FALSE(before == after);
      if (gap.begins > 0) RunSeconds(gap.begins), SetConnected(false);
      RunSeconds(gap.lasts);
      if (gap.end == GoesOn) SetConnected(true), RunSeconds(3);
      if (gap.end == Closed) Engine::NotifyQuit();
      RestartGame();
      EXPECT_EQ(Json::diff(after, Progress()), Json::array());
    }
  }
}

}  // namespace
