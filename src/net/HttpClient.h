#pragma once

#include <string>

#include "engine/base/Map.h"
#include "engine/base/Service.h"

struct HttpRequest {
    std::string method = "POST";
    std::string url;
    Map<std::string, std::string> headers;
    std::string body;
    bool hasBody = false;
    float timeout = 0;  // in seconds; 0 is none
};

// A request on its way. Releasing the last reference cancels it.
struct HttpExchange {
    virtual ~HttpExchange() = default;
    virtual bool IsOver() = 0;       // answered, or given up
    virtual int Status() const = 0;  // 0 without an answer
    virtual const std::string& Body() const = 0;
    virtual std::string Header(const std::string& name) const = 0;  // empty if the answer has none
};

// Sends requests over the network. Tests provide one that answers from a script.
struct HttpClient {
    virtual ~HttpClient() = default;
    virtual Ref<HttpExchange> Send(const HttpRequest& request);
};
