#include "localserver/web/WebServer.h"

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/write.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/http/parser.hpp>
#include <boost/beast/http/read.hpp>
#include <boost/beast/http/string_body.hpp>
#include <optional>

namespace localserver {

namespace asio = boost::asio;
namespace http = boost::beast::http;
using boost::system::error_code;
using engine::Folder;

namespace {

int digitOf(char c) {
    const std::size_t digit = std::string_view("0123456789abcdef").find(static_cast<char>(std::tolower(c)));
    return digit == std::string_view::npos ? -1 : static_cast<int>(digit);
}

std::string decoded(std::string_view text, bool form) {
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const bool coded = text[i] == '%' && i + 2 < text.size() && digitOf(text[i + 1]) >= 0;
        if (coded && digitOf(text[i + 2]) >= 0) {
            plain += static_cast<char>(digitOf(text[i + 1]) * 16 + digitOf(text[i + 2]));
            i += 2;
        } else {
            plain += form && text[i] == '+' ? ' ' : text[i];
        }
    }
    return plain;
}

void readFields(std::string_view form, std::map<std::string, std::string>& fields) {
    while (!form.empty()) {
        const std::string_view field = form.substr(0, form.find('&'));
        form.remove_prefix(std::min(form.size(), field.size() + 1));
        const std::size_t equals = std::min(field.find('='), field.size());
        if (!field.empty())
            fields[decoded(field.substr(0, equals), true)] =
                decoded(field.substr(std::min(equals + 1, field.size())), true);
    }
}

WebRequest readRequest(const http::request<http::string_body>& message) {
    const std::string_view target(message.target().data(), message.target().size());
    const std::size_t query = std::min(target.find('?'), target.size());
    WebRequest request{std::string(message.method_string()), decoded(target.substr(0, query), false), {}};
    readFields(target.substr(std::min(query + 1, target.size())), request.fields);
    readFields(message.body(), request.fields);
    return request;
}

}  // namespace

struct WebServer::Site {
    struct Mount {
        std::string prefix;
        Folder folder;
    };

    Site(asio::io_context& context, int port)
        : acceptor(context, {asio::ip::address_v4::loopback(), static_cast<asio::ip::port_type>(port)}) {}

    WebAnswer answer(const WebRequest& request) const;
    WebFault takeFault(const std::string& path);
    void add(const std::shared_ptr<Visit>& visit);

    asio::ip::tcp::acceptor acceptor;
    asio::steady_timer pause{acceptor.get_executor()};
    std::map<std::string, Handler> handlers;
    std::vector<Mount> mounts;
    std::vector<std::string> asked;
    WebFault fault = WebFault::None;
    int faults = 0;
    int stalling = 0;
    std::string faultyPath;
    std::vector<std::weak_ptr<Visit>> visits;
};

namespace {

constexpr std::size_t MOST_REMEMBERED = 1000;
// A real form has a hundredth of this size.
constexpr std::size_t LARGEST_REQUEST = 64 << 10;
constexpr std::chrono::seconds PATIENCE(10);
// Connections whose clients have sent no request at the moment.
constexpr std::ptrdiff_t MOST_IDLE = 200;

bool matches(std::string_view pattern, std::string_view path) {
    const std::size_t star = pattern.find('*');
    if (star == std::string_view::npos)
        return pattern == path;
    const std::string_view end = pattern.substr(star + 1);
    return path.size() >= star + end.size() && path.starts_with(pattern.substr(0, star)) &&
           path.ends_with(end);
}

}  // namespace

WebAnswer WebServer::Site::answer(const WebRequest& request) const {
    for (const auto& [pattern, handler] : handlers)
        if (matches(pattern, request.path))
            return handler(request);
    for (auto mount = mounts.rbegin(); mount != mounts.rend(); ++mount) {
        if (!request.path.starts_with(mount->prefix))
            continue;
        if (const auto file = mount->folder.read(request.path.substr(mount->prefix.size())))
            return {{file->begin(), file->end()}, 200, "application/octet-stream"};
    }
    return {"There is nothing at " + request.path, 404};
}

WebFault WebServer::Site::takeFault(const std::string& path) {
    if (faults == 0 || !path.starts_with(faultyPath))
        return WebFault::None;
    --faults;
    return fault;
}

// The connection to one client. It answers one request after the other until the client leaves.
class WebServer::Visit : public std::enable_shared_from_this<Visit> {
public:
    Visit(asio::ip::tcp::socket socket, std::shared_ptr<Site> site)
        : socket(std::move(socket)), site(std::move(site)) {}

    void read() {
        isIdle = true;
        parser.emplace();
        parser->body_limit(LARGEST_REQUEST);
        beginWaiting();
        http::async_read(socket, buffer, *parser, [self = shared_from_this()](error_code error, std::size_t) {
            self->isIdle = false;
            self->patience.cancel();
            if (!error)
                self->answer(self->parser->release());
        });
    }
    bool waits() const { return isIdle; }
    void close() {
        error_code ignored;
        socket.close(ignored);
    }

private:
    // Closes the connection if the client does nothing for ten seconds from now.
    void beginWaiting() {
        patience.expires_after(PATIENCE);
        patience.async_wait([weak = weak_from_this()](error_code error) {
            if (const auto self = weak.lock(); self && !error)
                self->close();
        });
    }

    void answer(const http::request<http::string_body>& message) {
        const WebRequest request = readRequest(message);
        if (site->asked.size() < MOST_REMEMBERED)
            site->asked.push_back(request.path);
        const WebFault fault = site->takeFault(request.path);
        if (fault == WebFault::Stall)
            return stall();
        const bool last = fault != WebFault::None || !message.keep_alive();
        send(fault == WebFault::Refuse ? WebAnswer{"Not now", 503} : site->answer(request), fault,
             message.method() != http::verb::head, last);
    }

    void send(const WebAnswer& answer, WebFault fault, bool hasBody, bool last) {
        const std::size_t half = answer.body.size() / 2;
        const std::size_t told = fault == WebFault::WrongLength ? half : answer.body.size();
        const std::size_t sent = fault == WebFault::CutOff ? half : answer.body.size();
        reply = "HTTP/1.1 " + std::to_string(answer.status) + ' ' +
                std::string(http::obsolete_reason(static_cast<http::status>(answer.status))) +
                "\r\nContent-Type: " + answer.type + "\r\nContent-Length: " + std::to_string(told) +
                "\r\n\r\n";
        if (hasBody)
            reply.append(answer.body, 0, sent);
        const auto whileItMoves = [self = shared_from_this()](error_code error, std::size_t written) {
            self->beginWaiting();
            return asio::transfer_all()(error, written);
        };
        asio::async_write(socket, asio::buffer(reply), whileItMoves,
                          [self = shared_from_this(), last](error_code error, std::size_t) {
                              self->patience.cancel();
                              if (!error && !last)
                                  self->read();
                          });
    }

    // Does not answer, and keeps the connection open until the client gives up.
    void stall() {
        ++site->stalling;
        socket.async_wait(asio::ip::tcp::socket::wait_read,
                          [self = shared_from_this()](error_code) { --self->site->stalling; });
    }

    asio::ip::tcp::socket socket;
    std::shared_ptr<Site> site;
    asio::steady_timer patience{socket.get_executor()};
    bool isIdle = true;
    boost::beast::flat_buffer buffer;
    std::optional<http::request_parser<http::string_body>> parser;
    std::string reply;
};

// If too many clients are connected without a request, the one that connected first is disconnected. So they
// keep nobody else out.
void WebServer::Site::add(const std::shared_ptr<Visit>& visit) {
    std::erase_if(visits, [](const std::weak_ptr<Visit>& one) { return one.expired(); });
    const auto waits = [](const std::weak_ptr<Visit>& one) { return one.lock()->waits(); };
    if (std::ranges::count_if(visits, waits) >= MOST_IDLE)
        std::ranges::find_if(visits, waits)->lock()->close();
    visits.push_back(visit);
}

WebServer::WebServer(asio::io_context& context, int port) : site(std::make_shared<Site>(context, port)) {
    accept(site);
}

WebServer::~WebServer() {
    error_code ignored;
    site->acceptor.close(ignored);
    // A connection can live longer than the server. It must not call the features, which may no longer exist.
    site->handlers.clear();
}

void WebServer::accept(const std::shared_ptr<Site>& site) {
    site->acceptor.async_accept([site](error_code error, asio::ip::tcp::socket socket) {
        if (!site->acceptor.is_open())
            return;
        if (!error) {
            const auto visit = std::make_shared<Visit>(std::move(socket), site);
            site->add(visit);
            visit->read();
            return accept(site);
        }
        // For example, there may be no free file descriptor. Try it again after a moment.
        site->pause.expires_after(std::chrono::milliseconds(50));
        site->pause.async_wait([site](error_code) { accept(site); });
    });
}

int WebServer::port() const {
    return site->acceptor.local_endpoint().port();
}

std::string WebServer::url(const std::string& path) const {
    return "http://127.0.0.1:" + std::to_string(port()) + path;
}

void WebServer::route(const std::string& path, Handler handler) {
    site->handlers[path] = std::move(handler);
}

void WebServer::serve(const std::string& prefix, Folder folder) {
    site->mounts.push_back({prefix, std::move(folder)});
}

void WebServer::fail(WebFault fault, int times, const std::string& path) {
    site->fault = fault;
    site->faults = times;
    site->faultyPath = path;
}

bool WebServer::isStalling() const {
    return site->stalling > 0;
}

const std::vector<std::string>& WebServer::asked() const {
    return site->asked;
}

}  // namespace localserver
