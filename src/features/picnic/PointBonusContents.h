#pragma once

#include "engine/scene/Component.h"

class BonusContent;
class Image;
class UiTextSetValueFromKey;

// All decos, or all dresses, that bring the same number of bonus points at a picnic, under that number.
class PointBonusContents : public Component {
public:
    Handle<Image> pointIcon;
    Handle<UiTextSetValueFromKey> bonusPointSegmentStartText;
    Handle<BonusContent> content;

    void Init(int point, bool isDeco);
};
