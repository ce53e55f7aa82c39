#include "ui/buttons/UiVideoButton.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "ui/buttons/UiButton.h"

COMPONENT(UiVideoButton, Component)
FIELDS(UiVideoButton, video)

bool UiVideoButton::IsReady() const {
    return UserDataManager::CanWatchRewardVideo(video) && (!isOffered || isOffered());
}
void UiVideoButton::Refresh() { object.get<UiButton>()->interactable = IsReady(); }

void UiVideoButton::OnEnabled() { start(KeepAsking()); }
Routine UiVideoButton::KeepAsking() {
    for (;;) {
        Refresh();
        co_await seconds(1);
    }
}
