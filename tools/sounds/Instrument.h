#pragma once

#include <vector>

#include "Track.h"
#include "YamlNode.h"

// One note as it is heard: times in seconds, the pitch in half tones as in Note, the place from -1 (left) to
// 1 (right).
struct Tone {
    double start, seconds, pitch, force, loudness, place;
};

// A synthesised instrument: a sum of pure tones (partials), each with its own loudness, and some noise.
class Instrument {
public:
    explicit Instrument(const YamlNode& node);
    void play(Track& track, const Tone& tone) const;
    double ring() const { return fade_ + release_; }  // seconds for which a note may sound on after its end

private:
    struct Partial {
        double ratio, loudness;
    };
    void playOne(Track& track, const Tone& tone) const;
    double envelope(double time, double seconds) const;

    std::vector<Partial> partials_;
    double attack_, fade_, release_;
    bool held_;                                // sounds for the note's length; others fade by themselves
    int players_;                              // who play each note, slightly apart
    double darkening_;                         // how much faster high tones fade
    double vibrato_, vibratoSpeed_;            // in half tones; how often a second
    double slide_, slideSeconds_;              // half tones by which a note begins off its pitch; how long
    double noise_, noiseTone_;                 // loudness, and brightness from 0 to 1
    double knock_, knockTone_, knockSeconds_;  // the short noise that begins a note, as of a mallet
};
