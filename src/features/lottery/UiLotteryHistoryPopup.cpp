#include "features/lottery/UiLotteryHistoryPopup.h"

#include "core/GameData.h"
#include "engine/base/Fields.h"
#include "features/lottery/UiLotteryHistoryScrollDeco.h"
#include "features/lottery/UiLukeyBagHistoryScrollDeco.h"
#include "features/lottery/UiVideoDecoLotteryHistoryScrollDeco.h"
#include "ui/lists/UiReuseList.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiLotteryHistoryPopup, Component)
FIELDS(UiLotteryHistoryPopup, rows, headerTxt, bodyTxt, drawRow, bagRow, videoRow)

void UiLotteryHistoryPopup::Open(LotteryType type) {
    PopupManager::Instance()->CreatePopup<UiLotteryHistoryPopup>(true)->Init(type);
}

void UiLotteryHistoryPopup::Init(LotteryType type) {
    const GameData& data = *GameData::INSTANCE;
    if (type == NORMAL_LOTTERY)
        Show(data.lotteryData->singleHistories, drawRow, "lottery_single_history",
             "lottery_no_single_lottery_history");
    else if (type == LUCKEY_BUG)
        Show(data.lotteryData->luckyBagHistories, bagRow, "lottery_lucky_bag_history",
             "lottery_no_luckybag_history");
    else
        Show(data.videoDecoLotteryData->histories, videoRow, "popup_inbox_button_history",
             "lottery_no_video_lottery_history");
}

static void say(UiTextSetValueFromKey& label, const char* key) {
    label.SetTextKey(key);
    label.RefreshText();
}

template <class History, class Row>
void UiLotteryHistoryPopup::Show(const List<Ref<History>>& histories, const Handle<Row>& row,
                                 const char* title, const char* emptyText) {
    constexpr int MOST = 100;
    List<Ref<History>> newest;
    for (const Ref<History>& each : histories)
        if (newest.size() < MOST) newest.add(each);
    say(*headerTxt, title);
    say(*bodyTxt, emptyText);
    rows->Init(newest, row);
    rows->object.show(newest.size() > 0);
    bodyTxt->object.parent()->show(!newest.size());
}
