#include "features/shop/UiJewelDetailPopup.h"

#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/system/AtStart.h"
#include "features/mainscreen/MenuPlace.h"
#include "ui/popups/PopupManager.h"

COMPONENT(UiJewelDetailPopup, Component)
FIELDS(UiJewelDetailPopup, total, paid, free)

static const AtStart atStart([] {
    menuPlace(MenuPlace::Jewel) = [] { PopupManager::Instance()->CreatePopup<UiJewelDetailPopup>(true); };
});

static void show(Text& text, int jewels) {
    text.text = LocalizeHolder::INSTANCE->GetText("popup_jewel_detail_status_suffix", jewels);
}
void UiJewelDetailPopup::OnCreated() {
    show(*total, UserDataManager::GetTotalJewel());
    show(*paid, UserDataManager::GetPayJewel());
    show(*free, UserDataManager::GetFreeJewel());
}
