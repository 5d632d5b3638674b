#include "game/net/SocketManager.h"

#include <algorithm>
#include <limits>

#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/time/Timer.h"
#include "game/net/Heartbeat.h"
#include "game/net/Response.h"
#include "game/net/SocketConnection.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/utils/Hooks.h"

namespace game {

int SocketManager::_isHearBeat = 0;
std::string SocketManager::_p_uid;
std::string SocketManager::_token;

namespace {

constexpr double REPLY_TIMEOUT_MILLISECONDS = 20000;
constexpr double NOT_SENT = std::numeric_limits<double>::max();
constexpr std::size_t MAX_REMEMBERED_REPLIES = 32;
/// The pushes that are stored while the game is loading: about the player, his battle and the chat.
constexpr int STORED_DESTS[] = {SceneCmd::PUSH_DEST, BattlePushCmd::DEST, ChatCmd::PUSH_DEST};
/// How many pushes can be stored. If more arrive, they are lost.
constexpr std::size_t MAX_STORED_PUSHES = 1000;

using MessageHandler = SocketManager::MessageHandler;

struct PendingRequest {
    Command command;
    int sn;
    Value data;
    MessageHandler sender;
    bool coversScreen;
    /// True if the request was sent during a battle. A request from before the battle must not cover the
    /// board.
    bool isFromBattle;
    /// The time at which the request fails. NOT_SENT if the request still has to be sent.
    double deadline = NOT_SENT;
    // The sender was already told that there is no reply. If the reply comes late, the sender still receives
    // it.
    bool hasFailed = false;
};

/// All requests that wait for a reply, all receivers of pushes, and the reason why the screen is covered.
class MessageRouter : public Object {
public:
    static MessageRouter& instance() {
        static MessageRouter* const router = make<MessageRouter>().detach();
        return *router;
    }

    MessageRouter() { heartbeat->on("change", this, &MessageRouter::updateCover); }

    void registerCallback(Command command, MessageHandler handler) {
        std::vector<MessageHandler>& receivers = pushReceivers[command];
        if (firstAlive(receivers))
            log("已经注册协议" + command.toString() + "回调函数.");
        receivers.push_back(std::move(handler));
    }

    void removeCallback(Command command, const Object* owner) {
        std::erase_if(pushReceivers[command],
                      [&](const MessageHandler& handler) { return handler.belongsTo(owner); });
    }

    // Returns some data even if there was no such request, because the server expects data with every
    // request.
    Value lastRequest(Command command) const {
        const auto found = lastRequestData.find(command);
        return found == lastRequestData.end() ? Value::object({{"a1", "1"}}) : found->second;
    }

    void send(Command command, Value data, MessageHandler sender, bool coversScreen) {
        lastRequestData[command] = data;
        PendingRequest request{command,           nextNumber(), std::move(data),
                               std::move(sender), coversScreen, hooks().isInBattle()};
        if (!isSigningInAgain || command.dest == LoginCmd::DEST)
            send(request);
        pendingRequests.push_back(std::move(request));
        updateCover();
    }

    // A request that can't be sent fails a moment later, so that the sender isn't called back before this
    // function returns.
    static void send(PendingRequest& pending) {
        Request request{.command = pending.command, .sn = pending.sn, .time = 0, .value = pending.data};
        const bool sent = SocketConnection::instance().send(request);
        pending.deadline = RealTime::now() + (sent ? REPLY_TIMEOUT_MILLISECONDS : 0);
    }

    bool isWaiting(Command command, const Object* sender) const {
        return std::any_of(
            pendingRequests.begin(), pendingRequests.end(), [&](const PendingRequest& request) {
                return request.command == command && !request.hasFailed && request.sender.belongsTo(sender);
            });
    }

    void receive(const Response& response) {
        // Ignore a second copy of a reply. Otherwise it would be passed on like a push, and its reward would
        // count twice.
        const std::pair key(response.command, response.sn);
        if (std::find(answeredRequests.begin(), answeredRequests.end(), key) != answeredRequests.end())
            return log("answered twice: " + response.command.toString());
        const auto found =
            std::find_if(pendingRequests.begin(), pendingRequests.end(), [&](const PendingRequest& request) {
                return request.command == response.command && request.sn == response.sn;
            });
        MessageHandler handler;
        Value data;
        if (found != pendingRequests.end()) {
            handler = found->sender;
            data = found->data;
            pendingRequests.erase(found);
            answeredRequests.push_back(key);
            if (answeredRequests.size() > MAX_REMEMBERED_REPLIES)
                answeredRequests.pop_front();
        }
        if (!handler)
            handler = firstAlive(pushReceivers[response.command]);
        if (handler)
            runGuarded([&] { handler(response.value, data, response.status == Response::SUCCEED); });
        else if (isStoringPushes && std::ranges::count(STORED_DESTS, response.command.dest) &&
                 storedPushes.size() < MAX_STORED_PUSHES)
            storedPushes.push_back(response);
        else
            log("未注册协议" + response.command.toString() + "回调函数");
        updateCover();
    }

    void storePushes() {
        isStoringPushes = true;
        storedPushes.clear();
    }

    void deliverStoredPushes() {
        isStoringPushes = false;
        for (const Response& push : std::exchange(storedPushes, {}))
            receive(push);
    }

    void failPendingRequests() {
        isSigningInAgain = false;
        heartbeat->onClose();
        failRequests([](const PendingRequest&) { return true; });
        std::erase_if(pendingRequests, [](const PendingRequest& request) { return request.hasFailed; });
    }

    void startHeartbeat() {
        heartbeat->start();
        // Send the requests that had to wait for the end of the sign-in.
        isSigningInAgain = false;
        for (PendingRequest& request : pendingRequests)
            if (request.deadline == NOT_SENT)
                send(request);
        updateCover();
    }

    void onConnect() {
        heartbeat->onConnect();
        isSigningInAgain = isReconnecting;
        setReconnecting(false);
    }

    void setReconnecting(bool isReconnectingNow) {
        isReconnecting = isReconnectingNow;
        // Clearing the screen may also have removed its cover, so show the cover again.
        if (isReconnectingNow)
            shownCoverText.clear();
        updateCover();
    }

private:
    // Returns the numbers from 1 to one below the largest integer, and then begins again with 1.
    int nextNumber() {
        if (++lastNumber == std::numeric_limits<int>::max())
            lastNumber = 1;
        return lastNumber;
    }

    static MessageHandler firstAlive(std::vector<MessageHandler>& receivers) {
        std::erase_if(receivers, [](const MessageHandler& handler) { return !handler.isAlive(); });
        return receivers.empty() ? MessageHandler() : receivers.front();
    }

    template <class Condition>
    void failRequests(Condition condition) {
        std::vector<PendingRequest> failed;
        for (PendingRequest& request : pendingRequests)
            if (!request.hasFailed && condition(request)) {
                request.hasFailed = true;
                failed.push_back(request);
            }
        for (const PendingRequest& request : failed)
            runGuarded([&] { request.sender({}, request.data, false); });
        updateCover();
    }

    void onTimeout() {
        const double now = RealTime::now();
        // The cover removes itself after this time, because no request may take longer. Count it as removed,
        // so that failRequests() shows it again if there is still a reason.
        if (!shownCoverText.empty() && coveredAt + REPLY_TIMEOUT_MILLISECONDS <= now) {
            hooks().hideBusy();
            shownCoverText.clear();
        }
        failRequests([now](const PendingRequest& request) { return request.deadline <= now; });
    }

    // Starts the timer for the request whose time ends first, or for the moment when the cover would remove
    // itself.
    void scheduleTimeout() {
        double next = shownCoverText.empty() ? std::numeric_limits<double>::max()
                                             : coveredAt + REPLY_TIMEOUT_MILLISECONDS;
        for (const PendingRequest& request : pendingRequests)
            if (!request.hasFailed)
                next = std::min(next, request.deadline);
        timeoutTimer->reset();
        if (next == std::numeric_limits<double>::max())
            return;
        timeoutTimer->setDelay(std::max(0.0, next - RealTime::now()));
        timeoutTimer->start();
    }

    // Covers the screen as long as there is a reason, with the text for the most important reason.
    void updateCover() {
        if (const std::string reason = reasonToCover(); reason != shownCoverText) {
            if (std::exchange(shownCoverText, reason).empty())
                coveredAt = RealTime::now();
            if (reason.empty())
                hooks().hideBusy();
            else
                hooks().showBusy(reason);
        }
        scheduleTimeout();
    }

    std::string reasonToCover() const {
        if (isReconnecting)
            return "relianjie";
        const bool isInBattle = hooks().isInBattle();
        const bool isReplyAwaited =
            std::any_of(pendingRequests.begin(), pendingRequests.end(), [&](const PendingRequest& request) {
                return request.coversScreen && !request.hasFailed && (request.isFromBattle || !isInBattle);
            });
        return isReplyAwaited || heartbeat->isOverdue() ? "lianjiezhong" : "";
    }

    std::map<Command, std::vector<MessageHandler>> pushReceivers;
    std::vector<PendingRequest> pendingRequests;
    std::map<Command, Value> lastRequestData;
    std::deque<std::pair<Command, int>> answeredRequests;
    std::vector<Response> storedPushes;
    bool isStoringPushes = false;
    int lastNumber = 0;
    Ref<Timer> timeoutTimer = make<Timer>(REPLY_TIMEOUT_MILLISECONDS, this, &MessageRouter::onTimeout, 1);
    const Ref<Heartbeat> heartbeat = make<Heartbeat>();
    std::string shownCoverText;
    double coveredAt = 0;
    bool isReconnecting = false;
    /// True from the new connection until the player is back in the game. During this time, the server may
    /// refuse the requests of the features, so they are only sent afterwards.
    bool isSigningInAgain = false;
};

}  // namespace

void SocketManager::registerCallback(Command command, MessageHandler handler) {
    MessageRouter::instance().registerCallback(command, std::move(handler));
}

void SocketManager::removeCallback(Command command, const Object* owner) {
    MessageRouter::instance().removeCallback(command, owner);
}

void SocketManager::sendMessage(Command command, Value data, MessageHandler sender, bool coversScreen) {
    MessageRouter::instance().send(command, std::move(data), std::move(sender), coversScreen);
}

Value SocketManager::lastRequest(Command command) {
    return MessageRouter::instance().lastRequest(command);
}

bool SocketManager::isWaiting(Command command, const Object* sender) {
    return MessageRouter::instance().isWaiting(command, sender);
}

void SocketManager::storePushes() {
    MessageRouter::instance().storePushes();
}

void SocketManager::deliverStoredPushes() {
    MessageRouter::instance().deliverStoredPushes();
}

void SocketManager::callback(const Response& response) {
    MessageRouter::instance().receive(response);
}

void SocketManager::onConnect() {
    MessageRouter::instance().onConnect();
}

void SocketManager::beginReconnection() {
    MessageRouter::instance().setReconnecting(true);
}

void SocketManager::endReconnection() {
    MessageRouter::instance().setReconnecting(false);
}

void SocketManager::failPendingRequests() {
    MessageRouter::instance().failPendingRequests();
}

void SocketManager::startHeartbeat() {
    MessageRouter::instance().startHeartbeat();
}

bool SocketManager::isConnectionDead() {
    return !SocketConnection::instance().isConnected() || _isHearBeat > 1;
}

}  // namespace game
