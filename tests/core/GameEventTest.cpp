#include <gtest/gtest.h>

#include "core/EventList.h"
#include "core/GameEvent.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

namespace {

struct GameEventTest : testing::Test {
    GameEvent event;
    std::string heard;
    Handle<Object> a = newObject("a"), b = newObject("b"), c = newObject("c");
    void SetUp() override {
        for (auto& each : {a, b, c}) Listen(each);
    }
    void TearDown() override { Engine::endScene(); }
    void Listen(Handle<Object> who) {
        event.RegisterListener({who, [this, who] { heard += who->name; }});
    }
};

}  // namespace

TEST_F(GameEventTest, CallsTheLastRegisteredFirst) {
    event.Raise();
    EXPECT_EQ(heard, "cba");
}

TEST_F(GameEventTest, ListenersMayComeAndGoDuringARaise) {
    event.RegisterListener({b, [this] {
                                event.UnregisterListener(a);
                                event.UnregisterListener(c);
                                Listen(a);
                                heard += "!";
                            }});
    event.Raise();
    EXPECT_EQ(heard, "!b");
    event.Raise();
    EXPECT_EQ(heard, "!ba!b");
}

TEST_F(GameEventTest, AListenerThatIsGoneIsSilent) {
    destroyNow(b);
    event.Raise();
    EXPECT_EQ(heard, "ca");
}

TEST_F(GameEventTest, TheListIsSilentOutsideTheMainScene) {
    EventList::Raise(&EventList::OnDecoPlace, 1, 1);
    auto list = a->add<EventList>();
    list->OnCoinChange = make<GameEvent>();
    list->OnCoinChange->RegisterListener({b, [this] { heard += "coin"; }});
    EventList::Raise(&EventList::OnCoinChange);
    EXPECT_EQ(heard, "coin");
    destroyNow(list);
    EXPECT_FALSE(EventList::instance);
}
