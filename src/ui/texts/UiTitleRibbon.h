#pragma once

#include "engine/scene/Component.h"

class Text;

// The ribbon behind a title: without a title it can't be seen.
class UiTitleRibbon : public Component {
public:
    Handle<Text> title;
    void OnLateUpdate() override;
};
