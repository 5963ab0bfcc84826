#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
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
  explicit Rows(sqlite3_stmt* statement) : statement_(statement) {}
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
};

// One connection, used by one thread at a time. SQL is always a literal and values are always bound, so no text that a player
// has written can become SQL. Throws SqlError.
class Sqlite {
 public:
  explicit Sqlite(const std::filesystem::path& file);
  Sqlite(const Sqlite&) = delete;
  ~Sqlite();

  void RunScript(const char* sql);

  // Texts are not copied: they must outlive the rows.
  template <class... Values>
  Rows Select(const char* sql, const Values&... values) {
    Rows rows(Prepare(sql));
    [[maybe_unused]] int index = 0;
    (rows.Bind(++index, values), ...);
    return rows;
  }

  template <class... Values>
  void Run(const char* sql, const Values&... values) {
    Select(sql, values...).Next();
  }

 private:
  sqlite3_stmt* Prepare(const char* sql);

  sqlite3* handle_ = nullptr;
  std::map<const char*, sqlite3_stmt*> statements_;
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
