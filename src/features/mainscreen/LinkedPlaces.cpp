#include "engine/system/AtStart.h"
#include "features/mainscreen/FarmEntry.h"
#include "features/mainscreen/MainPages.h"
#include "features/mainscreen/UIFarmArea.h"
#include "scenes/services/LinkTargets.h"

namespace {

// Opens places in the game for links, such as those in the news.
struct LinkedPlaces : LinkTargets {
    void GotoTradeShop() override { MainPages::GotoTradeShop(); }
    void GotoJewelShop() override { MainPages::GotoJewelShop(); }
    void GotoSpecialShop() override { MainPages::GotoSpecialShop(); }
    void GotoDressUpShop() override { MainPages::GotoDressUpShop(); }
    void GotoDailyAndJewelShop() override { MainPages::GotoDailyAndJewelShop(); }
    void GotoLotteryShop() override { MainPages::GotoLotteryShop(); }
    void ShowPicnicEventPopup() override { UIFarmArea::Instance->ShowPicnicEventPopup(); }
    void ShowInboxPopup() override { UIFarmArea::Instance->ShowInboxPopup(); }
    void ShowProdEventPopup() override { UIFarmArea::Instance->ShowProdEventPopup(); }
    bool IsProdEventOn() const override { return farmEntry(FarmPlace::ProdEvent)->IsOn(); }
};
const AtStart places([] { provided<LinkTargets> = make<LinkedPlaces>(); });

}  // namespace
