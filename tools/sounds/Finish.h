#pragma once

#include "Track.h"

// Puts the track into a room; `amount` is how much of it is heard.
void addRoom(Track& track, double amount);

// Brings it to the loudness that all others have, as the ear hears it, with soft peaks.
void setLoudness(Track& track, double loudness);

// Cuts off the silence at the end.
void cutTail(Track& track);
