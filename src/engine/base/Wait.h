#pragma once

#include "engine/base/Func.h"

// What takes time answers with one of these, for routines to co_await; anybody else may ignore it.
struct Wait {
    Func<bool()> over;  // asked at once and then once a frame
    bool afterDrawing = false;
};
