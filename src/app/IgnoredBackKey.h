#pragma once

#include <utility>

#include "app/BackHandler.h"

// Switches the back key off as long as it exists, then restores what was before. As a local variable of a
// routine, it does so however the routine ends.
class IgnoredBackKey {
public:
    IgnoredBackKey() : before(std::exchange(BackHandler::Instance()->ignoreBackButton, true)) {}
    ~IgnoredBackKey() {
        if (auto handler = BackHandler::Instance()) handler->ignoreBackButton = before;
    }
    IgnoredBackKey(const IgnoredBackKey&) = delete;
    IgnoredBackKey& operator=(const IgnoredBackKey&) = delete;

private:
    bool before;
};
