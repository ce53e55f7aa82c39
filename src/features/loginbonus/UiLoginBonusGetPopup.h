#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class LoginBonusItemSlot;
class Text;
struct LoginBonusItem;
struct LoginBonusItemTransformData;

// Shows the present that was just taken from a login calendar, and the next one. After the last one it thanks
// the player.
class UiLoginBonusGetPopup : public Component {
public:
    Handle<LoginBonusItemSlot> receivedLoginBonusSlot, nextLoginBonusSlot;
    Handle<Object> lineObject, nextBonusDisplay;
    Handle<Text> itemNote, thanksText;

    // `instead`: what the player got for the part of the present for which there was no room.
    void Init(const Ref<LoginBonusItem>& receivedItem, const LoginBonusItemTransformData& instead,
              const Ref<LoginBonusItem>& nextItem, bool receivedLastItem, const std::string& loginBonusName,
              const Action<>& closeEvent);
};
