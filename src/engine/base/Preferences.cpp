#include "engine/base/Preferences.h"

#include <filesystem>
#include <utility>

#include "engine/base/File.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

using Texts = Map<std::string, std::string>;
static Texts texts;
static std::string file;  // empty: not opened yet
static bool changed = false;
static bool hasWarned = false;  // that they can't be written

// A file that can't be read is kept beside the new one: it may hold the only key to the player's farm.
static Texts read() {
    try {
        return fromJson<Texts>(readFile(file));
    } catch (const Error& error) {
        std::string aside = file + ".damaged";
        for (int more = 2; std::filesystem::exists(aside); ++more)
            aside = file + ".damaged-" + std::to_string(more);
        std::filesystem::rename(file, aside);
        logWarning("the preferences can't be read and were put aside as " + aside + ": " + error.what());
        return {};
    }
}

void Preferences::open(const std::string& folder) {
    file = folder + "/preferences.json";
    texts = std::filesystem::exists(file) ? read() : Texts();
    changed = false;
}

std::string Preferences::folder() {
    if (file.empty()) throw Error("the player's folder isn't open yet");
    return std::filesystem::path(file).parent_path();
}

bool Preferences::has(const std::string& key) { return texts.has(key); }
std::string Preferences::get(const std::string& key) { return texts.get(key); }

void Preferences::set(const std::string& key, const std::string& text) {
    if (texts.has(key) && texts[key] == text) return;
    texts.set(key, text);
    changed = true;
}
void Preferences::remove(const std::string& key) { changed |= texts.remove(key); }
void Preferences::clear() {
    changed |= texts.size() > 0;
    texts.clear();
}

bool Preferences::flush() {
    if (!changed || file.empty()) return true;
    try {
        std::filesystem::create_directories(folder());
        replaceFile(file, toJson(texts));
        changed = hasWarned = false;
    } catch (const std::exception& error) {
        if (!std::exchange(hasWarned, true))
            logWarning(std::string("the preferences stay as they were: ") + error.what());
    }
    return !changed;
}
