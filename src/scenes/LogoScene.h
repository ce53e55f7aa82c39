#pragma once

#include "engine/scene/Component.h"

// Shows the logo while the device settles, then opens the title.
class LogoScene : public Component {
public:
    void OnStarted() override;
    void OnClick();  // goes on to the title at once

private:
    Routine ShowLogo();
    Routine OpenTitle();
};
