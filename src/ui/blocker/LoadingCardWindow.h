#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;
struct Sprite;

// One of the album's cards with its name, to look at while the game loads. The template's own card shows for
// players without cards, and as long as the cards' pictures aren't downloaded.
class LoadingCardWindow : public Component {
public:
    Handle<Text> txtTitle;
    Handle<Image> imgCard;
    int originalCardId = 0;  // the card that the template shows

    void ShowCard(int id);
    void ShowOriginalCard();

    void OnCreated() override;

private:
    void Init(int id, const Ref<Sprite>& picture);
    Ref<Sprite> originalSprite;
};
