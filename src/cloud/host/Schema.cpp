#include "cloud/host/Schema.h"

#include <fmt/format.h>

#include <algorithm>

namespace cloud::Schema {
namespace {

// A file's user_version says how many of these it has had. They are never changed; a new layout is a new step.
constexpr const char* kSteps[] = {
    R"(
  CREATE TABLE IF NOT EXISTS identity AS SELECT lower(hex(randomblob(16))) AS id;
  CREATE TABLE IF NOT EXISTS documents (collection TEXT, id TEXT, version INTEGER, body TEXT, PRIMARY KEY (collection, id));
  CREATE TABLE IF NOT EXISTS watched (collection TEXT, id TEXT, PRIMARY KEY (collection, id));
  CREATE TABLE IF NOT EXISTS history (collection TEXT, id TEXT, version INTEGER, body TEXT, PRIMARY KEY (collection, id, version));
  CREATE TABLE IF NOT EXISTS tokens (token TEXT PRIMARY KEY, user TEXT);
  CREATE TABLE IF NOT EXISTS accounts (email TEXT PRIMARY KEY, name TEXT, image TEXT, id_token TEXT, user TEXT);
  CREATE TABLE IF NOT EXISTS jobs (name TEXT PRIMARY KEY, last_run INTEGER);
  CREATE TABLE IF NOT EXISTS events (time INTEGER, user TEXT, name TEXT, parameters TEXT);
  CREATE TABLE IF NOT EXISTS messages (number INTEGER PRIMARY KEY AUTOINCREMENT, time INTEGER, topic TEXT, text TEXT);
)",
    R"(
  ALTER TABLE identity ADD writes INTEGER DEFAULT 0;
  ALTER TABLE identity ADD sum INTEGER;
  ALTER TABLE documents ADD sum INTEGER;
  ALTER TABLE tokens ADD sum INTEGER;
  ALTER TABLE jobs ADD sum INTEGER;
  ALTER TABLE accounts ADD sum INTEGER;
  ALTER TABLE accounts RENAME id_token TO password;
  UPDATE identity SET sum = checksum(id, writes);
  UPDATE tokens SET token = sha256(token);
  UPDATE accounts SET password = '';
  CREATE INDEX accounts_by_user ON accounts (user);
  CREATE TABLE operators (user TEXT PRIMARY KEY) WITHOUT ROWID;
  CREATE TABLE topics (user TEXT, topic TEXT, PRIMARY KEY (user, topic)) WITHOUT ROWID;
)",
    R"(
  DROP TABLE watched;
  DROP TABLE history;
  DELETE FROM documents WHERE body = '';
)",
};

constexpr std::pair<const char*, const char*> kSummed[] = {
    {"identity", "id, writes"}, {"documents", "collection, id, version, body"}, {"tokens", "token, user"},
    {"jobs", "name, last_run"}, {"accounts", "email, password, user"},
};

std::int64_t StepsTaken(Sqlite& database) {
  Rows rows = database.Select("PRAGMA user_version");
  return rows.Next() ? rows.Number(0) : 0;
}

std::map<std::string, std::string> Tables(Sqlite& database) {
  std::map<std::string, std::string> tables;
  for (Rows rows = database.Select("SELECT name, sql FROM sqlite_schema WHERE type = 'table'"); rows.Next();)
    tables[rows.Text(0)] = rows.Text(1);
  return tables;
}

}  // namespace

void SetUp(Sqlite& database) {
  if (StepsTaken(database) >= std::ssize(kSteps)) return;
  SqlTransaction transaction(database);
  for (std::int64_t step = std::max<std::int64_t>(StepsTaken(database), 0); step < std::ssize(kSteps); ++step)
    database.RunScript(kSteps[step]);
  database.RunScript(fmt::format("PRAGMA user_version = {}", std::size(kSteps)).c_str());
  transaction.Commit();
}

void Verify(Sqlite& database) {
  const SqlTransaction canBeWritten(database);
  if (Rows check = database.Select("PRAGMA integrity_check(1)"); check.Next() && check.Text(0) != "ok") throw SqlError(check.Text(0), true);
  if (StepsTaken(database) > std::ssize(kSteps)) return;  // A newer game has added to it.

  Sqlite model(":memory:");
  SetUp(model);
  if (!std::ranges::includes(Tables(database), Tables(model))) throw SqlError("a table has changed its shape", true);
}

bool HasAlteredRows(Sqlite& database) {
  return std::ranges::any_of(kSummed, [&](const auto& table) {
    return database.SelectOnce(fmt::format("SELECT 1 FROM {} WHERE sum <> checksum({})", table.first, table.second)).Next();
  });
}

void AcceptAlteredRows(Sqlite& database) {
  SqlTransaction transaction(database);
  database.Run("DELETE FROM documents WHERE NOT json_valid(body)");
  for (const auto& [table, columns] : kSummed) database.RunScript(fmt::format("UPDATE {} SET sum = checksum({})", table, columns).c_str());
  transaction.Commit();
}

}  // namespace cloud::Schema
