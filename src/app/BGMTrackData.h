#pragma once

#include "app/BGM_TRACK.h"
#include "engine/base/List.h"
#include "engine/system/Sound.h"

struct BGMDataParam {
    BGM_TRACK bgmTrack = BGM_TRACK::NONE;
    Ref<Sound> bgmSound;
    float volume = 1;
};

// Which tune belongs to which track: content/assets/sounds.yaml.
struct BGMTrackData {
    List<BGMDataParam> bgmTrackList;
};
