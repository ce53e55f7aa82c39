#pragma once

#include "engine/scene/Component.h"

class UiOneOf;

// The harbour's place on the menu page: a lock until the pier is open.
class HarbourPlace : public Component {
public:
    Handle<UiOneOf> tile;  // Open or Locked
    void OnUpdate() override;
};
