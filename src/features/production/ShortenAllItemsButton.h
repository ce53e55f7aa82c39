#pragma once

#include "engine/scene/Component.h"

class ProductionDecoObject;

// On the panel of a kitchen or barn during a festival: a video finishes all that is being made there.
// It shows while something is being made there and a video is left for today.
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
