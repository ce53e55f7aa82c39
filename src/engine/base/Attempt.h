#pragma once

#include <exception>
#include <string>

#include "engine/base/Log.h"

// For what may fail without stopping anybody: the log says what was wrong.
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
