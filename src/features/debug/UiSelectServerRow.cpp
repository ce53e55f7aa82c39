#include "features/debug/UiSelectServerRow.h"

#include <cstdlib>

#include "engine/base/Fields.h"
#include "engine/touch/TextField.h"
#include "ui/controls/UiLabelledField.h"

COMPONENT(UiSelectServerRow, Component)
FIELDS(UiSelectServerRow, hostNameField, portNumberField)

void UiSelectServerRow::Show(const std::string& host, int port) {
    hostNameField->inputField->value = host;
    portNumberField->inputField->value = std::to_string(port);
}

void UiSelectServerRow::Read(std::string& host, int& port) const {
    constexpr int HIGHEST_PORT = 65535;
    int number = 0;
    if (hostNameField->GetInput().empty() || !portNumberField->GetInputAsInt(number)) return;
    if (!number || number < -HIGHEST_PORT || number > HIGHEST_PORT) return;
    host = hostNameField->GetInput();
    port = std::abs(number);  // a minus is a slip of the finger
}
