#pragma once

#include "engine/scene/Component.h"

class RecycleHistoryRow;
class Text;

// The history of what recycle points have bought. A button switches to the decos that were recycled, and
// back.
class UiRecycleHistoryPopup : public Component {
public:
    Handle<Object> rows, empty;
    Handle<Text> emptyText, changeText;
    Handle<RecycleHistoryRow> recycleRow, tradeRow;  // templates

    void ChangeHistory();
    void OnStarted() override { Show(); }

private:
    void Show();
    void ShowTrades();
    void ShowRecycled();
    bool showsTrades = true;
};
