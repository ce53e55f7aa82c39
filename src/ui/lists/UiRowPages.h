#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// A row of equal things, six at a time, with a button on either side that turns to the next ones. Call
// Refresh when there are more of them.
class UiRowPages : public Component {
public:
    static constexpr int MAX_PAGE_ITEM_NUM = 6;
    Handle<Object> row, leftButton, rightButton;

    void Refresh();
    float Width() const;  // of one page
    bool IsTurning() const { return turning.running(); }

    void OnBtnRight() { Turn(1); }
    void OnBtnLeft() { Turn(-1); }

private:
    void Turn(int pages);
    void ShowButtons();
    float Gap() const;
    float Step() const;  // from one thing to the next
    int page = 0, lastPage = 0;
    Tween turning;
};
