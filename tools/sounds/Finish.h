#pragma once

#include "Track.h"

// Adds reverberation, as a room does; `amount` 0 is none.
void addRoom(Track& track, double amount);

// Brings the track to the perceived loudness that all tracks share, times `loudness`, and rounds off its
// peaks.
void setLoudness(Track& track, double loudness);

// Cuts off the silence at the end.
void cutTail(Track& track);
