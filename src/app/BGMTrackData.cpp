#include "app/BGMTrackData.h"

#include "engine/base/Fields.h"

NAMES(BGM_TRACK, NONE, TITLE, MAIN, TALK, SUB, CAVE)
FIELDS(BGMDataParam, bgmTrack, bgmSound, volume)
FIELDS(BGMTrackData, bgmTrackList)
