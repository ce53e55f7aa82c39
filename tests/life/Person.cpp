#include "Person.h"

#include <algorithm>

#include "core/Workshop.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/ProductionFacilityEntity.h"
#include "engine/base/Frame.h"
#include "engine/base/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "engine/touch/TouchHint.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/story/EventManager.h"
#include "scenes/Startup.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/popups/UiPopupScript.h"

// ---- Life
void Person::Begin(const std::string& beginning, Lang language) {
    Preferences::open(folder);
    Preferences::clear();
    Startup::isFinishInit = true;
    GameStage::Open(beginning, language);
    diary.Begin(Now());
    Run(1);
}

void Person::PlayUntil(int minutes) {
    static const std::vector<Habit> habits = {&Person::FollowTutorial,
                                              &Person::Answer,
                                              &Person::OpenPresent,
                                              &Person::TakeABreak,
                                              &Person::Harvest,
                                              &Person::Pick,
                                              &Person::Sow,
                                              &Person::OpenBuilding,
                                              &Person::RunWorkshops,
                                              &Person::UnloadShip,
                                              &Person::LoadShip,
                                              &Person::Deliver,
                                              &Person::SendForPresent,
                                              &Person::TakeQuestRewards,
                                              &Person::TakeInbox,
                                              &Person::Build,
                                              &Person::RankUp,
                                              &Person::BuildDock,
                                              &Person::OpenDock,
                                              &Person::BuyShip,
                                              &Person::GoToGarden,
                                              &Person::BuyLand,
                                              &Person::EnlargeStore,
                                              &Person::SellSurplus,
                                              &Person::TurnDown,
                                              &Person::LookAround,
                                              &Person::Wait};
    constexpr int TIRED = 100;
    leavesAt = minutes;
    auto last = habits.end();
    int again = 0;
    while (diary.Minute(Now()) < minutes && !HasFailure()) {
        Remember();
        auto done = std::find_if(habits.begin(), habits.end(), [this](Habit habit) { return Try(habit); });
        bool isPatient = *done == &Person::FollowTutorial || *done == &Person::Wait;
        if (*done != &Person::Wait) diary.WentOn();
        again = done == last && !isPatient ? again + 1 : 0;
        last = done;
        if (again > TIRED)
            ADD_FAILURE() << "done too often in a row: number " << done - habits.begin() << " of the habits";
    }
    Remember();
}

// Only visits after the first evening have a planned end.
bool Person::IsLeavingSoon() const {
    constexpr int SOON = 8;
    return hasSlept && diary.Minute(Now()) > leavesAt - SOON;
}
void Person::LeaveFor(int minutes) {
    std::int64_t away = std::int64_t(minutes) * 60000;
    driveDeviceTime(deviceTime() + away);
    diary.Slept(away);
    hasSlept = true;
    Restart();
    Run(1);
}

bool Person::Try(Habit habit) {
    constexpr int PATIENCE = 4;
    try {
        if (!(this->*habit)()) return false;
        failures.clear();
    } catch (const Distracted& reason) {
        if (++failures[reason.by] < PATIENCE) {
            diary.Note(Now(), "distracted: " + reason.by);
            if (std::getenv("LIFE"))
                Shoot("life_" + UserDataManager::GetLangString() +
                      std::to_string(int(diary.Minute(Now()) * 10)));
        } else {
            ADD_FAILURE() << "There is no way on: " << reason.by << "\n" << listTree();
            Shoot("life_stuck");
        }
    }
    return true;
}

void Person::TearDown() {
    std::printf("%s", diary.Text().c_str());
    GameStage::TearDown();
}

void Person::Run(float seconds) {
    GameStage::Run(seconds);
    static double rest = 0;
    rest += double(seconds) * 1000;
    auto whole = std::int64_t(rest);
    rest -= double(whole);
    driveDeviceTime(deviceTime() + whole);
}

void Person::Remember() {
    using User = UserDataManager;
    diary.Look(Now(), {User::GetLevel(), User::GetCoin(), User::GetTotalJewel(), User::GetItemTotalCount(),
                       User::GetWarehouseCapacity(true)});
    for (auto [slot, order] : User::GetOrderDataDict())
        if (order) orderSeen.emplace(order->id, Now());
}

// Lets the time pass until the next thing is ready, but ten minutes at most.
bool Person::Wait() {
    constexpr double LEAST = 5, MOST = 600;
    GoBack();
    std::int64_t now = Now(), next = now + std::int64_t(MOST * 1000);
    std::string what = "nothing";
    auto consider = [&](std::int64_t time, const char* name) {
        if (time > now && time < next) {
            next = time;
            what = name;
        }
    };
    for (const auto& field : OnFarm<CropDecoObject>([](auto& each) { return each.IsSetCrop(); }))
        consider(now + field->GetToCompleteTime(), "crops");
    for (const auto& tree : OnFarm<TreeDecoObject>([](auto&) { return true; }))
        consider(UserDataManager::CalculationTreeItemCompleteTime(tree->Placed(), FruitOf(*tree)), "fruit");
    for (const auto& animals : UserDataManager::GetProductionAnimalItemList())
        for (const auto& slot : animals->slots) consider(slot->endTime, "animals");
    for (const auto& kitchen : UserDataManager::GetProductionKitchenItemList())
        for (const auto& slot : kitchen->slots) consider(slot->endTime, "kitchens");
    for (const auto& site : GameData::INSTANCE->facilityList->productionFacilities)
        consider(site->buildEndTime, "builders");
    for (auto [slot, order] : UserDataManager::GetOrderDataDict())
        if (order) consider(order->unlockEndTime, "customers");
    if (auto box = UserDataManager::FindPresentBeingDelivered()) consider(box->unlockEndTime, "the truck");
    double seconds = std::max(double(next - now) / 1000 + 1, LEAST);
    driveDeviceTime(deviceTime() + std::int64_t(seconds * 1000));
    Run(0.5f);
    diary.Waited(Now(), seconds, what);
    return true;
}

// ---- Eyes
std::int64_t Person::Now() { return deviceTime(); }

bool Person::CanTap(const std::string& path) {
    Handle<Object> what = findSeen(path);
    return what && tapObstacle(*what).empty();
}

Vec2 Person::PlaceOf(const DecoObject& thing) { return screenPlace(thing.object); }
Vec2 Person::PlaceOf(const std::string& path) {
    Handle<Object> what = findSeen(path);
    if (!what) throw Distracted{path + " isn't there"};
    return screenPlace(*what);
}

// The part of the screen that no buttons cover.
static const Rect view{{120, 330}, {480, 720}};
bool Person::IsInSight(const DecoObject& thing) { return view.has(PlaceOf(thing)); }

// False if something covers the thing, such as the sign over finished goods.
bool Person::IsInReach(const DecoObject& thing) {
    return FarmEvent::Instance->GetTouchDeco(PlaceOf(thing)).get() == &thing;
}

// ---- Hands
void Person::Await(const std::string& path) {
    auto isReady = [&] {
        if (!CanTap(path)) HearStory();
        return CanTap(path);
    };
    if (!WaitFor(isReady)) {
        Handle<Object> what = findSeen(path);
        throw Distracted{path + (what ? " is behind " + tapObstacle(*what) : " isn't there")};
    }
}
void Person::AwaitRow(const std::string& path) {
    constexpr float RISING = 0.6f;
    if (!WaitFor([&] { return existsActive(path); })) throw Distracted{path + " doesn't open"};
    Run(RISING);
}
void Person::Touch(const std::string& path) {
    constexpr float LOOKING = 0.4f;
    Run(LOOKING);
    Await(path);
    Tap(PlaceOf(path));
    Run(LOOKING);
}

void Person::Sweep(const std::vector<Vec2>& way) {
    constexpr float SPEED = 900, REST = 0.1f;  // a rest at the end, so that it doesn't glide on
    if (way.empty()) throw Distracted{"there is nowhere to go"};
    Hand::moveMouse(way[0]);
    Run(1 / 60.f);
    Hand::pressMouse(way[0], true);
    Run(1 / 60.f);
    for (std::size_t i = 1; i < way.size(); ++i) {
        int frames = std::max(int((way[i] - way[i - 1]).length() / SPEED * 60), 3);
        for (int f = 1; f <= frames; ++f) {
            Hand::moveMouse(way[i - 1] + (way[i] - way[i - 1]) * (float(f) / float(frames)));
            Run(1 / 60.f);
        }
    }
    Run(REST);
    Hand::pressMouse(way.back(), false);
    Run(REST);
}
void Person::Carry(const std::string& thing, const std::string& to) {
    Await(thing);
    Sweep({PlaceOf(thing), PlaceOf(to)});
    Run(0.3f);
}

void Person::ScrollTo(const std::string& path) {
    constexpr int LONG_LIST = 20;
    std::vector<Vec2> down{{360, 420}, {360, 800}}, up{down[1], down[0]};
    for (const std::vector<Vec2>& way : {down, up})
        for (int i = 0; i < LONG_LIST && !CanTap(path); ++i) {
            Sweep(way);
            Run(0.5f);
        }
}

void Person::Open(MainPage page) {
    if (CanTap("BtnBackToPlayerFarm")) Touch("BtnBackToPlayerFarm");
    if (MainPages::menuIndex() == page) return;
    Touch("farm-menu" + std::to_string(int(page)));
    if (!WaitFor([=] { return MainPages::menuIndex() == page; })) throw Distracted{"the page doesn't open"};
    Run(0.4f);
}

void Person::GoBack() {
    for (int i = 0; i < 5 && WhatIsOpen(); ++i) {
        PressBack();
        Run(0.5f);
    }
    for (FarmMode mode : {FarmMode::SHOW_FARM_UI, FarmMode::DECO_MOVE, FarmMode::FARM_EDIT}) {
        if (!FarmEvent::Instance->CompareMode(mode)) continue;
        PressBack();
        Run(0.5f);
    }
    Open(MainPage::Farm);
}

// Drags the farm until the place is in the middle.
void Person::LookAt(Vec2 world) {
    Handle<Camera> camera = FarmEvent::Instance->camera->farmCamera;
    for (int i = 0; i < 12; ++i) {
        Vec2 way = view.center() - camera->toScreen(world);
        if (std::abs(way.x) < view.size.x / 2 && std::abs(way.y) < view.size.y / 2) return;
        Vec2 step{std::clamp(way.x, -view.size.x, view.size.x), std::clamp(way.y, -view.size.y, view.size.y)};
        Vec2 from = view.center() - step * 0.5f;
        auto isRipe = [](Vec2 at) {
            Handle<DecoObject> deco = FarmEvent::Instance->GetTouchDeco(at);
            auto field = deco ? deco->object.get<CropDecoObject>() : nullptr;
            return field && field->CanHarvest();
        };
        for (int beside = 0; beside < 6 && isRipe(from); ++beside) from = from + Vec2{0, 40};
        Sweep({from, from + step});
    }
    throw Distracted{"a place on the farm doesn't come into sight"};
}

// ---- What opens by itself
// The top popup. None if it can't be seen yet, as that of a new level at first.
Handle<UiPopupScript> Person::WhatIsOpen() const {
    Handle<UiPopupScript> top = popups->GetTopPopup();
    auto canvas = top ? top->object.get<Canvas>() : nullptr;
    return canvas && !canvas->enabled() ? nullptr : top;
}

bool Person::FollowTutorial() {
    if (!EventManager::Instance()->IsTutorial()) return false;
    std::vector<Vec2> way = service<TouchHint>().Way();
    Run(0.5f);
    if (way.empty()) {
        Handle<Object> ok = findSeen("LevelUpPopup/UiButtonOk");
        Tap(ok ? screenPlace(*ok) : Vec2{360, 160});
    } else if (way.size() == 1) {
        Tap(way[0]);
    } else
        Sweep(way);
    Run(0.5f);
    return true;
}

// Deals with what opens by itself: animations, stories, helps, new levels and rewards.
void Person::HearStory() {
    if (popups->GetPopupCountFromLayer(PopupManager::LayerType::ANIMATION)) WatchOn();
    for (const char* story : {"UiCharaTalkPopup", "UiHelpPopup", "LevelUpPopup", "UiPicnicGetRewardPopup"})
        if (Handle<UiPopupScript> top = WhatIsOpen(); top && top->object.name.starts_with(story)) Answer();
}

bool Person::WatchOn() {
    for (const char* button :
         {"BoxOpenAnimation/All/Ok", "BoxOpenAnimation/Ok", "BoxOpenAnimation/Skip", "ResultDeco/UiButtonOk"})
        if (CanTap(button)) {
            Touch(button);
            return true;
        }
    Run(1);
    Tap(Vec2{360, 640});
    Run(1);
    return true;
}

// Taps the button that goes on; where there is none, leaves by the back key.
bool Person::Answer() {
    if (BlockLayer::IsOn()) {
        Run(0.2f);
        return true;
    }
    if (popups->GetPopupCountFromLayer(PopupManager::LayerType::ANIMATION)) return WatchOn();
    Handle<UiPopupScript> top = WhatIsOpen();
    if (!top) return false;
    std::string name = top->object.name;
    if (name.ends_with("(Clone)")) name.resize(name.size() - 7);
    Did("answered " + name);
    for (const char* button :
         {"BtnSkip", "Choice1", "Draw", "UiButtonOk", "BtnOk", "OkBtn", "Ok", "Yes", "BtnNext"})
        if (CanTap(name + "/" + button)) {
            Touch(name + "/" + button);
            return true;
        }
    PressBack();
    Run(1);
    return true;
}
