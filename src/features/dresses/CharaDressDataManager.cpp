#include "features/dresses/CharaDressDataManager.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/tables/CharaDressHolder.h"
#include "features/inventory/DressList.h"
#include "features/inventory/UiItemArea.h"
#include "net/NetworkManager.h"
#include "net/wire/DressApi.h"

void CharaDressDataManager::Wear(int dressId) {
    if (!UserDataManager::WearCharaDress(dressId, CommonUtil::DeviceTime())) return;
    CharaDressUpdateReq request;
    request.dressId = dressId;
    NetworkManager::Instance()->Post(Api::CharaDressUpdate, request);
    RefreshFarmCharaDisplay(CharaDressHolder::INSTANCE->FindById(dressId)->chara_id);
}

void CharaDressDataManager::RefreshFarmCharaDisplay(int charaId) {
    if (auto page = UiItemArea::instance) page->dresses->RefreshCharaDressDisplayStateOf(charaId);
}
