#pragma once

#include "core/records/PresentBoxItem.h"

// A present box on the shelf, or the one that is being delivered.
struct PresentBox {
    static constexpr int DELIVERY_INDEX = -1;  // the slot of the box being delivered

    int boxId = 0;      // its row in the box table
    int boxNumber = 0;  // nothing reads it
    int coinMax = 0, coinMin = 0;
    int id = 0;
    int index = 0;  // its slot on the shelf
    List<Ref<PresentBoxItem>> items = nullptr;
    std::int64_t unlockEndTime = 0;  // when the delivery ends; 0 before it starts
    std::int64_t unlockStartTime = 0;

    void SetUnlockTimeFromStaticData();  // starts the delivery, which takes the hours of the box table
    void SetAbsoluteUnlockTime(std::int64_t time);
    std::int64_t GetAbsoluteUnlockTime() const { return unlockEndTime; }
    bool HasDeliveryStarted() const { return unlockEndTime != 0; }
    bool IsTimeInFuture() const;  // the last moment counts as future
    bool HasDeliveryEnded() const { return HasDeliveryStarted() && !IsTimeInFuture(); }
    bool IsDeliveringNow() const { return index == DELIVERY_INDEX; }
};

// The player's present boxes.
struct PresentEntity {
    List<Ref<PresentBox>> presentBoxes;
    int present_chase_id = 0;  // the id of the latest box
    // Boxes from orders and boxes from quests are each numbered from 1, and the number decides what kind a
    // box is. These are the numbers of the next ones.
    int num_received = 0, num_received_quest = 0;
};
