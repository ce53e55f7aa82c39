#pragma once

#include "engine/scene/Component.h"

class UiLotteryHistoryScrollDeco;
class UiLukeyBagHistoryScrollDeco;
class UiReuseList;
class UiTextSetValueFromKey;
class UiVideoDecoLotteryHistoryScrollDeco;

// The history of one of the lotteries, newest first.
class UiLotteryHistoryPopup : public Component {
public:
    enum LotteryType { NORMAL_LOTTERY, LUCKEY_BUG, VIDEO_LOTTERY };  // LUCKEY_BUG is the lucky bag
    Handle<UiReuseList> rows;
    Handle<UiTextSetValueFromKey> headerTxt, bodyTxt;
    Handle<UiLotteryHistoryScrollDeco> drawRow;  // a template, as the next two
    Handle<UiLukeyBagHistoryScrollDeco> bagRow;
    Handle<UiVideoDecoLotteryHistoryScrollDeco> videoRow;

    static void Open(LotteryType type);

private:
    void Init(LotteryType type);
    template <class History, class Row>
    void Show(const List<Ref<History>>& histories, const Handle<Row>& row, const char* title,
              const char* emptyText);
};
