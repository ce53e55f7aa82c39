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

bool PicnicEventType::IsBonusDecoId(int decoId) const {
    for (int i = 0; i < bonus_point_decos.size(); i += 2)
        if (bonus_point_decos[i] == decoId) return true;
    return false;
}
