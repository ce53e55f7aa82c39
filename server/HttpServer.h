#pragma once

#include <string>

class ApiServer;
class Downloads;

// The server's door: hands calls of the API to ApiServer and gives out plain files.
class HttpServer {
public:
    HttpServer(ApiServer& api, const Downloads& downloads) : api(api), downloads(downloads) {}
    void run(const std::string& host, int port);  // 0 for a free one; goes on until the program ends

private:
    ApiServer& api;
    const Downloads& downloads;
};
