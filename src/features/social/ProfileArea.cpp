#include "features/social/ProfileArea.h"

#include "app/SEManager.h"
#include "app/UserIdFormatter.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/mainscreen/MainPages.h"
#include "features/social/LastLogin.h"
#include "features/social/MedalIcon.h"
#include "features/social/UiLikeButton.h"
#include "ui/buttons/UiButton.h"
#include "ui/texts/FarmNameText.h"

COMPONENT(ProfileArea, Component)
FIELDS(ProfileArea, errorMessage, windHint, farmInfoWindow, userLevel, txtErrorMessage, txtFarmName,
       txtUserLevel, txtUserId, txtLastLoginDate, imgProfileIcon, medalIcon, likeButton, btnFollow,
       btnUnfollow, btnPrevFarm, btnNextFarm, onBtnBackToPlayerFarm)
HANDLERS(ProfileArea, Back, OnAndroidBackButton)

void ProfileArea::Init(const InitData& data) {
    errorMessage->show(!data.txtErrorMessage.empty());
    txtErrorMessage->text = data.txtErrorMessage;
    farmInfoWindow->show(data.showFarmInfoWindow);
    windHint->show(!data.showFarmInfoWindow);
    imgProfileIcon->sprite = data.profileIconSprite;
    txtFarmName->object.show(!data.txtFarmName.empty());
    showFarmName(*txtFarmName, data.txtFarmName, data.farmNameLang);
    userLevel->show(data.userLevel > 0);
    txtUserLevel->text = std::to_string(data.userLevel);
    txtUserId->object.show(data.userLevel > 0);
    txtUserId->text = "ID " + UserIdFormatter().AddDividers(std::to_string(data.id));
    txtLastLoginDate->object.show(data.lastLoginDate != 0);
    txtLastLoginDate->text = LocalizeHolder::INSTANCE->GetText("social_user_last_login_text_mes") +
                             lastLoginText(data.lastLoginDate);
    medalIcon->Init(data.ranking);
    ShowButtons(data);
}
void ProfileArea::ShowButtons(const InitData& data) {
    likeButton->object.show(data.showLikeButton);
    likeButton->Init(data.canPressLikeButton);
    btnFollow->object.show(data.showBtnFollow);
    btnUnfollow->object.show(data.showBtnUnfollow);
    btnPrevFarm->object.show(data.showBtnPrevAndNextFarm);
    btnNextFarm->object.show(data.showBtnPrevAndNextFarm);
    btnPrevFarm->interactable = !data.disableBtnPrevFarm;
    btnNextFarm->interactable = !data.disableBtnNextFarm;
}

void ProfileArea::OnLikeSuccess() {
    likeButton->SetCanPress(false);
    likeButton->PlayEffectAnim();
}
void ProfileArea::ShowFollowing(bool isFollowing, bool canFollow) {
    btnUnfollow->object.show(isFollowing);
    btnFollow->object.show(!isFollowing && canFollow);
}
// On another page, the back key first leads back to the farm.
void ProfileArea::OnAndroidBackButton() {
    SEManager::Play(SE_TRACK::COMMON_OK);
    if (MainPages::menuIndex() == MainPage::Farm)
        Back();
    else
        MainPages::MenuScroll(MainPage::Farm);
}
