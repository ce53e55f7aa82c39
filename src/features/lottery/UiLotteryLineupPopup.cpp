#include "features/lottery/UiLotteryLineupPopup.h"

#include "core/CommonUtil.h"
#include "core/LotteryKind.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/lottery/LotteryDecos.h"

COMPONENT(UiLotteryLineupPopup, Component)
FIELDS(UiLotteryLineupPopup, segments, odds)

void UiLotteryLineupPopup::OnCreated() {
    std::int64_t now = CommonUtil::DeviceTime();
    for (int i = 0; i < segments.size(); ++i) {
        const LotteryKind& kind = LotteryKind::All()[i];
        List<LotteryDecos::Entry> decos;
        for (const Ref<Lottery>& row : kind.FindDecoLotteries(now))
            decos.add({DecoHolder::INSTANCE->FindById(row->deco_id), kind.pickup, row->IsNew(now)});
        segments[i]->Init(decos);
        if (!decos.size()) continue;
        double ofEach = kind.Odds() * 100. / LotteryKind::WHOLE / decos.size();
        odds[i]->text = LocalizeHolder::INSTANCE->GetText("shop_odds_each", fillText("{0:F2}%", {ofEach}));
    }
}
