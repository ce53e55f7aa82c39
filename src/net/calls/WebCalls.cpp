// Pages and files outside the game's API: the notices and the maker's other games.

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/LinksEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "net/NetworkManager.h"
#include "net/RecommendedGames.h"
#include "net/wire/Headers.h"
#include "net/wire/SessionApi.h"

FIELDS(RecommendedGameData, link, imageLink, updatedAt)
FIELDS(GetRecommendedGameListRes, recommendGames)

namespace {

// 0 for what is no date.
std::int64_t httpDate(const std::string& text) {
    try {
        return fromRfc1123(text);
    } catch (const Error&) {
        return 0;
    }
}
bool isRedirect(int status) { return status >= 300 && status < 400; }

}  // namespace

// A page that is nowhere, has moved or doesn't say when it changed has no news for the player. One that
// doesn't answer is no trouble of the game's: only the caller hears of it.
void NetworkManager::AccessNoticeHead(const NetworkCallback& callback) {
    Ref<LinksEntity> links = GameData::INSTANCE->links;
    std::string page = links && links->notice ? links->notice->GetURL() : "";
    if (page.empty()) return callback.onSuccess();
    Ref<ApiCall> call = make<ApiCall>();
    call->method = "HEAD";
    call->url = page;
    call->rules.acceptsAnyFailure = true;
    call->onSuccess = [](const AnyRef&, const HttpExchange& answer) {
        if (std::int64_t changed = httpDate(answer.Header(Headers::LAST_MODIFIED)))
            GameData::INSTANCE->sessionData->serverNoticeLastModified = changed;
    };
    call->callback = {callback.onSuccess, {this, [callback](int status, int errorCode) {
                                               if (isRedirect(status))
                                                   callback.onSuccess();
                                               else
                                                   callback.onFailure(status, errorCode);
                                           }}};
    Post(call);
}

bool NetworkManager::CheckNoticeModifiedAndUpdateAccessHistory() {
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    std::int64_t changed = GameData::INSTANCE->sessionData->serverNoticeLastModified;
    if (changed && save.noticeLastModified != changed) {  // 0: the page couldn't be asked
        save.noticeLastModified = changed;
        return true;
    }
    Ref<Setting> hours = SettingHolder::INSTANCE->FindByKey("show_notice_interval");
    return hours &&
           CommonUtil::DeviceTime() >= save.noticeLastAccessed + std::int64_t(hours->value) * 3600000;
}

void NetworkManager::GetRecommendedGamesList(const Action<Ref<GetRecommendedGameListRes>>& onSuccess,
                                             const Action<int, int>& onFailure) {
    Ref<ApiCall> call = make<ApiCall>();
    call->method = "GET";
    call->url = GameData::INSTANCE->localSaveData->serverData->recommendedGameJsonUrl;
    call->response = &typeOf<GetRecommendedGameListRes>;
    call->rules.acceptsAnyFailure = true;
    call->onSuccess = [onSuccess](const AnyRef& games, const HttpExchange&) {
        onSuccess(Ref<GetRecommendedGameListRes>(games));
    };
    call->onFailure = onFailure;
    Post(call);
}

void NetworkManager::GetLinkList(const NetworkCallback& callback) { Post(Api::GetLinkList, {}, callback); }
