#pragma once

#include "engine/scene/Routine.h"
#include "features/mainscreen/FarmEntryButton.h"

// Opens the picnic, after fetching its data if they may be outdated and, the first time, after its story.
class PicnicButton : public FarmEntryButton {
public:
    void Open() override;
    void RefreshPicnic();  // after the server has told of a new picnic

private:
    // UIFarmArea runs these two: this button's own routines would end when Refresh() hides it.
    Routine FetchAndOpen();
    Routine Fetch();
    void TellAndOpen();
    Routine fetching;
};
