#include "engine/io/TcpClient.h"

#include <boost/asio.hpp>

#include "engine/core/Guard.h"
#include "engine/core/Log.h"

namespace engine {

namespace asio = boost::asio;
using boost::system::error_code;

namespace {

// After this many bytes from one connection, other events are handled first, so that a flood of data can't
// stop the picture.
constexpr std::size_t MOST_A_TURN = 4 << 20;
// Further events wait until the next call of pollAll(), so that many busy connections can't stop the picture.
constexpr int MOST_EVENTS_A_TURN = 100;

}  // namespace

asio::io_context& TcpClient::context() {
    // This object is never destroyed, because some connections are closed only when the program ends.
    static auto* const shared = new asio::io_context;
    return *shared;
}

/// One connection, or the attempt to make it. TcpClient::connect() creates a new Connection every time. So a
/// late result of the old one no longer reaches the client.
struct TcpClient::Line : std::enable_shared_from_this<Line> {
    explicit Line(TcpClient* client) : client(client), resolver(context()), socket(context()) {}

    void connect(const std::string& host, int port) {
        // Connect to a numeric address directly. The resolver is only needed for names, and uses another
        // thread.
        error_code isName;
        const auto address = asio::ip::make_address(host, isName);
        if (!isName && port >= 0 && port <= 0xFFFF)
            return socket.async_connect({address, static_cast<std::uint16_t>(port)},
                                        [self = shared_from_this()](auto error) { self->onConnect(error); });
        resolver.async_resolve(host, std::to_string(port),
                               [self = shared_from_this()](auto error, auto found) {
                                   if (error || !self->client)
                                       return self->fail(error);
                                   asio::async_connect(self->socket, found,
                                                       [self](auto error, auto) { self->onConnect(error); });
                               });
    }

    // Uses a socket that a TcpListener has accepted.
    void adopt(asio::ip::tcp::socket made) {
        socket = std::move(made);
        begin();
    }

    void close() {
        client = {};
        error_code ignored;
        resolver.cancel();
        socket.close(ignored);
    }

    void write(const Bytes& bytes) {
        const bool idle = outgoing.empty();
        outgoing.insert(outgoing.end(), bytes.begin(), bytes.end());
        if (idle)
            flush();
    }

    Weak<TcpClient> client;
    asio::ip::tcp::resolver resolver;
    asio::ip::tcp::socket socket;
    Bytes incoming;
    Bytes outgoing;
    bool connected = false;

private:
    void onConnect(const error_code& error) {
        if (error)
            return fail(error);
        begin();
        raise("connect");
    }

    void begin() {
        connected = true;
        error_code ignored;
        socket.non_blocking(true, ignored);
        socket.set_option(asio::ip::tcp::no_delay(true), ignored);
        awaitData();
    }

    void fail(const error_code& error) { raise("error", error.message()); }

    void awaitData() {
        socket.async_wait(socket.wait_read, [self = shared_from_this()](const error_code& error) {
            if (!error)
                self->receive();
        });
    }

    void receive() {
        error_code error;
        const std::size_t before = incoming.size();
        while (!error && incoming.size() - before < MOST_A_TURN) {
            const std::size_t size = incoming.size();
            incoming.resize(size + (64 << 10));
            incoming.resize(size + socket.read_some(asio::buffer(&incoming[size], 64 << 10), error));
        }
        if (incoming.size() > before)
            raise("data");
        if (!error || error == asio::error::would_block)
            awaitData();
        else
            raise("close");
    }

    // Sends as much as the socket takes now, and the rest when the socket is ready again.
    void flush() {
        error_code error;
        const std::size_t sent = socket.write_some(asio::buffer(outgoing), error);
        outgoing.erase(outgoing.begin(), outgoing.begin() + static_cast<std::ptrdiff_t>(sent));
        if (outgoing.empty() || (error && error != asio::error::would_block))
            return outgoing.clear();
        socket.async_wait(socket.wait_write, [self = shared_from_this()](const error_code& error) {
            if (!error && self->client)
                self->flush();
        });
    }

    void raise(std::string_view type, Value data = {}) {
        const Ref<TcpClient> hearing = client.lock();
        if (!hearing || hearing->isDisposed())
            return;
        if (type != "data")
            hearing->patience->reset();
        // Close the connection before the event, because a listener may connect again.
        if (type == "close" || type == "error")
            hearing->close();
        // An error in a listener must not stop the connection.
        guarded([&] { hearing->dispatch(type, std::move(data)); });
    }
};

TcpClient::TcpClient()
    : patience(make<Timer>(
          30000, this, [this] { giveUp(); }, 1)) {
}

TcpClient::~TcpClient() {
    close();
}

void TcpClient::connect(const std::string& host, int port) {
    close();
    line = std::make_shared<Line>(this);
    line->connect(host, port);
    patience->start();
}

void TcpClient::giveUp() {
    close();
    dispatch("error", "no answer");
}

void TcpClient::close() {
    patience->reset();
    if (const auto last = std::exchange(line, nullptr))
        last->close();
}

bool TcpClient::isConnected() const {
    return line && line->connected;
}

void TcpClient::write(const Bytes& bytes) {
    if (isConnected())
        line->write(bytes);
}

std::size_t TcpClient::unsent() const {
    return line ? line->outgoing.size() : 0;
}

Bytes TcpClient::read() {
    return line ? std::exchange(line->incoming, {}) : Bytes();
}

void TcpClient::pollAll() {
    context().restart();
    for (int i = 0; i < MOST_EVENTS_A_TURN && context().poll_one() > 0; ++i) {
    }
}

void TcpClient::onDispose() {
    close();
    Object::onDispose();
}

struct TcpListener::Door : std::enable_shared_from_this<Door> {
    Door(TcpListener* listener, int port, bool anybody) : listener(listener), acceptor(TcpClient::context()) {
        using asio::ip::tcp;
        const auto address = anybody ? asio::ip::address_v4::any() : asio::ip::address_v4::loopback();
        const tcp::endpoint place(address, static_cast<std::uint16_t>(port));
        error_code error;
        acceptor.open(tcp::v4(), error);
        acceptor.set_option(tcp::acceptor::reuse_address(true), error);
        acceptor.bind(place, error);
        if (!error)
            acceptor.listen(tcp::acceptor::max_listen_connections, error);
        if (error)
            log("can't listen on port " + std::to_string(port) + ": " + error.message());
        else
            this->port = acceptor.local_endpoint().port();
    }

    void awaitCall() {
        acceptor.async_accept(
            [self = shared_from_this()](const error_code& error, asio::ip::tcp::socket made) {
                const Ref<TcpListener> hearing = self->listener.lock();
                if (!hearing || !self->acceptor.is_open())
                    return;
                if (error)
                    return self->awaitCallLater();
                const Ref<TcpClient> caller = make<TcpClient>();
                caller->line = std::make_shared<TcpClient::Line>(caller.get());
                caller->line->adopt(std::move(made));
                self->awaitCall();
                hearing->dispatch("accept", caller);
            });
    }

    // Accepts the next connection after a short pause. An error such as "too many open files" does not
    // disappear at once.
    void awaitCallLater() {
        pause.expires_after(std::chrono::milliseconds(50));
        pause.async_wait([self = shared_from_this()](const error_code&) { self->awaitCall(); });
    }

    Weak<TcpListener> listener;
    asio::ip::tcp::acceptor acceptor;
    asio::steady_timer pause{TcpClient::context()};
    int port = 0;
};

TcpListener::TcpListener(int port, bool anybody) : door(std::make_shared<Door>(this, port, anybody)) {
    if (door->port)
        door->awaitCall();
}

int TcpListener::port() const {
    return door->port;
}

void TcpListener::onDispose() {
    error_code ignored;
    door->acceptor.close(ignored);
    door->port = 0;
    Object::onDispose();
}

}  // namespace engine
