#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

// Shows a web page in its object's rectangle. This is only the interface: templates add a kind that can do
// it, such as PageText.
class WebView : public Component {
public:
    // Raised also when a link is followed. Hiding the view in this event cancels the load.
    Event<std::string> onPageStarted;
    Event<> onPageLoaded;
    Event<std::string> onPageFailed;  // with the reason, for the log

    virtual void Load(const std::string& /*url*/) {}
};
