#pragma once

#include "engine/base/Map.h"
#include "engine/scene/Component.h"
#include "net/RecommendedGames.h"

class UiRecommendedGamesPopup;
struct Sprite;

// A button that shows the maker's other games, where a list of them exists. It keeps the list and the banners
// for the next time.
class RecommendedGamesManager : public Component {
public:
    Handle<UiRecommendedGamesPopup> popupTemplate;

    void OnBtnRecommendedGames();

    void OnCreated() override;

private:
    void RequestRecommendedGamesData();
    Routine FetchGames();
    void InitPopup();

    Map<std::string, Ref<Sprite>> textureCache;  // by address
    Handle<UiRecommendedGamesPopup> popup;
    bool requestingGameData = false;
    List<Ref<RecommendedGameData>> recommendedGamesData = nullptr;  // null until the list has arrived
};
