#include "game/net/SocketManager.h"

#include <limits>

#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/time/Timer.h"
#include "game/base/Hooks.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/Heartbeat.h"
#include "game/net/Response.h"
#include "game/net/SocketConnection.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/records/common/UserData.h"

namespace game {

int SocketManager::_isHearBeat = 0;
std::string SocketManager::_p_uid;
std::string SocketManager::_token;

namespace {

constexpr double PATIENCE = 20000;
constexpr std::size_t REMEMBERED_REPLIES = 32;
/// Loading an update may take long, and all pushes in that time are stored.
constexpr std::size_t MOST_NEWS = 1000;

using Answer = SocketManager::Answer;

std::string keyOf(int dest, int cmd) {
    return std::to_string(dest) + "-" + std::to_string(cmd);
}

struct Waiting {
    int dest, cmd, sn;
    Value data;
    Answer sender;
    bool covers;
    /// A request from before the battle must not cover the board.
    bool isFromBattle;
    double deadline;
    // The sender was already told that there is no reply. If the reply comes late, the sender still receives
    // it.
    bool givenUp = false;
};

/// All requests that wait for a reply, all receivers of pushes, and the reason why the screen is covered.
class Conversation : public Object {
public:
    static Conversation& instance() {
        static Conversation* const one = make<Conversation>().detach();
        return *one;
    }

    Conversation() { heart->on("change", this, &Conversation::cover); }

    void registerCallback(int dest, int cmd, Answer answer) {
        std::vector<Answer>& registered = callbacks[{dest, cmd}];
        if (firstAlive(registered))
            log("已经注册协议" + keyOf(dest, cmd) + "回调函数.");
        registered.push_back(std::move(answer));
    }

    void removeCallback(int dest, int cmd, const Object* owner) {
        std::erase_if(callbacks[{dest, cmd}], [&](const Answer& answer) { return answer.belongsTo(owner); });
    }

    // The server expects some data with every request.
    Value lastRequest(int dest, int cmd) const {
        const auto found = asked.find({dest, cmd});
        return found == asked.end() ? Value::object({{"a1", "1"}}) : found->second;
    }

    void send(int dest, int cmd, Value data, Answer sender, bool covers) {
        asked[{dest, cmd}] = data;
        Request request{.dest = dest, .cmd = cmd, .sn = nextNumber(), .time = 0, .value = data};
        const bool sent = SocketConnection::instance().send(request);
        // A request that can't be sent fails in the next turn of the program, so that the sender isn't called
        // back before this function returns.
        waiting.push_back({dest, cmd, request.sn, std::move(data), std::move(sender), covers,
                           hooks().isInBattle(), RealTime::now() + (sent ? PATIENCE : 0)});
        cover();
    }

    bool isWaiting(int dest, int cmd, const Object* sender) const {
        return std::any_of(waiting.begin(), waiting.end(), [&](const Waiting& one) {
            return one.dest == dest && one.cmd == cmd && !one.givenUp && one.sender.belongsTo(sender);
        });
    }

    void receive(const Response& response) {
        // Ignore a second copy of a reply. Otherwise it would be passed on like a push, and its reward would
        // count twice.
        const std::array key{response.dest, response.cmd, response.sn};
        if (std::find(answered.begin(), answered.end(), key) != answered.end())
            return log("answered twice: " + keyOf(response.dest, response.cmd));
        const auto found = std::find_if(waiting.begin(), waiting.end(), [&](const Waiting& one) {
            return one.dest == response.dest && one.cmd == response.cmd && one.sn == response.sn;
        });
        Answer answer;
        Value data;
        if (found != waiting.end()) {
            answer = found->sender;
            data = found->data;
            waiting.erase(found);
            answered.push_back(key);
            if (answered.size() > REMEMBERED_REPLIES)
                answered.pop_front();
        }
        if (!answer)
            answer = firstAlive(callbacks[{response.dest, response.cmd}]);
        if (answer)
            guarded([&] { answer(response.value, data); });
        else if (keepsNews && response.dest == SceneCmd::PUSH_DEST && news.size() < MOST_NEWS)
            news.push_back(response);
        else
            log("未注册协议" + keyOf(response.dest, response.cmd) + "回调函数");
        cover();
    }

    void keepNews() {
        keepsNews = true;
        news.clear();
    }

    void tellNews() {
        keepsNews = false;
        for (const Response& one : std::exchange(news, {}))
            receive(one);
    }

    void failAll() {
        heart->onClose();
        fail([](const Waiting&) { return true; });
        std::erase_if(waiting, [](const Waiting& one) { return one.givenUp; });
    }

    void startHeartbeat(bool isInGame) { heart->start(isInGame); }

    void beginLine() {
        heart->onConnect();
        setReconnecting(false);
    }

    void setReconnecting(bool now) {
        reconnecting = now;
        // Clearing the screen may also have removed its cover, so show the cover again.
        if (now)
            shownReason.clear();
        cover();
    }

private:
    // Returns the numbers from 1 to one below the largest integer, and then begins again with 1.
    int nextNumber() {
        if (++lastNumber == std::numeric_limits<int>::max())
            lastNumber = 1;
        return lastNumber;
    }

    static Answer firstAlive(std::vector<Answer>& registered) {
        std::erase_if(registered, [](const Answer& answer) { return !answer.isAlive(); });
        return registered.empty() ? Answer() : registered.front();
    }

    template <class Condition>
    void fail(Condition condition) {
        std::vector<Waiting> failed;
        for (Waiting& one : waiting)
            if (!one.givenUp && condition(one)) {
                one.givenUp = true;
                failed.push_back(one);
            }
        for (const Waiting& one : failed)
            guarded([&] { one.sender({}, one.data); });
        cover();
    }

    void onTime() {
        const double now = RealTime::now();
        // The cover removes itself after this time, because no request may take longer. Show it again if
        // there is still a reason.
        if (!shownReason.empty() && coveredAt + PATIENCE <= now) {
            hooks().hideBusy();
            shownReason.clear();
        }
        fail([now](const Waiting& one) { return one.deadline <= now; });
    }

    // Starts the timer for the request whose time ends first, or for the moment when the cover would remove
    // itself.
    void watch() {
        double next = shownReason.empty() ? std::numeric_limits<double>::max() : coveredAt + PATIENCE;
        for (const Waiting& one : waiting)
            if (!one.givenUp)
                next = std::min(next, one.deadline);
        patience->reset();
        if (next == std::numeric_limits<double>::max())
            return;
        patience->setDelay(std::max(0.0, next - RealTime::now()));
        patience->start();
    }

    // Covers the screen as long as there is a reason, with the text for the most important reason.
    void cover() {
        if (const std::string reason = reasonToCover(); reason != shownReason) {
            if (std::exchange(shownReason, reason).empty())
                coveredAt = RealTime::now();
            if (reason.empty())
                hooks().hideBusy();
            else
                hooks().showBusy(reason);
        }
        watch();
    }

    std::string reasonToCover() const {
        if (reconnecting)
            return "relianjie";
        const bool isInBattle = hooks().isInBattle();
        const bool isAsked = std::any_of(waiting.begin(), waiting.end(), [&](const Waiting& one) {
            return one.covers && !one.givenUp && (one.isFromBattle || !isInBattle);
        });
        return isAsked || heart->isOverdue() ? "lianjiezhong" : "";
    }

    std::map<std::pair<int, int>, std::vector<Answer>> callbacks;
    std::vector<Waiting> waiting;
    std::map<std::pair<int, int>, Value> asked;
    std::deque<std::array<int, 3>> answered;
    std::vector<Response> news;
    bool keepsNews = false;
    int lastNumber = 0;
    Ref<Timer> patience = make<Timer>(PATIENCE, this, &Conversation::onTime, 1);
    const Ref<Heartbeat> heart = make<Heartbeat>();
    std::string shownReason;
    double coveredAt = 0;
    bool reconnecting = false;
};

}  // namespace

void SocketManager::registerCallback(int dest, int cmd, Answer answer) {
    Conversation::instance().registerCallback(dest, cmd, std::move(answer));
}

void SocketManager::removeCallback(int dest, int cmd, const Object* owner) {
    Conversation::instance().removeCallback(dest, cmd, owner);
}

void SocketManager::sendMessage(int dest, int cmd, Value data, Answer sender, bool covers) {
    Conversation::instance().send(dest, cmd, std::move(data), std::move(sender), covers);
}

Value SocketManager::lastRequest(int dest, int cmd) {
    return Conversation::instance().lastRequest(dest, cmd);
}

bool SocketManager::isWaiting(int dest, int cmd, const Object* sender) {
    return Conversation::instance().isWaiting(dest, cmd, sender);
}

void SocketManager::keepNews() {
    Conversation::instance().keepNews();
}

void SocketManager::tellKeptNews() {
    Conversation::instance().tellNews();
}

void SocketManager::callback(const Response& response) {
    Conversation::instance().receive(response);
}

void SocketManager::onConnect() {
    Conversation::instance().beginLine();
}

void SocketManager::endReconnection() {
    Conversation::instance().setReconnecting(false);
}

void SocketManager::failPending() {
    Conversation::instance().failAll();
}

void SocketManager::startHeartbeat(bool isInGame) {
    Conversation::instance().startHeartbeat(isInGame);
}

void SocketManager::reConnectAction() {
    constexpr int IN_DUNGEON_ROOM = 1;
    UserData& player = *DataManager::userData;
    const bool signedIn = player.id != 0;
    // The new player's guide can't be continued in the middle.
    if (signedIn && player.isBeingTaught())
        return hooks().exitGame(6);
    if (hooks().isInBattle()) {
        hooks().closeBattle();
        DataManager::reConectFight_flag = 1;
        log("战斗中 心跳停了！是否重连战斗：1");
    } else {
        log("正常游戏中 心跳停了！");
    }
    if (const int room = std::exchange(player.room_flag, 0))
        ModuleManager::tell(room == IN_DUNGEON_ROOM ? "copy" : "arena", "CloseRoom");
    gameEvents().dispatch("ConnectionLost");
    ModuleManager::closeAllModule();
    hooks().clearScreen();
    Conversation::instance().setReconnecting(true);
}

}  // namespace game
