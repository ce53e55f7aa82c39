#pragma once

#include "engine/scene/Component.h"

class ListedLotteryDeco;
struct Deco;

// Decos side by side: a part of a line-up, the contents of a bag, what was won.
class LotteryDecos : public Component {
public:
    struct Entry {
        Ref<Deco> deco;
        bool pickup = false, isNew = false;
    };
    Handle<Object> place;            // the cells' parent
    Handle<Object> heading;          // hidden if there are no decos; may be none
    Handle<ListedLotteryDeco> cell;  // a template

    void Init(const List<Entry>& decos);
    void Init(const List<int>& decoIds);
};
