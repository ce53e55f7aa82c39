#include <gtest/gtest.h>

#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Tween.h"

namespace {

std::string heard;
std::string take() { return std::exchange(heard, ""); }
void hear(const std::string& what) { heard += what + " "; }

int alive;
struct Counted {  // counts itself, to see that nothing is destroyed twice or never
    std::string text;
    Counted(const char* t = "a text too long for the small buffer") : text(t) { ++alive; }
    Counted(const Counted& o) : text(o.text) { ++alive; }
    Counted& operator=(const Counted&) = default;
    ~Counted() {
        --alive;
        text = "gone";
    }
};

class Walker : public Component {
public:
    int n = 0;
    Counted name;
    Routine mine;

    Routine Part(Counted c, int frames) {
        for (int i = 0; i < frames; ++i) co_await nextFrame();
        hear(c.text.substr(0, 6));
    }
    Routine Throws() {
        co_await nextFrame();
        throw Error("broken");
    }
    Routine Const() const {
        co_await nextFrame();
        hear(name.text.substr(0, 6));
    }
    virtual Routine Virtual(Action<> then) {
        co_await seconds(0.05f);
        then();
    }
    List<Counted> Things() { return {"one", "two"}; }
    // Lambdas that hold more than plain values, and ?:, stand before the co_await that uses them: inside it,
    // compilers easily get them wrong.
    Routine Everything() {
        Counted local;
        co_await Part("first part of the routine", 1);
        co_await Part({}, 0);
        co_await Routine();
        Func<bool()> condition = [c = Counted("captured"), i = 0]() mutable {
            return ++i > 2 && c.text == "captured";
        };
        co_await until(condition);
        Routine chosen = n ? Part("not this", 1) : Part("chosen part", 1);
        co_await chosen;
        Action<> then = {this, [this, c = Counted("then called")] {
                             hear(c.text);
                             ++n;
                         }};
        co_await Virtual(then);
        for (auto& thing : Things()) {
            co_await nextFrame();
            hear(thing.text);
        }
        try {
            co_await Throws();
        } catch (const Error& e) {
            hear(e.what());
        }
        co_await Const();
        hear(local.text.substr(0, 6));
    }
    Routine Guarded() {
        struct Block {
            ~Block() { hear("released"); }
        } block;
        co_await seconds(100);
    }
    Routine AwaitsMine() {
        mine = Guarded();
        co_await mine;
        hear("goes on");
    }
    Routine StopsItself() {
        hear("before");
        mine.stop();
        hear("after");
        co_await nextFrame();
        hear("never");
    }
    Routine PartStopsItself() {
        mine = StopsItself();
        co_await mine;
        hear("goes on");
    }
    Routine DestroysItself() {
        co_await nextFrame();
        destroyNow(this);
        hear(name.text.substr(0, 6));
        co_await nextFrame();
        hear("never");
    }
    Routine Count() {
        for (;; ++n) co_await nextFrame();
    }
    Routine Late() {
        for (int i = 0; i < 3; ++i) {
            co_await endOfFrame();
            hear(std::to_string(i));
        }
    }
    Routine Both() {
        co_await together({Part("a", 1), Throws(), Part("b", 3)});
        hear("both");
    }
};

struct RoutineTest : testing::Test {
    Handle<Walker> w = newObject("w")->add<Walker>();
    void TearDown() override {
        Engine::endScene();
        take();
        EXPECT_EQ(alive, 0);
    }
};

}  // namespace
COMPONENT(Walker, Component)

TEST_F(RoutineTest, AwaitsConditionsFramesAndOtherRoutines) {
    int before = alive;
    w->start(w->Everything());
    Engine::run(2);
    EXPECT_EQ(take(), "first  a text chosen then called one two broken a text a text ");
    EXPECT_EQ(alive, before);
}

TEST_F(RoutineTest, LocalsAreFreedHoweverItEnds) {
    w->start(w->Guarded()).stop();
    EXPECT_EQ(take(), "released ");
    auto other = newObject("other")->add<Walker>();
    w->start(other->Guarded());
    destroyNow(other);  // a routine ends with the object whose method it is
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "released ");
    w->start(w->Guarded());
    w->object.hide();  // ends its routines, unless they are kept as a member
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "released ");
    w->object.show();
    w->start(w->Guarded());
    destroyNow(w);
    EXPECT_EQ(take(), "released ");
}

TEST_F(RoutineTest, ARoutineKeptAsAMemberGoesOnWhenItIsStartedAgain) {
    w->mine = w->Count();
    w->start(w->mine);
    Engine::run(0.1f);
    int n = w->n;
    w->object.hide();
    Engine::run(0.1f);
    EXPECT_GT(n, 3);
    EXPECT_EQ(w->n, n);
    EXPECT_FALSE(w->mine.running());
    w->object.show();
    w->start(w->mine);
    EXPECT_EQ(w->n, n + 1);
    w->mine.pause();
    Engine::run(0.1f);
    EXPECT_EQ(w->n, n + 1);
    w->mine.resume();
    Engine::runFrame(0.1f);
    EXPECT_EQ(w->n, n + 2);
}

TEST_F(RoutineTest, StopsItselfAndItsParts) {
    w->mine = w->StopsItself();
    w->start(w->mine);
    Engine::run(0.1f);
    EXPECT_EQ(take(), "before after ");
    w->start(w->PartStopsItself());
    Engine::run(0.1f);
    EXPECT_EQ(take(), "before after goes on ");
    w->start(w->AwaitsMine());
    w->mine.stop();
    Engine::run(0.1f);
    EXPECT_EQ(take(), "released goes on ");
    w->start(w->DestroysItself());
    Engine::run(0.1f);
    EXPECT_EQ(take(), "a text ");
    EXPECT_FALSE(w);
}

TEST_F(RoutineTest, WaitsForTheEndOfEachFrameOnce) {
    w->start(w->Late());
    EXPECT_EQ(take(), "");
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "0 ");
    Engine::runFrame(0.1f);
    EXPECT_EQ(take(), "1 ");
}

TEST_F(RoutineTest, RunsPartsSideBySide) {
    std::string logged;
    onLog.add({Engine::root(), [&logged](std::string text, std::string, LogLevel) { logged += text; }});
    w->start(w->Both());
    Engine::run(0.2f);
    onLog.clear();
    EXPECT_EQ(take(), "a b both ");
    EXPECT_EQ(logged, "a routine of Walker on w: broken");
}
