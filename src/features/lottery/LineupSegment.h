#pragma once

#include "engine/scene/Component.h"

class ListedLotteryDeco;
struct Deco;

// The decos of one kind in a line-up, under their heading. Without any, both are gone.
class LineupSegment : public Component {
public:
    struct Entry {
        Ref<Deco> deco;
        bool pickup = false, isNew = false;
    };
    Handle<Object> heading;
    Handle<ListedLotteryDeco> cell;  // a template

    void Init(const List<Entry>& decos);
};
