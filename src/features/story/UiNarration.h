#pragma once

#include "app/CommandProcessor.h"
#include "engine/base/Event.h"

class UiTextWindow;

// Tells a narration, page by page.
class UiNarration : public Component {
public:
    struct HeaderBodiesPair {
        std::string header;
        List<std::string> bodies;
    };
    Handle<UiTextWindow> narrationWindow;
    Event<> onFinishedEvent;  // when the popup closes, which it does after the last page

    void Init(int groupId, bool hideMenuButtonsIfFarmMenu);  // a group of the table narration
    void Init(const std::string& header, const List<std::string>& bodies, bool hideMenuButtonsIfFarmMenu);
    void OnUserInput();

    void OnCreated() override;

private:
    void Tell(const List<HeaderBodiesPair>& pages, bool hideMenuButtonsIfFarmMenu);
    void HideMenuButtons();
    Handle<CommandProcessor> commandProcessor;
};
