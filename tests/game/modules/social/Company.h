// What the tests of friends, guilds and mail need: the game in the city, and a second player with a
// connection of his own.
#pragma once

#include "game/OtherPlayer.h"
#include "game/Playing.h"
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
    Peer(Played& played, const std::string& name) : OtherPlayer(played.server(), name, name), played(played) {
        enter();
    }

    void enter() {
        connect();
        awaitAnswer();
    }
    Value ask(int dest, int cmd, localserver::Fields fields = {}) {
        return ask(dest, cmd, Value::object(fields));
    }
    Value ask(int dest, int cmd, const Value& data) {
        send(dest, cmd, data);
        awaitAnswer();
        return lastReply;
    }
    /// Returns all pushes with these numbers that he has received, the oldest first.
    std::vector<Value>& heard(int dest, int cmd) { return pushes[{dest, cmd}]; }

protected:
    void hear(const Response& said) override {
        if (said.sn == 0)
            heard(said.dest, said.cmd).push_back(said.value);
    }

private:
    void awaitAnswer() {
        EXPECT_TRUE(played.until([this] { return isAnswered(); }));
    }

    Played& played;
    std::map<std::pair<int, int>, std::vector<Value>> pushes;
};

struct Company : testing::Test, Playing {
    explicit Company(int width = 960) : Playing(width) {}
    void SetUp() override { enter(); }

    /// Waits until the server has answered and all short messages have disappeared.
    void settle() override {
        step(0.1);
        EXPECT_TRUE(
            until([] { return kit::PopUps::all().size() == (ModuleManager::showingWindow() ? 1u : 0u); }));
    }
    /// Taps on `place`, and expects a short message with these words.
    void expectToast(const Place& place, const char* words) {
        tap(place);
        EXPECT_TRUE(reads(words)) << words;
        EXPECT_TRUE(until([&] { return !isReadable(words); })) << words;
    }
    void open(const char* feature) {
        ModuleManager::openByName(feature, false);
        step(0.6);
        settle();
    }
    void fill(const char* field, const std::string& words) { find<kit::TextInput>(field)->setText(words); }
    bool hasBadge(const char* entry) { return find(entry)->parent()->childAt(1)->isVisible(); }
    void reconnect() {
        Playing::reconnect();
        step(1);
        settle();
    }
};

}  // namespace game
