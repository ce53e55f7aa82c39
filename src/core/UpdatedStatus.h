#pragma once

#include <string>

#include "core/records/PresentType.h"
#include "engine/base/Map.h"
#include "engine/base/Set.h"

// The player's balances after an action, whose digest goes to the server with the action. Make one, refresh
// every field that the action touches, and take the digest.
struct UpdatedStatus {
    static constexpr int NOT_REPORTED = -1;

    int xp = NOT_REPORTED, jewel = NOT_REPORTED, coin = NOT_REPORTED;
    int point = NOT_REPORTED, recyclePoint = NOT_REPORTED;
    Map<int, int> items, decos;  // counts
    Set<int> cards, profileIcons, charaDresses;

    static Ref<UpdatedStatus> Create();  // with experience, jewels and coins
    static std::string CreateHash();     // the digest of these three

    void Update(PresentType type, int code);  // the balance that such a reward changes
    void UpdateXp();
    void UpdateJewel();
    void UpdateCoin();
    void UpdatePoint();
    void UpdateRecyclePoint();
    void UpdateItem(int id);
    void UpdateDeco(int id);
    void UpdateCard(int id);
    void UpdateProfileIcon(int id);
    void UpdateCharaDress(int id);
    std::string QueryString() const;  // the text whose digest is sent: "xp=250|jewel=35|items=5:10|…"
    std::string ConvertToHash() const;
};
