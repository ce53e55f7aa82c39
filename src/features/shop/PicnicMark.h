#pragma once

#include "engine/scene/Routine.h"

// Shows a mark while the current picnic gives bonus points for one of the watched decorations.
class PicnicMark : public Component {
public:
    Handle<Object> mark;

    void Watch(const List<int>& decoIds);

    void OnStarted() override { start(KeepUpToDate()); }

private:
    void Refresh();
    Routine KeepUpToDate();
    List<int> decoIds;
};
