#pragma once

#include <string>

#include "engine/scene/Component.h"

class UiGauge;
struct ColorVar;

// How many there are of how many are needed, "3/5", on the label of its object.
class UiTextCountTotal : public Component {
public:
    bool changeColorWhenNotEnough = false;
    Ref<ColorVar> notEnoughColor;
    Handle<UiGauge> gauge;  // may be none
    int total = 0;

    void SetTotal(int needed) { total = needed; }
    void SetCount(float count) { SetCountTotal(count, total); }
    void SetCountTotal(float count, int needed);
    void SetCountTotalNotEnough(const std::string& count, const std::string& needed, bool notEnough,
                                float progress = 0);
    std::string CreateFinalText(const std::string& count, const std::string& needed, bool notEnough) const;
};
