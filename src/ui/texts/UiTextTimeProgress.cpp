#include "ui/texts/UiTextTimeProgress.h"

#include <algorithm>
#include <cmath>

#include "core/CommonUtil.h"
#include "engine/base/Fields.h"
#include "ui/controls/UiGauge.h"
#include "ui/texts/UiTextTime.h"

COMPONENT(UiTextTimeProgress, Component)
FIELDS(UiTextTimeProgress, gauge)

Handle<UiTextTime> UiTextTimeProgress::textTime() const { return object.get<UiTextTime>(); }

void UiTextTimeProgress::StartProgress(std::int64_t from, std::int64_t to) {
    start = from;
    end = to;
    maxTime = float((end - start) / 1000);
    remTime = CalcRemTime();
    isRunning = true;
}

float UiTextTimeProgress::CalcRemTime() const { return float(end - CommonUtil::DeviceTime()) / 1000; }

void UiTextTimeProgress::SetRemainingTime(float seconds) {
    end = CommonUtil::DeviceTime() + std::int64_t(seconds) * 1000;
}

void UiTextTimeProgress::StopProgress() {
    remTime = 0;
    isRunning = false;
}

void UiTextTimeProgress::Show() {
    if (!isRunning) return;
    if (remTime <= 0) {
        StopProgress();
    } else {
        remTime = std::max(0.f, CalcRemTime());
        textTime()->SetTimeAmount(remTime);
    }
    if (gauge) gauge->SetValue(maxTime > 0 ? 1 - remTime / maxTime : 1);
}
