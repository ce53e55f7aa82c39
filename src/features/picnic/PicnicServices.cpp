// Answers what other folders ask about the picnic, by their services.

#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/PicnicEntity.h"
#include "engine/system/AtStart.h"
#include "features/mainscreen/FarmEntry.h"
#include "features/mainscreen/UIFarmArea.h"
#include "features/picnic/PicnicButton.h"
#include "features/picnic/PicnicLook.h"
#include "features/picnic/UiPicnicEventPopup.h"
#include "net/services/PicnicEvents.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/services/RewardPlace.h"

namespace {

struct PicnicOnFarm : FarmEntry {
    bool IsOn() const override { return UserDataManager::IsPicnicEnabled(); }
    void Open(const Action<>& onClose) override {
        auto popup = PopupManager::Instance()->CreatePopup<UiPicnicEventPopup>(true);
        popup->object.get<UiPopupScript>()->onCloseEvent.add(onClose);
    }
    float RemainingSeconds() const override { return UserDataManager::GetPicnicRemainingTime(); }
    std::string BadgeText() const override { return CanServeSomebody() ? "!" : ""; }
    std::string SpriteName() const override {
        return "picnic_icon_off_" + std::to_string(PicnicLook::Skin());  // "off": not pressed
    }

private:
    static bool CanServeSomebody() {
        List<Ref<PicnicOrder>> orders = UserDataManager::GetPicnicOrders();
        return orders && UserDataManager::GetNextPicnicReward() &&
               orders.find([](const Ref<PicnicOrder>& order) {
                   return !order->isDelivered &&
                          CountDirectory::CheckHaveEnoughItem(order->itemId, order->itemAmount);
               });
    }
};

struct PlaceOfPicnicPoints : RewardPlace {
    void OnArrive(int, int) override {
        if (auto popup = PopupManager::Instance()->GetPopup<UiPicnicEventPopup>())
            popup->object.get<UiPicnicEventPopup>()->OnPicnicIconMoveEnd();
    }
};

struct PicnicNews : PicnicEvents {
    void RefreshPicnic() override {
        if (UIFarmArea::Instance) UIFarmArea::Instance->object.below<PicnicButton>()->RefreshPicnic();
    }
};

const AtStart atStart([] {
    farmEntry(FarmPlace::Picnic) = make<PicnicOnFarm>();
    rewardPlace(MoveIconType::Picnic) = make<PlaceOfPicnicPoints>();
    provided<PicnicEvents> = make<PicnicNews>();
});

}  // namespace
