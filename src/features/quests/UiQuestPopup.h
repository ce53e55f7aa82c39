#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class Image;
class Text;
class UiAdQuestPanel;
class UiQuestPanel;
class UiTextCountTotal;

// The popup with the box that quest points fill, the player's quests, and those that a video completes.
// QuestManager opens it and handles its buttons.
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
    void InitPanels();            // shows the player's quests as they are now
    void InitQuestPresentArea();  // the present box
    // Adds points whose icon has arrived; `isFull`: they fill the box.
    void AddQuestPoints(int points, bool isFull);

private:
    Routine KeepFresh();
    void InitAdQuestPanels(bool areNew);  // adds the panels that are missing
    void ShowPoints();

    List<Handle<UiAdQuestPanel>> adQuestPanels;
    int uiQuestPoints = 0, uiQuestPointsTotal = 0;
};
