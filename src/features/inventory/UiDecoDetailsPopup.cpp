#include "features/inventory/UiDecoDetailsPopup.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "farm/services/FarmStories.h"
#include "features/inventory/UiDecoRankPanel.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiDecoDetailsPopup, Component)
FIELDS(UiDecoDetailsPopup, ranks, lockedGroup, lockedRanks, rankPanel, nextRankPanel, lockedRank)
HANDLERS(UiDecoDetailsPopup, OnSeriesChange)

void UiDecoDetailsPopup::Open(int decoId) {
    auto popup = PopupManager::Instance()->CreatePopup<UiDecoDetailsPopup>(true);
    popup->object.get<UiPopupScript>()->SetTitle(LocalizeHolder::INSTANCE->GetDecoName(decoId));
    popup->originDecoId = UserDataManager::GetDecoOriginId(decoId);
    popup->Refresh();
    service<FarmStories>().DoEvent(setting("deco_arrange_help_event_group_id"));
}

void UiDecoDetailsPopup::OnSeriesChange(int decoId, int) {
    if (UserDataManager::IsOfDecoRankFamily(decoId, originDecoId)) Refresh();
}

void UiDecoDetailsPopup::Refresh() {
    for (const auto& rows : {ranks, lockedRanks})
        for (auto& old : rows->children()) destroyNow(old);
    List<Ref<Deco>> series{DecoHolder::INSTANCE->FindById(originDecoId)};
    for (const Ref<Deco>& form : DecoHolder::INSTANCE->FindRankDecos(originDecoId)) series.add(form);
    int next = UserDataManager::GetDecoRank(originDecoId) + 1;
    for (const Ref<Deco>& deco : series)
        if (deco->arrange_rank <= next)
            instantiate(deco->arrange_rank == next ? nextRankPanel : rankPanel, ranks)
                ->Init(*deco, series.size());
        else
            instantiate(lockedRank, lockedRanks)->sprite =
                SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::DECO_THUMB, deco->id);
    lockedGroup->show(series.size() > next);
}
