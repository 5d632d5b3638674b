/*
 * Runs TCP connections and listeners on one Asio context without blocking: what can't be done at
 * once waits, and its handler runs later inside pollAll(). A TcpClient owns a Connection with the
 * socket and both buffers, and the Connection refers back to it weakly. Handlers hold the
 * Connection, so it outlives a closed client until its last handler has run. Results reach the
 * client through raise(), which drops the connection before it reports its end. TcpListener wraps
 * accepted sockets in new clients.
 */
#include "engine/io/TcpClient.h"

#include <boost/asio.hpp>
#include <chrono>

#include "engine/core/Guard.h"
#include "engine/core/Log.h"

namespace engine {

namespace asio = boost::asio;
using boost::system::error_code;

namespace {

// After this many events or received bytes, pollAll() stops, and its next call continues. Otherwise a flood
// of data could freeze the screen.
constexpr int MAX_EVENTS_PER_POLL = 100;
// receive() checks this limit before each read of at most 64 KiB, so one poll can pass it by
// almost one such block.
constexpr std::size_t MAX_BYTES_PER_POLL = 4 << 20;

std::size_t bytesInThisPoll = 0;

}  // namespace

asio::io_context& TcpClient::context() {
    // This object is never destroyed, because some connections are closed only when the program ends.
    static auto* const shared = new asio::io_context;
    return *shared;
}

/// One connection, or the attempt to make it. TcpClient::connect() creates a new Connection every time. So a
/// late result of the old one no longer reaches the client.
struct TcpClient::Connection : std::enable_shared_from_this<Connection> {
    explicit Connection(TcpClient* client) : client(client), resolver(context()), socket(context()) {}

    void connect(const std::string& host, int port) {
        // Connect to a numeric address directly. The resolver is only needed for names, and uses another
        // thread.
        error_code parseError;
        const auto address = asio::ip::make_address(host, parseError);
        // The cast would turn port 70000 into 4464, so a port out of range goes to the resolver as
        // text instead.
        if (!parseError && port >= 0 && port <= 0xFFFF)
            return socket.async_connect({address, static_cast<std::uint16_t>(port)},
                                        [self = shared_from_this()](auto error) { self->onConnect(error); });
        resolver.async_resolve(host, std::to_string(port),
                               [self = shared_from_this()](auto error, auto found) {
                                   // A result can already be waiting when close() cancels the
                                   // resolver. Without the test for the client, async_connect()
                                   // would open the closed socket again. With no client, fail()
                                   // raises nothing.
                                   if (error || !self->client)
                                       return self->fail(error);
                                   asio::async_connect(self->socket, found,
                                                       [self](auto error, auto) { self->onConnect(error); });
                               });
    }

    // Uses a socket that a TcpListener has accepted.
    void useSocket(asio::ip::tcp::socket acceptedSocket) {
        socket = std::move(acceptedSocket);
        startReceiving();
    }

    void close() {
        client = {};
        error_code ignored;
        resolver.cancel();
        socket.close(ignored);
    }

    void write(const Bytes& bytes) {
        // Bytes left in the buffer mean that flush() is already waiting for the socket and will
        // send the new ones too. A second flush() would start a second wait.
        const bool isIdle = outgoing.empty();
        outgoing.insert(outgoing.end(), bytes.begin(), bytes.end());
        if (isIdle)
            flush();
    }

    Weak<TcpClient> client;
    asio::ip::tcp::resolver resolver;
    asio::ip::tcp::socket socket;
    Bytes incoming;
    Bytes outgoing;
    bool isConnected = false;

private:
    void onConnect(const error_code& error) {
        if (error)
            return fail(error);
        startReceiving();
        raise("connect");
    }

    void startReceiving() {
        isConnected = true;
        error_code ignored;
        // Without this, read_some() and write_some() could block the game instead of returning
        // would_block.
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
        const std::size_t sizeBefore = incoming.size();
        while (!error && bytesInThisPoll < MAX_BYTES_PER_POLL) {
            const std::size_t size = incoming.size();
            // With 10 unread bytes the buffer grows to 65546; if 1000 arrive, it shrinks to 1010.
            // After an error `received` is 0, and the old size returns.
            incoming.resize(size + (64 << 10));
            const std::size_t received = socket.read_some(asio::buffer(&incoming[size], 64 << 10), error);
            incoming.resize(size + received);
            bytesInThisPoll += received;
        }
        // This comes before "close", because "close" drops the connection, and read() then returns
        // nothing.
        if (incoming.size() > sizeBefore)
            raise("data");
        // No error here means that the byte limit ended the loop. The new wait lets the next poll
        // read the rest.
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
        // The buffer must be empty unless a wait follows, because write() takes leftover bytes as
        // a sign of a running wait. So an error other than a full socket discards them.
        if (outgoing.empty() || (error && error != asio::error::would_block))
            return outgoing.clear();
        socket.async_wait(socket.wait_write, [self = shared_from_this()](const error_code& error) {
            if (!error && self->client)
                self->flush();
        });
    }

    void raise(std::string_view type, Value data = {}) {
        // This reference keeps the client alive during the event, even if a listener releases its
        // own. After Connection::close() there is no receiver, so late results end here.
        const Ref<TcpClient> receiver = client.lock();
        if (!receiver || receiver->isDisposed())
            return;
        if (type != "data")
            receiver->connectTimeout->reset();
        // Close the connection before the event, because a listener may connect again.
        if (type == "close" || type == "error")
            receiver->close();
        // An error in a listener must not stop the connection.
        runGuarded([&] { receiver->dispatch(type, std::move(data)); });
    }
};

TcpClient::TcpClient()
    : connectTimeout(make<Timer>(
          30000, this, [this] { failOnTimeout(); }, 1)) {
}

TcpClient::~TcpClient() {
    close();
}

void TcpClient::connect(const std::string& host, int port) {
    close();
    connection = std::make_shared<Connection>(this);
    connection->connect(host, port);
    connectTimeout->start();
}

void TcpClient::failOnTimeout() {
    // The old connection goes first, because a listener may call connect() in the event, and a
    // later close() would end the new attempt.
    close();
    dispatch("error", "no answer");
}

void TcpClient::close() {
    connectTimeout->reset();
    if (const auto oldConnection = std::exchange(connection, nullptr))
        oldConnection->close();
}

bool TcpClient::isConnected() const {
    return connection && connection->isConnected;
}

void TcpClient::write(const Bytes& bytes) {
    if (isConnected())
        connection->write(bytes);
}

std::size_t TcpClient::unsentBytes() const {
    return connection ? connection->outgoing.size() : 0;
}

Bytes TcpClient::read() {
    return connection ? std::exchange(connection->incoming, {}) : Bytes();
}

void TcpClient::pollAll() {
    // A context that runs out of work counts as stopped, and poll_one() then runs nothing until
    // restart().
    context().restart();
    bytesInThisPoll = 0;
    for (int i = 0; i < MAX_EVENTS_PER_POLL && bytesInThisPoll < MAX_BYTES_PER_POLL; ++i)
        if (context().poll_one() == 0)
            break;
}

void TcpClient::onDispose() {
    close();
    Object::onDispose();
}

struct TcpListener::ListeningSocket : std::enable_shared_from_this<ListeningSocket> {
    ListeningSocket(TcpListener* listener, int port, bool acceptsOtherDevices)
        : listener(listener), acceptor(TcpClient::context()) {
        using asio::ip::tcp;
        const auto address =
            acceptsOtherDevices ? asio::ip::address_v4::any() : asio::ip::address_v4::loopback();
        const tcp::endpoint endpoint(address, static_cast<std::uint16_t>(port));
        error_code error;
        acceptor.open(tcp::v4(), error);
        acceptor.set_option(tcp::acceptor::reuse_address(true), error);
        // Each call overwrites `error`, but bind() also fails if open() did, so its result covers
        // both.
        acceptor.bind(endpoint, error);
        if (!error)
            acceptor.listen(tcp::acceptor::max_listen_connections, error);
        if (error)
            log("can't listen on port " + std::to_string(port) + ": " + error.message());
        else
            this->port = acceptor.local_endpoint().port();
    }

    void awaitConnection() {
        acceptor.async_accept(
            [self = shared_from_this()](const error_code& error, asio::ip::tcp::socket acceptedSocket) {
                const Ref<TcpListener> receiver = self->listener.lock();
                if (!receiver || !self->acceptor.is_open())
                    return;
                if (error)
                    return self->awaitConnectionLater();
                const Ref<TcpClient> client = make<TcpClient>();
                client->connection = std::make_shared<TcpClient::Connection>(client.get());
                client->connection->useSocket(std::move(acceptedSocket));
                // The next accept starts before the event, so an error in a listener can't prevent
                // it. Data of the new client is read in a later handler, so a listener can first
                // prepare for "data".
                self->awaitConnection();
                receiver->dispatch("accept", client);
            });
    }

    // Accepts the next connection after a short pause. An error such as "too many open files" does not
    // disappear at once.
    void awaitConnectionLater() {
        pauseTimer.expires_after(std::chrono::milliseconds(50));
        // If the acceptor is closed during the pause, the accept that follows fails, and its
        // handler starts no other.
        pauseTimer.async_wait([self = shared_from_this()](const error_code&) { self->awaitConnection(); });
    }

    Weak<TcpListener> listener;
    asio::ip::tcp::acceptor acceptor;
    asio::steady_timer pauseTimer{TcpClient::context()};
    int port = 0;
};

TcpListener::TcpListener(int port, bool acceptsOtherDevices)
    : listeningSocket(std::make_shared<ListeningSocket>(this, port, acceptsOtherDevices)) {
    // This can't move into the constructor of ListeningSocket, because shared_from_this() needs a
    // shared_ptr that already owns the object.
    if (listeningSocket->port)
        listeningSocket->awaitConnection();
}

int TcpListener::port() const {
    return listeningSocket->port;
}

void TcpListener::onDispose() {
    error_code ignored;
    listeningSocket->acceptor.close(ignored);
    listeningSocket->port = 0;
    Object::onDispose();
}

}  // namespace engine
