#pragma once

#include <string>

#include "engine/scene/Component.h"

class Image;
struct Sprite;

// The picture of a game, which opens its page in the store.
class RecommendedGameBanner : public Component {
public:
    Handle<Image> picture;
    void Init(const std::string& link, const Ref<Sprite>& banner);
    void OpenLinkUrl();

private:
    std::string linkUrl;
};
