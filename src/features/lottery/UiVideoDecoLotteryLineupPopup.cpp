#include "features/lottery/UiVideoDecoLotteryLineupPopup.h"

#include "core/VideoLottery.h"
#include "engine/base/Fields.h"
#include "features/lottery/LotteryDecos.h"

COMPONENT(UiVideoDecoLotteryLineupPopup, Component)
FIELDS(UiVideoDecoLotteryLineupPopup, segments)

void UiVideoDecoLotteryLineupPopup::OnCreated() {
    for (int i = 0; i < segments.size(); ++i) {
        List<LotteryDecos::Entry> decos;
        for (const Ref<Deco>& deco : VideoLottery::GetDecoVideoLotteries(Rarity::ULTRA_RARE - i))
            decos.add({deco});
        segments[i]->Init(decos);
    }
}
