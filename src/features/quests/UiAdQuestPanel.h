#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Text;
class UiOneOf;
class UiTextCountIcon;

// A quest that is completed by watching a video or, after several videos, the time until there are more.
class UiAdQuestPanel : public Component {
public:
    Handle<Object> row;  // slides in
    Handle<UiOneOf> state;
    Handle<UiTextCountIcon> txtCountReward, txtCountQuestPoints;
    Handle<Text> msgWaiting;
    Event<int> OnBtnWatchAd;  // with the quest's id

    void Init(int questId, bool isNew);  // `isNew`: the popup is open already, and makes room for it
    void Refresh();                      // shows whether a video can be watched now
    void Watch() { OnBtnWatchAd.raise(questId); }
    int QuestId() const { return questId; }

private:
    void SlideIn(bool isNew);
    int questId = -1;
};
