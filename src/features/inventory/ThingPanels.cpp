#include "features/inventory/ThingPanels.h"

#include "app/BackListener.h"
#include "app/SEManager.h"
#include "engine/base/Fields.h"
#include "ui/controls/IconCard.h"

COMPONENT(ThingPanels, Component)
FIELDS(ThingPanels, frameTemplate)
HANDLERS(ThingPanels, Close)

void ThingPanels::PutBeside(const Handle<Object>& opened, const Handle<Object>& beside) {
    panel = opened;
    touched = beside;
    frame = instantiate(frameTemplate, touched);
    panel->get<IconCard>()->PointAt(*touched);
    panel->add<BackListener>()->AddListener({this, [this] { Close(true); }});
}

void ThingPanels::PlaceAgain() {
    if (!panel) return;
    if (touched && touched->active())
        panel->get<IconCard>()->PointAt(*touched);
    else
        Close(false);
}

void ThingPanels::Close(bool playSound) {
    if (!panel) return;
    if (playSound) SEManager::Play(SE_TRACK::COMMON_CANCEL);
    destroyNow(panel);
    if (frame) destroyNow(frame);
    touched = nullptr;
}
