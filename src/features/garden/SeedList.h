#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/touch/Pointer.h"

class DragIcon;
class SecretField;
class SeedItemIcon;
class UiRowPages;

// The garden's seeds below its beds, six at a time. One is held to hear about it, and carried to an empty
// bed, which takes it as soon as the seed is over it.
class SeedList : public Component {
public:
    Handle<Object> area;
    Handle<UiRowPages> pages;
    Handle<SeedItemIcon> seedItemTemplate;
    Handle<DragIcon> moveItemTemplate;
    Event<bool> onHold;                             // whether one is held
    Event<Handle<SecretField>, int> onSeedDropped;  // with the seed's item

    void SetUp();
    void ResetSelectedState();  // what was held goes back
    void RefreshCounts();

    void OnPointerDown(Pointer& pointer);
    void OnDrag(Pointer& pointer);
    void OnPointerUp(Pointer& pointer);
    void OnDisabled() override { ResetSelectedState(); }

private:
    Handle<SeedItemIcon> SeedAt(Vec2 screen) const;
    void DropInto(Vec2 world);
    Handle<SeedItemIcon> selectedIcon;
    Handle<DragIcon> moveIcon;
};
