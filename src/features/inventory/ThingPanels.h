#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Templates.h"

// Shows the panel of a touched card beside it, one at a time, and a frame around the card.
class ThingPanels : public Component {
public:
    Handle<Object> frameTemplate;

    // `fill` gets the new panel before it finds its place.
    template <class Panel>
    Handle<Panel> Open(const Handle<Panel>& panelTemplate, const Handle<Object>& beside,
                       const Func<void(Panel&)>& fill) {
        Close(false);
        auto made = instantiate(panelTemplate, Handle<Object>(object));
        fill(*made);
        PutBeside(made->object, beside);
        return made;
    }
    void Close(bool playSound);
    void PlaceAgain();  // after the list has changed; closes the panel if its card is gone

    Handle<Object> thing() const { return touched; }  // none while no panel is open

private:
    void PutBeside(const Handle<Object>& opened, const Handle<Object>& beside);
    Handle<Object> panel, touched, frame;
};
