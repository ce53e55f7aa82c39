#include "features/garden/SecretFieldCommandWindow.h"

#include "core/CommonUtil.h"
#include "core/CountDirectory.h"
#include "core/Shortage.h"
#include "core/UserDataManager.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SecretGardenData.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/garden/GardenCost.h"
#include "features/garden/SecretField.h"
#include "features/garden/SecretFieldActionReloadHelpPopup.h"
#include "features/garden/UiSecretFieldPopup.h"
#include "scenes/ServicePopups.h"
#include "scenes/UiRewardVideoPopup.h"
#include "ui/buttons/UiButton.h"
#include "ui/controls/IconCard.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(SecretFieldCommandWindow, Component)
FIELDS(SecretFieldCommandWindow, parentSecretFieldPopup, actionCountResetText, remainingActionCountText,
       talkToButton, takeCareButton, watchVideoButton, takeCareButtonText, takeCareCostText,
       takeCareActionCost, takeCareConfirmationDialogContentTemplate)
HANDLERS(SecretFieldCommandWindow, OnObserveButtonClicked, OnTalkButtonClicked, OnTakeCareButtonClicked,
         OnWatchVideoButtonClicked, OnActionReloadHelpButtonClicked)

static constexpr int CARE_COST = 1;

// No video is offered in the last minute before the flower grows anyway.
static bool isVideoOffered(const SecretGarden& garden, std::int64_t now) {
    constexpr int LONGEST_VIDEO = 60000;
    return garden.nextGrowthAt - now > LONGEST_VIDEO &&
           garden.movieCount < setting("secret_field_video_count_limit") &&
           UserDataManager::CanWatchRewardVideo(RewardVideoType::SECRET_FIELD_GROW_SHORTEN);
}

void SecretFieldCommandWindow::OnCreated() { fullSize = object.size; }

void SecretFieldCommandWindow::Show(const Handle<SecretField>& field) {
    constexpr float ABOVE_THE_BED = 40;
    commandTargetSecretField = field;
    SecretGarden garden = *field->Garden();
    std::int64_t now = CommonUtil::DeviceTime();
    int actions = garden.GetActionCount(now);
    reloadAt = garden.GetNextReloadTimeFrom(now);
    bool needsCare = garden.arrangeCount < setting("secret_field_take_care_count_limit");
    remainingActionCountText->text =
        LocalizeHolder::INSTANCE->GetText("common_ratio", actions, setting("secret_field_actions_per_24h"));
    talkToButton->interactable = actions > 0;
    takeCareButton->interactable = needsCare && actions > 0;
    takeCareButtonText->text = LocalizeHolder::INSTANCE->GetText("secret_field_command_3_" +
                                                                 std::to_string(garden.arrangeCount + 1));
    takeCareActionCost->show(needsCare);
    takeCareCostText->text = std::to_string(CARE_COST);
    FitVideoButton(isVideoOffered(garden, now));
    ShowTimeUntilReload();
    object.show();
    object.get<IconCard>()->PointAt(field->object, ABOVE_THE_BED);
}
void SecretFieldCommandWindow::FitVideoButton(bool isOffered) {
    constexpr float GAP = 14;
    watchVideoButton->object.show(isOffered);
    object.size = fullSize;
    if (!isOffered) object.size.y -= watchVideoButton->object.size.y + GAP;
}

void SecretFieldCommandWindow::ShowTimeUntilReload() {
    std::int64_t rest = reloadAt - CommonUtil::DeviceTime();
    actionCountResetText->text = utcDate(rest).text("HH:mm:ss");
    if (rest < 1000) Close();  // the window shows the number of actions from before the reload
}
void SecretFieldCommandWindow::Close() { parentSecretFieldPopup->CloseSecretFieldCommandWindow(); }

// ---- Commands
void SecretFieldCommandWindow::OnObserveButtonClicked() {
    Close();
    commandTargetSecretField->ShowEmotionBalloon();
}
void SecretFieldCommandWindow::OnTalkButtonClicked() {
    Close();
    parentSecretFieldPopup->TalkTo(commandTargetSecretField);
}

void SecretFieldCommandWindow::OnTakeCareButtonClicked() {
    Close();
    Handle<UiSecretFieldPopup> garden = parentSecretFieldPopup;
    auto question = PopupManager::Instance()->CreateYesNoPopup(
        {garden, [garden, field = commandTargetSecretField] { garden->TakeCare(field); }});
    question->SetTitle(takeCareButtonText->text);
    question->SetButtonTextFromKey("secret_field_take_care", "common_cancel");
    int tool = setting("farm_expansion_item_id");
    auto cost = instantiate(takeCareConfirmationDialogContentTemplate);
    cost->Init(CARE_COST,
               LocalizeHolder::INSTANCE->GetText("farm_mes_expansion_shovel_rate",
                                                 Shortage::CalcCostOfItem(tool, CARE_COST)),
               [tool] { return CountDirectory::CheckHaveEnoughItem(tool, CARE_COST); });
    question->SetContent(cost->object);
    garden->ShowStatusDuring(question->PopupScript());
}

void SecretFieldCommandWindow::OnWatchVideoButtonClicked() {
    Close();
    if (commandTargetSecretField->Garden()->IsReadyToStepup(CommonUtil::DeviceTime()))
        return;  // the flower is due, and grows without a video
    Handle<UiSecretFieldPopup> garden = parentSecretFieldPopup;
    auto video = ServicePopups::CreateRewardVideoPopup(
        RewardVideoType::SECRET_FIELD_GROW_SHORTEN,
        {garden, [garden, field = commandTargetSecretField](bool isWatched) {
             if (isWatched) garden->ShortenGrowthAfterVideo(field);
         }});
    video->onClosePlayBgm = UiSecretFieldPopup::SECRET_FIELD_BGM;
}
void SecretFieldCommandWindow::OnActionReloadHelpButtonClicked() {
    PopupManager::Instance()->CreatePopup<SecretFieldActionReloadHelpPopup>(true)->Init(
        *commandTargetSecretField);
}
