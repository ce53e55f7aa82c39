#include "Finish.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace {

// A delay line with feedback, from which reverberation is made.
class Echo {
public:
    explicit Echo(double seconds) : line_(size_t(seconds * sampleRate)) {}
    // A comb filter: each repetition is softer and duller.
    double comb(double sound, double feedback) {
        float& slot = next();
        const double heard = slot;
        dull_ += 0.45 * (heard - dull_);
        slot = float(sound + feedback * dull_);
        return heard;
    }
    // An all-pass filter: smears the sound, but leaves its colour.
    double allPass(double sound) {
        float& slot = next();
        const double heard = slot - 0.6 * sound;
        slot = float(sound + 0.6 * heard);
        return heard;
    }

private:
    float& next() {
        if (++now_ >= line_.size()) now_ = 0;
        return line_[now_];
    }

    std::vector<float> line_;
    size_t now_ = 0;
    double dull_ = 0;
};

// A second-order (biquad) filter.
struct Filter {
    std::array<double, 3> in;
    std::array<double, 2> out;
    double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
    double next(double x) {
        const double y = in[0] * x + in[1] * x1 + in[2] * x2 - out[0] * y1 - out[1] * y2;
        x2 = x1;
        x1 = x;
        y2 = y1;
        y1 = y;
        return y;
    }
};

// How loud a sound is to the ear, as ITU-R BS.1770 has it: less of the low tones, more of the high ones.
class KWeighting {
public:
    double power(double sound) {
        const double heard = low_.next(high_.next(sound));
        return heard * heard;
    }

private:
    static Filter high() {
        const double k = std::tan(std::numbers::pi * 1681.974 / sampleRate), q = k / 0.7071752;
        const double gain = 1.584865, root = 1.258721, all = 1 + q + k * k;
        return {{(gain + root * q + k * k) / all, 2 * (k * k - gain) / all, (gain - root * q + k * k) / all},
                {2 * (k * k - 1) / all, (1 - q + k * k) / all}};
    }
    static Filter low() {
        const double k = std::tan(std::numbers::pi * 38.13547 / sampleRate), q = k / 0.5003270;
        const double all = 1 + q + k * k;
        return {{1, -2, 1}, {2 * (k * k - 1) / all, (1 - q + k * k) / all}};
    }
    Filter high_ = high(), low_ = low();
};

// Loud peaks are rounded; what is below them stays as it is.
double withSoftPeaks(double sound) {
    constexpr double knee = 0.45;
    const double over = std::abs(sound) - knee;
    return over <= 0 ? sound : std::copysign(knee + (1 - knee) * std::tanh(over / (1 - knee)), sound);
}

}  // namespace

void addRoom(Track& track, double amount) {
    if (amount <= 0) return;
    const double feedback = 0.72 + 0.14 * amount;  // the more reverberation, the larger the room
    for (auto* side : {&track.left, &track.right}) {
        const double wider = side == &track.left ? 1 : 1.07;
        std::vector<Echo> walls, corners;
        for (const double delay : {0.0297, 0.0371, 0.0411, 0.0437, 0.0533, 0.0617})
            walls.emplace_back(delay * wider);
        for (const double delay : {0.0127, 0.0077, 0.0051}) corners.emplace_back(delay * wider);
        std::vector<float> wet(side->size());
        double deep = 0;
        // A loop runs through twice, so that its beginning has the echo of its end.
        for (int round = track.loop ? 0 : 1; round < 2; ++round)
            for (size_t i = 0; i < wet.size(); ++i) {
                deep += 0.03 * ((*side)[i] - deep);  // low tones would only boom
                double heard = 0;
                for (Echo& wall : walls) heard += wall.comb((*side)[i] - deep, feedback);
                for (Echo& corner : corners) heard = corner.allPass(heard);
                wet[i] = float(heard);
            }
        for (size_t i = 0; i < wet.size(); ++i) (*side)[i] += float(amount * 0.2 * wet[i]);
    }
}

void setLoudness(Track& track, double loudness) {
    // Of music, the loudness of the whole counts; of an effect, that of its loudest moment.
    const size_t moment = track.loop ? track.length() : size_t(0.12 * sampleRate);
    std::vector<double> heard(track.length() + 1);
    KWeighting left, right;
    for (size_t i = 0; i < track.length(); ++i)
        heard[i + 1] = heard[i] + left.power(track.left[i]) + right.power(track.right[i]);
    double loudest = 1e-12;
    for (size_t end = std::min(moment, track.length()); end <= track.length(); end += 64)
        loudest = std::max(loudest, heard[end] - heard[end - std::min(moment, end)]);
    constexpr double shared = 0.28;  // the loudness of all tracks, unless they ask for another
    const double gain = shared * loudness / std::sqrt(loudest / double(moment));
    for (auto* side : {&track.left, &track.right})
        for (float& sample : *side) sample = float(withSoftPeaks(sample * gain));
}

void cutTail(Track& track) {
    constexpr float silent = 0.003f;
    size_t end = track.length();
    while (end > 0 && std::abs(track.left[end - 1]) < silent && std::abs(track.right[end - 1]) < silent)
        --end;
    const auto fade = size_t(0.05 * sampleRate);
    end = std::min(end + fade, track.length());
    for (auto* side : {&track.left, &track.right}) {
        side->resize(end);
        for (size_t i = 0; i < std::min(fade, end); ++i) (*side)[end - 1 - i] *= float(i) / float(fade);
    }
}
