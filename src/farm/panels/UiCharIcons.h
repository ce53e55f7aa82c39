#pragma once

#include "engine/scene/Component.h"

// A row of small heads: who plays with a deco. Character 1 is the first icon and the lowest bit of the flags.
class UiCharIcons : public Component {
public:
    List<Handle<Object>> charIcons;

    static int GetVisibleIcons(const List<int>& charaLinkTypeIds);
    void Init(int charFlags);
};
