#pragma once

#include "features/social/UiProfileList.h"

// One lane of players in a window of its own.
class UiProfileListPopup : public Component {
public:
    Handle<UiProfileList> profileList;
};
