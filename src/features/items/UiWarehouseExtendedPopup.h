#pragma once

#include "engine/scene/Component.h"

class Text;
class WarehouseExtendedResultContent;

// The next level of the warehouse: how much room it gives, and the hammers that it takes.
class UiWarehouseExtendedPopup : public Component {
public:
    static void Create();  // or says that the warehouse can't grow further

    Handle<Text> beforeText, afterText, beforeLevelText, afterLevelText;
    Handle<Text> hammerCountText, hammerPriceText;
    Handle<WarehouseExtendedResultContent> resultContent;

    void Extended();  // takes the hammers and enlarges the warehouse
    void OpenWarehouseLevelPopup();
    void OnUiItemCountChange();

    void OnCreated() override;

private:
    void ShowResult();
};
