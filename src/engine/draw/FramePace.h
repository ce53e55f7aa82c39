#pragma once

// Chooses the frame rate: 60 per second, or 30 after some seconds in which nothing has happened, which saves
// the phone's battery.
class FramePace {
public:
    void stir() { quiet = 0; }  // when something is touched, appears or goes, or the view moves
    void pass(float seconds) { quiet += seconds; }
    double frameSeconds() const { return quiet < patience ? 1 / 60.0 : 1 / 30.0; }

private:
    static constexpr float patience = 5;  // seconds without changes, after which the rate drops
    float quiet = 0;
};
