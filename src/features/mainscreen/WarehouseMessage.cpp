#include "core/services/WarehouseAlert.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/system/AtStart.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

namespace {

// Says why nothing more can be harvested; once, however many crops the finger sweeps over.
struct WarehouseMessage : WarehouseAlert {
    void ShowWarehouseMaxAlert() override {
        Handle<PopupManager> popups = PopupManager::Instance();
        if (!popups || popups->GetPopup<UiOkPopup>()) return;
        const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
        auto popup = popups->CreateOkPopup();
        popup->SetTitle(texts.GetText("popup_warehouse_title_capacity"));
        popup->SetBodyText(texts.GetText("farm_mes_warehouse_full"));
    }
};
const AtStart alert([] { provided<WarehouseAlert> = make<WarehouseMessage>(); });

}  // namespace
