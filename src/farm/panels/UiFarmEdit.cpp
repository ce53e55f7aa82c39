#include "farm/panels/UiFarmEdit.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/draw/Line.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/MoveTile.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/FarmEvent.h"
#include "ui/buttons/UiButton.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiFarmEdit, Component)
FIELDS(UiFarmEdit, multiSelectTapModeButton, multiSelectAreaModeButton, modeText, multiSelectCountText,
       areaLine, selectTileTemplate)
HANDLERS(UiFarmEdit, OnMultiSelectTapModeButtonClicked, OnMultiSelectAreaModeButtonClicked, OnBack)

using Mode = UiFarmEdit::FarmEditMode;

void UiFarmEdit::OnCreated() { SwitchTo(Mode::SINGLE_SELECT); }
void UiFarmEdit::OnDestroyed() { ClearSelection(); }

// ---- Modes: the pressed button tells which one it is
Mode UiFarmEdit::GetFarmEditMode() const {
    if (multiSelectTapModeButton->IsShowingLikeAsPressedToggle()) return Mode::MULTI_SELECT_TAP;
    if (multiSelectAreaModeButton->IsShowingLikeAsPressedToggle()) return Mode::MULTI_SELECT_AREA;
    return Mode::SINGLE_SELECT;
}
static void setText(const Handle<Object>& label, const std::string& key) {
    auto text = label->below<UiTextSetValueFromKey>();
    text->SetTextKey(key);
    text->RefreshText();
}
static const char* textOf(Mode mode) {
    switch (mode) {
        case Mode::MULTI_SELECT_TAP: return "farm_label_deco_edit_multi_tap";
        case Mode::MULTI_SELECT_AREA: return "farm_label_deco_edit_multi_area";
        default: return "farm_label_deco_edit";
    }
}
void UiFarmEdit::SwitchTo(Mode mode) {
    setText(modeText->object, textOf(mode));
    multiSelectTapModeButton->ShowLikeAsPressedToggle(mode == Mode::MULTI_SELECT_TAP);
    multiSelectAreaModeButton->ShowLikeAsPressedToggle(mode == Mode::MULTI_SELECT_AREA);
    RefreshButtons();
}
void UiFarmEdit::OnModeButton(Mode mode) {
    if (GetFarmEditMode() != mode) return SwitchTo(mode);
    if (!selection.size()) return SwitchTo(Mode::SINGLE_SELECT);
    List<Handle<DecoObject>> chosen = selection;
    ClearSelection();
    farm->DestroyUiObject();  // destroys this panel, too
    farm->move->StartDecoMove(chosen);
}
void UiFarmEdit::OnMultiSelectTapModeButtonClicked() { OnModeButton(Mode::MULTI_SELECT_TAP); }
void UiFarmEdit::OnMultiSelectAreaModeButtonClicked() { OnModeButton(Mode::MULTI_SELECT_AREA); }
void UiFarmEdit::OnBack() { farm->ResetFarmParam(); }

// While something is selected, the mode can't change: its button moves what is selected.
void UiFarmEdit::RefreshButtons() {
    Mode mode = GetFarmEditMode();
    bool isEmpty = !selection.size();
    multiSelectTapModeButton->object.show(isEmpty || mode == Mode::MULTI_SELECT_TAP);
    multiSelectAreaModeButton->object.show(isEmpty || mode == Mode::MULTI_SELECT_AREA);
    setText(multiSelectTapModeButton->object,
            isEmpty ? "farm_button_select_tap" : "farm_button_move_selected");
    setText(multiSelectAreaModeButton->object,
            isEmpty ? "farm_button_select_area" : "farm_button_move_selected");
    multiSelectCountText->object.show(mode != Mode::SINGLE_SELECT);
    multiSelectCountText->text =
        std::to_string(selection.size()) + "/" + std::to_string(MAX_MULTI_SELECT_COUNT);
}

// ---- The selection
void UiFarmEdit::SelectUnSelectDecoObject(const Handle<DecoObject>& deco) {
    int index = selection.indexOf(deco);
    if (index >= 0) {
        deco->SetSpriteAlpha(false);
        destroy(tiles[index]->object);
        tiles.removeAt(index);
        selection.removeAt(index);
    } else if (selection.size() < MAX_MULTI_SELECT_COUNT) {
        deco->SetSpriteAlpha(true);
        selection.add(deco);
        tiles.add(instantiate(selectTileTemplate, deco->object))->SetSize(deco->GetSize());
    }
    RefreshButtons();
}
void UiFarmEdit::ClearSelection() {
    for (const Handle<DecoObject>& deco : selection)
        if (deco) deco->SetSpriteAlpha(false);
    for (const Handle<MoveTile>& tile : tiles)
        if (tile) destroy(tile->object);
    selection = {};
    tiles = {};
}

// ---- The rectangle
void UiFarmEdit::UpdateAreaSelecting(Vec2 finger) {
    List<Handle<DecoObject>> inside = farm->GetDecosFromRectangleArea(areaStart, finger);
    List<Handle<DecoObject>> before;
    for (const Handle<DecoObject>& deco : selection) before.add(deco);
    for (const Handle<DecoObject>& deco : before)
        if (!inside.has(deco)) SelectUnSelectDecoObject(deco);
    for (const Handle<DecoObject>& deco : inside)
        if (!selection.has(deco)) SelectUnSelectDecoObject(deco);

    auto onLine = [this](Vec2 screen) { return CameraManager::instance->PointOn(areaLine->object, screen); };
    Vec2 from = onLine(areaStart), to = onLine(finger);
    areaLine->points = {from, {to.x, from.y}, to, {from.x, to.y}, from};
    areaLine->object.show();
}
void UiFarmEdit::HideAreaSelectRangeLines() { areaLine->object.hide(); }
