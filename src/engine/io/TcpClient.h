// TCP connections that never block the game.
#pragma once

#include "engine/time/Timer.h"

namespace boost::asio {
class io_context;
}

namespace engine {

/// A connection to a server. Raises these events:
/// - "connect" when the connection is made
/// - "error" when no connection could be made. The event's data is the reason as text.
/// - "data" when bytes have arrived
/// - "close" when the other side or an error has ended the connection
class TcpClient : public Object {
public:
    TcpClient();
    ~TcpClient() override;

    /// Closes the previous connection without an event, and begins a new one.
    void connect(const std::string& host, int port);
    /// Closes the connection without an event.
    void close();
    bool isConnected() const;

    /// Sends as many bytes as possible at once, and the rest later. Does nothing without a connection.
    void write(const Bytes& bytes);
    /// The number of bytes that could not be sent yet.
    std::size_t unsentBytes() const;
    /// Returns all bytes that have arrived since the last call. Call this on "data".
    Bytes read();

    /// Sends and receives data for all connections, and raises their events. The program's loop calls this
    /// each time it runs.
    static void pollAll();
    /// The Asio context of all connections. Other sockets may use it too.
    static boost::asio::io_context& context();

protected:
    void onDispose() override;

private:
    friend class TcpListener;
    struct Connection;
    void failOnTimeout();

    std::shared_ptr<Connection> connection;
    Ref<Timer> connectTimeout;
};

/// Waits for connections from other programs. Raises "accept" with a connected TcpClient.
class TcpListener : public Object {
public:
    /// With port 0 the system chooses a free port. Only programs on the same device can connect, unless
    /// `acceptsOtherDevices` is true.
    explicit TcpListener(int port, bool acceptsOtherDevices = false);

    /// The port that is used, or 0 if the requested one could not be opened.
    int port() const;

protected:
    void onDispose() override;

private:
    struct ListeningSocket;
    std::shared_ptr<ListeningSocket> listeningSocket;
};

}  // namespace engine
