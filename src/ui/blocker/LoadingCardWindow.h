#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct Sprite;

// One of the album's cards with its name, to look at while the game loads. The one of the template shows when
// there is no other, or its picture hasn't been downloaded yet.
class LoadingCardWindow : public Component {
public:
    Handle<Text> txtTitle;
    Handle<Image> imgCard;
    int originalCardId = 0;  // of the template's picture

    void ShowCard(int id);
    void ShowOriginalCard();

    void OnCreated() override;

private:
    void Init(int id, const Ref<Sprite>& picture);
    Ref<Sprite> originalSprite;
};
