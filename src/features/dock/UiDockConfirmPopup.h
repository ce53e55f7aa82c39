#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class CheckedCost;
class Text;
class UiOneOf;

// Asks before something of the dock is paid for: the pier, or another ship.
class UiDockConfirmPopup : public Component {
public:
    struct InitData {
        Action<> yesCallback;
        int cost = 0;  // coins
        Action<> onCloseAction;
        std::string bodyText, yesButtonText;
        std::string picture = "Pier";  // or "Ship"
    };
    Handle<Text> txtBody, txtYesButton;
    Handle<CheckedCost> txtCost;
    Handle<UiOneOf> pictures;

    void Init(const InitData& data);
    void OnBtnYes();

private:
    Action<> OnBtnYesExt;
};
