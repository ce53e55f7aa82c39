#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class Text;

// After a click, the label of its object's button says for a moment what was done, such as "Copied".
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
