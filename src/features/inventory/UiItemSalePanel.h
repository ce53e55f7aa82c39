#pragma once

#include "engine/scene/Component.h"

class Text;
class UiAmountPicker;
class UiButton;
class UiTextCountIcon;
struct FarmBackground;
struct ItemSale;

// The panel beside an item's card: sells or exchanges the item, leads to the boosts, or changes the
// farm's view. Other items are only described.
class UiItemSalePanel : public Component {
public:
    Handle<Text> itemName, itemDetails;
    Handle<UiAmountPicker> amount;
    Handle<Object> saleGroup;
    Handle<UiTextCountIcon> txtCountSellPrice;
    Handle<UiButton> btnSell, btnUse, btnChangeBackground;
    Handle<Text> txtChangeBackground;
    float heightWithoutSale = 0;

    void Init(int itemId);

    void Refresh();  // after the player's counts have changed
    void RefreshSellPrice();
    void OnBtnSell();
    void OnBtnUse();
    void OnBtnChangeBackground();

private:
    void MakeRoomForUse();
    void ShowBackground(const FarmBackground& background);
    void ShowSale(const ItemSale& sale);
    int MostToSell(const ItemSale& sale) const;
    int itemId = 0;
};
