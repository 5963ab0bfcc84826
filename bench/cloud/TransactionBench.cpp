// Writing a player's document in a transaction, from the call to the answer, against the same bytes in a bare SQLite transaction that
// is just as safe. The two take turns, so that a busy disk slows both. The text shifts each time, as SQLite skips unchanged pages.

#include <benchmark/benchmark.h>
#include <malloc.h>
#include <sqlite3.h>

#include "cloud/device/DeviceCloud.h"
#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "player/document/SaveDataMerge.h"
#include "server/ServerSide.h"
#include "support/BigSave.h"

namespace {

double Microseconds(const auto& action) {
  const auto start = std::chrono::steady_clock::now();
  action();
  return std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count();
}

double Median(std::vector<double> values) {
  std::ranges::sort(values);
  return values[values.size() / 2];
}

class BareSqlite {
 public:
  explicit BareSqlite(const std::filesystem::path& file) {
    sqlite3_open(file.c_str(), &handle_);
    Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; CREATE TABLE documents (body TEXT); INSERT INTO documents VALUES ('')");
    sqlite3_prepare_v2(handle_, "UPDATE documents SET body = ?", -1, &update_, nullptr);
  }
  ~BareSqlite() {
    sqlite3_finalize(update_);
    sqlite3_close(handle_);
  }

  bool Write(const std::string& text) {
    Run("BEGIN IMMEDIATE");
    sqlite3_bind_text(update_, 1, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
    const bool written = sqlite3_step(update_) == SQLITE_DONE;
    sqlite3_reset(update_);
    return Run("COMMIT") && written;
  }

 private:
  bool Run(const char* sql) { return sqlite3_exec(handle_, sql, nullptr, nullptr, nullptr) == SQLITE_OK; }

  sqlite3* handle_ = nullptr;
  sqlite3_stmt* update_ = nullptr;
};

void Transaction(benchmark::State& state) {
  // A process this small would hand its heap back to the system after every turn, and either side might pay for getting it again.
  mallopt(M_TRIM_THRESHOLD, 16 << 20);
  const Engine engine;
  cloud::DeviceCloud game({Engine::Options().dataFolder, {}, state.range(0) != 0, MakeServerSide()});
  game.auth.SignInAsGuest({});
  game.client.WaitForAnswers();
  const cloud::DocumentRef document{"users", game.auth.CurrentUser()->UserId};
  BareSqlite bare(Engine::Options().dataFolder / "bare.sqlite");

  FB_SaveData save = BigSave();
  std::vector<double> ours, yardstick;
  std::string text;
  for (auto _ : state) {
    save.ArcherShop.assign(ours.size() % 16, 'x');  // Early in the text, so that all the rest moves.
    Json fields = EncodeSave(save);
    text = ToText(fields);

    bool written = false;
    cloud::Batch writes;  // Kept, so that it is not freed during the yardstick's turn.
    const auto body = [&](const cloud::Snapshot& stored) {
      if (stored.Text("_SessionID").empty()) writes.push_back(cloud::Write::Set(document, std::move(fields)));
      return writes;
    };
    ours.push_back(Microseconds([&] {
      game.documents.RunTransaction(document, body, [&](const cloud::Outcome& outcome) { written = outcome.Ok(); });
      game.client.WaitForAnswers();
    }));
    yardstick.push_back(Microseconds([&] { written &= bare.Write(text); }));
    if (!written) return state.SkipWithError("a write failed");
  }
  state.counters = {
      {"bytes", text.size()}, {"cloud_us", Median(ours)}, {"bare_us", Median(yardstick)}, {"ratio", Median(ours) / Median(yardstick)}};
}
BENCHMARK(Transaction)->ArgName("worker")->Arg(0)->Arg(1)->Iterations(500);

}  // namespace

BENCHMARK_MAIN();
