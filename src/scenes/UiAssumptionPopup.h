#pragma once

#include "engine/scene/Routine.h"
#include "net/ServerReply.h"

class TextField;
class UiInputUserId;

// Brings a farm over from another device, with the user id and the code that are shown there.
class UiAssumptionPopup : public Component {
public:
    static constexpr int CODE_LENGTH = 8;
    Handle<UiInputUserId> inputUserIdField;
    Handle<TextField> inputAssumptionCodeField;

    void Assumption();
    void OnCreated() override;

private:
    std::string FindMistake(const std::string& digits) const;  // a text for the player, or empty
    Routine TakeOver(int userId);
    Routine MakeSureOfUser(ServerReply outcome);
    void Welcome();

    Routine takingOver;
};
