#pragma once

#include "engine/scene/Component.h"

class Text;
class UiAmountPicker;
class UiButton;
class UiTextCountIcon;
struct FarmBackground;
struct ItemSale;

// Below the icon of an item: how many to give away, and what they bring; or the way to another view of the
// farm. What nobody takes is only described.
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

    void Refresh();  // the player has other counts now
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
