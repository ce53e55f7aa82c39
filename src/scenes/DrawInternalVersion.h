#pragma once

#include <string>

#include "engine/scene/Component.h"

class Text;

// Ten taps on the title's lettering show the build's exact version, for players who report a problem. On a
// desktop, they show "EDITOR/PC" instead.
class DrawInternalVersion : public Component {
public:
    Handle<Text> internalVersionText;
    int maxLimitCount = 9;  // taps that show nothing yet

    void DisplayInternalVersion();
    static std::string GetVersionCode();

private:
    int touchCount = 0;
};
