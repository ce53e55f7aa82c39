#pragma once

#include "farm/panels/DecoPanel.h"

class PictureCard;

// The decos that the player has in stock. A tap on one takes it to the farm.
class DecoStockPanel : public DecoPanel {
public:
    Handle<PictureCard> cardTemplate;
    Handle<Object> list, cards, emptyNote;

    void OnCreated() override;

private:
    void Take(int decoId);
};
