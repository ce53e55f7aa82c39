#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "Database.h"
#include "core/GameData.h"

// The players and their states. A state is stored member by member, and only what changed is written. Those
// who play stay in memory; after a failure in the middle of a request, they are read anew. Records may change
// between two versions of the server; see core/Migrations.h.
class Players {
public:
    explicit Players(Database& in);
    int add(const std::string& uuid);
    bool check(int id, const std::string& uuid);  // whether this is the player's device
    bool exists(int id);
    // Of the keys that open the player's farm: this device's, and that of one to which it is moving.
    std::vector<std::string> tracesOf(int id);

    // Moving to another device: the old one shows a code; the new one gets a uuid for it, or an empty text
    // for a wrong one. Only when it comes with that uuid is the old one out and the code used up: if the
    // answer gets lost, the player still has a device.
    // Wrong codes use up the right one, so that nobody guesses it: then the old device shows another.
    std::string makeTakeoverCode(int id);
    bool isTakeoverCode(int id, const std::string& code);
    std::string takeOver(int id, const std::string& code);
    bool isTakeoverUsedUp(int id);

    Ref<GameData> get(int id);
    void save(int id);
    void forget();  // all of them: a request that failed half-way may have changed anybody

private:
    struct Live {
        Ref<GameData> state;
        std::map<std::string, std::string> stored;  // each member as the database has it
        std::vector<std::string> unread;            // members of which something didn't fit
    };
    Live read(int id);
    void store(int id, Live& player, const std::string& member, const std::string& json);

    Database& database;
    std::map<int, Live> live;
};
