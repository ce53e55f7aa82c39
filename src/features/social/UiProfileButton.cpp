#include "features/social/UiProfileButton.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/SocialEntity.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/social/LastLogin.h"
#include "features/social/MedalIcon.h"
#include "features/social/UiProfileList.h"
#include "ui/buttons/UiButton.h"
#include "ui/texts/FarmNameText.h"

COMPONENT(UiProfileButton, Component)
FIELDS(UiProfileButton, contentsParent, loadingObject, imageDockHelpBadges, imgLikeIcon, privateMark, txtName,
       txtLevel, lastLoginDataText, imgIcon, imgBadge, plot, medals)
HANDLERS(UiProfileButton, OnClick)

void UiProfileButton::Init(int of) {
    userId = of;
    Ref<Profile> profile = UserDataManager::FindUserProfileData(userId);
    SetLoadingUiActive(!profile);
    if (profile) ShowProfile(*profile);
}
void UiProfileButton::SetLoadingUiActive(bool value) {
    loadingUiActive = value;
    loadingObject->show(value);
    contentsParent->show(!value);
    object.get<UiButton>()->interactable = !value;
}

void UiProfileButton::ShowProfile(const Profile& profile) {
    showFarmName(*txtName, userId, profile.name, profile.nameLang);
    txtLevel->text = std::to_string(profile.level);
    imgIcon->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::PROFILE_ICON, profile.icon);
    imgLikeIcon->show(UserDataManager::HaveLikedUser(userId));
    privateMark->show(profile.isPrivate);
    plot->sprite = sprite(profile.isPrivate ? "plot_evening" : "plot");
    medals->Init(profile.prodEventBestRank);
    lastLoginDataText->text = lastLoginText(profile.lastLoginDate);
    imageDockHelpBadges->show(UserDataManager::IsDockOpen() && profile.IsHelpingSomething());
    ShowWish(shownWish, 1);
}
void UiProfileButton::ShowWish(int turn, float alpha) {
    shownWish = turn;
    Ref<Profile> profile = UserDataManager::FindUserProfileData(userId);
    if (!profile || !profile->IsHelpingSomething()) return;
    const List<int>& wishes = profile->helpRequestedItemIDs;
    int item = wishes[turn % wishes.size()];
    imgBadge->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, item);
    imgBadge->color.a = wishes.size() > 1 ? alpha : 1;
}

void UiProfileButton::OnClick() { object.above<UiProfileList>()->OnFollowerBtnClick(userId); }
