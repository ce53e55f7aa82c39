#pragma once

#include "engine/scene/Routine.h"

// Shows a mark while the present picnic gives points for one of some decorations. It may begin or end while
// somebody looks.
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
