#pragma once

#include "engine/scene/Component.h"

class UiLabelledField;

// Where one of the servers is.
class UiSelectServerRow : public Component {
public:
    Handle<UiLabelledField> hostNameField, portNumberField;

    void Show(const std::string& host, int port);
    void Read(std::string& host, int& port) const;  // changes nothing unless both can be used
};
