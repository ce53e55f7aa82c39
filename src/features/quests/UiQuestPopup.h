#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class Image;
class Text;
class UiAdQuestPanel;
class UiQuestPanel;
class UiTextCountTotal;

// The box that is being filled, the player's quests, and those that a video fulfils. What is pressed goes to
// the QuestManager, which opens it.
class UiQuestPopup : public Component {
public:
    Handle<Image> imgPresent;
    Handle<Text> txtPresentName;
    Handle<UiTextCountTotal> txtQuestPointsTotal;
    Handle<Object> questMoveIconDest;  // where quest points fly
    Handle<Object> panelsParent;
    List<Handle<UiQuestPanel>> questPanels;  // by place
    Handle<UiAdQuestPanel> adQuestPanelTemplate;
    Event<int> OnBtnWatchQuestVideo;  // with the quest's id

    void Init();
    void InitPanels();                             // as the player's quests are now
    void InitQuestPresentArea();                   // the present box
    void AddQuestPoints(int points, bool isFull);  // that have just arrived, and perhaps fill the box

private:
    Routine KeepFresh();
    void InitAdQuestPanels(bool areNew);  // that are missing
    void ShowPoints();

    List<Handle<UiAdQuestPanel>> adQuestPanels;
    int uiQuestPoints = 0, uiQuestPointsTotal = 0;
};
