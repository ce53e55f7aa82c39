#include "features/festival/UiProdEventHistoryPopup.h"

#include "core/CommonUtil.h"
#include "core/records/ProdEventData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/festival/ProdEventManager.h"
#include "features/festival/UiProdEventHistory.h"

COMPONENT(UiProdEventHistoryPopup, Component)
FIELDS(UiProdEventHistoryPopup, content, notJoined, uiProdEventNotJoinedText, prodEventHistoryTemplate)

void UiProdEventHistoryPopup::OnStarted() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    List<Ref<ProdEventHistory>> all = ProdEventManager::GetProdEventHistoryList();
    notJoined->show(!all.size());
    uiProdEventNotJoinedText->text =
        texts.GetText("prod_event_not_joined_text", texts.GetText("prod_event_1"));
    for (const Ref<ProdEventHistory>& each : all)
        instantiate(prodEventHistoryTemplate, content)
            ->Init(each->rank, each->point, CreateEventPeriodText(each->startTime, each->endTime));
}

// Dates are those in Japan. For an event that ends at midnight, the day before is its last day.
std::string UiProdEventHistoryPopup::CreateEventPeriodText(std::int64_t startTime, std::int64_t endTime) {
    return utcDate(startTime + CommonUtil::JST_OFFSET).text("yyyy/M/d") + "<br>～" +
           utcDate(endTime + CommonUtil::JST_OFFSET - 1).text("M/d") + " (JST)";
}
