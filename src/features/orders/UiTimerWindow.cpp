#include "features/orders/UiTimerWindow.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/items/TimeShortenDialog.h"
#include "features/orders/OrderGuest.h"
#include "ui/motion/UiScaleTween.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(UiTimerWindow, Component)
FIELDS(UiTimerWindow, customer, bodyText, remainingTime, timeShortenDialog, scaleTween)

void UiTimerWindow::Init(const InitData& data) {
    bool isAnother = data.orderButtonId != orderButtonId;
    orderButtonId = data.orderButtonId;
    customer->Show(orderButtonId);
    bodyText->text = LocalizeHolder::INSTANCE->GetText("menu_order_status_place", data.senderName);
    remainingTime->StartProgress(data.unlockStartTime, data.timeDialogInitData.shortenData.unlockTime);
    timeShortenDialog->Init(data.timeDialogInitData);
    if (isAnother) scaleTween->DoScaleTween();
}
