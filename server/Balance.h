#pragma once

#include <string>

struct UpdatedStatus;

// Compares the player's counts (coins, items and so on) on client and server after the same action. Both run
// the same rules, so a difference is a bug in one of them. It is only logged: the next login gives the
// client the server's counts.
struct Balance {
    static void compare(const std::string& clientDigest, const UpdatedStatus& changed,
                        const std::string& action);
    static void compare(const std::string& count, int client, int server, const std::string& action);
};
