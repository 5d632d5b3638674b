#include "localserver/Server.h"

#include <ctime>

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/core/Mistakes.h"
#include "engine/io/Xml.h"
#include "engine/text/Characters.h"
#include "game/manager/DataManager.h"
#include "game/net/Response.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/MailCmd.h"
#include "game/net/cmd/MapCmd.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "game/net/cmd/NoticeBoardCmd.h"
#include "game/net/cmd/ProvisionsCmd.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "game/net/cmd/RoleCmd.h"
#include "game/net/cmd/RoomCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "localserver/Buildings.h"
#include "localserver/Calendar.h"

namespace localserver {

namespace {

constexpr std::size_t MAX_KEPT_REQUESTS = 1000;
constexpr double SECONDS_BETWEEN_SAVES = 3;
// While more clients than this are connected without a player, the server disconnects the oldest of them. A
// real client signs in after a moment.
constexpr std::ptrdiff_t MAX_CONNECTIONS_BEFORE_SIGN_IN = 200;

// Returns whether all fields of a request are readable texts. Features show some of them to other players.
bool isReadable(const Value& request) {
    return std::ranges::all_of(request.members(),
                               [](const auto& member) { return isReadableText(member.second.toText()); });
}

// Returns whether the server refuses this request while the players' file can't be written. It never refuses
// the requests that a player needs to enter the game or to leave a battle.
bool canBeRefusedIfSavingFails(game::Command command) {
    using namespace game;
    constexpr Command NEVER_REFUSED_REQUESTS[] = {
        // The client sends these between the login and the city, or when the player opens the campaign.
        LoginCmd::ENTER_GAME,
        CardSetCmd::INIT_CARD,
        CardSetCmd::OPEN_CARD,
        CardSetCmd::OPEN_KIT_LIST,
        CardSetCmd::OPEN_TEAR_PACKAGE,
        CardSetCmd::GET_LOTTERY_INFO,
        RoleCmd::OPEN_USER_BAG_ITEM,
        SmithyCmd::BUY_BOX_CONSUME,
        MapCmd::OPEN_WORLD_MAP,
        MapCmd::OPEN_MAP,
        MailCmd::GET_MAIL_LIST,
        RankArenaCmd::LOAD_DEFIANT,
        RankArenaCmd::BATTLEFIEID_SEE,
        NoticeBoardCmd::GET_NOTICE,
        FriendShipCmd::GET_INFO,
        FriendShipCmd::GET_FB_INFO,
        MotorcadeCmd::OPEN_TRADE,
        ProvisionsCmd::GET_ARMY_PAY_LIST,
        // The client sends these to return to the room of an interrupted battle, and to leave it.
        {CopyCmd::DEST, RoomCmd::OPEN_HALL},
        {CopyCmd::DEST, RoomCmd::JOIN},
        {CopyCmd::DEST, RoomCmd::LEAVE},
        CopyCmd::JOIN_CANGB,
        {CopyCmd::DEST, RoomCmd::INVITE_LIST},
        {ArenaCmd::DEST, RoomCmd::OPEN_HALL},
        {ArenaCmd::DEST, RoomCmd::JOIN},
        {ArenaCmd::DEST, RoomCmd::LEAVE},
        ArenaCmd::ARENA_RANK_SHOW,
    };
    return command.dest != BattleCmd::DEST &&
           std::ranges::find(NEVER_REFUSED_REQUESTS, command) == std::end(NEVER_REFUSED_REQUESTS);
}

// Loads the tables of cards, items and so on. A client in the same program may have loaded them already.
void loadTables() {
    if (!game::DataManager::cardMap.empty())
        return;
    game::DataManager::initialize(game::DataManager::shippedTable);
}

}  // namespace

void Switches::setTimeOfDay(int minutes) {
    const auto now = static_cast<std::time_t>(RealTime::unixSeconds());
    std::tm time{};
    localtime_r(&now, &time);
    time.tm_hour = 0;
    time.tm_min = minutes;
    time.tm_sec = 0;
    // Whether there is summer time at the new time of day may differ from now.
    time.tm_isdst = -1;
    clockShiftSeconds = std::difftime(std::mktime(&time), now);
}

RequestFault Switches::takeFault(game::Command command) {
    if (nextFault == RequestFault::None && faultOf)
        return faultOf(command);
    return std::exchange(nextFault, RequestFault::None);
}

Server::Server(const Options& options)
    : web(TcpClient::context(), options.webPort),
      players(options.file),
      hasActiveSimulatedPlayers_(options.hasActiveSimulatedPlayers),
      keepsHistory(options.keepsHistory),
      port_(options.port) {
    setOpen(true);
    loadTables();
    addFeatures(*this);
    callEvery(SECONDS_BETWEEN_SAVES, [this] { players.saveChanged(); });
}

int Server::minutesOfDay() const {
    return secondOfDay(*this) / 60;
}

std::string Server::timeOfDay() const {
    char text[16];
    std::snprintf(text, sizeof text, "%02d:%02d", minutesOfDay() / 60 % 24, minutesOfDay() % 60);
    return text;
}

void Server::onAccept(Event& event) {
    std::erase_if(sessions, [](const auto& session) { return session->isDisposed(); });
    sessions.push_back(make<Session>(*this, event.data.as<TcpClient>()));
    const auto hasNotSignedIn = [](const Ref<Session>& session) { return !session->player(); };
    if (std::ranges::count_if(sessions, hasNotSignedIn) > MAX_CONNECTIONS_BEFORE_SIGN_IN)
        (*std::ranges::find_if(sessions, hasNotSignedIn))->dispose();
}

Value Server::handleRequest(Session& session, game::Command command, const Value& request, int& status) {
    recordRequest(command, request);
    const bool isHeartbeat = request.isText();
    if (!isHeartbeat && switches.nextStatus) {
        status = std::exchange(switches.nextStatus, 0);
        return {};
    }
    if (!isHeartbeat && !switches.nextRefusal.empty())
        return refusalReply(std::exchange(switches.nextRefusal, ""));
    if (!isReadable(request))
        return refusalReply("含有不能使用的字符");
    if (command == game::LoginCmd::VERIFY_SOCKET)
        return signIn(session, request);
    const Handlers::Handler* handler = on.find(command);
    const Ref<Player> player(session.player());
    const bool canSendRequests = player && (command.dest == game::LoginCmd::DEST || !player->name().empty());
    if (!handler || !canSendRequests) {
        if (canSendRequests)
            reportMistake("No feature of the local server answers " + command.toString() +
                          ", see Features.cpp");
        else
            log("This session may not send " + command.toString());
        status = canSendRequests ? game::Response::NO_RESULTED : game::Response::NO_RIGHT;
        return {};
    }
    if (const int level = requiredLevelOf(command); player->number("level") < level)
        return refusalReply(std::to_string(level) + "级后开放");
    const bool mustBeSaved = !isHeartbeat && canBeRefusedIfSavingFails(command);
    if (mustBeSaved && !players.canSave())
        return refusalReply("服务器暂时无法存档，请稍后再试");
    const Value reply = (*handler)(*player, request);
    players.markUnsaved(*player);
    if (!players.saveChanged() && mustBeSaved)
        return refusalReply("操作已完成，但服务器暂时无法存档，稍后会自动补存");
    return reply;
}

// A connection belongs to one player until it is closed. So this also refuses a second login on the same
// connection.
Value Server::signIn(Session& session, const Value& request) {
    const std::string account = request["p_uid"].toText();
    if (session.player() || players.isDamaged(account) ||
        request["token"].toText() != players.tokenOf(account))
        return result(0, "请重新登录");
    session.setPlayer(players.findOrCreate(account));
    return result(1);
}

void Server::recordRequest(game::Command command, const Value& request) {
    if (!keepsHistory || request.isText())
        return;
    receivedRequests_.push_back({command, request});
    if (receivedRequests_.size() > MAX_KEPT_REQUESTS)
        receivedRequests_.pop_front();
}

Value Server::lastRequest(game::Command command) const {
    const auto found = std::find_if(receivedRequests_.rbegin(), receivedRequests_.rend(),
                                    [&](const ReceivedRequest& one) { return one.command == command; });
    return found == receivedRequests_.rend() ? Value() : found->data;
}

void Server::pushToAll(game::Command command, const Value& value) {
    for (const Ref<Player>& player : std::vector(players.all()))
        player->push(command, value);
}

void Server::sendBytesToAll(const Bytes& bytes) {
    for (const Ref<Session>& session : sessions)
        session->send(bytes);
}

void Server::dropConnections() {
    for (const Ref<Session>& session : std::exchange(sessions, {}))
        session->dispose();
}

void Server::setOpen(bool open) {
    if (listener)
        listener->dispose();
    dropConnections();
    if (!open)
        return;
    listener = make<TcpListener>(port_);
    listener->on("accept", this, &Server::onAccept);
    port_ = listener->port();
}

void Server::onDispose() {
    dropConnections();
    players.saveChanged();
    for (const Ref<Timer>& timer : timers)
        timer->dispose();
    listener->dispose();
    Object::onDispose();
}

}  // namespace localserver
