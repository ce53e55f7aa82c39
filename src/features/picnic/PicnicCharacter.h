#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Canvas;
class Image;
class UiButton;
class UiPicnicEventPopup;
class UiTextCountTotal;
struct PicnicOrder;

// One of the characters at the picnic, with a wish over the head until it is served.
class PicnicCharacter : public Component {
public:
    int charaId = 0;
    List<Handle<Object>> beforeObjects, afterObjects;  // shown until the character is served, and after that
    Handle<Image> beforeSprite, afterSprite;
    Handle<Image> itemIcon;
    Handle<UiTextCountTotal> uiTextCount;
    Handle<Object> checkSprite;  // shown while the player has enough of the wished item

    void Init();
    void SetDeliverItem();  // shows the wish, and how much of it the player has
    void OnCharacterTap();

    // ---- Fades the character out, and back in with the state that it has by then
    void Fade();
    bool ClearState();    // begins anew with the current wish; false if there is none
    bool CompleteFade();  // ends a fade at once; false if there is none
    bool IsFading() const { return fadeSequence.running(); }
    bool IsDelivered() const { return isServed; }

private:
    Handle<UiPicnicEventPopup> Picnic() const;
    void TakePlace();
    void RefreshCharacterState();
    bool FindOrder();
    bool IsOver() const;  // whether the picnic is over; if so, tells the player
    void Deliver();
    void Reload();

    Ref<PicnicOrder> picnicOrder;
    Tween fadeSequence;
    bool isServed = false;
};
