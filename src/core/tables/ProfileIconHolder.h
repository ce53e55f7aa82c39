#pragma once

#include "core/tables/BaseHolder.h"

// A picture that the player may show on the profile.
struct ProfileIcon {
    int id = 0;
    bool enabled = false;
};

class ProfileIconHolder : public BaseHolder<ProfileIconHolder, ProfileIcon> {
    void AfterLoadProcess() override;
};
