#pragma once

#include "engine/scene/Component.h"
#include "features/items/TimeShorten.h"

class TimeShortenText;
class UiPopupScript;

// A button with the price of ending a wait at once. It asks before the player pays.
class TimeShortenButton : public Component {
public:
    Handle<TimeShortenText> txtTimeShorten;

    void Init(const TimeShorten::InitData& data);  // can be called again for another wait
    void OnBtnClick();
    void ClosePopup();  // call it when the wait has ended

    void OnDisabled() override { ClosePopup(); }

private:
    TimeShorten::InitData initData;
    Handle<UiPopupScript> popup;
};
