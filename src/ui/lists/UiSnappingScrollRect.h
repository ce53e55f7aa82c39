#pragma once

#include "engine/scene/Component.h"

class ScrollView;

// Turns the scroll view on its object into a pager: the pages lie side by side, or one below the other, and
// when the player lets go, the nearest one glides into the middle.
class UiSnappingScrollRect : public Component {
public:
    enum class State { INVALID = -1, STOPPED, DRAGGING, DECELERATING, LERPING };
    struct InitData {
        float pageSize = 0, pageSpacing = 0;
        bool horizontal = true;
        List<Handle<Object>> pageObjects;
    };
    float lerpTime = 1;                 // seconds that the longest glide takes
    float lerpVelocityThreshold = 300;  // units a second; a faster page glides on before it snaps
    bool maxOnePageSwipe = false;       // even a fast page snaps at once

    void Init(const InitData& data);  // lays out the pages and shows the first one
    bool IsStartPage() const { return target == 0; }
    void LerpToNextPage() { LerpToPage(target + 1); }
    void LerpToPrevPage() { LerpToPage(target - 1); }
    void LerpToPage(int index);  // nothing happens if there is no such page
    int targetPageIndex() const { return target; }
    int currentPageIndex() const;  // the one in the middle
    int numPages() const { return pages; }
    float position() const;  // in pages: 1.5 lies between the second and the third

    void OnUpdate() override;

private:
    Handle<ScrollView> scrollRect() const;
    float Way() const;
    void LayOutPages(const InitData& data);
    void Release();
    void StepLerp();

    int pages = 0, target = 0;
    float spacedPageSize = 0;
    bool horizontal = true;
    State state = State::INVALID;
    float curLerpTime = 0, lerpOrigin = 0;
};
