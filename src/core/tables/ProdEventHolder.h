#pragma once

#include "core/tables/BaseHolder.h"

// A festival; without an enabled row it doesn't take place.
struct ProdEvent {
    int id = 0;
    bool enabled = false;
};

class ProdEventHolder : public BaseHolder<ProdEventHolder, ProdEvent> {};
