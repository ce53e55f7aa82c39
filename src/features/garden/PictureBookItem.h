#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Image;
class UiButton;
struct Sprite;

// A form of a flower in the picture book: a secret until the player has grown it. A present over its corner
// waits to be taken.
class PictureBookItem : public Component {
public:
    Ref<Sprite> secretFrameSprite;
    Handle<Image> frameImage, secretFlowerImage;
    Handle<UiButton> touchAreaButton;
    Handle<Object> imgRewardBadge;

    void ShowAsSecret();
    void ShowFlower(int secretFlowerId);
    void SetClickListener(const Action<>& action);  // replaces the one before
    int Id() const { return id; }
    void ShowSecretFlowerFormObservationPopup();

private:
    int id = 0;
};
