// A non-blocking TCP connection, polled by the program's loop.
#pragma once

#include "engine/time/Timer.h"

namespace boost::asio {
class io_context;
}

namespace engine {

/// Raises "connect", "error" (with the reason as text, when no connection came about), "data" and "close"
/// (the other side ended it).
class TcpClient : public Object {
public:
    TcpClient();
    ~TcpClient() override;

    /// Ends what was there before, without an event.
    void connect(const std::string& host, int port);
    /// Raises no event.
    void close();
    bool isConnected() const;

    /// Sent at once as far as the line takes it, the rest with the next turns.
    void write(const Bytes& bytes);
    /// Bytes that the other side has not taken yet.
    std::size_t unsent() const;
    /// What came in since the last call. To be taken on "data".
    Bytes read();

    /// Lets all clients hear what happened; the program's loop calls it once a turn.
    static void pollAll();
    /// The Asio context of all connections; other sockets may share it.
    static boost::asio::io_context& context();

protected:
    void onDispose() override;

private:
    friend class TcpListener;
    struct Line;
    void giveUp();

    std::shared_ptr<Line> line;
    Ref<Timer> patience;
};

/// A listening socket. Raises "accept" with a TcpClient that is connected already.
class TcpListener : public Object {
public:
    /// Port 0 takes a free one. Binds to loopback, unless `anybody` may connect.
    explicit TcpListener(int port, bool anybody = false);

    /// 0 when the port was taken.
    int port() const;

protected:
    void onDispose() override;

private:
    struct Door;
    std::shared_ptr<Door> door;
};

}  // namespace engine
