#include "ui/popups/UiGotoTitlePopup.h"

#include "app/services/MainSceneCalls.h"
#include "engine/base/Fields.h"
#include "engine/system/AtStart.h"
#include "net/services/ErrorPopup.h"
#include "ui/blocker/BlockLayer.h"

COMPONENT(UiGotoTitlePopup, Component)
FIELDS(UiGotoTitlePopup, windowObj)
HANDLERS(UiGotoTitlePopup, OnTapOK)

void UiGotoTitlePopup::OnEnabled() { windowObj->show(); }

void UiGotoTitlePopup::OnTapOK() {
    if (!windowObj->shown()) return;  // the game is returning to the title already
    service<MainSceneCalls>().GotoTitle();
    windowObj->hide();
    BlockLayer::Off(BLOCK_KEY);
}

// ---- Shows the errors of the network in this popup.
struct BlockLayerErrorPopup : ErrorPopup {
    bool IsShown() const override { return BlockLayer::HasKey(UiGotoTitlePopup::BLOCK_KEY); }
    void Show(const std::string& title, const std::string& message) override {
        BlockLayer::On(UiGotoTitlePopup::BLOCK_KEY, BlockLayer::Type::Popup, message, title);
    }
};
static const AtStart errors([] { provided<ErrorPopup> = make<BlockLayerErrorPopup>(); });
