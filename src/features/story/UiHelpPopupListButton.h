#pragma once

#include "engine/scene/Component.h"

class Image;
class Text;

// Opens a help again. Its picture is that of the first page.
class UiHelpPopupListButton : public Component {
public:
    int helpPopId = 0;
    Handle<Text> text;
    Handle<Image> picture;

    // If `pullLabelFromLocalize` is false, the button shows the label's key.
    void SetButtonIdAndTitle(int id, bool pullLabelFromLocalize);
    void onClickIndicationHelpPopUp();
};
