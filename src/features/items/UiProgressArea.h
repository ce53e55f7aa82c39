#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Component.h"
#include "features/items/TimeShorten.h"

class Text;
class TimeShortenButton;
class UiGauge;
class UiItemIcon;
class UiTextTime;

// The progress of something that takes time, and a button that ends the wait. If this is a balloon, an
// IconCard on the same object keeps it on the screen with its tail on what it belongs to.
class UiProgressArea : public Component {
public:
    Handle<Text> nameText;
    Handle<UiTextTime> timeText;
    Handle<UiGauge> progressGauge;
    Handle<TimeShortenButton> btnTimeShorten;
    Handle<Object> watchVideoButton;  // may be none; hidden together with btnTimeShorten
    Handle<UiItemIcon> itemIcon;      // may be none
    bool isBuildProgress = false;     // goes on during the tutorial, in which others stand still

    // `endCallback` comes once, when the time is over.
    void SetUp(std::int64_t startTime, std::int64_t endTime, const Action<>& endCallback = {});
    // `SetUnlocked`: see TimeShorten::ShortenData.
    void SetTimeShortenCallback(const Action<int, std::int64_t, int>& SetUnlocked);
    void SetItemName(int itemId);  // shows the item's name and picture
    void SetText(const std::string& text);
    void HideTimeShortenButton();

    void OnUpdate() override;

private:
    static constexpr int TOO_LATE_TO_SHORTEN = 5000;  // ms before the end
    void Show();

    std::int64_t start = 0, end = 0;
    Action<> onEnd;
};
