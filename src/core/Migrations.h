#pragma once

#include <string>
#include <vector>

#include "engine/base/Log.h"

struct GameData;
struct LocalSaveData;

// How what was stored follows the records as they change. New fields, fields that went and types that changed
// need nothing: they begin with their defaults (`fromStoredJson`). Where the old value is worth more, a step
// carries it over. A stored record has the number of the steps that it has seen.
template <class Record>
class Migrations {
public:
    // `before` is the whole record as it was stored, however old: take from it only what is there.
    using Step = void (*)(Record& now, const std::string& before);

    Migrations(std::initializer_list<Step> inOrder) : steps(inOrder) {}
    int version() const { return int(steps.size()); }
    void run(Record& now, int seen, const std::string& before) const {
        for (int next = seen; next < version(); ++next) try {
                steps[std::size_t(next)](now, before);
            } catch (const std::exception& problem) {  // nobody is locked out for it
                logWarning("Step " + std::to_string(next + 1) + " of a migration failed: " + problem.what());
            }
    }

private:
    std::vector<Step> steps;
};

extern const Migrations<GameData> PLAYER_MIGRATIONS;     // of the players on the server
extern const Migrations<LocalSaveData> SAVE_MIGRATIONS;  // of the save on the device
