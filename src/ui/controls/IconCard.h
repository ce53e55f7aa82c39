#pragma once

#include "engine/base/Rect.h"
#include "engine/scene/Component.h"

class Image;

// Tells more about a picture: it stands beside, over or below it, never leaves the screen, and has its tip
// there. Where there is no room on its side, it takes another one.
class IconCard : public Component {
public:
    enum class Side { Beside, Above, Below } side = Side::Beside;  // beside: towards the roomier side
    Handle<Image> tip;
    float corner = 56;            // the tip keeps so far from the card's corners
    float top = 12, bottom = 12;  // the card does from the screen's edges, where a page has its bars

    void PointAt(const Object& icon, float gap = 8);
    void PointAt(Rect world, float gap);

    void OnCreated() override;

private:
    Rect Room() const;  // of the world, that can be seen well
    Vec2 FindWay(Rect target, Vec2 size, Rect room, float gap) const;
    void TurnTip(Vec2 way, Vec2 target);
    Vec2 drawnWay;     // towards the picture, as the card is drawn
    float tipOut = 0;  // from the card's edge to the tip's middle
};
