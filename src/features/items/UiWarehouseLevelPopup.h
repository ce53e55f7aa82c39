#pragma once

#include "engine/scene/Component.h"

class Text;

// Where the room of the warehouse comes from: its level, and videos.
class UiWarehouseLevelPopup : public Component {
public:
    Handle<Text> warehouseLevelText, warehouseLimitedCountText, warehouseBaseCountText;
    Handle<Text> warehouseLookingVideoCountText;
    void OnCreated() override;
};
