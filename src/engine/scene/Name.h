#pragma once

#include <string>

class Object;

// A text by which an object can be found. It reads like any other text; writing it keeps the searches right,
// so it is always written whole.
class Name : public std::string {
public:
    explicit Name(Object* named = nullptr) : of(named) {}
    Name(const Name& text) : std::string(text) {}  // a text like any other: it names nothing
    Name(const char* text) : std::string(text) {}
    Name& operator=(const Name& text) { return *this = static_cast<const std::string&>(text); }
    Name& operator=(const std::string& text);
    Name& operator=(const char* text) { return *this = std::string(text); }
    Name& operator+=(const std::string& more) { return *this = *this + more; }

    void append(...) = delete;
    void assign(...) = delete;
    void clear() = delete;
    void erase(...) = delete;
    void insert(...) = delete;
    void pop_back() = delete;
    void push_back(...) = delete;
    void replace(...) = delete;
    void resize(...) = delete;
    void swap(...) = delete;

private:
    Object* of = nullptr;
};
