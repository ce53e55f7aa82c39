#pragma once

#include "app/UserIdFormatter.h"
#include "engine/scene/Component.h"

class TextField;

// Keeps the id of a player in its blocks while somebody types it into the field on this object.
class UiInputUserId : public Component {
public:
    UserIdFormatter userIdFormatter;
    std::string text;  // without dividers, once the field has been left

    std::string FieldText() const;
    void OnChange(const std::string& typed);
    void OnEndEdit(const std::string& typed);

    void OnCreated() override;
};
