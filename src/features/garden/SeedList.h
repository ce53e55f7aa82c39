#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/touch/Pointer.h"

class DragIcon;
class SecretField;
class SeedItemIcon;
class UiRowPages;

// The row of seeds below the garden's beds, six at a time. A held seed is described in a bubble; dragged over
// an empty bed, it drops into the bed at once.
class SeedList : public Component {
public:
    Handle<Object> area;
    Handle<UiRowPages> pages;
    Handle<SeedItemIcon> seedItemTemplate;
    Handle<DragIcon> moveItemTemplate;
    Event<bool> onHold;                             // whether a seed is held
    Event<Handle<SecretField>, int> onSeedDropped;  // with the bed, and the id of the seed's item

    void SetUp();
    void ResetSelectedState();  // puts a held seed back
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
