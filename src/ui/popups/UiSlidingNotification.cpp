#include "ui/popups/UiSlidingNotification.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiSlidingNotification, Component)
FIELDS(UiSlidingNotification, txtTitle, txtBody)

void UiSlidingNotification::SetText(const std::string& title, const std::string& body) {
    txtTitle->text = title;
    txtBody->text = body;
}
