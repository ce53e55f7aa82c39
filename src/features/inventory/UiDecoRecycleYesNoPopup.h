#pragma once

#include "engine/scene/Component.h"

class ExchangePicture;
class UiTextSetValueFromKey;
struct Recycling;

// Shall these copies become recycle points? What is rare is asked for twice.
class UiDecoRecycleYesNoPopup : public Component {
public:
    Handle<ExchangePicture> picture;
    Handle<UiTextSetValueFromKey> txtRemainingRankUp;
    Handle<Object> txtBonus;

    void Init(const Recycling& recycling);
    void OnBtnHelp();
};
