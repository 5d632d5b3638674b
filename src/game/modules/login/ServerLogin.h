// Connects the game with the chosen game server, and connects it again after a lost connection. The object
// exists until the program ends.
#pragma once

#include "engine/time/Clock.h"
#include "game/utils/Basics.h"

namespace engine {
class HttpRequest;
struct HttpReply;
}  // namespace engine

namespace game {
enum class ExitCode;
struct ChannelData;
class Reply;
}  // namespace game

namespace game::login {

class LoginModel;
class LoginView;

class ServerLogin : public Object {
public:
    static ServerLogin& instance();

    /// Signs in at the login server, which returns a token for the game server, and then connects with the
    /// game server. An earlier attempt or connection is ended first.
    void doLogin();
    /// Disconnects from the server, and ends all attempts to connect again.
    void leave();
    /// Prepares a new connection: closes the battle, all windows and all pop-ups, raises "ConnectionLost",
    /// and covers the screen until the connection has been made. If the new player's guide was running, ends
    /// the game instead.
    static void reConnectAction();

    /// Handles the reply to the request "enterGame". Returns whether the player is in the game now.
    /// - After a success, stores the player's record, and begins to store pushes (see
    ///   SocketManager::storePushes()).
    /// - After a refusal, shows the reason, and then ends the game.
    /// - If there was no reply, closes the connection.
    static bool handleEnterReply(const Reply& reply);

private:
    void loginRequestCompletedHandler(const HttpReply& reply);
    void takeResult(const std::vector<std::string>& parts);
    void updateCheck();
    void updateCommonHandler(int detail);
    void connect();

    void onConnect();
    void verifySockCallback(const Value& value);
    void sockVerifySuccess();
    void enterAgain();

    void onConnectError();
    void onConnectClose();
    /// Closes all windows and tries to connect again. After several attempts without success, ends the game.
    void disConnect();
    /// Disconnects and shows the reason. When the player has confirmed the message, the game ends. Without a
    /// reason, the message says that the network has failed.
    static void endGame(ExitCode code, const std::string& reason = "");

    Ref<HttpRequest> loginRequest;
    /// The timer for further attempts to connect.
    Ref<DelayedCall> retryCall;
    /// The number of attempts since the last successful connection.
    int _disConnectCount = 0;
};

/// Returns the address of the web pages of a game server: "http://host:port".
std::string webAddress(const ChannelData& server);

/// Return the model and the view of the login, or null when the player is already in the game.
LoginModel* loginModel();
LoginView* loginView();

}  // namespace game::login
