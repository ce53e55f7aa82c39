// What is new with the dresses: presents and cheaper rents, of which the server tells from time to time, and
// the popups that open by themselves.

#include "app/AssetBundleManager.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/services/TutorialState.h"
#include "engine/base/Json.h"
#include "engine/system/AtStart.h"
#include "features/dresses/UiCharaDressPresentPopup.h"
#include "features/dresses/UiCharaDressRentalExpiredPopup.h"
#include "features/mainscreen/AutoPopup.h"
#include "net/NetworkManager.h"
#include "net/services/DressOffers.h"
#include "net/wire/DressApi.h"
#include "ui/popups/PopupManager.h"

namespace {

void addDressPresent(const CharaDressPresentShowRes& answer) {
    DressData& dresses = *GameData::INSTANCE->dressData;
    if (dresses.ContainsDressPresentId(answer.dressPresentId)) return;
    if (!dresses.dressPresents) dresses.dressPresents = {};
    dresses.dressPresents.add(fromJson<Ref<DressPresent>>(toJson(answer)));
}

struct DressNews : DressOffers {
    void FetchDressPresent(const List<int>& ids) override {
        for (int id : ids) {
            CharaDressPresentShowReq request;
            request.dressPresentId = id;
            NetworkManager::Instance()->Ask(Api::CharaDressPresentShow, request, addDressPresent);
        }
    }
    void FetchDressRentalPromotionData() override {
        NetworkManager::Instance()->Ask(Api::CharaDressRentalPromotionLatest, {}, [](auto& answer) {
            GameData::INSTANCE->dressRentalPromotionData = answer.dressRentalPromotionData;
        });
    }
};

bool mayOpen() {
    return !service<TutorialState>().IsTutorial() &&
           PopupManager::Instance()->CanOpenNonInteractivePopup(true, 0, false) &&
           AssetBundleManager::AreAllAssetsLoaded();
}

bool showDressPresent() {
    if (!mayOpen()) return false;
    for (const Ref<DressPresent>& present :
         UserDataManager::GetEnabledDressPresents(CommonUtil::DeviceTime())) {
        if (UiCharaDressPresentPopup::WasShown(*present)) continue;
        UiCharaDressPresentPopup::Open({present});
        return true;
    }
    return false;
}

bool showEndedRental() {
    if (!mayOpen() || PopupManager::Instance()->GetPopup<UiCharaDressRentalExpiredPopup>()) return false;
    Ref<RentalCharaDress> rental = UserDataManager::FindEndedRental(CommonUtil::DeviceTime());
    if (rental)
        PopupManager::Instance()->CreatePopup<UiCharaDressRentalExpiredPopup>(false)->Init(rental->dressId);
    return bool(rental);
}

const AtStart atStart([] {
    provided<DressOffers> = make<DressNews>();
    autoPopup(AutoPopup::DressPresent) = showDressPresent;
    autoPopup(AutoPopup::DressRentalExpired) = showEndedRental;
});

}  // namespace
