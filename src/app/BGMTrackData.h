#pragma once

#include "app/BGM_TRACK.h"
#include "engine/base/List.h"
#include "engine/system/Sound.h"

struct BGMDataParam {
    BGM_TRACK m_bgmTrack = BGM_TRACK::NONE;
    Ref<Sound> m_bgmSound;
    float m_volume = 1;
};

// Which tune belongs to which track: content/assets/sounds.yaml.
struct BGMTrackData {
    List<BGMDataParam> m_bgmTrackList;
};
