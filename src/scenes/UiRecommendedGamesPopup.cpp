#include "scenes/UiRecommendedGamesPopup.h"

#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Templates.h"
#include "engine/system/WebRequest.h"
#include "scenes/RecommendedGameBanner.h"
#include "ui/lists/ScrollViewVertScrollLocker.h"

COMPONENT(UiRecommendedGamesPopup, Component)
FIELDS(UiRecommendedGamesPopup, scrollContent, loadingImage, errorMessageText, scrollLocker, bannerTemplate)

static constexpr float DOWNLOAD_SECONDS = 60;

void UiRecommendedGamesPopup::OnCreated() {
    loadingImage->show();
    errorMessageText->hide();
}

void UiRecommendedGamesPopup::Init(Lang language, const List<Ref<RecommendedGameData>>& games,
                                   const Map<std::string, Ref<Sprite>>& cache) {
    const char* key = language == Lang::JA ? "ja" : language == Lang::ZH_TW ? "zhTw" : "en";
    textureCache = cache;
    for (const Ref<RecommendedGameData>& game : games) {
        std::string imageUrl = game->imageLink.get(key), link = game->link.get(key);
        if (Ref<Sprite> picture = textureCache.get(imageUrl))
            CreateBanner(link, picture);
        else
            start(GetTexture(imageUrl, link));
    }
    RefreshVisibilities();
}

// A picture that doesn't come, or is none, is left out.
Routine UiRecommendedGamesPopup::GetTexture(std::string imageUrl, std::string link) {
    ++numTexturesGetting;
    WebRequest request("GET", imageUrl);
    request.timeout = DOWNLOAD_SECONDS;
    co_await request.send();
    --numTexturesGetting;
    Ref<Sprite> picture = request.status() == 200 ? decodeImage(request.answer()) : nullptr;
    if (picture) {
        textureCache.set(imageUrl, picture);
        CreateBanner(link, picture);
    } else {
        logWarning("no banner came from " + imageUrl + ": " + std::to_string(request.status()));
    }
    RefreshVisibilities();
}

void UiRecommendedGamesPopup::CreateBanner(const std::string& link, const Ref<Sprite>& picture) {
    instantiate(bannerTemplate, scrollContent)->Init(link, picture);
    ++numBanners;
    scrollLocker->LockIfSmallerThanViewport();
}

void UiRecommendedGamesPopup::RefreshVisibilities() {
    loadingImage->show(!numBanners && numTexturesGetting);
    errorMessageText->show(!numBanners && !numTexturesGetting);
}
