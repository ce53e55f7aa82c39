#include <filesystem>
#include <fstream>
#include <thread>

#include "ShellWords.h"
#include "Stage.h"
#include "engine/base/Resources.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/DrawnScene.h"
#include "engine/draw/Image.h"
#include "engine/draw/Line.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Window.h"
#include "engine/scene/Engine.h"

using DrawingTest = Stage;

static Handle<Image> show(const std::string& picture, Handle<Object> on) {
    auto image = on->add<Image>();
    image->sprite = findSprite(picture);
    return image;
}

TEST_F(DrawingTest, PicturesFillTheirRectangleAndKeepTheirBorders) {
    show("red", put("red", {-100, 0}, {100, 100}));
    show("frame", put("frame", {100, 0}, {100, 60}));
    auto trimmed = show("blue", put("own size", {0, 200}, {}));
    shoot("pictures");
    EXPECT_EQ(at({215, 595}), "f00");
    EXPECT_EQ(at({205, 640}), "000");
    EXPECT_EQ(at({412, 640}), "080");  // the border is still 4 wide
    EXPECT_EQ(at({416, 640}), "ff0");
    EXPECT_EQ(at({350, 840}), "000");  // the margin that was cut off is empty
    EXPECT_EQ(at({370, 840}), "00f");
    EXPECT_EQ(trimmed->extent().size, (Vec2{40, 40}));
}

TEST_F(DrawingTest, TheOrderDecidesThenThePlaceInTheTree) {
    auto low = put("low", {}, {100, 100}), high = put("high", {}, {100, 100});
    show("red", low);
    show("blue", high);
    shoot();
    EXPECT_EQ(at({360, 640}), "00f");
    auto canvas = low->add<Canvas>();
    canvas->order = 1;
    shoot();
    EXPECT_EQ(at({360, 640}), "f00");
    high->add<Canvas>()->sortingLayer = SortingLayer::MoveLayer;  // a sorting layer counts only with an order
    shoot();
    EXPECT_EQ(at({360, 640}), "f00");
    high->get<Canvas>()->order = 0;
    shoot();
    EXPECT_EQ(at({360, 640}), "00f");
}

TEST_F(DrawingTest, WhatWasDestroyedIsNotDrawnOnceMore) {
    auto old = put("old", {}, {100, 100});
    show("red", old);
    shoot();
    EXPECT_EQ(at({360, 640}), "f00");
    destroy(old);
    shoot();
    EXPECT_EQ(at({360, 640}), "000");
}

TEST_F(DrawingTest, AGroupIsDrawnAsOne) {
    auto dialog = put("dialog", {}, {100, 100}), next = put("next dialog", {}, {100, 100});
    auto lifted = put("lifted", {}, {50, 50}, dialog);
    show("red", lifted);
    show("blue", next);
    auto canvas = dialog->add<Canvas>(), above = next->add<Canvas>();
    canvas->order = 10;
    above->order = 11;
    lifted->add<Canvas>()->order = 50;
    shoot();
    EXPECT_EQ(at({360, 640}), "f00");
    canvas->group = true;
    shoot();
    EXPECT_EQ(at({360, 640}), "00f");
    above->enable(false);
    lifted->get<Canvas>()->order = -1;  // behind what has no order of its own
    show("blue", put("plain", {}, {50, 50}, dialog));
    shoot();
    EXPECT_EQ(at({360, 640}), "00f");
}

TEST_F(DrawingTest, CanvasesClipFadeAndHide) {
    auto window = put("window", {}, {100, 100}), inner = put("inner", {50, 0}, {100, 100}, window);
    show("red", put("content", {}, {400, 400}, inner));
    auto outer = window->add<Canvas>(), clip = inner->add<Canvas>();
    outer->clip = clip->clip = true;
    shoot();
    EXPECT_EQ(at({365, 640}), "f00");
    EXPECT_EQ(at({405, 640}), "f00");
    EXPECT_EQ(at({355, 640}), "000");  // outside the inner one
    EXPECT_EQ(at({415, 640}), "000");  // outside the outer one
    outer->alpha = clip->alpha = 0.5f;
    shoot();
    EXPECT_EQ(at({385, 640}), "400");
    outer->enable(false);
    shoot();
    EXPECT_EQ(at({385, 640}), "000");
}

TEST_F(DrawingTest, ASoftClipFadesTowardsItsEdges) {
    auto window = put("window", {}, {100, 100});
    show("red", put("content", {}, {400, 400}, window));
    auto canvas = window->add<Canvas>();
    canvas->clip = true;
    canvas->soft.top = 40;
    shoot("soft");
    EXPECT_EQ(at({360, 670}), "800");  // halfway
    EXPECT_EQ(at({360, 640}), "f00");
    EXPECT_EQ(at({360, 592}), "f00");
    EXPECT_EQ(at({360, 695}), "000");
}

TEST_F(DrawingTest, PicturesCanHaveRoundCorners) {
    show("red", put("portrait", {}, {100, 100}))->round = 50;
    shoot("round");
    EXPECT_EQ(at({360, 640}), "f00");
    EXPECT_EQ(at({312, 640}), "f00");
    EXPECT_EQ(at({320, 600}), "000");
    EXPECT_EQ(at({330, 606}), "f00");
}

TEST_F(DrawingTest, ColoursTintCoverAndAdd) {
    auto back = show("frame", put("back", {}, {200, 200}));
    auto front = show("white", put("front", {}, {100, 100}));
    front->color = {1, 0.5f, 0, 1};
    shoot();
    EXPECT_EQ(at({360, 640}), "f80");
    front->cover = {0, 0, 1, 0.5f};
    shoot();
    EXPECT_EQ(at({360, 640}), "848");
    front->cover.a = 0;
    front->color = {0, 0, 0.5f, 1};
    front->blend = Drawing::Blend::Add;
    shoot();
    EXPECT_EQ(at({360, 640}), "ff8");
    back->color.a = 0;
    shoot();
    EXPECT_EQ(at({360, 640}), "008");
}

TEST_F(DrawingTest, ChildrenFollowTheScaleAndAngleOfTheirParent) {
    auto turned = put("turned", {100, 0}, {});
    turned->angle = 90;
    turned->scale = {2, -1};
    show("red", put("arm", {50, 20}, {20, 20}, turned));  // ends 20 right of `turned` and 100 above
    shoot();
    EXPECT_EQ(at({480, 740}), "f00");
    EXPECT_EQ(at({480, 755}), "f00");
    EXPECT_EQ(at({495, 740}), "000");
}

TEST_F(DrawingTest, CamerasShowTheirLayersWhereTheyLook) {
    auto far = show("red", put("far", {5000, 0}, {100, 100}));
    auto page = put("page", {}, {});
    page->layer = Layer::Page1;
    show("blue", put("on the page", {0, 200}, {100, 100}, page));
    shoot();
    EXPECT_FALSE(far->seen());
    auto second = put("second camera", {5000, 0}, {})->add<Camera>();
    second->order = 1;
    second->viewport = {{0, 0}, {1, 0.25f}};
    second->halfHeight = 320;
    second->background = {0, 1, 0, 1};
    camera->layers = Set<Layer>();
    camera->layers.add(Layer::Page1);
    shoot("cameras");
    EXPECT_TRUE(far->seen());
    EXPECT_EQ(at({360, 840}), "00f");
    EXPECT_EQ(at({360, 160}), "f00");
    EXPECT_EQ(at({340, 160}), "f00");
    EXPECT_EQ(at({330, 160}), "0f0");
    EXPECT_EQ(second->toScreen({5000, 0}), (Vec2{360, 160}));
    EXPECT_EQ(second->toWorld({370, 160}), (Vec2{5020, 0}));
}

TEST_F(DrawingTest, ACameraDrawsIntoAPicture) {
    auto actor = put("actor", {3000, 0}, {100, 100});
    actor->layer = Layer::RenderTextureCharacters;
    show("red", actor)->color.a = 0.5f;
    auto studio = put("studio", {3000, 0}, {})->add<Camera>();
    studio->layers = Set<Layer>();
    studio->layers.add(Layer::RenderTextureCharacters);
    studio->target = blankSprite({200, 200});
    show("white", put("wall", {}, {400, 400}));
    auto poster = put("poster", {}, {})->add<Image>();
    poster->sprite = studio->target;
    shoot("target");
    EXPECT_EQ(at({360, 640}), "f88");  // the half transparent actor over the white wall
    EXPECT_EQ(at({300, 640}), "fff");
    poster->sprite = partOf(studio->target, {{100, 100}, {100, 100}});
    shoot("target part");
    EXPECT_EQ(at({315, 595}), "f88");
    EXPECT_EQ(at({385, 665}), "fff");
}

TEST_F(DrawingTest, TouchesGoToTheTopmostThatTakesThem) {
    auto below = show("red", put("below", {}, {200, 200}));
    auto above = put("above", {}, {100, 100});
    auto canvas = above->add<Canvas>();
    auto unseen = put("unseen", {}, {100, 100}, above)->add<Image>();
    auto touched = [&](Vec2 where) {
        shoot();
        return DrawnScene::current().touchedAt(where);
    };
    EXPECT_EQ(touched({360, 640}), unseen);
    EXPECT_EQ(touched({440, 640}), below);
    EXPECT_FALSE(touched({500, 640}));
    unseen->touchable = false;
    EXPECT_EQ(touched({360, 640}), below);
    unseen->touchable = true;
    canvas->touchable = false;
    EXPECT_EQ(touched({360, 640}), below);
    canvas->touchable = true;
    above->hide();
    EXPECT_EQ(touched({360, 640}), below);
}

TEST_F(DrawingTest, ADrawingReportsWhenItComesIntoSightAndLeaves) {
    auto image = show("red", put("image", {}, {100, 100}));
    std::string heard;
    image->onSeen.add({image, [&heard](bool seen) { heard += seen ? "+" : "-"; }});
    Engine::runFrame(0);
    Engine::runFrame(0);
    EXPECT_EQ(heard, "+");
    image->object.position.x = 2000;
    Engine::runFrame(0);
    EXPECT_EQ(heard, "+-");
    image->object.position.x = 0;
    Engine::runFrame(0);
    image->object.hide();
    Engine::runFrame(0);
    EXPECT_EQ(heard, "+-+-");
}

TEST_F(DrawingTest, LinesAndMeshesHaveTheirShape) {
    auto line = put("line", {}, {})->add<Line>();
    line->points = {{-100, 0}, {0, 0}, {0, 100}};
    line->width = 20;
    auto mesh = put("mesh", {100, 0}, {})->add<Mesh>();
    mesh->corners = {{{0, 0}, {0, 0}}, {{100, 0}, {1, 0}}, {{100, 100}, {1, 1}}};
    mesh->triangles = {0, 1, 2};
    mesh->sprite = findSprite("frame");
    auto trimmed = put("trimmed", {-200, -200}, {})->add<Mesh>();
    trimmed->corners = {{{0, 0}, {0, 0}}, {{100, 0}, {1, 0}}, {{100, 100}, {1, 1}}, {{0, 100}, {0, 1}}};
    trimmed->triangles = {0, 1, 2, 0, 2, 3};
    trimmed->sprite = findSprite("blue");
    shoot("shapes");
    for (Vec2 corner : {Vec2{165, 445}, {255, 445}, {255, 535}, {165, 535}}) EXPECT_EQ(at(corner), "00f");
    EXPECT_EQ(at({300, 648}), "fff");
    EXPECT_EQ(at({300, 652}), "000");
    EXPECT_EQ(at({368, 632}), "fff");  // the line's corner has no gap
    EXPECT_EQ(at({368, 730}), "fff");
    EXPECT_EQ(at({530, 660}), "ff0");
    EXPECT_EQ(at({530, 645}), "080");
    EXPECT_EQ(at({490, 690}), "000");
}

TEST_F(DrawingTest, ABundleBringsItsPages) {
    std::string folder = SOURCE_DIR "/build/shots/bundled";
    std::filesystem::create_directories(folder + "/downloaded");
    std::filesystem::copy_file(pictures + "/page.ppm", folder + "/downloaded/far.ppm",
                               std::filesystem::copy_options::overwrite_existing);
    std::ofstream(folder + "/pictures.json") << R"({
        "pages": [{"file": "far.ppm", "width": 64, "height": 32, "bundle": "FAR"}],
        "sprites": [{"name": "red", "w": 12, "h": 28, "width": 12, "height": 28, "drawnWidth": 12, "drawnHeight": 28}]})";
    std::string pack = shellWords({"tar", "-C", folder, "-cf", folder + "/far.tar", "downloaded"});
    ASSERT_EQ(std::system(pack.c_str()), 0);
    Pictures::open(folder, false);
    show("red", put("far", {}, {100, 100}));
    shoot();
    EXPECT_EQ(at({360, 640}), "000");
    ASSERT_TRUE(openBundle("FAR", folder + "/far.tar"));
    shoot();
    EXPECT_EQ(at({360, 640}), "f00");
    closeBundle("FAR");
    shoot();
    EXPECT_EQ(at({360, 640}), "000");
    auto page = findSprite("red")->page;
    page->forget();
    page->prepare();  // has no effect before the bundle is open
    ASSERT_TRUE(openBundle("FAR", folder + "/far.tar"));
    shoot();
    EXPECT_EQ(at({360, 640}), "f00");
    closeBundle("FAR");
    Pictures::open(pictures);
}

namespace {

// Two pictures on pages of their own, and memory for one of them.
class CrowdedTest : public Stage {
protected:
    void SetUp() override;
    void TearDown() override;
    Page& near() { return *findSprite("near")->page; }
    Page& far() { return *findSprite("far")->page; }
    float before = Pictures::mostMegabytes;
};

void CrowdedTest::SetUp() {
    Stage::SetUp();
    std::string folder = pictures + "/crowded";
    std::filesystem::create_directories(folder);
    for (const char* file : {"/near.ppm", "/far.ppm"})
        std::filesystem::copy_file(pictures + "/page.ppm", folder + file,
                                   std::filesystem::copy_options::overwrite_existing);
    std::ofstream(folder + "/pictures.json") << R"({
        "pages": [{"file": "near.ppm", "width": 64, "height": 32}, {"file": "far.ppm", "width": 64, "height": 32}],
        "sprites": [{"name": "near", "page": 0, "w": 9, "h": 9, "width": 9, "height": 9, "drawnWidth": 9, "drawnHeight": 9},
                    {"name": "far", "page": 1, "w": 9, "h": 9, "width": 9, "height": 9, "drawnWidth": 9, "drawnHeight": 9}]})";
    Pictures::open(folder);
    Pictures::mostMegabytes = 0.012f;
}
void CrowdedTest::TearDown() {
    Pictures::mostMegabytes = before;
    Pictures::open(pictures);
    Stage::TearDown();
}

}  // namespace

TEST_F(CrowdedTest, UnseenPagesAreFreedWhenMemoryIsShort) {
    far().texture();
    near().texture();
    Pictures::readAhead();
    EXPECT_TRUE(near().isHeld() && far().isHeld());  // neither has been out of sight for long
    auto lookAtNear = [&] {
        for (int i = 0; i < 100; ++i) {
            near().texture();
            Pictures::readAhead();
        }
    };
    Pictures::mostMegabytes = 0.015f;
    lookAtNear();
    EXPECT_TRUE(near().isWhole() && far().isHeld() && !far().isWhole());
    Pictures::mostMegabytes = 0.012f;
    lookAtNear();
    EXPECT_TRUE(near().isWhole() && !far().isHeld());
}

TEST_F(CrowdedTest, ADisabledCameraCanKeepThePicturesThatItShowed) {
    auto play = [](int frames) {
        while (frames--) {
            DrawnScene::current().gather();
            DrawnScene::current().draw(true);
            Pictures::readAhead();
        }
    };
    auto house = put("house", {}, {100, 100}), shop = put("shop", {}, {100, 100});
    show("near", house);
    show("far", shop);
    camera->keepsPictures = true;
    shop->hide();
    play(1);

    Handle<Camera> elsewhere = newObject("elsewhere")->add<Camera>();
    camera->enable(false);
    house->hide();
    shop->show();
    play(100);
    EXPECT_TRUE(near().isHeld());

    camera->enable();  // home again, but without the house
    elsewhere->enable(false);
    play(100);
    EXPECT_FALSE(near().isHeld());
}

TEST_F(DrawingTest, AnImpatientPainterLeavesOutPicturesThatAreLoading) {
    Pictures::open(pictures);
    auto red = findSprite("red");
    Page& page = *red->page;
    Painter painter;
    painter.patient = false;
    auto paintsAll = [&](float part) {  // of the picture's own size
        painter.complete = true;
        painter.begin({}, {{}, {100, 100}});
        painter.enter({}, nullptr);
        painter.picture(*red, Rect{{}, red->size * part});
        painter.end();
        return painter.complete;
    };
    auto wait = [&] {
        while (!page.takeOver()) std::this_thread::yield();
    };
    EXPECT_FALSE(paintsAll(0.5f));
    wait();
    EXPECT_TRUE(paintsAll(0.5f));
    EXPECT_TRUE(page.isMissing(0));  // only the small version was needed so far
    float small = page.megabytes();

    EXPECT_TRUE(paintsAll(1));  // less sharp, until the rest is read
    wait();
    EXPECT_FALSE(page.isMissing(0));
    EXPECT_GT(page.megabytes(), small * 3);
}

TEST_F(DrawingTest, DamagedOrHugeImagesAreRefused) {
    std::string wide = "P5 5000 1 255\n" + std::string(5000, 'x');
    EXPECT_TRUE(decodeImage("P5 2 1 255\nxx"));
    for (const std::string& bytes : {std::string(), std::string("GIF89a"), wide})
        EXPECT_FALSE(decodeImage(bytes));
}

TEST_F(DrawingTest, TheScreenFitsWindowsOfAnyShape) {
    auto corner = show("red", put("corner", {}, {40, 40}));
    corner->object.anchorMin = corner->object.anchorMax = corner->object.pivot = {0, 1};
    struct {
        int width, height;
        Vec2 screen, upperLeft;  // the second in the window's points
    } cases[] = {
        {540, 960, {720, 1280}, {0, 0}}, {360, 780, {720, 1560}, {0, 0}}, {800, 480, {720, 1152}, {250, 0}}};
    for (auto& each : cases) {
        Window::open("test", each.width, each.height, true);
        Engine::runFrame(0);
        shoot();
        EXPECT_EQ(screenSize(), each.screen);
        EXPECT_EQ(Window::toLogical(each.upperLeft), (Vec2{0, each.screen.y}));
        EXPECT_EQ(at({each.upperLeft.x + 3, float(each.height) - 3}), "f00");
        if (each.upperLeft.x > 0) EXPECT_EQ(at({each.upperLeft.x - 3, float(each.height) - 3}), "000");
    }
    Window::open("test", 720, 1280, true);
}
