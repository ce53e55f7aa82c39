/*
 * Finds character offsets and bonus points for a kind of picnic. In the flat lists ids stand at
 * even places and points at odd ones, so the helpers go in steps of two.
 */
#include "core/tables/PicnicEventTypeHolder.h"

#include "engine/base/Fields.h"

FIELDS(PicnicEventType, id, event_group_id, skin_id, is_only_3_characters, chara1_offset, chara2_offset,
       chara3_offset, chara4_offset, bonus_point_decos, bonus_point_dresses)
FIELDS(PicnicEventTypeHolder, rows)

List<float> PicnicEventType::GetCharaOffset(int charaId) const {
    switch (charaId) {
        case 1: return chara1_offset;
        case 2: return chara2_offset;
        case 3: return chara3_offset;
        case 4: return chara4_offset;
        default: return nullptr;
    }
}

// Looks at even places only: in [12, 50, 7, 20], 7 is listed but 50 isn't.
bool PicnicEventType::IsListed(const List<int>& bonuses, int id) {
    for (int i = 0; i < bonuses.size(); i += 2)
        if (bonuses[i] == id) return true;
    return false;
}

List<int> PicnicEventType::PointsIn(const List<int>& bonuses) {
    List<int> all;
    // [12, 50, 7, 20, 9, 50] gives [50, 20].
    for (int i = 1; i < bonuses.size(); i += 2)
        if (!all.has(bonuses[i])) all.add(bonuses[i]);
    all.sort([](int a, int b) { return a > b; });
    return all;
}
List<int> PicnicEventType::IdsWith(const List<int>& bonuses, int points) {
    List<int> ids;
    // Starts at the first points, so the id before them always exists. In the list above, 50
    // points give the ids 12 and 9.
    for (int i = 1; i < bonuses.size(); i += 2)
        if (bonuses[i] == points) ids.add(bonuses[i - 1]);
    return ids;
}
