#pragma once

#include "app/UserIdFormatter.h"
#include "engine/scene/Component.h"

class Text;

// The player's id and the code for another device, both to be copied.
class UiAssumptionCodePopup : public Component {
public:
    Handle<Text> idText, codeText;
    UserIdFormatter userIdFormatter;

    void CopyID();
    void CopyCode();

    void OnCreated() override;

private:
    std::string UserId() const;
};
