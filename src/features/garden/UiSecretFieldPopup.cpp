#include "features/garden/UiSecretFieldPopup.h"

#include <utility>

#include "app/BGMManager.h"
#include "app/SEManager.h"
#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/SecretGardenData.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "farm/characters/SecretFieldCharaLayer.h"
#include "farm/services/FarmStories.h"
#include "features/garden/GardenCost.h"
#include "features/garden/SecretField.h"
#include "features/garden/SecretFieldCommandWindow.h"
#include "features/garden/SeedList.h"
#include "features/garden/SelectFertiliserCostDialogPopup.h"
#include "features/garden/UiPictureBookPopup.h"
#include "features/items/CanPay.h"
#include "features/mainscreen/MainStatus.h"
#include "features/purchase/UiSubscriptionPopup.h"
#include "features/story/StoryPopups.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(UiSecretFieldPopup, Component)
FIELDS(UiSecretFieldPopup, popupWindow, secretFieldsParent, commandWindowCloser, cornerButtons, helpButton,
       pictureBookButton, subscriptionButton, pictureBookBadge, pictureBookBadgeText, secretFieldTemplate,
       secretFieldCommandWindow, wateringCharaLayer, seedList, useJewelToSowSeedPopupContentTemplate,
       talkFlowerCompleteAnimTemplate, adjustFlowerCompleteAnimTemplate)
HANDLERS(UiSecretFieldPopup, OnCloserTapped, OnBack, ShowPictureBookPopup, ShowSubscriptionPopup,
         ShowSecretFieldUserHelp)

static int helpStory() { return setting("secret_field_user_help_event_group_id"); }

void UiSecretFieldPopup::Init() {
    object.get<UiPopupScript>()->onCloseEvent.add({this, &UiSecretFieldPopup::OnClose});
    service<FarmStories>().DoEvent(helpStory());
    BGMManager::Instance()->Play(SECRET_FIELD_BGM);
    ResetSecretFields();
    wateringCharaLayer->InitCharas();
    seedList->SetUp();
    seedList->onSeedDropped.add({this, &UiSecretFieldPopup::ShowSowSeedPopup});
    seedList->onHold.add({this, [this](bool isHeld) {
                              for (const Handle<SecretField>& each : secretFields) each->InviteSeed(isHeld);
                          }});
    RefreshBadge();
}
void UiSecretFieldPopup::OnClose() {
    BGMManager::Instance()->Play(BGM_TRACK::MAIN);
    wateringCharaLayer->DestroyCharas();
}

// ---- Beds
// Keeps the objects of beds that stay, since open popups and running requests refer to them.
void UiSecretFieldPopup::ResetSecretFields() {
    List<Handle<SecretField>> before = std::exchange(secretFields, {});
    for (int index : SecretFieldManager::GetAvailableSecretFieldIndexes()) {
        Handle<SecretField> known =
            before.find([index](const Handle<SecretField>& each) { return each->Index() == index; });
        secretFields.add(known ? known : AddBed(index))->object.setIndex(-1);
    }
    for (const Handle<SecretField>& each : before)
        if (!secretFields.has(each)) destroyNow(each->object);
    ShowSigns(true);
}
Handle<SecretField> UiSecretFieldPopup::AddBed(int index) {
    Handle<SecretField> field = instantiate(secretFieldTemplate, secretFieldsParent);
    field->object.get<Canvas>()->order = 2 * index;  // visitors are drawn between two beds
    field->Setup(index, {this, [this, field] { OnTapSecretField(field); }});
    return field;
}

void UiSecretFieldPopup::OnTapSecretField(const Handle<SecretField>& field) {
    if (acting.running()) return;
    Ref<SecretGarden> garden = field->Garden();
    if (garden->CanBeHarvested())
        HarvestIfThereIsRoom(field);
    else if (garden->IsPlantedSomething())
        ShowSecretFieldCommandWindow(field);
    else
        ShowSeedList();
}

void UiSecretFieldPopup::ShowSecretFieldCommandWindow(const Handle<SecretField>& field) {
    CloseSeedList();
    commandWindowCloser->show();
    helpButton->hide();  // the window may lie over half of it
    secretFieldCommandWindow->Show(field);
}
void UiSecretFieldPopup::CloseSecretFieldCommandWindow() {
    secretFieldCommandWindow->object.hide();
    helpButton->show();
    commandWindowCloser->hide();
}
void UiSecretFieldPopup::ShowSeedList() {
    CloseSecretFieldCommandWindow();
    commandWindowCloser->show();
    seedList->RefreshCounts();
    seedList->object.show();
    ShowSigns(false);
}
void UiSecretFieldPopup::CloseSeedList() {
    seedList->object.hide();
    commandWindowCloser->hide();
    ShowSigns(true);
}
void UiSecretFieldPopup::OnCloserTapped() {
    CloseSecretFieldCommandWindow();
    CloseSeedList();
}
void UiSecretFieldPopup::OnBack() {
    if (commandWindowCloser->shown())
        OnCloserTapped();
    else
        object.get<UiPopupScript>()->BackClose();
}

// ---- Buttons in the corners
void UiSecretFieldPopup::ShowSigns(bool on) {
    pictureBookButton->show(on);
    subscriptionButton->show(on && IsBedForSale());
}
void UiSecretFieldPopup::RefreshBadge() {
    int rewards = SecretFieldManager::CountPictureBookRewards();
    pictureBookBadge->show(rewards > 0);
    pictureBookBadgeText->text = std::to_string(rewards);
}
void UiSecretFieldPopup::ShowPictureBookPopup() {
    CloseSecretFieldCommandWindow();
    auto book = PopupManager::Instance()->CreatePopup<UiPictureBookPopup>(true);
    book->object.get<UiPopupScript>()->onCloseEvent.add({this, &UiSecretFieldPopup::RefreshBadge});
}

// The subscription course that brings one more bed.
static constexpr int COURSE = 1;
bool UiSecretFieldPopup::IsBedForSale() {
    Ref<SubscriptionCourse> course = SubscriptionCourseHolder::INSTANCE->FindById(COURSE);
    return course && UserDataManager::IsDisabledSubscriptionSecretField(course->added_secret_field_id,
                                                                        CommonUtil::DeviceTime());
}
void UiSecretFieldPopup::ShowSubscriptionPopup() {
    CloseSecretFieldCommandWindow();
    UiSubscriptionPopup::ShowSubscriptionPopup(COURSE, {this, &UiSecretFieldPopup::OnBedAdded});
}
void UiSecretFieldPopup::OnBedAdded() {
    OnCloserTapped();
    ResetSecretFields();
    PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey("subscription_flowerbed_1");
}
void UiSecretFieldPopup::ShowStatusDuring(const Handle<UiPopupScript>& question) const {
    MainStatus::Instance->ShowDuring(question, cornerButtons);
}
void UiSecretFieldPopup::ShowSecretFieldUserHelp() { StoryPopups::CreateHelpPopupOfStory(helpStory()); }

// ---- Sowing
static bool canPayWithoutJewels(const Item& seed) {
    return SecretFieldManager::IsNoCostSeed(seed.id) || UserDataManager::GetItemCount(seed.id) > 0;
}

// False if the subscription that brought the bed has ended: then the bed is removed.
bool UiSecretFieldPopup::IsStillThere(const Handle<SecretField>& field) {
    if (field && SecretFieldManager::GetAvailableSecretFieldIndexes().has(field->Index())) return true;
    ResetSecretFields();
    return false;
}

void UiSecretFieldPopup::ShowSowSeedPopup(Handle<SecretField> field, int seedItemId) {
    Ref<Item> seed = ItemHolder::INSTANCE->FindById(seedItemId);
    if (!seed || !seed->IsSeedItem()) return;
    CloseSeedList();
    if (!IsStillThere(field)) return;
    if (canPayWithoutJewels(*seed))
        ChooseFertiliser(field, seed);
    else
        AskForJewels(field, seed);
}

void UiSecretFieldPopup::AskForJewels(const Handle<SecretField>& field, const Ref<Item>& seed) {
    auto question = PopupManager::Instance()->CreateYesNoPopup({this, [this, field, seed] {
                                                                    if (canPayJewels(seed->jewel))
                                                                        ChooseFertiliser(field, seed);
                                                                }});
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    question->SetTitleFromKey("secret_field_sowing_confirmation_title");
    question->SetButtonTextFromKey("secret_field_sowing_ok", "common_cancel");
    auto price = instantiate(useJewelToSowSeedPopupContentTemplate);
    price->Init(seed->jewel,
                texts.GetText("secret_field_sowing_use_jewel_instead_of_item", texts.GetItemName(seed->id)),
                [seed] { return CountDirectory::CheckHaveEnoughJewel(seed->jewel); });
    price->object.find("Picture/Seed")->get<Image>()->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, seed->id);
    question->SetContent(price->object);
    ShowStatusDuring(question->PopupScript());
}

void UiSecretFieldPopup::ChooseFertiliser(const Handle<SecretField>& field, const Ref<Item>& seed) {
    auto choice = PopupManager::Instance()->CreatePopup<SelectFertiliserCostDialogPopup>(true);
    choice->Init(seed->id, canPayWithoutJewels(*seed) ? 0 : seed->jewel,
                 {this, [this, field, seed](Fertiliser fertiliser) {
                      acting = start(SowSeed(field, seed, fertiliser));
                  }});
    ShowStatusDuring(choice->object.get<UiPopupScript>());
}

static void paySeed(const Item& seed) {
    if (SecretFieldManager::IsNoCostSeed(seed.id)) return;
    if (!UserDataManager::UseItem(seed.id, 1)) UserDataManager::UseJewel(seed.jewel);
}
static void payFertiliser(Fertiliser fertiliser) {
    const SettingHolder& settings = *SettingHolder::INSTANCE;
    if (fertiliser == Fertiliser::Jewels)
        UserDataManager::UseJewel(settings.FindValueByKey("secret_field_fertiliser_jewel_cost"));
    if (fertiliser == Fertiliser::Item)
        UserDataManager::UseItem(settings.FindValueByKey("secret_field_fertiliser_item_id"), 1);
}

Routine UiSecretFieldPopup::SowSeed(Handle<SecretField> field, Ref<Item> seed, Fertiliser fertiliser) {
    if (!IsStillThere(field)) co_return;
    paySeed(*seed);
    payFertiliser(fertiliser);
    InputBlock block("secretfieldpopupkey");
    ServerReply reply = SecretFieldManager::SowSeed(field->Index(), seed->id, fertiliser);
    co_await reply;
    if (!reply.ok()) co_return;
    SecretFieldManager::RefreshSecretFieldLocalNotifications(field->Index());
    field->RefreshFlower();
    RefreshBadge();
    SEManager::Play(SE_TRACK::CROP_PLANT);
}
