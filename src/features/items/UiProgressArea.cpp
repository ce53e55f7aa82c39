#include "features/items/UiProgressArea.h"

#include <algorithm>

#include "core/CommonUtil.h"
#include "core/services/TutorialState.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/items/TimeShortenButton.h"
#include "features/items/UiItemIcon.h"
#include "ui/controls/UiGauge.h"
#include "ui/texts/UiTextTime.h"

COMPONENT(UiProgressArea, Component)
FIELDS(UiProgressArea, nameText, timeText, progressGauge, btnTimeShorten, watchVideoButton, itemIcon,
       isBuildProgress)

void UiProgressArea::SetUp(std::int64_t startTime, std::int64_t endTime, const Action<>& endCallback) {
    start = startTime;
    end = endTime;
    onEnd = endCallback;
    btnTimeShorten->object.show();
    Show();
}

void UiProgressArea::SetTimeShortenCallback(const Action<int, std::int64_t, int>& SetUnlocked) {
    btnTimeShorten->Init({.shortenData = {.unlockTime = end, .SetUnlocked = SetUnlocked}});
}

void UiProgressArea::SetItemName(int itemId) {
    SetText(LocalizeHolder::INSTANCE->GetItemName(itemId));
    if (itemIcon) itemIcon->SetItemId(itemId);
}
void UiProgressArea::SetText(const std::string& text) { nameText->text = text; }

void UiProgressArea::HideTimeShortenButton() {
    btnTimeShorten->object.hide();  // also closes its dialog
    if (watchVideoButton) watchVideoButton->hide();
}

// In the tutorial, TutorialWorkshop keeps postponing the end of what is being made, so its display stands
// still until the player has shortened the wait.
void UiProgressArea::OnUpdate() {
    if (end && (isBuildProgress || !service<TutorialState>().IsTutorial())) Show();
}

void UiProgressArea::Show() {
    std::int64_t now = CommonUtil::DeviceTime(), remaining = end - now;
    progressGauge->SetValue(end > start ? std::clamp(float(now - start) / float(end - start), 0.f, 1.f) : 1);
    timeText->SetTimeAmount(std::max(float(remaining) / 1000, 0.f));
    if (remaining < TOO_LATE_TO_SHORTEN) HideTimeShortenButton();
    if (remaining < 0) std::exchange(onEnd, {})();
}
