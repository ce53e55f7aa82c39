#pragma once

#include "farm/decos/DecoObject.h"

// Makes the object of a deco from its table row and its kind. There is one template for each kind, none for
// single decos.
struct DecoFactory {
    // None, with a line in the log, if there is no such deco.
    static Handle<DecoObject> Create(int decoId, Handle<GridController> grid, Handle<Object> parent);
};
