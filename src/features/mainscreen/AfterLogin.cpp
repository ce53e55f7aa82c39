#include "features/mainscreen/AfterLogin.h"

#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/services/TutorialState.h"
#include "core/tables/EventScriptHolder.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "engine/base/Fields.h"
#include "farm/grid/FarmExpansion.h"
#include "farm/services/FarmStories.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/AutoPopup.h"
#include "net/NetworkManager.h"
#include "net/services/LoginBonuses.h"
#include "scenes/OfferwallPlacementManager.h"
#include "scenes/ServicePopups.h"
#include "scenes/UiWebViewPopup.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(AfterLogin, Component)

Routine AfterLogin::Greet() {
    AddUnobtainedProductionDecos();
    service<LoginBonuses>().ResetLoginBonusNotification();
    if (ShowLevelEvent()) co_return;
    if (IsNoticeDue()) {
        co_await ShowNotice();
        co_return;
    }
    co_await BlockLayer::WaitForBlocklayerToTurnOff();  // until the loading display of the way in has gone
    if (!showAutoPopup(AutoPopup::WelcomePacks) && !showAutoPopup(AutoPopup::LoginBonus)) {
        co_await seconds(1);
        ShowAnnouncement();
    }
}

// Gives the player any production building that their levels have brought, but that is neither in stock nor
// on the farm. Decorations aren't checked, since players may have recycled them.
void AfterLogin::AddUnobtainedProductionDecos() {
    for (const Ref<Level>& level : LevelHolder::INSTANCE->FindAll()) {
        if (level->id > UserDataManager::GetLevel()) return;
        int deco = level->lvup_deco;
        if (!ProductionBaseHolder::INSTANCE->FindById(deco) ||
            UserDataManager::GetDecoCount(deco) + UserDataManager::CountNumPlacedDecos(deco) > 0)
            continue;
        UserDataManager::AddDeco(deco, 1, true);
        EventList::Raise(&EventList::AddToUIDecoCount, deco, 1);
        NetworkManager::Instance()->DecosAddProduction(deco);
    }
}

// ---- Stories
// Due stories of levels and of bought land that weren't told to the end, such as when the player left in the
// middle.
static List<int> storiesToTell() {
    int level = UserDataManager::GetLevel();
    List<int> stories{EventScript::TUTORIAL}, untold;
    if (level > 1) {
        stories = LevelHolder::INSTANCE->GetLevelEventScriptIdsUpTo(level);
        for (const auto& owned : UserDataManager::GetExpansionHash())
            if (Ref<Expansion> area = ExpansionHolder::INSTANCE->FindById(owned.key))
                for (int group : FarmExpansion::StoriesOf(*area)) stories.add(group);
    }
    for (int group : stories)
        if (!UserDataManager::CheckStoryHasBeenDone(group) && !untold.has(group)) untold.add(group);
    return untold;
}
bool AfterLogin::ShowLevelEvent() {
    if (service<TutorialState>().IgnoresEvents()) return false;
    List<int> stories = storiesToTell();
    if (!stories.size()) return false;
    if (UserDataManager::GetLevel() == 1) FarmEvent::Instance->SetTutorialButtonsHide(true);
    for (int group : stories) service<FarmStories>().QueueEvent(group);
    service<FarmStories>().DoQueuedEvents();
    return true;
}

// ---- News
static void rememberNoticeAsSeen() {
    GameData::INSTANCE->localSaveData->noticeLastAccessed = CommonUtil::DeviceTime();
    SaveDataManager::SaveLocalData();
}
// On a player's first login on this device, nothing counts as news.
bool AfterLogin::IsNoticeDue() {
    bool isNewcomer = !GameData::INSTANCE->localSaveData->noticeLastAccessed;
    bool isDue = NetworkManager::CheckNoticeModifiedAndUpdateAccessHistory();
    if (isNewcomer) rememberNoticeAsSeen();
    return isDue && !isNewcomer;
}
Routine AfterLogin::ShowNotice() {
    InputBlock block("afterLoginNotice", BlockLayer::Type::None);
    co_await seconds(1);
    co_await block.ReleaseAndWait();  // while the input is blocked, the login calendar couldn't open
    rememberNoticeAsSeen();
    auto popup = ServicePopups::CreateNoticePopup();
    popup->object.get<UiPopupScript>()->onCloseEvent.add({this, &AfterLogin::ShowAnnouncement});
    popup->Load();
    if (!showAutoPopup(AutoPopup::WelcomePacks)) showAutoPopup(AutoPopup::LoginBonus);
}
void AfterLogin::ShowAnnouncement() {
    OfferwallPlacementManager::Instance()->ShowPlacement(
        OfferwallPlacementManager::PlacementType::Farm_Announce);
}
