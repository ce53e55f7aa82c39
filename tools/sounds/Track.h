#pragma once

#include <cstddef>
#include <vector>

constexpr double sampleRate = 44100;

// Samples in stereo. A looping track is a ring: what runs over its end sounds on at its beginning.
struct Track {
    Track(double seconds, bool isLoop)
        : left(size_t(seconds * sampleRate)), right(left.size()), loop(isLoop) {}
    size_t length() const { return left.size(); }
    void add(size_t at, double toLeft, double toRight) {
        if (at >= length() && !loop) return;
        if (at >= length()) at %= length();
        left[at] += float(toLeft);
        right[at] += float(toRight);
    }

    std::vector<float> left, right;
    bool loop;
};
