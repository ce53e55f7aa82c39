#include "HttpServer.h"

#include <httplib.h>

#include "ApiServer.h"
#include "core/CommonUtil.h"
#include "engine/base/Log.h"
#include "net/wire/Headers.h"

namespace {

constexpr std::size_t LONGEST_BODY = 1 << 20;

ApiVisit visitOf(const httplib::Request& request) {
    return {.path = request.path.substr(1),
            .sessionId = request.get_header_value(Headers::SESSION_ID),
            .body = request.body,
            .address = "http://" + request.get_header_value("Host") + "/"};
}

}  // namespace

void HttpServer::run(const std::string& host, int port) {
    httplib::Server server;
    server.set_payload_max_length(LONGEST_BODY);
    server.set_tcp_nodelay(true);
    server.Post("/.*", [this](const httplib::Request& request, httplib::Response& response) {
        ApiAnswer answer = api.answer(visitOf(request));
        response.status = answer.status;
        response.set_header(Headers::SERVER_TIMESTAMP, std::to_string(CommonUtil::LocalTime()));
        if (answer.errorCode) response.set_header(Headers::ERROR_CODE, std::to_string(answer.errorCode));
        response.set_content(answer.body, "application/octet-stream");
    });
    server.Get("/.*", [this](const httplib::Request& request, httplib::Response& response) {
        const Downloads::File* file = downloads.find(request.path.substr(1));
        if (!file) {
            response.status = 404;
            return;
        }
        if (!file->changedAt.empty()) response.set_header(Headers::LAST_MODIFIED, file->changedAt);
        response.set_content(file->content, file->type);
    });
    if (port ? !server.bind_to_port(host, port) : (port = server.bind_to_any_port(host)) < 0)
        throw Error("port " + std::to_string(port) + " of " + host + " is taken");
    logInfo("The server listens on " + host + ":" + std::to_string(port));
    server.listen_after_bind();
}
