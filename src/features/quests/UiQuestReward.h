#pragma once

#include <string>

#include "engine/scene/Component.h"

class Text;
class UiTextCountIcon;
struct Quest;

// What a quest pays, and its points for the box: at the panel's side, or in its middle once the quest is
// done.
class UiQuestReward : public Component {
public:
    Handle<Object> normalParent, completeParent;
    Handle<UiTextCountIcon> txtRewardNormal, txtQuestPointsNormal, txtRewardComplete, txtQuestPointsComplete;
    Handle<Text> txtOverride;  // in place of the count, if the reward is a random decoration

    void Init(const Quest& quest);
    void SetCompleteState(bool isComplete);
};
