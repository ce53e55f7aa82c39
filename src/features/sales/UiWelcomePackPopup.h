#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class UiImageText;
class UiTextTimeProgress;
struct Sprite;

// Shows what is in a pack for new players. Opened from the shop, it sells the pack; otherwise it only
// announces it.
class UiWelcomePackPopup : public Component {
public:
    // Opens once the popups before it have closed. Without `onBtnOk` the button just closes it.
    static Handle<UiWelcomePackPopup> CreateWelcomePackPopup(int packageId, const Action<int>& onBtnOk = {});

    Handle<Text> title, okText;
    Handle<Image> imgTop;
    Handle<UiTextTimeProgress> txtRemainingTime;
    Handle<Object> amountsParent, pretend;  // `pretend` says that no real money is charged
    Handle<UiImageText> iconAmount;         // a template

    void OnClickOk();
    void Close();

private:
    void Init(int packageId, const Action<int>& onBtnOk);
    void ShowContents();
    void AddRow(const Ref<Sprite>& icon, const std::string& amount);
    void SpreadFewRows();
    int id = 0;
    Action<int> onBtnOk;
};
