#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
class UiButton;
struct SocialProdEventStatus;
struct Sprite;

// One player in a ranking, with a button that leads to that player's farm.
class UiProdEventRankingUser : public Component {
public:
    Handle<Image> rankingImage, profileIcon;
    Handle<Text> rankingText, userNameText, pointText;
    Handle<UiButton> moveUserFarmButton;
    Ref<Sprite> othersSprite, ownSprite;  // background of the row

    void Init(const Ref<SocialProdEventStatus>& status);
    void MoveUserFarm();

private:
    void ShowRank(int rank);
    int userId = 0;
};
