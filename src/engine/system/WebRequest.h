#pragma once

#include <string>

#include "engine/base/Map.h"
#include "engine/base/Wait.h"

class WebRequest {  // never holds up a frame
public:
    WebRequest(const std::string& method, const std::string& url);
    ~WebRequest();      // ends it if it is still under way
    float timeout = 0;  // in seconds; 0 is none
    int redirects = 0;  // so many are followed
    void setHeader(const std::string& name, const std::string& value);
    void setBody(const std::string& bytes);  // without this call it has none
    Wait send();                             // until it has ended, in whatever way
    bool done() const;
    int status() const;                 // 0 if there was no answer
    const std::string& answer() const;  // the body, of errors too
    std::string header(
        const std::string& name) const;  // of the answer, in any case of letters; empty if absent
    Map<std::string, std::string> headers() const;
    std::int64_t received() const;  // bytes so far
private:
    Ref<struct WebAnswer> reply;
};
