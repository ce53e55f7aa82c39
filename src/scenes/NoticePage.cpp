#include "scenes/NoticePage.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "net/NetworkManager.h"
#include "scenes/ServicePopups.h"
#include "scenes/UiWebViewPopup.h"

// First asks the server when the page has last changed, and saves that: what the player reads now must not
// open by itself at the next login.
void NoticePage::Open() {
    auto popup = ServicePopups::CreateNoticePopup();
    Action<> load{popup, [popup] {
                      popup->Load();
                      LocalSaveData& save = *GameData::INSTANCE->localSaveData;
                      save.noticeLastAccessed = CommonUtil::DeviceTime();
                      save.noticeLastModified = GameData::INSTANCE->sessionData->serverNoticeLastModified;
                      SaveDataManager::SaveLocalData();
                  }};
    Action<int, int> fail{popup, [popup](int status, int) { popup->OnPageFailed(std::to_string(status)); }};
    NetworkManager::Instance()->AccessNoticeHead().Then({load, fail});
}
