#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/Component.h"

class LoginBonusItemSlot;
struct RandomLoginBonusAddRes;
struct RandomLoginBonusReceiveRes;

// Both presents of the lucky draw, before they fly.
class UiRandomLoginBonusAllCompletePopup : public Component {
public:
    Handle<LoginBonusItemSlot> mainBonusSlot, addBonusSlot;

    void Init(const Ref<RandomLoginBonusReceiveRes>& basic, const Ref<RandomLoginBonusAddRes>& add);
};
