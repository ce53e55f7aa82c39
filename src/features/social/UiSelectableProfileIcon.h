#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Image;
class UiFader;

// A portrait to choose from. One that the player hasn't looked at yet is marked as new.
class UiSelectableProfileIcon : public Component {
public:
    Handle<Image> icon;
    Handle<Object> imgHighlight;
    Handle<UiFader> newIcon;
    Event<int> onTouch;

    void Init(int id);
    int GetId() const { return id; }
    bool isNew() const;
    void SetNewTextVisible(bool value);
    void OnTouched() { onTouch.raise(id); }

private:
    int id = 0;
};
