#pragma once

#include "engine/scene/Routine.h"

// What a player sees first after a login: stories that are due but weren't told to the end, or else the
// news, offers for new players, the present of the day, an announcement.
class AfterLogin : public Component {
public:
    void OnStarted() override { start(Greet()); }

private:
    static void AddUnobtainedProductionDecos();
    static bool ShowLevelEvent();
    static bool IsNoticeDue();
    static void ShowAnnouncement();
    Routine Greet();
    Routine ShowNotice();
};
