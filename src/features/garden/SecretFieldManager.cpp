#include "features/garden/SecretFieldManager.h"

#include "app/NotificationManager.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/records/SecretGardenData.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "core/tables/SettingHolder.h"
#include "net/NetworkManager.h"
#include "net/wire/GardenApi.h"

// ---- Requests

// Updates the beds that the answer contains, and adds what grows in them to the picture book.
static void takeGarden(const SecretGardenRes& answer) {
    if (!answer.gardenData || !answer.gardenData->secretGardens) return;
    for (const Ref<SecretGarden>& bed : answer.gardenData->secretGardens) {
        SecretFieldManager::PutSecretGarden(bed);
        if (int form = bed->GetSecretFlowerId()) SecretFieldManager::AddSecretFlowerToPictureBook(form);
    }
}
template <class Request>
static ServerReply ask(const Endpoint<Request, SecretGardenRes>& endpoint, const Request& request) {
    return NetworkManager::Instance()->Ask(endpoint, request, takeGarden);
}

bool SecretFieldManager::ShouldInitSecretField() { return !FindSecretGardenFromIndex(0); }
ServerReply SecretFieldManager::InitSecretField() {
    return ask(Api::SecretGardenShow, SecretGardenShowReq());
}

ServerReply SecretFieldManager::SowSeed(int bedIndex, int seedItemId, Fertiliser fertiliser) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    if (!IsNoCostSeed(seedItemId)) status->UpdateItem(seedItemId);
    if (fertiliser == Fertiliser::Item) status->UpdateItem(setting("secret_field_fertiliser_item_id"));
    SecretGardenPlantReq request;
    request.index = bedIndex;
    request.flowerGrowthID = SecretFlowerGrowthHolder::INSTANCE->FindBySeedItemId(seedItemId);
    request.fertilizeMethod = fertiliser;
    request.isFertilized = fertiliser != Fertiliser::None;
    request.updatedStatus = status->ConvertToHash();
    return ask(Api::SecretGardenPlant, request);
}

static ServerReply act(FlowerCare type, int bedIndex, const Ref<UpdatedStatus>& status) {
    Ref<SecretGarden> bed = SecretFieldManager::FindSecretGardenFromIndex(bedIndex);
    SecretGardenActionReq request;
    request.actionType = type;
    request.index = bedIndex;
    request.remainedActionCount = bed->GetActionCount(CommonUtil::DeviceTime()) - 1;
    request.updatedStatus = status->ConvertToHash();
    return ask(Api::SecretGardenAction, request);
}
ServerReply SecretFieldManager::TalkTo(int bedIndex) {
    return act(FlowerCare::TALK, bedIndex, UpdatedStatus::Create());
}
ServerReply SecretFieldManager::TakeCare(int bedIndex) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateItem(setting("farm_expansion_item_id"));
    return act(FlowerCare::TAKE_CARE, bedIndex, status);
}
ServerReply SecretFieldManager::ShortenTimeByVideo(int bedIndex) {
    return act(FlowerCare::WATCH_A_VIDEO, bedIndex, UpdatedStatus::Create());
}

ServerReply SecretFieldManager::StepUp(int bedIndex) {
    SecretGardenGrowthReq request;
    request.index = bedIndex;
    return ask(Api::SecretGardenGrowth, request);
}
ServerReply SecretFieldManager::ReceiveSecretFieldDeco(int bedIndex, int harvestedDecoId) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateDeco(harvestedDecoId);
    SecretGardenReceiveReq request;
    request.index = bedIndex;
    request.updatedStatus = status->ConvertToHash();
    return ask(Api::SecretGardenReceive, request);
}

// ---- Rewards of the picture book

static std::string digestOfReward() {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateItem(setting("function_upgrade_item_id"));
    return status->ConvertToHash();
}
ServerReply SecretFieldManager::ReceivePictureBookItemReward(int secretFlowerId) {
    PictureBookRewardReq request;
    request.flowerID = secretFlowerId;
    request.updatedStatus = digestOfReward();
    return NetworkManager::Instance()->Ask(Api::PictureBookReward, request, [secretFlowerId](auto& answer) {
        if (Ref<SecretPictureBook> page = FindPictureBookPage(secretFlowerId))
            page->rewardReceivedAt = answer.rewardReceivedAt;
    });
}
ServerReply SecretFieldManager::ReceivePictureBookSeriesCompleteReward(int seriesId) {
    PictureBookSeriesRewardReq request;
    request.seriesID = seriesId;
    request.updatedStatus = digestOfReward();
    return NetworkManager::Instance()->Ask(Api::PictureBookSeriesReward, request,
                                           [seriesId](auto&) { SetSeriesCompleteRewardReceived(seriesId); });
}

// ---- Notifications

static void refreshActionReload(const SecretGarden& bed) {
    auto type = NotificationManager::GetSecretFlowerbedActionReloadNotificationType(bed.index + 1);
    NotificationManager& notices = *NotificationManager::Instance();
    notices.RemoveNotification(type);
    std::int64_t now = CommonUtil::DeviceTime(), reload = bed.GetNextReloadTimeFrom(now);
    bool isUntouched = bed.GetActionCount(now) == setting("secret_field_actions_per_24h");
    bool comesTooLate = reload >= bed.nextGrowthAt && bed.WillBeFinalFormAfterNextStepUp();
    if (bed.IsGrowing() && !isUntouched && !comesTooLate) notices.ReserveNotification(type, reload);
}
static void refreshStepUp(const SecretGarden& bed) {
    auto type = NotificationManager::GetSecretFlowerbedStepUpNotificationType(bed.index + 1);
    NotificationManager& notices = *NotificationManager::Instance();
    notices.RemoveNotification(type);
    if (bed.IsGrowing()) notices.ReserveNotification(type, bed.nextGrowthAt);
}
void SecretFieldManager::RefreshSecretFieldLocalNotifications(int bedIndex) {
    constexpr int LAST_WITH_NOTIFICATIONS = 2;
    Ref<SecretGarden> bed = FindSecretGardenFromIndex(bedIndex);
    if (!bed || bedIndex > LAST_WITH_NOTIFICATIONS) return;
    refreshActionReload(*bed);
    refreshStepUp(*bed);
}
void SecretFieldManager::RefreshSecretFieldsLocalNotifications() {
    for (int index : GetAvailableSecretFieldIndexes()) RefreshSecretFieldLocalNotifications(index);
}
