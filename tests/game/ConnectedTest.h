// The base of tests that need a real connection to a local server. Each test has its own server, and moves
// the time itself.
#pragma once

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/manager/ResourceManager.h"
#include "game/net/SocketConnection.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/utils/Hooks.h"
#include "localserver/Server.h"

namespace game {

struct ConnectedTest : testing::Test {
    Ref<localserver::Server> server;
    SocketConnection& connection = SocketConnection::instance();
    Ref<Object> owner = make<Object>();
    /// The text that covers the screen while the player must wait. Empty if nothing covers it.
    std::string coverText;
    /// The messages that were shown to the player.
    std::vector<std::string> messages;
    /// The events of the connection, with a space after each.
    std::string events;
    bool isInBattle = false;
    const Hooks formerHooks;

    ConnectedTest() : formerHooks(filledHooks()) {
        RealTime::stop();
        setLogOutput([](std::string_view) {});
        server = make<localserver::Server>();
        server->switches.areNewPlayersAdvanced = true;
        hooks().showBusy = [this](const std::string& text) { coverText = text; };
        hooks().hideBusy = [this] { coverText = ""; };
        hooks().isInBattle = [this] { return isInBattle; };
        hooks().showMessage = [this](const std::string& text) { messages.push_back(text); };
        for (const char* type : {"connect", "error", "close"})
            connection.on(type, owner.get(), [this, type] { events += std::string(type) + " "; });
    }
    ~ConnectedTest() override {
        owner->dispose();
        connection.disconnect("test over");
        runOnce();
        server->dispose();
        hooks() = formerHooks;
        setLogOutput({});
    }

    /// ResourceManager sets its hooks only once in a run. So it must do this before a test copies the hooks,
    /// or later tests would have no texts.
    static Hooks filledHooks() {
        ResourceManager::instance();
        return hooks();
    }
    /// Runs connections and timers once. `milliseconds` is the time since the last call.
    static void runOnce(double milliseconds = 0) {
        RealTime::step(milliseconds);
        TcpClient::pollAll();
        Timer::fireDue();
    }
    /// Runs the game without letting time pass until the condition is true. Returns false if this never
    /// happens.
    template <class Condition>
    [[nodiscard]] static bool waitUntil(Condition condition) {
        for (int i = 0; i < 20000 && !condition(); ++i) {
            runOnce();
            // Web addresses are looked up in the background, which may take a moment on a busy computer.
            if (i > 1000)
                std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        return condition();
    }
    /// Lets some seconds pass, in steps of a tenth of a second.
    static void passSeconds(double seconds) {
        for (int i = 0; i < seconds * 10; ++i) {
            runOnce(100);
            for (int j = 0; j < 5; ++j)
                runOnce();
        }
    }

    void connect() {
        connection.connect("127.0.0.1", server->port());
        ASSERT_TRUE(waitUntil([&] { return connection.isConnected(); }));
    }
    /// Sends a request without using a model, and returns the reply.
    Value sendRequest(Command command, const Value& data = Value::object()) {
        Value answer;
        bool hasAnswer = false;
        SocketManager::sendMessage(command, data, {owner.get(), [&](const Value& value) {
                                                       answer = value;
                                                       hasAnswer = true;
                                                   }});
        EXPECT_TRUE(waitUntil([&] { return hasAnswer; })) << command.toString();
        return answer;
    }
    /// Connects to the server and enters the game as a new player, who has a name, cards and money.
    void enter(const std::string& account = "bao") {
        connect();
        sendRequest(LoginCmd::VERIFY_SOCKET,
                    {{"p_uid", account}, {"token", server->players.createToken(account)}});
        sendRequest(LoginCmd::CREATE_CHARACTER, {{"userName", account}, {"sex_id", 1}});
        ASSERT_TRUE(sendRequest(LoginCmd::ENTER_GAME).has("playerVO"));
    }
    localserver::Player& player() { return *server->players.all().back(); }
};

}  // namespace game
