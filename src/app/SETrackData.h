#pragma once

#include "app/SE_TRACK.h"
#include "engine/base/List.h"
#include "engine/system/Sound.h"

struct SEDataParam {
    SE_TRACK seTrack = SE_TRACK::NONE;
    Ref<Sound> seSound;
    float volume = 1;
};

// Which sound belongs to which track: content/assets/sounds.yaml.
struct SETrackData {
    List<SEDataParam> seTrackList;
};
