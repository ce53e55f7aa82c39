#pragma once

#include "Database.h"
#include "engine/base/List.h"

// Who follows, likes and has visited whom, and when each player last logged in.
class Friends {
public:
    // How lists are sorted. The numbers are those that the game sends.
    enum Order { NEWEST = 1, OLDEST, LOGIN_ASCENDING, LOGIN_DESCENDING, LEVEL_DESCENDING, LEVEL_ASCENDING };

    explicit Friends(Database& in);
    void noteLogin(int player, int level, std::int64_t at);
    std::int64_t lastLogin(int player);

    void follow(int player, int other, std::int64_t at);
    void unfollow(int player, int other);
    void followBack(int player, std::int64_t at);  // makes the player follow all followers
    bool follows(int player, int other);
    int countFollowed(int by);
    int countFollowers(int of);
    int countMutual(int player);  // how many follow this player and are followed back
    List<int> followed(int by, int order, int offset, int count);
    List<int> followers(int of, int order, int offset, int count);

    void like(int player, int other, std::int64_t at);
    List<int> likedToday(int by);  // whom the player has liked since midnight in Japan

    void visit(int player, int other, std::int64_t at);
    List<int> lastMet(int by, int count);         // whom the player visited, and visitors; the latest first
    List<int> anybodyBut(int player, int count);  // in random order

private:
    List<int> list(const char* whom, const char* of, int player, int order, int offset, int count);
    Database& database;
};
