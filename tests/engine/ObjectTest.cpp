#include <gtest/gtest.h>

#include "engine/scene/Engine.h"
#include "engine/scene/Search.h"
#include "engine/scene/Templates.h"

namespace {

std::string heard;
std::string take() { return std::exchange(heard, ""); }

// Records each of its calls, with the first letter of its object's name.
struct Witness : Component {
    Func<void()> whenCreated, whenDisabled, whenUpdated;
    void hear(const std::string& what) { heard += object.name.substr(0, 1) + what + " "; }
    void OnCreated() override {
        hear("created");
        whenCreated();
    }
    void OnEnabled() override { hear("enabled"); }
    void OnStarted() override { hear("started"); }
    void OnUpdate() override {
        hear("update");
        whenUpdated();
    }
    void OnLateUpdate() override { hear("late"); }
    void OnDisabled() override {
        hear("disabled");
        whenDisabled();
    }
    void OnDestroyed() override { hear("destroyed"); }
};
struct LoudWitness : Witness {};

struct ObjectTest : testing::Test {
    void TearDown() override {
        Engine::endScene();
        heard.clear();
    }
};

void expectNear(Vec2 a, Vec2 b) {
    EXPECT_NEAR(a.x, b.x, 1e-3f);
    EXPECT_NEAR(a.y, b.y, 1e-3f);
}

}  // namespace
COMPONENT(Witness, Component)
COMPONENT(LoudWitness, Witness)

TEST_F(ObjectTest, ComponentsGetTheirCallsInOrder) {
    auto a = newObject("a"), b = newObject("b", a);
    auto first = a->add<Witness>(), second = b->add<Witness>();
    EXPECT_EQ(take(), "acreated aenabled bcreated benabled ");
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "astarted bstarted aupdate bupdate alate blate ");
    a->hide();
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "adisabled bdisabled ");
    b->hide();
    a->show();
    first->enable(false);
    EXPECT_EQ(take(), "aenabled adisabled ");
    b->show();
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "benabled bupdate blate ");
    destroyNow(a);
    EXPECT_EQ(take(), "adestroyed bdisabled bdestroyed ");
    EXPECT_FALSE(a || b || first || second);
}

TEST_F(ObjectTest, AHiddenCopyIsCreatedButNeverShown) {
    auto original = newObject("x")->add<Witness>();
    take();
    auto copy = instantiate(original, nullptr, hidden);
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "xcreated xstarted xupdate xlate ");  // the copy was only created
    EXPECT_EQ(copy->object.name, "x(Clone)");
    copy->object.show();
    EXPECT_EQ(take(), "xenabled ");
}

TEST_F(ObjectTest, ADestroyedObjectWorksUntilTheEndOfTheFrame) {
    auto parent = newObject("p"), child = newObject("child", parent);
    auto witness = child->add<Witness>();
    take();
    destroy(child);
    EXPECT_TRUE(child && child->active() && witness);
    EXPECT_EQ(parent->childCount(), 1);
    EXPECT_FALSE(parent->find("child") || parent->below<Witness>() || findActive("child") ||
                 findFirst<Witness>());
    EXPECT_TRUE(child->get<Witness>() == witness);
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "cstarted cupdate clate cdisabled cdestroyed ");
    EXPECT_FALSE(child || witness);
    EXPECT_EQ(parent->childCount(), 0);
}

TEST_F(ObjectTest, AChildThatIsTakenOutOfADestroyedObjectStays) {
    auto popup = newObject("popup"), button = newObject("button", popup);
    destroy(popup);
    button->setParent(nullptr);
    Engine::runFrame(0.1f);
    EXPECT_FALSE(popup);
    EXPECT_TRUE(findActive("button"));
}

TEST_F(ObjectTest, AnUpdateMayDestroyAndCreateObjects) {
    auto a = newObject("a")->add<Witness>(), b = newObject("b")->add<Witness>();
    take();
    a->whenUpdated = [=] {
        destroyNow(b);
        destroyNow(a);
        newObject("c")->add<Witness>();
    };
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(),
              "astarted bstarted aupdate bdisabled bdestroyed adisabled adestroyed ccreated cenabled "
              "cstarted clate ");  // complete when it is drawn for the first time
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "cupdate clate ");

    auto d = newObject("d")->add<Witness>();
    d->whenDisabled = [d] {
        destroyNow(d->object);         // the object is being destroyed already
        newObject("late", d->object);  // refused, and logged
    };
    destroyNow(d->object);
    EXPECT_FALSE(d || findActive("late"));
}

TEST_F(ObjectTest, AnErrorLeavesTheRestOfTheFrameAlone) {
    auto a = newObject("a")->add<Witness>();
    newObject("b")->add<Witness>();
    a->whenUpdated = [] { Handle<Object>()->hide(); };
    std::string logged;
    onLog.add({Engine::root(), [&logged](std::string text, std::string, LogLevel) { logged += text; }});
    take();
    Engine::runFrame(0.1f);
    onLog.clear();
    EXPECT_EQ(take(), "astarted bstarted aupdate bupdate alate blate ");
    EXPECT_EQ(logged, "Witness.OnUpdate on a: used an empty reference to Object");
}

TEST_F(ObjectTest, SearchesInTheSceneFindOnlyActiveObjects) {
    auto page = newObject("page"), first = newObject("icon", page), second = newObject("icon", page);
    newObject("label", first);
    newObject("label", second);
    second->tag = "UseUiTag";
    auto loud = second->add<LoudWitness>();
    EXPECT_TRUE(findActive("icon") == first);
    EXPECT_TRUE(findFirst<Witness>() == loud && findTagged("UseUiTag") == second);
    first->hide();
    EXPECT_TRUE(findActive("icon") == second);
    EXPECT_TRUE(findActive("icon/label") == second->child(0));
    second->name = "other";
    second->tag = "";
    EXPECT_FALSE(findActive("icon") || findTagged("UseUiTag"));
    EXPECT_TRUE(findActive("other"));
    page->hide();
    EXPECT_FALSE(findActive("other") || findFirst<Witness>());
    EXPECT_TRUE(page->below<Witness>() == loud && loud->object.above<LoudWitness>() == loud);
}

TEST_F(ObjectTest, ASingletonIsFoundWhileItIsCreated) {
    auto one = newObject("x");
    bool found = false;
    auto original = one->add<Witness>();
    original->whenCreated = [&found] { found = bool(findFirst<Witness>()); };
    destroyNow(one->add<LoudWitness>());
    instantiate(original, nullptr, [&found](Object& copy) {
        copy.get<Witness>()->whenCreated = [&found, c = copy.get<Witness>()] { found = c->object.active(); };
    });
    EXPECT_TRUE(found);
}

TEST_F(ObjectTest, ChildrenCanBeReordered) {
    auto p = newObject("p");
    Handle<Object> all[] = {newObject("0", p), newObject("1", p), newObject("2", p), newObject("3", p)};
    auto order = [p] {
        std::string names;
        for (auto& child : p->children()) names += child->name;
        return names;
    };
    all[0]->setIndex(2);
    EXPECT_EQ(order(), "1203");
    all[3]->setIndex(0);
    EXPECT_EQ(order(), "3120");
    all[1]->setIndex(-1);
    EXPECT_EQ(order(), "3201");
    EXPECT_EQ(all[1]->index(), 3);
    EXPECT_THROW(p->setParent(all[0]), Error);
    EXPECT_THROW(p->child(4), Error);
}

TEST_F(ObjectTest, PlacesFollowAnchorsTurnsAndScales) {
    auto window = newObject("window"), ok = newObject("ok", window);
    window->size = {600, 400};
    window->position = {100, 0};
    window->scale = {-2, 2};
    ok->anchorMin = ok->anchorMax = ok->pivot = {1, 0};
    ok->size = {100, 50};
    ok->position = {-20, 10};
    expectNear(ok->world(), {100 - 2 * 280, 2 * -190});
    expectNear(ok->toOwn(ok->toWorld({3, 4})), {3, 4});
    window->angle = 90;
    expectNear(ok->world(), {100 + 2 * 190, -2 * 280});
    expectNear(ok->toOwn(ok->toWorld({3, 4})), {3, 4});

    ok->anchorMin = {0, 0};
    ok->anchorMax = {1, 1};
    ok->pivot = {0.5f, 0.5f};
    ok->size = {-40, -40};
    expectNear(ok->rect().size, {560, 360});
    ok->resize({100, 100});
    expectNear(ok->size, {-500, -300});
    window->scale = {0, 1};
    EXPECT_LT(ok->toOwn({500, 500}).length(), 1e6f);  // a width of 0 can't be undone, but gives no infinity
}

TEST_F(ObjectTest, MovesElsewhereWithoutMovingInTheWorld) {
    auto left = newObject("left"), right = newObject("right"), icon = newObject("icon", left);
    left->position = {10, 20};
    left->scale = {-2, 2};
    left->angle = 30;
    right->position = {-100, 0};
    right->scale = {0.5f, 0.5f};
    icon->position = {7, 8};
    icon->size = {50, 50};
    Vec2 corner = icon->toWorld({25, 25}), place = icon->world();
    icon->setParent(right, true);
    expectNear(icon->world(), place);
    expectNear(icon->toWorld({25, 25}), corner);
    EXPECT_NEAR(icon->scale.x, -4, 1e-3f);  // the icon stays mirrored
    EXPECT_NEAR(icon->scale.y, 4, 1e-3f);
}
