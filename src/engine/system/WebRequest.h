#pragma once

#include <string>

#include "engine/base/Map.h"
#include "engine/base/Wait.h"

// An HTTP request. It never blocks a frame: answers arrive in a later frame, never within `send`. It can be
// sent only once; to try again, make a new one.
class WebRequest {
public:
    WebRequest(const std::string& method, const std::string& url);  // HEAD, GET or POST; http or https
    ~WebRequest();                                                  // ends it if it is still under way
    WebRequest(const WebRequest&) = delete;
    WebRequest& operator=(const WebRequest&) = delete;

    float timeout = 0;               // in seconds of real time; 0 is none
    int redirects = 0;               // followed at most, more are an error; 0: a redirect is the answer
    std::int64_t longestAnswer = 0;  // in bytes; a longer one ends the request. 0 is any length
    void setHeader(const std::string& name, const std::string& value);  // replaces one of that name
    void setBody(const std::string& bytes);                             // without this call it has none
    Wait send();  // the Wait lasts until the request has ended, in whatever way

    bool done() const;
    int status() const;                                 // 0 if there was no answer, or not all of it
    const std::string& error() const;                   // why there was no complete answer, for the log
    const std::string& answer() const;                  // the body, of errors too
    std::string header(const std::string& name) const;  // of the answer, in any case of letters; or empty
    std::int64_t received() const;                      // bytes so far

    static void advanceAll();                   // for the main loop, once a frame
    static void advanceFor(float realSeconds);  // in place of sleeping; ends early when all are done
    static int underWay();
    static void wait(float realSeconds);  // returns earlier if something arrives

private:
    Ref<struct WebTransfer> transfer;
};
