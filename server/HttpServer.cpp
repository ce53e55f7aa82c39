#include "HttpServer.h"

#include <httplib.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "ApiServer.h"
#include "Faults.h"
#include "core/CommonUtil.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "net/wire/Headers.h"

namespace {

using httplib::Request, httplib::Response;

constexpr std::size_t LONGEST_BODY = 1 << 20;
constexpr int MOST_VISITORS = 64;  // connections that each port serves at a time
constexpr int SILENCE = 2;         // seconds after which an idle connection is closed
constexpr const char* BYTES = "application/octet-stream";

IncomingCall callOf(const Request& request) {
    return {.path = request.path.substr(1),
            .sessionId = request.get_header_value(Headers::SESSION_ID),
            .body = request.body,
            .address = "http://" + request.get_header_value("Host") + "/",
            .deviceTime = request.get_header_value(Headers::DEVICE_TIME)};
}

// This header tells the game that the answer comes from the server itself and not from a proxy.
void sign(Response& response, std::int64_t time = CommonUtil::DeviceTime()) {
    response.set_header(Headers::SERVER_TIMESTAMP, std::to_string(time));
}

void refuse(const Fault& fault, Response& response) {
    response.status = fault.status;
    if (!fault.foreign) sign(response);
    if (fault.errorCode) response.set_header(Headers::ERROR_CODE, std::to_string(fault.errorCode));
    if (!fault.location.empty()) response.set_header(Headers::LOCATION, fault.location);
    if (fault.maintenance) response.set_content(toJson(*fault.maintenance), "application/json");
}

void send(std::string body, const Fault& fault, Response& response, const std::string& type = BYTES) {
    if (fault.cut) body.resize(body.size() / 2);
    if (fault.garbled && !body.empty()) body[body.size() / 2] ^= 0x55;
    if (fault.lost)  // announces the answer's length, then closes the connection
        return response.set_content_provider(
            body.size() + 1, type, [](std::size_t, std::size_t, httplib::DataSink&) { return false; });
    response.set_content(body, type);
}

// Development builds can ask for a delayed answer: "?sleep=3". Only a server with --faults obeys.
int secondsAskedFor(const Request& request) {
    return std::clamp(std::atoi(request.get_param_value("sleep").c_str()), 0, 60);
}

void answer(ApiServer& api, const Fault& fault, const Request& request, Response& response) {
    std::this_thread::sleep_for(std::chrono::milliseconds(fault.delay));
    if (fault.status) return refuse(fault, response);
    ApiAnswer answer = api.answer(callOf(request));
    response.status = answer.status;
    sign(response, answer.time);
    response.set_header(Headers::JSON_VERSION,
                        std::to_string(fault.dataVersion ? fault.dataVersion : api.tablesVersion()));
    if (answer.errorCode) response.set_header(Headers::ERROR_CODE, std::to_string(answer.errorCode));
    send(answer.body, fault, response);
}

void give(const Downloads::File* file, const Fault& fault, Response& response) {
    std::this_thread::sleep_for(std::chrono::milliseconds(fault.delay));
    if (fault.status) return refuse(fault, response);
    if (!file) {
        response.status = 404;
        return;
    }
    if (!file->changedAt.empty()) response.set_header(Headers::LAST_MODIFIED, file->changedAt);
    send(file->content, fault, response, file->type);
}

// By default, the library lets two servers share a port: each connection would reach one of them by chance.
void keepPortToOneself(int socket) {
    int yes = 1;
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
}

// Two HTTP servers: one for API calls, and one on the next port, where the game looks for the pages about
// itself. Both serve all files. Their options must be set before the ports are opened.
struct Doors {
    httplib::Server calls, pages;
    int port = 0;

    Doors() {
        constexpr int PATIENCE = 60;  // seconds, for downloads over slow lines
        for (httplib::Server* each : {&calls, &pages}) {
            each->set_socket_options(keepPortToOneself);
            each->set_tcp_nodelay(true);
            each->set_payload_max_length(LONGEST_BODY);
            each->set_write_timeout(PATIENCE);
            // An open connection occupies a worker thread even while it is idle.
            each->new_task_queue = [] { return new httplib::ThreadPool(MOST_VISITORS); };
            each->set_keep_alive_timeout(SILENCE);
        }
    }
    bool openAt(const std::string& host, int wanted) {
        port = wanted ? wanted : calls.bind_to_any_port(host);
        if (wanted && !calls.bind_to_port(host, wanted)) return false;
        return port > 0 && pages.bind_to_port(host, port + 1);
    }
};

std::unique_ptr<Doors> openDoors(const std::string& host, int port) {
    constexpr int TRIES = 50;  // to find two free ports, one after the other
    for (int i = 0; i < (port ? 1 : TRIES); ++i)
        if (auto doors = std::make_unique<Doors>(); doors->openAt(host, port)) return doors;
    throw Error("can't listen on port " + std::to_string(port) + " of " + host +
                ": it or the one after it is taken, or that is no address of this machine");
}

}  // namespace

void HttpServer::run(const std::string& host, int port) {
    std::unique_ptr<Doors> doors = openDoors(host, port);
    constexpr int TOO_LONG = 413;  // HTTP status that the library answers by itself
    doors->calls.set_error_handler([](const Request&, Response& response) {
        if (response.status == TOO_LONG) sign(response);
    });
    doors->calls.Post("/.*", [this](const Request& request, Response& response) {
        Fault fault = faults.next(request.path.substr(1));
        if (faults.areOn()) fault.delay += secondsAskedFor(request) * 1000;
        answer(api, fault, request, response);
    });
    for (httplib::Server* each : {&doors->calls, &doors->pages})
        each->Get("/.*", [this](const Request& request, Response& response) {
            std::string path = request.path.substr(1);
            give(downloads.find(path), faults.nextOfDownload(path), response);
        });
    std::thread pages([&doors] { doors->pages.listen_after_bind(); });
    // `play` waits for this line, which names the process and the port.
    logInfo("Server " + std::to_string(getpid()) + " listens on " + host + ":" + std::to_string(doors->port));
    doors->calls.listen_after_bind();
    doors->pages.stop();
    pages.join();
}
