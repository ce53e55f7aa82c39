#pragma once

#include "engine/scene/Component.h"

class UiLabelledField;

// Host name and port of one of the servers.
class UiSelectServerRow : public Component {
public:
    Handle<UiLabelledField> hostNameField, portNumberField;

    void Show(const std::string& host, int port);
    void Read(std::string& host, int& port) const;  // leaves both as they are unless both inputs are valid
};
