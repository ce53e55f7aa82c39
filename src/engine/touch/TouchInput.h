#pragma once

#include "engine/touch/Touchable.h"

// Turns the pointers of each frame into touches of what lies under them. There is always one; of several, the
// one that was enabled last does the work. Derive to change its rules.
class TouchInput : public Component {
public:
    static TouchInput& current();

    float dragThreshold = 18;            // in logical pixels; a finger trembles by up to 2 mm
    Ref<Pointer> pointer(int id) const;  // null if there is none
    Handle<Object> underMouse;

    Handle<Object> selected() const { return chosen; }
    void select(Handle<Object> what);  // sends Deselect and Select; nullptr: nothing is selected then

    virtual void Process();  // called each frame; calls the three below
    virtual void OnPress(Pointer& pointer);
    virtual void OnRelease(Pointer& pointer);
    virtual void OnMove(Pointer& pointer);  // enter and exit, then the drag

    // Whether `target` may be sent this kind of touch. It isn't asked about Enter, BeginDrag, Drag, Select
    // and Deselect, about Exit unless a finger is lifted, nor about Up after a Down or when a drag begins.
    virtual bool Allows(const Object& target, Touchable::Kind kind);

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    bool send(Handle<Object> to, Touchable::Kind kind, Pointer& pointer);
    // Sends the touch to the first object, from `from` upwards, that takes this kind. Returns that object.
    Handle<Object> sendUp(Handle<Object> from, Touchable::Kind kind, Pointer& pointer);

private:
    void processFingers();
    void processMouse();
    void meet(Pointer& pointer, const struct Contact& contact);
    void enter(Pointer& pointer, Handle<Object> what);
    void drag(Pointer& pointer);
    void endDrag(Pointer& pointer);
    void sendUpOfPress(Pointer& pointer);
    void letGo(Pointer& pointer);
    void letGoOfBrokenOff();
    List<Ref<Pointer>> pointers;
    Handle<Object> chosen;
};

// The object that takes touches of this kind: `from` itself or the nearest one above it.
Handle<Object> takerOf(Touchable::Kind kind, Handle<Object> from);

// The topmost object that takes touches at a point of the screen: a drawing or, where there is none, a
// collider on the object of a Touchable.
Handle<Object> touchedAt(Vec2 screen);

// Like touchedAt, but for a finger, which is larger than some buttons: it also means a small button just
// beside it, unless something else takes taps there. What the button lies on, such as a row or the dim behind
// a window, doesn't count as something else.
Handle<Object> meantAt(Vec2 screen);
