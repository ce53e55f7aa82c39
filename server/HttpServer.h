#pragma once

#include <string>

class ApiServer;
class Downloads;
class Faults;

// The HTTP side of the server: hands API calls to ApiServer, serves the files of Downloads, and applies
// Faults.
class HttpServer {
public:
    HttpServer(ApiServer& to, const Downloads& files, Faults& with)
        : api(to), downloads(files), faults(with) {}
    void run(const std::string& host, int port);  // port 0: any free one. Blocks for good

private:
    ApiServer& api;
    const Downloads& downloads;
    Faults& faults;
};
