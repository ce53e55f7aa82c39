#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Component.h"

class UiButtonListPopup;

// The menu page: who the player is, the ways to other places, and the settings.
class UiMenuArea : public Component {
public:
    Ref<GameEvent> openDockEvent;

    void OnBtnHelp();
    void OnBtnHintPopup();
    void OnBtnFaq();
    void OnBtnShowNoticePopup();  // opens the news
    void OnBtnNortice();          // opens the settings of notifications
    void OnBtnChangeLanguage();
    void OnBtnOption();  // opens a list of pages about the game and the law
    void GoToTitle();
    void OnBtnShip();
    void OnBtnSecretGarden();
    void OnBtnShowEventCharaTalkPopup();  // lists the talks that were told, to play them again

private:
    void TellAgain(const Handle<UiButtonListPopup>& list, int talk);
};
