#include "cloud/host/Rescue.h"

#include <fmt/format.h>

#include "engine/data/Files.h"

namespace cloud {
namespace {

namespace fs = std::filesystem;

constexpr std::chrono::seconds kLongestOpening(30);
constexpr const char* kParts[] = {"", "-wal", "-shm"};

// One of the two files, as it was found.
struct Copy {
  enum class State { Unusable, Altered, Whole };

  std::unique_ptr<Store> store;
  State state = State::Unusable;
  std::int64_t writes = 0;
  std::string identity;
};

Copy Inspect(const fs::path& file) {
  // An emptied file would open as a new cloud, and nobody would be told.
  if (!fs::exists(file) || (fs::is_regular_file(file) && fs::is_empty(file))) return {};
  for (const char* part : kParts) {
    std::error_code ignored;
    fs::permissions(file.string() + part, fs::perms::owner_read | fs::perms::owner_write, fs::perm_options::add, ignored);
  }
  try {
    auto store = std::make_unique<Store>(file);
    store->Verify();
    const auto state = store->HasAlteredRows() ? Copy::State::Altered : Copy::State::Whole;
    const std::int64_t writes = store->Writes();
    std::string identity = store->Identity();
    return {std::move(store), state, writes, std::move(identity)};
  } catch (const SqlError& error) {
    if (!error.isDamage) throw;
    return {};
  }
}

// The latest writes may still be in the files beside it, so they go along. Returns what to tell the player of it.
std::string PutAside(const fs::path& file) {
  const bool isThere = fs::exists(file);
  const std::optional<fs::path> aside = isThere ? KeepAside(file) : std::nullopt;
  if (isThere && !aside) throw std::runtime_error("it is damaged and cannot be moved");
  for (const char* part : kParts) {
    const fs::path beside = file.string() + part;
    if (!aside) {
      fs::remove(beside);
    } else if (fs::exists(beside)) {
      fs::rename(beside, aside->string() + part);
    }
  }
  return aside ? fmt::format(" The damaged file was kept as \"{}\".", aside->filename().string()) : "";
}

bool IsBetter(const Copy& spare, const Copy& main) {
  if (spare.state != main.state) return spare.state > main.state && (spare.writes > 0 || !main.store);
  // A file that belongs to another cloud was put there on purpose. One that nobody has written to has been emptied.
  return spare.writes > main.writes && (spare.identity == main.identity || main.writes == 0);
}

// Makes `file` the best that there is, and says what that took.
std::string Mend(const fs::path& file, Copy& main, Copy& spare, bool wasUsed) {
  std::string notice;
  if (IsBetter(spare, main)) {
    main.store.reset();
    notice = "The file with your progress has been restored from its second copy." + PutAside(file);
    spare.store->CopyTo(file);
    main.store = std::make_unique<Store>(file);
    main.state = spare.state;
  } else if (!main.store || main.writes == 0) {
    const std::string keptAs = main.store ? "" : PutAside(file);
    if (!keptAs.empty() || (wasUsed && !main.store))
      notice = "The file with your progress could not be read, so the game has started anew." + keptAs;
    if (!main.store) main.store = std::make_unique<Store>(file);
  }
  if (main.state != Copy::State::Altered) return notice;
  main.store->AcceptAlteredRows();
  return "The file with your progress is damaged and has no whole copy. The game goes on with what could be read.";
}

RescuedStore OpenInTurn(const fs::path& file, bool wasUsed) {
  const fs::path spareFile = file.string() + ".spare";
  // In this order, a game that is writing meanwhile cannot make the spare seem the newer.
  Copy spare = Inspect(spareFile);
  Copy main = Inspect(file);
  std::string notice = Mend(file, main, spare, wasUsed);

  const bool isOfThisCloud = spare.state == Copy::State::Whole && spare.identity == main.store->Identity();
  const bool isUpToDate = isOfThisCloud && spare.writes == main.store->Writes();
  spare.store.reset();
  if (!isOfThisCloud) PutAside(spareFile);
  main.store->KeepSpare(spareFile, !isUpToDate);
  return {std::move(main.store), std::move(notice)};
}

}  // namespace

RescuedStore OpenWithSpare(const fs::path& file) {
  const fs::path lockFile = file.string() + ".lock";
  const bool wasUsed = fs::exists(lockFile);
  // Games that start together take turns, so that only one of them creates or mends the files.
  const FileLock turn(lockFile, kLongestOpening);
  if (turn.IsRefused()) throw std::runtime_error("another game is stuck opening it");
  try {
    return OpenInTurn(file, wasUsed);
  } catch (const std::exception&) {
    std::error_code ignored;
    if (!wasUsed) fs::remove(lockFile, ignored);  // Or the next try would miss a file that there has never been.
    throw;
  }
}

}  // namespace cloud
