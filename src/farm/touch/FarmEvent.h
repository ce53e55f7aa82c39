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

// What the player does on the own farm. It keeps the mode that everybody else asks for, decides what a touch
// means in it, and opens the panel that belongs to what was tapped. Moving decos is the work of DecoMove.
class FarmEvent : public Component {
public:
    static Handle<FarmEvent> Instance;

    Handle<GridController> grid;
    Handle<PointerDataController> pointers;
    Handle<FarmCameraController> camera;
    Handle<DecoMove> move;
    Handle<Object> panelParent;      // where panels open
    Handle<FarmButtons> buttonArea;  // makes room for them
    Handle<MoveTile> selectTileTemplate;
    Handle<UiGauge> longTouchGaugeTemplate;
    Handle<UiFarmEdit> farmEditTemplate;
    Handle<DecoPanel> cropPlantPanel, cropProgressPanel, treeHarvestPanel, treeProgressPanel,
        buildProgressPanel;
    Ref<GameEventBool> setDecoBuildGaugesActive;
    Event<> onFarmDecoDeselect;
    List<int> allowDecoIdList;  // all that may be touched while a story leads the player
    bool offersSeeds = true;    // for a field on which nothing grows

    // ---- Modes
    FarmMode GetMode() const { return mode; }
    bool CompareMode(FarmMode other) const { return mode == other; }
    void SetMode(FarmMode to);
    bool IsFarmEventEnable() const { return mode != FarmMode::SHOW_PROFILE; }
    void ResetFarmParam();  // back to looking around, whatever goes on
    void SetFarmEditMode();
    void SetTouchEnabled(bool enabled);
    void Rest();  // a quick further tap on a button that is gone means nothing on the farm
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
    Handle<DecoObject> GetTouchDeco(Vec2 screen) const;
    // Those that can be moved, the nearest to the viewer first.
    List<Handle<DecoObject>> GetDecosFromRectangleArea(Vec2 screen1, Vec2 screen2) const;

    // ---- The panels of what is selected
    void DestroyUiObject();
    void DestroySelectTile();
    void ClosePanel(const Handle<DecoPanel>& which);  // or that made from this template; others stay
    void CloseFarmMenus();

    void OnCreated() override;
    void OnUpdate() override;

private:
    enum class TouchMode { NONE, LONG_PRESS, DRAG };
    bool IsFirstTouch(const Pointer& pointer) const;
    bool Harvest(const Handle<DecoObject>& deco);
    bool SweepHarvest(const Pointer& finger);
    void Tap(Vec2 screen);
    void TapInEdit(Vec2 screen);
    void TouchCropDeco(CropDecoObject& crop);
    void TouchTreeDeco(TreeDecoObject& tree);
    void TouchFacility(ProductionDecoObject& facility);
    void TouchHome(DecoObject& home);
    bool MayLongTouch(const Pointer& pointer) const;
    void DestroyGauge();

    struct OpenPanel {
        Handle<DecoPanel> from, panel;  // its template, and itself
    };
    Handle<DecoPanel> CreatePanel(const Handle<DecoPanel>& from, bool alone);
    void ShowPanel(const Handle<DecoPanel>& from, DecoObject& deco, bool alone = true);
    void ShowSelectTile(DecoObject& deco);

    FarmMode mode = FarmMode::NONE;
    TouchMode touchMode = TouchMode::NONE;
    Handle<DecoObject> selectDeco;  // what the present press is on
    Handle<FarmTouchableObject> touchedObject;
    CropHarvest harvest;
    bool isPointerDownHarvest = false;
    double restsUntil = 0;
    bool isEcho = false;  // the press came while it rests: holding counts, tapping doesn't
    List<OpenPanel> panels;
    Handle<MoveTile> selectTile;
    Handle<UiGauge> longTouchGauge;
    Handle<UiFarmEdit> farmEdit;
};
