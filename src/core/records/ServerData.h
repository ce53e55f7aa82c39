#pragma once

#include <string>

#include "core/PackageConfig.h"

enum class Protocol : int { http, https };
enum class HostServerType : int { PACKAGE_CONFIG, DEVELOP, LOCAL, DUMMY };

// The chosen server. It is part of the local save, so the choice survives a restart.
struct ServerData {
    bool useDummy = false;  // start in offline mode
    Protocol protocol = Protocol::https;
    std::string recommendedGameJsonUrl = PackageConfig::recommendedGameJsonUrl;
    HostServerType hostServerType = HostServerType::PACKAGE_CONFIG;
    std::string developHostName = PackageConfig::developHost;
    int developPort = PackageConfig::HOST_PORT_HTTP;
    std::string localHostName = PackageConfig::localHost;
    int localPort = PackageConfig::HOST_PORT_LOCAL;

    std::string GetBaseURL() const;  // ends with a slash
};
