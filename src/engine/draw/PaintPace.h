#pragma once

// A view in which nothing has happened for some seconds is painted thirty times a second instead of sixty:
// nobody sees it, and a phone's battery lasts longer. The game itself goes on in every frame.
class PaintPace {
public:
    void stir() { quiet = 0; }  // whatever is touched, appears, goes or moves the view: every frame again
    bool paints(float passed) {
        quiet += passed;
        painted = quiet < patience || !painted;
        return painted;
    }

private:
    static constexpr float patience = 5;  // seconds
    float quiet = 0;
    bool painted = true;
};
