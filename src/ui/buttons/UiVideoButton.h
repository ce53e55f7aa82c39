#pragma once

#include "core/records/RewardVideosEntity.h"
#include "engine/base/Func.h"
#include "engine/scene/Routine.h"

// For the object of a button that plays a video: keeps the button from being pressed while no video is ready,
// which it checks each second.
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
