#pragma once

#include <string>

#include "core/SingletonComponent.h"

struct LinkTargets;

// Opens what an address like "pomu-farm://show?mailbox" asks for, while the game can show it. An address that
// comes at another moment opens nothing, then or later.
class ProcessDeepLinkManager : public SingletonComponent<ProcessDeepLinkManager> {
public:
    std::string deeplinkURL;  // the last one

    void onDeepLinkActivated(const std::string& url);
    void DebugDeepLink() { onDeepLinkActivated(deeplinkURL); }  // opens the last address again

    void OnCreated() override;
    void OnUpdate() override;  // in development, the key D opens one of the targets at random

private:
    struct Target {
        const char* name;
        void (LinkTargets::*open)();
        bool isPopup;
    };
    static const Target targets[];
    static const Target* Find(const std::string& url);
    static bool CanShow(const Target& target);
};
