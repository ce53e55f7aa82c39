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
    Handle<Collider> seedPlace;  // can be found while a seed may fall here
    Handle<Image> secretFlowerImage;
    Handle<Object> glow, ready, invitation, visitorPlace;
    Handle<Object> emotionLayer;  // over all beds and visitors
    Handle<SecretFieldEmotionBalloon> emotionBalloonTemplate;
    std::int64_t nextWateringAt = 0;

    void Setup(int index, const Action<>& onClick);
    int Index() const { return secretFieldIndex; }
    Ref<SecretGarden> Garden() const;  // as it is now: an answer of the server brings a new one
    void RefreshFlower();
    void InviteSeed(bool isAnyHeld);  // if it is empty
    void ShowEmotionBalloon();
    void Play(const Handle<FlowerCareAnimation>& animation);  // one of each at a time

private:
    int secretFieldIndex = 0;
};
