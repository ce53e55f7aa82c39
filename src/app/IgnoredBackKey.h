#pragma once

#include <utility>

#include "app/BackHandler.h"

// A local of a routine that nobody may leave by the back key: it counts again however the routine ends.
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
