#pragma once

#include <string>

#include "core/records/PresentBoxItem.h"

// What a character wishes for at a picnic.
struct PicnicOrder {
    int charaId = 0;
    bool isDelivered = false;
    int itemAmount = 0;
    int itemId = 0;
    int xp = 0;
};

// What the player gets for a total of picnic points.
struct PicnicReward {
    int index = 0;
    int point = 0;  // the total that releases it
    int presentCode = 0;
    int presentCount = 0;
    PresentType presentType = PresentType::NONE;
};

// What the player has got of a reward: less where there was no room for all of it.
struct PicnicGain {
    Ref<PicnicReward> reward;
    int count = 0;
    PresentBoxItem given;  // what was added: experience for a card or icon that the player had already
};

// How far the player is in a picnic.
struct PicnicStatus {
    int point = 0;
    int rewardReceiveCount = 0;  // rewards released so far
    int reloadCount = 0;         // orders changed for a video in this round
};

// A picnic: its characters' orders bring points, and these bring rewards.
struct Picnic {
    int id = 0;
    int typeId = 0;  // its row in the table of picnic kinds
    std::string name;
    std::int64_t startTime = 0, endTime = 0;
    int additionalPoint = 0;  // extra points in each round, for friends and belongings
    List<Ref<PicnicOrder>> orders = nullptr;
    List<Ref<PicnicReward>> rewards = nullptr;
    Ref<PicnicStatus> status;
};

struct PicnicEntity {
    Ref<Picnic> picnic;  // the one being played
    List<Ref<Picnic>> picnicList = nullptr;
};

// What was in a box that a delivery gave.
struct PicnicBox {
    int boxId = 0;
    List<Ref<PresentBoxItem>> boxItems = nullptr;
};
