#pragma once

#include <cstdint>

#include "engine/scene/Routine.h"

class ProdEventPopup;

// A page of the event's popup, behind one of its tabs.
class ProdEventTabContent : public Component {
public:
    virtual void Init(std::int64_t now, const Handle<ProdEventPopup>& popup);
    virtual void Show();
    virtual void Hide();

protected:
    Handle<ProdEventPopup> parentPopup;
};
