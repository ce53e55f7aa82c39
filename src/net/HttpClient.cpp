#include "net/HttpClient.h"

#include "engine/system/WebRequest.h"

namespace {

struct WebExchange : HttpExchange {
    static constexpr std::int64_t MAX_RECEIVED = 64 << 20;  // bytes; no honest answer is longer

    WebRequest request;
    explicit WebExchange(const HttpRequest& what) : request(what.method, what.url) {
        request.timeout = what.timeout;
        for (auto [name, value] : what.headers) request.setHeader(name, value);
        if (what.hasBody) request.setBody(what.body);
        request.send();
    }
    bool IsTooLong() const { return request.received() > MAX_RECEIVED; }
    bool IsOver() override { return request.done() || IsTooLong(); }
    int Status() const override { return IsTooLong() ? 0 : request.status(); }
    const std::string& Body() const override { return request.answer(); }
    std::string Header(const std::string& name) const override { return request.header(name); }
};

}  // namespace

Ref<HttpExchange> HttpClient::Send(const HttpRequest& request) { return make<WebExchange>(request); }
