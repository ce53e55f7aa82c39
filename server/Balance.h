#pragma once

#include <string>

struct UpdatedStatus;

// Compares what client and server count after the same action. They run the same rules, so a difference is a
// fault in one of them. It goes to the log, with what differs, and holds nobody up: the next login puts it
// right.
struct Balance {
    static void compare(const std::string& clientDigest, const UpdatedStatus& here,
                        const std::string& action);
    static void compare(const std::string& count, int there, int here, const std::string& action);
};
