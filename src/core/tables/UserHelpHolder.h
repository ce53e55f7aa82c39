#pragma once

#include "core/tables/BaseHolder.h"

// One page of a help popup. Its words are the text "user_help_" + id.
struct UserHelp {
    int id = 0;
    int user_help_group_id = 0;  // the popup
    int help_image = 0;          // 0: none
    bool always_listed = false;  // false: only once a story has shown it
};

class UserHelpHolder : public BaseHolder<UserHelpHolder, UserHelp> {
public:
    List<Ref<UserHelp>> GetSortedGroup(int groupId) const { return groups.Get(groupId); }
    List<int> GetListOfGroups() const { return groups.Keys(); }  // in the order of their first pages

private:
    void AfterLoadProcess() override;
    RowGroups<UserHelp> groups;
};
