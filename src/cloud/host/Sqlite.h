#pragma once

#include <chrono>
#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

namespace cloud {

struct SqlError : std::runtime_error {
  SqlError(const std::string& message, bool isDamage) : std::runtime_error(message), isDamage(isDamage) {}
  bool isDamage;  // The file is no database, or a broken one.
};

// The rows of one statement. Stands before the first row until Next is called.
class Rows {
 public:
  Rows(sqlite3_stmt* statement, bool ownsIt) : statement_(statement), ownsStatement_(ownsIt) {}
  Rows(Rows&& other) noexcept;
  ~Rows();

  bool Next();
  std::string Text(int column) const;
  std::int64_t Number(int column) const;

 private:
  friend class Sqlite;
  void Bind(int index, std::string_view text);
  void Bind(int index, std::int64_t number);

  sqlite3_stmt* statement_;
  bool ownsStatement_;
};

// One connection, used by one thread at a time. Values are always bound, so no text that a player has written can become
// SQL. It adds the functions checksum(...) and sha256(text). Throws SqlError.
class Sqlite {
 public:
  explicit Sqlite(const std::filesystem::path& file);
  Sqlite(const Sqlite&) = delete;
  ~Sqlite();

  void RunScript(const char* sql);

  // Texts are not copied: they must outlive the rows.
  template <class... Values>
  Rows Select(const char* sql, const Values&... values) {
    return Bound(Rows(Prepare(sql), false), values...);
  }

  // For SQL that is no literal, and so is not kept prepared.
  template <class... Values>
  Rows SelectOnce(const std::string& sql, const Values&... values) {
    return Bound(Rows(PrepareOnce(sql.c_str()), true), values...);
  }

  template <class... Values>
  void Run(const char* sql, const Values&... values) {
    Select(sql, values...).Next();
  }

  // Another number whenever somebody has changed a row: at once in this program, and a millisecond later at most in another.
  std::int64_t Revision();

  // Whether a SqlTransaction is open.
  bool IsWriting() const;

  // When this is closed, the write-ahead log stays as it is.
  void LeaveLog();

  // Replaces all that `target` holds.
  void CopyTo(Sqlite& target);
  // A second database that takes part in transactions and in RunOnBoth. At its first failure it is dropped, and nothing else fails.
  void SetMirror(std::unique_ptr<Sqlite> mirror) { mirror_ = std::move(mirror); }

  template <class... Values>
  void RunOnBoth(const char* sql, const Values&... values) {
    Run(sql, values...);
    RunOnMirror(sql, values...);
  }

 private:
  friend class SqlTransaction;
  friend class SqlReading;

  template <class... Values>
  void RunOnMirror(const char* sql, const Values&... values) {
    try {
      if (mirror_) mirror_->Run(sql, values...);
    } catch (const SqlError&) {
      mirror_.reset();
    }
  }

  template <class... Values>
  static Rows Bound(Rows rows, const Values&... values) {
    [[maybe_unused]] int index = 0;
    (rows.Bind(++index, values), ...);
    return rows;
  }

  void EndReading();
  void RollBack();

  sqlite3_stmt* Prepare(const char* sql);
  sqlite3_stmt* PrepareOnce(const char* sql);

  std::filesystem::path newFile_;  // Made by this connection.
  sqlite3* handle_ = nullptr;
  std::map<const char*, sqlite3_stmt*> statements_;
  std::unique_ptr<Sqlite> mirror_;
  bool isReading_ = false;
  std::int64_t fileVersion_ = 0;
  std::chrono::steady_clock::time_point nextLookAtFile_;
};

// For many questions in a row: all see the same state, and the file's locks, which take longer than a question, are taken once. It ends
// early when a transaction begins.
class SqlReading {
 public:
  explicit SqlReading(Sqlite& database);
  SqlReading(const SqlReading&) = delete;
  ~SqlReading();

 private:
  Sqlite& database_;
};

// Holds the file's write lock, and undoes everything unless Commit was reached.
class SqlTransaction {
 public:
  explicit SqlTransaction(Sqlite& database);
  SqlTransaction(const SqlTransaction&) = delete;
  ~SqlTransaction();

  void Commit();

 private:
  Sqlite& database_;
  bool open_ = true;
};

}  // namespace cloud
