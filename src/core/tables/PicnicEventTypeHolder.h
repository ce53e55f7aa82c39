#pragma once

#include "core/tables/BaseHolder.h"

// A kind of picnic: its looks and which decos and dresses earn more points there. These stand in flat lists,
// each id followed by its points.
struct PicnicEventType {
    int id = 0;
    int event_group_id = 0;  // plays when the player first opens it
    int skin_id = 0;
    bool is_only_3_characters = false;
    List<float> chara1_offset;
    List<float> chara2_offset;
    List<float> chara3_offset;
    List<float> chara4_offset;
    List<int> bonus_point_decos;
    List<int> bonus_point_dresses;

    List<float> GetCharaOffset(int charaId) const;  // null for other than 1 to 4
    bool IsBonusDecoId(int decoId) const { return IsListed(bonus_point_decos, decoId); }
    bool IsBonusDressId(int dressId) const { return IsListed(bonus_point_dresses, dressId); }

    // `bonuses` is one of these two lists: the different points in it, the highest first, and the ids for
    // each.
    static List<int> PointsIn(const List<int>& bonuses);
    static List<int> IdsWith(const List<int>& bonuses, int points);

private:
    static bool IsListed(const List<int>& bonuses, int id);
};

class PicnicEventTypeHolder : public BaseHolder<PicnicEventTypeHolder, PicnicEventType> {};
