#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Image;
class Text;
struct Sprite;

// A card's place in the album. A card that the player has is taped in, a little askew, and opens when it is
// touched; the place of a missing card tells how to get the card.
class UiAlbumButton : public Component {
public:
    Handle<Image> imgThumb, tape;
    Handle<Object> newMark;
    Handle<Text> hint;
    List<Ref<Sprite>> tapes;
    List<float> angles;
    Event<int> OnClick;  // with the card's id

    void Init(int cardId, bool isOwned, bool isNew);
    void Click() { OnClick.raise(cardId); }
    int CardId() const { return cardId; }

private:
    int cardId = 0;
};
