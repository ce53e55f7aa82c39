#pragma once

#include <string>

#include "engine/base/List.h"
#include "engine/base/Map.h"

// Another game of the maker, as the menu page shows it. Links are by language: "en", "ja" or "zhTw".
struct RecommendedGameData {
    Map<std::string, std::string> link;
    Map<std::string, std::string> imageLink;
    std::int64_t updatedAt = 0;
};
struct GetRecommendedGameListRes {
    List<Ref<RecommendedGameData>> recommendGames;
};
