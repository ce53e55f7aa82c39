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

// One quest: what for, how far, what it pays. Until it opens, it shows the wait. It only tells what is
// pressed.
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

    Event<int> OnBtnTrash, OnBtnCollect;   // with the quest's place
    Event<int, std::int64_t> SetUnlocked;  // the player has paid, by the price of that time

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
