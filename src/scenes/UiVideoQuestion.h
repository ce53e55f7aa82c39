#pragma once

#include "app/BGM_TRACK.h"
#include "core/records/RewardVideosEntity.h"
#include "engine/base/Action.h"
#include "engine/base/Func.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class UiVideoButton;

// What the player gets for a video.
struct VideoOffer {
    RewardVideoType video = RewardVideoType::INVALID;
    std::string note, remaining;  // what it brings, and how often it can still be watched
    Action<> onWatched;           // called when the player has earned the reward
    Func<bool()> isOffered;       // a further condition beside a ready video; may be empty
    BGM_TRACK musicAfter = BGM_TRACK::MAIN;
};

// Asks whether the player wants to watch a video for something, and plays it. ServicePopups opens it.
class UiVideoQuestion : public Component {
public:
    Handle<Text> remaining;
    Handle<UiVideoButton> button;
    Handle<Image> from, to;  // what is changed, and into what

    void Init(const VideoOffer& offer);

private:
    void Play();
    VideoOffer offered;
};
