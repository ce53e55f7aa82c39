#include "features/lottery/UiVideoDecoLotteryHistoryScrollDeco.h"

#include "core/CommonUtil.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/lottery/LotteryDecos.h"

COMPONENT(UiVideoDecoLotteryHistoryScrollDeco, Component)
FIELDS(UiVideoDecoLotteryHistoryScrollDeco, decos, txtWatchingVideoDate)

void UiVideoDecoLotteryHistoryScrollDeco::Init(const Ref<VideoDecoLotteryHistory>& history) {
    List<int> copies;
    for (int i = 0; i < history->decoCount; ++i) copies.add(history->decoId);
    decos->Init(copies);
    txtWatchingVideoDate->text = CommonUtil::JapanTimeText(history->givenAt);
}
