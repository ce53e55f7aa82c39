#pragma once

#include <array>
#include <map>
#include <string>

#include "Database.h"
#include "core/GameData.h"

// The players and their states. A state is stored member by member, and only what changed is written. Those
// who play stay in memory; after a failure in the middle of a request, the state is read anew.
class Players {
public:
    explicit Players(Database& in);
    int add(const std::string& uuid);
    bool check(int id, const std::string& uuid);  // whether this is the player's device

    Ref<GameData> get(int id);
    void save(int id);
    void forget(int id);

private:
    struct Live {
        Ref<GameData> state;
        std::map<std::string, std::string> stored;  // each member as the database has it
    };
    Live read(int id);

    Database& database;
    std::map<int, Live> live;
};
