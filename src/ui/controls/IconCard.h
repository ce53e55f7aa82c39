#pragma once

#include "engine/base/Rect.h"
#include "engine/scene/Component.h"

class Image;

// A card with details about a picture, to which its tip points. It stands on the given `side` of the picture,
// or on another one where that has no room, and never leaves the screen.
class IconCard : public Component {
public:
    enum class Side { Beside, Above, Below } side = Side::Beside;  // beside: towards the roomier side
    Handle<Image> tip;
    float corner = 56;            // the tip keeps so far from the card's corners
    float top = 12, bottom = 12;  // the card's distance from the screen's edges, where pages have bars

    void PointAt(const Object& icon, float gap = 8);
    void PointAt(Rect world, float gap);

    void OnCreated() override;

private:
    Rect Room() const;  // the part of the world in which the card may stand
    Vec2 FindWay(Rect target, Vec2 size, Rect room, float gap) const;
    void TurnTip(Vec2 way, Vec2 target);
    Vec2 drawnWay;     // where the tip points in the template
    float tipOut = 0;  // from the card's edge to the tip's middle
};
