#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "features/garden/SecretFieldManager.h"

class Image;
class Text;
class UiButton;

// Asks how a seed shall be sown: with fertiliser that the player has, with fertiliser for jewels, or without.
class SelectFertiliserCostDialogPopup : public Component {
public:
    Handle<UiButton> useJewelButton, useFertiliserItemButton;
    Handle<Text> jewelCostText, itemCountText;
    Handle<Object> itemCount;
    Handle<Image> seedImage;

    // `jewelsForSeed`: what the seed itself costs, besides the fertiliser.
    void Init(int seedItemId, int jewelsForSeed, const Action<Fertiliser>& onChosen);

    void OnUseJewel() { Choose(Fertiliser::Jewels); }
    void OnUseItem() { Choose(Fertiliser::Item); }
    void OnNotUse() { Choose(Fertiliser::None); }

private:
    void Choose(Fertiliser fertiliser);
    Action<Fertiliser> chosen;
};
