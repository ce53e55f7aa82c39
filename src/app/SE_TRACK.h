#pragma once

// The sound effects. Callers name them by what happens, never by how it sounds.
enum class SE_TRACK : int {
    NONE,
    COMMON_OK,
    COMMON_CANCEL,
    GET_COIN,
    GET_HEART,
    GET_DECO,
    GET_ITEM,
    GET_EXP,
    GET_CARD,
    CROP_PLANT,
    CROP_HARVEST,
    PRESENT_OPEN_START,
    PRESENT_OPEN_OPEN,
    PRESENT_OPEN_RARITY_1,
    PRESENT_OPEN_RARITY_2,
    PRESENT_OPEN_RARITY_3,
    PRESENT_OPEN_RARITY_4,
    GET_PROFILE_ICON,
    GET_CARD_ANIM,
    RANK_UP_ANIM,
    GET_JEWEL,
    LEVEL_UP,
    DOCK_GAVE_HELP,
    DOCK_ASK_FOR_HELP,
    DOCK_SHIP_DEPARTURE_ARRIVAL,
    SECRET_FIELD_EMO_1,
    SECRET_FIELD_EMO_2,
    SECRET_FIELD_EMO_3,
    SECRET_FIELD_EMO_4,
    LOTTERY_STAMP,
    CURTAIN_SLIDE,
    ENTER15,  // the lucky draw goes on to its next slot
    RECYCLE
};
