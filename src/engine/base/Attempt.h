#pragma once

#include <exception>
#include <string>

#include "engine/base/Log.h"

// Calls f and logs an exception as a warning, for work whose failure doesn't matter to the caller.
//
//   attempt("stopping the music", [] { BGMManager::Instance()->Stop(); });
template <class F>
void attempt(const std::string& what, F f) {
    try {
        f();
    } catch (const std::exception& problem) {
        logWarning(what + " failed: " + problem.what());
    }
}
