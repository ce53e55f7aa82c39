#include "features/festival/UiProdEventRankingUser.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/festival/EventTexts.h"
#include "features/festival/ProdEventUserRankingTabContent.h"
#include "net/wire/EventApi.h"
#include "ui/buttons/UiButton.h"
#include "ui/texts/FarmNameText.h"

COMPONENT(UiProdEventRankingUser, Component)
FIELDS(UiProdEventRankingUser, rankingImage, profileIcon, rankingText, userNameText, pointText,
       moveUserFarmButton, othersSprite, ownSprite)
HANDLERS(UiProdEventRankingUser, MoveUserFarm)

void UiProdEventRankingUser::Init(const Ref<SocialProdEventStatus>& status) {
    userId = status->userId;
    bool isOwn = userId == UserDataManager::GetUserId();
    object.get<Image>()->sprite = isOwn ? ownSprite : othersSprite;
    ShowRank(status->rank);
    showFarmName(*userNameText, userId, status->name, status->nameLang);
    pointText->text = eventPointText(status->point);
    profileIcon->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::PROFILE_ICON, status->icon);
    moveUserFarmButton->object.show(!isOwn);
    moveUserFarmButton->interactable = status->isOpen;
    moveUserFarmButton->object.find("Icon")->get<Image>()->sprite =
        sprite(status->isOpen ? "icon_house" : "lock");
}
void UiProdEventRankingUser::ShowRank(int rank) {
    bool hasMedal = rank >= 1 && rank <= 3;
    rankingImage->object.show(hasMedal);
    rankingText->object.show(!hasMedal);
    if (hasMedal) rankingImage->sprite = sprite("icon_medal_" + std::to_string(rank));
    rankingText->text = eventRankText(rank);
}
void UiProdEventRankingUser::MoveUserFarm() {
    object.above<ProdEventUserRankingTabContent>()->MoveUserFarm(userId);
}
