#pragma once

#include <string>

#include "core/tables/BaseHolder.h"

// Which characters join in a deco's animation. 1 to 4 are the main characters, all others sub characters.
struct CharaLinkType {
    int id = 0;
    List<int> link_chara_ids;
    std::string link_animation_name;  // what the deco plays

    static List<int> GetMainCharaIds() { return {1, 2, 3, 4}; }
    List<int> GetLinkMainCharaIds() const;  // in ascending order
    List<int> GetLinkSubCharaIds() const;   // in the row's order
    List<int> GetAllLinkCharaIds() const;   // the main ones first
};

class CharaLinkTypeHolder : public BaseHolder<CharaLinkTypeHolder, CharaLinkType> {};
