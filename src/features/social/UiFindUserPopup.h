#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "features/social/SocialFarmManager.h"

class Text;
class UiButton;
class UiInputUserId;

// Leads to a player's farm by the nine digits of the player's id.
class UiFindUserPopup : public Component {
public:
    Handle<UiInputUserId> inputField;
    Handle<UiButton> btnFind;
    Handle<Text> txtErrorMsg;
    Handle<Object> loadingUi;

    // Writes the id into the field. The player starts the search.
    void FindUserText(const std::string& userId);
    void OnBtnFindClick();

private:
    std::string WhatIsWrongWith(const std::string& digits) const;  // a text key; empty: nothing is wrong
    void SetLoading(bool isLoading);
    void ShowErrorText(const std::string& localizeKey);
    void OnAnswer(SocialFarmManager::FarmAnswer answer);
};
