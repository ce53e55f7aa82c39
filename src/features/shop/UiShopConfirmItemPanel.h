#pragma once

#include "core/records/PresentBoxItem.h"
#include "engine/scene/Component.h"

class Image;
class PicnicMark;
class Text;
class UiArrangeMeter;
class UiCharIcons;
class UiPresentDetailsPanel;
class UiTextSetValueFromKey;

// Describes something for sale: which characters use it on the farm, how many the player has, what may be in
// it. Parts that don't apply are hidden.
class UiShopConfirmItemPanel : public Component {
public:
    Handle<Image> icon, rarityIcon;
    Handle<Text> itemName, itemGuide, amountText, haveCount;
    Handle<UiTextSetValueFromKey> bonus;  // may be none
    Handle<Object> soundMark;
    Handle<PicnicMark> picnicMark;
    Handle<UiCharIcons> charIcons;
    Handle<Object> arrangeRow, showArrangeButton;
    Handle<UiArrangeMeter> arrangeMeter;
    Handle<UiPresentDetailsPanel> presentDetails;

    void Init(const PresentBoxItem& reward, int bonusAmount = 0);  // `bonusAmount`: free jewels on top
    void ShowArrangeDecos();
    void ShowPresentBoxDetailPopup();

private:
    void ShowDeco(int decoId);
    void ShowBox(int boxId);
    PresentBoxItem reward;
};
