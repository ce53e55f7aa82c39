#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Text;
class UiButton;
class UiDressupItemIcon;
class UiTextTimeProgress;

// Beside the touched dress: put it on or take it off. A second look, for one that can't be worn yet, has the
// ways to get it instead.
class UiDressUpDetailsPanel : public Component {
public:
    Handle<UiDressupItemIcon> dress;
    Handle<Text> name, message, yesLabel;     // the last only where it can be worn
    Handle<UiButton> rentalButton;            // these two only where it can't
    Handle<UiTextTimeProgress> rentalExpiry;  // for how long it is still rented

    void Init(int charaDressId, const Action<>& yesCallBack);
    int CharaDressID() const;
    void OnYes() { onYes(); }
    void GotoDressUpShop();
    void CreateRentalPopup();

private:
    Action<> onYes;
};
