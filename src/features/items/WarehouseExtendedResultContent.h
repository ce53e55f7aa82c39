#pragma once

#include "engine/scene/Component.h"

class Text;

// Goes into the message after an expansion: how much room there is now.
class WarehouseExtendedResultContent : public Component {
public:
    Handle<Text> afterText;
    void SetUp(int capacity);
};
