#pragma once

#include <string>

#include "core/records/Lang.h"
#include "engine/base/Event.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class Image;
class MedalIcon;
class Text;
class UiButton;
class UiLikeButton;

// The profile over a farm: whose it is, and buttons for all that can be done for its owner. It has no rules
// of its own: its creator decides what is shown, and handles the buttons.
class ProfileArea : public Component {
public:
    struct InitData {
        int id = 0;
        std::string txtErrorMessage;  // why the farm isn't shown; empty if it is
        bool showLikeButton = false, canPressLikeButton = false;
        bool showFarmInfoWindow = false;
        Ref<Sprite> profileIconSprite;
        std::string txtFarmName;
        Lang farmNameLang = Lang::EN;
        int userLevel = 0;  // 0: hidden, together with the id
        bool showBtnFollow = false, showBtnUnfollow = false;
        bool showBtnPrevAndNextFarm = false, disableBtnPrevFarm = false, disableBtnNextFarm = false;
        int ranking = 0;                 // the best one in festivals
        std::int64_t lastLoginDate = 0;  // 0: unknown
    };

    Handle<Object> errorMessage, farmInfoWindow, userLevel;
    // Shown on recommended farms instead of the owner: where the player can find the farm again.
    Handle<Object> windHint;
    Handle<Text> txtErrorMessage, txtFarmName, txtUserLevel, txtUserId, txtLastLoginDate;
    Handle<Image> imgProfileIcon;
    Handle<MedalIcon> medalIcon;
    Handle<UiLikeButton> likeButton;
    Handle<UiButton> btnFollow, btnUnfollow, btnPrevFarm, btnNextFarm;
    Event<> onBtnBackToPlayerFarm;

    void Init(const InitData& data);
    void OnLikeSuccess();
    void ShowFollowing(bool isFollowing, bool canFollow = true);
    void Back() { onBtnBackToPlayerFarm.raise(); }
    void OnAndroidBackButton();

private:
    void ShowButtons(const InitData& data);
};
