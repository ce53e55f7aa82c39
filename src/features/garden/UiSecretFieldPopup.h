#pragma once

#include "app/BGM_TRACK.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "features/garden/SecretFieldManager.h"

class Canvas;
class FlowerCareAnimation;
class GardenCost;
class SecretField;
class SecretFieldCharaLayer;
class SecretFieldCommandWindow;
class SeedList;
class Text;
class UiPopupScript;
struct Item;

// The secret garden: its beds, in which seeds are sown, flowers cared for and picked. Each flower that is due
// grows before the player's eyes, one after the other.
class UiSecretFieldPopup : public Component {
public:
    static constexpr BGM_TRACK SECRET_FIELD_BGM = BGM_TRACK::CAVE;

    Handle<Canvas> popupWindow;
    // The closer is shown behind the open command window or seed list, and closes it when it is tapped.
    Handle<Object> secretFieldsParent, commandWindowCloser, pictureBookButton, subscriptionButton;
    Handle<Object> cornerButtons, helpButton;  // `helpButton` is one of `cornerButtons`
    Handle<Object> pictureBookBadge;
    Handle<Text> pictureBookBadgeText;
    Handle<SecretField> secretFieldTemplate;
    Handle<SecretFieldCommandWindow> secretFieldCommandWindow;
    Handle<SecretFieldCharaLayer> wateringCharaLayer;
    Handle<SeedList> seedList;
    Handle<GardenCost> useJewelToSowSeedPopupContentTemplate;
    Handle<FlowerCareAnimation> talkFlowerCompleteAnimTemplate, adjustFlowerCompleteAnimTemplate;

    void Init();
    void CloseSecretFieldCommandWindow();
    void CloseSeedList();
    void ShowStatusDuring(const Handle<UiPopupScript>& question) const;

    void OnCloserTapped();
    void OnBack();
    void ShowPictureBookPopup();
    void ShowSubscriptionPopup();
    void ShowSecretFieldUserHelp();

    // ---- Care and growth (UiSecretFieldPopupCare.cpp)
    void TalkTo(const Handle<SecretField>& field);
    void TakeCare(const Handle<SecretField>& field);
    void ShortenGrowthAfterVideo(const Handle<SecretField>& field);

    void OnUpdate() override;

private:
    // ---- Beds
    void ResetSecretFields();
    Handle<SecretField> AddBed(int index);
    void OnTapSecretField(const Handle<SecretField>& field);
    void ShowSecretFieldCommandWindow(const Handle<SecretField>& field);
    void ShowSeedList();
    static bool IsBedForSale();
    void OnBedAdded();
    void ShowSigns(bool on);
    void RefreshBadge();
    void OnClose();

    // ---- Sowing
    bool IsStillThere(const Handle<SecretField>& field);
    void ShowSowSeedPopup(Handle<SecretField> field, int seedItemId);
    void AskForJewels(const Handle<SecretField>& field, const Ref<Item>& seed);
    void ChooseFertiliser(const Handle<SecretField>& field, const Ref<Item>& seed);
    Routine SowSeed(Handle<SecretField> field, Ref<Item> seed, Fertiliser fertiliser);

    // ---- Care and growth
    bool IsIdle() const;
    void CheckWatering();
    void CheckStepUp();
    Routine Talk(Handle<SecretField> field);
    Routine Care(Handle<SecretField> field);
    Routine Shorten(Handle<SecretField> field);
    void HarvestIfThereIsRoom(const Handle<SecretField>& field);
    Routine Harvest(Handle<SecretField> field, int deco);
    Routine Stepup(Handle<SecretField> field);

    List<Handle<SecretField>> secretFields;  // only beds that the player can use now
    Routine acting;                          // the running action; there is only one at a time
};
