#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>

struct sqlite3;
struct sqlite3_stmt;

// The server's SQLite file. Statements are prepared once and take their values by `?`, never as text;
// whatever SQLite complains about becomes an Error.
class Database {
public:
    explicit Database(const std::string& file);
    ~Database();
    Database(const Database&) = delete;

    // The rows that a statement answers: `while (rows.next()) rows.text(0);`. Statements are reused, so
    // these rows must be gone before the same SQL is asked again.
    class Rows {
    public:
        ~Rows();
        Rows(const Rows&) = delete;
        bool next();
        std::int64_t number(int column) const;
        std::string text(int column) const;

    private:
        friend Database;
        explicit Rows(sqlite3_stmt* of) : statement(of) {}
        sqlite3_stmt* statement;
    };
    template <class... Values>
    Rows ask(const char* sql, const Values&... values) {
        sqlite3_stmt* statement = prepared(sql);
        int next = 0;
        (bind(statement, ++next, values), ...);
        return Rows(statement);
    }
    template <class... Values>
    void run(const char* sql, const Values&... values) {
        ask(sql, values...).next();
    }
    std::int64_t lastId() const;

    // Everything written during its lifetime is rolled back, unless commit() was called.
    class Transaction {
    public:
        explicit Transaction(Database& in);
        ~Transaction();
        Transaction(const Transaction&) = delete;
        void commit();

    private:
        Database& database;
        bool isOpen = true;
    };

private:
    sqlite3_stmt* prepared(const char* sql);
    static void bind(sqlite3_stmt* statement, int at, std::int64_t value);
    static void bind(sqlite3_stmt* statement, int at, const std::string& value);

    sqlite3* file = nullptr;
    std::map<std::string, sqlite3_stmt*> statements;
};
