#include "core/records/ServerData.h"

#include "engine/base/Fields.h"

FIELDS(ServerData, useDummy, protocol, recommendedGameJsonUrl, hostServerType, developHostName, developPort,
       localHostName, localPort)

std::string ServerData::GetBaseURL() const {
    std::string host = PackageConfig::host;
    int port = PackageConfig::HOST_PORT_HTTPS;
    if (hostServerType == HostServerType::DEVELOP) {
        host = developHostName;
        port = developPort;
    }
    if (hostServerType == HostServerType::LOCAL) {
        host = localHostName;
        port = localPort;
    }
    return (protocol == Protocol::http ? "http" : "https") + ("://" + host) + ":" + std::to_string(port) +
           "/";
}
