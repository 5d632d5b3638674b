// The only connection to the game server. Sends requests as frames, and passes arriving messages to
// SocketManager.
//
// Raises "connect", "error" and "close". For the log window, raises "SendMessage", "RecvMessage" and
// "ErrorMessage" with a text.
#pragma once

#include "engine/io/TcpClient.h"
#include "game/net/FrameReader.h"
#include "game/net/Request.h"
#include "game/utils/Basics.h"

namespace game {

class SocketConnection : public Object {
public:
    static SocketConnection& instance();

    /// Does nothing if there is a connection already.
    void connect(const std::string& host, int port);
    /// Closes the connection. All requests that wait for a reply fail. Raises "close" only if `type` is
    /// empty. Otherwise the player is not asked whether to connect again.
    void disconnect(std::string_view type = "");
    bool isConnected() const;

    /// Returns false if there is no connection.
    bool send(Request& request);

private:
    friend Ref<SocketConnection> engine::make<SocketConnection>();
    SocketConnection();

    void onConnect();
    void onError();
    void onClose();
    void onData();
    void receiveMessage(const Bytes& body);
    void reportError(const std::string& text);

    Ref<TcpClient> socket;
    FrameReader frameReader;
    std::size_t receivedBytes = 0;
};

}  // namespace game
