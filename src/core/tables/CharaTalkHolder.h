#pragma once

#include "core/tables/BaseHolder.h"

// One line of a talk between characters. Its words are the text "chara_talk_" + id.
struct CharaTalk {
    int id = 0;
    int chara_talk_group_id = 0;  // the talk
    bool narration = false;       // no character speaks: shown in the narration window
    int talk_chara_id = 0;
    std::string look;                // "happy wave": a mood, and a pose where it is more than speaking
    int chara_talk_scene_image = 0;  // behind the talk from here on; 0: none
    List<int> chara_talk_bg_color;   // red, green, blue to 255; of any other length: the usual colour
    int order = 0;
};

class CharaTalkHolder : public BaseHolder<CharaTalkHolder, CharaTalk> {
public:
    List<Ref<CharaTalk>> GetSortedGroup(int groupId) const;       // by id
    List<Ref<CharaTalk>> GetSortedOrderGroup(int groupId) const;  // by `order`
    bool ContainsGroup(int groupId) const { return bool(groups.First(groupId)); }
    Ref<CharaTalk> FindByGroupId(int groupId) const { return groups.First(groupId); }

private:
    void AfterLoadProcess() override;
    RowGroups<CharaTalk> groups;
};
