#pragma once

#include "engine/scene/Component.h"

class ProductionDecoObject;

// In the popup of a kitchen or an animal house during a festival: a video finishes all that is being made
// there. It shows while something is being made there and this kind of building has a video left for today.
class ShortenAllItemsButton : public Component {
public:
    void SetUp(const Handle<ProductionDecoObject>& its);
    void Refresh();
    void OnClick();

private:
    bool IsOffered() const;
    void Shorten();
    Handle<ProductionDecoObject> facility;
};
