#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Image;
class Text;
struct Sprite;

// Base of the cards of decos and items on the items page (UiItemArea): a picture to touch, mostly with a
// count.
class ThingCard : public Component {
public:
    Handle<Image> picture;
    Handle<Text> countText;      // may be none
    Action<int> OnPointerClick;  // with its id

    int id() const { return ownId; }
    int count() const { return ownCount; }
    void AddToCount(int amount) { SetCount(ownCount + amount); }
    void OnPointerClickInternal() { OnPointerClick(ownId); }

protected:
    void Init(int id, int count, const Ref<Sprite>& sprite, const Action<int>& onPointerClick);
    virtual void SetCount(int count);  // a count of 0 makes the picture pale

private:
    int ownId = 0, ownCount = 0;
};
