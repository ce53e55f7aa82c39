#pragma once

#include "engine/scene/Component.h"

class PopUpTextChangeMargin;

// Gives several texts the same margins.
class BulkChangeMargins : public Component {
public:
    List<Handle<PopUpTextChangeMargin>> popUpTextChangeMargins;
    float textLeft = 0, textTop = 0, textRight = 0, textBottom = 0;
    void OnStarted() override;
};
