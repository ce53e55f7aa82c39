#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "Database.h"
#include "core/GameData.h"

// The players and their states. A state is stored member by member, and only what has changed is written.
// States stay in memory once they were read. Records may change between two versions of the server; see
// core/Migrations.h.
class Players {
public:
    explicit Players(Database& in);
    int add(const std::string& uuid);  // the new player's state becomes GameData::INSTANCE
    // Whether the uuid is that of the player's device. The first time for a new device, this completes a
    // takeover.
    bool authenticate(int id, const std::string& uuid);
    bool exists(int id);
    // Hashes of the uuids that open the player's farm: that of the player's device, and that of one to which
    // the farm is moving.
    std::vector<std::string> uuidHashesOf(int id);

    // Moving a farm to another device: the old one shows a code, with which the new one gets a uuid, or an
    // empty text if the code is wrong. The old device is locked out, and the code used up, only when the new
    // one logs in with its uuid: if the answer gets lost, the player still has a device. After some wrong
    // codes the right one is used up, too, so that nobody can guess it: then the old device shows another.
    std::string makeTakeoverCode(int id);
    bool isTakeoverCode(int id, const std::string& code);
    std::string takeOver(int id, const std::string& code);
    bool isTakeoverUsedUp(int id);

    Ref<GameData> get(int id);
    void save(int id);
    void dropCache();  // drops all states from memory, as a failed request may have changed any

private:
    struct Live {
        Ref<GameData> state;
        std::map<std::string, std::string> stored;  // each member as the database has it
        std::vector<std::string> unread;            // members that could be read only in part, or not at all
    };
    Live read(int id);
    void store(int id, Live& player, const std::string& member, const std::string& json);

    Database& database;
    std::map<int, Live> live;
};
