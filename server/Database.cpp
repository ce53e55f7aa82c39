#include "Database.h"

#include <sqlite3.h>

#include "Refusal.h"
#include "net/wire/ApiConstants.h"

namespace {

void expect(bool isFine, sqlite3* file, const std::string& tried) {
    if (isFine) return;
    std::string problem = "the database can't " + tried + ": " + sqlite3_errmsg(file);
    // SQLITE_IOERR: the disk has become read-only or fails, or a quota is used up.
    if (int code = sqlite3_errcode(file); code == SQLITE_FULL || code == SQLITE_IOERR)
        throw Refusal(Refusal::DISK_FULL, problem, ApiConstants::STATUS_FULL);
    throw Error(problem);
}

}  // namespace

Database::Database(const std::string& path) {
    expect(sqlite3_open(path.c_str(), &file) == SQLITE_OK, file, "open " + path);
    sqlite3_busy_timeout(file, 500);
    try {
        // Players are cached in memory, so a second server would overwrite their changes.
        run("PRAGMA locking_mode = EXCLUSIVE");
        // With these two, a committed change survives a power cut.
        run("PRAGMA journal_mode = WAL");
        run("PRAGMA synchronous = FULL");
        Transaction(*this).commit();  // takes the lock
    } catch (const Error& problem) {
        throw Error("another server may be using " + path + ": " + problem.what());
    }
}

Database::~Database() {
    for (auto& [sql, statement] : statements) sqlite3_finalize(statement);
    sqlite3_close(file);
}

sqlite3_stmt* Database::prepared(const char* sql) {
    sqlite3_stmt*& statement = statements[sql];
    if (!statement)
        expect(sqlite3_prepare_v3(file, sql, -1, SQLITE_PREPARE_PERSISTENT, &statement, nullptr) == SQLITE_OK,
               file, sql);
    return statement;
}

void Database::bind(sqlite3_stmt* statement, int at, std::int64_t value) {
    sqlite3_bind_int64(statement, at, value);
}
// Binds a blob, since keys and stored answers may contain any bytes.
void Database::bind(sqlite3_stmt* statement, int at, const std::string& value) {
    sqlite3_bind_blob64(statement, at, value.data(), value.size(), SQLITE_TRANSIENT);
}
std::int64_t Database::lastId() const { return sqlite3_last_insert_rowid(file); }

Database::Rows::~Rows() {
    sqlite3_reset(statement);
    sqlite3_clear_bindings(statement);
}
bool Database::Rows::next() {
    int result = sqlite3_step(statement);
    expect(result == SQLITE_ROW || result == SQLITE_DONE, sqlite3_db_handle(statement),
           sqlite3_sql(statement));
    return result == SQLITE_ROW;
}
std::int64_t Database::Rows::number(int column) const { return sqlite3_column_int64(statement, column); }
std::string Database::Rows::text(int column) const {
    const void* bytes = sqlite3_column_blob(statement, column);
    return {static_cast<const char*>(bytes),
            bytes ? std::size_t(sqlite3_column_bytes(statement, column)) : 0};
}

Database::Transaction::Transaction(Database& in) : database(in) { database.run("BEGIN IMMEDIATE"); }
void Database::Transaction::commit() {
    database.run("COMMIT");
    isOpen = false;
}
Database::Transaction::~Transaction() {
    if (isOpen) sqlite3_exec(database.file, "ROLLBACK", nullptr, nullptr, nullptr);
}
