#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// The charms on the upper or lower edge of the album: each time others come first, and they turn with the
// card.
class UiAlbumHeaderFooter : public Component {
public:
    float iconRotateDelay = 0.5f, rotationTime = 1;
    Handle<Object> charms;

    void StartIconRotationTweens(float angle);

    void OnCreated() override;

private:
    Tween turning;
};
