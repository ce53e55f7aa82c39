#include "ui/controls/UiAmountPicker.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/touch/Button.h"
#include "ui/buttons/KeepPressHandleButton.h"

COMPONENT(UiAmountPicker, Component)
FIELDS(UiAmountPicker, minus, plus, number, least, most, amount, onChange)

void UiAmountPicker::OnCreated() {
    minus->SetHandle({this, [this] { Step(-1); }});
    plus->SetHandle({this, [this] { Step(1); }});
    Show();
}

void UiAmountPicker::Init(int from, int to, int now) {
    least = from;
    most = std::max(from, to);
    Set(now);
}

void UiAmountPicker::Set(int to) {
    amount = std::clamp(to, least, most);
    Show();
}

void UiAmountPicker::Step(int by) {
    int before = amount;
    Set(amount + by);
    if (amount != before) onChange.raise(amount);
}

void UiAmountPicker::Show() {
    number->text = std::to_string(amount);
    minus->object.get<Button>()->interactable = amount > least;
    plus->object.get<Button>()->interactable = amount < most;
}
