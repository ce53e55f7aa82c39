#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class LoginBonusItemSlot;
class Text;
struct LoginBonusItem;
struct LoginBonusItemTransformData;

// Today's present, and a look at tomorrow's. Whoever has taken the last one is thanked.
class UiLoginBonusGetPopup : public Component {
public:
    Handle<LoginBonusItemSlot> receivedLoginBonusSlot, nextLoginBonusSlot;
    Handle<Object> lineObject, nextBonusDisplay;
    Handle<Text> itemNote, thanksText;

    void Init(const Ref<LoginBonusItem>& receivedItem, const LoginBonusItemTransformData& instead,
              const Ref<LoginBonusItem>& nextItem, bool receivedLastItem, const std::string& loginBonusName,
              const Action<>& closeEvent);
};
