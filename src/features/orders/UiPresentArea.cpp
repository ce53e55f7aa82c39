#include "features/orders/UiPresentArea.h"

#include "app/SpriteDirectory.h"
#include "core/records/PresentEntity.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "ui/motion/UiBouncer.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(UiPresentArea, Component)
FIELDS(UiPresentArea, presentAndTruck, arrivedPresent, imgDeliveryPresent, presentDeliveryTimer, timer,
       arrivedTick)

void UiPresentArea::Show(State to, const Ref<PresentBox>& box) {
    int id = box ? box->id : PresentShelf::EMPTY;
    if (box && id != shownId) Load(*box);
    if (box) presentDeliveryTimer->StartProgress(box->unlockStartTime, box->unlockEndTime);
    if (to == state && id == shownId) return;
    state = to;
    shownId = id;
    timer->show(state == State::DELIVERING);
    arrivedTick->show(state == State::ARRIVED);
    if (state == State::DELIVERING)
        presentAndTruck->StartBouncing(UiBouncer::BounceType::CONTINUOUS);
    else
        presentAndTruck->StopBouncing();
    if (state == State::ARRIVED)
        arrivedPresent->StartBouncing(UiBouncer::BounceType::INTERMITTANT);
    else
        arrivedPresent->StopBouncing();
    if (!box) Empty();
}

// The present appears on the truck and grows.
void UiPresentArea::Load(const PresentBox& box) {
    imgDeliveryPresent->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::PRESENT_BOX, box.boxId);
    Object& present = imgDeliveryPresent->object;
    present.show();
    present.scale = {0.5f, 0.5f};
    moving = tween().to(present, &Object::scale, {1, 1}, 0.45f).ease(Ease::OutBack);
}

void UiPresentArea::Empty() {
    moving.stop();
    imgDeliveryPresent->object.hide();
}
