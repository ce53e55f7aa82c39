#pragma once

#include "features/debug/FpsCounter.h"

// Shows the frame rate and the longest frame of the last second, in ms, over the whole game. Goes on counting
// while its text is hidden.
class DebugLayerScript : public FpsCounter {
public:
    void SetTextEnabled(bool on);
    bool GetTextEnabled() const;

    void OnUpdate() override;

protected:
    std::string Describe() override;

private:
    int longest = 0;
};
