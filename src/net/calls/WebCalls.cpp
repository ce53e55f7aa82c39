// Pages and files outside the game's API: the notices and the maker's other games.

#include "core/CommonUtil.h"
#include "core/records/LinksEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "net/RecommendedGames.h"
#include "net/calls/Calls.h"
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

// Without a page, or if it has moved or doesn't say when it changed, the reply succeeds: there is no news. If
// the page can't be reached, the reply fails, but no error popup appears.
ServerReply NetworkManager::AccessNoticeHead() {
    Ref<LinksEntity> links = own().links;
    std::string page = links && links->notice ? links->notice->GetURL() : "";
    if (page.empty()) return ServerReply::Done();
    Ref<ApiCall> call = make<ApiCall>();
    call->method = "HEAD";
    call->url = page;
    call->rules.acceptsAnyFailure = true;
    call->onSuccess = [](const AnyRef&, const HttpExchange& answer) {
        if (std::int64_t changed = httpDate(answer.Header(Headers::LAST_MODIFIED)))
            own().sessionData->serverNoticeLastModified = changed;
    };
    call->onFailure = [reply = call->reply](int status, int) {
        if (isRedirect(status)) reply.Succeed();  // the failure that follows no longer counts
    };
    return Post(call);
}

bool NetworkManager::CheckNoticeModifiedAndUpdateAccessHistory() {
    LocalSaveData& save = *own().localSaveData;
    std::int64_t changed = own().sessionData->serverNoticeLastModified;
    if (changed && save.noticeLastModified != changed) {  // 0: unknown
        save.noticeLastModified = changed;
        return true;
    }
    Ref<Setting> hours = SettingHolder::INSTANCE->FindByKey("show_notice_interval");
    return hours &&
           CommonUtil::DeviceTime() >= save.noticeLastAccessed + std::int64_t(hours->value) * 3600000;
}

Reply<GetRecommendedGameListRes> NetworkManager::GetRecommendedGamesList() {
    Reply<GetRecommendedGameListRes> games;
    Ref<ApiCall> call = make<ApiCall>();
    call->method = "GET";
    call->url = own().localSaveData->serverData->recommendedGameJsonUrl;
    call->response = &typeOf<GetRecommendedGameListRes>;
    call->rules.acceptsAnyFailure = true;
    call->reply = games;
    call->onSuccess = [games](const AnyRef& list, const HttpExchange&) {
        games.Take(Ref<GetRecommendedGameListRes>(list));
    };
    Post(call);
    return games;
}

// The game doesn't call this: a login brings all links, as GameData::links.
ServerReply NetworkManager::GetLinkList() { return Ask(Api::GetLinkList); }
