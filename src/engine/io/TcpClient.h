// A line to another machine. It never waits: whatever happened is heard when the program's loop asks.
#pragma once

#include "engine/core/Object.h"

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
    /// Whether an attempt is under way.
    bool isConnecting() const;

    /// Sent at once as far as the line takes it, the rest with the next turns.
    void write(const Bytes& bytes);
    /// What came in since the last call. To be taken on "data".
    Bytes read();

    /// Milliseconds after which an attempt is given up.
    void setTimeout(double milliseconds);

    /// Lets all clients hear what happened; the program's loop calls it once a turn.
    static void pollAll();

protected:
    void onDispose() override;

private:
    struct Line;
    std::shared_ptr<Line> line;
    double timeout = 30000;
};

}  // namespace engine
