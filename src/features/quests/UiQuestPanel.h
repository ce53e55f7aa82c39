#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class TimeShortenButton;
class UiQuestReward;
class UiTextCountTotal;
class UiTextTimeProgress;
struct Quest;
struct QuestData;
struct Sprite;

// One quest: its goal, progress and reward, or how long the player must wait for it. Its buttons only raise
// events.
class UiQuestPanel : public Component {
public:
    Handle<Object> normalParent, waitingParent, btnTrash, btnCollect;
    Handle<Image> paper, questSymbolImage;
    Ref<Sprite> paperUnderWay, paperDone;
    Handle<Text> txtTitle, txtBody;
    Handle<UiTextCountTotal> totalProgress;
    Handle<UiQuestReward> questReward;
    Handle<UiTextTimeProgress> uiTextTimeProgress;
    Handle<TimeShortenButton> timeShortenButton;

    Event<int> OnBtnTrash, OnBtnCollect;  // with the quest's place
    // The player has paid to end the wait: the quest's place, and the time for which the price was
    // calculated.
    Event<int, std::int64_t> SetUnlocked;

    void Init(const Ref<QuestData>& quest);  // none hides the panel
    void OpenInTime();                       // shows the quest once its wait is over
    void Trash();
    void Collect();

private:
    bool IsWaiting() const;
    void ShowQuest(const Quest& row);
    void ShowWait();

    Ref<QuestData> quest;
};
