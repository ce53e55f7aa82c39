#pragma once

#include "engine/scene/Component.h"

class ExchangePicture;
class UiTextSetValueFromKey;
struct Recycling;

// Asks before copies of a deco are recycled for points; twice if its rarity is above RARE.
class UiDecoRecycleYesNoPopup : public Component {
public:
    Handle<ExchangePicture> picture;
    Handle<UiTextSetValueFromKey> txtRemainingRankUp;
    Handle<Object> txtBonus;

    void Init(const Recycling& recycling);
    void OnBtnHelp();
};
