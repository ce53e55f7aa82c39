#pragma once

#include <string>

class Object;

// An object's name or tag. It reads like any std::string. Assigning to it also updates the index for
// searches, so the functions that would change it in place are deleted.
class Name : public std::string {
public:
    explicit Name(Object* named = nullptr) : of(named) {}
    Name(const Name& text) : std::string(text) {}  // only copies the text: the copy belongs to no object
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
