#pragma once

// A view in which nothing has happened for some seconds goes on thirty times a second instead of sixty:
// nobody sees it, and a phone's battery lasts longer.
class FramePace {
public:
    void stir() { quiet = 0; }  // whatever is touched, appears, goes or moves the view: at full speed again
    void pass(float seconds) { quiet += seconds; }
    double frameSeconds() const { return quiet < patience ? 1 / 60.0 : 1 / 30.0; }

private:
    static constexpr float patience = 5;  // seconds
    float quiet = 0;
};
