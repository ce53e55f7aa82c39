/*
 * Groups the lines by talk on loading and returns those of one talk, sorted by id or by order. The
 * rows are grouped in the table's own sequence, so the sorting is left to each call.
 */
#include "core/tables/CharaTalkHolder.h"

#include "engine/base/Fields.h"

FIELDS(CharaTalk, id, chara_talk_group_id, narration, talk_chara_id, look, chara_talk_scene_image,
       chara_talk_bg_color, order)
FIELDS(CharaTalkHolder, rows)

List<Ref<CharaTalk>> CharaTalkHolder::GetSortedGroup(int groupId) const {
    List<Ref<CharaTalk>> lines = groups.Get(groupId);
    lines.sort([](const Ref<CharaTalk>& a, const Ref<CharaTalk>& b) { return a->id < b->id; });
    return lines;
}

List<Ref<CharaTalk>> CharaTalkHolder::GetSortedOrderGroup(int groupId) const {
    List<Ref<CharaTalk>> lines = groups.Get(groupId);
    lines.sort([](const Ref<CharaTalk>& a, const Ref<CharaTalk>& b) { return a->order < b->order; });
    return lines;
}

void CharaTalkHolder::AfterLoadProcess() {
    // The base version would only index the ids, so this override does that too before it builds
    // the groups.
    IndexById();
    groups = GroupBy(&CharaTalk::chara_talk_group_id);
}
