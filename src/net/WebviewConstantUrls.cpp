/*
 * Puts together the address of a page from the server in use, the page, the platform and the
 * language. Each helper gives one part, without slashes at its ends, and `getUrl` adds them.
 * Privacy on iOS in Japanese gives the path /abouts/privacy-policy/ios/ja/index.html.
 */
#include "net/WebviewConstantUrls.h"

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/services/DeviceInfo.h"

namespace {

std::string baseUrl() {
    // Neither pointer is checked, so the local save data must be loaded before an address is asked
    // for.
    const ServerData& server = *GameData::INSTANCE->localSaveData->serverData;
    switch (server.hostServerType) {
        case HostServerType::LOCAL:  // serves its pages on the port after its own
            // A game server on port 8080 has its pages on 8081, without encryption.
            return "http://" + server.localHostName + ":" + std::to_string(server.localPort + 1);
        case HostServerType::DEVELOP:
            return std::string("https://") + PackageConfig::developContentHost + ":443";
        default: return std::string("https://") + PackageConfig::contentHost + ":443";
    }
}

std::string pageName(WebviewConstantUrls::About page) {
    switch (page) {
        case WebviewConstantUrls::About::LEGAL_SPECIFIED_COMMERCE: return "legal-specified-commerce";
        case WebviewConstantUrls::About::LEGAL_PAYMENT_SERVICES: return "legal-payment-services";
        case WebviewConstantUrls::About::RIGHTS: return "rights";
        case WebviewConstantUrls::About::PRIVACY_POLOCY: return "privacy-policy";
        // TERMS has no case of its own and comes through here.
        default: return "terms";
    }
}

std::string platformName() {
    switch (service<DeviceInfo>().OS()) {
        case Platform::Mac: return "mac";
        case Platform::Windows: return "win";
        case Platform::iOS: return "ios";
        case Platform::Android: return "android";
        default: return "linux";
    }
}

std::string languageName() {
    Lang lang = UserDataManager::GetLang();
    // Languages other than these two get the English page.
    return lang == Lang::JA ? "ja" : lang == Lang::ZH_TW ? "zh-tw" : "en";
}

}  // namespace

std::string WebviewConstantUrls::getUrl(About page) {
    return baseUrl() + "/abouts/" + pageName(page) + "/" + platformName() + "/" + languageName() +
           "/index.html";
}
