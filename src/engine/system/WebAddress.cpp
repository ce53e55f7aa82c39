#include "engine/system/WebAddress.h"

#include <curl/curl.h>

#include <algorithm>
#include <memory>

static std::string partOf(CURLU* address, CURLUPart part) {
    char* found = nullptr;
    if (curl_url_get(address, part, &found, 0) != CURLUE_OK) return "";
    std::string text = found;
    curl_free(found);
    return text;
}

WebAddress::WebAddress(const std::string& text, const std::string& page) {
    std::unique_ptr<CURLU, void (*)(CURLU*)> address(curl_url(), curl_url_cleanup);
    if (!page.empty() && curl_url_set(address.get(), CURLUPART_URL, page.c_str(), 0) != CURLUE_OK) return;
    if (curl_url_set(address.get(), CURLUPART_URL, text.c_str(), 0) != CURLUE_OK) return;
    std::string scheme = partOf(address.get(), CURLUPART_SCHEME);
    if (scheme != "http" && scheme != "https") return;
    url = partOf(address.get(), CURLUPART_URL);
    host = partOf(address.get(), CURLUPART_HOST);
    std::transform(host.begin(), host.end(), host.begin(), [](unsigned char c) { return std::tolower(c); });
}
