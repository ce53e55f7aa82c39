#pragma once

#include "engine/scene/Component.h"

class UiOneOf;

// The harbour's tile on the menu page, which shows a lock until the dock is open.
class HarbourPlace : public Component {
public:
    Handle<UiOneOf> tile;  // Open or Locked
    void OnUpdate() override;
};
