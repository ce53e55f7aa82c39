#pragma once

#include "farm/panels/DecoPanel.h"

class CropDecoObject;
class PictureCard;
struct ProductionItem;

// What can be planted in the touched field. Each seed costs some coins.
class SeedPanel : public DecoPanel {
public:
    Handle<PictureCard> cardTemplate;
    Handle<Object> cards;

    void SetUp(const Handle<DecoObject>& deco) override;

private:
    void Plant(const Ref<ProductionItem>& seed);
    Handle<DecoObject> field;
};
