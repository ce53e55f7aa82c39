#include "farm/grid/BackgroundPicture.h"

Ref<Sprite> backgroundPicture(const std::string& kind, int background, const std::string& which) {
    Ref<Sprite> found = findSprite(kind + "_" + std::to_string(background) + which);
    return found ? found : sprite(kind + "_1" + which);
}
