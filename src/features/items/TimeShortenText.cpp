#include "features/items/TimeShortenText.h"

#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "engine/base/Fields.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(TimeShortenText, Component)
FIELDS(TimeShortenText, textCount)

void TimeShortenText::Init(const TimeShorten::ShortenData& of) {
    data = of;
    cost = -1;
    OnUpdate();
}

void TimeShortenText::OnUpdate() {
    if (!data.SetUnlocked) return;  // Init() hasn't named a wait yet
    int now = data.CalcUnlockCost(CommonUtil::DeviceTime());
    bool enough = CountDirectory::CheckHaveEnoughJewel(now);
    if (now == cost && enough == isEnough) return;
    cost = now;
    isEnough = enough;
    textCount->SetCount(cost, !isEnough);
}
