#pragma once

#include <cstdint>

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/draw/Batches.h"

class Page;
struct Sprite;
struct SDL_Texture;

// Turns what drawings show, each in its own coordinates, into coloured triangles in pixels. It cuts them off
// at clips itself, so that a clip needs no draw call of its own.
class Painter {
public:
    struct Look {
        Color color, cover;
        float alpha = 1;
        bool light = false;  // additive blending
        bool solid = false;  // nothing of its picture is transparent: painted much faster
    };
    struct Point {
        Vec2 at, onPage;  // the second as a fraction of the page, y down
        float alpha = 1;
    };
    struct Clip {
        Rect all;             // nothing shows outside of it
        Rect edge, full;      // a soft clip fades from `full` out to `edge`
        bool isSoft = false;  // whether it fades at all
    };

    void begin(const Affine& worldToPixels, Rect view);      // for a camera; `view` is in pixels
    void enter(const Affine& ownToWorld, const Clip* clip);  // for a drawing; `clip` is in world coordinates
    void end() { batches.paint(); }

    void look(const Look& look);
    const Look& look() const { return given; }
    void picture(const Sprite& sprite, Rect to);  // stretched to `to`, except for the sprite's borders
    void picture(const Sprite& sprite, const Affine& to);
    void tiles(const Sprite& sprite, Rect over);
    void rounded(const Sprite& sprite, Rect to, float radius);  // for a sprite that fills its whole rectangle
    void quad(Page& page, const Affine& to, Rect at, Rect onPage);
    void triangle(Page& page, const Point (&corners)[3]);

    const Affine& toPixels() const { return now; }
    Rect visible() const;     // in the drawing's own coordinates
    bool rehearsing = false;  // paints nothing, but starts the reading of missing pages
    bool patient = true;      // waits for missing pages; otherwise leaves out their pictures
    bool complete = true;     // nothing was left out
    int keptFrame = 0;        // number of this frame for a camera that keeps its pictures, else 0

private:
    static std::uint32_t packed(float r, float g, float b, float a);
    void put(Page& page, const Point* corners, int count);
    void put(SDL_Texture* texture, std::uint32_t color, Rect around, const Point* corners, int count);
    void paint(Page& page, int halved, Rect around, const Point* corners, int count);
    void paintFading(Page& page, int halved, Rect around, const Point* corners, int count);

    Affine camera, now;
    Rect view, clip;
    Rect fadingEdge, fullRoom;  // of a soft clip
    bool fades = false;
    Look given;
    std::uint32_t color = 0, coverLight = 0;
    Batches batches;
};
