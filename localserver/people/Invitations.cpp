#include "localserver/people/Invitations.h"

#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/net/cmd/SettingCmd.h"
#include "game/records/friendShip/FriendInviteVO.h"
#include "game/records/room/RoomInviteVO.h"
#include "localserver/Calendar.h"
#include "localserver/battle/Battle.h"
#include "localserver/people/PersonSet.h"
#include "localserver/rooms/Rooms.h"

namespace localserver {

using game::CopyCmd;
using game::FriendInviteVO;
using game::RoomInviteVO;
using game::SettingCmd;

namespace {

constexpr double INVITED_THINKING_SECONDS = 1.5;
// Simulated players whose id can be divided by this number decline all invitations.
constexpr int DECLINING_ID_DIVISOR = 5;
/// The pause between two invitations of the same kind from one sender to the same player.
constexpr int SECONDS_BETWEEN_INVITATIONS = 10;

Value makeInvitation(int id, const std::string& name, int sex, int level, int career) {
    return {{"userId", id},   {"userName", name}, {"sex", sex},
            {"level", level}, {"career", career}, {"roomCode", RoomInviteVO::GUILD}};
}

void deliverSparInvitation(Server& server, int receiver, Value invitation) {
    // The client does not show this invitation while its player is in a room, so the sender would wait for an
    // answer that never comes.
    refuseIf(Rooms::of(server).roomOf(receiver), "对方正在房间里，现在不能切磋");
    invitation.set("roomCode", RoomInviteVO::SPAR);
    sendInvitation(server, receiver, invitation);
    server.players.byId(receiver)->own("challenges").set(invitation["userId"].toText(), true);
}

// Returns a key for the sender and the kind of an invitation: guild, friendly battle or room. All rooms count
// as one kind.
std::string invitationKey(int sender, int roomCode) {
    const bool isToRoom = roomCode != RoomInviteVO::GUILD && roomCode != RoomInviteVO::SPAR;
    return std::to_string(sender) + "|" + (isToRoom ? "room" : std::to_string(roomCode));
}

/// Returns the invitations that came less than SECONDS_BETWEEN_INVITATIONS ago: for each invitationKey(), the
/// time at which the invitation came.
Value recentInvitations(const Server& server, Player& receiver) {
    Value recent = Value::object();
    for (const auto& [key, sentAt] : receiver.own("invitations")["open"].members())
        if (const int age = secondsNow(server) - sentAt.toInt();
            age >= 0 && age < SECONDS_BETWEEN_INVITATIONS)
            recent.set(key, sentAt);
    receiver.own("invitations").set("open", recent);
    return recent;
}

// Tells a player's client what has happened to an invitation to a friendly battle. `status` is a constant of
// FriendInviteVO.
void pushSparStatus(Player& player, int otherId, int status) {
    player.push(game::FriendShipCmd::INVITE_ACTION, {{"user_id", otherId}, {"status", status}});
}

// Deletes an invitation to a friendly battle that the player has received. Returns false if there is no such
// invitation any more.
bool deleteReceivedInvitation(Player& player, int senderId) {
    Value receivedInvitations = player.own("challenges");
    const bool wasOpen = receivedInvitations.has(std::to_string(senderId));
    receivedInvitations.remove(std::to_string(senderId));
    return wasOpen;
}

// Deletes an invitation to a friendly battle that the player has received, and removes it from his screen, so
// that he cannot accept it any more.
void removeFromReceiversScreen(Player& player, int senderId) {
    if (!deleteReceivedInvitation(player, senderId))
        return;
    player.own("invitations")["open"].remove(invitationKey(senderId, RoomInviteVO::SPAR));
    pushSparStatus(player, senderId, FriendInviteVO::WITHDRAWN);
}

// Deletes the invitation that the player has answered. After an answer, his screen is free, so the next
// invitation may come without a pause. Returns false if the answered invitation is not valid any more.
bool deleteAnsweredInvitation(Player& player, int senderId) {
    clearRecentInvitations(player);
    return deleteReceivedInvitation(player, senderId);
}

// Returns the id of the person whom the player has invited to a friendly battle, or 0.
int sparReceiverOf(Player& sender) {
    return sender.own("spar")["with"].toInt();
}

void reportSparAnswer(Player& sender, int status) {
    pushSparStatus(sender, sparReceiverOf(sender), status);
    sender.own("spar").remove("with");
}

// Withdraws the invitation that the player has sent, because he now begins another battle.
void endSentInvitation(Server& server, Player& player) {
    const int receiverId = sparReceiverOf(player);
    if (withdrawSparInvitation(server, player))
        pushSparStatus(player, receiverId, FriendInviteVO::ENDED);
}

bool isFreeToFight(Server& server, Player& player) {
    return player.isOnline() && !Rooms::of(server).roomOf(player.id) && Battle::canFight(player);
}

// If both players play their cards themselves, the rules of the arena apply: the players can chat, and
// neither can speed up the battle.
void startSpar(Server& server, Fighter sender, Fighter receiver) {
    const bool isOnePlayedByServer = sender.isAbsent || receiver.id < 0;
    Battle::start(server, {.key = isOnePlayedByServer ? "BTFRIEND" : "BTROOM",
                           .attackers = {std::move(sender)},
                           .defenders = {std::move(receiver)}});
}

void acceptSpar(Server& server, Player& player, int senderId) {
    Battle::refuseUnlessReady(player);
    refuseIf(!deleteAnsweredInvitation(player, senderId), "切磋邀请已失效");
    endSentInvitation(server, player);
    if (const Ref<Player> sender = server.players.byId(senderId)) {
        // If the sender is busy or offline, the server plays for him.
        const bool canFight = isFreeToFight(server, *sender);
        startSpar(server, canFight ? fighterOf(*sender) : asAbsent(fighterOf(*sender)), fighterOf(player));
        reportSparAnswer(*sender, FriendInviteVO::ENDED);
    } else if (const SimulatedPlayer* simulated = simulatedPlayerById(senderId)) {
        startSpar(server, fighterOf(player), simulatedFighter(*simulated));
    }
}

void rejectSpar(Server& server, Player& player, int senderId) {
    refuseIf(!deleteAnsweredInvitation(player, senderId), "切磋邀请已失效");
    if (const Ref<Player> sender = server.players.byId(senderId))
        reportSparAnswer(*sender, FriendInviteVO::REFUSED);
}

void answerAsSimulatedPlayer(const SimulatedPlayer& simulated, Server& server, Player& sender) {
    if (sparReceiverOf(sender) != simulated.id)
        return;
    if (!declinesInvitations(simulated) && isFreeToFight(server, sender)) {
        removeFromReceiversScreen(sender, simulated.id);
        startSpar(server, fighterOf(sender), simulatedFighter(simulated));
    }
    reportSparAnswer(sender,
                     declinesInvitations(simulated) ? FriendInviteVO::REFUSED : FriendInviteVO::ENDED);
}

// Called when a player enters the game. Withdraws the invitation that he sent before he lost the connection,
// and shows him the invitations of other players again.
void restoreSparInvitations(Server& server, Player& player) {
    clearRecentInvitations(player);
    withdrawSparInvitation(server, player);
    for (const Ref<Player>& sender : server.players.all())
        if (sender->isOnline() && sparReceiverOf(*sender) == player.id)
            tryTo([&] { deliverSparInvitation(server, player.id, invitationFrom(*sender)); });
}

}  // namespace

Value invitationFrom(const Player& player) {
    return makeInvitation(player.id, player.name(), player.number("sex"), player.number("level"),
                          player.number("career_id"));
}

Value invitationFrom(const SimulatedPlayer& sender) {
    return makeInvitation(sender.id, sender.name, sender.sex, sender.level, sender.career);
}

bool declinesInvitations(const SimulatedPlayer& simulated) {
    return simulated.id % DECLINING_ID_DIVISOR == 0;
}

void sendInvitation(Server& server, int receiver, const Value& invitation) {
    const Ref<Player> player = server.players.byId(receiver);
    refuseIf(!player || !player->isOnline(), "对方不在线");
    refuseIf(player->own("setting")["invite_flag"].toInt() == SettingCmd::FROM_FRIENDS &&
                 !friendList(*player).has(invitation["userId"].toInt()),
             "对方拒绝陌生人邀请");
    // An invitation interrupts the receiver, so the same sender has to wait before he can send another one.
    const std::string key = invitationKey(invitation["userId"].toInt(), invitation["roomCode"].toInt());
    Value recent = recentInvitations(server, *player);
    refuseIf(recent.has(key), "您刚刚邀请过对方，请稍后再试");
    recent.set(key, secondsNow(server));
    player->push(CopyCmd::INVITE_ACTION, invitation);
}

void clearRecentInvitations(Player& receiver) {
    receiver.own("invitations").remove("open");
}

Value inviteToSpar(Server& server, Player& sender, int receiver) {
    Battle::refuseUnlessReady(sender);
    refuseIf(receiver == sender.id, "不能和自己切磋");
    if (sparReceiverOf(sender) == receiver)
        return result(1, "切磋邀请已发出");
    if (const SimulatedPlayer* simulated = simulatedPlayerById(receiver))
        sender.callLater(INVITED_THINKING_SECONDS, [&server, &sender, simulated] {
            answerAsSimulatedPlayer(*simulated, server, sender);
        });
    else
        deliverSparInvitation(server, receiver, invitationFrom(sender));
    withdrawSparInvitation(server, sender);
    sender.own("spar").set("with", receiver);
    return result(1, "切磋邀请已发出");
}

void inviteToSpar(Server& server, const SimulatedPlayer& sender, Player& receiver) {
    tryTo([&] { deliverSparInvitation(server, receiver.id, invitationFrom(sender)); });
}

bool withdrawSparInvitation(Server& server, Player& sender) {
    const int receiverId = sparReceiverOf(sender);
    sender.own("spar").remove("with");
    if (const Ref<Player> receiver = server.players.byId(receiverId))
        removeFromReceiversScreen(*receiver, sender.id);
    return receiverId != 0;
}

void spars(Server& server) {
    server.on(CopyCmd::ACCEPT_SPAR, acceptSpar, "user_id");
    server.on(CopyCmd::REJECT_SPAR, rejectSpar, "user_id");
    server.on.onEnter([&server](Player& player) { restoreSparInvitations(server, player); });
}

}  // namespace localserver
