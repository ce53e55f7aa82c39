#pragma once

#include "engine/scene/Component.h"

class BonusContent;
class Image;
class UiTextSetValueFromKey;

// All decos, or all dresses, that add the same to a picnic's points, under that number.
class PointBonusContents : public Component {
public:
    Handle<Image> pointIcon;
    Handle<UiTextSetValueFromKey> bonusPointSegmentStartText;
    Handle<BonusContent> content;

    void Init(int point, bool isDeco);
};
