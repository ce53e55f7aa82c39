#pragma once

// The server's error codes that some caller handles itself. Their numbers travel in the header
// X-POMU-ERROR-CODE.
struct PomuNetworkError {
    static constexpr int NONE = -1,  // a failure without a code
        NO_SESSION = 51,             // another device has entered the farm since
        UNKNOWN_PLAYER = 55,  // this device's player isn't on this server, or not on this device any more
        NOT_ALLOWED = 53,     // the server's rules don't allow what the game has done
        PURCHASE_CONFLICT = 409,
                         DEVICE_TIME_GAP = 1001,  // the device's date is far off
        FARM_SHOW_PRIVATE = 4001, FARM_SHOW_PRIVATE_FOLLOWING = 4002, FARM_SHOW_HIGHER_VERSION_FAIL = 4003,
                         FARM_PRIVATE_FAIL = 5001, FARM_FOLLOW_LIMIT = 6001,
                         DOCK_ALREADY_HELPED_ERROR_CODE = 7001,
                         ALREADY_EXPIRED_SUBSCRIPTION_RECEIPT_ERROR_CODE = 8001,
                         CHARA_DRESS_RENTAL_JEWEL_COST_GAP = 9001;
};
