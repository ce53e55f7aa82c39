#include "engine/draw/Painter.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/draw/Page.h"
#include "engine/draw/Sprite.h"

void Painter::begin(const Affine& worldToPixels, Rect pixels) {
    camera = worldToPixels;
    view = pixels;
    batches.begin(pixels);
}
void Painter::enter(const Affine& ownToWorld, const Clip* clipped) {
    now = camera * ownToWorld;
    clip = clipped ? view.intersection(camera.around(clipped->all)) : view;
    fades = clipped && clipped->isSoft;
    if (fades) {
        fadingEdge = camera.around(clipped->edge);
        fullRoom = camera.around(clipped->full);
    }
}
Rect Painter::visible() const { return now.inverse().around(clip); }

// ---- colours: with premultiplied alpha, like all textures. Additive blending is a colour whose alpha is 0.
std::uint32_t Painter::packed(float r, float g, float b, float a) {
    auto byte = [](float part) { return std::uint32_t(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); };
    return byte(r) | byte(g) << 8 | byte(b) << 16 | byte(a) << 24;
}
void Painter::look(const Look& l) {
    given = l;
    float a = l.color.a * l.alpha, rest = a * (1 - l.cover.a), over = a * l.cover.a;
    color = packed(l.color.r * rest, l.color.g * rest, l.color.b * rest, l.light ? 0 : a);
    coverLight = packed(l.cover.r * over, l.cover.g * over, l.cover.b * over, 0);
}

// ---- shapes
static Rect onPage(const Sprite& sprite) {
    Vec2 size = sprite.page->size;
    return {{sprite.pixels.min.x / size.x, sprite.pixels.min.y / size.y},
            {sprite.pixels.size.x / size.x, sprite.pixels.size.y / size.y}};
}

namespace {
struct Cuts {  // where a stretched side is cut: in the sprite, and in what it is stretched to
    float in[4], out[4];
    int count = 0;
    void add(float from, float to) {
        in[count] = from;
        out[count++] = to;
    }
};
}  // namespace

// Cuts one side of a sprite that is stretched from `size` to `to`. Its borders, `first` and `last`, keep
// their width as long as there is room; only what is between them stretches.
static Cuts stretch(float size, float first, float last, float drawnFrom, float drawnSize, float to) {
    float fit = first + last > to ? to / (first + last) : 1;
    float middle = size - first - last;
    auto stretched = [&](float at) {
        if (at <= first) return at * fit;
        if (at >= size - last) return to - (size - at) * fit;
        return first * fit + (at - first) * (to - (first + last) * fit) / middle;
    };
    Cuts cuts;
    cuts.add(drawnFrom, stretched(drawnFrom));
    for (float at : {first, size - last})
        if (at > drawnFrom && at < drawnFrom + drawnSize && at > cuts.in[cuts.count - 1])
            cuts.add(at, stretched(at));
    cuts.add(drawnFrom + drawnSize, stretched(drawnFrom + drawnSize));
    return cuts;
}

void Painter::picture(const Sprite& sprite, Rect to) {
    if (!sprite.page) return;
    Rect all = onPage(sprite);
    const Rect& drawn = sprite.drawn;
    bool borders = sprite.left + sprite.right + sprite.top + sprite.bottom > 0;
    if (!borders) {
        Vec2 scale{to.size.x / sprite.size.x, to.size.y / sprite.size.y};
        return quad(*sprite.page, Affine(), {to.min + drawn.min * scale, drawn.size * scale}, all);
    }
    Cuts x = stretch(sprite.size.x, sprite.left, sprite.right, drawn.min.x, drawn.size.x, to.size.x);
    Cuts y = stretch(sprite.size.y, sprite.bottom, sprite.top, drawn.min.y, drawn.size.y, to.size.y);
    Vec2 scale{all.size.x / drawn.size.x, all.size.y / drawn.size.y};
    for (int row = 0; row + 1 < y.count; ++row)
        for (int column = 0; column + 1 < x.count; ++column) {
            Vec2 from{x.out[column], y.out[row]}, end{x.out[column + 1], y.out[row + 1]};
            Vec2 in{x.in[column], y.in[row]}, inEnd{x.in[column + 1], y.in[row + 1]};
            Vec2 upperLeft{(in.x - drawn.min.x) * scale.x, (drawn.max().y - inEnd.y) * scale.y};
            quad(*sprite.page, Affine(), {to.min + from, end - from},
                 {all.min + upperLeft, (inEnd - in) * scale});
        }
}
void Painter::picture(const Sprite& sprite, const Affine& to) {
    if (sprite.page) quad(*sprite.page, to, sprite.drawn, onPage(sprite));
}

// Only the tiles in view, each a hair smaller on the page so that no neighbour shines in between them. The
// last ones are cut off like anything else at a clip.
void Painter::tiles(const Sprite& sprite, Rect over) {
    Vec2 tile = sprite.size;
    if (!sprite.page || !(tile.x > 0 && tile.y > 0)) return;
    Rect before = std::exchange(clip, clip.intersection(now.around(over)));
    Rect all = onPage(sprite), inView = visible().intersection(over);
    Vec2 hair{0.5f / sprite.page->size.x, 0.5f / sprite.page->size.y}, end = inView.max();
    Vec2 first{over.min.x + std::floor((inView.min.x - over.min.x) / tile.x) * tile.x,
               over.min.y + std::floor((inView.min.y - over.min.y) / tile.y) * tile.y};
    for (float y = first.y; y < end.y; y += tile.y)
        for (float x = first.x; x < end.x; x += tile.x)
            quad(*sprite.page, Affine(), {Vec2{x, y} + sprite.drawn.min, sprite.drawn.size},
                 {all.min + hair, all.size - hair * 2});
    clip = before;
}

// A fan around its middle, and a rim of one pixel that fades, so that the round corners look smooth.
void Painter::rounded(const Sprite& sprite, Rect to, float radius) {
    if (!sprite.page || to.size.x <= 0 || to.size.y <= 0) return;
    constexpr int steps = 8, count = 4 * (steps + 1);
    Rect page = onPage(sprite);
    float half = 0.5f / std::max((now({1, 0}) - now({0, 0})).length(), 0.001f);
    radius = std::min(radius, std::min(to.size.x, to.size.y) / 2);
    auto point = [&](Vec2 at, float alpha) {
        Vec2 part{(at.x - to.min.x) / to.size.x, (to.max().y - at.y) / to.size.y};
        return Point{now(at), page.min + part * page.size, alpha};
    };
    Point middle = point(to.center(), 1), rim[count], end[count];
    for (int i = 0; i < count; ++i) {
        int corner = i / (steps + 1);
        float turn = (float(corner) + float(i % (steps + 1)) / steps) * float(M_PI) / 2;
        Vec2 way{std::cos(turn), std::sin(turn)};
        bool isLeft = corner == 1 || corner == 2, isLow = corner >= 2;
        Vec2 around{isLeft ? to.min.x + radius : to.max().x - radius,
                    isLow ? to.min.y + radius : to.max().y - radius};
        rim[i] = point(around + way * (radius - half), 1);
        end[i] = point(around + way * (radius + half), 0);
    }
    for (int i = 0; i < count; ++i) {
        int next = (i + 1) % count;
        Point slice[3] = {middle, rim[i], rim[next]}, edge[4] = {rim[i], end[i], end[next], rim[next]};
        put(*sprite.page, slice, 3);
        put(*sprite.page, edge, 4);
    }
}

void Painter::quad(Page& page, const Affine& to, Rect at, Rect on) {
    Affine place = now * to;
    Vec2 max = at.max(), end = on.max();
    Point corners[4] = {{place(at.min), {on.min.x, end.y}},
                        {place({max.x, at.min.y}), end},
                        {place(max), {end.x, on.min.y}},
                        {place({at.min.x, max.y}), on.min}};
    put(page, corners, 4);
}
void Painter::triangle(Page& page, const Point (&corners)[3]) {
    Point placed[3] = {{now(corners[0].at), corners[0].onPage},
                       {now(corners[1].at), corners[1].onPage},
                       {now(corners[2].at), corners[2].onPage}};
    put(page, placed, 3);
}

// ---- clips
namespace {
// A convex polygon, cut off at horizontal and vertical lines: four for the clip, four for its soft edge.
// Each cut adds one corner at most to the first four.
struct Shape {
    Painter::Point corners[12];
    int count = 0;

    void cut(float Vec2::*axis, float line, float side) {
        Shape kept;
        for (int i = 0; i < count; ++i) {
            const Painter::Point &a = corners[i], &b = corners[(i + 1) % count];
            float inA = (a.at.*axis - line) * side, inB = (b.at.*axis - line) * side;
            if (inA >= 0) kept.corners[kept.count++] = a;
            if ((inA > 0 && inB < 0) || (inA < 0 && inB > 0)) {
                float part = inA / (inA - inB);
                kept.corners[kept.count++] = {a.at + (b.at - a.at) * part,
                                              a.onPage + (b.onPage - a.onPage) * part,
                                              a.alpha + (b.alpha - a.alpha) * part};
            }
        }
        *this = kept;
    }
    void cut(Rect to) {
        cut(&Vec2::x, to.min.x, 1);
        cut(&Vec2::y, to.min.y, 1);
        cut(&Vec2::x, to.max().x, -1);
        cut(&Vec2::y, to.max().y, -1);
    }
};
}  // namespace

// How often the page is halved for its pixels to come closest to those of the screen.
static int halvings(const Page& page, const Painter::Point* corners) {
    Vec2 a = corners[1].at - corners[0].at, b = corners[2].at - corners[0].at;
    Vec2 onA = (corners[1].onPage - corners[0].onPage) * page.size;
    Vec2 onB = (corners[2].onPage - corners[0].onPage) * page.size;
    float area = a.x * b.y - a.y * b.x;
    // How far a step of one pixel on the screen leads on the page, times `area`.
    Vec2 right = onA * b.y - onB * a.y, down = onB * a.x - onA * b.x;
    float step = std::max(right.length(), down.length()), pixel = std::abs(area);
    int times = 0;
    for (float half = pixel * std::sqrt(2.f); step >= half && times < Page::Halvings; half *= 2) ++times;
    return times;
}

void Painter::put(Page& page, const Point* corners, int count) {
    Vec2 min = corners[0].at, max = min;
    for (int i = 1; i < count; ++i) {
        Vec2 p = corners[i].at;
        min = {std::min(min.x, p.x), std::min(min.y, p.y)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y)};
    }
    Vec2 end = clip.max();
    if (!(min.x < end.x && min.y < end.y && max.x > clip.min.x && max.y > clip.min.y)) return;
    int halved = halvings(page, corners);
    if (!patient && page.isMissing(halved)) {
        page.prepare(halved);
        if (rehearsing || page.isMissing()) {
            complete = false;
            return;
        }
        halved = 1;  // the halved copy, until the full size is read
    }
    if (keptFrame) page.keptFrame = keptFrame;
    if (rehearsing) return void(page.texture(halved));  // counts as seen, so that the page isn't freed
    Shape shape;
    if (min.x < clip.min.x || min.y < clip.min.y || max.x > end.x || max.y > end.y) {
        std::copy_n(corners, count, shape.corners);
        shape.count = count;
        shape.cut(clip);
        if (shape.count < 3) return;
        corners = shape.corners;
        count = shape.count;
    }
    Rect around{min, max - min};
    Vec2 fullEnd = fullRoom.max();
    if (fades && (min.x < fullRoom.min.x || min.y < fullRoom.min.y || max.x > fullEnd.x || max.y > fullEnd.y))
        paintFading(page, halved, around, corners, count);
    else
        paint(page, halved, around, corners, count);
}

void Painter::paint(Page& page, int halved, Rect around, const Point* corners, int count) {
    put(page.texture(halved), color, around, corners, count);
    if (coverLight) put(page.silhouette(), coverLight, around, corners, count);
}

// Cuts the shape at the lines where fading begins and ends: between them, alpha changes evenly, as the
// graphics processor needs it.
void Painter::paintFading(Page& page, int halved, Rect around, const Point* corners, int count) {
    Vec2 outer = fadingEdge.max(), inner = fullRoom.max();
    float xs[] = {fadingEdge.min.x, fullRoom.min.x, inner.x, outer.x};
    float ys[] = {fadingEdge.min.y, fullRoom.min.y, inner.y, outer.y};
    auto part = [](float at, const float(&lines)[4]) {
        float before = lines[1] - lines[0], behind = lines[3] - lines[2], left = 1;
        if (before > 0) left *= std::clamp((at - lines[0]) / before, 0.f, 1.f);
        if (behind > 0) left *= std::clamp((lines[3] - at) / behind, 0.f, 1.f);
        return left;
    };
    for (int x = 0; x < 3; ++x)
        for (int y = 0; y < 3; ++y) {
            Rect piece{{xs[x], ys[y]}, {xs[x + 1] - xs[x], ys[y + 1] - ys[y]}};
            if (!(piece.size.x > 0 && piece.size.y > 0)) continue;
            Shape shape;
            std::copy_n(corners, count, shape.corners);
            shape.count = count;
            shape.cut(piece);
            if (shape.count < 3) continue;
            for (int i = 0; i < shape.count; ++i) {
                Point& corner = shape.corners[i];
                corner.alpha *= part(corner.at.x, xs) * part(corner.at.y, ys);
            }
            paint(page, halved, around, shape.corners, shape.count);
        }
}

// With premultiplied alpha, all four channels fade.
static std::uint32_t faded(std::uint32_t color, float alpha) {
    if (alpha >= 1) return color;
    std::uint32_t all = 0;
    for (int shift = 0; shift < 32; shift += 8)
        all |= std::uint32_t(float(color >> shift & 255) * alpha + 0.5f) << shift;
    return all;
}
void Painter::put(SDL_Texture* texture, std::uint32_t colored, Rect around, const Point* corners, int count) {
    bool isWhole = std::all_of(corners, corners + count, [](const Point& each) { return each.alpha >= 1; });
    auto& batch = batches.find(texture, given.solid && isWhole && colored >> 24 == 255, around);
    int first = int(batch.vertices.size());
    for (int i = 0; i < count; ++i)
        batch.vertices.push_back({corners[i].at, faded(colored, corners[i].alpha), corners[i].onPage});
    batch.addFan(first);
}
