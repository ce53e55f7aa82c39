#pragma once

#include "core/records/ProductionData.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Image;

// The bubble over a building that shows the finished products there: one picture for each kind.
class ProductionCompleteArea : public Component {
public:
    Handle<Image> iconTemplate;

    void Show(const List<int>& showcase);  // hidden while nothing is ready

private:
    struct Icon {
        int itemId = 0;
        Handle<Image> image;
    };
    List<Icon> icons;
    Tween bobbing;
};
