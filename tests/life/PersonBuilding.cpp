// Buildings, decorations and land.
#include <algorithm>
#include <cmath>
#include <limits>

#include "Person.h"
#include "core/CommonUtil.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ExpansionCostHolder.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/draw/Camera.h"
#include "engine/robot/Eye.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/grid/ExpansionTile.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/garden/WaterfallArea.h"

static constexpr int LARGEST = 4;    // cells that the largest building is wide
static constexpr Cell HOME{54, 52};  // in the middle of a new farm
static int distance(Cell a, Cell b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y); }

static bool isFree(Cell from, int size) {
    const GridController& farm = *GridController::Instance;
    for (int x = from.x; x < from.x + size; ++x)
        for (int y = from.y; y < from.y + size; ++y)
            if (Cell at{x, y}; !IsoGrid::Has(at) || farm.GetDecoFromGrid(at) || farm.GetExpansionTile(at) ||
                               farm.IsOnWater(at))
                return false;
    return true;
}
static Cell freePlace(int size) {
    constexpr int FAR = 40;
    Cell best{-1, -1};
    int least = std::numeric_limits<int>::max();
    for (int x = HOME.x - FAR; x < HOME.x + FAR; ++x)
        for (int y = HOME.y - FAR; y < HOME.y + FAR; ++y)
            if (Cell at{x, y}; distance(at, HOME) < least && isFree(at, size)) {
                best = at;
                least = distance(at, HOME);
            }
    return best;
}

// ---- Buildings
bool Person::OpenBuilding() {
    auto finished = OnFarm<ProductionDecoObject>(
        [](auto& house) { return house.GetState() == ProductionDecoObject::State::BuildAlready; });
    if (!finished.size()) return false;
    GoBack();
    LookAt(*finished[0]);
    Tap(PlaceOf(*finished[0]));
    Run(1);
    Did("opening a building");
    return true;
}

bool Person::Build() {
    for (auto [deco, count] : UserDataManager::GetDecoDict())
        if (count > 0 && ProductionBaseHolder::INSTANCE->FindById(deco) && Place(deco)) {
            Did("building " + std::to_string(deco));
            return true;
        }
    return false;
}

bool Person::Place(int decoId) {
    int size = DecoHolder::INSTANCE->FindById(decoId)->size;
    Cell to = freePlace(size);
    if (to.x < 0) return false;
    GoBack();
    LookAt(IsoGrid::MiddleOf(to, size));
    ChooseFromStock(decoId);
    Touch("UiBtnPlace");
    Await("DecoMoveTool/Cancel");
    Run(0.5f);  // the game has found a place with room by itself
    int before = UserDataManager::GetDecoCount(decoId);
    Touch("DecoMoveTool/DecisionButton");
    Run(0.5f);
    if (UserDataManager::GetDecoCount(decoId) == before) throw Distracted{"it has no room there"};
    if (CanTap("DecoMoveTool/Cancel")) Touch("DecoMoveTool/Cancel");  // the game offers another copy
    GoBack();
    return true;
}
void Person::ChooseFromStock(int decoId) {
    Open(MainPage::Items);
    Touch("UiItemArea/Tabs/Decos");
    std::string icon = "decoIcon_" + std::to_string(decoId);
    ScrollTo(icon);
    Touch(icon);
}

// ---- Land
// The lower, the sooner an area is bought. Areas with trees come first; then the way to the sea, where there
// is a dock, and to the garden in the woods; then whatever is near.
static int wayTo(const ExpansionTile& area) {
    constexpr int TREE = -100;
    static const int SEA = SettingHolder::INSTANCE->FindValueByKey("dock_unlock_open_grid_x");
    if (area.ExpansionDeco()) return TREE + distance(area.GetGrid(), HOME);
    bool isAtSea = false, isInWoods = !WaterfallArea::IsSecretFieldLocked();
    for (const auto& owned : UserDataManager::GetExpansionHash())
        isAtSea |= int(CommonUtil::GetExpansionGridPosition(owned.key).x) == SEA;
    if (isAtSea && isInWoods) return distance(area.GetGrid(), HOME);
    Cell at = area.GetGrid();
    return std::min(isAtSea ? IsoGrid::NUM_X : SEA - at.x, isInWoods ? IsoGrid::NUM_X : at.y);
}

// A cell of the area that no house hides; x below 0: there is none.
static Cell openCell(const ExpansionTile& area) {
    Handle<Camera> camera = FarmEvent::Instance->camera->farmCamera;
    for (int x = 0; x < Expansion::EXPANSION_AREA_SIZE; ++x)
        for (int y = 0; y < Expansion::EXPANSION_AREA_SIZE; ++y) {
            Cell at = area.GetGrid() + Cell{x, y};
            if (FarmEvent::Instance->GetTouchDeco(camera->toScreen(IsoGrid::MiddleOf(at, 1))).get() == &area)
                return at;
        }
    return {-1, -1};
}

bool Person::BuyLand() {
    constexpr int RESERVE = 150;  // coins that are kept for seeds
    constexpr int PART = 2;       // land may cost half of all coins, or all if it is needed or brings a tree
    int shovel = SettingHolder::INSTANCE->FindValueByKey("farm_expansion_item_id");
    if (UserDataManager::CountAreasToExpand() < 1 ||
        UserDataManager::GetCoin() < UserDataManager::GetExpansionCost() + RESERVE ||
        UserDataManager::GetItemCount(shovel) < ExpansionCostHolder::INSTANCE->GetExpansionItemNum())
        return false;
    Handle<ExpansionTile> best;
    for (const Handle<ExpansionTile>& area : GridController::Instance->GetExpansionTileList())
        if (area->CanExpansion() && (!best || wayTo(*area) < wayTo(*best)) && openCell(*area).x >= 0)
            best = area;
    bool isNeeded = freePlace(LARGEST).x < 0 || (best && best->ExpansionDeco());
    if (!best || (!isNeeded && UserDataManager::GetCoin() < PART * UserDataManager::GetExpansionCost()))
        return false;
    GoBack();
    Vec2 sight = IsoGrid::MiddleOf(openCell(*best), 1);
    LookAt(sight);
    Tap(FarmEvent::Instance->camera->farmCamera->toScreen(sight));
    Touch("ExpansionPopup/Yes");
    Run(2);
    Did("land");
    return true;
}
