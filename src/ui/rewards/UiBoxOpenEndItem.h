#pragma once

#include "engine/scene/Component.h"
#include "ui/rewards/BoxOpenItem.h"

class Image;
class Text;
class UiFader;
class UiImageSizeEnforcer;

// A tile with one thing out of a box, for the view of all of them at the end.
class UiBoxOpenEndItem : public Component {
public:
    Handle<UiImageSizeEnforcer> imgIcon;
    Handle<Image> imgRarityIcon;
    Handle<Object> newIcon;
    Handle<UiFader> bgFlash;
    Handle<Text> txtAmount;
    void Init(const BoxOpenItem& item);
    static void ShowAmount(Text& label, const BoxOpenItem& item);  // hides the label if the amount is 1
};
