#pragma once

// A duration as animators count it: in frames.
struct AnimTweenTime {
    static constexpr float BASE_FRAME_TIME = 0.0166f;
    int numFramesAtBaseFps = 0;
    float totalTime = 0;  // in seconds
    void Init() { totalTime = float(numFramesAtBaseFps) * BASE_FRAME_TIME; }
};
