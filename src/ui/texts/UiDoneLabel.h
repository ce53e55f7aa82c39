#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class Text;

// Lets the button of its object say for a moment that it was done, where nothing else shows it: "Copied".
class UiDoneLabel : public Component {
public:
    Handle<Text> label;
    std::string doneKey = "common_copied";
    float seconds = 1.5f;

    void OnCreated() override;

private:
    Routine Say();
    Routine saying;
};
