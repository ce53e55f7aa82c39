#pragma once

#include "engine/scene/Component.h"

class UiPopupScript;

// Opens a popup that needs nothing else, such as a word of help.
class PopupLink : public Component {
public:
    Handle<UiPopupScript> popup;  // its template
    void Open();
};
