#pragma once

#include "engine/scene/Component.h"

class DecoMove;
class DecoMoveToolIcon;
class DecoObject;
class Text;
class UiButton;

// The panel below the farm while decos are moved: confirm, cancel, flip, put away, and the variants to choose
// from.
class DecoMoveTool : public Component {
public:
    Handle<UiButton> decisionButton, flipButton, boxButton;
    Handle<Object> selectImage;  // lies behind the chosen variant
    Handle<Text> boxCountText;   // how many are in stock
    Handle<Object> decoIconParent;
    Handle<DecoMoveToolIcon> decoIconTemplate;

    void SetUp(const Handle<DecoMove>& move);
    void ShowStock();
    void SetDecisionButtonInteractable(bool interactable);
    void SelectArrangeDeco(int decoId);

    void DecoMoveEnd();
    void DecoMoveCancel();
    void MoveDecoFlip();
    void MoveDecoPutaway();

private:
    void CreateArrangeDecoIcons(const List<Handle<DecoObject>>& decos);
    static List<int> VariantsOf(int stockId);
    void Highlight(int decoId);
    Handle<DecoMove> decoMove;
    List<Handle<DecoMoveToolIcon>> icons;
};
