#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// The row of charms on the album's upper or lower edge. Their order changes each time the album opens, and
// they turn with the large card.
class UiAlbumHeaderFooter : public Component {
public:
    float iconRotateDelay = 0.5f, rotationTime = 1;
    Handle<Object> charms;

    void StartIconRotationTweens(float angle);

    void OnCreated() override;

private:
    Tween turning;
};
