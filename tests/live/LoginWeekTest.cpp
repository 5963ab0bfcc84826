/*
 * Checks the weekly login gifts at three levels: the calendar rule alone, single visits with a
 * clock that jumps, and five weeks of play. The first needs no game, as StandingIn works out a
 * standing from the week, the last claim and the present time. The others move the virtual clock,
 * claim through DailyReward and read the saved document after Settle. The five weeks add quests,
 * mail, failed requests and restarts, and keep their own account of what is owed.
 */
#include <set>

#include "LiveTest.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "app/widgets/ButtonDynamic.h"
#include "definitions/remote/ABBalanceController.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "live/login/DailyReward.h"

namespace {

// Times count from Monday at midnight. Claims at 23:59 and 0:01 fall on different days, so both
// are allowed. One claim by hour 50, a Wednesday, leaves one day missed besides today's. A last
// claim at hour 73 lies ahead of that clock: three claims then allow no more, while two still
// leave one for today. A last claim outside the week, as at hour 9600, counts for nothing.
TEST(LoginStanding, FollowsTheCalendar) {
  const DateTime monday = DateTime::Of({2026, 1, 5});
  const FB_DailyRewardWeek week{monday, ToCloudLines(StandardGifts())};
  const struct {
    int claims;
    TimeSpan lastClaim, now;
    int claimed;
    bool canClaim;
    int missed;
    // The day of the next claim.
    int next;
  } cases[]{{7, -1min, 1min, 0, true, 0, 0}, {1, 1h, 23h, 1, false, 0, 1},   {1, 24h - 1min, 24h + 1min, 1, true, 0, 1},
            {1, 1h, 50h, 1, true, 1, 1},     {2, 49h, 50h, 2, false, 1, 3},  {7, 130h, 150h, 7, false, 0, 7},
            {0, -48h, 167h, 0, true, 6, 0},  {3, 9600h, 50h, 0, true, 2, 0}, {2, 73h, 50h, 2, true, 0, 2},
            {3, 73h, 50h, 3, false, 0, 3},   {7, 160h, 50h, 7, false, 0, 7}, {1, 60h, 50h, 1, false, 2, 3}};
  for (const auto& row : cases) {
    const LoginStanding standing = StandingIn(week, {row.claims, monday + row.lastClaim}, monday + row.now);
    const auto next = std::chrono::floor<std::chrono::days>(standing.nextClaim - monday).count();
    EXPECT_EQ(std::tuple(standing.claimed, standing.canClaim, standing.missed, next),
              std::tuple(row.claimed, row.canClaim, row.missed, row.next))
        << "row " << &row - cases;
  }
}

using LoginWeek = LiveTest;

TEST_F(LoginWeek, SellsAMissedDayAndKeepsTodays) {
  ABBalanceDailyReward& test = *ABBalanceController::Instance->balanceDailyReward;
  test.manualOption = "B";
  test.ExecuteSubscribe();
  // Sets the balance to exactly 90, whatever the player started with.
  Wallet().AddCrystal(90 - Wallet().Crystal(), Gain::Gift);
  DateTime::ShiftVirtualClock(48h);
  Settle();
  // Two days were missed, so two rounds each buy one for 30 and the third finds none left, though
  // the crystals would still pay for it. Today's gift is claimed once, which makes three, and the
  // gifts bring 10 crystals.
  for (int tries = 0; tries < 3; ++tries) {
    DailyReward::Instance->ClaimMissedReward();
    UIPanelController::Instance->confirmPanel->yesButton->InvokeBTN();
    DailyReward::Instance->CallClaimReward();
    Settle();
  }
  EXPECT_EQ(Document().DailyRewardClaim->claimStack, 3);
  EXPECT_EQ(Wallet().Crystal(), 90 - 2 * 30 + 10);
}

TEST_F(LoginWeek, GoesOnWhereItStoodWhenAClockWasAheadForAWhile) {
  Document().Wave = 8;
  // Each shift starts from where the last visit left the clock. The visits fall on days 0, 1, 8,
  // 1, 2 and 8, so the last one meets a gift already taken while the clock was ahead.
  const auto visitAfter = [](TimeSpan time) {
    DateTime::ShiftVirtualClock(time);
    Settle();
    DailyReward::Instance->CallClaimReward();
    Settle();
    Quests().CheckBattle();
    return std::pair(Document().DailyRewardClaim->claimStack, Document().QuestProgress->weeklyQuestProgress.questProgressList);
  };
  EXPECT_EQ(visitAfter(0h).first, 1);
  const auto tuesday = visitAfter(24h);
  EXPECT_EQ(visitAfter(7 * 24h).first, 1);
  const auto [gifts, quests] = visitAfter(-7 * 24h);
  EXPECT_EQ(gifts, tuesday.first);
  EXPECT_GT(quests, tuesday.second);
  EXPECT_EQ(visitAfter(24h).first, gifts + 1);
  EXPECT_EQ(visitAfter(6 * 24h).first, 1) << "taken already";
}

// What was due is reckoned here from the calendar and the published lists, and compared with the bag and the bank at the end.
class FiveWeeks : public LiveTest {
 protected:
  // Whoever is not sure that a claim went through simply tries again.
  static void ClaimEverything() {
    for (int taps = 0; taps < 2; ++taps) DailyReward::Instance->CallClaimReward();
    for (const QuestCategory category : {QuestCategory::Daily, QuestCategory::Weekly}) {
      QuestBook& book = Book(category);
      for (size_t i = 0; i < book.Offer().quests.size(); ++i) {
        // Reports the whole target at once, so a single pass finishes and claims the quest.
        book.Report(book.Offer().quests[i].quest->questType, book.StandingOf(i).target);
        book.Claim(i);
      }
    }
    // Walks a copy, because Collect works on the same list.
    for (const FB_Mail& mail : std::vector(Mail().Mails().List(MailCategory::System))) Mail().Collect(MailCategory::System, mail);
  }

  void Owe(std::span<const ItemPack> lines) {
    for (const ItemPack& line : lines) due[line.IdItem()] += line.amount;
  }
  void OweAllOf(QuestCategory category) {
    for (const OfferedQuest& quest : Book(category).Offer().quests) Owe(quest.reward);
    Owe(Book(category).Offer().extraReward);
  }

  // Starts with the chest from the welcome mail.
  std::map<std::string, int> due{{"il002", 1}};
};

TEST_F(FiveWeeks, PayEveryRewardExactlyOnce) {
  Document().Wave = 8;
  Save();
  const std::vector<ItemPack> gifts = GiftsOf({{}, ToCloudLines(StandardGifts())});
  const std::set<int> daysAway{9, 10, 14, 20, 21, 22, 30};
  FB_MailBoxMain news;
  int visits = 0;
  for (int day = 0, visitsThisWeek = 0; day < 35; ++day, DateTime::ShiftVirtualClock(24h)) {
    // Comes before the check for days away, as day 14 opens a week and is itself missed.
    if (day % 7 == 0) visitsThisWeek = 0;
    if (daysAway.contains(day)) continue;
    SCOPED_TRACE(fmt::format("day {}", day));
    Settle();
    if (day % 4 == 1) {
      const ItemPack parcel[]{{ItemShortcut::ShardS, "", day}};
      news.Post(MailCategory::System, {.Title = "Parcel", .MailItem = ToMailItem(parcel)}, DateTime::UtcNow());
      Publish(MainMailBoxDocument(true), news);
      Owe(parcel);
    }
    ASSERT_EQ(Book(QuestCategory::Daily).Offer().quests.size(), 4);
    OweAllOf(QuestCategory::Daily);
    if (visitsThisWeek == 0) OweAllOf(QuestCategory::Weekly);
    // Gifts follow the visits, not the weekdays: in the second week days 9 and 10 are missed, so
    // day 11 is the third visit and pays the third gift.
    Owe({&gifts[visitsThisWeek++], 1});

    if (day % 5 == 2) {
      // One failed request must leave the claim undone, and ClaimEverything then makes up for it.
      Faults().failNext = 1;
      DailyReward::Instance->CallClaimReward();
      Settle();
      ASSERT_EQ(Document().ClaimStackTotal, visits);
    }
    ClaimEverything();
    if (day % 2 == 1) {
      // The game is killed 0 to 16 frames after the claims, a different number each time, to catch
      // saving at many stages. Claiming again must neither lose nor double a reward.
      RunFrames(day / 2);
      Kill();
      ClaimEverything();
    }
    Settle();
    ASSERT_EQ(Document().ClaimStackTotal, ++visits);
  }

  // The loop has moved on to day 35, so this goes back to the last day played. After the restart
  // only what was stored counts.
  DateTime::ShiftVirtualClock(-24h);
  Kill();
  for (const char* id : {"i001", "i002", "i003", "i004", "i005", "il001", "il002", "il003", "il004"}) EXPECT_EQ(Held(id), due[id]) << id;
  // The item counts minutes and the bank seconds.
  EXPECT_EQ(AutoBattleTimeSystem::Instance->TotalTimeSec(), due["iAutoBattle"] * 60);
}

}  // namespace
