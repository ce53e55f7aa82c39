#include "Finish.h"

#include <algorithm>
#include <cmath>

namespace {

// A delay that feeds itself; each round is softer and duller.
void addEcho(const std::vector<float>& dry, std::vector<float>& wet, size_t delay, double feedback,
             bool loop) {
    std::vector<float> line(delay);
    double dull = 0;
    size_t now = 0;
    // A loop is heard as if it had been playing before.
    for (int round = loop ? 0 : 1; round < 2; ++round)
        for (size_t i = 0; i < dry.size(); ++i) {
            float& slot = line[now++ % delay];
            const double heard = slot;
            dull += 0.45 * (heard - dull);
            slot = float(dry[i] + feedback * dull);
            if (round == 1) wet[i] += float(heard);
        }
}

}  // namespace

void addRoom(Track& track, double amount) {
    if (amount <= 0) return;
    const double delays[] = {0.0297, 0.0371, 0.0411, 0.0437, 0.0533, 0.0617};
    for (auto* side : {&track.left, &track.right}) {
        std::vector<float> wet(side->size());
        const double wider = side == &track.left ? 1 : 1.07;
        for (const double delay : delays)
            addEcho(*side, wet, size_t(delay * wider * sampleRate), 0.8, track.loop);
        for (size_t i = 0; i < wet.size(); ++i) (*side)[i] += float(amount * 0.18 * wet[i]);
    }
}

void setLoudness(Track& track, double loudness) {
    const size_t window = size_t(0.06 * sampleRate);
    double loudest = 1e-9;
    for (size_t i = 0; i < track.length(); i += window / 2) {
        double power = 0;
        const size_t end = std::min(i + window, track.length());
        for (size_t k = i; k < end; ++k)
            power += double(track.left[k]) * track.left[k] + double(track.right[k]) * track.right[k];
        loudest = std::max(loudest, std::sqrt(power / 2 / double(window)));
    }
    const double gain = 0.16 * loudness / loudest;
    for (auto* side : {&track.left, &track.right})
        for (float& sample : *side) sample = float(std::tanh(sample * gain));
}

void cutTail(Track& track) {
    constexpr float silent = 0.006f;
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
