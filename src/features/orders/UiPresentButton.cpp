#include "features/orders/UiPresentButton.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/StateMachine.h"
#include "engine/scene/Tween.h"
#include "features/orders/PresentShelf.h"
#include "ui/buttons/ButtonType.h"
#include "ui/motion/UiBouncer.h"

COMPONENT(UiPresentButton, Component)
FIELDS(UiPresentButton, imgPresent, bouncer, OnSelect)
HANDLERS(UiPresentButton, OnBtnSelect, OnStateEnter)

static constexpr int SELECTED = 2;  // the `number` of UiPresentButtonAnim_Select in the template

void UiPresentButton::Init(int presentId, Ref<Sprite> sprite) {
    id = presentId;
    imgPresent->sprite = sprite;
    imgPresent->object.show(bool(sprite));
    imgPresent->object.position.x = 0;  // the previous present may have hopped away
    if (sprite)
        bouncer->StartBouncing(UiBouncer::BounceType::INTERMITTANT);
    else
        bouncer->StopBouncing();
}

void UiPresentButton::Appear() {
    Object& present = imgPresent->object;
    tween()
        .to(present, &Object::scale, {1.15f, 1.15f}, 0.1f)
        .to(present, &Object::scale, {1, 1}, 0.25f)
        .ease(Ease::OutBack);
}

bool UiPresentButton::isSelected() const {
    return object.get<StateMachine>()->in("UiPresentButtonAnim_Select");
}
void UiPresentButton::OnBtnSelect() {
    if (id == PresentShelf::EMPTY) return;
    PlayButtonSE(ButtonType::OK);
    object.get<StateMachine>()->trigger("select");
}
void UiPresentButton::Deselect() {
    auto machine = object.get<StateMachine>();
    machine->trigger("select", false);  // forgets a tap that would open the details again
    if (isSelected()) machine->trigger("deselect");
}
void UiPresentButton::OnStateEnter(int state) {
    if (state == SELECTED) OnSelect.raise(id);
}
