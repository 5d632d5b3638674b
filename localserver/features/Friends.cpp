// The requests about friends: finding, accepting and removing them, and challenging them to a friendly
// battle.
#include "localserver/people/Friends.h"

#include "engine/core/Chance.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/records/friendShip/FriendShipFriendVO.h"
#include "localserver/people/Invitations.h"

namespace localserver {

using Cmd = game::FriendShipCmd;
using Row = game::FriendShipFriendVO;

namespace {

constexpr int MOST_FRIENDS = 30, SUGGESTIONS = 8;
constexpr double THINKING_SECONDS = 2, VISIT_SECONDS = 150;
constexpr const char* FULL = "您的好友已满";
constexpr const char* NO_FRIEND = "对方不是您的好友";

People suggestionsFor(Player& player) {
    return {player.own("friends"), "suggestions"};
}

bool hasRoom(Player& player) {
    return friendList(player).size() < MOST_FRIENDS;
}

Value rowsOf(Server& server, Player& player, const People& people) {
    Value rows = Value::array();
    for (const int id : people.ids())
        if (const auto person = personById(server, id))
            rows.append(Value::object({{"user_id", id},
                                       {"nick_name", person->name},
                                       {"career_id", person->career},
                                       {"level", person->level},
                                       {"fight_var", person->power},
                                       {"online_state", person->isOnline ? Row::ONLINE : Row::OFFLINE},
                                       {"sex", person->sex},
                                       {"can_send", !giftedToday(server, player).has(id)},
                                       {"msg_id", id}}));
    return rows;
}

// Chooses new suggestions for the player. Real players come first.
Value suggest(Server& server, Player& player) {
    std::vector<int> ids;
    for (const Other& other : others())
        ids.push_back(other.id);
    std::ranges::shuffle(ids, chance());
    for (const Ref<Player>& real : server.players.all())
        if (real->isOnline() && real->id != player.id && !applicantsOf(*real).has(player.id))
            ids.insert(ids.begin(), real->id);
    People suggestions = suggestionsFor(player);
    suggestions.clear();
    for (const int id : ids)
        if (suggestions.size() < SUGGESTIONS && !friendList(player).has(id))
            suggestions.add(id);
    return rowsOf(server, player, suggestions);
}

Value info(Server& server, Player& player) {
    const People suggestions = suggestionsFor(player);
    return Value::object(
        {{"friend_list", rowsOf(server, player, friendList(player))},
         {"apply_list", rowsOf(server, player, applicantsOf(player))},
         {"invite_list",
          suggestions.size() > 0 ? rowsOf(server, player, suggestions) : suggest(server, player)},
         {"num_info", Value::object({{"cur_num", friendList(player).size()}, {"tol_num", MOST_FRIENDS}})}});
}

// Adds the friend to the player's list, but not the player to the friend's list.
void takeAsFriend(Server& server, Player& player, int id) {
    friendList(player).add(id);
    applicantsOf(player).remove(id);
    suggestionsFor(player).remove(id);
    server.players.save(player);
}

Value befriend(Server& server, Player& player, int id) {
    const Ref<Player> real = server.players.byId(id);
    if (!hasRoom(player))
        return result(0, FULL);
    if (real && !hasRoom(*real))
        return result(0, "对方的好友已满");
    takeAsFriend(server, player, id);
    if (real)
        takeAsFriend(server, *real, player.id);
    return result(1, "你们已经成为好友");
}

// Asks another player for his friendship. If he has already asked this player, they become friends at once. A
// simulated player accepts after two seconds.
Value apply(Server& server, Player& player, const std::optional<Person>& person) {
    if (!person)
        return result(0, "该玩家不存在");
    if (person->id == player.id)
        return result(0, "不能添加自己为好友");
    if (friendList(player).has(person->id))
        return result(0, "对方已经是您的好友");
    if (!hasRoom(player))
        return result(0, FULL);
    if (applicantsOf(player).has(person->id))
        return befriend(server, player, person->id);
    suggestionsFor(player).remove(person->id);
    if (person->real)
        addApplicant(server, *person->real, player.id);
    else
        player.later(THINKING_SECONDS, [&server, &player, id = person->id] { befriend(server, player, id); });
    return result(1, "好友申请已发送");
}

Value add(Server& server, Player& player, const Value& request) {
    return apply(server, player,
                 request.has("user_id") ? personById(server, request["user_id"].toInt())
                                        : personByName(server, request["user_name"].toText()));
}

Value addAll(Server& server, Player& player) {
    if (!hasRoom(player))
        return refused(FULL);
    for (const int id : suggestionsFor(player).ids())
        apply(server, player, personById(server, id));
    return Value::object({{"actionresult", result(1, "好友申请已全部发送")}});
}

Value decide(Server& server, Player& player, const Value& request) {
    const int id = request["user_id"].toInt();
    if (!applicantsOf(player).has(id))
        return result(0, "该申请已失效");
    if (request["proc_flag"].toInt() == Cmd::ACCEPT)
        return befriend(server, player, id);
    applicantsOf(player).remove(id);
    return result(1, "已拒绝对方的申请");
}

Value acceptAll(Server& server, Player& player) {
    if (applicantsOf(player).size() == 0)
        return refused("没有好友申请");
    for (const int id : applicantsOf(player).ids())
        befriend(server, player, id);
    const char* words = applicantsOf(player).size() == 0 ? "已全部同意" : "好友已满，部分申请未能同意";
    return Value::object({{"actionresult", result(1, words)}, {"friendinfo", info(server, player)}});
}

Value refuseAll(Server&, Player& player) {
    if (applicantsOf(player).size() == 0)
        return result(0, "没有好友申请");
    applicantsOf(player).clear();
    return result(1, "已全部拒绝");
}

Value part(Server& server, Player& player, const Value& request) {
    const int id = request["user_id"].toInt();
    if (!friendList(player).remove(id))
        return result(0, NO_FRIEND);
    if (const Ref<Player> real = server.players.byId(id)) {
        friendList(*real).remove(player.id);
        server.players.save(*real);
    }
    return result(1);
}

Value practise(Server& server, Player& player, const Value& request) {
    const auto person = personById(server, request["user_id"].toInt());
    if (!person || !friendList(player).has(person->id))
        return result(0, NO_FRIEND);
    return person->isOnline ? challenge(server, player, person->id) : result(0, "对方不在线");
}

Value cancel(Server& server, Player& player) {
    return withdrawChallenge(server, player) ? result(1) : result(0, "切磋邀请已失效");
}

}  // namespace

void friends(Server& server) {
    for (const auto& [cmd, handler] : {std::pair(Cmd::GET_INFO, &info),
                                       {Cmd::REFRESH_FRIEND, &suggest},
                                       {Cmd::BATCH_ACCEPT, &acceptAll},
                                       {Cmd::BATCH_REJECT, &refuseAll},
                                       {Cmd::BATCH_ADD, &addAll},
                                       {Cmd::CANCEL_INVITE, &cancel}})
        server.on(Cmd::DEST, cmd, std::bind_front(handler, std::ref(server)));
    for (const auto& [cmd, handler] : {std::pair(Cmd::FRIEND_PROC, &decide),
                                       {Cmd::ADD_FRIEND, &add},
                                       {Cmd::DEL_FRIEND, &part},
                                       {Cmd::INVITE_TRAIN, &practise}})
        server.on(Cmd::DEST, cmd, std::bind_front(handler, std::ref(server)));
    if (server.isLively())
        server.every(VISIT_SECONDS, [&server, turn = 0]() mutable {
            for (const Ref<Player>& player : server.players.all())
                if (player->isOnline())
                    visit(server, *player, turn);
            ++turn;
        });
}

}  // namespace localserver
