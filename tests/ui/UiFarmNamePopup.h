#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class TextField;

// Lets the player give the farm a name.
class UiFarmNamePopup : public Component {
public:
    Handle<TextField> field;
    Action<std::string> onNamed;

    void OnClickOK();

private:
    Routine Save();
};
