#include "scenes/RecommendedGameBanner.h"

#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/draw/Image.h"
#include "engine/system/Device.h"
#include "engine/system/WebAddress.h"

COMPONENT(RecommendedGameBanner, Component)
FIELDS(RecommendedGameBanner, picture)
HANDLERS(RecommendedGameBanner, OpenLinkUrl)

void RecommendedGameBanner::Init(const std::string& link, const Ref<Sprite>& banner) {
    linkUrl = link;
    picture->sprite = banner;
}

void RecommendedGameBanner::OpenLinkUrl() {
    if (WebAddress(linkUrl))
        openAddress(linkUrl);
    else
        logWarning("the list of games has a link that is no web page: " + linkUrl);
}
