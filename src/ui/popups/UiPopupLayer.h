#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Templates.h"

// One of the stacks of popups. They are its children, older ones first; those that wait for their turn are
// hidden.
class UiPopupLayer : public Component {
public:
    template <class T>
    Handle<T> CreatePopup(const Handle<T>& popupTemplate, bool displayOnTop) {
        if (displayOnTop) return instantiate(popupTemplate, object);
        Handle<T> popup = instantiate(popupTemplate, object, hidden);
        queuedPopups.add(popup->object);
        return popup;
    }
    bool UpdateQueuedPopups();  // true while the layer shows something

private:
    bool ShowsAny() const;
    List<Handle<Object>> queuedPopups;
};
