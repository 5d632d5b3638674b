// A test with the real connection to a server of its own, on clocks that only the test moves.
#pragma once

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/base/Hooks.h"
#include "game/manager/ResourceManager.h"
#include "game/net/SocketConnection.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/LoginCmd.h"
#include "localserver/Server.h"

namespace game {

struct Connected : testing::Test {
    Ref<localserver::Server> server;
    SocketConnection& connection = SocketConnection::instance();
    Ref<Object> ear = make<Object>();
    /// What covered the screen last; empty while it is free.
    std::string busy;
    /// What the player was told.
    std::vector<std::string> messages;
    std::string events;
    bool isInBattle = false;
    const Hooks former;

    Connected() : former(filledHooks()) {
        RealTime::stop();
        setLogOutput([](std::string_view) {});
        server = make<localserver::Server>();
        server->switches.seasoned = true;
        hooks().showBusy = [this](const std::string& text) { busy = text; };
        hooks().hideBusy = [this] { busy = ""; };
        hooks().isInBattle = [this] { return isInBattle; };
        hooks().showMessage = [this](const std::string& text) { messages.push_back(text); };
        for (const char* type : {"connect", "error", "close"})
            connection.on(type, ear.get(), [this, type] { events += std::string(type) + " "; });
    }
    ~Connected() override {
        ear->dispose();
        connection.disconnect("test over");
        turn();
        server->dispose();
        hooks() = former;
        setLogOutput({});
    }

    /// The texts fill theirs once in a run: a copy from before would leave all later tests without words.
    static Hooks filledHooks() {
        ResourceManager::instance();
        return hooks();
    }
    /// One turn of the program, so many milliseconds after the last one.
    static void turn(double milliseconds = 0) {
        RealTime::step(milliseconds);
        TcpClient::pollAll();
        Timer::fireDue();
    }
    /// Turns on while no time passes, until something is so.
    template <class Condition>
    [[nodiscard]] static bool until(Condition condition) {
        for (int i = 0; i < 20000 && !condition(); ++i) {
            turn();
            // Addresses are looked up beside the game, which takes a moment on a busy machine.
            if (i > 1000)
                std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        return condition();
    }
    /// Lets seconds go by, a tenth at a time.
    static void pass(double seconds) {
        for (int i = 0; i < seconds * 10; ++i) {
            turn(100);
            for (int j = 0; j < 5; ++j)
                turn();
        }
    }

    void connect() {
        connection.connect("127.0.0.1", server->port());
        ASSERT_TRUE(until([&] { return connection.isConnected(); }));
    }
    /// Sends a request past all models, and waits for what comes back.
    Value ask(int dest, int cmd, const Value& data = Value::object()) {
        Value answer;
        bool answered = false;
        SocketManager::sendMessage(dest, cmd, data, {ear.get(), [&](const Value& value) {
                                                         answer = value;
                                                         answered = true;
                                                     }});
        EXPECT_TRUE(until([&] { return answered; })) << dest << "-" << cmd;
        return answer;
    }
    /// As a player with a name, cards and money.
    void enter(const std::string& account = "bao") {
        connect();
        ask(LoginCmd::DEST, LoginCmd::VERIFY_SOCKET,
            Value::object({{"p_uid", account}, {"token", server->players.signIn(account)}}));
        ask(LoginCmd::DEST, LoginCmd::CREATE_CHARACTER,
            Value::object({{"userName", account}, {"sex_id", 1}}));
        ASSERT_TRUE(ask(LoginCmd::DEST, LoginCmd::ENTER_GAME).has("playerVO"));
    }
    localserver::Player& player() { return *server->players.all().back(); }
};

}  // namespace game
