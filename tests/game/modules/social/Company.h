// The game in the city, and a second player on a line of his own.
#pragma once

#include "engine/core/Event.h"
#include "engine/io/TcpClient.h"
#include "game/Playing.h"
#include "game/manager/ModuleManager.h"
#include "game/net/FrameReader.h"
#include "game/net/Request.h"
#include "game/net/Response.h"
#include "kit/List.h"
#include "kit/PopUps.h"
#include "kit/TextInput.h"
#include "localserver/people/Friends.h"
#include "localserver/player/Mailbox.h"

namespace game {

/// A client without a screen.
class Peer : public Object {
public:
    Peer(Played& played, std::string name) : played(played), name(std::move(name)) {
        line->on("data", this, &Peer::onData);
        enter();
    }

    void enter() {
        frames.clear();
        line->connect("127.0.0.1", played.server().port());
        EXPECT_TRUE(played.until([this] { return line->isConnected(); }));
        ask(1, 88, {{"p_uid", name}, {"token", played.server().players.signIn(name)}});
        ask(1, 1, {{"userName", name}, {"sex_id", 0}});
        ask(1, 2);
    }
    Value ask(int dest, int cmd, localserver::Fields fields = {}) {
        return send(dest, cmd, Value::object(fields));
    }
    Value send(int dest, int cmd, const Value& data) {
        const int sn = ++sent;
        line->write(Request{.dest = dest, .cmd = cmd, .sn = sn, .value = data}.toFrame());
        EXPECT_TRUE(played.until([&] { return replies.contains(sn); }));
        return replies[sn];
    }
    /// What he was told unasked, in its order.
    std::vector<Value>& heard(int dest, int cmd) { return pushes[{dest, cmd}]; }
    localserver::Player& player() { return *played.server().players.of(name); }

private:
    void onData() {
        frames.append(line->read());
        for (std::string fault; frames.next() == FrameReader::Found::Message;) {
            const Response said = Response::fromByteArray(frames.body(), fault);
            if (said.sn == 0)
                heard(said.dest, said.cmd).push_back(said.value);
            else
                replies[said.sn] = said.value;
        }
    }

    Played& played;
    const std::string name;
    const Ref<TcpClient> line = make<TcpClient>();
    FrameReader frames{FrameReader::From::Server};
    int sent = 0;
    std::map<int, Value> replies;
    std::map<std::pair<int, int>, std::vector<Value>> pushes;
};

struct Company : testing::Test, Playing {
    explicit Company(int width = 960) : Playing(width) {}
    void SetUp() override { enter(); }

    /// Until the server has answered and every toast has gone.
    void settle() override {
        step(0.1);
        EXPECT_TRUE(
            until([] { return kit::PopUps::all().size() == (ModuleManager::showingWindow() ? 1u : 0u); }));
    }
    /// The tap is answered with these words.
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
