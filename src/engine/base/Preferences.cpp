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
static bool damaged = false;    // whether `open` found a damaged file
static bool hasWarned = false;  // whether the log already says that the file can't be written

// The entries before the damage: cuts the text off between two entries until the rest can be read.
static Texts wholeEntries(std::string json) {
    constexpr const char* NEXT = "\",\"";
    for (std::size_t end; (end = json.rfind(NEXT)) != json.npos;) {
        json.resize(end);
        try {
            return fromJson<Texts>(json + "\"}");
        } catch (const Error&) {  // cut off one more entry
        }
    }
    return {};
}

// A file that can't be read is kept beside the new one: it may hold the only key to the player's farm.
static void putAside(const std::string& because) {
    std::string aside = file + ".damaged";
    for (int more = 2; std::filesystem::exists(aside); ++more)
        aside = file + ".damaged-" + std::to_string(more);
    std::filesystem::rename(file, aside);
    logWarning("the preferences can't be read and were put aside as " + aside + ": " + because);
    if (!Preferences::flush()) std::filesystem::rename(aside, file);  // so that the next start finds it
}

static void read() {
    std::string json;
    try {
        json = readFile(file);
        texts = fromJson<Texts>(json);
    } catch (const Error& error) {
        damaged = true;
        texts = wholeEntries(json);
        changed = texts.size() > 0;
        putAside(error.what());
    }
}

void Preferences::open(const std::string& folder) {
    file = folder + "/preferences.json";
    texts = {};
    changed = damaged = false;
    if (std::filesystem::exists(file)) read();
}
bool Preferences::wereDamaged() { return damaged; }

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
