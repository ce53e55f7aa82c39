#pragma once

#include <cstdint>

#include "engine/base/Color.h"
#include "engine/touch/Touchable.h"

class IconDetails;
class Image;
struct Sprite;

// A picture of a thing. Held, it tells about the thing in a bubble, until it is let go or dragged away. A
// list that takes the presses itself passes them on with OnPointerDown and OnPointerUp.
class UiItemIcon : public Touchable {
public:
    // Which bubble: none, where it comes from, a recipe, what an animal gives, a tree's fruit, a garden's
    // seed.
    enum class IconType { None, Default, ProductionItem, HusbandryItem, TreeItem, SeedItem };
    IconType iconType = IconType::None;
    Handle<Image> iconImage;
    bool touchEnable = true;
    std::int64_t harvestTime = 0;  // from when on a tree's fruit can be picked

    void SetItemId(int id, bool setSprite = true);
    int GetItemId() const { return itemId; }
    void SetIconType(IconType type);
    void SetTouchEnable(bool enable);
    void SetSprite(const Ref<Sprite>& sprite);
    void SetColor(Color color);
    void SetHideIcon(bool hide);  // hides the picture, but keeps its room

    void OnPointerDown();
    void OnPointerUp() { DestroyPopup(); }
    void DestroyPopup();

    bool Takes(Kind kind) const override;
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnCreated() override { RefreshTouchable(); }
    void OnDisabled() override { DestroyPopup(); }

private:
    void RefreshTouchable();
    int itemId = 0;
    Handle<IconDetails> infoPopup;
};
