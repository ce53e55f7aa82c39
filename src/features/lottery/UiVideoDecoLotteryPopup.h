#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Routine.h"

class UiButton;
class UiTextSetValueFromKey;

// Offers a lottery draw for watching a video. While no video is ready, a grey button takes the place of
// the usual one, and a tap on it says so.
class UiVideoDecoLotteryPopup : public Component {
public:
    Handle<UiButton> playWatchVideoButton;
    Handle<Object> notReadyWatchVideoButton;
    Handle<UiTextSetValueFromKey> bodyText;
    Action<> onPlay;

    void Play();
    void SayNotReady();
    void OpenLineup();
    void OpenHistory();

    void OnCreated() override;
    void OnStarted() override;

private:
    void RefreshButtons();
    Routine KeepRefreshing();
};
