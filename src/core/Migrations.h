#pragma once

#include <string>
#include <vector>

#include "engine/base/Log.h"

struct GameData;
struct LocalSaveData;

// Steps that adapt stored data to changed records. New fields, removed ones and changed types need no step:
// they begin with their defaults (`fromStoredJson`). A step is for old values that are worth keeping. Each
// stored record tells how many of the steps were already run on it.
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
            } catch (const std::exception& problem) {  // the player can still play
                logWarning("Step " + std::to_string(next + 1) + " of a migration failed: " + problem.what());
            }
    }

private:
    std::vector<Step> steps;
};

extern const Migrations<GameData> PLAYER_MIGRATIONS;     // of the players on the server
extern const Migrations<LocalSaveData> SAVE_MIGRATIONS;  // of the save on the device
