#pragma once

#include <cstdint>

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/draw/Batches.h"

class Page;
struct Sprite;
struct SDL_Texture;

// Takes what drawings show, each in its own coordinates, and turns it into coloured triangles of the view.
// Clips are cut off here, so that they never end a call of the graphics processor.
class Painter {
public:
    struct Look {
        Color color, cover;
        float alpha = 1;
        bool light = false;  // adds to what is behind it
        bool solid = false;  // nothing of its picture is transparent: painted much faster
    };
    struct Point {
        Vec2 at, onPage;  // the second as a fraction of the page, y down
        float alpha = 1;
    };
    struct Clip {
        Rect all;             // nothing shows outside of it
        Rect edge, full;      // from the second to the first it fades away
        bool isSoft = false;  // otherwise it doesn't
    };

    void begin(const Affine& worldToPixels, Rect view);      // a camera; the view in pixels
    void enter(const Affine& ownToWorld, const Clip* clip);  // a drawing; its clip in the world
    void end() { batches.paint(); }

    void look(const Look& look);
    const Look& look() const { return given; }
    void picture(const Sprite& sprite, Rect to);  // stretched to it, except for its borders
    void picture(const Sprite& sprite, const Affine& to);
    void tiles(const Sprite& sprite, Rect over);
    void rounded(const Sprite& sprite, Rect to, float radius);  // for one that fills its whole rectangle
    void quad(Page& page, const Affine& to, Rect at, Rect onPage);
    void triangle(Page& page, const Point (&corners)[3]);

    const Affine& toPixels() const { return now; }
    Rect visible() const;     // in the drawing's own coordinates
    bool rehearsing = false;  // paints nothing, but has the pages read that it would need
    bool patient = true;      // waits for them; otherwise it leaves out what isn't read yet
    bool complete = true;     // nothing was left out
    int keptFrame = 0;        // this one, while it paints for a camera that keeps its pictures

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
