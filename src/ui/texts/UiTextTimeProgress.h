#pragma once

#include <cstdint>

#include "engine/scene/Component.h"

class UiGauge;
class UiTextTime;

// Counts down to a moment of the server's clock, on the UiTextTime of its object, while a gauge fills.
class UiTextTimeProgress : public Component {
public:
    Handle<UiGauge> gauge;  // may be none

    void StartProgress(std::int64_t start, std::int64_t end);  // in ms
    void SetRemainingTime(float seconds);
    void StopProgress();
    float CalcRemTime() const;  // in seconds
    Handle<UiTextTime> textTime() const;
    std::int64_t startTime() const { return start; }
    std::int64_t endTime() const { return end; }

    void OnStarted() override { Show(); }
    void OnUpdate() override { Show(); }

private:
    void Show();
    std::int64_t start = 0, end = 0;
    float maxTime = 0, remTime = 0;
    bool isRunning = false;
};
