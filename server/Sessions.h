#pragma once

#include <optional>

#include "Database.h"

// Who is playing. A player has one session, whose id and key change with every answer. The previous id stays
// good for one purpose: a client that never got the answer repeats its request word for word and gets the
// same answer. All of it is in the database, so a restarted server goes on where it was.
class Sessions {
public:
    struct Keys {
        std::string id, key;
    };
    struct Visitor {
        int playerId = 0;
        std::string key;     // the one that belongs to the id
        std::string answer;  // what a repeated request was answered before; empty for a new request
    };

    explicit Sessions(Database& in);
    // Refuses an unknown id, and a previous id with any other request than the one it was used for.
    Visitor find(const std::string& id, const std::string& request);
    Keys begin(int playerId);  // ends an earlier one
    Keys newKeys() const;
    // `request` was answered; the next one comes with these keys.
    void renew(int playerId, const Keys& next, const std::string& request, const std::string& answer);

private:
    Database& database;
};
