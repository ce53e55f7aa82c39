// What the player does for a flower, what visitors do, and how it grows.

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/MaxDirectory.h"
#include "core/Shortage.h"
#include "core/UserDataManager.h"
#include "core/records/SecretGardenData.h"
#include "core/services/TutorialState.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Random.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "farm/characters/SecretFieldCharaLayer.h"
#include "features/garden/SecretField.h"
#include "features/garden/UiSecretFieldPopup.h"
#include "features/items/CanPay.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PrizeInLight.h"
#include "ui/rewards/RankUpCompleteAnimation.h"

static const char* const BLOCK_KEY = "secretfieldpopupkey";
static Ref<Sprite> pictureOf(SpriteGroupType type, int id) {
    return SpriteDirectory::Instance()->GetGroupSprite(type, id);
}

// ---- Care. Its animation starts at once, without waiting for the end of the input block.
void UiSecretFieldPopup::TalkTo(const Handle<SecretField>& field) { acting = start(Talk(field)); }
Routine UiSecretFieldPopup::Talk(Handle<SecretField> field) {
    InputBlock block(BLOCK_KEY);
    ServerReply reply = SecretFieldManager::TalkTo(field->Index());
    co_await reply;
    if (!reply.ok()) co_return;
    SecretFieldManager::RefreshSecretFieldLocalNotifications(field->Index());
    field->Play(talkFlowerCompleteAnimTemplate);
}

void UiSecretFieldPopup::TakeCare(const Handle<SecretField>& field) {
    int tool = setting("farm_expansion_item_id");
    if (!UserDataManager::UseItem(tool, 1)) {
        int price = Shortage::CalcCostOfItem(tool, 1);
        if (!canPayJewels(price)) return;
        UserDataManager::UseJewel(price);
    }
    acting = start(Care(field));
}
Routine UiSecretFieldPopup::Care(Handle<SecretField> field) {
    InputBlock block(BLOCK_KEY);
    ServerReply reply = SecretFieldManager::TakeCare(field->Index());
    co_await reply;
    if (!reply.ok()) co_return;
    SecretFieldManager::RefreshSecretFieldLocalNotifications(field->Index());
    field->Play(adjustFlowerCompleteAnimTemplate);
}

// If the flower came due during the video, it grows anyway, and the video doesn't count.
void UiSecretFieldPopup::ShortenGrowthAfterVideo(const Handle<SecretField>& field) {
    if (!field->Garden()->IsReadyToStepup(CommonUtil::DeviceTime())) acting = start(Shorten(field));
}
Routine UiSecretFieldPopup::Shorten(Handle<SecretField> field) {
    InputBlock block(BLOCK_KEY);
    ServerReply reply = SecretFieldManager::ShortenTimeByVideo(field->Index());
    co_await reply;
    if (!reply.ok()) co_return;
    SecretFieldManager::RefreshSecretFieldLocalNotifications(field->Index());
    co_await block.ReleaseAndWait();
    auto message = PopupManager::Instance()->CreateOkPopup();  // the flower doesn't grow until this is closed
    message->SetTitleFromKey("secret_field_after_watch_video_title");
    message->SetBodyTextFromKey("secret_field_after_watch_video_message");
}

// ---- The harvest
// Without room for its deco, the flower stays in its bed.
void UiSecretFieldPopup::HarvestIfThereIsRoom(const Handle<SecretField>& field) {
    int deco = field->Garden()->GetGrowingUpDecoId();
    if (MaxDirectory::CheckWontGoOverMaxDeco(deco, 1)) {
        acting = start(Harvest(field, deco));
        return;
    }
    PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey(
        "menu_shop_popup_cant_buy", LocalizeHolder::INSTANCE->GetDecoName(deco));
}
Routine UiSecretFieldPopup::Harvest(Handle<SecretField> field, int deco) {
    UserDataManager::AddDeco(deco, 1);
    InputBlock block(BLOCK_KEY);
    ServerReply reply = SecretFieldManager::ReceiveSecretFieldDeco(field->Index(), deco);
    co_await reply;
    if (!reply.ok()) co_return;
    SecretFieldManager::RefreshSecretFieldLocalNotifications(field->Index());
    co_await block.ReleaseAndWait();
    auto celebration = PopupManager::Instance()->CreatePopup(
        findTemplate("DecoGetAnimation")->get<PrizeInLight>(), false, PopupManager::LayerType::ANIMATION);
    celebration->Init(pictureOf(SpriteGroupType::DECO_THUMB, deco),
                      LocalizeHolder::INSTANCE->GetDecoName(deco), false);
    co_await nextFrame();  // with which the celebration covers the garden
    field->RefreshFlower();
    co_await until([celebration] { return !celebration; });
    MoveIconLayer::Instance()->MoveIcon(
        {{.itemId = deco, .num = 1, .type = MoveIconType::Deco, .startPosition = object.center()}});
}

// ---- What happens by itself
bool UiSecretFieldPopup::IsIdle() const {
    auto popups = PopupManager::Instance();
    return !acting.running() && !BlockLayer::IsOn() && !commandWindowCloser->shown() &&
           !service<TutorialState>().IsDoingEvent() && popups->GetTopPopup() == object.get<UiPopupScript>() &&
           !popups->GetPopupCountFromLayer(PopupManager::LayerType::ANIMATION);
}
void UiSecretFieldPopup::OnUpdate() {
    CheckWatering();
    CheckStepUp();
}

// Sends visitors to water the beds from time to time; to each bed for the first time a while after the garden
// was opened.
void UiSecretFieldPopup::CheckWatering() {
    constexpr int SOONEST = 20, LATEST = 120;
    std::int64_t now = CommonUtil::DeviceTime();
    for (int place = 0; place < secretFields.size(); ++place) {
        SecretField& field = *secretFields[place];
        bool isNew = !field.nextWateringAt;
        if (!isNew && (now < field.nextWateringAt || !field.Garden()->IsPlantedSomething())) continue;
        if (!isNew) wateringCharaLayer->ShowWateringCharacterRandom(field.visitorPlace, 2 * place + 1);
        field.nextWateringAt = now + randomInt(SOONEST, LATEST) * std::int64_t(1000);
    }
}

void UiSecretFieldPopup::CheckStepUp() {
    if (!IsIdle()) return;
    std::int64_t now = CommonUtil::DeviceTime();
    Handle<SecretField> due = secretFields.find(
        [now](const Handle<SecretField>& each) { return each->Garden()->IsReadyToStepup(now); });
    if (due) acting = start(Stepup(due));
}
Routine UiSecretFieldPopup::Stepup(Handle<SecretField> field) {
    InputBlock block(BLOCK_KEY);
    int before = field->Garden()->GetSecretFlowerId();
    ServerReply reply = SecretFieldManager::StepUp(field->Index());
    co_await reply;
    if (!reply.ok()) co_return;
    SecretFieldManager::RefreshSecretFieldLocalNotifications(field->Index());
    co_await block.ReleaseAndWait();

    int after = field->Garden()->GetSecretFlowerId();
    auto celebration = PopupManager::Instance()->CreatePopup(
        findTemplate("StepUpCompleteAnimation")->get<RankUpCompleteAnimation>(), false,
        PopupManager::LayerType::ANIMATION);
    celebration->Init(pictureOf(SpriteGroupType::SECRET_FLOWER, before),
                      pictureOf(SpriteGroupType::SECRET_FLOWER, after));
    celebration->txtName->text = LocalizeHolder::INSTANCE->GetSecretFlowerName(after);
    co_await seconds(0.3f);  // until the celebration covers the garden
    popupWindow->enable(false);
    field->RefreshFlower();
    RefreshBadge();
    co_await until([celebration] { return !celebration || celebration->isFinished(); });
    popupWindow->enable();
    if (celebration) celebration->object.get<UiPopupScript>()->Close();
}
