#pragma once

#include "engine/scene/Component.h"
#include "features/items/TimeShorten.h"

class TimeShortenText;
class UiPopupScript;

// Stands beside a wait with what it costs to end it, and asks before the player pays.
class TimeShortenButton : public Component {
public:
    Handle<TimeShortenText> txtTimeShorten;

    void Init(const TimeShorten::InitData& data);  // for another wait, too
    void OnBtnClick();
    void ClosePopup();  // the wait has ended, or can't be seen any more

    void OnDisabled() override { ClosePopup(); }

private:
    TimeShorten::InitData initData;
    Handle<UiPopupScript> popup;
};
