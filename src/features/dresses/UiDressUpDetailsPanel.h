#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Text;
class UiButton;
class UiDressupItemIcon;
class UiTextTimeProgress;

// The panel beside a touched dress, to put it on or take it off. For dresses that can't be worn there is
// another template, with the ways to get them.
class UiDressUpDetailsPanel : public Component {
public:
    Handle<UiDressupItemIcon> dress;
    Handle<Text> name, message, yesLabel;     // yesLabel: hidden if the dress can't be worn
    Handle<UiButton> rentalButton;            // only in the template for dresses that can't be worn
    Handle<UiTextTimeProgress> rentalExpiry;  // the time until a rental ends

    void Init(int charaDressId, const Action<>& yesCallBack);
    int CharaDressID() const;
    void OnYes() { onYes(); }
    void GotoDressUpShop();
    void CreateRentalPopup();

private:
    Action<> onYes;
};
