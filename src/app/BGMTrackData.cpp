#include "app/BGMTrackData.h"

#include "engine/base/Fields.h"

NAMES(BGM_TRACK, NONE, TITLE, MAIN, TALK, SUB, CAVE)
FIELDS(BGMDataParam, m_bgmTrack, m_bgmSound, m_volume)
FIELDS(BGMTrackData, m_bgmTrackList)
