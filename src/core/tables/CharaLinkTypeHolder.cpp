/*
 * Splits the characters of a deco's animation into main and sub ones, and joins the two parts
 * again with the main ones first.
 */
#include "core/tables/CharaLinkTypeHolder.h"

#include "engine/base/Fields.h"

FIELDS(CharaLinkType, id, link_chara_ids, link_animation_name)
FIELDS(CharaLinkTypeHolder, rows)

List<int> CharaLinkType::GetLinkMainCharaIds() const {
    List<int> ids;
    for (int chara : GetMainCharaIds())
        if (link_chara_ids.has(chara)) ids.add(chara);
    return ids;
}

List<int> CharaLinkType::GetLinkSubCharaIds() const {
    List<int> ids, mainIds = GetMainCharaIds();
    for (int chara : link_chara_ids)
        if (!mainIds.has(chara)) ids.add(chara);
    return ids;
}

List<int> CharaLinkType::GetAllLinkCharaIds() const {
    // For the row 7, 3, 5, 1 the parts are 1, 3 and 7, 5, so the result is 1, 3, 7, 5.
    List<int> ids = GetLinkMainCharaIds();
    for (int chara : GetLinkSubCharaIds()) ids.add(chara);
    return ids;
}
