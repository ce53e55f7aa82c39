#include "features/lottery/UiLukeyBagHistoryScrollDeco.h"

#include "core/CommonUtil.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/lottery/LotteryDecos.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiLukeyBagHistoryScrollDeco, Component)
FIELDS(UiLukeyBagHistoryScrollDeco, decos, txtPeriod, txtPurchased, txtNotBuyCostMes, cost)

static std::string dayInJapan(std::int64_t time) {
    return utcDate(time + CommonUtil::JST_OFFSET).text("yyyy/M/d");
}

void UiLukeyBagHistoryScrollDeco::Init(const Ref<LotteryLuckyBagHistory>& history) {
    decos->Init(history->decoIds);
    txtPeriod->text = dayInJapan(history->GetPurchasePeriodStartDateMillSec()) + " ~ " +
                      dayInJapan(history->GetPurchasePeriodDeadlineMillSec()) + " (JST)";
    txtPurchased->show(history->isPurchased);
    txtNotBuyCostMes->show(!history->isPurchased);
    cost->SetCount(history->jewelPrice);
}
