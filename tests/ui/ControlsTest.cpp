#include <SDL.h>

#include "UiStage.h"
#include "app/BackListener.h"
#include "app/services/MainSceneCalls.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "engine/touch/PlatformEvents.h"
#include "engine/touch/Slider.h"
#include "engine/touch/TextField.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/buttons/AntiDragTouchHandler.h"
#include "ui/buttons/CustomEventTrigger.h"
#include "ui/buttons/KeepPressHandleButton.h"
#include "ui/buttons/RadioButton.h"
#include "ui/buttons/RadioGroup.h"
#include "ui/buttons/UiButton.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/controls/InstantiableObject.h"
#include "ui/controls/LabelledFieldInt.h"
#include "ui/controls/UiAmountPicker.h"
#include "ui/controls/UiInputText.h"
#include "ui/layout/UiOneOf.h"
#include "ui/texts/UiTextCountIcon.h"

namespace {

// Something that shows a timer while it works.
class Oven : public Component {
public:
    InstantiableObject timer;
};

}  // namespace
COMPONENT(Oven, Component)
FIELDS(Oven, timer)

class ControlsTest : public UiStage {
protected:
    void TearDown() override {
        POMUInputModule::SetUiOff(false);
        provided<MainSceneCalls> = nullptr;
        UiStage::TearDown();
    }
    Handle<Object> Put(const std::string& name, const std::string& from) {
        auto made = instantiate(findTemplate(from));
        made->name = name;
        Engine::run(0.05f);
        return made;
    }
    Action<> Note(const std::string& what) {
        return {popups, [this, what] { heard += what + " "; }};
    }
    std::string Heard() { return std::exchange(heard, ""); }
    static void Hold(Handle<Object> what, bool down) {
        Hand::moveMouse(screenPlace(*what));
        Hand::pressMouse(screenPlace(*what), down);
        Engine::runFrame(0.01f);
    }
    std::string heard;
};

TEST_F(ControlsTest, AButtonSinksInWhileItIsHeldAndCanStayDown) {
    struct Scene : MainSceneCalls {
        Handle<Object> last;
        void SetLastClickButton(Handle<Object> button) override { last = button; }
    };
    Ref<Scene> scene = make<Scene>();
    provided<MainSceneCalls> = scene;
    auto object = Put("Ok", "GreenButton");
    auto button = object->get<UiButton>();
    auto label = object->find("Text");
    auto image = object->get<Image>();
    button->onClick.add(Note("click"));
    label->scale = {0.5f, 0.5f};

    Hold(object, true);
    EXPECT_EQ(label->position.y, -5);
    Hold(object, false);
    EXPECT_EQ(label->position.y, 0);
    EXPECT_EQ(label->scale, (Vec2{0.5f, 0.5f}));
    EXPECT_EQ(Heard(), "click ");
    EXPECT_EQ(scene->last, object);

    Ref<Sprite> usual = image->sprite;
    button->ShowLikeAsPressedToggle(true);
    Engine::run(0.05f);
    EXPECT_EQ(label->position.y, -5);
    EXPECT_EQ(image->sprite, button->pressedSprite);
    button->ShowLikeAsPressedToggle(false);
    Engine::run(0.05f);
    EXPECT_EQ(label->position.y, 0);
    EXPECT_EQ(image->sprite, usual);

    scene->last = nullptr;
    button->interactable = false;
    Hold(object, true);
    Hold(object, false);
    EXPECT_EQ(Heard(), "");
    EXPECT_FALSE(scene->last);
}

TEST_F(ControlsTest, DuringAStoryOnlyTaggedButtonsReact) {
    auto object = Put("Ok", "GreenButton");
    object->get<UiButton>()->onClick.add(Note("click"));
    POMUInputModule::SetUiOff(true);
    Hold(object, true);
    Hold(object, false);
    EXPECT_EQ(Heard(), "");
    for (auto& each : {object, object->find("Text")}) each->tag = POMUInputModule::USE_UI_TAG;
    Hold(object, true);
    Hold(object, false);
    EXPECT_EQ(Heard(), "click ");
}

TEST_F(ControlsTest, APriceIsMarkedOnlyWhileThePlayerHasTooFewCoins) {
    auto pay = Put("Pay", "PriceButton")->get<UiPriceButton>();
    UserDataManager::SetCoin(9);
    pay->SetCoins(10);
    EXPECT_TRUE(pay->price->notEnoughColorActive());
    UserDataManager::AddCoin(1);
    Engine::run(0.1f);
    EXPECT_FALSE(pay->price->notEnoughColorActive());
}

static void tapAt(Vec2 place) {
    for (bool down : {true, false}) {
        Hand::moveMouse(place);
        Hand::pressMouse(place, down);
        Engine::runFrame(0.01f);
    }
}

TEST_F(ControlsTest, AQuickSecondTapMissesAButtonThatHasJustAppeared) {
    auto look = Put("Look", "GreenButton"), after = Put("After", "GreenButton"),
         pay = Put("Pay", "PriceButton");
    auto next = Put("Look", "GreenButton");
    after->get<UiButton>()->onClick.add(Note("x"));
    next->get<UiButton>()->onClick.add(Note("x"));
    pay->get<UiButton>()->onClick.add(Note("x"));
    struct Case {
        const char* what;
        Handle<Object> comes;
        float late;  // comes so long after the first tap
        std::vector<float> pauses;
        float away;
        const char* expected;
    };
    for (const Case& each : {
             Case{"a double tap", after, 0, {0.15f}, 0, ""},
             Case{"slow taps click after the first", after, 0, {0.3f, 0.3f, 0.3f}, 0, "x x "},
             Case{"a second tap on a button that goes late", after, 0.3f, {0.3f}, 0, ""},
             Case{"a second tap pays nothing", pay, 0, {0.6f}, 0, ""},
             Case{"a long row of taps pays nothing", pay, 0, std::vector<float>(20, 0.4f), 0, ""},
             Case{"a row of taps that drifts pays nothing", pay, 0, std::vector<float>(3, 0.4f), 40, ""},
             Case{"after a pause, quick taps pay", pay, 0, {0.9f, 0.2f, 0.2f}, 0, "x x x "},
             Case{"a button that came late can be tapped soon", pay, 2, {0.5f}, 0, "x "},
             Case{"a pause ends a row of taps", pay, 0, {0.4f, 0.4f, 0.6f}, 0, "x "},
             Case{"the next row's equal button can be tapped at once", next, 0.2f, {0.15f}, 0, "x "},
             Case{"a double tap doesn't click the next row's button", next, 0, {0.15f}, 0, ""},
             Case{"a tap at another place is meant", pay, 0, {0.2f}, 50, "x "},
         }) {
        for (auto& other : {after, next, pay}) other->hide();
        look->show();
        Engine::run(1);
        Vec2 place = screenPlace(*look);
        tapAt(place);
        Engine::run(each.late);
        look->hide();
        each.comes->show();
        for (float pause : each.pauses) {
            Engine::run(pause);
            tapAt(place + Vec2{each.away, 0});
        }
        EXPECT_EQ(Heard(), each.expected) << each.what;
    }
}

TEST_F(ControlsTest, ARowOfTapsPaysNothingAlthoughItBeginsBesideTheButton) {
    auto look = Put("Look", "GreenButton"), pay = Put("Pay", "PriceButton"),
         other = Put("More", "GreenButton");
    pay->get<UiButton>()->onClick.add(Note("x"));
    pay->hide();
    other->hide();
    Engine::run(1);
    Vec2 place = screenPlace(*look);
    pay->position.x += pay->size.x / 2 + 15;
    other->position.x -= other->size.x / 2 - 5;
    for (bool hasNeighbour : {true, false}) {
        look->show();
        pay->hide();
        other->hide();
        Engine::run(1);
        tapAt(place);
        look->hide();
        pay->show();
        other->show(hasNeighbour);
        for (float away : {0.f, 0.f, 0.f, 30.f, 30.f}) {
            Engine::run(0.3f);
            tapAt(place + Vec2{away, 0});
        }
        EXPECT_EQ(Heard(), "") << hasNeighbour;
    }
    Engine::run(0.9f);
    tapAt(place);
    Engine::run(0.2f);
    tapAt(place + Vec2{30, 0});
    EXPECT_EQ(Heard(), "x ") << "after a pause, a second tap pays even if the first missed";
}

TEST_F(ControlsTest, ARowOfTapsPaysNothingAlthoughOneSlipsOnAList) {
    auto look = Put("Look", "GreenButton"), pay = Put("Pay", "PriceButton");
    pay->get<UiButton>()->onClick.add(Note("x"));
    pay->get<UiButton>()->drag.add({popups, [](Pointer&) {}});
    pay->hide();
    Engine::run(1);
    Vec2 place = screenPlace(*look);
    tapAt(place);
    look->hide();
    pay->show();
    for (Vec2 slip : {Vec2{}, Vec2{0, 30}, Vec2{}}) {
        Engine::run(0.3f);
        Hand::moveMouse(place);
        Hand::pressMouse(place, true);
        Engine::runFrame(0.01f);
        Hand::moveMouse(place + slip);
        Engine::runFrame(0.01f);
        Hand::pressMouse(place + slip, false);
        Engine::runFrame(0.01f);
    }
    EXPECT_EQ(Heard(), "");
}

TEST_F(ControlsTest, HoldingRepeatsOnceAFrameAtMost) {
    auto object = Put("Plus", "GreenButton");
    auto repeat = object->add<KeepPressHandleButton>();
    repeat->SetHandle(Note("x"));
    Hand::moveMouse(screenPlace(*object));
    Hand::pressMouse(screenPlace(*object), true);
    Engine::runFrame(0);
    EXPECT_EQ(Heard(), "x ");
    for (const char* expected : {"", "", "x ", "x ", "x "}) {
        Engine::runFrame(0.25f);
        EXPECT_EQ(Heard(), expected);
    }
    Hold(object, false);
    Engine::run(1);
    EXPECT_EQ(Heard(), "");
}

TEST_F(ControlsTest, HoldingPlusRaisesTheAmountUpToItsLimit) {
    auto picker = Put("Amount", "AmountPicker")->get<UiAmountPicker>();
    picker->Init(1, 8, 1);
    picker->onChange.add({picker, [this](int to) { heard += std::to_string(to); }});
    Hold(picker->plus->object, true);
    Engine::run(2);
    Hold(picker->plus->object, false);
    EXPECT_EQ(Heard(), "2345678");
    Press(picker->minus->object);
    EXPECT_EQ(Heard(), "7");
    EXPECT_EQ(picker->number->text, "7");
}

TEST_F(ControlsTest, OnlyOneRadioButtonOfAGroupIsDown) {
    auto group = newObject("Group")->add<RadioGroup>();
    List<Handle<RadioButton>> buttons;
    for (int id = 1; id <= 3; ++id) {
        auto button = Put("Choice", "Switch")->add<RadioButton>();
        button->radioId = id;
        button->startDown = id == 1;
        button->radioGroup = group;
        button->onSetDown.add({button, [this](int which) { heard += "+" + std::to_string(which); }});
        button->onSetUp.add({button, [this](int which) { heard += "-" + std::to_string(which); }});
        buttons.add(button);
    }
    Engine::run(0.05f);
    EXPECT_EQ(Heard(), "+1");
    buttons[1]->OnClick();
    EXPECT_EQ(Heard(), "-1-3+2");
    buttons[1]->OnClick();
    EXPECT_EQ(Heard(), "");
    buttons[1]->canSetUp = true;
    buttons[1]->OnClick();
    EXPECT_EQ(Heard(), "-2");
    destroy(buttons[2]->object);
    Engine::run(0.05f);
    EXPECT_EQ(group->buttons().size(), 2);
}

TEST_F(ControlsTest, ATabLooksChosenAfterAClick) {
    auto tab = Put("Tab", "TabWithPage");
    tab->get<RadioButton>()->OnClick();
    EXPECT_TRUE(tab->get<UiButton>()->IsShowingLikeAsPressedToggle());
}

TEST_F(ControlsTest, OnlyTheChosenStateIsShown) {
    auto doors = Put("Doors", "Doors");
    auto seen = [&] {
        return std::to_string(doors->find("Open")->shown()) + std::to_string(doors->find("Shut")->shown());
    };
    EXPECT_EQ(seen(), "01");
    doors->get<UiOneOf>()->Show("Open");
    EXPECT_EQ(seen(), "10");
    EXPECT_THROW(doors->get<UiOneOf>()->Show("Ajar"), Error);
    EXPECT_EQ(seen(), "10");
}

TEST_F(ControlsTest, CopySaysThatItCopied) {
    auto copy = Put("Copy", "CopyButton");
    auto label = copy->find("Text")->get<Text>();
    std::string usual = label->text;
    Press(copy);
    Press(copy);
    EXPECT_EQ(label->text, LocalizeHolder::INSTANCE->GetText("common_copied"));
    Engine::run(1.6f);
    EXPECT_EQ(label->text, usual);
}

TEST_F(ControlsTest, ASnappingSliderStandsAtItsSteps) {
    auto all = Put("Controls", "Controls");
    auto slider = all->find("Volume")->get<Slider>();
    for (auto [to, stands] : {std::pair{0.3f, 0.25f}, {0.4f, 0.5f}, {1.f, 1.f}, {0.f, 0.f}}) {
        slider->set(to);
        EXPECT_EQ(slider->value, stands) << to;
    }
}

TEST_F(ControlsTest, ANumberFieldAcceptsCommasAndMarksUnusableText) {
    auto object = Put("Amount", "Amount");
    auto text = object->get<TextField>();
    LabelledFieldInt field;
    int value = 0;
    field.uiObject = object->get<UiLabelledField>();
    field.SetVal = [&value](int to) { value = to; };
    text->value = "1,234";
    EXPECT_TRUE(field.SetValFromField());
    for (const char* unusable : {"12a", "", "99999999999"}) {
        text->value = unusable;
        EXPECT_FALSE(field.SetValFromField());
        EXPECT_EQ(object->get<Image>()->color, (Color{1, 0, 0, 1}));
    }
    EXPECT_EQ(value, 1234);
}

TEST_F(ControlsTest, TheBackKeyDoesNothingWhileAFieldIsWrittenInto) {
    auto page = newObject("Page")->add<BackListener>();
    page->AddListener(Note("back"));
    auto object = Put("Name", "NameField");
    object->get<UiInputText>()->backListener = page;
    Press(object);
    PressBack();
    EXPECT_EQ(Heard(), "");
    object->get<TextField>()->focus(false);
    Engine::run(0.05f);
    PressBack();
    EXPECT_EQ(Heard(), "back ");
}

TEST_F(ControlsTest, BackspaceBelongsToTheTextThatIsWritten) {
    auto page = Put("Page", "PageWithField");
    auto elsewhere = newObject("Above")->add<BackListener>();
    elsewhere->AddListener(Note("back"));
    page->find("Name")->get<TextField>()->focus();
    Engine::run(0.05f);
    PressBack();
    EXPECT_EQ(Heard(), "");
    page->find("Name")->get<TextField>()->focus(false);
    PressBack();
    EXPECT_EQ(Heard(), "back ");
}

TEST_F(ControlsTest, TapsInAListAreToldFromDragsAndFromSeveralFingers) {
    auto object = Put("Row", "ListRow");
    auto handler = object->add<AntiDragTouchHandler>();
    handler->OnPointerUpEvent.add(Note("tap"));
    object->add<CustomEventTrigger>()->down.add({object, [this](Pointer&) { heard += "down "; }});
    auto finger = [&](unsigned kind, int id, float away) {
        SDL_Event event{};
        event.type = kind;
        event.tfinger.fingerId = 100 + id;
        event.tfinger.x = 0.5f + away / 720;
        event.tfinger.y = 0.5f;
        PlatformEvents::add(event);
        Engine::runFrame(0.02f);
    };
    for (float away : {17.f, 19.f}) {
        finger(SDL_FINGERDOWN, 0, 0);
        finger(SDL_FINGERMOTION, 0, away);
        finger(SDL_FINGERUP, 0, away);
        EXPECT_EQ(Heard(), away < 18 ? "down tap " : "down ");
    }
    finger(SDL_FINGERDOWN, 1, 100);
    Heard();
    finger(SDL_FINGERDOWN, 0, 0);
    finger(SDL_FINGERUP, 0, 0);
    EXPECT_EQ(Heard(), "");
    finger(SDL_FINGERUP, 1, 100);
}

TEST_F(ControlsTest, ATemplateIsInstantiatedWhenNeededAndDestroyedAgain) {
    auto oven = Put("Oven", "Oven")->get<Oven>();
    oven->timer.Init(oven->object);
    auto button = oven->timer.Instantiate<UiButton>();
    EXPECT_EQ(button->object.parent(), oven->object);
    oven->timer.DestroyInstance();
    Engine::run(0.05f);
    EXPECT_FALSE(button);
}
