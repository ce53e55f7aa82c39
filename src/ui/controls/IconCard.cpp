#include "ui/controls/IconCard.h"

#include <algorithm>
#include <cmath>

#include "app/ScreenUtil.h"
#include "engine/base/Fields.h"
#include "engine/draw/DrawnScene.h"
#include "engine/draw/Image.h"

COMPONENT(IconCard, Component)
FIELDS(IconCard, side, tip, corner, top, bottom)
NAMES(IconCard::Side, Beside, Above, Below)

static constexpr Vec2 toLeft{-1, 0}, toRight{1, 0}, upwards{0, 1}, downwards{0, -1};

static float along(Vec2 way, Vec2 distance) { return distance.x * way.x + distance.y * way.y; }

void IconCard::OnCreated() {
    drawnWay = side == Side::Above ? downwards : side == Side::Below ? upwards : toLeft;
    Vec2 middle = object.toOwn(tip->object.toWorld(tip->extent().center()));
    Rect card = object.rect();
    tipOut = along(drawnWay, middle - card.center()) - std::abs(along(drawnWay, card.size / 2));
}

Rect IconCard::Room() const {
    constexpr float SIDES = 12;
    Rect safe = ScreenUtil::SAFE_RECT;
    safe = {safe.min + Vec2{SIDES, bottom}, safe.size - Vec2{SIDES * 2, top + bottom}};
    auto camera = DrawnScene::current().cameraOf(object);
    if (!camera) return safe;
    Vec2 from = camera->toWorld(safe.min);
    return {from, camera->toWorld(safe.max()) - from};
}

// The direction from the picture to the card.
Vec2 IconCard::FindWay(Rect target, Vec2 size, Rect room, float gap) const {
    Vec2 roomier = target.center().x > room.center().x ? toLeft : toRight;
    if (side == Side::Beside) return roomier;
    Vec2 wanted = side == Side::Above ? upwards : downwards;
    for (Vec2 way : {wanted, roomier, wanted * -1}) {
        Vec2 middle = target.center() + way * ((target.size + size) / 2 + Vec2{gap, gap});
        Rect place{middle - size / 2, size};
        bool fits = way.x ? place.min.x >= room.min.x && place.max().x <= room.max().x
                          : place.min.y >= room.min.y && place.max().y <= room.max().y;
        if (fits) return way;
    }
    return wanted;
}

void IconCard::PointAt(const Object& icon, float gap) { PointAt(icon.toWorld().around(icon.rect()), gap); }

void IconCard::PointAt(Rect target, float gap) {
    Rect room = Room();
    Vec2 size = object.toWorld().around(object.rect()).size;
    Vec2 way = FindWay(target, size, room, gap);
    Vec2 place = target.center() + way * ((target.size + size) / 2 + Vec2{gap, gap});
    Vec2 lowest = room.min + size / 2, highest = room.max() - size / 2;
    place.x = std::clamp(place.x, lowest.x, std::max(lowest.x, highest.x));
    place.y = std::clamp(place.y, lowest.y, std::max(lowest.y, highest.y));
    object.moveWorld(object.world() + place - object.center());
    TurnTip(way * -1, object.toOwn(target.center()));
}

void IconCard::TurnTip(Vec2 way, Vec2 target) {
    Rect card = object.rect();
    Vec2 reach = card.size / 2 - Vec2{corner, corner}, at = target - card.center();
    at.x =
        way.x ? way.x * (card.size.x / 2 + tipOut) : std::clamp(at.x, -reach.x, std::max(-reach.x, reach.x));
    at.y =
        way.y ? way.y * (card.size.y / 2 + tipOut) : std::clamp(at.y, -reach.y, std::max(-reach.y, reach.y));
    tip->object.pivot = {0.5f, 0.5f};
    tip->object.angle = std::round((std::atan2(way.y, way.x) - std::atan2(drawnWay.y, drawnWay.x)) *
                                   57.29578f);  // radians to degrees; always quarter turns
    tip->object.moveLocal(card.center() + at);
}
