#include "localserver/Session.h"

#include "engine/core/Guard.h"
#include "game/net/Request.h"
#include "game/net/Response.h"
#include "game/net/cmd/ChatCmd.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr std::size_t MAX_PIECE_BYTES = 7;
// A client that sends a larger request is disconnected. Real requests are much smaller.
constexpr std::size_t MAX_REQUEST_BYTES = 64 << 10;
// If more bytes than this wait for a client, it is disconnected. Otherwise, a client that sends requests but
// never reads the replies would fill the memory.
constexpr std::size_t MAX_UNSENT_BYTES = 4 << 20;
// A client is also disconnected if more bytes than this of its requests wait for an answer.
constexpr std::size_t MAX_UNANSWERED_BYTES = 4 * MAX_REQUEST_BYTES;
// The server answers about this number of bytes of a client's requests, and then lets the other clients have
// their turn. Each request counts as at least MIN_REQUEST_COST bytes.
constexpr std::size_t MAX_COST_PER_RUN = 4 << 10, MIN_REQUEST_COST = 1 << 10;
constexpr double MAX_SIGN_IN_SECONDS = 10;
// A client sends a heartbeat every 5 seconds. If nothing arrives for 6 of these intervals, the server closes
// the connection, because the device has probably lost the network. The server counts the intervals and does
// not compare times: after the whole computer has slept, the time has jumped, but the client needs a moment
// to send again.
constexpr double HEARTBEAT_SECONDS = 5;
constexpr int MAX_SILENT_INTERVALS = 6;

}  // namespace

Session::Session(Server& server, Ref<TcpClient> newConnection)
    : server(server),
      connection(std::move(newConnection)),
      frameReader(game::FrameReader::From::Client, MAX_REQUEST_BYTES) {
    connection->on("data", this, &Session::onData);
    connection->on("close", this, &Session::onClose);
    sendTimer = make<Timer>(0, this, &Session::flush, 1);
    nextRequestsTimer = make<Timer>(0, this, &Session::answerWaitingRequests, 1);
    signInTimeout = make<Timer>(MAX_SIGN_IN_SECONDS * 1000, this, &Session::dispose, 1);
    signInTimeout->start();
    silenceTimer = make<Timer>(HEARTBEAT_SECONDS * 1000, this, &Session::onSilence);
}

void Session::setPlayer(const Ref<Player>& player) {
    const Ref<Session> otherSession = player->session.lock();
    player_ = player;
    player->session = this;
    signInTimeout->stop();
    if (otherSession && otherSession.get() != this) {
        // The player has signed in on another device.
        otherSession->push(game::ChatCmd::DISCONNECT_CMD, Value::object());
        otherSession->flush();
        otherSession->dispose();
    }
}

void Session::onData() {
    frameReader.append(connection->read());
    if (frameReader.unreadBytes() > MAX_UNANSWERED_BYTES)
        return dispose();
    if (silenceTimer->isRunning()) {
        silenceTimer->reset();
        silenceTimer->start();
    }
    if (!nextRequestsTimer->isRunning())
        answerWaitingRequests();
}

void Session::onSilence() {
    if (silenceTimer->callCount() >= MAX_SILENT_INTERVALS)
        dispose();
}

// Requests that arrived before the client left are still carried out.
void Session::onClose() {
    isClosedByClient = true;
    if (!nextRequestsTimer->isRunning())
        dispose();
}

void Session::answerWaitingRequests() {
    for (std::size_t cost = 0; cost < MAX_COST_PER_RUN && !isDisposed();) {
        switch (frameReader.next()) {
            case game::FrameReader::Result::Message:
                cost += std::max(MIN_REQUEST_COST, frameReader.body().size());
                if (const auto request = game::Request::fromByteArray(frameReader.body()))
                    answerRequest(*request);
                else
                    return dispose();
                break;
            case game::FrameReader::Result::Stray:
                break;
            case game::FrameReader::Result::NeedsMore:
                if (isClosedByClient)
                    dispose();
                return;
            case game::FrameReader::Result::Broken:
                return dispose();
        }
    }
    nextRequestsTimer->reset();
    nextRequestsTimer->start();
}

void Session::answerRequest(const game::Request& request) {
    const bool isHeartbeat = request.value.isText();
    if (isHeartbeat)
        silenceTimer->start();
    const RequestFault fault = isHeartbeat ? RequestFault::None : server.switches.takeFault(request.command);
    if (fault == RequestFault::Refused)
        server.switches.nextRefusal = "服务器繁忙，请稍后再试";
    if (fault == RequestFault::Late)
        delayedUntil = RealTime::now() + server.switches.delaySeconds * 1000;
    game::Response reply;
    reply.command = request.command;
    reply.sn = request.sn;
    reply.status = game::Response::SUCCEED;
    // Usually, the pushes of a request follow its reply. If the reply is late, the pushes come first, so that
    // tests check both orders.
    isAnswering = fault != RequestFault::Late;
    // If a handler throws an exception, only this request fails.
    bool isAnswered = false;
    runGuarded([&] {
        reply.value = server.handleRequest(*this, request.command, request.value, reply.status);
        isAnswered = true;
    });
    if (!isAnswered)
        reply.status = game::Response::ERROR;
    isAnswering = false;
    if (fault == RequestFault::Cut)
        return dispose();
    if (fault != RequestFault::Lost)
        send(reply);
    if (fault == RequestFault::Doubled)
        send(reply);
    for (const game::Response& delayedPush : std::exchange(pushesAfterReply, {}))
        send(delayedPush);
}

void Session::push(game::Command command, Value value) {
    game::Response message;
    message.command = command;
    message.sn = 0;
    message.status = game::Response::SUCCEED;
    message.value =
        server.switches.changePush ? server.switches.changePush(command, value) : std::move(value);
    if (isAnswering)
        pushesAfterReply.push_back(std::move(message));
    else
        send(message);
}

void Session::send(const game::Response& response) {
    if (!server.switches.isSilent)
        send(response.toFrame(server.switches.isCompressed));
}

// Only collects the bytes. flush() sends them after this run of the program's loop, or at the end of a delay.
void Session::send(const Bytes& bytes) {
    if (isDisposed() || unsentBytes.size() + connection->unsentBytes() > MAX_UNSENT_BYTES)
        return dispose();
    unsentBytes.insert(unsentBytes.end(), bytes.begin(), bytes.end());
    sendTimer->reset();
    sendTimer->setDelay(std::max(0.0, delayedUntil - RealTime::now()));
    sendTimer->start();
}

void Session::flush() {
    const std::size_t size =
        server.switches.isSplit ? std::min(MAX_PIECE_BYTES, unsentBytes.size()) : unsentBytes.size();
    const auto end = unsentBytes.begin() + static_cast<std::ptrdiff_t>(size);
    connection->write(Bytes(unsentBytes.begin(), end));
    unsentBytes.erase(unsentBytes.begin(), end);
    if (!unsentBytes.empty())
        send(Bytes());
}

void Session::onDispose() {
    if (player_ && player_->session.get() == this) {
        player_->session = {};
        if (player_->name().empty())
            server.players.forget(*player_);
    }
    for (const Ref<Timer>& timer : {sendTimer, nextRequestsTimer, signInTimeout, silenceTimer})
        timer->dispose();
    connection->dispose();
    Object::onDispose();
}

}  // namespace localserver
