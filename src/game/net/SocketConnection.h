// The one connection to the game server: frames out, messages in.
//
// Raises "connect", "error" and "close"; for the log window also "SendMessage", "RecvMessage",
// "ErrorMessage".
#pragma once

#include "engine/io/TcpClient.h"
#include "game/base/Basics.h"
#include "game/net/FrameReader.h"
#include "game/net/Request.h"

namespace game {

class SocketConnection : public Object {
public:
    static SocketConnection& instance();

    /// Does nothing while connected.
    void connect(const std::string& host, int port);
    /// Raises "close", unless a `type` is given: then it closes silently.
    void disconnect(std::string_view type = "");
    bool isConnected() const;

    /// False when there is no connection.
    bool send(Request& request);

private:
    friend Ref<SocketConnection> engine::make<SocketConnection>();
    SocketConnection();

    void onConnect();
    void onError();
    void onClose();
    void onData();
    void take(const Bytes& body);
    void fault(const std::string& text);

    Ref<TcpClient> socket;
    FrameReader frames;
    std::size_t received = 0;
};

}  // namespace game
