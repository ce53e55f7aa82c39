#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "features/social/SocialFarmManager.h"

class Text;
class UiButton;
class UiInputUserId;

// Somebody's front door: with the nine digits of a player's id one gets to that farm.
class UiFindUserPopup : public Component {
public:
    Handle<UiInputUserId> inputField;
    Handle<UiButton> btnFind;
    Handle<Text> txtErrorMsg;
    Handle<Object> loadingUi;

    void FindUserText(const std::string& userId);
    void OnBtnFindClick();

private:
    std::string WhatIsWrongWith(const std::string& digits) const;  // a text's key, or nothing
    void SetLoading(bool isLoading);
    void ShowErrorText(const std::string& localizeKey);
    void OnAnswer(SocialFarmManager::FarmAnswer answer);
};
