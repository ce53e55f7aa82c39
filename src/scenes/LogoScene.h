#pragma once

#include "engine/scene/Component.h"

// Shows the logo while the device settles, then opens the title.
class LogoScene : public Component {
public:
    void OnStarted() override;
    void OnClick();  // the impatient go on at once

private:
    Routine ShowLogo();
    Routine OpenTitle();
};
