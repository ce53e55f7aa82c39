#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Affine.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Painter.h"

// All that can be seen, from back to front: sorting layer, order, place in the tree. It is worked out anew
// for each frame, since any value may have changed; only the order is kept while nothing moved in it.
class DrawnScene {
public:
    static DrawnScene& current();
    static int frames();                 // drawn so far
    static int framesLackingPictures();  // of those, since they were still being read

    void gather();
    void draw(bool painted);  // what was gathered, camera by camera; otherwise only finds out what they see
    bool rehearse();  // has all its pages read, and texts find their places; whether all pages are there
    bool stirred();   // something came or went, or a camera moved, since it was asked last
    void tellWhoIsSeen();
    Handle<Drawing> touchedAt(Vec2 screen) const;         // the topmost that takes touches there
    Handle<Camera> cameraOf(const Object& object) const;  // the topmost that shows things of its layer

    struct Around;

private:
    struct Item {
        Handle<Drawing> drawing;
        Affine toWorld;
        Rect bounds;
        int clip;
        float alpha;
        unsigned layer;
        bool touchable;
    };
    struct Entry {  // an item or a whole group in the order of its group
        std::uint32_t key;
        int item, group;
    };
    void visit(Object& object, const Around& above);
    void enter(const class Canvas& canvas, Around& now);  // `now` is within it from then on
    void take(Drawing& drawing, const Around& now);
    Painter::Clip clipOf(const Canvas& canvas, const Around& around) const;
    void add(const Around& around, int item, int group);
    void sort();
    void emit(int group);
    void prepare(const Camera& camera, Painter& painter) const;
    void draw(const Camera& camera, Painter* painter);
    bool shows(const Item& item, unsigned layers, Rect view) const;

    std::vector<Item> items;
    std::vector<Painter::Clip> clips;
    std::vector<std::vector<Entry>> groups;
    int groupCount = 0;
    std::vector<std::uint64_t> keys, sortedKeys;  // of this frame, and of when `order` was made
    std::vector<int> order;
    std::vector<Handle<Camera>> cameras;
    std::size_t itemsBefore = 0;
    std::vector<Rect> viewsBefore;
    std::vector<Handle<Drawing>> watched;  // seen, and somebody wants to know when that ends
};
