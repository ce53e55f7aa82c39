#include "core/tables/EventScriptHolder.h"

#include "engine/base/Fields.h"

FIELDS(EventScript, id, event_group_id, action_type, specified_id, position_x, position_y, position_angle)
FIELDS(EventScriptHolder, rows)

static bool showsText(const EventScript& step) {
    return step.action_type == EventScript::ACTION_CHARATALK ||
           step.action_type == EventScript::ACTION_NARRATION;
}

List<int> EventScriptHolder::GetListOfGroupsWithText() const {
    List<int> withText;
    for (int groupId : groups.Keys())
        if (groups.Get(groupId).find([](const Ref<EventScript>& step) { return showsText(*step); }))
            withText.add(groupId);
    return withText;
}

int EventScriptHolder::GetEventGroupIdOfCharaTalkStartEventSpecifiedId(int eventGroupId) const {
    for (const Ref<EventScript>& step : groups.Get(eventGroupId))
        if (step->action_type == EventScript::ACTION_CHARATALK) return step->specified_id;
    return 0;
}

void EventScriptHolder::AfterLoadProcess() {
    IndexById();
    groups = GroupBy(&EventScript::event_group_id, RowsById());
}
