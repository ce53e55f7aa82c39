#pragma once

// The kinds of rewards. What the code of a reward means depends on its kind: an item, a deco, a card …
// Code that must handle every kind has a switch without a default: when there is a new kind, the compiler
// names all those places.
enum class PresentType : int {
    NONE = 0,
    JEWEL_FREE = 101,
    COIN = 102,
    XP = 103,
    JEWEL_PAID = 104,
    MILE = 105,  // clovers, which subscriptions give
    RECYCLE_POINT = 106,
    ITEM = 201,
    DECO = 202,
    CARD = 203,
    PROFILE_ICON = 204,
    DRESS_UP = 205,
    PRESENT_BOX = 301,
    CHARA_TALK = 401
};
