#pragma once

#include "engine/scene/Component.h"

class Image;
class RarityOdds;
class Text;
class UiTextSetValueFromKey;
struct Box;

// What may be in a present box: how many decorations, how likely each rarity is, and what else.
class UiPresentBoxOddsPopup : public Component {
public:
    Handle<Text> title, decoCount, itemOdds;
    Handle<Image> picture;
    Handle<RarityOdds> withPromiseRarityOdds, noPromiseRarityOdds;
    Handle<UiTextSetValueFromKey> noPromiseOddsText;

    void Init(int boxId);

private:
    static std::string CountsOf(const Box& box);
    static std::string ItemsOf(const Box& box);
};
