#pragma once

#include <initializer_list>

#include "engine/base/TypeOf.h"

// Up to four whole numbers, as endpoints list them.
struct Numbers {
    int count = 0;
    int list[4]{};
    Numbers(std::initializer_list<int> from = {}) {
        for (int number : from) list[count++] = number;
    }
    bool has(int number) const {
        for (int i = 0; i < count; ++i)
            if (list[i] == number) return true;
        return false;
    }
};

// What differs from the usual call.
struct EndpointRules {
    // Failures that the caller handles itself: no error popup, and the queue goes on. Codes are those of the
    // server, -1 standing for an answer without one.
    Numbers statuses{}, codes{};
    bool acceptsAnyFailure = false;
    bool ignoresVersions = false;  // may be answered by a server with newer tables or pictures
    bool isEncrypted = true;       // false before there is a key: the body is compressed only
    bool renewsSession = true;
    bool isDoneOffline = false;  // succeeds at once in the tutorial, which has no server

    bool Accept(int status, int errorCode) const {
        return acceptsAnyFailure || statuses.has(status) || codes.has(errorCode);
    }
};

// A call of the server's API, whatever its records are.
struct EndpointInfo {
    const char* path;  // below the server's address
    EndpointRules rules;
    const Type& request;
    const Type& response;
    const EndpointInfo* next;  // in the linked list of all endpoints, which begins at `all`

    static inline const EndpointInfo* all = nullptr;
};

// A call of the server's API with its two records: `Api::GetCoreData`. Client and server read the same ones.
template <class Request, class Response>
struct Endpoint : EndpointInfo {
    explicit Endpoint(const char* at, const EndpointRules& with = {})
        : EndpointInfo{at, with, typeOf<Request>, typeOf<Response>, all} {
        all = this;
    }
    Endpoint(const Endpoint&) = delete;
};
