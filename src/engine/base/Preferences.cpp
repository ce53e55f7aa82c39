#include "engine/base/Preferences.h"

#include <map>

static std::map<std::string, std::string> preferences;
bool Preferences::has(const std::string& key) { return preferences.count(key); }
std::string Preferences::get(const std::string& key) { return preferences[key]; }
void Preferences::set(const std::string& key, const std::string& text) { preferences[key] = text; }

void Preferences::clear() { preferences.clear(); }
void Preferences::flush() {}
