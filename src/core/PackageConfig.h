#pragma once

#include <string>

// Where the servers are. A build for players sets its own addresses here.
struct PackageConfig {
    static constexpr const char* host = "api.farm.example";  // always reached on HOST_PORT_HTTPS
    static constexpr const char* developHost = "api.develop.farm.example";
    static constexpr const char* localHost = "127.0.0.1";
    static constexpr const char* recommendedGameJsonUrl =
        "https://assets.farm.example:443/recommend-game/recommend-game.json";
    static constexpr const char* contentHost = "contents.farm.example";  // pages that the game shows
    static constexpr const char* developContentHost = "contents.develop.farm.example";
    // The game's page in the platform's store, where players write reviews. Without one, nobody is asked to.
    // Tests set one.
    static inline std::string storePage;
    // Whether the text `inquiry_url` leads to a form on which players can write to us. Without one, no button
    // offers it.
    static constexpr bool hasInquiryPage = false;
    static constexpr int HOST_PORT_HTTPS = 443, HOST_PORT_HTTP = 80, HOST_PORT_LOCAL = 8008;
};
