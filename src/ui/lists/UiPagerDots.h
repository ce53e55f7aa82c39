#pragma once

#include "engine/scene/Component.h"

class UiSnappingScrollRect;

// A dot for each page of a pager, and a mark that glides over them as the pages move. A single page needs
// none.
class UiPagerDots : public Component {
public:
    Handle<UiSnappingScrollRect> pager;
    Handle<Object> dotTemplate, mark;
    float distance = 38;  // from one dot to the next

    void OnLateUpdate() override;

private:
    void MakeDots(int count);
    List<Handle<Object>> dots;
};
