#pragma once

#include "engine/scene/Component.h"
#include "features/items/TimeShorten.h"

class UiTextCountIcon;

// The price of ending a wait. It falls while time goes by, and shows whether the player has enough.
class TimeShortenText : public Component {
public:
    Handle<UiTextCountIcon> textCount;

    void Init(const TimeShorten::ShortenData& of);
    void OnUpdate() override;

private:
    TimeShorten::ShortenData data;
    int cost = -1;  // as it is shown
    bool isEnough = true;
};
