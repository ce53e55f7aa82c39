#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Collider;
class FlowerCareAnimation;
class Image;
class SecretFieldEmotionBalloon;
class UiButton;
struct SecretGarden;

// A flowerbed of the garden, with what grows in it.
class SecretField : public Component {
public:
    Handle<UiButton> touchAreaButton;
    Handle<Collider> seedPlace;  // enabled while a seed can be dropped here
    Handle<Image> secretFlowerImage;
    Handle<Object> glow, ready, invitation, visitorPlace;
    Handle<Object> emotionLayer;  // this bed's own, drawn over all beds and visitors
    Handle<SecretFieldEmotionBalloon> emotionBalloonTemplate;
    std::int64_t nextWateringAt = 0;  // when a visitor waters this bed; 0: not planned yet

    void Setup(int index, const Action<>& onClick);
    int Index() const { return secretFieldIndex; }
    // This bed's record. Don't keep it: answers of the server replace it.
    Ref<SecretGarden> Garden() const;
    void RefreshFlower();
    void InviteSeed(bool isAnyHeld);  // highlights the bed if it is empty and a seed is held
    void ShowEmotionBalloon();
    // If the same animation is still playing, only its sound starts again.
    void Play(const Handle<FlowerCareAnimation>& animation);

private:
    int secretFieldIndex = 0;
};
