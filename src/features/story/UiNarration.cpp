#include "features/story/UiNarration.h"

#include "core/tables/LocalizeHolder.h"
#include "core/tables/NarrationHolder.h"
#include "engine/base/Fields.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/MainPages.h"
#include "features/story/UiTextWindow.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiNarration, Component)
FIELDS(UiNarration, narrationWindow, onFinishedEvent)
HANDLERS(UiNarration, OnUserInput)

// The event is raised however the popup closes, so that no story waits for it for ever.
void UiNarration::OnCreated() {
    commandProcessor = object.add<CommandProcessor>();
    object.get<UiPopupScript>()->onCloseEvent.add({this, [this] { onFinishedEvent.raise(); }});
}

void UiNarration::Init(int groupId, bool hideMenuButtonsIfFarmMenu) {
    List<HeaderBodiesPair> pages;
    for (const Ref<Narration>& row : NarrationHolder::INSTANCE->GetSortedGroup(groupId)) {
        auto texts = LocalizeHolder::INSTANCE->GetNarration(row->id);
        pages.add({texts.title, {texts.body}});
    }
    Tell(pages, hideMenuButtonsIfFarmMenu);
}
void UiNarration::Init(const std::string& header, const List<std::string>& bodies,
                       bool hideMenuButtonsIfFarmMenu) {
    Tell({{header, bodies}}, hideMenuButtonsIfFarmMenu);
}

void UiNarration::Tell(const List<HeaderBodiesPair>& pages, bool hideMenuButtonsIfFarmMenu) {
    if (hideMenuButtonsIfFarmMenu) HideMenuButtons();
    commandProcessor->Init();
    narrationWindow->Init();
    auto then = [this](const Func<void()>& command) {
        commandProcessor->EnqueueCommand(command, [this] { return narrationWindow->NotBusy(); });
    };
    then([this] { narrationWindow->ClearTextAndOpenWindow(); });
    for (const HeaderBodiesPair& page : pages) {
        then([this, header = page.header] { narrationWindow->SetHeaderText(header); });
        for (const std::string& body : page.bodies)
            for (const auto& command : narrationWindow->CreateBodyTextCmdSet(body)) then(command);
    }
    then([this] { narrationWindow->CloseWindow(); });
    then([this] { object.get<UiPopupScript>()->Close(); });
}

void UiNarration::HideMenuButtons() {
    auto farm = FarmEvent::Instance;
    if (!farm || MainPages::menuIndex() != MainPage::Farm) return;
    farm->SetMode(FarmMode::NONE);
    farm->SetMenuButtonsHide(true);
    onFinishedEvent.add({farm, [farm] {
                             farm->SetMode(FarmMode::NONE);
                             farm->SetMenuButtonsHide(false);
                         }});
}

void UiNarration::OnUserInput() { narrationWindow->OnUserInput(); }
