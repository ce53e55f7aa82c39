#include "engine/base/Event.h"

#include "engine/base/Fields.h"

void callBound(const BoundCall& bound, void* const* arguments) {
    Living* target = bound.target.living();
    if (!target) return;
    void* own[] = {bound.argument.raw(), nullptr};
    bound.handler->call(*target, bound.argument ? own : arguments);
}
