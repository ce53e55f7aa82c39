#include "engine/draw/DrawnScene.h"

#include <SDL.h>

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/LetterPages.h"
#include "engine/draw/Page.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Window.h"
#include "engine/scene/Engine.h"
#include "engine/scene/FrameStep.h"
#include "engine/scene/Scenes.h"

static int drawn = 0;
DrawnScene& DrawnScene::current() {
    static DrawnScene scene;
    return scene;
}
int DrawnScene::frames() { return drawn; }
static int lacking = 0;
int DrawnScene::framesLackingPictures() { return lacking; }

// ---- gathering: down the tree, each object with what it has from above
struct DrawnScene::Around {
    Placement place;
    float alpha = 1;
    std::uint32_t key = 0;  // sorting layer and order
    int clip = -1, group = 0;
    Layer layer = Layer::Default;
    bool touchable = true;
};

static std::uint32_t keyOf(SortingLayer layer, int order) {
    constexpr int middle = 1 << 23;
    return std::uint32_t(layer) << 24 | std::uint32_t(std::clamp(order + middle, 0, 2 * middle - 1));
}

void DrawnScene::gather() {
    items.clear();
    clips.clear();
    cameras.clear();
    keys.clear();
    for (auto& group : groups) group.clear();
    groupCount = 1;
    if (groups.empty()) groups.resize(1);

    Object& root = Engine::root();
    root.size = screenSize();
    Around all;
    all.place.rect = root.rect();
    for (Object* o : Engine::in(root).children) visit(*o, all);
    if (keys != sortedKeys) sort();
    // Those that draw into a sprite come first, so that the others show it as it is in this frame.
    std::stable_sort(cameras.begin(), cameras.end(), [](auto& a, auto& b) {
        return bool(a->target) != bool(b->target) ? bool(a->target) : a->order < b->order;
    });
}

// The canvas's clip, cut off at the clip around it. Of two soft clips, only the inner one fades.
Painter::Clip DrawnScene::clipOf(const Canvas& canvas, const Around& now) const {
    Rect own = now.place.rect;
    Painter::Clip clip;
    if (now.clip >= 0) clip = clips[std::size_t(now.clip)];
    Rect all = now.place.toWorld.around(own);
    clip.all = now.clip < 0 ? all : all.intersection(clip.all);
    const Canvas::Edges& soft = canvas.soft;
    if (soft.left + soft.top + soft.right + soft.bottom <= 0) return clip;
    Rect full{own.min + Vec2{soft.left, soft.bottom},
              own.size - Vec2{soft.left + soft.right, soft.top + soft.bottom}};
    clip.edge = all;
    clip.full = now.place.toWorld.around(full);
    clip.isSoft = true;
    return clip;
}

void DrawnScene::visit(Object& object, const Around& above) {
    const ObjectInside& in = Engine::in(object);
    if (!in.active || in.doomed) return;  // what was destroyed in this frame isn't seen any more
    Around now = above;
    now.place = Engine::place(object, above.place);
    if (object.layer != Layer::Default) now.layer = object.layer;

    // The canvas first: it holds for what its own object shows, too.
    for (Component* c : in.components)
        if (Engine::in(*c).type == &typeOf<Canvas>) {
            if (!Engine::in(*c).enabled) return;
            enter(static_cast<Canvas&>(*c), now);
        }
    for (Component* c : in.components) {
        if (!Engine::in(*c).live) continue;
        const Type* type = Engine::in(*c).type;
        if (Engine::is(type, typeOf<Drawing>))
            take(static_cast<Drawing&>(*c), now);
        else if (Engine::is(type, typeOf<Camera>))
            cameras.push_back(static_cast<Camera&>(*c));
    }
    for (Object* child : in.children) visit(*child, now);
}

void DrawnScene::enter(const Canvas& canvas, Around& now) {
    if (canvas.order != Canvas::Inherit) now.key = keyOf(canvas.sortingLayer, canvas.order);
    if (canvas.group) {
        int group = groupCount++;
        if (int(groups.size()) < groupCount) groups.resize(std::size_t(groupCount));
        add(now, -1, group);
        now.group = group;
        now.key = keyOf(SortingLayer::Default, 0);
    }
    if (canvas.clip) {
        clips.push_back(clipOf(canvas, now));
        now.clip = int(clips.size()) - 1;
    }
    now.alpha *= canvas.alpha;
    now.touchable = now.touchable && canvas.touchable;
}

void DrawnScene::take(Drawing& drawing, const Around& now) {
    Rect extent;
    Engine::guarded([&] { return "the size of a drawing on " + std::string(drawing.object.name); },
                    [&] { extent = drawing.extent(); });
    add(now, int(items.size()), -1);
    items.push_back({drawing, now.place.toWorld, now.place.toWorld.around(extent), now.clip, now.alpha,
                     1u << unsigned(now.layer), now.touchable && drawing.touchable});
}

void DrawnScene::add(const Around& now, int item, int group) {
    groups[std::size_t(now.group)].push_back({now.key, item, group});
    keys.push_back(std::uint64_t(now.group) << 33 | std::uint64_t(group >= 0) << 32 | now.key);
}

void DrawnScene::sort() {
    order.clear();
    for (int i = 0; i < groupCount; ++i)
        std::stable_sort(groups[std::size_t(i)].begin(), groups[std::size_t(i)].end(),
                         [](const Entry& a, const Entry& b) { return a.key < b.key; });
    emit(0);
    sortedKeys = keys;
}
void DrawnScene::emit(int group) {
    for (const Entry& each : groups[std::size_t(group)])
        if (each.group >= 0)
            emit(each.group);
        else
            order.push_back(each.item);
}

// ---- drawing
bool DrawnScene::shows(const Item& item, unsigned layers, Rect view) const {
    return layers & item.layer && view.meets(item.bounds) &&
           (item.clip < 0 || view.intersection(item.bounds).meets(clips[std::size_t(item.clip)].all));
}

static Painter brush;

bool DrawnScene::rehearse() {
    brush.rehearsing = brush.complete = true;
    brush.patient = false;
    draw(true);
    brush.rehearsing = false;
    brush.patient = true;
    return brush.complete;
}
void DrawnScene::draw(bool painted) {
    ++drawn;
    if (painted) {
        LetterPages::tidy();
        Window::drawSurround();
    }
    for (auto& camera : cameras) draw(*camera, painted ? &brush : nullptr);
    if (painted) SDL_SetRenderTarget(&Renderer::sdl(), nullptr);
}

// Where a camera keeps its pictures, as on the farm, players soon move the view: a rehearsal there also
// reads the pages for its surroundings.
static Rect rehearsed(const Camera& camera, const Painter& painter, Rect view) {
    return painter.rehearsing && camera.keepsPictures ? Rect{view.min - view.size, view.size * 3} : view;
}

// Turns the painter to the camera's part of the screen, or to the sprite that the camera draws into, and
// fills that with the background.
void DrawnScene::prepare(const Camera& camera, Painter& painter) const {
    SDL_Renderer* renderer = &Renderer::sdl();
    Rect all = camera.target ? Rect{{}, camera.target->page->size} : Renderer::screen();
    SDL_SetRenderTarget(renderer, camera.target ? camera.target->page->texture() : nullptr);
    const Rect& part = camera.viewport;  // counts from below, pixels from above
    Rect pixels{all.min + all.size * Vec2{part.min.x, 1 - part.max().y}, all.size * part.size};

    const Color& b = camera.background;
    if (camera.target || b.a > 0) {
        SDL_FRect filled{pixels.min.x, pixels.min.y, pixels.size.x, pixels.size.y};
        SDL_SetRenderDrawBlendMode(renderer,
                                   camera.target || b.a >= 1 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
        float strength = camera.target ? b.a : 1;  // a sprite's colours are premultiplied with alpha
        Renderer::setColor({b.r * strength, b.g * strength, b.b * strength, b.a});
        SDL_RenderFillRectF(renderer, &filled);
    }
    Rect view = camera.view();
    float scale = pixels.size.y / view.size.y;
    Vec2 origin{pixels.min.x - view.min.x * scale, pixels.max().y + view.min.y * scale};
    painter.keptFrame = camera.keepsPictures ? drawn : 0;
    painter.begin({{scale, 0}, {0, -scale}, origin}, rehearsed(camera, painter, pixels));
}

void DrawnScene::draw(const Camera& camera, Painter* painter) {
    if (painter) prepare(camera, *painter);
    Rect view = painter ? rehearsed(camera, *painter, camera.view()) : camera.view();
    unsigned layers = camera.layerBits();
    for (int i : order) {
        const Item& item = items[std::size_t(i)];
        if (!shows(item, layers, view)) continue;
        Drawing& drawing = *item.drawing;
        drawing.lastSeen = drawn;
        if (!painter || item.alpha <= 0 || drawing.color.a <= 0) continue;
        painter->enter(item.toWorld, item.clip < 0 ? nullptr : &clips[std::size_t(item.clip)]);
        painter->look({drawing.color, drawing.cover, item.alpha, drawing.blend == Drawing::Blend::Add});
        Engine::guarded([&] { return "a drawing on " + std::string(drawing.object.name); },
                        [&] { drawing.draw(*painter); });
    }
    if (painter) painter->end();
}

bool DrawnScene::stirred() {
    std::vector<Rect> views;
    for (auto& camera : cameras) views.push_back(camera->view());
    bool same = std::exchange(itemsBefore, items.size()) == items.size() && views == viewsBefore;
    viewsBefore = std::move(views);
    return !same;
}

void DrawnScene::tellWhoIsSeen() {
    std::vector<Handle<Drawing>> before = std::exchange(watched, {}), appeared;
    for (const Item& item : items)
        if (auto drawing = item.drawing; drawing && drawing->seen() && drawing->onSeen.hasListeners()) {
            watched.push_back(drawing);
            if (drawing->toldSeen) continue;
            drawing->toldSeen = true;
            appeared.push_back(drawing);
        }
    auto tell = [](const Handle<Drawing>& drawing, bool seen) {
        if (drawing)
            Engine::guarded("onSeen of " + drawing->object.name, [&] { drawing->onSeen.raise(seen); });
    };
    for (auto& drawing : before)
        if (drawing && !drawing->seen()) {
            drawing->toldSeen = false;
            tell(drawing, false);
        }
    for (auto& drawing : appeared) tell(drawing, true);
}

// In a visible window, no frame waits until a page is read. A new scene appears when all its pages are there,
// or after 120 frames; from then on, missing pictures are left out until they are read.
static void drawFrame() {
    static std::string shown;
    static int held = 0;
    DrawnScene& scene = DrawnScene::current();
    bool painted = Window::isInSight() && Window::paintsFrames, played = painted && !Window::unseen();
    scene.gather();
    if (painted && shown != sceneName()) {
        painted = scene.rehearse() || !played || ++held == 120;
        if (painted) {
            shown = sceneName();
            held = 0;
        }
    }
    if (played) {
        Window::pace.pass(frame.realSeconds);
        if (scene.stirred()) Window::pace.stir();
    }
    brush.patient = !played;
    brush.complete = true;
    scene.draw(painted);
    if (!brush.complete) ++lacking;
    brush.patient = true;
    if (painted) Renderer::present();
    if (played) Pictures::readAhead();
    scene.tellWhoIsSeen();
}
static const EachFrame drawing(FrameStep::Draw, drawFrame);

// ---- questions
Handle<Drawing> DrawnScene::touchedAt(Vec2 screen) const {
    for (auto camera = cameras.rbegin(); camera != cameras.rend(); ++camera) {
        if (!*camera || (*camera)->target || !(*camera)->object.active()) continue;
        Rect view = (*camera)->view();
        Vec2 at = (*camera)->toWorld(screen);
        if (!view.has(at)) continue;
        unsigned layers = (*camera)->layerBits();
        for (auto i = order.rbegin(); i != order.rend(); ++i) {
            const Item& item = items[std::size_t(*i)];
            if (!item.touchable || !(layers & item.layer) || !item.bounds.has(at)) continue;
            if (item.clip >= 0 && !clips[std::size_t(item.clip)].all.has(at)) continue;
            if (!item.drawing || !item.drawing->object.active()) continue;
            Rect own = item.drawing->object.rect();
            if (own.size == Vec2()) own = item.drawing->extent();
            if (own.has(item.toWorld.inverse()(at))) return item.drawing;
        }
    }
    return nullptr;
}

Handle<Camera> DrawnScene::cameraOf(const Object& object) const {
    Layer layer = object.layer;
    for (auto o = object.parent(); o && layer == Layer::Default; o = o->parent()) layer = o->layer;
    for (auto camera = cameras.rbegin(); camera != cameras.rend(); ++camera)
        if (*camera && !(*camera)->target && (*camera)->layerBits() >> unsigned(layer) & 1) return *camera;
    return nullptr;
}
