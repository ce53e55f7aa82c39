#include "features/tutorial/TutorialStep.h"

#include "farm/decos/DecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/touch/FarmEvent.h"

const TutorialStep* TutorialStep::Find(int eventGroupId, int specialId) {
    static const List<TutorialStep> first = First(), second = Second();
    for (const TutorialStep& step : eventGroupId == 1 ? first : second)
        if (step.id == specialId && eventGroupId <= 2) return &step;
    return nullptr;
}

List<Handle<DecoObject>> TutorialStep::DecosOf(int decoId) {
    List<Handle<DecoObject>> found;
    for (const Ref<Tile>& tile : FarmEvent::Instance->grid->GetTileList())
        if (tile->deco && tile->deco->decoId == decoId) found.add(tile->deco);
    found.sort([](const Handle<DecoObject>& a, const Handle<DecoObject>& b) {
        return a->GetGridY() > b->GetGridY();
    });
    return found;
}
