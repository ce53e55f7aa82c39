#pragma once

#include "engine/scene/Component.h"

class Text;

// The ribbon behind a title: without a title it can't be seen, nor while the title of another popup lies on
// it or close to it.
class UiTitleRibbon : public Component {
public:
    Handle<Text> title;
    void OnLateUpdate() override;

private:
    float Crowding() const;  // 0 to 1, as that popup fades in and out
};
