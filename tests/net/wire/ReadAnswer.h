#pragma once

#include <string>

#include "engine/base/Json.h"
#include "net/wire/Endpoint.h"
#include "net/wire/WireFormat.h"

// Reads a text as the client reads an answer: its first line is the path that was asked, the rest is the
// answer's JSON, or its packed body if no endpoint has that path. Any text must give a record or an Error.
inline void ReadAnswer(const std::string& input) {
    std::size_t end = input.find('\n');
    if (end == std::string::npos) return;
    std::string path = input.substr(0, end), body = input.substr(end + 1);
    const EndpointInfo* endpoint = EndpointInfo::all;
    while (endpoint && path != endpoint->path) endpoint = endpoint->next;
    try {
        if (!endpoint) return void(WireFormat::Unpack(body, ""));
        AnyRef answer = endpoint->response.makeRecord();
        fromJson(body, answer.raw(), endpoint->response);
        toJson(answer.raw(), endpoint->response);
    } catch (const Error&) {}
}
