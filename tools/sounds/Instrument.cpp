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

}  // namespace

Instrument::Instrument(const YamlNode& node) {
    node.only({"partials", "attack", "fade", "release", "held", "darkening", "vibrato", "slide", "noise"});
    if (const auto partials = node.find("partials"))
        for (const YamlNode& partial : partials->items()) {
            const auto pair = partial.numbers(2);
            partials_.push_back({pair[0], pair[1]});
        }
    attack_ = node.number("attack", 0.004);
    fade_ = node.number("fade", 1);
    release_ = node.number("release", 0.08);
    held_ = node.flag("held", false);
    darkening_ = node.number("darkening", 0);
    const auto pair = [&](const char* key, double first, double second) {
        const auto found = node.find(key);
        return found ? found->numbers(2) : std::vector{first, second};
    };
    const auto vibrato = pair("vibrato", 0, 5), slide = pair("slide", 0, 0.1), noise = pair("noise", 0, 0.3);
    vibrato_ = vibrato[0], vibratoSpeed_ = vibrato[1];
    slide_ = slide[0], slideSeconds_ = slide[1];
    noise_ = noise[0], noiseTone_ = noise[1];
}

double Instrument::envelope(double time, double seconds) const {
    const double rise = std::min(1.0, time / attack_);
    if (!held_)
        return rise * std::exp(-4.6 * time / fade_) * std::clamp((fade_ - time) / (0.2 * fade_), 0.0, 1.0);
    return time < seconds ? rise : rise * std::max(0.0, 1 - (time - seconds) / release_);
}

void Instrument::play(Track& track, double start, double seconds, double pitch, double loudness,
                      double place) const {
    const double base = 440 * std::exp2((pitch - 69) / 12);
    const double length = held_ ? seconds + release_ : fade_;
    const auto first = size_t(std::llround(start * sampleRate)), count = size_t(length * sampleRate);
    const double left = loudness * std::sqrt((1 - place) / 2), right = loudness * std::sqrt((1 + place) / 2);

    std::vector<double> phases(partials_.size());
    double smoothed = 0;
    uint32_t chance = 12345 + uint32_t(pitch * 77) + uint32_t(first);
    for (size_t i = 0; i < count; ++i) {
        const double time = double(i) / sampleRate;
        double frequency = base;
        if (slide_ != 0 && time < slideSeconds_)
            frequency *= std::exp2(slide_ * (1 - time / slideSeconds_) / 12);
        if (vibrato_ != 0)
            frequency *= 1 + vibrato_ * 0.0595 * std::min(1.0, time * 3) * sineOf(vibratoSpeed_ * time);
        double sound = 0;
        for (size_t k = 0; k < partials_.size(); ++k) {
            const Partial& partial = partials_[k];
            if (frequency * partial.ratio > sampleRate * 0.45) continue;
            phases[k] += frequency * partial.ratio / sampleRate;
            const double fading = darkening_ > 0 ? std::exp(-darkening_ * time * (partial.ratio - 1)) : 1;
            sound += partial.loudness * fading * sineOf(phases[k]);
        }
        if (noise_ != 0) {
            chance = chance * 1664525 + 1013904223;
            smoothed += noiseTone_ * (double(chance) / 2147483648.0 - 1 - smoothed);
            sound += noise_ * smoothed;
        }
        sound *= envelope(time, seconds);
        track.add(first + i, sound * left, sound * right);
    }
}
