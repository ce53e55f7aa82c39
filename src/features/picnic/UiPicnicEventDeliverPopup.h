#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class UiItemIcon;
class UiTextCountTotal;
struct PicnicOrder;

// Asks whether to serve what a character at the picnic wishes for. A video changes the wish.
class UiPicnicEventDeliverPopup : public Component {
public:
    Handle<UiItemIcon> uiItemIcon;
    Handle<UiTextCountTotal> uiTextCount;
    Handle<Object> reloadByVideoButton;

    void Init(const Ref<PicnicOrder>& picnicOrder, const Action<>& deliver, const Action<>& reload);

    void OnYesButton();
    void OnReloadButton();

private:
    void Answer(const Action<>& event);
    Action<> deliverEvent, reloadEvent;
};
