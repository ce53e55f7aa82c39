#pragma once

#include "app/UserIdFormatter.h"
#include "engine/scene/Component.h"

class TextField;

// Groups the digits of a user id while it is typed into the text field on this object.
class UiInputUserId : public Component {
public:
    UserIdFormatter userIdFormatter;
    std::string text;  // without dividers, once the field has been left

    std::string FieldText() const;
    void OnChange(const std::string& typed);
    void OnEndEdit(const std::string& typed);

    void OnCreated() override;
};
