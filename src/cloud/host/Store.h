#pragma once

#include <optional>
#include <utility>

#include "cloud/Auth.h"
#include "cloud/Documents.h"
#include "cloud/host/Sqlite.h"
#include "cloud/host/WriteAheadLog.h"
#include "engine/data/DateTime.h"

namespace cloud {

struct StoredAccount {
  User user;                 // With an empty id while the account has no player.
  std::string passwordHash;  // Empty for a stock account, which no password opens.
};

struct PushMessage {
  std::int64_t number;
  std::string topic;
  std::string text;
};

// The cloud file. It asks nobody for permission; Server does that. Several programs may have the same file open, and whatever has been
// committed is on the disk (but see DeferFlushing). Throws SqlError.
class Store {
 public:
  // Creates the file when there is none.
  explicit Store(const std::filesystem::path& file);
  ~Store();

  // Put this around every change that takes more than one call.
  SqlTransaction Begin() { return SqlTransaction(database_); }
  // And this around many questions.
  SqlReading Read() { return SqlReading(database_); }

  // From now on a commit does not wait for the disk: it outlasts a killed program at once, and a power cut after the next Flush.
  void DeferFlushing();
  // Whether a lasting change has been left to Flush since this was last asked.
  bool TakeNeedOfFlush() { return std::exchange(hasChanged_, false) && log_; }
  // Unlike all else here, this and ShortenLog may run while another thread uses the store.
  void Flush() { log_->Flush(); }
  // Call it after a Flush, when nobody is waiting. Whoever changes the store holds the mutex.
  void ShortenLog(std::mutex& writers) { log_->Shorten(writers); }

  Snapshot Get(const DocumentRef& document);
  std::int64_t VersionOf(const DocumentRef& document);
  // Ordered and limited by the database, which is quick when the query has an index.
  std::vector<Snapshot> Find(const Query& query);
  void AddIndex(const Query& query);
  // All in which the text is a value somewhere. Much quicker than parsing them, but it still reads the whole collection.
  std::vector<Snapshot> FindMention(const std::string& collection, const std::string& text);
  void Put(const DocumentRef& document, const Json& fields);
  // Gives the new version. None ever returns, though a deleted document leaves nothing behind.
  std::int64_t PutText(const DocumentRef& document, std::string_view body);
  void Delete(const DocumentRef& document);

  // A token stands for one sign-in of one user. Only its hash is kept.
  std::string NewToken(const std::string& userId);
  std::optional<std::string> UserOfToken(const std::string& token);
  void EndToken(const std::string& token);
  void EndTokensOf(const std::string& userId);
  bool IsSignedIn(const std::string& userId);

  void PutAccount(const StoredAccount& account);
  std::optional<StoredAccount> AccountOf(const std::string& email);
  std::optional<StoredAccount> AccountOfUser(const std::string& userId);
  void SetOperator(const std::string& userId, bool isOperator);
  bool IsOperator(const std::string& userId);

  // A push message for all who have subscribed to the topic, such as "daily".
  void Post(const std::string& topic, const std::string& text, DateTime now);
  void Subscribe(const std::string& userId, const std::string& topic);
  std::vector<std::string> TopicsOf(const std::string& userId);
  std::int64_t LatestMessage();
  std::vector<PushMessage> MessagesAfter(const std::string& userId, std::int64_t number);

  // DateTime() when never.
  DateTime LastRun(std::string_view job);
  void SetLastRun(std::string_view job, DateTime time);

  // Only the latest are kept.
  void AddEvent(const std::string& userId, const std::string& name, const Json& parameters, DateTime time);
  void ForgetEventsBefore(DateTime time);

  // Tells this cloud from every other one, and of two copies of it the newer.
  std::string Identity();
  std::int64_t Writes();
  std::int64_t Revision() { return database_.Revision(); }
  // See Schema.h.
  void Verify();
  bool HasAlteredRows();
  void AcceptAlteredRows();
  void CopyTo(const std::filesystem::path& file);
  // From now on that file gets every lasting change too, for as long as it can be written.
  void KeepSpare(const std::filesystem::path& file, bool needsCopy);

 private:
  // For what must outlast the loss of the file.
  template <class... Values>
  void Change(const char* sql, const Values&... values) {
    if (!database_.IsWriting()) {
      SqlTransaction transaction = Begin();
      Change(sql, values...);
      return transaction.Commit();
    }
    database_.RunOnBoth(sql, values...);
    database_.RunOnBoth("UPDATE identity SET writes = writes + 1, sum = checksum(id, writes + 1)");
    hasChanged_ = true;
  }

  std::filesystem::path file_;
  Sqlite database_;
  std::optional<WriteAheadLog> log_;
  bool hasChanged_ = false;
};

}  // namespace cloud
