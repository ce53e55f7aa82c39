#pragma once

#include "engine/scene/Component.h"
#include "features/items/TimeShorten.h"

class TimeShortenText;
class UiButton;

// Two ways to end a wait: for jewels or, where the owner of the wait allows it, for a video. It lies in a
// popup of its own, or on a page.
class TimeShortenDialog : public Component {
public:
    using ShortenData = TimeShorten::ShortenData;
    using InitData = TimeShorten::InitData;
    Handle<UiButton> btnUseCurrency, btnWatchAd;
    Handle<TimeShortenText> txtTimeShorten;

    // Can be called again for another wait.
    void Init(const InitData& data, const Action<>& OnSuccessfulShorten = {});
    void OnBtnUseCurrency();
    void OnBtnWatchAd();

private:
    InitData data;
    Action<> onSuccess;
};
