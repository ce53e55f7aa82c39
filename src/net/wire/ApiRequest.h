#pragma once

#include <cstdint>
#include <string>

// What requests say about the player. A request record takes these when it is made, so an action changes the
// player's state first and makes its record then.
namespace Now {
int UserId();          // of the player's state
int SavedUserId();     // of the account on this device, which is there before the first login
int PicnicId();        // 0: none
std::string Digest();  // of experience, jewels and coins; see UpdatedStatus
std::int64_t Time();   // milliseconds since 1970, by the server's clock
}  // namespace Now

struct ApiRequest {
    int userId = Now::SavedUserId();
};

// A request that changes what the player owns. `updatedStatus` is a digest of what the player then has;
// an action that changes more than experience, jewels and coins puts its own digest there.
struct UpdatedStatusRequest : ApiRequest {
    std::string updatedStatus = Now::Digest();
};
