#include "cloud/host/Sqlite.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sqlite3.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <utility>

#include "cloud/host/Crypto.h"

namespace cloud {
namespace {

constexpr int kLockWaitMilliseconds = 5000;
constexpr std::chrono::milliseconds kBetweenLooksAtFile(1);

std::atomic<std::int64_t> commitsOfThisProgram;

int CountCommit(void* /*unused*/) {
  ++commitsOfThisProgram;
  return SQLITE_OK;
}

SqlError ErrorOf(sqlite3* handle) {
  const int code = sqlite3_errcode(handle);
  if (code == SQLITE_FULL || (code == SQLITE_IOERR && sqlite3_system_errno(handle) == ENOSPC)) return {"the disk is full", false};
  // All SQL is our own, so a plain error means that the file's tables are not what they were.
  return {sqlite3_errmsg(handle), code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_ERROR || code == SQLITE_READONLY};
}

void Check(sqlite3* handle, int code) {
  if (code != SQLITE_OK) throw ErrorOf(handle);
}

// SQLite would let every user of the machine read a new file, and take one that it may not write for a broken one. Tells whether there was
// none.
bool MakeUsable(const std::filesystem::path& file) {
  const int made = open(file.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
  if (made >= 0) close(made);
  for (const std::filesystem::path& place : {std::filesystem::absolute(file).parent_path(), file}) {
    if (faccessat(AT_FDCWD, place.c_str(), R_OK | W_OK, AT_EACCESS) != 0 && errno != ENOENT)
      throw SqlError(fmt::format("{} may not be written", place.string()), false);
  }
  return made >= 0;
}

std::string_view BytesOf(sqlite3_value* value) {
  const auto* bytes = static_cast<const char*>(sqlite3_value_blob(value));
  return bytes ? std::string_view(bytes, sqlite3_value_bytes(value)) : "";
}

void SqlChecksum(sqlite3_context* call, int count, sqlite3_value** values) {
  std::int64_t sum = 0;
  for (int i = 0; i < count; ++i) {
    const bool isNumber = sqlite3_value_type(values[i]) == SQLITE_INTEGER;
    sum = isNumber ? Checksum(std::to_string(sqlite3_value_int64(values[i])), sum) : Checksum(BytesOf(values[i]), sum);
  }
  sqlite3_result_int64(call, sum);
}

void SqlSha256(sqlite3_context* call, int /*count*/, sqlite3_value** values) {
  sqlite3_result_text(call, Sha256(BytesOf(values[0])).c_str(), -1, SQLITE_TRANSIENT);
}

}  // namespace

Rows::Rows(Rows&& other) noexcept : statement_(std::exchange(other.statement_, nullptr)), ownsStatement_(other.ownsStatement_) {}

Rows::~Rows() { ownsStatement_ ? sqlite3_finalize(statement_) : sqlite3_reset(statement_); }

bool Rows::Next() {
  const int code = sqlite3_step(statement_);
  if (code != SQLITE_ROW && code != SQLITE_DONE) throw ErrorOf(sqlite3_db_handle(statement_));
  return code == SQLITE_ROW;
}

std::string Rows::Text(int column) const {
  const auto* text = static_cast<const char*>(sqlite3_column_blob(statement_, column));
  return text ? std::string(text, sqlite3_column_bytes(statement_, column)) : std::string();
}

std::int64_t Rows::Number(int column) const { return sqlite3_column_int64(statement_, column); }

void Rows::Bind(int index, std::string_view text) {
  Check(sqlite3_db_handle(statement_),
        sqlite3_bind_text64(statement_, index, text.empty() ? "" : text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8));
}

void Rows::Bind(int index, std::int64_t number) { Check(sqlite3_db_handle(statement_), sqlite3_bind_int64(statement_, index, number)); }

Sqlite::Sqlite(const std::filesystem::path& file) {
  if (file != ":memory:" && MakeUsable(file)) newFile_ = file;
  if (sqlite3_open_v2(file.c_str(), &handle_, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX, nullptr) != SQLITE_OK) {
    const SqlError error = ErrorOf(handle_);
    sqlite3_close(handle_);
    throw error;
  }
  sqlite3_busy_timeout(handle_, kLockWaitMilliseconds);
  sqlite3_commit_hook(handle_, CountCommit, nullptr);
  sqlite3_create_function(handle_, "checksum", -1, SQLITE_UTF8, nullptr, SqlChecksum, nullptr, nullptr);
  sqlite3_create_function(handle_, "sha256", 1, SQLITE_UTF8, nullptr, SqlSha256, nullptr, nullptr);
}

Sqlite::~Sqlite() {
  for (const auto& [sql, statement] : statements_) sqlite3_finalize(statement);
  sqlite3_close(handle_);
  // Left on a full disk, an empty file would be taken for one that has lost everything.
  std::error_code none;
  if (!newFile_.empty() && std::filesystem::file_size(newFile_, none) == 0) std::filesystem::remove(newFile_, none);
}

void Sqlite::RunScript(const char* sql) { Check(handle_, sqlite3_exec(handle_, sql, nullptr, nullptr, nullptr)); }

std::int64_t Sqlite::Revision() {
  // A look at the file takes its locks, which costs as much as a frame of a battle.
  if (const auto now = std::chrono::steady_clock::now(); now >= nextLookAtFile_) {
    Rows rows = Select("PRAGMA data_version");
    if (rows.Next()) fileVersion_ = rows.Number(0);
    nextLookAtFile_ = now + kBetweenLooksAtFile;
  }
  return fileVersion_ + commitsOfThisProgram;
}

bool Sqlite::IsWriting() const { return !isReading_ && sqlite3_get_autocommit(handle_) == 0; }

void Sqlite::EndReading() {
  if (std::exchange(isReading_, false)) RollBack();
}

void Sqlite::RollBack() {
  try {
    Run("ROLLBACK");
  } catch (const SqlError&) {
    // After a full disk and the like, SQLite has rolled back by itself.
  }
}

void Sqlite::LeaveLog() { sqlite3_db_config(handle_, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr); }

void Sqlite::CopyTo(Sqlite& target) {
  sqlite3_backup* copy = sqlite3_backup_init(target.handle_, "main", handle_, "main");
  if (!copy) throw ErrorOf(target.handle_);
  const int code = sqlite3_backup_step(copy, -1);
  sqlite3_backup_finish(copy);
  if (code != SQLITE_DONE) throw SqlError(sqlite3_errstr(code), false);
}

sqlite3_stmt* Sqlite::Prepare(const char* sql) {
  sqlite3_stmt*& statement = statements_[sql];
  if (!statement) statement = PrepareOnce(sql);
  return statement;
}

sqlite3_stmt* Sqlite::PrepareOnce(const char* sql) {
  sqlite3_stmt* statement = nullptr;
  Check(handle_, sqlite3_prepare_v2(handle_, sql, -1, &statement, nullptr));
  return statement;
}

SqlReading::SqlReading(Sqlite& database) : database_(database) {
  database_.Run("BEGIN");
  database_.isReading_ = true;
}

SqlReading::~SqlReading() { database_.EndReading(); }

SqlTransaction::SqlTransaction(Sqlite& database) : database_(database) {
  database_.EndReading();
  database_.RunOnBoth("BEGIN IMMEDIATE");
}

SqlTransaction::~SqlTransaction() {
  if (!open_) return;
  database_.RunOnMirror("ROLLBACK");
  database_.RollBack();
}

void SqlTransaction::Commit() {
  database_.RunOnBoth("COMMIT");
  open_ = false;
}

}  // namespace cloud
