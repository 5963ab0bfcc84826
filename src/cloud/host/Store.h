#pragma once

#include <memory>

#include "cloud/Auth.h"
#include "cloud/Documents.h"
#include "cloud/host/Sqlite.h"
#include "engine/data/DateTime.h"

namespace cloud {

// The cloud file: its tables and all SQL. It asks nobody for permission; Server does that. Several games may have the same file
// open, and whatever has been committed is on the disk.
class Store {
 public:
  // Creates the file when there is none. A damaged one is renamed and a fresh one takes its place.
  explicit Store(const std::filesystem::path& file);

  // Where the damaged file went; empty when all was well.
  const std::filesystem::path& KeptAside() const { return keptAside_; }
  // Tells this cloud file from every other one.
  std::string Identity();
  // Put this around every change that takes more than one call.
  SqlTransaction Begin() { return SqlTransaction(*database_); }

  Snapshot Get(const DocumentRef& document);
  std::int64_t VersionOf(const DocumentRef& document);
  // Ordered and limited by the database, which is quick when the query has an index.
  std::vector<Snapshot> Find(const Query& query);
  void AddIndex(const Query& query);
  void Put(const DocumentRef& document, const Json& fields);
  void PutText(const DocumentRef& document, std::string_view body);
  void Delete(const DocumentRef& document);

  // A push message for all who have subscribed to the topic, such as "daily".
  void Post(const std::string& topic, const std::string& text, DateTime now);

  // From now on the latest states of this document are kept, so that listeners in other games miss none.
  void KeepHistory(const DocumentRef& document);
  std::vector<Snapshot> HistoryAfter(const DocumentRef& document, std::int64_t version);

  // A token stands for one sign-in of one user.
  std::string NewToken(const std::string& userId);
  std::optional<std::string> UserOfToken(const std::string& token);

  void AddAccount(const std::string& displayName, const std::string& email, const std::string& imageUrl);
  std::vector<Account> Accounts();
  // The player behind an account, with an empty id while it has none; nothing for an unknown id token.
  std::optional<User> UserOfAccount(const std::string& idToken);
  bool HasAccount(const std::string& userId);
  void GiveAccount(const std::string& idToken, const std::string& userId);

  // When a timed job last ran, in ticks; 0 when never.
  std::int64_t LastRun(std::string_view job);
  void SetLastRun(std::string_view job, std::int64_t time);

  void AddEvent(const std::string& userId, const std::string& name, const Json& parameters, std::int64_t time);

 private:
  void Open(const std::filesystem::path& file);

  std::unique_ptr<Sqlite> database_;
  std::filesystem::path keptAside_;
};

// Hexadecimal digits that nobody can guess, for ids and tokens.
std::string RandomId(int digits);

}  // namespace cloud
