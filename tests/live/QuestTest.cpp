#include "LiveTest.h"
#include "collections/CastleTest.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/buildings/SpawnGemData.h"
#include "definitions/buildings/TreasureItemData.h"
#include "definitions/formulas/BalanceStatsUnit.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "live/quests/ChancesLeft.h"
#include "live/quests/ChapterQuest.h"
#include "live/quests/PublishedQuestBook.h"
#include "player/units/PlayerContainer.h"

namespace {

using enum QuestCategory;
using Ids = std::vector<std::string>;

class Quest : public LiveTest {
 protected:
  Quest() { Document().Wave = 8; }

  static void Offer(const QuestPool& pool, Ids quests, Ids rewards, TimeSpan after = {}) {
    FB_QuestCollection list = pool.BlankList();
    list.QuestStartDate = DateTime::UtcNow().Date() + after;
    list.SelectedQuestID = std::move(quests);
    list.SelectedRewardID = std::move(rewards);
    list.SelectedExtraRewardID = "wx_chest";
    list.CrystalReward = 7;
    Publish(pool.document, list);
  }
};

TEST_F(Quest, AsksOnlyForWhatItsBookHearsOf) {
  const auto quests = Assets::LoadAll<DataQuest>("_DataScriptable/Quest");
  ASSERT_FALSE(quests.empty());
  for (const DataQuest* quest : quests) {
    EXPECT_TRUE(IsCountedIn(quest->questCategory, quest->questType)) << quest->questId;
    EXPECT_THAT(quest->AssetPath(), testing::HasSubstr(EnumName(quest->questCategory)));
  }
}

TEST_F(Quest, CountsFromWaveEightAndNeverOverflows) {
  Offer(QuestPool::Daily(), {"dq_coin", "dq_hero", "dq_archer"}, {"dr_coin", "dr_coin", "dr_coin"});
  Offer(QuestPool::Weekly(), {"wq_unit"}, {"wr_coin"});
  Document().Wave = 7;
  Quests().CheckUpgradeHero(4);
  Document().Wave = 8;
  Quests().CheckUpgradeHero(2);
  Quests().CheckUpgradeCastle(1);
  Quests().CheckWin();
  for (int i = 0; i < 2; ++i) Quests().CheckUseCoin(1'500'000'000);

  EXPECT_THAT(Document().QuestProgress->dailyQuestProgress.questProgressList, testing::ElementsAre(INT_MAX, 2, 0));
  EXPECT_EQ(Book(Weekly).StandingOf(0).progress, 3);
  EXPECT_EQ(QuestControl::CheckUnitElement(Elements::Fire), 1);
}

using ElementQuest = CastleTest;

TEST_F(ElementQuest, AWinCountsWithThreeOfItsUnitsPlaced) {
  FB_SaveData document = Document();
  document.Wave = 8;
  document.CastleLevel = 10;
  document.QuestProgress->currentChapter = 3;
  LoadDocument(document);
  const auto winWith = [](const char* unit, int slot) {
    EXPECT_TRUE(Place(unit, slot));
    QuestControl::Instance->CheckWin();
    return Document().QuestProgress->ChapterQuestProgress.questProgressList.back();
  };
  EXPECT_EQ(winWith("w002t1c1", 0), 0);
  EXPECT_EQ(winWith("h012t1c1", 3), 1);
}

TEST_F(Quest, CoinsToSpendAndToGetFollowTheWaveAndTheFirstAreFixedWhenSeen) {
  Offer(QuestPool::Daily(), {"dq_coin"}, {"dr_coin"});
  Document().Wave = 1;
  EXPECT_EQ(Book(Daily).StandingOf(0).target, 20'000);
  Document().Wave = 300;
  const int pool = FormulaCurrency::GetPoolCoinInWave(300);
  Book(Daily).FixCoinTarget();
  Document().Wave = 400;
  EXPECT_EQ(Book(Daily).StandingOf(0).target, pool * 6 / 5);
  Document().Wave = 300;
  Quests().CheckUseCoin(pool * 6 / 5);
  const int64_t coins = Wallet().Coin();
  Book(Daily).Claim(0);
  EXPECT_EQ(Wallet().Coin() - coins, pool);
}

TEST_F(Quest, PaysTheExtraRewardOnceHoweverTheListChanges) {
  const QuestPool pool = QuestPool::Weekly();
  const int crystals = Wallet().Crystal();
  Offer(pool, {"wq_battle", "unknown", "wq_win", "wq_unit"}, {"wr_crystal", "wr_coin"});
  ASSERT_EQ(Book(Weekly).Offer().quests.size(), 2);
  Book(Weekly).Claim(0);
  EXPECT_EQ(Wallet().Crystal(), crystals);
  Book(Weekly).Report(QuestType::Battle, 50);
  for (int i = 0; i < 2; ++i) Book(Weekly).Claim(0);
  EXPECT_EQ(Wallet().Crystal(), crystals + 7);
  EXPECT_EQ(Held("il004"), 0);

  Offer(pool, {"wq_battle"}, {"wr_crystal"});
  EXPECT_EQ(Held("il004"), 1);
  Offer(pool, {"wq_battle", "wq_win"}, {"wr_crystal", "wr_coin"});
  Book(Weekly).Report(QuestType::Win, 30);
  Book(Weekly).Claim(1);
  EXPECT_TRUE(Book(Weekly).CheckAllQuestComplete());
  EXPECT_EQ(Held("il004"), 1);
}

TEST_F(Quest, TakesAListOnlyInItsTimeAndTheServerLeavesADesignersAlone) {
  Offer(QuestPool::Daily(), {"dq_win"}, {"dr_coin"}, -24h);
  EXPECT_EQ(Book(Daily).Offer().quests.size(), 4);
  Offer(QuestPool::Daily(), {"dq_win"}, {"dr_coin"}, 24h);
  EXPECT_EQ(Book(Daily).Offer().quests.size(), 4);
  DateTime::ShiftVirtualClock(24h);
  Settle();
  EXPECT_EQ(Book(Daily).Offer().quests.size(), 1);
}

TEST_F(Quest, ATesterTakesAListEarlyAndStartsItOver) {
  auto& book = dynamic_cast<PublishedQuestBook&>(Book(Daily));
  book.isNotCheckDate = true;
  Offer(QuestPool::Daily(), {"dq_win"}, {"dr_coin"}, 72h);
  ASSERT_EQ(book.Offer().quests.size(), 1);
  Quests().CheckWin();
  for (const auto& [typed, progress] : {std::pair("", 1), std::pair("yesterday", 1), std::pair("2020-01-01", 0)}) {
    book.lastQuestStartString = typed;
    book.Load();
    Settle();
    EXPECT_EQ(book.StandingOf(0).progress, progress) << typed;
  }
  EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("is no date")));
}

TEST_F(Quest, LeadsThroughAllChaptersThoughTheGameEndsAfterEachLastClaim) {
  while (!Book(Chapter).Offer().quests.empty()) {
    const int chapter = ChapterQuest::CurrentChapter();
    const std::vector<OfferedQuest> quests = Book(Chapter).Offer().quests;
    for (size_t i = 0; i < quests.size(); ++i) {
      Book(Chapter).Report(quests[i].quest->questType, Book(Chapter).StandingOf(i).target);
      Book(Chapter).Claim(i);
    }
    RunSeconds(1);
    Kill();
    ASSERT_EQ(ChapterQuest::CurrentChapter(), chapter + 1);
  }
  EXPECT_EQ(Held("il002") + Held("il003") + Held("il004"), 4);
  EXPECT_EQ(Book(Chapter).Description(), "Chapter 5 coming soon");
}

TEST_F(Quest, AsksForNothingThatIsSoldOut) {
  const auto progressIn = [](int chapter) {
    Document().QuestProgress->currentChapter = chapter;
    Document().QuestProgress->ChapterQuestProgress = {};
    Book(Chapter).Load();
    return Document().QuestProgress->ChapterQuestProgress.questProgressList;
  };
  PlayerContainer& owned = *PlayerContainer::Instance;
  const std::vector<const DataUnitTier*> towers = TowerCollectorControl::Instance->FirstForms();
  for (const DataUnitTier* tower : towers)
    if (tower != towers.back()) owned.AddUnitPackItem(tower->unitID, 1);
  for (int chapter : {1, 2, 3}) EXPECT_THAT(progressIn(chapter), testing::Each(0)) << chapter;

  owned.AddUnitPackItem(towers.back()->unitID, 1);
  for (const SpawnGemData* gem : Assets::LoadAll<SpawnGemData>(SpawnGemData::kFolder))
    owned.AddBuildingItemEquipContainer({.id = gem->id}, BuildingItemType::Gem);
  for (const TreasureItemData* treasure : Assets::LoadAll<TreasureItemData>(TreasureItemData::kFolder))
    owned.AddBuildingItemEquipContainer({.id = treasure->idBuffs, .level = treasure->levelCap}, BuildingItemType::Treasure);
  --owned.treasureContainer.back().level;
  EXPECT_THAT(progressIn(2), testing::ElementsAre(1, 2, 0, 0));
  EXPECT_THAT(progressIn(3), testing::ElementsAre(0, 1, 0, 1, 0));
}

TEST_F(Quest, AtTheLastLevelOtherTasksTakeThePlaceOfLevels) {
  Document().CastleLevel = Document().ArcherLevel = BalanceStatsUnit::LEVEL_CAP;
  Document().QuestProgress->dailyQuestProgress = {};
  Offer(QuestPool::Daily(), {"dq_castle", "dq_win", "dq_archer"}, {"dr_coin", "dr_coin", "dr_coin"});
  for (const OfferedQuest& offered : Book(Daily).Offer().quests) EXPECT_NE(ChancesLeft(offered.quest->questType), 0);
  Offer(QuestPool::Weekly(), {"wq_unit"}, {"wr_coin"});
  EXPECT_EQ(Book(Weekly).Offer().quests.front().quest->questId, "wq_unit") << "heroes can still grow";
}

TEST_F(Quest, WhoFinishesATaskWithTheLastLevelIsPaidForIt) {
  Offer(QuestPool::Daily(), {"dq_castle"}, {"dr_coin"});
  Quests().CheckUpgradeCastle(Book(Daily).StandingOf(0).target);
  Document().CastleLevel = BalanceStatsUnit::LEVEL_CAP;
  Book(Daily).Load();
  Settle();
  EXPECT_EQ(Book(Daily).Offer().quests.front().quest->questId, "dq_castle");
  EXPECT_TRUE(Book(Daily).StandingOf(0).IsReady());
}

}  // namespace
