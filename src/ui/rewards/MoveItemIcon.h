#pragma once

#include "app/SE_TRACK.h"
#include "engine/scene/Component.h"
#include "ui/rewards/MoveIconType.h"

class Image;
class Text;
struct Sprite;

// How each kind of reward looks in flight, and how it sounds when it arrives.
struct MoveIconLook {
    MoveIconType type = MoveIconType::Invalid;
    std::string picture;  // with a "_" at its end, the id follows
    float size = 0;       // of the picture's longer side
    SE_TRACK sound = SE_TRACK::NONE;
};

// One flying reward: its picture and, below it, how many there are.
class MoveItemIcon : public Component {
public:
    Handle<Image> picture;
    Handle<Text> numText;
    List<MoveIconLook> looks;

    void SetType(MoveIconType type, int itemId = 0);
    void SetSprite(Ref<Sprite> sprite, int order);
    void SetSortingOrder(int order);
    void SetItemNum(int amount);
    Vec2 GetSize() const;
    MoveIconType GetIconType() const { return iconType; }
    void PlaySE() const;

private:
    const MoveIconLook* Look() const;
    MoveIconType iconType = MoveIconType::Invalid;
};
