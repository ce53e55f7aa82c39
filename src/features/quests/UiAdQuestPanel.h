#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Text;
class UiOneOf;
class UiTextCountIcon;

// A quest that a video fulfils, or how long it rests after some of them.
class UiAdQuestPanel : public Component {
public:
    Handle<Object> row;  // slides in
    Handle<UiOneOf> state;
    Handle<UiTextCountIcon> txtCountReward, txtCountQuestPoints;
    Handle<Text> msgWaiting;
    Event<int> OnBtnWatchAd;  // with the quest's id

    void Init(int questId, bool isNew);  // a new one takes its place in an open window
    void Refresh();                      // whether it can be watched now
    void Watch() { OnBtnWatchAd.raise(questId); }
    int QuestId() const { return questId; }

private:
    void SlideIn(bool isNew);
    int questId = -1;
};
