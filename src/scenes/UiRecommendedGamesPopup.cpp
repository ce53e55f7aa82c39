#include "scenes/UiRecommendedGamesPopup.h"

#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "engine/system/WebPicture.h"
#include "scenes/RecommendedGameBanner.h"
#include "ui/lists/ScrollViewVertScrollLocker.h"

COMPONENT(UiRecommendedGamesPopup, Component)
FIELDS(UiRecommendedGamesPopup, scrollContent, loadingImage, errorMessageText, scrollLocker, bannerTemplate)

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
    WebPicture banner(imageUrl);
    co_await banner.load();
    --numTexturesGetting;
    if (Ref<Sprite> picture = banner.sprite()) {
        textureCache.set(imageUrl, picture);
        CreateBanner(link, picture);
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
