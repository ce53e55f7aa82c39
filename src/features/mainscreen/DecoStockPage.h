#pragma once

#include "engine/scene/Component.h"

class PictureCard;

// The decos that the player has in stock. A tap on one takes it to the farm.
class DecoStockPage : public Component {
public:
    Handle<PictureCard> cardTemplate;
    Handle<Object> cards, emptyNote;

    void Refresh();
    void OnStarted() override { Refresh(); }
};
