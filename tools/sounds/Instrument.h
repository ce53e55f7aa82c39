#pragma once

#include <vector>

#include "Track.h"
#include "YamlNode.h"

// A voice: pure tones above each other, each with its own loudness, and some breath or rattle.
class Instrument {
public:
    explicit Instrument(const YamlNode& node);
    // Place: -1 is left, 1 is right.
    void play(Track& track, double start, double seconds, double pitch, double loudness, double place) const;
    double ring() const { return fade_ + release_; }  // how long a note may sound on

private:
    struct Partial {
        double ratio, loudness;
    };
    double envelope(double time, double seconds) const;

    std::vector<Partial> partials_;
    double attack_, fade_, release_;
    bool held_;                      // sounds as long as the note is; others fade by themselves
    double darkening_;               // how much faster high tones fade
    double vibrato_, vibratoSpeed_;  // half tones, times a second
    double slide_, slideSeconds_;    // it begins that many half tones away
    double noise_, noiseTone_;       // loudness, and how bright: a part of the sample rate
};
