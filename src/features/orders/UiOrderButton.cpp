#include "features/orders/UiOrderButton.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Motion.h"
#include "features/orders/OrderGuest.h"
#include "ui/buttons/RadioButton.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(UiOrderButton, Component)
FIELDS(UiOrderButton, downAnimDuration, downAnimScale, radioButton, slip, pin, customer, imgCheck,
       darkenedSlip, frame, timerContainer, txtTimeProgress)
HANDLERS(UiOrderButton, OnSetDown, OnSetUp)

int UiOrderButton::id() const { return radioButton->radioId; }

// Slips hang a little askew, each on a pin of its own.
void UiOrderButton::Init(int of) {
    static const char* const pins[] = {"pin_rose", "pin_green", "pin_blue", "pin_sun"};
    radioButton->radioId = of;
    pin->sprite = findSprite(pins[(of - 1) % std::size(pins)]);
    object.angle = of % 3 == 1 ? 1.5f : of % 3 == 2 ? -1.5f : 0;
    customer->Show(of);
}

void UiOrderButton::ShowServed() { customer->Rejoice(); }

void UiOrderButton::Lock(std::int64_t start, std::int64_t end) {
    darkenedSlip->show();
    timerContainer->show();
    txtTimeProgress->StartProgress(start, end);
}
void UiOrderButton::Unlock() {
    darkenedSlip->hide();
    timerContainer->hide();
}
bool UiOrderButton::isLocked() const { return timerContainer->shown(); }
std::int64_t UiOrderButton::unlockEndTime() const { return txtTimeProgress->endTime(); }

void UiOrderButton::SetCanProcessOrder(bool can) {
    if (can == imgCheck->shown()) return;
    imgCheck->show(can);
    if (can) tween().run(imgCheck, 0.4f, punch(imgCheck, {0.4f, 0.4f}));
}
bool UiOrderButton::canProcessOrder() const { return imgCheck->shown(); }

// ---- the chosen one
void UiOrderButton::OnSetDown() {
    slip->sprite = findSprite("order_slip_selected");
    frame->show();
    Object& moving = radioButton->object;
    downAnim = tween()
                   .to(moving, &Object::scale, {downAnimScale, downAnimScale}, downAnimDuration / 2)
                   .to(moving, &Object::scale, {1, 1}, downAnimDuration / 2)
                   .repeat();
}
void UiOrderButton::OnSetUp() {
    slip->sprite = findSprite("order_slip");
    frame->hide();
    downAnim.stop();
    radioButton->object.scale = {1, 1};
}
