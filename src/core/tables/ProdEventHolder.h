#pragma once

#include "core/tables/BaseHolder.h"

// A production event; without an enabled row it doesn't run.
struct ProdEvent {
    int id = 0;
    bool enabled = false;
};

class ProdEventHolder : public BaseHolder<ProdEventHolder, ProdEvent> {};
