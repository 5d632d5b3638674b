// The base of the tests of friends, guilds and mail: the game in the city, and a second player with a
// connection of his own.
#pragma once

#include "game/FeatureGame.h"
#include "game/OtherPlayer.h"
#include "game/manager/ModuleManager.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "kit/TextInput.h"
#include "localserver/people/Friends.h"
#include "localserver/player/Mailbox.h"

namespace game {

/// A second player. Each of his requests waits for its reply.
class Peer : public OtherPlayer {
public:
    Peer(WholeGame& game, const std::string& name) : OtherPlayer(game.server(), name, name), game(game) {
        enter();
    }

    void enter() {
        connect();
        waitForReply();
    }
    Value sendRequest(Command command, const Value& data = Value::object()) {
        send(command, data);
        waitForReply();
        return lastReply;
    }
    /// Returns all pushes with this command that he has received, the oldest first.
    std::vector<Value>& pushesOf(Command command) { return pushes[command]; }

protected:
    void onResponse(const Response& response) override {
        if (response.sn == 0)
            pushesOf(response.command).push_back(response.value);
    }

private:
    void waitForReply() {
        EXPECT_TRUE(game.waitUntil([this] { return hasAllReplies(); }));
    }

    WholeGame& game;
    std::map<Command, std::vector<Value>> pushes;
};

struct SocialTest : testing::Test, FeatureGame {
    explicit SocialTest(int width = 960) : FeatureGame(width) {}
    void SetUp() override { enter(); }

    /// Waits until the server has answered and all short messages have disappeared.
    void waitForServer() override {
        step(0.1);
        EXPECT_TRUE(waitUntil(
            [] { return kit::PopUps::all().size() == (ModuleManager::showingWindow() ? 1u : 0u); }));
    }
    /// Taps on `target`, and expects a short message with these words.
    void expectToast(const TapTarget& target, const char* words) {
        tap(target);
        EXPECT_TRUE(waitForText(words)) << words;
        EXPECT_TRUE(waitUntil([&] { return !isReadable(words); })) << words;
    }
    void open(const char* feature) {
        ModuleManager::openByName(feature, false);
        step(0.6);
        waitForServer();
    }
    void fill(const char* field, const std::string& words) { find<kit::TextInput>(field)->setText(words); }
    bool hasBadge(const char* entry) { return find(entry)->parent()->childAt(1)->isVisible(); }
    void reconnect() {
        FeatureGame::reconnect();
        step(1);
        waitForServer();
    }
};

}  // namespace game
