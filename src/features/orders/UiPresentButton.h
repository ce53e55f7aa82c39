#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Image;
class UiBouncer;
struct Sprite;

// A place on the shelf for presents. A present that stands there hops now and then.
class UiPresentButton : public Component {
public:
    Handle<Image> imgPresent;
    Handle<UiBouncer> bouncer;
    Event<int> OnSelect;  // with the present's id

    void Init(int presentId, Ref<Sprite> sprite);  // PresentShelf::EMPTY and no sprite: an empty place
    void Appear();                                 // animates a new present
    int presentId() const { return id; }
    bool isSelected() const;
    void Deselect();

    void OnBtnSelect();
    void OnStateEnter(int state);

private:
    int id = -1;
};
