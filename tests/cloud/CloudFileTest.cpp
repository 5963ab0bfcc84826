/*
 * Puts the cloud's SQLite file through killed processes, power cuts, damage, old layouts and
 * missing rights, and checks what players and callers get to see. The rule behind most tests is
 * that a write which was answered must survive, while one that wasn't may go either way. Some
 * tests work through a Device made by Open or Guest, as a game would, and others on Store or
 * Sqlite directly. Several fork, and parent and child then share nothing but the file and, in one
 * case, a pipe.
 */
#include <sys/wait.h>

#include <fstream>
#include <random>
#include <thread>

#include "CloudTest.h"
#include "FailingDisk.h"
#include "engine/data/Files.h"

using namespace cloud;
using namespace std::chrono_literals;

namespace {

class CloudFileTest : public CloudTest {};

TEST_F(CloudFileTest, AGameKilledWhileWritingLosesNothingThatWasAnswered) {
  const DocumentRef own = Own(Guest("a"));
  for (int round = 0; round < 25; ++round) {
    int answers[2];
    ASSERT_EQ(pipe(answers), 0);
    const pid_t writer = fork();
    if (writer == 0) {
      const Device game = Open("a", true);
      // Goes on from the stored count, so the numbers keep rising over the rounds. A count is sent
      // through the pipe only after its commit was answered.
      for (int count = Read(game, own).Data().value("count", 0) + 1;; ++count) {
        const Json filler = {{"count", count}, {"filler", std::string(50'000, 'a' + count % 26)}};
        if (Commit(game, {Write::Set(own, filler), Write::Update(own, {{"again", count}})}) != Status::Done) _exit(1);
        if (write(answers[1], &count, sizeof count) < 0) _exit(1);
      }
    }
    // Without this the parent would hold the pipe open itself, and the reading loop after the kill
    // would never see its end.
    close(answers[1]);
    int answered = 0;
    // Waits for the first answer, so the kill falls among running writes. The delay grows from 0
    // to about 8 milliseconds over the rounds, to hit different moments of a commit.
    const bool isWriting = read(answers[0], &answered, sizeof answered) > 0;
    std::this_thread::sleep_for(std::chrono::microseconds(round * 330));
    kill(writer, SIGKILL);
    waitpid(writer, nullptr, 0);
    while (read(answers[0], &answered, sizeof answered) > 0) continue;
    close(answers[0]);
    ASSERT_TRUE(isWriting);

    const Json stored = Read(Open("a"), own).Data();
    const int count = stored.value("count", 0);
    // One more than the last answer is fine: the commit was finished but the kill came before it
    // was reported. The two writes of a commit must agree as well, since they are stored together
    // or not at all.
    EXPECT_THAT(count, testing::AnyOf(answered, answered + 1));
    EXPECT_EQ(stored["again"], count);
    EXPECT_TRUE(stored["filler"] == std::string(50'000, 'a' + count % 26));
  }
}

TEST_F(CloudFileTest, APowerCutAfterFailedFlushesHarmsNoServersFileAndTakesNothingThatWasAnswered) {
  Store store(File());
  FailingDisk disk(File().parent_path());
  // From here on a Put is not yet promised to last. It counts as answered only when a later Flush
  // succeeds.
  store.DeferFlushing();
  // A fixed seed keeps the choices the same in each run.
  std::mt19937 random(7);
  std::vector<std::int64_t> answeredAtCuts;
  std::int64_t answered = 0;
  std::mutex writers;
  const auto folderOf = [this](size_t cut) { return TempFolder() / std::to_string(cut); };
  // Runs at each access to the disk and cuts the power at about one in 500. The folder takes its
  // number from the list before the list grows, so folder 3 belongs to entry 3.
  disk.onAccess = [&] {
    if (random() % 500 > 0) return;
    disk.CutPower(folderOf(answeredAtCuts.size()));
    answeredAtCuts.push_back(answered);
  };
  for (int count = 0; count < 1500; ++count) {
    store.Put({"users", std::to_string(random() % 50)}, {{"filler", std::string(random() % 30'000, 'a' + count % 26)}});
    if (random() % 3 > 0) continue;
    // One flush in eight is preceded by an order to let the next one to three flushes fail.
    flushesToFail = random() % 8 > 0 ? 0 : 1 + static_cast<int>(random() % 3);
    if (Attempt([&] { store.Flush(); }).Ok()) answered = store.Writes();
    Attempt([&] { store.ShortenLog(writers); });
  }
  // No more cuts from here on, because opening the copies below touches the disk too.
  disk.onAccess = nullptr;
  flushesToFail = 0;

  EXPECT_GT(answeredAtCuts.size(), 30u);
  for (size_t cut = 0; cut < answeredAtCuts.size(); ++cut) {
    Store left(folderOf(cut) / File().filename());
    EXPECT_NO_THROW(left.Verify()) << cut;
    EXPECT_FALSE(left.HasAlteredRows()) << cut;
    // More writes than were answered may have survived, but not fewer.
    EXPECT_GE(left.Writes(), answeredAtCuts[cut]) << cut;
  }
}

TEST_F(CloudFileTest, ABackupThatReadsForLongHoldsUpNoServer) {
  Store store(File());
  store.DeferFlushing();
  Sqlite copying(File());
  const SqlReading backup(copying);
  // SQLite begins a read transaction with the first actual read, so a row has to be fetched before
  // the backup holds on to the log.
  ASSERT_TRUE(copying.Select("SELECT 1 FROM identity").Next());
  const auto logSize = [this] { return std::filesystem::file_size(File().string() + "-wal"); };
  // Each write adds at least 4 MiB, so some 17 of them bring the log past 65 MiB.
  for (char letter = 'a'; logSize() < 65 << 20; ++letter) store.Put({"users", "ida"}, {{"filler", std::string(4 << 20, letter)}});
  store.Flush();
  std::mutex writers;
  const auto start = std::chrono::steady_clock::now();
  // The open reader keeps the log from being reset. The call has to give up soon rather than wait
  // for it.
  store.ShortenLog(writers);
  EXPECT_LT(std::chrono::steady_clock::now() - start, 2s);
}

TEST_F(CloudFileTest, AListenerSeesItsOwnWritesAndThoseOfARacingProcessInOrder) {
  constexpr int kWritesEach = 20;
  const DocumentRef guild{"Guild_Internal", "oaks"};
  const Json members = Guild({IdOf(Guest("a")), IdOf(Guest("b"))});
  ASSERT_EQ(Commit(Open("a"), {Write::Set(guild, members)}), Status::Done);
  const auto write = [&](const Device& game) {
    for (int i = 0; i < kWritesEach; ++i) CountUp(game, guild);
    game->client.WaitForAnswers();
  };

  // Before this process opens the file: an open database must not be carried through a fork.
  const pid_t other = fork();
  if (other == 0) {
    const Device game = Open("b", true);
    // Holds back until the parent's first count is visible, so that both processes write at the
    // same time.
    for (int tries = 0; tries < 10'000 && Read(game, guild).Field("count").is_null(); ++tries) std::this_thread::sleep_for(1ms);
    write(game);
    // Leaves without the test framework's own ending, which belongs to the parent.
    _exit(0);
  }

  const Device game = Open("a", true);
  std::vector<int> seen;
  const Listener listener = game->documents.Listen(guild, [&](const Snapshot& now) { seen.push_back(now.Data().value("count", 0)); });
  write(game);
  waitpid(other, nullptr, 0);
  // Half a second of frames after the other process has ended, so that its last writes reach the
  // listener.
  for (int frame = 0; frame < Time::kFramesPerSecond / 2; ++frame) RunFrames(), game->client.WaitForAnswers();

  // With less_equal as the order, equal neighbours fail too: 1, 2, 2 is refused, so no state may
  // be reported twice.
  EXPECT_TRUE(std::ranges::is_sorted(seen, std::less_equal()));
  EXPECT_EQ(seen.back(), 2 * kWritesEach);
}

TEST_F(CloudFileTest, ADamagedFileWithoutASpareIsKeptAsideAndThePlayerIsTold) {
  // Damages the page with the file's header in one round and a later page in the other.
  for (const int offset : {0, 4096 * 3}) {
    const std::string before = IdOf(Guest("a"));
    std::filesystem::remove(File().string() + ".spare");
    // Opened for reading and writing, so the file isn't truncated and only these 4096 bytes
    // change.
    std::fstream(File(), std::ios::in | std::ios::out | std::ios::binary).seekp(offset) << std::string(4096, '?');

    const Device game = Guest("a");
    EXPECT_NE(IdOf(game), before);
    EXPECT_THAT(game->client.TakeNotice(), testing::HasSubstr("cloud.sqlite.damaged"));
    EXPECT_THAT(TakeWarnings(), testing::ElementsAre(testing::HasSubstr("damaged")));
    EXPECT_EQ(Commit(game, {Write::Set(Own(game), {{"a", 1}})}), Status::Done);
  }
  const auto isAside = [](const auto& file) { return file.path().extension().string().starts_with(".damaged"); };
  EXPECT_EQ(std::ranges::count_if(std::filesystem::directory_iterator(File().parent_path()), isAside), 2);
}

TEST_F(CloudFileTest, WhenBothCopiesAreEmptiedThePlayerIsTold) {
  Guest("a");
  // SQLite takes an empty file for a new database and reports no damage, so the loss has to be
  // noticed in another way.
  for (const char* ending : {"", ".spare"}) std::filesystem::resize_file(File().string() + ending, 0);
  EXPECT_THAT(Guest("a")->client.TakeNotice(), testing::HasSubstr("started anew"));
  EXPECT_EQ(TakeWarnings().size(), 1u);
}

TEST_F(CloudFileTest, AFileOfTheFirstLayoutKeepsItsPlayers) {
  std::filesystem::create_directories(File().parent_path());
  Sqlite(File()).RunScript(R"(
    CREATE TABLE identity AS SELECT 'old' AS id;
    CREATE TABLE documents (collection TEXT, id TEXT, version INTEGER, body TEXT, PRIMARY KEY (collection, id));
    CREATE TABLE tokens (token TEXT PRIMARY KEY, user TEXT);
    INSERT INTO documents VALUES ('users', 'ida', 3, '{"Wave":9}');
    INSERT INTO tokens VALUES ('secret', 'ida');
  )");
  // The token matches the row above, so the device signs in as ida and must find her document.
  ReplaceFile(TempFolder() / "a" / "sign-in-old.json", R"({"userId":"ida","token":"secret"})");
  const Device game = Open("a");
  EXPECT_EQ(Read(game, Own(game)).Field("Wave"), 9);
  EXPECT_EQ(game->client.TakeNotice(), "");
}

TEST_F(CloudFileTest, ADamagedDocumentIsAFailedRead) {
  const Device game = Guest("a");
  Commit(game, {Write::Set(Own(game), {{"a", 1}})});
  // Cuts the JSON off in the middle. The read must fail and not pass for an empty document.
  Sqlite(File()).Run("UPDATE documents SET body = '{\"a\":' WHERE collection = 'users'");
  EXPECT_TRUE(Read(game, Own(game)).HasFailed());
}

TEST_F(CloudFileTest, AFileThatCannotBeOpenedFailsEveryRequestUntilItCan) {
  const std::string known = IdOf(Guest("a"));
  const std::filesystem::path aside = TempFolder() / "aside";
  std::filesystem::rename(File().parent_path(), aside);
  // A folder in the file's place makes every attempt to open it fail.
  std::filesystem::create_directories(File());
  const Device game = Open("a");
  EXPECT_EQ(Await(game, [&](auto done) { game->auth.SignInAsGuest(done); }).status, Status::Failed);
  RunSeconds(5);
  // One error for the whole outage, however many attempts were made during these seconds.
  EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("cannot be opened")));

  std::filesystem::remove_all(File().parent_path());
  std::filesystem::rename(aside, File().parent_path());
  // Nothing is asked of the client here: it has to find the returned file and its old guest by
  // itself.
  RunSeconds(3);
  EXPECT_EQ(IdOf(game), known);
  EXPECT_EQ(game->client.TakeNotice(), "");
}

TEST_F(CloudFileTest, AGuestWhomTheDeviceCannotKeepIsNotMadeTwice) {
  const Device game = Open("a");
  const std::filesystem::path folder = TempFolder() / "a";
  const auto signIn = [&] { return Await(game, [&](auto done) { game->auth.SignInAsGuest(done); }).status; };
  std::filesystem::remove_all(folder);
  // A plain file where the device's folder should be, so the sign-in can't be kept.
  ReplaceFile(folder, "in its way");
  for (int tries = 0; tries < 2; ++tries) EXPECT_EQ(signIn(), Status::Failed);
  EXPECT_FALSE(TakeErrors().empty());

  std::filesystem::remove(folder);
  EXPECT_EQ(signIn(), Status::Done);
  Sqlite file(File());
  Rows guests = file.Select("SELECT count(*) FROM tokens");
  ASSERT_TRUE(guests.Next());
  // The two failed attempts may not leave guests of their own behind.
  EXPECT_EQ(guests.Number(0), 1);
}

TEST_F(CloudFileTest, OnlyItsOwnerReadsAFileAndOneThatMayNotBeWrittenIsNotCalledDamaged) {
  using std::filesystem::perms;
  Store(File()).Put({"users", "ida"}, {{"Wave", 9}});
  EXPECT_EQ(std::filesystem::status(File()).permissions(), perms::owner_read | perms::owner_write);

  // Another user must be able to pass through the folder, or the open would fail for that reason
  // and not for the file's rights.
  std::filesystem::permissions(TempFolder(), perms::owner_all | perms::group_exec | perms::others_exec);
  std::filesystem::permissions(File(), perms::owner_read | perms::group_read | perms::others_read);
  constexpr uid_t kNobody = 65534;  // The superuser may write anything.
  const uid_t user = geteuid();
  ASSERT_EQ(seteuid(user == 0 ? kNobody : user), 0);
  try {
    const Store store(File());
    ADD_FAILURE() << "opened";
  } catch (const SqlError& error) {
    // Damage would have the file set aside as broken, which must not happen to one that is merely
    // read-only.
    EXPECT_FALSE(error.isDamage);
    EXPECT_THAT(error.what(), testing::HasSubstr("may not be written"));
  }
  // Takes the old user back before the clean-up, which needs its rights.
  ASSERT_EQ(seteuid(user), 0);
}

}  // namespace
