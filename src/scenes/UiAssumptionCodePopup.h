#pragma once

#include "app/UserIdFormatter.h"
#include "engine/scene/Routine.h"
#include "net/ServerReply.h"

class Text;

// The player's id and the code for another device, both to be copied. After too many wrong tries on that
// device the code is no longer valid: then this popup shows a new one.
class UiAssumptionCodePopup : public Component {
public:
    static constexpr float SECONDS_BETWEEN_LOOKS = 5;
    Handle<Text> idText, codeText;
    UserIdFormatter userIdFormatter;

    static ServerReply AskForCode();  // fetches the code; the known one stays while it is valid

    void CopyID();
    void CopyCode();

    void OnCreated() override;

private:
    std::string UserId() const;
    void ShowCode();
    Routine Watch();
};
