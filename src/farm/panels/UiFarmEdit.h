#pragma once

#include <string>

#include "engine/base/Vec2.h"
#include "engine/scene/Component.h"

class DecoObject;
class FarmEvent;
class Line;
class MoveTile;
class Text;
class UiButton;

// The panel of farm edit. A tap moves a deco; or the player collects several, one by one or by drawing a
// rectangle around them, and moves them together.
class UiFarmEdit : public Component {
public:
    enum class FarmEditMode { SINGLE_SELECT, MULTI_SELECT_TAP, MULTI_SELECT_AREA };
    static constexpr int MAX_MULTI_SELECT_COUNT = 20;

    Handle<UiButton> multiSelectTapModeButton, multiSelectAreaModeButton;
    Handle<Text> modeText, multiSelectCountText;
    Handle<Line> areaLine;
    Handle<MoveTile> selectTileTemplate;

    void SetUp(const Handle<FarmEvent>& event) { farm = event; }
    FarmEditMode GetFarmEditMode() const;
    const List<Handle<DecoObject>>& GetSelection() const { return selection; }
    void SelectUnSelectDecoObject(const Handle<DecoObject>& deco);

    void SetAreaSelectDragStartPosition(Vec2 screen) { areaStart = screen; }
    void UpdateAreaSelecting(Vec2 finger);  // selects what the rectangle touches
    void HideAreaSelectRangeLines();

    void OnMultiSelectTapModeButtonClicked();
    void OnMultiSelectAreaModeButtonClicked();
    void OnBack();

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void SwitchTo(FarmEditMode mode);
    void OnModeButton(FarmEditMode mode);
    void RefreshButtons();
    void ClearSelection();

    Handle<FarmEvent> farm;
    List<Handle<DecoObject>> selection;
    List<Handle<MoveTile>> tiles;  // below the selected decos
    Vec2 areaStart;
};
