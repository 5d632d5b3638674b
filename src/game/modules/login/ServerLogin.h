// The way into the chosen game server, and back after a lost connection. Lives for the whole run.
#pragma once

#include "engine/time/Clock.h"
#include "game/base/Basics.h"

namespace engine {
class HttpRequest;
struct HttpReply;
}  // namespace engine

namespace game {
struct ChannelData;
class Reply;
}  // namespace game

namespace game::login {

class LoginModel;
class LoginView;

class ServerLogin : public Object {
public:
    static ServerLogin& instance();

    /// Asks the login server for a token. A newer pick takes the place of one that is still on its way.
    void doLogin();
    /// Leaves a server that turned the player away, so that another can be picked.
    void leave();

    /// Takes the player's record from an enter-game reply; on a refusal the game ends when the player has
    /// read why. True when the player is in.
    static bool takePlayer(const Reply& reply);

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
    /// Makes a new connection; after some attempts it gives up.
    void disConnect();
    /// Closes the line. The game ends when the player has read why; without a reason it was the network.
    static void end(int exitCode, const std::string& reason = "");

    Ref<HttpRequest> request;
    Ref<DelayedCall> retry;
    /// Attempts since the last connection.
    int _disConnectCount = 0;
};

/// Where the web pages of a game server begin: "http://host:port".
std::string webAddress(const ChannelData& server);

/// The login feature's parts, until the player is in the game.
LoginModel* loginModel();
LoginView* loginView();

}  // namespace game::login
