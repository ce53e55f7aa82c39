#include "features/inventory/FarmViews.h"

#include <algorithm>

#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/FarmBackgroundHolder.h"
#include "farm/services/FarmStories.h"
#include "net/NetworkManager.h"
#include "net/wire/FarmApi.h"
#include "scenes/MainScene.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

static constexpr int USUAL = 1;  // id of the default view; players may have 0 instead

bool FarmViews::IsCurrent(const FarmBackground& view) {
    return view.id == std::max(UserDataManager::GetFarmBackgroundId(), USUAL);
}
bool FarmViews::IsUntold(const FarmBackground& view) {
    return !view.is_default_background && !IsCurrent(view) && !service<TutorialState>().IgnoresEvents() &&
           !UserDataManager::CheckStoryHasBeenDone(view.first_change_event_group_id);
}

static void announce() {
    PopupManager::Instance()
        ->CreateOkPopup(&MainScene::GotoTitle)
        ->SetBodyTextFromKey("menu_item_change_background_mes");
}
static void showChange(int story) {
    if (!story || !service<FarmStories>().DoEvent(story, &announce)) MainScene::GotoTitle();
}

void FarmViews::Change(const FarmBackground& view) {
    FarmBackGroundUpdateReq request;
    request.farmBackgroundID = IsCurrent(view) ? USUAL : view.id;
    int story = IsUntold(view) ? view.first_change_event_group_id : 0;
    InputBlock block("farmBackground");
    auto network = NetworkManager::Instance();
    Action<> then{network, [story] { showChange(story); }};
    network->Ask(Api::FarmBackGroundUpdate, request).Then({{network, [block, then] {
                                                                block.ReleaseAndThen(then);
                                                            }}});
}
