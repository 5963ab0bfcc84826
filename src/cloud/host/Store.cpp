#include "cloud/host/Store.h"

#include <fmt/format.h>

#include <algorithm>

#include "cloud/Protocol.h"
#include "cloud/host/Crypto.h"
#include "cloud/host/Schema.h"
#include "engine/data/Json.h"

namespace cloud {
namespace {

constexpr int kTokenDigits = 32;

const std::filesystem::path& InItsFolder(const std::filesystem::path& file) {
  std::filesystem::create_directories(std::filesystem::absolute(file).parent_path());
  return file;
}

std::optional<StoredAccount> AccountIn(Rows rows) {
  if (!rows.Next()) return std::nullopt;
  return StoredAccount{{rows.Text(0), rows.Text(1), rows.Text(2)}, rows.Text(3)};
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
  while (rows.Next()) snapshots.push_back(Snapshot::Of(rows.Text(0), rows.Number(1), rows.Text(2)));
  return snapshots;
}

}  // namespace

Store::Store(const std::filesystem::path& file) : file_(file), database_(InItsFolder(file)) {
  // FULL, because with NORMAL a power cut can take back a purchase that was answered as saved.
  database_.RunScript("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
  Schema::SetUp(database_);
}

Store::~Store() {
  // Closing a database moves its log into it.
  if (log_ && !Attempt([this] { log_->Flush(); }).Ok()) database_.LeaveLog();
}

void Store::DeferFlushing() {
  log_.emplace(file_);
  database_.RunScript("PRAGMA synchronous = NORMAL; PRAGMA wal_autocheckpoint = 0");
}

// --- Documents

Snapshot Store::Get(const DocumentRef& document) {
  Rows rows = database_.Select("SELECT version, body FROM documents WHERE collection = ? AND id = ?", document.collection, document.id);
  return rows.Next() ? Snapshot::Of(document.id, rows.Number(0), rows.Text(1)) : Snapshot::Missing(document.id);
}

std::int64_t Store::VersionOf(const DocumentRef& document) {
  Rows rows = database_.Select("SELECT version FROM documents WHERE collection = ? AND id = ?", document.collection, document.id);
  return rows.Next() ? rows.Number(0) : 0;
}

std::vector<Snapshot> Store::Find(const Query& query) {
  std::string filter = query.orderBy.empty() ? "TRUE" : ValueOf(query.orderBy) + " IS NOT NULL";
  if (!query.where.empty()) filter += fmt::format(" AND {} = json_extract(?1, '$')", ValueOf(query.where));
  const std::string sql = fmt::format("SELECT id, version, body FROM documents WHERE collection = '{}' AND {} ORDER BY {} LIMIT ?2",
                                      PlainName(query.collection), filter, OrderOf(query));
  return Snapshots(database_.SelectOnce(sql, query.equals, std::int64_t{query.limit ? std::max(*query.limit, 0) : -1}));
}

std::vector<Snapshot> Store::FindMention(const std::string& collection, const std::string& text) {
  const std::string value = ToText(Json(text));
  return Snapshots(database_.Select("SELECT id, version, body FROM documents WHERE collection = ? AND instr(body, ?)", collection, value));
}

void Store::AddIndex(const Query& query) {
  const std::string sql =
      fmt::format(R"(CREATE INDEX IF NOT EXISTS "{0} {1} {2} {3}" ON documents (collection, {4}{5}) WHERE collection = '{0}')",
                  PlainName(query.collection), query.where, query.orderBy, query.descending ? "down" : "up",
                  query.where.empty() ? "" : ValueOf(query.where) + ", ", OrderOf(query));
  database_.RunScript(sql.c_str());
}

void Store::Delete(const DocumentRef& document) {
  if (VersionOf(document) > 0) Change("DELETE FROM documents WHERE collection = ? AND id = ?", document.collection, document.id);
}

void Store::Put(const DocumentRef& document, const Json& fields) { PutText(document, ToText(fields)); }

std::int64_t Store::PutText(const DocumentRef& document, std::string_view body) {
  const auto& [collection, id] = document;
  const std::int64_t before = VersionOf(document), version = (before > 0 ? before : Writes()) + 1;
  Change(
      "INSERT INTO documents VALUES (?1, ?2, ?3, ?4, checksum(?1, ?2, ?3, ?4)) "
      "ON CONFLICT DO UPDATE SET version = ?3, body = ?4, sum = excluded.sum",
      collection, id, version, body);
  return version;
}

// --- Who is who

std::string Store::NewToken(const std::string& userId) {
  const std::string token = RandomId(kTokenDigits);
  Change("INSERT INTO tokens VALUES (?1, ?2, checksum(?1, ?2))", Sha256(token), userId);
  return token;
}

std::optional<std::string> Store::UserOfToken(const std::string& token) {
  const std::string hash = Sha256(token);
  Rows rows = database_.Select("SELECT user FROM tokens WHERE token = ?", hash);
  return rows.Next() ? std::optional(rows.Text(0)) : std::nullopt;
}

void Store::EndToken(const std::string& token) {
  if (UserOfToken(token)) Change("DELETE FROM tokens WHERE token = ?", Sha256(token));
}

void Store::EndTokensOf(const std::string& userId) { Change("DELETE FROM tokens WHERE user = ?", userId); }

bool Store::IsSignedIn(const std::string& userId) { return database_.Select("SELECT 1 FROM tokens WHERE user = ?", userId).Next(); }

void Store::PutAccount(const StoredAccount& account) {
  Change("INSERT OR REPLACE INTO accounts VALUES (?1, ?2, '', ?3, ?4, checksum(?1, ?3, ?4))", account.user.Email, account.user.DisplayName,
         account.passwordHash, account.user.UserId);
}

std::optional<StoredAccount> Store::AccountOf(const std::string& email) {
  return AccountIn(database_.Select("SELECT user, name, email, password FROM accounts WHERE email = ?", email));
}

std::optional<StoredAccount> Store::AccountOfUser(const std::string& userId) {
  return AccountIn(database_.Select("SELECT user, name, email, password FROM accounts WHERE user = ?", userId));
}

void Store::SetOperator(const std::string& userId, bool isOperator) {
  Change(isOperator ? "INSERT OR IGNORE INTO operators VALUES (?)" : "DELETE FROM operators WHERE user = ?", userId);
}

bool Store::IsOperator(const std::string& userId) { return database_.Select("SELECT 1 FROM operators WHERE user = ?", userId).Next(); }

// --- Messages, jobs and events

void Store::Post(const std::string& topic, const std::string& text, DateTime now) {
  database_.Run("DELETE FROM messages WHERE topic = ?", topic);  // Who was away hears only the latest.
  database_.Run("INSERT INTO messages (time, topic, text) VALUES (?, ?, ?)", now.Ticks(), topic, text);
}

void Store::Subscribe(const std::string& userId, const std::string& topic) {
  Change("INSERT OR IGNORE INTO topics VALUES (?, ?)", userId, topic);
}

std::vector<std::string> Store::TopicsOf(const std::string& userId) {
  std::vector<std::string> topics;
  for (Rows rows = database_.Select("SELECT topic FROM topics WHERE user = ?", userId); rows.Next();) topics.push_back(rows.Text(0));
  return topics;
}

std::int64_t Store::LatestMessage() {
  Rows rows = database_.Select("SELECT max(number) FROM messages");
  return rows.Next() ? rows.Number(0) : 0;
}

std::vector<PushMessage> Store::MessagesAfter(const std::string& userId, std::int64_t number) {
  std::vector<PushMessage> messages;
  Rows rows = database_.Select(
      "SELECT number, topic, text FROM messages JOIN topics USING (topic) WHERE user = ? AND number > ? ORDER BY number", userId, number);
  while (rows.Next()) messages.push_back({rows.Number(0), rows.Text(1), rows.Text(2)});
  return messages;
}

DateTime Store::LastRun(std::string_view job) {
  Rows rows = database_.Select("SELECT last_run FROM jobs WHERE name = ?", job);
  return DateTime(TimeSpan(rows.Next() ? rows.Number(0) : 0));
}

void Store::SetLastRun(std::string_view job, DateTime time) {
  Change("INSERT OR REPLACE INTO jobs VALUES (?1, ?2, checksum(?1, ?2))", job, time.Ticks());
}

void Store::AddEvent(const std::string& userId, const std::string& name, const Json& parameters, DateTime time) {
  database_.Run("INSERT INTO events VALUES (?, ?, ?, ?)", time.Ticks(), userId, name, ToText(parameters));
  database_.Run("DELETE FROM events WHERE rowid <= last_insert_rowid() - ?", Limit::kEventsKept);
}

void Store::ForgetEventsBefore(DateTime time) { database_.Run("DELETE FROM events WHERE time < ?", time.Ticks()); }

// --- The file as a whole

std::string Store::Identity() {
  Rows rows = database_.Select("SELECT id FROM identity");
  return rows.Next() ? rows.Text(0) : "";
}

std::int64_t Store::Writes() {
  Rows rows = database_.Select("SELECT writes FROM identity");
  return rows.Next() ? rows.Number(0) : 0;
}

void Store::Verify() { Schema::Verify(database_); }

bool Store::HasAlteredRows() { return Schema::HasAlteredRows(database_); }

void Store::AcceptAlteredRows() { Schema::AcceptAlteredRows(database_); }

void Store::CopyTo(const std::filesystem::path& file) {
  Sqlite copy(file);
  database_.CopyTo(copy);
}

void Store::KeepSpare(const std::filesystem::path& file, bool needsCopy) {
  try {
    auto spare = std::make_unique<Sqlite>(file);
    // It need not wait for the disk: a power cut that harms it leaves the file itself whole.
    spare->RunScript("PRAGMA synchronous = OFF; PRAGMA journal_mode = WAL");
    if (needsCopy) database_.CopyTo(*spare);
    database_.SetMirror(std::move(spare));
  } catch (const SqlError&) {
    // On a disk with room for only one of them, the game must still start.
  }
}

}  // namespace cloud
