#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Component.h"

class Text;
class UiProdEventHistory;

// The festivals in which the player has taken part, with their medals.
class UiProdEventHistoryPopup : public Component {
public:
    Handle<Object> content, notJoined;
    Handle<Text> uiProdEventNotJoinedText;
    Handle<UiProdEventHistory> prodEventHistoryTemplate;

    static std::string CreateEventPeriodText(std::int64_t startTime, std::int64_t endTime);
    void OnStarted() override;
};
