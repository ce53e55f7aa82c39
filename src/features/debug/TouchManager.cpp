#include "features/debug/TouchManager.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/touch/Contacts.h"

COMPONENT(TouchManager, Component)

void TouchManager::OnUpdate() {
    for (Touch& each : touches)
        if (each.phase == TouchPhase::ENDED) each = {};
    for (const Contact& finger : Contacts::fingers()) Follow(finger);
}

void TouchManager::Follow(const Contact& finger) {
    auto placeOf = [this](int id) { return std::ranges::find(touches, id, &Touch::fingerId); };
    auto touch = placeOf(finger.id);
    bool isNew = touch == touches.end();
    if (isNew) touch = placeOf(-1);
    if (touch == touches.end()) return;  // more fingers than slots
    Vec2 delta = isNew ? Vec2() : finger.position - touch->position;
    TouchPhase phase = finger.released   ? TouchPhase::ENDED
                       : isNew           ? TouchPhase::BEGAN
                       : delta == Vec2() ? TouchPhase::STATIONARY
                                         : TouchPhase::MOVED;
    *touch = {finger.id, phase, finger.position, delta};
}

TouchManager::Touch TouchManager::GetTouch(int index) const {
    return index >= 0 && index < TOUCH_MAX ? touches[std::size_t(index)] : Touch();
}
TouchManager::Touch TouchManager::GetTouchFromFingerID(int fingerId) const {
    auto touch = std::ranges::find(touches, fingerId, &Touch::fingerId);
    return touch == touches.end() ? Touch() : *touch;
}
List<int> TouchManager::GetFingerIdArray() const {
    List<int> fingers;
    for (const Touch& each : touches)
        if (each.isHeld()) fingers.add(each.fingerId);
    return fingers;
}
