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

// A large look at something for sale: who plays with it on the farm, how many there are already, what may be
// in it. Only what there is to say can be seen.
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

    void Init(const PresentBoxItem& reward, int bonusAmount = 0);  // the bonus is part of the reward's amount
    void ShowArrangeDecos();
    void ShowPresentBoxDetailPopup();

private:
    void ShowDeco(int decoId);
    void ShowBox(int boxId);
    PresentBoxItem reward;
};
