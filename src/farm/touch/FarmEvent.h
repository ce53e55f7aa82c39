#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Component.h"
#include "engine/touch/Pointer.h"
#include "farm/decos/CropHarvest.h"
#include "farm/grid/Cell.h"
#include "farm/touch/FarmMode.h"

class CropDecoObject;
class DecoMove;
class DecoObject;
class DecoPanel;
class FarmButtons;
class FarmCameraController;
class FarmTouchableObject;
class GridController;
class MoveTile;
class PointerDataController;
class ProductionDecoObject;
class TreeDecoObject;
class UiFarmEdit;
class UiGauge;

// What the player does on their own farm. It holds the FarmMode, which other code reads and sets, decides
// what a touch means in it (the table at the top of FarmEvent.cpp), and opens the panel that belongs to what
// was tapped (FarmEventTaps.cpp). Moving decos is the work of DecoMove.
class FarmEvent : public Component {
public:
    static Handle<FarmEvent> Instance;

    Handle<GridController> grid;
    Handle<PointerDataController> pointers;
    Handle<FarmCameraController> camera;
    Handle<DecoMove> move;
    Handle<Object> panelParent;      // where panels open
    Handle<FarmButtons> buttonArea;  // the buttons over the farm; hidden while they would be in the way
    Handle<MoveTile> selectTileTemplate;
    Handle<UiGauge> longTouchGaugeTemplate;
    Handle<UiFarmEdit> farmEditTemplate;
    Handle<DecoPanel> cropPlantPanel, cropProgressPanel, treeHarvestPanel, treeProgressPanel,
        buildProgressPanel;
    Ref<GameEventBool> setDecoBuildGaugesActive;
    Event<> onFarmDecoDeselect;
    List<int> allowDecoIdList;  // all that may be touched while a story leads the player
    bool offersSeeds = true;    // whether a tap on an empty field opens the seeds

    // ---- Modes
    FarmMode GetMode() const { return mode; }
    bool CompareMode(FarmMode other) const { return mode == other; }
    void SetMode(FarmMode to);
    bool IsFarmEventEnable() const { return mode != FarmMode::SHOW_PROFILE; }
    // Ends whatever goes on: what is open closes, decos in hand return to their places. Only the modes
    // SHOW_PROFILE and INITIALIZE stay.
    void ResetFarmParam();
    void SetFarmEditMode();
    void SetTouchEnabled(bool enabled);
    // Ignores taps for a moment: a double tap on a button that has gone isn't meant for the farm.
    void Rest();
    void SetMenuButtonsHide(bool hide);
    void SetTutorialButtonsHide(bool hide);

    // ---- Touches
    void OnPointerDown(Pointer& pointer);
    void OnPointerUp(Pointer& pointer);
    void OnPointerClick(Pointer& pointer);
    void OnDrag(Pointer& pointer);
    void LongTouchDecoStart(Pointer& pointer);
    void LongTouchDecoUpdate(Pointer& pointer);
    void LongTouchDecoEnd(Pointer& pointer);
    void LongTouchDecoCancel(Pointer& pointer);
    void OnCameraScrolled();
    void TouchDeco(const Handle<DecoObject>& deco);
    Handle<DecoObject> GetTouchDeco(Vec2 screen) const { return GetTouchDeco(screen, mode); }
    // Includes a deco that is hidden behind another; for harvesting in one stroke.
    List<Handle<DecoObject>> GetDecosUnder(Vec2 screen) const;
    // Those that can be moved, the nearest to the viewer first.
    List<Handle<DecoObject>> GetDecosFromRectangleArea(Vec2 screen1, Vec2 screen2) const;

    // ---- The panels of what is selected
    void DestroyUiObject();
    void ShowSelectTile(DecoObject& deco);  // marks this deco instead of the one before
    void DestroySelectTile();
    void ClosePanel(const Handle<DecoPanel>& which);  // closes this panel, or the one made from this template
    void Deselect();                                  // closes all panels, and returns to FarmMode::NONE

    void OnCreated() override;
    void OnUpdate() override;

private:
    // ---- What a touch means in the current mode
    using Touch = void (FarmEvent::*)(const Pointer& finger);
    struct Meaning {
        Touch press, tap, drag, hold;
    };
    const Meaning& MeaningOfTouch() const;
    void Do(Touch what, const Pointer& finger);

    void HarvestIfRipe(const Pointer& finger);
    void TapFarm(const Pointer& finger);
    void HarvestOn(const Pointer& finger);
    void TakeInHand(const Pointer& finger);
    void KeepStill(const Pointer& finger);  // keeps the camera from following the finger
    void GrabMoved(const Pointer& finger);
    void BringMovedHere(const Pointer& finger);
    void DragMoved(const Pointer& finger);
    void BeginRectangle(const Pointer& finger);
    void TapInEdit(const Pointer& finger);
    void DrawRectangle(const Pointer& finger);

    Handle<DecoObject> GetTouchDeco(Vec2 screen, FarmMode in) const;
    Vec2 WorldAt(const Pointer& finger) const;
    Rect WorldBetween(Vec2 screen1, Vec2 screen2) const;
    bool IsKnownToBeAt(const DecoObject& hidden, Vec2 world) const;
    bool Harvest(const Handle<DecoObject>& deco);  // if it is a ripe crop
    bool IsLongPress(const Pointer& pointer) const;
    void DestroyGauge();

    // ---- What a tap does, by what is tapped
    void TouchCropDeco(CropDecoObject& crop);
    void TouchTreeDeco(TreeDecoObject& tree);
    void TouchFacility(ProductionDecoObject& facility);
    void TouchHome(DecoObject& home);
    void TouchThing(FarmTouchableObject& thing);

    struct OpenPanel {
        Handle<DecoPanel> from, panel;  // its template, and itself
    };
    Handle<DecoPanel> CreatePanel(const Handle<DecoPanel>& from, bool alone);
    void ShowPanel(const Handle<DecoPanel>& from, DecoObject& deco, bool alone = true);

    // What the first finger is on, and what has become of it so far.
    struct Press {
        Handle<DecoObject> deco;
        Handle<DecoObject> seen;            // what a long press takes: a flower before a field
        Handle<DecoObject> moved;           // the one that the finger has grabbed; all moved decos follow it
        Handle<FarmTouchableObject> thing;  // what was touched and is no deco, such as a ship
        bool isEcho = false;                // pressed during Rest: holding counts, tapping doesn't
        bool canBeLong = false, isDrag = false, hasHarvested = false;
        bool isPinch = false;  // two fingers came to zoom, and drag nothing
    };
    FarmMode mode = FarmMode::NONE;
    Press press;
    Handle<DecoObject> hopping;  // the one that was tapped last in farm edit
    double restsUntil = 0;
    CropHarvest harvest;
    List<OpenPanel> panels;
    Handle<MoveTile> selectTile;
    Handle<UiGauge> longTouchGauge;
    Handle<UiFarmEdit> farmEdit;
};
