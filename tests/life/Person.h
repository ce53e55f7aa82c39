#pragma once

#include <functional>
#include <map>
#include <vector>

#include "Diary.h"
#include "GameStage.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/GridController.h"
#include "features/mainscreen/MainPages.h"

class CropDecoObject;
class Needs;
class ProductionDecoObject;
class TreeDecoObject;
class UiPopupScript;
class Workshop;
struct PicnicOrder;
struct ProductionItem;
struct Ship;

// A simulated player who has the game for the first time: does the next sensible thing that the screen
// offers, by taps, drags and the back key alone. Each habit is a short function that returns whether there
// was something to do. If none finds anything, the person looks at what is new, and then waits.
class Person : public GameStage {
protected:
    void Begin(const std::string& beginning, Lang language);  // see GameStage::Open
    void PlayUntil(int minutes);
    void LeaveFor(int minutes);        // ends the game, and starts it again after that time
    void Run(float seconds) override;  // the device's time passes twice as fast as the game's

    void TearDown() override;

    static std::int64_t Now();
    Diary diary;

private:
    // Thrown when something else has come in the way of what was to be done. The person then looks at the
    // screen anew.
    struct Distracted {
        std::string by;
    };
    using Habit = bool (Person::*)();
    bool Try(Habit habit);  // false if there was nothing to do, or something else came in the way

    // ---- Eyes and hands
    static bool CanTap(const std::string& path);
    void Touch(const std::string& path);  // once it can be touched
    void Sweep(const std::vector<Vec2>& way);
    void Carry(const std::string& thing, const std::string& to);
    void Await(const std::string& path);     // until it can be touched
    void AwaitRow(const std::string& path);  // until this row of seeds or baskets has opened
    void ScrollTo(const std::string& path);
    void Open(MainPage page);
    void GoBack();  // to the farm, with nothing open
    void LookAt(Vec2 world);
    void LookAt(const DecoObject& thing) { LookAt(thing.object.world()); }
    static Vec2 PlaceOf(const DecoObject& thing);
    static Vec2 PlaceOf(const std::string& path);
    static bool IsInSight(const DecoObject& thing);
    static bool IsInReach(const DecoObject& thing);
    template <class T>
    static List<Handle<T>> OnFarm(const std::function<bool(T&)>& test);
    bool Wait();
    void Remember();
    void Did(const std::string& what) { diary.Did(Now(), what); }

    // ---- What opens by itself
    Handle<UiPopupScript> WhatIsOpen() const;
    bool FollowTutorial();
    bool Answer();
    bool WatchOn();  // taps through an animation
    void HearStory();

    // ---- Work
    bool Harvest();
    bool Pick();
    static int FruitOf(const TreeDecoObject& tree);  // the fruit to pick there
    bool Sow();
    bool RunWorkshops();
    bool Serve(ProductionDecoObject& house);
    void Collect(const Workshop& shop);
    void Feed(const Workshop& barn);
    bool Deliver();
    bool TurnDown();
    bool SendForPresent();
    bool OpenPresent();
    bool HurryPresent();
    bool TakeQuestRewards();
    bool TakeInbox();
    bool EnlargeStore();
    bool SellSurplus();
    static int RoomInStore();
    Ref<ProductionItem> BestOf(const List<Ref<ProductionItem>>& goods) const;

    // ---- Building
    bool OpenBuilding();
    bool Build();
    bool BuyLand();
    bool Place(int decoId);
    void ChooseFromStock(int decoId);

    // ---- Far away
    bool BuildDock();
    bool OpenDock();
    bool BuyShip();
    bool LoadShip();
    bool UnloadShip();
    void TouchDock();
    static int NextCrate(const Ship& ship);
    bool GoToGarden();

    // ---- Whatever is new
    bool LookAround();
    bool TakeABreak();
    bool TakeShopsPresent();
    bool BuyDeco();
    bool WatchForDeco();
    bool DrawLots();
    bool LookAtDresses();
    bool Decorate();
    bool RankUp();
    bool PutOnDress();
    bool TradeDecos();
    bool UseHelper();
    bool BuyAnimal();
    bool ImproveShop();
    bool GoToPicnic();
    static Ref<PicnicOrder> NextWish();
    bool SeeFestival();
    bool LookAtCards();
    bool ReadHints();
    bool VisitNeighbour();
    bool NameFarm();
    bool WatchForQuest();
    void WatchVideo();

    bool IsLeavingSoon() const;
    double leavesAt = 0;  // minute
    bool hasSlept = false;
    std::map<int, std::int64_t> orderSeen;  // when each was first seen, by its id
    std::int64_t lastBreak = 0;
    int leftInInbox = 0;                  // presents without room
    std::map<std::string, int> failures;  // of each habit, since the last one that succeeded
};

template <class T>
List<Handle<T>> Person::OnFarm(const std::function<bool(T&)>& test) {
    List<Handle<T>> found;
    for (const Ref<Tile>& tile : GridController::Instance->GetTileList())
        if (auto thing = tile->deco ? tile->deco->object.template get<T>() : nullptr)
            if (test(*thing)) found.add(thing);
    return found;
}
