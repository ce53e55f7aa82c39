#pragma once

#include <string>

class ApiServer;
class Downloads;
class Faults;

// The server's door: hands calls of the API to ApiServer and gives out plain files.
class HttpServer {
public:
    HttpServer(ApiServer& to, const Downloads& files, Faults& with)
        : api(to), downloads(files), faults(with) {}
    void run(const std::string& host, int port);  // 0 for a free one; goes on until the program ends

private:
    ApiServer& api;
    const Downloads& downloads;
    Faults& faults;
};
