#include "cloud/host/Store.h"

#include <fmt/format.h>

#include <algorithm>
#include <random>

#include "cloud/host/Access.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"

namespace cloud {
namespace {

namespace fs = std::filesystem;

constexpr std::int64_t kStatesKept = 256;
constexpr std::int64_t kEventsKept = 10000;
constexpr int kTokenDigits = 32;
constexpr std::chrono::seconds kLongestOpening(30);

// FULL, because with NORMAL a power cut can take back a purchase that was answered as saved.
constexpr const char* kSetUp = R"(
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = FULL;
  BEGIN IMMEDIATE;
  CREATE TABLE IF NOT EXISTS identity AS SELECT lower(hex(randomblob(16))) AS id;
  CREATE TABLE IF NOT EXISTS documents (collection TEXT, id TEXT, version INTEGER, body TEXT, PRIMARY KEY (collection, id));
  CREATE TABLE IF NOT EXISTS watched (collection TEXT, id TEXT, PRIMARY KEY (collection, id));
  CREATE TABLE IF NOT EXISTS history (collection TEXT, id TEXT, version INTEGER, body TEXT, PRIMARY KEY (collection, id, version));
  CREATE TABLE IF NOT EXISTS tokens (token TEXT PRIMARY KEY, user TEXT);
  CREATE TABLE IF NOT EXISTS accounts (email TEXT PRIMARY KEY, name TEXT, image TEXT, id_token TEXT, user TEXT);
  CREATE TABLE IF NOT EXISTS jobs (name TEXT PRIMARY KEY, last_run INTEGER);
  CREATE TABLE IF NOT EXISTS events (time INTEGER, user TEXT, name TEXT, parameters TEXT);
  CREATE TABLE IF NOT EXISTS messages (number INTEGER PRIMARY KEY AUTOINCREMENT, time INTEGER, topic TEXT, text TEXT);
  COMMIT;
)";

// The latest writes may still be in the files beside it, so they go along.
fs::path PutAside(const fs::path& file) {
  const std::optional<fs::path> aside = KeepAside(file);
  if (!aside) throw std::runtime_error("it is damaged and cannot be moved");
  for (const char* part : {"-wal", "-shm"}) {
    if (fs::exists(file.string() + part)) fs::rename(file.string() + part, aside->string() + part);
  }
  return *aside;
}

// A deleted document stays as an empty text, so that its version goes on rising.
Snapshot SnapshotOf(std::string id, std::int64_t version, std::string body) {
  return body.empty() ? Snapshot::Missing(std::move(id), version) : Snapshot::Of(std::move(id), version, std::move(body));
}

// An index serves only a query that spells the same names out, so these are the only texts that become SQL.
const std::string& PlainName(const std::string& name) {
  constexpr size_t kLongest = 64;
  if (name.size() > kLongest || !std::ranges::all_of(name, [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '.'; }))
    throw Refusal("that is no name of a field");
  return name;
}

std::string ValueOf(const std::string& field) {
  return fmt::format("(CASE WHEN json_valid(body) THEN json_extract(body, '$.{}') END)", PlainName(field));
}

std::string OrderOf(const Query& query) {
  const char* direction = query.descending ? "DESC" : "ASC";
  return query.orderBy.empty() ? fmt::format("id {}", direction) : fmt::format("{} {}, id", ValueOf(query.orderBy), direction);
}

std::vector<Snapshot> Snapshots(Rows rows) {
  std::vector<Snapshot> snapshots;
  while (rows.Next()) snapshots.push_back(SnapshotOf(rows.Text(0), rows.Number(1), rows.Text(2)));
  return snapshots;
}

}  // namespace

std::string RandomId(int digits) {
  std::random_device source;
  std::string id;
  while (std::ssize(id) < digits) id += fmt::format("{:08x}", source());
  return id.substr(0, digits);
}

Store::Store(const fs::path& file) {
  // Games that start together take turns, so that only one of them creates the file or puts a damaged one aside.
  const FileLock turn(file.string() + ".lock", kLongestOpening);
  if (turn.IsRefused()) throw std::runtime_error("another game is stuck opening it");
  try {
    Open(file);
  } catch (const SqlError& error) {
    if (!error.isDamage) throw;
    database_.reset();
    keptAside_ = PutAside(file);
    Open(file);
  }
}

void Store::Open(const fs::path& file) {
  database_ = std::make_unique<Sqlite>(file);
  if (Rows check = database_->Select("PRAGMA quick_check(1)"); check.Next() && check.Text(0) != "ok") throw SqlError(check.Text(0), true);
  database_->RunScript(kSetUp);
}

std::string Store::Identity() {
  Rows rows = database_->Select("SELECT id FROM identity");
  return rows.Next() ? rows.Text(0) : "";
}

Snapshot Store::Get(const DocumentRef& document) {
  Rows rows = database_->Select("SELECT version, body FROM documents WHERE collection = ? AND id = ?", document.collection, document.id);
  return rows.Next() ? SnapshotOf(document.id, rows.Number(0), rows.Text(1)) : Snapshot::Missing(document.id);
}

std::int64_t Store::VersionOf(const DocumentRef& document) {
  Rows rows = database_->Select("SELECT version FROM documents WHERE collection = ? AND id = ?", document.collection, document.id);
  return rows.Next() ? rows.Number(0) : 0;
}

std::vector<Snapshot> Store::Find(const Query& query) {
  std::string filter = query.orderBy.empty() ? "body <> ''" : ValueOf(query.orderBy) + " IS NOT NULL";
  if (!query.where.empty()) filter += fmt::format(" AND {} = json_extract(?1, '$')", ValueOf(query.where));
  const std::string sql = fmt::format("SELECT id, version, body FROM documents WHERE collection = '{}' AND {} ORDER BY {} LIMIT ?2",
                                      PlainName(query.collection), filter, OrderOf(query));
  return Snapshots(database_->SelectOnce(sql, query.equals, std::int64_t{query.limit ? std::max(*query.limit, 0) : -1}));
}

void Store::AddIndex(const Query& query) {
  const std::string sql =
      fmt::format(R"(CREATE INDEX IF NOT EXISTS "{0} {1} {2} {3}" ON documents (collection, {4}{5}) WHERE collection = '{0}')",
                  PlainName(query.collection), query.where, query.orderBy, query.descending ? "down" : "up",
                  query.where.empty() ? "" : ValueOf(query.where) + ", ", OrderOf(query));
  database_->RunScript(sql.c_str());
}

void Store::Delete(const DocumentRef& document) {
  if (Get(document).Exists()) PutText(document, "");
}

void Store::Post(const std::string& topic, const std::string& text, DateTime now) {
  database_->Run("DELETE FROM messages WHERE topic = ?", topic);  // Who was away hears only the latest.
  database_->Run("INSERT INTO messages (time, topic, text) VALUES (?, ?, ?)", now.Ticks(), topic, text);
}

void Store::Put(const DocumentRef& document, const Json& fields) { PutText(document, ToText(fields)); }

void Store::PutText(const DocumentRef& document, std::string_view body) {
  const auto& [collection, id] = document;
  const std::int64_t version = VersionOf(document) + 1;
  database_->Run("INSERT INTO documents VALUES (?1, ?2, ?3, ?4) ON CONFLICT DO UPDATE SET version = ?3, body = ?4", collection, id, version,
                 body);

  if (!database_->Select("SELECT 1 FROM watched WHERE collection = ? AND id = ?", collection, id).Next()) return;
  database_->Run("INSERT INTO history VALUES (?, ?, ?, ?)", collection, id, version, body);
  database_->Run("DELETE FROM history WHERE collection = ? AND id = ? AND version <= ?", collection, id, version - kStatesKept);
}

void Store::KeepHistory(const DocumentRef& document) {
  database_->Run("INSERT OR IGNORE INTO watched VALUES (?, ?)", document.collection, document.id);
}

std::vector<Snapshot> Store::HistoryAfter(const DocumentRef& document, std::int64_t version) {
  return Snapshots(
      database_->Select("SELECT id, version, body FROM history WHERE collection = ? AND id = ? AND version > ? ORDER BY version",
                        document.collection, document.id, version));
}

std::string Store::NewToken(const std::string& userId) {
  const std::string token = RandomId(kTokenDigits);
  database_->Run("INSERT INTO tokens VALUES (?, ?)", token, userId);
  return token;
}

std::optional<std::string> Store::UserOfToken(const std::string& token) {
  Rows rows = database_->Select("SELECT user FROM tokens WHERE token = ?", token);
  return rows.Next() ? std::optional(rows.Text(0)) : std::nullopt;
}

void Store::AddAccount(const std::string& displayName, const std::string& email, const std::string& imageUrl) {
  database_->Run("INSERT OR IGNORE INTO accounts VALUES (?, ?, ?, ?, '')", email, displayName, imageUrl, RandomId(kTokenDigits));
}

std::vector<Account> Store::Accounts() {
  std::vector<Account> accounts;
  for (Rows rows = database_->Select("SELECT name, email, image, id_token FROM accounts ORDER BY email"); rows.Next();) {
    accounts.push_back({rows.Text(0), rows.Text(1), rows.Text(2), rows.Text(3)});
  }
  return accounts;
}

std::optional<User> Store::UserOfAccount(const std::string& idToken) {
  Rows rows = database_->Select("SELECT user, name, email FROM accounts WHERE id_token = ?", idToken);
  return rows.Next() ? std::optional(User{rows.Text(0), rows.Text(1), rows.Text(2)}) : std::nullopt;
}

bool Store::HasAccount(const std::string& userId) { return database_->Select("SELECT 1 FROM accounts WHERE user = ?", userId).Next(); }

void Store::GiveAccount(const std::string& idToken, const std::string& userId) {
  database_->Run("UPDATE accounts SET user = ? WHERE id_token = ?", userId, idToken);
}

std::int64_t Store::LastRun(std::string_view job) {
  Rows rows = database_->Select("SELECT last_run FROM jobs WHERE name = ?", job);
  return rows.Next() ? rows.Number(0) : 0;
}

void Store::SetLastRun(std::string_view job, std::int64_t time) { database_->Run("INSERT OR REPLACE INTO jobs VALUES (?, ?)", job, time); }

void Store::AddEvent(const std::string& userId, const std::string& name, const Json& parameters, std::int64_t time) {
  database_->Run("INSERT INTO events VALUES (?, ?, ?, ?)", time, userId, name, ToText(parameters));
  database_->Run("DELETE FROM events WHERE rowid <= last_insert_rowid() - ?", kEventsKept);
}

}  // namespace cloud
