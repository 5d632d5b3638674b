/*
 * Runs HTTP requests on libcurl's multi interface without blocking the caller. Each request is
 * held in one shared list while it runs, and its Transfer owns the curl handle, the received body
 * and the byte counts. HttpRequest::pollAll() drives the work: it lets curl move data into the
 * Transfers, then reports progress or ends silent requests, and last turns curl's finished
 * transfers into replies. Each of these ends passes through cancel(), which destroys the Transfer
 * and drops the list's reference, so a null transfer means that the request is over.
 */
#include "engine/io/Http.h"

#include <curl/curl.h>

#include "engine/core/Guard.h"
#include "engine/time/Timer.h"

namespace engine {

namespace {

constexpr std::size_t MAX_BODY_BYTES = 256 << 20;
/// A request fails when no data has arrived for this long.
constexpr double MAX_SILENCE_MILLISECONDS = 30000;

// All running requests. This object is never destroyed, because some requests can still run when the program
// ends.
struct HttpTransfers {
    HttpTransfers() { curl_global_init(CURL_GLOBAL_DEFAULT); }
    CURLM* multiHandle = curl_multi_init();
    std::vector<Ref<HttpRequest>> requests;
};

HttpTransfers& httpTransfers() {
    static HttpTransfers& transfers = *new HttpTransfers;
    return transfers;
}

std::string formOf(const Value& fields) {
    std::string form;
    for (const auto& [name, value] : fields.members())
        form += (form.empty() ? "" : "&") + encodeForUrl(name) + '=' + encodeForUrl(value.toText());
    return form;
}

}  // namespace

std::string HttpReply::text() const {
    constexpr std::string_view MARK = "\xEF\xBB\xBF";
    const std::string text(body.begin(), body.end());
    return text.starts_with(MARK) ? text.substr(MARK.size()) : text;
}

// curl keeps the addresses of this object and of errorText, so a Transfer must stay at one place
// in memory until its handle is cleaned up.
struct HttpRequest::Transfer {
    Transfer(HttpRequest* request, const std::string& url);
    ~Transfer();

    bool addData(const char* data, std::size_t size);
    HttpReply makeReply(CURLcode result);

    CURL* handle = curl_easy_init();
    char errorText[CURL_ERROR_SIZE] = "";
    Bytes body;
    double receivedBytes = 0;
    double reportedBytes = 0;
    double lastDataTime = RealTime::now();
};

HttpRequest::Transfer::Transfer(HttpRequest* request, const std::string& url) {
    // The plus sign turns the lambda into a plain function pointer, which a variadic function such
    // as curl_easy_setopt needs. Returning 0 for a non-empty piece makes curl abort the transfer
    // with a write error.
    const auto write = +[](char* data, std::size_t, std::size_t size, void* self) {
        return static_cast<Transfer*>(self)->addData(data, size) ? size : 0;
    };
    curl_easy_setopt(handle, CURLOPT_URL, url.c_str());
    curl_easy_setopt(handle, CURLOPT_PRIVATE, request);
    curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, errorText);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, write);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(handle, CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    // Otherwise cancel() would wait until the host's name has been looked up, which takes long without a
    // connection.
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(handle, CURLOPT_NOPROXY, "localhost,127.0.0.1");
    curl_multi_add_handle(httpTransfers().multiHandle, handle);
}

HttpRequest::Transfer::~Transfer() {
    curl_multi_remove_handle(httpTransfers().multiHandle, handle);
    curl_easy_cleanup(handle);
}

// Runs inside curl_multi_perform(), so it only stores data and calls no owner's function, which
// could destroy this Transfer while curl is using it.
bool HttpRequest::Transfer::addData(const char* data, std::size_t size) {
    receivedBytes += static_cast<double>(size);
    if (body.size() + size > MAX_BODY_BYTES)
        return false;
    body.insert(body.end(), data, data + size);
    return true;
}

HttpReply HttpRequest::Transfer::makeReply(CURLcode result) {
    HttpReply reply;
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    reply.status = static_cast<int>(status);
    // CURLOPT_FAILONERROR already turns a status of 400 or more into a curl error, so the second
    // check catches others outside 200 to 299, such as 304. errorText is preferred because it is
    // more specific than curl's general text.
    if (result != CURLE_OK)
        reply.error = *errorText ? errorText : curl_easy_strerror(result);
    else if (status < 200 || status > 299)
        reply.error = "status " + std::to_string(status);
    reply.body = std::move(body);
    return reply;
}

HttpRequest::HttpRequest(const std::string& url, ReplyCallback callback)
    : transfer(std::make_unique<Transfer>(this, url)), replyCallback(std::move(callback)) {
    httpTransfers().requests.emplace_back(this);
}

HttpRequest::~HttpRequest() = default;

Ref<HttpRequest> HttpRequest::start(const std::string& url, ReplyCallback callback) {
    return make<HttpRequest>(url, std::move(callback));
}

Ref<HttpRequest> HttpRequest::startPost(const std::string& url, const Value& fields, ReplyCallback callback) {
    Ref<HttpRequest> request = start(url, std::move(callback));
    // Nothing is sent before pollAll(), so the request can still be turned into a POST here. The
    // option copies the form, whose string is gone after this statement.
    curl_easy_setopt(request->transfer->handle, CURLOPT_COPYPOSTFIELDS, formOf(fields).c_str());
    return request;
}

// Erasing the list's entry may drop the last other reference, so keepAlive holds the object until
// the end. A second call finds nothing left to do.
void HttpRequest::cancel() {
    const Ref<HttpRequest> keepAlive(this);
    transfer.reset();
    std::erase(httpTransfers().requests, keepAlive);
}

void HttpRequest::onDispose() {
    cancel();
    Object::onDispose();
}

// The caller must hold a Ref, because cancel() drops the list's one before replyCallback is used.
// Cancelling first lets the function see isRunning() as false.
void HttpRequest::finish(HttpReply reply) {
    cancel();
    runGuarded([&] { replyCallback(reply); });
}

// Reports the progress. If no data has arrived for too long, ends the request with an error.
void HttpRequest::reportProgressOrTimeOut() {
    if (transfer->receivedBytes == transfer->reportedBytes) {
        if (RealTime::now() - transfer->lastDataTime > MAX_SILENCE_MILLISECONDS)
            finish({"The server does not answer", 0, {}});
        return;
    }
    curl_off_t expectedBytes = 0;
    curl_easy_getinfo(transfer->handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &expectedBytes);
    // Time and count are updated before the function is called, because it may cancel the request
    // and so destroy the Transfer.
    transfer->lastDataTime = RealTime::now();
    transfer->reportedBytes = transfer->receivedBytes;
    runGuarded([&] {
        progressCallback(transfer->receivedBytes, std::max(0.0, static_cast<double>(expectedBytes)));
    });
}

bool HttpRequest::isAnyRunning() {
    return !httpTransfers().requests.empty();
}

void HttpRequest::pollAll() {
    if (httpTransfers().requests.empty())
        return;
    int runningCount = 0;
    curl_multi_perform(httpTransfers().multiHandle, &runningCount);
    // Go through a copy of the list, because the functions called here may start and cancel requests.
    for (const Ref<HttpRequest>& request : std::vector(httpTransfers().requests))
        if (!request->replyCallback.isAlive())
            request->cancel();
        else if (request->transfer)
            request->reportProgressOrTimeOut();
    int remainingMessages = 0;
    // curl's message becomes invalid when its handle is removed, so makeReply() has to get the
    // result before finish() cancels the request.
    while (const CURLMsg* message = curl_multi_info_read(httpTransfers().multiHandle, &remainingMessages)) {
        HttpRequest* finishedRequest = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &finishedRequest);
        const Ref<HttpRequest> request(finishedRequest);
        request->finish(request->transfer->makeReply(message->data.result));
    }
}

std::string encodeForUrl(std::string_view text) {
    constexpr std::string_view unescaped = "-._~";
    std::string encoded;
    for (const unsigned char c : text) {
        if ((c < 128 && std::isalnum(c)) || unescaped.find(static_cast<char>(c)) != std::string_view::npos)
            encoded += static_cast<char>(c);
        else
            encoded += {'%', "0123456789ABCDEF"[c >> 4], "0123456789ABCDEF"[c & 15]};
    }
    return encoded;
}

bool isWebAddress(std::string_view url) {
    const std::size_t schemeLength = url.starts_with("http://") ? 7 : url.starts_with("https://") ? 8 : 0;
    return schemeLength && url.size() > schemeLength && url[schemeLength] != '/' &&
           std::none_of(url.begin(), url.end(), [](unsigned char c) { return c <= ' '; });
}

}  // namespace engine
