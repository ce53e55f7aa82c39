#include "scenes/RecommendedGamesManager.h"

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/ServerData.h"
#include "engine/base/Fields.h"
#include "net/NetworkManager.h"
#include "scenes/UiRecommendedGamesPopup.h"
#include "ui/popups/PopupManager.h"

COMPONENT(RecommendedGamesManager, Component)
FIELDS(RecommendedGamesManager, popupTemplate)
HANDLERS(RecommendedGamesManager, OnBtnRecommendedGames)

void RecommendedGamesManager::OnCreated() {
    object.show(!GameData::INSTANCE->localSaveData->serverData->recommendedGameJsonUrl.empty());
}

void RecommendedGamesManager::OnBtnRecommendedGames() {
    if (popup) return;
    popup = PopupManager::Instance()->CreatePopup(popupTemplate, true);
    if (requestingGameData) return;  // the answer to that request fills the popup
    if (recommendedGamesData)
        InitPopup();
    else
        RequestRecommendedGamesData();
}

void RecommendedGamesManager::RequestRecommendedGamesData() {
    requestingGameData = true;
    start(FetchGames());
}

Routine RecommendedGamesManager::FetchGames() {
    Reply<GetRecommendedGameListRes> games = NetworkManager::Instance()->GetRecommendedGamesList();
    co_await games;
    if (*games) recommendedGamesData = games->recommendGames;
    requestingGameData = false;
    InitPopup();
}

void RecommendedGamesManager::InitPopup() {
    if (!popup) return;
    popup->Init(UserDataManager::GetLang(),
                recommendedGamesData ? recommendedGamesData : List<Ref<RecommendedGameData>>(), textureCache);
}
