#include "UiStage.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "engine/touch/ScrollView.h"
#include "ui/buttons/UiButton.h"
#include "ui/lists/ScrollGroup.h"
#include "ui/lists/ScrollGroupContentManager.h"
#include "ui/lists/ScrollGroupDrawManager.h"
#include "ui/lists/ScrollHeader.h"
#include "ui/lists/ScrollRectEx.h"
#include "ui/lists/ScrollRectSeeker.h"
#include "ui/lists/ScrollViewExtender.h"
#include "ui/lists/UiReuseList.h"
#include "ui/lists/UiSnappingScrollRect.h"
#include "ui/popups/UiPopupScript.h"

class ScrollTest : public UiStage {
protected:
    static Handle<Object> Entry(int number) {
        auto made = newObject(std::to_string(number));
        made->size = {160, 100};
        return made;
    }
    static Handle<ScrollGroupContentManager> Grid(int entries) {  // four columns
        auto list = instantiate(findTemplate("ScrollList")->get<ScrollGroupContentManager>());
        list->spacing = {10, 10};
        list->topPadding = 0;
        for (int i = 0; i < entries; ++i) list->AddObject(Entry(i));
        list->RefreshLayoutAndScrollGroups();
        return list;
    }
    static List<Handle<ScrollGroup>> Groups(const Handle<ScrollGroupContentManager>& list) {
        return list->object.get<ScrollGroupDrawManager>()->scrollGroups();
    }
    static void Drag(Handle<Object> what, Vec2 way) {
        Vec2 from = screenPlace(*what);
        Hand::moveMouse(from);
        Hand::pressMouse(from, true);
        for (int i = 1; i <= 10; ++i) {
            Engine::run(0.02f);
            Hand::moveMouse(from + way * (float(i) / 10));
        }
        Engine::run(0.2f);
        Hand::pressMouse(from + way, false);
    }
    static Vec2 Place(const Handle<ScrollGroupContentManager>& list, int entry) {  // of its upper left corner
        const Object &o = *list->GetObjectList()[entry], &content = *list->content();
        Vec2 corner = content.toOwn(o.toWorld({o.rect().min.x, o.rect().max().y}));
        return corner - Vec2{content.rect().min.x, content.rect().max().y};
    }
};

TEST_F(ScrollTest, OnlyGroupsInSightAreDrawn) {
    auto list = Grid(100);
    auto groups = Groups(list);
    ASSERT_EQ(groups.size(), 9);
    EXPECT_EQ(groups[8]->numObjects(), 4);
    EXPECT_EQ(Place(list, 99), (Vec2{15 + 3 * 170, -24 * 110}));
    EXPECT_EQ(list->content()->rect().size.y, 25 * 110 - 10 + 20);
    auto seen = [&] {
        std::string all;
        for (auto& group : groups) all += group->canvasEnabled() ? 'x' : '.';
        return all;
    };
    Engine::run(0.1f);
    EXPECT_EQ(seen(), "xxx......");
    list->object.get<ScrollView>()->setProgress({0, 0});
    Engine::run(0.1f);
    EXPECT_EQ(seen(), ".....xxxx");
}

TEST_F(ScrollTest, EntriesAreFilteredSortedAddedAndRemoved) {
    auto list = Grid(30);
    auto name = [](const Object& entry) { return std::stoi(entry.name); };
    list->ShowOnlyObjectsThatPass([&](const Object& entry) { return name(entry) % 3 == 0; });
    EXPECT_EQ(list->numObjectsShowing(), 10);
    EXPECT_EQ(Groups(list).size(), 1);
    EXPECT_EQ(Place(list, 27), (Vec2{355, -220}));  // the last row has two entries, in the middle
    list->Sort(0, [&](const Object& a, const Object& b) { return name(a) > name(b); });
    EXPECT_EQ(std::string(list->GetObjectList()[0]->name), "29");
    EXPECT_EQ(Place(list, 2), (Vec2{15, 0}));

    list->ShowOnlyObjectsThatPass([](const Object&) { return false; });
    EXPECT_TRUE(list->isNotShowingAnything());
    EXPECT_EQ(Groups(list).size(), 0);
    EXPECT_EQ(list->content()->rect().size.y, 800);
    list->ShowOnlyObjectsThatPass(nullptr);

    list->AddObjectAtIndex(0, Entry(100), -5, true);
    list->AddObjectAtIndex(0, Entry(101), 500, true);
    EXPECT_EQ(Place(list, 1), (Vec2{185, 0}));
    EXPECT_EQ(std::string(list->GetObjectList()[31]->name), "101");
    auto removed = list->RemoveObjectAtIndex(0, 0);
    EXPECT_EQ(std::string(removed->name), "100");
    EXPECT_FALSE(list->RemoveObject(0, removed));
    destroyNow(list->GetObjectList()[0]);  // without telling the list
    list->RefreshLayoutAndScrollGroups();
    EXPECT_EQ(list->numObjectsShowing(), 30);
    EXPECT_EQ(Place(list, 0), (Vec2{15, 0}));
}

namespace {
// A page that fills its list as soon as it is made.
struct Shelf : Component {
    Handle<ScrollGroupContentManager> list;
    void OnCreated() override {
        for (int i = 0; i < 5; ++i) list->AddObject(instantiate(findTemplate("Slot")));
        list->RefreshLayoutAndScrollGroups();
    }
};
}  // namespace
COMPONENT(Shelf, Component)
FIELDS(Shelf, list)

TEST_F(ScrollTest, RemovedEntriesAreHiddenAndCanBeAddedAgain) {
    auto list = instantiate(findTemplate("Shelf"))->get<Shelf>()->list;
    Engine::run(0.1f);
    EXPECT_EQ(list->numObjectsShowing(), 5);
    auto removed = list->RemoveObjectAtIndex(0, 0);
    EXPECT_FALSE(removed->active());
    list->AddObject(removed, true);
    EXPECT_TRUE(removed->active());

    list->object.resize({160, 800});  // one column
    list->ShowOnlyObjectsThatPass([](const Object&) { return false; });
    EXPECT_TRUE(list->isNotShowingAnything());
}

TEST_F(ScrollTest, DividersStandBetweenBandsAndBetweenRows) {
    auto divider = Entry(0);
    divider->size = {600, 30};
    divider->anchorMin = divider->anchorMax = divider->pivot = {0.5f, 1};
    auto list = Grid(0);
    list->groupDividerTemplates = {divider, divider};
    list->rowDividerTemplate = divider;
    list->Init(3);
    for (int i = 0; i < 13; ++i) list->AddObjectAtIndex(i < 9 ? 0 : 2, Entry(i));
    list->RefreshLayoutAndScrollGroups();
    auto bottom = [&] { return list->GetObjectList(2)[0]->toWorld({0, 0}).y; };
    float before = bottom();
    list->AddObjectAtIndex(1, Entry(20), true);
    EXPECT_EQ(bottom(), before - 110);
    int wide = 0;
    for (auto& group : Groups(list))
        for (auto& child : group->object.children()) wide += child->rect().size.x == 600;
    EXPECT_EQ(wide, 2);  // between the three rows of the first band
}

namespace {
struct NumberRow : Component {
    int shown = 0, bound = 0;
    void Init(int number) {
        shown = number;
        ++bound;
    }
};
}  // namespace
COMPONENT(NumberRow, Component)

TEST_F(ScrollTest, AListOfAnyLengthReusesAFewRows) {
    auto list = instantiate(findTemplate("ReuseList")->get<UiReuseList>());
    list->space = 10;
    list->topPad = 5;
    list->bottomPad = 15;
    auto row = Entry(0);
    row->add<NumberRow>();
    List<int> numbers;
    for (int i = 0; i < 3000; ++i) numbers.add(i * 10);
    list->Init(numbers, row->get<NumberRow>());
    auto content = list->object.get<ScrollView>()->content;
    EXPECT_EQ(content->rect().size.y, 3000 * 110 - 10 + 20);
    ASSERT_EQ(list->GetElements<NumberRow>().size(), 9);

    list->SetScrollValueY(90);
    int bound = 0;
    for (auto& each : list->GetElements<NumberRow>()) bound += each->bound;
    EXPECT_EQ(bound, 9);  // no row has left the view, so none shows another number
    for (float y : {5000.f, 100.f, 1e9f}) {
        list->SetScrollValueY(y);
        for (auto& each : list->GetElements<NumberRow>())
            EXPECT_EQ(each->object.position.y, -(5 + 50 + 11.f * float(each->shown)));
    }
    EXPECT_EQ(content->position.y, content->rect().size.y - 800);

    list->Init(List<int>{1, 2}, row->get<NumberRow>());
    EXPECT_EQ(list->GetElements<NumberRow>().size(), 2);
}

TEST_F(ScrollTest, AStripScrollsSidewaysAndNewDataBeginAtItsStart) {
    auto strip = instantiate(findTemplate("ReuseStrip")->get<UiReuseList>());
    strip->space = 10;
    strip->topPad = 5;
    strip->bottomPad = 15;
    auto row = Entry(0);
    row->add<NumberRow>();
    List<int> numbers;
    for (int i = 0; i < 300; ++i) numbers.add(i * 10);
    strip->Init(numbers, row->get<NumberRow>());
    auto content = strip->object.get<ScrollView>()->content;
    EXPECT_EQ(content->rect().size.x, 300 * 170 - 10 + 20);
    EXPECT_EQ(strip->GetElements<NumberRow>().size(), 6);
    Engine::run(0.1f);
    Drag(strip->object, {-300, 0});
    EXPECT_LT(content->position.x, -250);
    strip->SetScrollValueY(1e6f);
    int last = 0;
    for (auto& each : strip->GetElements<NumberRow>()) {
        EXPECT_EQ(each->object.position.x, 5 + 80 + 17.f * float(each->shown));
        last = std::max(last, each->shown);
    }
    EXPECT_EQ(last, 2990);

    strip->Init(numbers, row->get<NumberRow>());
    EXPECT_EQ(content->position.x, 0);
    EXPECT_EQ(strip->GetElements<NumberRow>()[0]->shown, 0);
}

TEST_F(ScrollTest, AChosenRowIsShownInTheMiddleOfItsView) {
    auto popup = popups->CreatePopup(findTemplate("ListPopup")->get<UiPopupScript>(), true);
    auto list = popup->object.find("Window/View");
    auto scroll = list->get<ScrollView>();
    List<Handle<Object>> rows;
    for (int i = 0; i < 30; ++i) {
        rows.add(Entry(i));
        rows[i]->size.y = float(60 + i % 3 * 20);
        rows[i]->setParent(scroll->content);
    }
    scroll->showInMiddle(*rows[15]);
    EXPECT_NEAR(list->toOwn(rows[15]->center()).y, 0, 0.01f);
    scroll->showInMiddle(*rows[0]);
    EXPECT_NEAR(scroll->content->position.y, 0, 0.01f);
}

TEST_F(ScrollTest, AnEmptyListShowsItsWords) {
    auto list = instantiate(findTemplate("ReuseList")->get<UiReuseList>());
    auto grid = Grid(3);
    auto words = [](auto& of) { return of->object.find("Empty")->shown(); };
    Engine::run(0.05f);
    EXPECT_FALSE(words(list));  // an unfilled list isn't called empty
    EXPECT_FALSE(words(grid));
    auto row = Entry(0);
    row->add<NumberRow>();
    list->Init(List<int>{}, row->get<NumberRow>());
    grid->ShowOnlyObjectsThatPass([](const Object&) { return false; });
    Engine::run(0.05f);
    EXPECT_TRUE(words(list));
    EXPECT_TRUE(words(grid));
}

class PagerTest : public ScrollTest {
protected:
    void SetUp() override {
        ScrollTest::SetUp();
        pager = instantiate(findTemplate("Pager")->get<UiSnappingScrollRect>());
        pager->Init({300, 20, true, {Entry(0), Entry(1), Entry(2)}});  // several fit into the view
        Engine::run(0.1f);
    }
    Handle<UiSnappingScrollRect> pager;
};

TEST_F(PagerTest, TheNearestPageGlidesIntoTheMiddle) {
    auto content = pager->object.get<ScrollView>()->content;
    EXPECT_TRUE(pager->IsStartPage());
    Drag(pager->object, {-200, 0});
    Engine::run(1);
    EXPECT_EQ(pager->targetPageIndex(), 1);
    EXPECT_EQ(content->position.x, -320);
    Drag(pager->object, {100, 0});
    Engine::run(1);
    EXPECT_EQ(content->position.x, -320);

    for (int i = 0; i < 5; ++i) pager->LerpToNextPage();
    Engine::run(1);
    EXPECT_EQ(pager->currentPageIndex(), 2);
    EXPECT_EQ(content->position.x, -640);
    Drag(pager->object, {-300, 0});  // there is no further page
    Engine::run(1);
    EXPECT_EQ(content->position.x, -640);
    pager->LerpToPrevPage();
    float before = content->position.x;
    Engine::run(1 / 60.f);
    EXPECT_LT(content->position.x - before, 40);  // it doesn't jump
    Engine::run(1);
    EXPECT_EQ(content->position.x, -320);

    pager->Init({300, 20, true, {Entry(0)}});
    Engine::run(0.05f);
    EXPECT_EQ(content->position.x, 0);
}

TEST_F(ScrollTest, ADragThatBeginsOnAButtonScrolls) {
    auto list = instantiate(findTemplate("ScrollList")->get<ScrollGroupContentManager>());
    int clicks = 0;
    for (int i = 0; i < 60; ++i) {
        auto button = instantiate(findTemplate("SmallGreenButton"), list->content());
        button->get<UiButton>()->onClick.add({button, [&clicks] { ++clicks; }});
        list->AddObject(button);
    }
    list->RefreshLayoutAndScrollGroups();
    Engine::run(0.1f);
    auto button = list->GetObjectList()[4];
    Press(button);
    EXPECT_EQ(clicks, 1);
    Drag(button, {0, 200});
    EXPECT_EQ(clicks, 1);
    EXPECT_GT(list->content()->position.y, 150);
}

TEST_F(ScrollTest, ASecondSeekKeepsTheViewsSettings) {
    auto scroll = Grid(100)->object.get<ScrollView>();
    auto seeker = scroll->object.add<ScrollRectSeeker>();
    seeker->speed = 1000;
    seeker->StartSeeking(300);
    Engine::run(0.1f);
    EXPECT_EQ(scroll->edge, ScrollView::Edge::Free);
    seeker->StartSeeking(200);
    Engine::run(0.5f);
    EXPECT_NEAR(scroll->content->position.y, 300, 20);
    EXPECT_EQ(scroll->edge, ScrollView::Edge::Elastic);
    EXPECT_TRUE(scroll->inertia);
}

TEST_F(ScrollTest, TheViewGrowsBeforeItsContentMoves) {
    auto view = instantiate(findTemplate("GrowingList"));
    auto scroll = view->get<ScrollRectEx>();
    auto header = view->get<ScrollViewExtender>()->header;
    Engine::run(0.1f);
    float headerY = header->object.position.y;
    scroll->content->position.y = 80;
    Engine::run(1 / 60.f);
    EXPECT_EQ(view->rect().size.y, 450);
    EXPECT_EQ(scroll->content->position.y, 0);
    EXPECT_EQ(header->object.position.y, headerY + 50);
    scroll->content->position.y = 80;
    Engine::run(1 / 60.f);
    EXPECT_EQ(scroll->content->position.y, 80);
    scroll->content->position.y = -30;
    Engine::run(1 / 60.f);
    EXPECT_LT(view->rect().size.y, 450);
}
