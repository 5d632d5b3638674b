/*
 * Runs a small HTTP server on the loopback address, driven by the io_context that it is given. An
 * accept loop wraps each new socket in a Connection, which reads a request, records its path,
 * takes a planned fault if there is one, lets State find the answer, writes it and reads again.
 * The server object, the accept loop and the connections share one State, which therefore lives
 * until the last of them is gone. Nothing here is locked, so the public methods must not run at
 * the same time as the context's handlers.
 */
#include "localserver/web/WebServer.h"

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/write.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/http/parser.hpp>
#include <boost/beast/http/read.hpp>
#include <boost/beast/http/string_body.hpp>
#include <cctype>
#include <chrono>
#include <optional>

#include "engine/core/Guard.h"

namespace localserver {

namespace asio = boost::asio;
namespace http = boost::beast::http;
using boost::system::error_code;
using engine::Folder;

namespace {

int hexDigitOf(char c) {
    const std::size_t digit = std::string_view("0123456789abcdef").find(static_cast<char>(std::tolower(c)));
    return digit == std::string_view::npos ? -1 : static_cast<int>(digit);
}

// Replaces "%" and two hex digits by one byte: "%2F" gives 2 * 16 + 15 = 47, which is "/". An
// incomplete or invalid sequence, such as "%4" at the end or "%zz", stays as it is. A "+" means a
// space only in form fields, not in paths.
std::string decodeUrl(std::string_view text, bool isForm) {
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const bool isEncoded = text[i] == '%' && i + 2 < text.size() && hexDigitOf(text[i + 1]) >= 0;
        if (isEncoded && hexDigitOf(text[i + 2]) >= 0) {
            plain += static_cast<char>(hexDigitOf(text[i + 1]) * 16 + hexDigitOf(text[i + 2]));
            i += 2;
        } else {
            plain += isForm && text[i] == '+' ? ' ' : text[i];
        }
    }
    return plain;
}

// Splits at "&" and "=" before decoding, so an encoded "%26" stays part of its value. "a=1&b" sets
// a to "1" and b to an empty text. A repeated name keeps the last value.
void readFields(std::string_view form, std::map<std::string, std::string>& fields) {
    while (!form.empty()) {
        const std::string_view field = form.substr(0, form.find('&'));
        form.remove_prefix(std::min(form.size(), field.size() + 1));
        const std::size_t equals = std::min(field.find('='), field.size());
        if (!field.empty())
            fields[decodeUrl(field.substr(0, equals), true)] =
                decodeUrl(field.substr(std::min(equals + 1, field.size())), true);
    }
}

WebRequest readRequest(const http::request<http::string_body>& message) {
    const std::string_view target(message.target().data(), message.target().size());
    const std::size_t query = std::min(target.find('?'), target.size());
    WebRequest request{std::string(message.method_string()), decodeUrl(target.substr(0, query), false), {}};
    readFields(target.substr(std::min(query + 1, target.size())), request.fields);
    // The body comes second, so its fields replace those of the same name in the address. It is
    // read as a form whatever its content type says.
    readFields(message.body(), request.fields);
    return request;
}

}  // namespace

struct WebServer::State {
    struct ServedFolder {
        std::string prefix;
        Folder folder;
    };

    State(asio::io_context& context, int port)
        : acceptor(context, {asio::ip::address_v4::loopback(), static_cast<asio::ip::port_type>(port)}) {}

    WebAnswer answer(const WebRequest& request) const;
    WebFault takeFault(const std::string& path);
    void addConnection(const std::shared_ptr<Connection>& connection);

    asio::ip::tcp::acceptor acceptor;
    asio::steady_timer acceptPause{acceptor.get_executor()};
    std::map<std::string, Handler> handlers;
    std::vector<ServedFolder> servedFolders;
    std::vector<std::string> requestedPaths;
    WebFault fault = WebFault::None;
    int faultsLeft = 0;
    int stalledConnections = 0;
    std::string faultyPath;
    std::vector<std::weak_ptr<Connection>> connections;
};

namespace {

constexpr std::size_t MAX_KEPT_PATHS = 1000;
// A larger request gets no answer. Real forms are much smaller.
constexpr std::size_t MAX_WEB_REQUEST_BYTES = 64 << 10;
constexpr std::chrono::seconds MAX_WAIT_SECONDS(10);
// The maximum number of connections on which the server is waiting for a request.
constexpr std::ptrdiff_t MAX_IDLE_CONNECTIONS = 200;

// The length check keeps the two ends from overlapping: "/a*a" needs at least 2 + 1 = 3
// characters, so "/a" does not match although its beginning and end fit.
bool matches(std::string_view pattern, std::string_view path) {
    const std::size_t star = pattern.find('*');
    if (star == std::string_view::npos)
        return pattern == path;
    const std::string_view end = pattern.substr(star + 1);
    return path.size() >= star + end.size() && path.starts_with(pattern.substr(0, star)) &&
           path.ends_with(end);
}

}  // namespace

WebAnswer WebServer::State::answer(const WebRequest& request) const {
    for (const auto& [pattern, handler] : handlers)
        if (matches(pattern, request.path))
            return handler(request);
    for (auto served = servedFolders.rbegin(); served != servedFolders.rend(); ++served) {
        if (!request.path.starts_with(served->prefix))
            continue;
        // A folder without the file does not end the search. An earlier folder with a fitting
        // prefix may still have it.
        if (const auto file = served->folder.read(request.path.substr(served->prefix.size())))
            return {{file->begin(), file->end()}, 200, "application/octet-stream"};
    }
    return {"There is nothing at " + request.path, 404};
}

WebFault WebServer::State::takeFault(const std::string& path) {
    if (faultsLeft == 0 || !path.starts_with(faultyPath))
        return WebFault::None;
    --faultsLeft;
    return fault;
}

// The connection to one client. It answers one request after the other until the client leaves, or until it
// is idle for ten seconds.
class WebServer::Connection : public std::enable_shared_from_this<Connection> {
public:
    Connection(asio::ip::tcp::socket socket, std::shared_ptr<State> state)
        : socket(std::move(socket)), state(std::move(state)) {}

    void readRequests() {
        isWaiting_ = true;
        // A parser handles a single message, so each request needs a new one. The buffer stays,
        // because it may already hold the beginning of the next request.
        parser.emplace();
        parser->body_limit(MAX_WEB_REQUEST_BYTES);
        restartTimeout();
        // The handler owns the connection while the read is pending. After an error it starts
        // nothing new, so the last reference goes and the socket closes.
        http::async_read(socket, buffer, *parser, [self = shared_from_this()](error_code error, std::size_t) {
            self->isWaiting_ = false;
            self->timeout.cancel();
            if (!error)
                self->answer(self->parser->release());
        });
    }
    bool isWaitingForRequest() const { return isWaiting_; }
    void close() {
        error_code ignored;
        socket.close(ignored);
    }

private:
    // Closes the connection in ten seconds, unless the timeout is restarted or cancelled before.
    void restartTimeout() {
        timeout.expires_after(MAX_WAIT_SECONDS);
        // The weak pointer keeps the timer from prolonging the connection's life. A restart or
        // cancel ends the old wait with an error, so that wait does not close the socket.
        timeout.async_wait([weak = weak_from_this()](error_code error) {
            if (const auto self = weak.lock(); self && !error)
                self->close();
        });
    }

    void answer(const http::request<http::string_body>& message) {
        const WebRequest request = readRequest(message);
        if (state->requestedPaths.size() < MAX_KEPT_PATHS)
            state->requestedPaths.push_back(request.path);
        const WebFault fault = state->takeFault(request.path);
        if (fault == WebFault::Stall)
            return stall();
        const bool isLast = fault != WebFault::None || !message.keep_alive();
        // The client also gets this answer if a feature throws an exception.
        WebAnswer webAnswer{"Not now", 503};
        // A refused request keeps the 503 from above and never reaches a handler. The other faults
        // change only how the real answer is sent.
        if (fault != WebFault::Refuse)
            engine::runGuarded([&] { webAnswer = state->answer(request); });
        send(webAnswer, fault, message.method() != http::verb::head, isLast);
    }

    void send(const WebAnswer& answer, WebFault fault, bool hasBody, bool isLast) {
        // For a body of 10 bytes, CutOff reports 10 and sends 5, while WrongLength reports 5 and
        // sends 10.
        const std::size_t half = answer.body.size() / 2;
        const std::size_t reportedSize = fault == WebFault::WrongLength ? half : answer.body.size();
        const std::size_t sentSize = fault == WebFault::CutOff ? half : answer.body.size();
        reply = "HTTP/1.1 " + std::to_string(answer.status) + ' ' +
                std::string(http::obsolete_reason(static_cast<http::status>(answer.status))) +
                "\r\nContent-Type: " + answer.type + "\r\nContent-Length: " + std::to_string(reportedSize) +
                "\r\n\r\n";
        if (hasBody)
            reply.append(answer.body, 0, sentSize);
        // Asio calls this before the first piece and after each one, so the ten seconds start anew
        // with each step. A large answer to a slow client may take longer in total.
        const auto continueWriting = [self = shared_from_this()](error_code error, std::size_t written) {
            self->restartTimeout();
            return asio::transfer_all()(error, written);
        };
        asio::async_write(socket, asio::buffer(reply), continueWriting,
                          [self = shared_from_this(), isLast](error_code error, std::size_t) {
                              self->timeout.cancel();
                              if (!error && !isLast)
                                  self->readRequests();
                          });
    }

    // Does not answer, and keeps the connection open until the client gives up.
    void stall() {
        ++state->stalledConnections;
        // The read handler has cancelled the timeout, so no timer ends this wait. It ends when the
        // client leaves or sends more, and then the count goes down.
        socket.async_wait(asio::ip::tcp::socket::wait_read,
                          [self = shared_from_this()](error_code) { --self->state->stalledConnections; });
    }

    asio::ip::tcp::socket socket;
    std::shared_ptr<State> state;
    asio::steady_timer timeout{socket.get_executor()};
    bool isWaiting_ = true;
    boost::beast::flat_buffer buffer;
    std::optional<http::request_parser<http::string_body>> parser;
    // Must be a member, because async_write needs the text until it has finished.
    std::string reply;
};

// If too many connections are waiting for a request, closes the oldest of them, so that other clients can
// still connect.
void WebServer::State::addConnection(const std::shared_ptr<Connection>& connection) {
    // Must come first: isWaiting uses the result of lock() without a check, so no expired entry
    // may remain.
    std::erase_if(connections, [](const std::weak_ptr<Connection>& one) { return one.expired(); });
    const auto isWaiting = [](const std::weak_ptr<Connection>& one) {
        return one.lock()->isWaitingForRequest();
    };
    if (std::ranges::count_if(connections, isWaiting) >= MAX_IDLE_CONNECTIONS)
        std::ranges::find_if(connections, isWaiting)->lock()->close();
    connections.push_back(connection);
}

WebServer::WebServer(asio::io_context& context, int port) : state(std::make_shared<State>(context, port)) {
    accept(state);
}

WebServer::~WebServer() {
    error_code ignored;
    // The pending accept now ends with an error. Its handler finds the acceptor closed and stops
    // the loop.
    state->acceptor.close(ignored);
    // A connection can live longer than the server. It must not call the features, which may no longer exist.
    state->handlers.clear();
}

void WebServer::accept(const std::shared_ptr<State>& state) {
    state->acceptor.async_accept([state](error_code error, asio::ip::tcp::socket socket) {
        if (!state->acceptor.is_open())
            return;
        if (!error) {
            const auto connection = std::make_shared<Connection>(std::move(socket), state);
            state->addConnection(connection);
            // This can't happen in the constructor, because shared_from_this() needs a shared
            // pointer that already owns the object.
            connection->readRequests();
            return accept(state);
        }
        // For example, there may be no free file descriptor. Try it again after a moment.
        state->acceptPause.expires_after(std::chrono::milliseconds(50));
        // If the server is destroyed during the pause, the next accept fails on the closed
        // acceptor, which ends the loop.
        state->acceptPause.async_wait([state](error_code) { accept(state); });
    });
}

int WebServer::port() const {
    // With port 0 the system chooses the number, so only the acceptor knows it.
    return state->acceptor.local_endpoint().port();
}

std::string WebServer::url(const std::string& path) const {
    return "http://127.0.0.1:" + std::to_string(port()) + path;
}

void WebServer::route(const std::string& path, Handler handler) {
    state->handlers[path] = std::move(handler);
}

void WebServer::serveFolder(const std::string& prefix, Folder folder) {
    state->servedFolders.push_back({prefix, std::move(folder)});
}

void WebServer::failNextRequests(WebFault fault, int times, const std::string& path) {
    // Replaces an earlier plan, including what was left of its count. With 0 times, no fault
    // follows.
    state->fault = fault;
    state->faultsLeft = times;
    state->faultyPath = path;
}

bool WebServer::isStalling() const {
    return state->stalledConnections > 0;
}

const std::vector<std::string>& WebServer::requestedPaths() const {
    return state->requestedPaths;
}

}  // namespace localserver
