#pragma once

#include <string>

// The pages about the game and the law, which exist for each platform and language.
struct WebviewConstantUrls {
    enum class About { TERMS, LEGAL_SPECIFIED_COMMERCE, LEGAL_PAYMENT_SERVICES, RIGHTS, PRIVACY_POLOCY };
    static std::string getUrl(About page);
};
