#pragma once

#include "core/records/RewardVideosEntity.h"
#include "engine/base/Func.h"
#include "engine/scene/Routine.h"

// Beside a button that plays a video: it can't be pressed while no video is ready, which is asked each
// second.
class UiVideoButton : public Component {
public:
    RewardVideoType video = RewardVideoType::INVALID;
    Func<bool()> isOffered;  // a further condition, such as a daily limit; may be empty

    bool IsReady() const;
    void Refresh();

    void OnEnabled() override;

private:
    Routine KeepAsking();
};
