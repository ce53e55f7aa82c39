#pragma once

#include "core/tables/BaseHolder.h"

// One step of a story scene. The steps of a scene (its event group) are played in the order of their ids.
struct EventScript {
    static constexpr int TUTORIAL = 1, TUTORIAL_END = 2;  // the scenes of the tutorial
    static constexpr int ACTION_START = 1, ACTION_CHAR_PUT = 101, ACTION_CHAR_DELETE = 199,
                         ACTION_CHARATALK = 201, ACTION_NARRATION = 202, ACTION_HELP = 203,
                         ACTION_TREE_ARANGE_UNLOCKED = 251, ACTION_FADE_IN = 301, ACTION_FADE_OUT = 302,
                         ACTION_CAMERA_MOVE_INSTANT = 501, ACTION_CAMERA_MOVE = 502, ACTION_SPECIAL = 9999,
                         ACTION_END = 10000;

    int id = 0;
    int event_group_id = 0;
    int action_type = 0;
    int specified_id = 0;  // what the step is about: a character, talk, narration or help page
    int position_x = 0;
    int position_y = 0;
    int position_angle = 0;  // 1: mirrored
};

class EventScriptHolder : public BaseHolder<EventScriptHolder, EventScript> {
public:
    List<Ref<EventScript>> GetSortedGroup(int groupId) const { return groups.Get(groupId); }
    bool ContainsGroup(int groupId) const { return bool(groups.First(groupId)); }
    List<int> GetListOfGroupsWithText() const;  // in the order of their first steps
    // The first talk of the scene, or 0.
    int GetEventGroupIdOfCharaTalkStartEventSpecifiedId(int eventGroupId) const;

private:
    void AfterLoadProcess() override;
    RowGroups<EventScript> groups;
};
