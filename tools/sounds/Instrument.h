#pragma once

#include <vector>

#include "Track.h"
#include "YamlNode.h"

// One note as it is heard. Place: -1 is left, 1 is right.
struct Tone {
    double start, seconds, pitch, force, loudness, place;
};

// A voice: pure tones above each other, each with its own loudness, and some breath or rattle.
class Instrument {
public:
    explicit Instrument(const YamlNode& node);
    void play(Track& track, const Tone& tone) const;
    double ring() const { return fade_ + release_; }  // how long a note may sound on

private:
    struct Partial {
        double ratio, loudness;
    };
    void playOne(Track& track, const Tone& tone) const;
    double envelope(double time, double seconds) const;

    std::vector<Partial> partials_;
    double attack_, fade_, release_;
    bool held_;                                // sounds as long as the note is; others fade by themselves
    int players_;                              // of one part, never quite together
    double darkening_;                         // how much faster high tones fade
    double vibrato_, vibratoSpeed_;            // half tones, times a second
    double slide_, slideSeconds_;              // it begins that many half tones away
    double noise_, noiseTone_;                 // loudness, and how bright: a part of the sample rate
    double knock_, knockTone_, knockSeconds_;  // the mallet, the finger, the breath that begins a note
};
