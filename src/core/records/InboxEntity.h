#pragma once

#include <string>

#include "core/records/PresentBoxItem.h"

// The kinds of presents in an inbox; nothing uses them. Those below SINGLE_SPRITE_MAX have one picture for
// all codes, those below SINGLE_NAME_MAX one name.
enum class InboxPresentType : int {
    NONE,
    JEWEL_FREE,
    COIN,
    XP,
    JEWEL_PAID,
    MILE,
    RECYCLE_POINT,
    CARD,
    PROFILE_ICON,
    ITEM,
    DECO,
    DRESS_UP,
    PRESENT_BOX,
    MAX,
    SINGLE_SPRITE_MAX = CARD,
    SINGLE_NAME_MAX = ITEM
};

// A present in the inbox, with its message.
struct Inbox {
    std::int64_t deliveredAt = 0;
    std::int64_t endTime = 0;
    int id = 0;
    std::string message;
    int presentCode = 0;
    int presentCount = 0;
    PresentType presentType = PresentType::NONE;
    std::int64_t receivedAt = 0;
    std::int64_t startTime = 0;
    int type = 0;  // where it comes from; ids are unique within a type

    bool IsSameTypeAndId(const Inbox& other) const { return id == other.id && type == other.type; }
};

struct InboxEntity {
    List<Ref<Inbox>> inboxes;
    int responsItemsCount = 0;  // how many came with the last answer
};
struct InboxHistoryEntity {
    List<Ref<Inbox>> histories;  // the received ones
};

// What was in the boxes that the inbox gave.
struct InboxBox {
    int boxId = 0;
    List<Ref<PresentBoxItem>> boxItems = nullptr;
};
struct InboxBoxList {
    List<Ref<InboxBox>> boxList = nullptr;
};
