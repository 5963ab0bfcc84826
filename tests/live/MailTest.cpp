/*
 * Checks mail from the plain records up to the window that a player taps. The first tests copy,
 * trim and parse without a game, and show that a box keeps its newest letter first and has a size
 * limit. The Mailbox tests publish to the cloud, collect through MailStore and count the chest
 * il002 or shard i001 in the bag. Collecting marks the mail and pays the item in separate places,
 * so several tests break off between the two and demand exactly one payment. Cloud work needs
 * Settle before its result can be read.
 */
#include "LiveTest.h"
#include "app/widgets/ButtonDynamic.h"
#include "devtools/publish/MailControl.h"
#include "engine/play/Play.h"
#include "engine/ui/Button.h"
#include "game/Game.h"
#include "live/mail/MailBox.h"
#include "player/account/VersionControl.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SaveManager.h"

namespace {

using enum MailCategory;
using testing::ElementsAre;

std::vector<std::string> TitlesIn(const auto& box) {
  std::vector<std::string> titles;
  for (const FB_Mail& mail : box.SystemMailContainers) titles.push_back(mail.Title);
  return titles;
}

TEST(MailRecords, CopyEachCommonMailOnceAndForgetOnlyWhatIsOldAndRead) {
  const DateTime now = DateTime::Of({2026, 6, 1});
  FB_MailBoxMain main;
  for (const char* title : {"read", "pinned", "unread"}) main.Post(System, {.Title = title}, now);
  main.Post(System, {.Title = "full", .MailItem = FB_MailItem()}, now);
  FB_MailBox box;
  // The second copy must add nothing.
  for (int i = 0; i < 2; ++i) box.CopyFrom(main);
  EXPECT_THAT(TitlesIn(box), ElementsAre("full", "unread", "pinned", "read"));

  box.List(System)[2].IsPin = true;
  // The places are full, unread, pinned and read, from 0 to 3. At 32 days only the last may go:
  // the first still holds a gift, the second is new and the third is pinned.
  for (const int i : {0, 2, 3}) box.List(System)[i].IsNew = false;
  box.DeleteOldMail(now + 31 * 24h - 1h);
  EXPECT_EQ(box.List(System).size(), 4);
  box.DeleteOldMail(now + 32 * 24h);
  EXPECT_THAT(TitlesIn(box), ElementsAre("full", "unread", "pinned"));
}

TEST(MailRecords, KeepTheWelcomeAndTheLatestWithinWhatCanBeStored) {
  constexpr int kLetters = 200;
  const auto expectWelcomeAndLatest = [](const auto& box) {
    EXPECT_LT(ToText(ToJson(box)).size(), 50'000);
    const std::vector<std::string> titles = TitlesIn(box);
    const int count = static_cast<int>(titles.size());
    ASSERT_GT(count, 35);
    // Letters are numbered as posted. If 40 are kept, they are 199 down to 161 and then 0, the
    // welcome, so the gap lies just before the last place.
    for (int i = 0; i < count; ++i) EXPECT_EQ(titles[i], std::to_string(i + 1 < count ? kLetters - 1 - i : 0));
  };
  FB_MailBoxMain main, endless;
  FB_MailBox guest;
  for (int i = 0; i < kLetters; ++i) {
    const FB_Mail mail{.Title = std::to_string(i), .Detail = std::string(1000, 'x'), .MailItem = FB_MailItem()};
    main.Post(System, mail, DateTime::Of({2026, 1, 5}) + i * 24h);
    // Takes each new letter from the front of the trimmed box, so this one grows to all 200
    // without a limit.
    endless.SystemMailContainers.insert(endless.SystemMailContainers.begin(), main.SystemMailContainers.front());
    // The guest last looked after letter 50 and has to catch up from there.
    if (i == kLetters / 4) guest.CopyFrom(main);
  }
  expectWelcomeAndLatest(main);
  // A player who has been away, a new one, and both as they were before there was a limit.
  FB_MailBox newcomer, late, swollen{.SystemMailContainers = endless.SystemMailContainers, .lastRefreshMasterTimestamp = main.Timestamp};
  guest.CopyFrom(main);
  newcomer.CopyFrom(main);
  late.CopyFrom(endless);
  swollen.CopyFrom(endless);
  for (const FB_MailBox* box : {&guest, &newcomer, &late, &swollen}) expectWelcomeAndLatest(*box);

  // What is done with goes before older gifts, and does not come back.
  std::vector<std::string> rest = TitlesIn(guest);
  rest.erase(rest.begin() + 2);
  guest.List(System)[2].IsNew = false;
  guest.List(System)[2].MailItem->IsCollect = true;
  // The notification needs room in the same box. The letter just marked as collected has to make
  // way for it, and the next copy must not bring it back.
  guest.Post(MailCategory::Notification, {.Detail = std::string(1000, 'x')}, main.Timestamp);
  guest.CopyFrom(main);
  EXPECT_EQ(TitlesIn(guest), rest);
}

TEST(MailRecords, TellTheirAge) {
  // Ages are rounded down, so 47 hours are still one day, and a mail from the future reads as a
  // minute old.
  const std::pair<TimeSpan, const char*> cases[]{{-1h, "a minute ago"}, {5min, "5 minutes ago"}, {90min, "a hour ago"},
                                                 {2h, "2 hours ago"},   {47h, "a day ago"},      {48h, "2 days ago"}};
  for (const auto& [age, text] : cases) EXPECT_EQ(AgeText(age), text);
}

TEST(MailOrder, SurvivesASeparatorInItsWordsAndRefusesNonsense) {
  using enum MailOrder::Form;
  const MailOrder order{.receiver = "a", .title = "x|y", .items = {{ItemShortcut::Crystal, "", 100}, {ItemShortcut::ChestA, "", 2}}};
  // The bar in the title would split it into two fields, so it becomes a space and the text keeps
  // its seven fields.
  EXPECT_EQ(order.ToText(GetToMain), "False|System|Other|False|x y||Crystal/100-ChestA/2-");
  EXPECT_EQ(MailOrder::Parse(order.ToText(Get), Get).value().items, order.items);
  // In turn: nothing at all, a field too few, an unknown category, an unknown item and an amount
  // too large for an int.
  for (const char* text : {"", "False|System|Other|False|t|d", "False|Spam|Other|False|t|d|", "False|System|Other|False|t|d|Gold/1-",
                           "False|System|Other|False|t|d|Crystal/99999999999-"})
    EXPECT_FALSE(MailOrder::Parse(text, GetToMain)) << text;
}

class Mailbox : public LiveTest {
 protected:
  static FB_Mail Titled(std::string_view title) {
    for (const FB_Mail& mail : Mail().Mails().List(System))
      if (mail.Title == title) return mail;
    // An ASSERT cannot be used in a function that returns a value, so the failure is noted and the
    // caller goes on with an empty mail.
    ADD_FAILURE() << "there is no mail " << title;
    return {};
  }
  static FB_Mail Welcome() { return Titled("Welcome!"); }
  static MailOrder ToSelf() { return {.receiver = CloudControl::PlayerDocument()->id, .isInternal = true, .title = "News"}; }
};

TEST_F(Mailbox, TakesMailOnlyFromAnOperatorAndLosesNoneThatArrivesWhileCollecting) {
  MailControl::SetAddMail(ToSelf());
  Settle();
  EXPECT_THAT(TakeErrors(), ElementsAre(testing::StartsWith("Denied##")));

  cloud::Device().client.GrantOperator();
  const FB_Mail welcome = Welcome();
  // These four calls run without a Settle between them. The second Collect must not pay again, and
  // Delete names only the letters known so far, so the news that is on its way has to survive.
  Mail().Collect(System, welcome);
  MailControl::SetAddMail(ToSelf());
  Mail().Collect(System, welcome);
  Mail().Delete(System, Mail().Mails().List(System));
  Settle();
  EXPECT_EQ(Held("il002"), 1);
  ASSERT_EQ(Mail().Mails().List(System).size(), 1);
  EXPECT_EQ(Mail().Mails().List(System).at(0).Title, "News");
}

TEST_F(Mailbox, HasNoRoomForALetterThatWouldPushOutTheOthers) {
  cloud::Device().client.GrantOperator();
  MailOrder letter = ToSelf();
  letter.detail = std::string(50'000, 'x');
  // Tries both ways in, the common box and the player's own. Each refuses on its own, hence the
  // same error twice.
  MailControl::SetAddMailToMainGetRequest(letter);
  MailControl::SetAddMailGetRequest(letter);
  Settle();
  EXPECT_THAT(TakeErrors(), ElementsAre("Received: the mail is longer than 12 KB", "Received: the mail is longer than 12 KB"));
  EXPECT_THAT(TitlesIn(Mail().Mails()), ElementsAre("Welcome!"));
}

TEST_F(Mailbox, SkipsAnUnknownAttachment) {
  FB_MailBoxMain main;
  // The unknown name comes first, to show that the attachment after it is still paid.
  main.Post(System, {.Title = "Odd", .MailItem = FB_MailItem{false, {{"Dragon", 1}, {"ShardD", 9}}}}, DateTime::UtcNow());
  Publish(MainMailBoxDocument(true), main);
  Mail().Collect(System, Titled("Odd"));
  Settle();
  EXPECT_EQ(Held("i001"), 9);
  EXPECT_THAT(TakeWarnings(), testing::Contains(testing::HasSubstr("unknown attachment")));
}

TEST_F(Mailbox, LetsACollectionThatCameToNothingBeTriedAgain) {
  MailBox& window = *MailBox::Instance;
  window.OpenPanel();
  const auto canCollect = [&] { return window.collectButton->myBTN->interactable; };
  // Puts a number where the list of mails belongs, so the collection cannot succeed. The button is
  // locked while the request runs and must be freed after the failure too.
  const cloud::Write torn = cloud::Write::Set(MailBoxDocument(true, CloudControl::PlayerDocument()->id), {{"SystemMailContainers", 5}});
  cloud::Get().documents.Commit({torn}, {});
  Settle();
  window.CollectMailItem();
  EXPECT_FALSE(canCollect());
  Settle();
  EXPECT_TRUE(canCollect());
}

TEST_F(Mailbox, ThrowsAwayOneLetterAtADoubleTap) {
  FB_MailBoxMain main;
  for (int i = 0; i < 2; ++i) main.Post(System, {.Title = "News"}, DateTime::UtcNow());
  Publish(MainMailBoxDocument(true), main);
  MailBox::Instance->OpenPanel();
  // The second tap follows after 0.15 seconds and goes by position, so it lands whatever the
  // window shows there by then. The two letters share a title, so one of them must be left.
  EXPECT_EQ(Play().Run("wait 0.5\ntap Delete\nwait 0.15\ntap 1290 885\nwait 1"), std::nullopt);
  EXPECT_THAT(TitlesIn(Mail().Mails()), ElementsAre("News", "Welcome!"));
}

TEST_F(Mailbox, PaysAtTheNextStartWhatWasCollectedButNeverSaved) {
  Save();
  // From here the mail is marked as collected, but the chest never reaches the stored save.
  SaveDataManager::Instance->SetDisableSaveCloud(true);
  Mail().Collect(System, Welcome());
  Settle();
  // The first start pays the chest that is missing, and the second shows that it is not paid
  // again.
  for (int start = 0; start < 2; ++start) {
    Kill();
    EXPECT_FALSE(Welcome().HasGiftWaiting());
    EXPECT_EQ(Held("il002"), 1);
  }
}

TEST_F(Mailbox, PaysItAlsoWhenTheMailHasBeenThrownAway) {
  Save();
  SaveDataManager::Instance->SetDisableSaveCloud(true);
  Mail().Collect(System, Welcome());
  // With the letter gone, the debt cannot be read from the mail itself and must still be paid.
  Mail().Delete(System, {Welcome()});
  Settle();
  Kill();
  EXPECT_EQ(Held("il002"), 1);
}

// The gift is a chest, and a new player's first mail.
TEST_F(Mailbox, PaysNoOtherSaveThatSharesIt) {
  // The flavour is set between the restart and the start, so that the game loads with it already
  // in place.
  const auto startWith = [this](BuildFlavour flavour) {
    RestartEngine();
    VersionControl::buildSettingVersion().Version = flavour;
    StartGame();
    Settle();
  };
  startWith(BuildFlavour::beta);
  Mail().Collect(System, Welcome());
  Settle();
  EXPECT_EQ(Held("il002"), 1);
  // The mail was collected under the other flavour, so this save must not take it for a debt of
  // its own.
  startWith(BuildFlavour::producion);
  EXPECT_EQ(Held("il002"), 0);

  startWith(BuildFlavour::beta);
  EXPECT_EQ(Held("il002"), 1);
  // A deleted save starts empty, and the chest it once received is not paid to its successor.
  Scenes::Find<SaveManager>()->DeleteSave();
  // Gives the deletion time to take effect, as IsReady could still be true from before.
  RunSeconds(1);
  ASSERT_TRUE(RunUntil(Game::IsReady));
  Settle();
  EXPECT_EQ(Held("il002"), 0);
}

}  // namespace
