#pragma once

#include <string>

#include "engine/scene/Component.h"

class MedalIcon;
class Text;

// What the player has reached in one festival.
class UiProdEventHistory : public Component {
public:
    Handle<MedalIcon> medalIconImage;
    Handle<Text> rankingText, pointText, eventPeriodText;

    void Init(int ranking, int point, const std::string& period);
    static std::string GetRankingText(int ranking, bool isShowRanking);
};
