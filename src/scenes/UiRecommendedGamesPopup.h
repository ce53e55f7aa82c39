#pragma once

#include "core/records/Lang.h"
#include "engine/base/Map.h"
#include "engine/scene/Routine.h"
#include "net/RecommendedGames.h"

class RecommendedGameBanner;
class ScrollView;
class ScrollViewVertScrollLocker;
struct Sprite;

// A list of banners, one for each game, in the order in which their pictures arrive. Without any it says so.
class UiRecommendedGamesPopup : public Component {
public:
    Handle<Object> scrollContent, loadingImage, errorMessageText;
    Handle<ScrollViewVertScrollLocker> scrollLocker;
    Handle<RecommendedGameBanner> bannerTemplate;

    // `cache` also receives the pictures that are downloaded.
    void Init(Lang language, const List<Ref<RecommendedGameData>>& games,
              const Map<std::string, Ref<Sprite>>& cache);

    void OnCreated() override;

private:
    Routine GetTexture(std::string imageUrl, std::string link);
    void CreateBanner(const std::string& link, const Ref<Sprite>& picture);
    void RefreshVisibilities();

    Map<std::string, Ref<Sprite>> textureCache;
    int numTexturesGetting = 0, numBanners = 0;
};
