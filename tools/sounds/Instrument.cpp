#include "Instrument.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace {

// The sine of so many turns, read from a table: a tune asks for it a hundred million times.
double sineOf(double turns) {
    constexpr size_t steps = 4096;
    static const auto table = [] {
        std::array<float, steps + 1> values;
        for (size_t i = 0; i <= steps; ++i)
            values[i] = float(std::sin(2 * std::numbers::pi * double(i) / steps));
        return values;
    }();
    const double at = (turns - double(int64_t(turns))) * steps;
    const auto step = size_t(at);
    return table[step] + (at - double(step)) * (table[step + 1] - table[step]);
}

// Some noise, the brighter the nearer `tone` is to 1.
class Hiss {
public:
    explicit Hiss(uint32_t seed) : random_(seed) {}
    double next(double tone) {
        random_ = random_ * 1664525 + 1013904223;
        dull_ += tone * (double(random_) / 2147483648.0 - 1 - dull_);
        return soft_ += tone * (1.4 * dull_ - soft_);
    }

private:
    uint32_t random_;
    double dull_ = 0, soft_ = 0;
};

}  // namespace

Instrument::Instrument(const YamlNode& node) {
    node.only({"partials", "attack", "fade", "release", "held", "players", "darkening", "vibrato", "slide",
               "noise", "knock"});
    if (const auto partials = node.find("partials"))
        for (const YamlNode& partial : partials->items()) {
            const auto pair = partial.numbers(2);
            partials_.push_back({pair[0], pair[1]});
        }
    attack_ = node.number("attack", 0.004);
    fade_ = node.number("fade", 1);
    release_ = node.number("release", 0.08);
    held_ = node.flag("held", false);
    players_ = int(node.number("players", 1));
    darkening_ = node.number("darkening", 0);
    const auto read = [&](const char* key, const std::vector<double>& otherwise) {
        const auto found = node.find(key);
        return found ? found->numbers(otherwise.size()) : otherwise;
    };
    const auto vibrato = read("vibrato", {0, 5}), slide = read("slide", {0, 0.1});
    const auto noise = read("noise", {0, 0.3}), knock = read("knock", {0, 0.3, 0.02});
    vibrato_ = vibrato[0];
    vibratoSpeed_ = vibrato[1];
    slide_ = slide[0];
    slideSeconds_ = slide[1];
    noise_ = noise[0];
    noiseTone_ = noise[1];
    knock_ = knock[0];
    knockTone_ = knock[1];
    knockSeconds_ = knock[2];
}

double Instrument::envelope(double time, double seconds) const {
    const double begun = std::min(1.0, time / attack_), rise = begun * begun * (3 - 2 * begun);
    if (!held_)
        return rise * std::exp(-4.6 * time / fade_) * std::clamp((fade_ - time) / (0.2 * fade_), 0.0, 1.0);
    const double ended = std::clamp((time - seconds) / release_, 0.0, 1.0);
    return rise * (1 - ended) * (1 - ended);
}

void Instrument::play(Track& track, const Tone& tone) const {
    for (int player = 0; player < players_; ++player) {
        const double off = player - (players_ - 1) / 2.0;
        Tone own = tone;
        own.start += 0.011 * player;
        own.pitch += 0.07 * off;
        own.loudness /= std::sqrt(players_);
        own.place = std::clamp(tone.place + 0.5 * off, -1.0, 1.0);
        playOne(track, own);
    }
}

void Instrument::playOne(Track& track, const Tone& tone) const {
    const double base = 440 * std::exp2((tone.pitch - 69) / 12);
    const double length = held_ ? tone.seconds + release_ : fade_;
    const auto first = size_t(std::llround(tone.start * sampleRate)), count = size_t(length * sampleRate);
    const double loudness = tone.force * tone.loudness;
    const double left = loudness * std::sqrt((1 - tone.place) / 2);
    const double right = loudness * std::sqrt((1 + tone.place) / 2);

    struct Sounding {
        double ratio, loudness, fading, phase;
    };
    std::vector<Sounding> sounding;
    for (const Partial& partial : partials_) {
        const double height = std::max(0.0, partial.ratio - 1);
        if (base * partial.ratio > sampleRate * 0.4) continue;
        // Soft notes have weaker high partials.
        sounding.push_back({partial.ratio, partial.loudness * std::pow(tone.force, std::min(height, 4.0) / 2),
                            std::exp(-darkening_ * height / sampleRate), 0});
    }
    const uint32_t seed = 12345 + uint32_t(tone.pitch * 77) + uint32_t(first);
    Hiss hiss(seed), knock(seed + 1);
    for (size_t i = 0; i < count; ++i) {
        const double time = double(i) / sampleRate;
        double frequency = base;
        if (slide_ != 0 && time < slideSeconds_)
            frequency *= std::exp2(slide_ * (1 - time / slideSeconds_) / 12);
        if (vibrato_ != 0)  // it sets in after the note's beginning
            frequency *=
                1 + vibrato_ * 0.0595 * std::clamp(3 * time - 0.5, 0.0, 1.0) * sineOf(vibratoSpeed_ * time);
        double sound = 0;
        for (Sounding& each : sounding) {
            if (each.loudness < 1e-4) continue;  // it has faded
            each.phase += frequency * each.ratio / sampleRate;
            each.loudness *= each.fading;
            sound += each.loudness * sineOf(each.phase);
        }
        if (noise_ != 0) sound += noise_ * hiss.next(noiseTone_);
        sound *= envelope(time, tone.seconds);
        if (knock_ != 0 && time < knockSeconds_) {
            const double rest = 1 - time / knockSeconds_;
            sound += knock_ * rest * rest * std::min(1.0, time / 0.001) * knock.next(knockTone_);
        }
        track.add(first + i, sound * left, sound * right);
    }
}
