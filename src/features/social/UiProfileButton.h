#pragma once

#include "engine/scene/Component.h"

class Image;
class MedalIcon;
class Text;

// A player's card in a lane of players. Until the profile has been fetched, the card shows that it is loading
// and can't be touched.
class UiProfileButton : public Component {
public:
    Handle<Object> contentsParent, loadingObject, imageDockHelpBadges, imgLikeIcon, privateMark;
    Handle<Text> txtName, txtLevel, lastLoginDataText;
    Handle<Image> imgIcon, imgBadge, plot;
    Handle<MedalIcon> medals;

    void Init(int userId);
    int GetUserId() const { return userId; }
    bool IsLoading() const { return loadingUiActive; }
    // If a player asks for several things for the ships, the card shows them in turn; all cards get the same
    // `turn` and `alpha`.
    void ShowWish(int turn, float alpha);
    void OnClick();

private:
    void SetLoadingUiActive(bool value);
    void ShowProfile(const struct Profile& profile);

    int userId = 0;
    bool loadingUiActive = false;
    int shownWish = 0;
};
