#include "engine/system/WebRequest.h"

#include <curl/curl.h>
#include <strings.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/system/WebAddress.h"

// What a request shares with libcurl. It outlives the request only as long as the Wait of `send` is kept.
struct WebTransfer {
    std::string method, url, body, answer, error;
    bool hasBody = false, sent = false, done = false;
    int status = 0;
    std::size_t longestAnswer = 0;
    std::vector<std::pair<std::string, std::string>> toSend, received;
    CURL* easy = nullptr;
    curl_slist* lines = nullptr;
};

namespace {

CURLM* transfers() {
    static CURLM* all = [] {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        return curl_multi_init();
    }();
    return all;
}
int active = 0;

void finish(WebTransfer& transfer) {
    if (!transfer.easy) return;
    curl_multi_remove_handle(transfers(), transfer.easy);
    curl_easy_cleanup(std::exchange(transfer.easy, nullptr));
    curl_slist_free_all(std::exchange(transfer.lines, nullptr));
    transfer.done = true;
    --active;
}

std::string_view trimmed(std::string_view text) {
    while (!text.empty() && std::isspace(static_cast<unsigned char>(text.front()))) text.remove_prefix(1);
    while (!text.empty() && std::isspace(static_cast<unsigned char>(text.back()))) text.remove_suffix(1);
    return text;
}

std::size_t takeHeader(char* bytes, std::size_t, std::size_t count, void* to) {
    auto& transfer = *static_cast<WebTransfer*>(to);
    std::string_view line(bytes, count);
    if (line.starts_with("HTTP/")) transfer.received.clear();  // those of a redirect don't count
    if (auto colon = line.find(':'); colon != line.npos)
        transfer.received.emplace_back(trimmed(line.substr(0, colon)), trimmed(line.substr(colon + 1)));
    return count;
}

std::size_t takeBody(char* bytes, std::size_t, std::size_t count, void* to) {
    auto& transfer = *static_cast<WebTransfer*>(to);
    if (transfer.longestAnswer && transfer.answer.size() + count > transfer.longestAnswer) {
        transfer.error = "the answer is longer than " + std::to_string(transfer.longestAnswer) + " bytes";
        return 0;  // ends the transfer
    }
    transfer.answer.append(bytes, count);
    return count;
}

bool sameName(const std::string& a, const std::string& b) { return strcasecmp(a.c_str(), b.c_str()) == 0; }

bool onThisMachine(const std::string& url) {
    std::string host = WebAddress(url).host;
    return host == "localhost" || host == "127.0.0.1" || host == "[::1]";
}

}  // namespace

WebRequest::WebRequest(const std::string& method, const std::string& url) : transfer(make<WebTransfer>()) {
    if (method != "HEAD" && method != "GET" && method != "POST")
        throw Error("a web request is a HEAD, GET or POST, not " + method);
    transfer->method = method;
    transfer->url = url;
}

WebRequest::~WebRequest() { finish(*transfer); }

void WebRequest::setHeader(const std::string& name, const std::string& value) {
    if (name.empty() || (name + value).find_first_of("\r\n") != std::string::npos)
        throw Error("a header of one line is needed, not " + name + ": " + value);
    auto& all = transfer->toSend;
    std::erase_if(all, [&](auto& header) { return sameName(header.first, name); });
    all.emplace_back(name, value);
}

void WebRequest::setBody(const std::string& bytes) {
    if (transfer->sent) throw Error("a body came after its web request: " + transfer->url);
    transfer->body = bytes;
    transfer->hasBody = true;
}

Wait WebRequest::send() {
    WebTransfer& it = *transfer;
    if (it.hasBody && it.method != "POST") throw Error("only a POST has a body: " + it.url);
    if (std::exchange(it.sent, true)) throw Error("a web request is sent only once: " + it.url);
    it.longestAnswer = std::size_t(longestAnswer);
    it.easy = curl_easy_init();
    auto set = [&](CURLoption option, auto value) { curl_easy_setopt(it.easy, option, value); };
    set(CURLOPT_BUFFERSIZE, 256L * 1024);  // downloads take several of them in a frame
    set(CURLOPT_URL, it.url.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_TIMEOUT_MS, long(timeout * 1000));
    set(CURLOPT_FOLLOWLOCATION, redirects > 0 ? 1L : 0L);
    set(CURLOPT_MAXREDIRS, long(redirects));
    if (onThisMachine(it.url)) set(CURLOPT_PROXY, "");  // a proxy would look for it on its own machine
    if (it.method == "HEAD") set(CURLOPT_NOBODY, 1L);
    if (it.method == "POST") {
        set(CURLOPT_POST, 1L);
        set(CURLOPT_POSTFIELDS, it.body.c_str());
        set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(it.body.size()));
    }
    for (const char* unasked : {"Content-Type", "Expect"})  // libcurl would add them
        it.lines = curl_slist_append(it.lines, (std::string(unasked) + ":").c_str());
    for (auto& [name, value] : it.toSend)  // libcurl only sends an empty header if it is given as "name;"
        it.lines = curl_slist_append(it.lines, (value.empty() ? name + ";" : name + ": " + value).c_str());
    set(CURLOPT_HTTPHEADER, it.lines);
    set(CURLOPT_HEADERFUNCTION, takeHeader);
    set(CURLOPT_HEADERDATA, &it);
    set(CURLOPT_WRITEFUNCTION, takeBody);
    set(CURLOPT_WRITEDATA, &it);
    set(CURLOPT_PRIVATE, &it);
    curl_multi_add_handle(transfers(), it.easy);
    ++active;
    return {[waited = transfer] { return waited->done; }};
}

bool WebRequest::done() const { return transfer->done; }
int WebRequest::status() const { return transfer->status; }
const std::string& WebRequest::error() const { return transfer->error; }
const std::string& WebRequest::answer() const { return transfer->answer; }
std::int64_t WebRequest::received() const { return std::int64_t(transfer->answer.size()); }

std::string WebRequest::header(const std::string& name) const {
    for (auto& [each, value] : transfer->received)
        if (sameName(each, name)) return value;
    return "";
}

int WebRequest::underWay() { return active; }

void WebRequest::wait(float realSeconds) {
    curl_multi_poll(transfers(), nullptr, 0, int(std::ceil(realSeconds * 1000)), nullptr);
}

static void advanceOnce() {
    int left = 0;
    curl_multi_perform(transfers(), &left);
    while (CURLMsg* message = curl_multi_info_read(transfers(), &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        WebTransfer* it = nullptr;
        long status = 0;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &it);
        curl_easy_getinfo(message->easy_handle, CURLINFO_RESPONSE_CODE, &status);
        if (message->data.result == CURLE_OK)
            it->status = int(status);
        else if (it->error.empty())
            it->error = curl_easy_strerror(message->data.result);
        finish(*it);
    }
}

void WebRequest::advanceFor(float realSeconds) {
    using Clock = std::chrono::steady_clock;
    auto end = Clock::now() + std::chrono::milliseconds(int(realSeconds * 1000));
    for (advanceAll(); active && Clock::now() < end; advanceAll())
        wait(std::chrono::duration<float>(end - Clock::now()).count());
}

void WebRequest::advanceAll() {
    // Connecting, sending and reading each take a step; those that needn't wait follow each other at once.
    constexpr int steps = 4;
    for (int i = 0, ready = 1; active && ready && i < steps; ++i) {
        advanceOnce();
        if (active) curl_multi_poll(transfers(), nullptr, 0, 0, &ready);
    }
}
