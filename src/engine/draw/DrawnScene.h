#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Affine.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Painter.h"

// All active drawings from back to front: by sorting layer, order and place in the tree. They are collected
// anew for each frame, since any value may have changed, but only sorted if their order may have.
class DrawnScene {
public:
    static DrawnScene& current();
    static int frames();                 // calls of `draw` so far, painted or not
    static int framesLackingPictures();  // frames that left out pictures still being read

    void gather();
    // Draws what was gathered, camera by camera. Not `painted`: only finds out what the cameras see.
    void draw(bool painted);
    // Draws without painting, which starts the reading of missing pages. Returns whether all were there.
    bool rehearse();
    bool stirred();  // whether the number of drawings or a camera's view has changed since the last call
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
    void enter(const class Canvas& canvas, Around& now);  // applies the canvas to `now`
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
    std::vector<Handle<Drawing>> watched;  // those in view that have listeners for onSeen
};
