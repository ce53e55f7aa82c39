#pragma once

#include <iterator>

// Time limits and retries of calls, and the status numbers with which they fail: some of HTTP, and our own.
struct ApiConstants {
    static constexpr int TIME_OUT_SECS = 60;
    static constexpr int PAGE_TIME_OUT_SECS = 5;  // for files of other servers; the game goes on without them
    // Without an answer, calls and downloads are tried again after longer and longer waits.
    static constexpr float RETRY_SECONDS[] = {2, 4, 8};
    static constexpr int RETRIES = int(std::size(RETRY_SECONDS));
    static constexpr bool IsUnanswered(int status) { return status == 0 || status == 408 || status == 504; }

    static constexpr int ERROR_NOT_CONNECTED = -1;     // the device has no network
    static constexpr int ERROR_IO = -2;                // an earlier call failed, or this one took too long
    static constexpr int ERROR_CONVERT_RESPONSE = -3;  // the answer can't be read
    static constexpr int STATUS_SERVER_ERROR = 500;    // the server failed, and has undone the call
    static constexpr int STATUS_FULL = 507;            // the server can't write to its disk
    static constexpr int STATUS_DATA_CHANGED = 505;    // the server has other tables or pictures now
    static constexpr int STATUS_BAD_HANDLING = 607;    // the answer was read, but handling it failed
};
