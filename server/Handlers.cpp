/*
 * Finds the handler for a path, or else refuses: with 501 if the API has such a call, with 404 if
 * it doesn't.
 */
#include "Handlers.h"

#include "Refusal.h"

const Handlers::Handler& Handlers::find(const std::string& path) const {
    if (auto found = all.find(path); found != all.end()) return found->second;
    for (const EndpointInfo* endpoint = EndpointInfo::all; endpoint; endpoint = endpoint->next)
        if (path == endpoint->path) throw Refusal(Refusal::NOT_OFFERED, "this server doesn't offer it", 501);
    throw Refusal(Refusal::NOT_OFFERED, "there is no such call", 404);
}
