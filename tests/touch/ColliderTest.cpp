#include "TouchStage.h"
#include "engine/touch/Collider.h"

using ColliderTest = TouchStage;

static Handle<Collider> tile(const std::string& name, Vec2 at, Handle<Object> on = {}) {
    auto object = newObject(name, on);
    object->position = at;
    object->layer = Layer::DecoLayer;
    auto collider = object->add<Collider>();
    collider->outlines.add({});
    for (Vec2 corner : {Vec2{0, -25}, Vec2{-55, 0}, Vec2{0, 25}, Vec2{55, 0}})
        collider->outlines[0].add(corner);
    return collider;
}

static std::string names(const List<Handle<Collider>>& all) {
    std::string text;
    for (auto& each : all) text += each->object.name + " ";
    return text;
}

TEST_F(ColliderTest, QueriesSeeChangesAtOnce) {
    auto a = tile("a", {}), b = tile("b", {60, 30}), same = tile("same", {});
    EXPECT_EQ(names(a->meets(Layer::DecoLayer)), "same ");  // neighbours don't overlap, equal ones do
    b->object.position = {50, 20};
    EXPECT_EQ(names(a->meets(Layer::DecoLayer)), "b same ");
    EXPECT_EQ(names(a->meets(Layer::DecoCollisionLayer)), "");
    b->object.layer = Layer::DecoCollisionLayer;
    same->enable(false);
    EXPECT_EQ(names(a->meets(Layer::DecoLayer)), "");
    EXPECT_EQ(names(same->meets(Layer::DecoLayer)), "");
    same->enable();
    EXPECT_EQ(names(collidersAt({40, 0}, Layer::DecoLayer)), "a same ");  // in the order they were made
    destroy(a->object);
    EXPECT_EQ(names(collidersAt({40, 0}, Layer::DecoLayer)), "same ");
}

TEST_F(ColliderTest, ShapesFollowTheirObject) {
    auto house = newObject("house");
    house->position = {100, 100};
    tile("door", {50, 0}, house);
    EXPECT_EQ(names(collidersAt({200, 100}, Layer::DecoLayer)), "door ");
    house->scale = {-1, 1};
    EXPECT_EQ(names(collidersAt({200, 100}, Layer::DecoLayer)), "");
    EXPECT_EQ(names(collidersAt({0, 100}, Layer::DecoLayer)), "door ");
    EXPECT_EQ(names(collidersIn({{-20, 90}, {30, 5}}, Layer::DecoLayer)), "door ");
    EXPECT_EQ(names(collidersIn({{-50, 110}, {60, 50}}, Layer::DecoLayer)), "");  // only the boxes touch
}

TEST_F(ColliderTest, MeetingsAreToldOnce) {
    auto bed = newObject("bed"), seed = newObject("seed");
    bed->size = seed->size = {100, 100};
    bed->position = {300, 0};
    bed->add<Collider>();
    auto collider = seed->add<Collider>();
    collider->onMeet.add({seed, [this](Collider& other) { heard += other.object.name + " "; }});
    for (float x : {0.f, 210.f, 250.f, 0.f, 300.f}) {
        seed->position.x = x;
        frames(2);
    }
    EXPECT_EQ(heard, "bed bed ");
    collider->onMeet.add({seed, [seed](Collider&) { destroy(seed); }});  // the seed is sown
    seed->position.x = 0;
    frames();
    seed->position.x = 300;
    frames(3);
    EXPECT_EQ(heard, "bed bed bed ");
    EXPECT_FALSE(seed);
}
