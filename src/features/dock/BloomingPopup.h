#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class UiBouncer;
struct Sprite;

// The reward that a ship has brought, in the dock's popup. It bobs over the ship until the player takes it.
class BloomingPopup : public Component {
public:
    Event<> onTouchedEvent;
    Handle<Image> itemImage;
    Handle<Text> itemCountText;
    Handle<UiBouncer> bouncer;

    void Init(const Ref<Sprite>& picture, const std::string& count);
    void OnTouched() { onTouchedEvent.raise(); }
};
