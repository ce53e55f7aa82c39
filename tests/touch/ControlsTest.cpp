#include <SDL.h>

#include <filesystem>

#include "TouchStage.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Text.h"
#include "engine/draw/Window.h"
#include "engine/scene/Assets.h"
#include "engine/touch/PlatformEvents.h"
#include "engine/touch/Slider.h"
#include "engine/touch/TextField.h"
#include "engine/touch/Toggle.h"

using ControlsTest = TouchStage;
using enum Touchable::Kind;

TEST_F(ControlsTest, AButtonLooksPressedOrDisabled) {
    auto object = put("button", {}, {100, 100});
    auto image = object->get<Image>();
    auto button = object->add<Button>();
    button->image = image;
    button->pressedSprite = make<Sprite>();
    button->disabledSprite = make<Sprite>();
    button->disabledTint = {0.5f, 0.5f, 0.5f, 1};
    int clicks = 0;
    button->onClick.add({object, [&] { ++clicks; }});
    frames();
    finger(SDL_FINGERDOWN, 0, {});
    frames();
    EXPECT_EQ(image->instead, button->pressedSprite);
    finger(SDL_FINGERMOTION, 0, {200, 0});  // slides off, and back
    frames();
    EXPECT_FALSE(image->instead);
    finger(SDL_FINGERMOTION, 0, {});
    frames();
    finger(SDL_FINGERUP, 0, {});
    frames();
    EXPECT_FALSE(image->instead);
    EXPECT_EQ(clicks, 1);

    button->interactable = false;
    tap({});
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(image->instead, button->disabledSprite);
    EXPECT_EQ(image->tint, button->disabledTint);
}

TEST_F(ControlsTest, AToggleDistinguishesTapsFromChangesByCode) {
    auto object = put("toggle", {}, {100, 100});
    auto toggle = object->add<Toggle>();
    toggle->mark = newObject("mark", object);
    toggle->onChange.add({object, [&](bool on) { heard += on ? "on " : "off "; }});
    toggle->onTouched.add({object, [&](bool) { heard += "touched "; }});
    frames();
    EXPECT_FALSE(toggle->mark->shown());
    tap({});
    EXPECT_TRUE(toggle->mark->shown());
    toggle->set(false);
    toggle->on = true;
    toggle->set(true);
    EXPECT_EQ(heard, "on touched off ");
}

TEST_F(ControlsTest, ASliderFollowsTheFingerAndItsListeners) {
    auto object = put("slider", {}, {200, 40});
    auto slider = object->add<Slider>();
    slider->handle = newObject("handle", object);
    slider->to = 10;
    // In steps of 2.
    slider->onChange.add({object, [&](float value) { slider->set(float(int(value / 2)) * 2); }});
    frames();
    tap({25, 0});
    EXPECT_EQ(slider->value, 6);
    drag({25, 0}, {400, 0}, 4);
    EXPECT_EQ(slider->value, 10);
    EXPECT_FLOAT_EQ(slider->handle->world().x, 100);
}

TEST_F(ControlsTest, AStrokeAcrossASliderIsForTheListThatItLiesIn) {
    auto list = put("list", {}, {400, 400});
    listen(list, {StartDrag, BeginDrag, Drag, EndDrag});
    auto slider = put("slider", {}, {200, 40}, list)->add<Slider>();
    slider->value = 0.5f;
    frames();
    drag({-80, 0}, {-70, 60}, 3);
    finger(SDL_FINGERUP, 0, {-70, 60});
    frames();
    EXPECT_EQ(slider->value, 0.5f);
    EXPECT_EQ(heard, "begin list, drag list, drag list, drag list, enddrag list");
    heard.clear();
    drag({-80, 0}, {80, 10}, 3);
    EXPECT_FLOAT_EQ(slider->value, 0.9f);
    EXPECT_EQ(heard, "");
}

// To look at: build/shots/controls.png.
TEST_F(ControlsTest, TemplatesDescribeThem) {
    Pictures::open(CONTENT_DIR "/pictures");
    FontFile::openFolder(CONTENT_DIR "/fonts");
    loadAssets(SOURCE_DIR "/content/assets");
    loadTemplates(SOURCE_DIR "/tests/touch/controls.yaml");
    auto all = instantiate(findTemplate("Controls"));
    auto rows = all->find("List/View/Rows");
    for (int i = 0; i < 10; ++i) {
        auto row = instantiate(findTemplate("Row"), rows);
        row->position.y = -118.f * float(i);
        row->find("Label")->get<Text>()->text = "Row " + std::to_string(i + 1);
    }
    frames();
    tap({-150, 360});
    tap({180, 360});
    tap({0, 250});
    SDL_Event event{};
    event.type = SDL_TEXTINPUT;
    std::string("Morning 畑").copy(event.text.text, 31);
    PlatformEvents::add(event);
    frames();
    EXPECT_NEAR(all->find("Name/Cursor")->world().x, -106, 4);
    drag({0, -160}, {0, -40}, 10);
    finger(SDL_FINGERUP, 0, {0, -40});
    frames(5);
    finger(SDL_FINGERDOWN, 0, {0, 480});
    frames();
    std::filesystem::create_directories(SOURCE_DIR "/build/shots");
    Window::saveShot(SOURCE_DIR "/build/shots/controls.png");
    EXPECT_TRUE(all->find("Sound")->get<Toggle>()->on);
    EXPECT_NEAR(all->find("Volume")->get<Slider>()->value, 0.7f, 0.01f);
    EXPECT_EQ(all->find("Name")->get<TextField>()->value, "Morning 畑");
    EXPECT_GT(rows->position.y, 100);
    EXPECT_EQ(all->find("Ok")->get<Button>()->state(), Button::State::Pressed);
}

class TextFieldTest : public TouchStage {
protected:
    void SetUp() override {
        TouchStage::SetUp();
        auto object = put("field", {}, {300, 60});
        field = object->add<TextField>();
        field->shows = newObject("text", object)->add<Text>();
        field->onChange.add({object, [this](std::string value) { heard += value + " "; }});
        frames();
        tap({});
    }
    void type(const std::string& text) {
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        text.copy(event.text.text, sizeof event.text.text - 1);
        PlatformEvents::add(event);
        frames();
    }
    void press(SDL_Keycode key) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = key;
        PlatformEvents::add(event);
        frames();
    }
    Handle<TextField> field;
};

TEST_F(TextFieldTest, TakesWholeCharacters) {
    EXPECT_TRUE(field->focused());
    type("畑a");
    press(SDLK_LEFT);
    press(SDLK_BACKSPACE);
    EXPECT_EQ(field->value, "a");
    field->limit = 3;
    type("花畑畑");
    EXPECT_EQ(field->value, "花畑a");
    press(SDLK_END);
    press(SDLK_BACKSPACE);
    EXPECT_EQ(heard, "畑a a 花畑a 花畑 ");
    EXPECT_EQ(field->shows->text, "花畑");
}

TEST_F(TextFieldTest, ListenersMayWriteTheTextAgain) {
    field->accepts = [](char32_t c) { return c >= '0' && c <= '9'; };
    field->onChange.add({field, [this](std::string value) {
                             if (value.size() == 3) {
                                 field->value = value + "-";
                                 field->caret = 4;
                             }
                         }});
    type("12x3");
    type("4");
    EXPECT_EQ(field->value, "123-4");
}

TEST_F(TextFieldTest, EndsWhenSomethingElseIsTouchedOrItIsHidden) {
    field->onSelect.add({field, [this](std::string) { heard += "selected "; }});
    field->onEnd.add({field, [this](std::string value) { heard += "end:" + value + " "; }});
    field->onDeselect.add({field, [this](std::string) { heard += "deselected "; }});
    type("a");
    tap({0, 300});
    type("b");
    tap({});
    press(SDLK_RETURN);
    field->focus();
    field->object.hide();
    EXPECT_FALSE(field->focused());
    EXPECT_EQ(heard, "a end:a deselected selected end:a deselected selected end:a deselected ");
}

TEST_F(TextFieldTest, WhatTheInputMethodStillShowsCounts) {
    field->limit = 14;
    SDL_Event composing{};
    composing.type = SDL_TEXTEDITING;
    std::string("はたけ").copy(composing.edit.text, sizeof composing.edit.text - 1);
    PlatformEvents::add(composing);
    frames();
    tap({0, 300});
    EXPECT_EQ(field->value, "はたけ");

    field->focus();
    composing.type = SDL_TEXTEDITING_EXT;
    composing.editExt.text = SDL_strdup("とはりねずみのおおきなのうじょう");
    PlatformEvents::add(composing);
    frames();
    EXPECT_EQ(field->shows->text, "はたけとはりねずみのおおきなのうじょう");
    tap({0, 300});
    EXPECT_EQ(field->value, "はたけとはりねずみのおおきな");
}

TEST_F(TextFieldTest, EscapeBringsBackTheTextFromBefore) {
    type("a");
    press(SDLK_RETURN);
    field->focus();
    type("b");
    press(SDLK_ESCAPE);
    EXPECT_EQ(field->value, "a");
    EXPECT_EQ(heard, "a ab a ");
}

// A phone's back key closes the keyboard, and not the popup as well.
TEST_F(TextFieldTest, TheKeyThatEndsATextDoesNothingElse) {
    for (SDL_Keycode key : {SDLK_AC_BACK, SDLK_ESCAPE, SDLK_RETURN}) {
        field->focus();
        frames();
        press(key);
        EXPECT_FALSE(field->focused());
        EXPECT_TRUE(TextField::isAnyFocused());
        frames();
        EXPECT_FALSE(TextField::isAnyFocused());
    }
}
