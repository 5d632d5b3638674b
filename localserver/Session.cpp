#include "localserver/Session.h"

#include "engine/core/Guard.h"
#include "game/net/Request.h"
#include "game/net/Response.h"
#include "game/net/cmd/ChatCmd.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr std::size_t SPLIT_SIZE = 7;
// Ten times the largest real request, which contains a deck or a letter.
constexpr std::size_t LARGEST_REQUEST = 64 << 10;
// A client that sends requests but never reads the replies would fill the memory.
constexpr std::size_t MOST_UNSENT = 4 << 20;
// The same would happen with a client that sends requests faster than they are answered.
constexpr std::size_t MOST_UNANSWERED = 4 * LARGEST_REQUEST;
// In each run of the program's loop, the server answers about this number of bytes of a client's requests. A
// small request counts as MIN_REQUEST_COST. So a client that sends many requests at once does not keep the
// other clients waiting.
constexpr std::size_t SHARE_OF_A_TURN = 4 << 10, LEAST_COST = 1 << 10;
constexpr double SECONDS_TO_SIGN_IN = 10;

}  // namespace

Session::Session(Server& server, Ref<TcpClient> connected)
    : server(server), line(std::move(connected)), frames(game::FrameReader::From::Client, LARGEST_REQUEST) {
    line->on("data", this, &Session::onData);
    line->on("close", this, &Session::onClose);
    turn = make<Timer>(0, this, &Session::flush, 1);
    nextShare = make<Timer>(0, this, &Session::answerSome, 1);
    patience = make<Timer>(SECONDS_TO_SIGN_IN * 1000, this, &Session::dispose, 1);
    patience->start();
}

void Session::setPlayer(const Ref<Player>& player) {
    const Ref<Session> other = player->session.lock();
    playing = player;
    player->session = this;
    patience->stop();
    if (other && other.get() != this) {
        // The player has signed in on another device.
        other->push(game::ChatCmd::DISCONECT_DEST, game::ChatCmd::DISCONNECT_CMD, Value::object());
        other->flush();
        other->dispose();
    }
}

void Session::onData() {
    frames.append(line->read());
    if (frames.waiting() > MOST_UNANSWERED)
        return dispose();
    if (!nextShare->isRunning())
        answerSome();
}

// Requests that arrived before the client left are still carried out.
void Session::onClose() {
    isLineOver = true;
    if (!nextShare->isRunning())
        dispose();
}

void Session::answerSome() {
    for (std::size_t cost = 0; cost < SHARE_OF_A_TURN && !isDisposed();) {
        switch (frames.next()) {
            case game::FrameReader::Found::Message:
                cost += std::max(LEAST_COST, frames.body().size());
                if (const auto request = game::Request::fromByteArray(frames.body()))
                    answer(*request);
                else
                    return dispose();
                break;
            case game::FrameReader::Found::Stray:
                break;
            case game::FrameReader::Found::NeedsMore:
                if (isLineOver)
                    dispose();
                return;
            case game::FrameReader::Found::Broken:
                return dispose();
        }
    }
    nextShare->reset();
    nextShare->start();
}

void Session::answer(const game::Request& request) {
    const bool isHeartbeat = request.value.isText();
    const Mishap mishap = isHeartbeat ? Mishap::None : server.switches.takeMishap(request.dest, request.cmd);
    if (mishap == Mishap::Refused)
        server.switches.refuseNext = "服务器繁忙，请稍后再试";
    if (mishap == Mishap::Late)
        stalledUntil = RealTime::now() + server.switches.lateBy * 1000;
    game::Response reply;
    reply.dest = request.dest;
    reply.cmd = request.cmd;
    reply.sn = request.sn;
    reply.status = game::Response::SUCCEED;
    // Clients cannot rely on an order: if the reply is late, pushes come before it, otherwise after it.
    answering = mishap != Mishap::Late;
    // If a handler throws an exception, only this request fails.
    bool isAnswered = false;
    guarded([&] {
        reply.value = server.handle(*this, request.dest, request.cmd, request.value, reply.status);
        isAnswered = true;
    });
    if (!isAnswered)
        reply.status = game::Response::ERROR;
    answering = false;
    if (mishap == Mishap::Cut)
        return dispose();
    if (mishap != Mishap::Lost)
        send(reply);
    if (mishap == Mishap::Doubled)
        send(reply);
    for (const game::Response& said : std::exchange(afterReply, {}))
        send(said);
}

void Session::push(int dest, int cmd, Value value) {
    game::Response message;
    message.dest = dest;
    message.cmd = cmd;
    message.sn = 0;
    message.status = game::Response::SUCCEED;
    message.value =
        server.switches.changeNews ? server.switches.changeNews(dest, cmd, value) : std::move(value);
    if (answering)
        afterReply.push_back(std::move(message));
    else
        send(message);
}

void Session::send(const game::Response& response) {
    if (!server.switches.silent)
        send(response.toFrame(server.switches.compressed));
}

// Everything that is sent in one run of the program's loop goes out together.
void Session::send(const Bytes& bytes) {
    if (isDisposed() || outgoing.size() + line->unsent() > MOST_UNSENT)
        return dispose();
    outgoing.insert(outgoing.end(), bytes.begin(), bytes.end());
    turn->reset();
    turn->setDelay(std::max(0.0, stalledUntil - RealTime::now()));
    turn->start();
}

void Session::flush() {
    const std::size_t size = server.switches.split ? std::min(SPLIT_SIZE, outgoing.size()) : outgoing.size();
    const auto end = outgoing.begin() + static_cast<std::ptrdiff_t>(size);
    line->write(Bytes(outgoing.begin(), end));
    outgoing.erase(outgoing.begin(), end);
    if (!outgoing.empty())
        send(Bytes());
}

void Session::onDispose() {
    if (playing && playing->session.get() == this) {
        playing->session = {};
        if (playing->name().empty())
            server.players.forget(*playing);
    }
    for (const Ref<Timer>& timer : {turn, nextShare, patience})
        timer->dispose();
    line->dispose();
    Object::onDispose();
}

}  // namespace localserver
