#pragma once

#include "features/debug/FpsCounter.h"

// Over the whole game: the frames of the last second, and the longest of them in ms. It counts on while its
// text is off.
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
