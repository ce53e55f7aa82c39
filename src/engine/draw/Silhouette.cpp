#include "engine/draw/Silhouette.h"

#include <algorithm>

#include "engine/draw/AnimationPose.h"
#include "engine/draw/Image.h"
#include "engine/draw/Page.h"
#include "engine/draw/SpriteAnimation.h"

// Calls f with each sprite of the drawing and the sprite's place, until f returns true. Leaves out lights,
// which shine beyond the shape that they belong to.
template <class F>
static bool anyPicture(const Drawing& drawing, F f) {
    if (auto animation = dynamic_cast<const SpriteAnimation*>(&drawing)) {
        const auto& pictures = animation->pose().pictures;
        return std::any_of(pictures.begin(), pictures.end(),
                           [&](auto& part) { return !part.light && f(*part.sprite, part.place); });
    }
    auto image = dynamic_cast<const Image*>(&drawing);
    if (!image || !image->sprite) return false;
    Rect all = image->extent();
    Vec2 size = image->sprite->size;
    return f(*image->sprite, Affine{{all.size.x / size.x, 0}, {0, all.size.y / size.y}, all.min});
}

Rect paintedPart(const Drawing& drawing) {
    Vec2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
    anyPicture(drawing, [&](const Sprite& sprite, const Affine& place) {
        Rect one = place.around(sprite.drawn);
        low = {std::min(low.x, one.min.x), std::min(low.y, one.min.y)};
        high = {std::max(high.x, one.max().x), std::max(high.y, one.max().y)};
        return false;
    });
    return low.x < high.x ? Rect{low, high - low} : drawing.extent();
}

bool isPaintedAt(const Drawing& drawing, Vec2 own) {
    if (!drawing.extent().has(own)) return false;
    return anyPicture(drawing, [own](const Sprite& sprite, const Affine& place) {
        Vec2 at = place.inverse()(own);
        if (!sprite.drawn.has(at) || !sprite.page) return false;
        Vec2 part{at.x / sprite.size.x, at.y / sprite.size.y};
        return sprite.page->isPainted(sprite.onPage(part) * sprite.page->size);
    });
}
