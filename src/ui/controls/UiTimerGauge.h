#pragma once

#include "ui/texts/UiTextTimeProgress.h"

// A gauge with its countdown.
class UiTimerGauge : public Component {
public:
    Handle<UiTextTimeProgress> timeProgress;
    void StartProgress(std::int64_t start, std::int64_t end) { timeProgress->StartProgress(start, end); }
};
