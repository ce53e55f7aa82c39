#pragma once

// The server's error codes that some caller handles itself. Their numbers travel in the header
// X-POMU-ERROR-CODE.
struct PomuNetworkError {
    static constexpr int NONE = -1;            // a failure without a code
    static constexpr int NO_SESSION = 51;      // another device has entered the farm since
    static constexpr int NOT_ALLOWED = 53;     // the server's rules don't allow what the game has done
    static constexpr int UNKNOWN_PLAYER = 55;  // this device's player isn't, or is no longer, on this server
    static constexpr int PURCHASE_CONFLICT = 409;
    static constexpr int DEVICE_TIME_GAP = 1001;                // the device's date is far off
    static constexpr int FARM_SHOW_PRIVATE = 4001;              // the player may not visit the farm
    static constexpr int FARM_SHOW_PRIVATE_FOLLOWING = 4002;    // the same, though the player follows it
    static constexpr int FARM_SHOW_HIGHER_VERSION_FAIL = 4003;  // only a newer game can show the farm
    static constexpr int FARM_PRIVATE_FAIL = 5001;              // a private farm can't be liked or followed
    static constexpr int FARM_FOLLOW_LIMIT = 6001;
    static constexpr int DOCK_ALREADY_HELPED_ERROR_CODE = 7001;
    static constexpr int ALREADY_EXPIRED_SUBSCRIPTION_RECEIPT_ERROR_CODE = 8001;
    static constexpr int CHARA_DRESS_RENTAL_JEWEL_COST_GAP = 9001;
};
