// The requests about friends: finding, accepting and removing them, and challenging them to a friendly
// battle.
#include "localserver/people/Friends.h"

#include "engine/core/RandomGenerator.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/records/friendShip/FriendShipFriendVO.h"
#include "localserver/people/Invitations.h"

namespace localserver {

using game::FriendShipCmd;
using Row = game::FriendShipFriendVO;

namespace {

// Works on three sets of ids for each real player: friends, applicants and suggestions. A request
// to a real player puts the sender among that player's applicants, and accepting it leads to
// makeFriends. A request to a simulated player gets there through a timer. A friendship between
// real players is stored on both sides, so both lists have to change together. A refusal ends the
// current step, and the loops over several people wrap each step in tryTo, so that one refusal
// doesn't stop the others.
constexpr int MAX_FRIENDS = 30, MAX_SUGGESTIONS = 8;
constexpr double FRIEND_ANSWER_DELAY_SECONDS = 2, CONTACT_INTERVAL_SECONDS = 150;
constexpr const char* FRIEND_LIST_FULL_MESSAGE = "您的好友已满";
constexpr const char* NOT_A_FRIEND_MESSAGE = "对方不是您的好友";

PersonSet suggestionsFor(Player& player) {
    return {player.own("friends"), "suggestions"};
}

// Looks at this player's list only, and open requests don't count. addToFriendList doesn't check
// the limit itself, so its callers must ask here first.
bool canAddFriend(Player& player) {
    return friendList(player).size() < MAX_FRIENDS;
}

// Skips ids for which no person is found, so there can be fewer rows than ids. `can_send` depends
// on the gifts of the player who reads the list, not on those of the person in the row.
Value personRows(Server& server, Player& player, const PersonSet& people) {
    Value rows = Value::array();
    for (const int id : people.ids())
        if (const auto person = personById(server, id))
            rows.append({{"user_id", id},
                         {"nick_name", person->name},
                         {"career_id", person->career},
                         {"level", person->level},
                         {"fight_var", person->power},
                         {"online_state", person->isOnline ? Row::ONLINE : Row::OFFLINE},
                         {"sex", person->sex},
                         {"can_send", !staminaReceiversToday(server, player).has(id)},
                         {"msg_id", id}});
    return rows;
}

// Chooses new suggestions for the player among the people who are online. Real players come first.
Value refreshSuggestions(Server& server, Player& player) {
    std::vector<int> ids;
    for (const SimulatedPlayer& simulatedPlayer : simulatedPlayers())
        if (personById(server, simulatedPlayer.id)->isOnline)
            ids.push_back(simulatedPlayer.id);
    // Shuffle before the real players are put in front. Otherwise, they would lose their priority.
    std::ranges::shuffle(ids, randomGenerator());
    // Leaves out real players who already have an open request from this player. Friends are
    // filtered out below.
    for (const Ref<Player>& realPlayer : server.players.all())
        if (realPlayer->isOnline() && realPlayer->id != player.id &&
            !applicantsOf(*realPlayer).has(player.id))
            ids.insert(ids.begin(), realPlayer->id);
    PersonSet suggestions = suggestionsFor(player);
    suggestions.clear();
    // Friends are skipped without using up a place. With three real players online, one of them a
    // friend, two real players and up to six simulated ones are suggested.
    for (const int id : ids)
        if (suggestions.size() < MAX_SUGGESTIONS && !friendList(player).has(id))
            suggestions.add(id);
    return personRows(server, player, suggestions);
}

Value friendsReply(Server& server, Player& player) {
    // Stored suggestions stay the same from one reply to the next. They are chosen anew only when
    // the set is empty, for example after requests to all of them.
    const PersonSet suggestions = suggestionsFor(player);
    return Value::object({{"friend_list", personRows(server, player, friendList(player))},
                          {"apply_list", personRows(server, player, applicantsOf(player))},
                          {"invite_list", suggestions.size() > 0 ? personRows(server, player, suggestions)
                                                                 : refreshSuggestions(server, player)},
                          {"num_info", {{"cur_num", friendList(player).size()}, {"tol_num", MAX_FRIENDS}}}});
}

// Adds the friend to the player's list, but not the player to the friend's list. Also removes the friend from
// the player's applicants and suggestions, and saves the player.
void addToFriendList(Server& server, Player& player, int id) {
    friendList(player).add(id);
    // acceptAllApplicants takes the applicants who remain as those who could not be accepted, so a
    // new friend must leave this set.
    applicantsOf(player).remove(id);
    suggestionsFor(player).remove(id);
    server.players.save(player);
}

Value makeFriends(Server& server, Player& player, int id) {
    const Ref<Player> realFriend = server.players.byId(id);
    // Check both limits before changing either list. Otherwise, a refusal could leave a friendship
    // that only one side knows. For a simulated friend, `realFriend` is null and only the player's
    // list changes.
    refuseIf(!canAddFriend(player), FRIEND_LIST_FULL_MESSAGE);
    refuseIf(realFriend && !canAddFriend(*realFriend), "对方的好友已满");
    addToFriendList(server, player, id);
    if (realFriend)
        addToFriendList(server, *realFriend, player.id);
    return result(1, "你们已经成为好友");
}

// Sends a request for friendship to another person. If that person has already sent one to this player, they
// become friends at once. A simulated player accepts after two seconds.
Value requestFriendship(Server& server, Player& player, const std::optional<Person>& person) {
    // This check must come first, because the next ones read the person.
    refuseIf(!person, "该玩家不存在");
    refuseIf(person->id == player.id, "不能添加自己为好友");
    refuseIf(friendList(player).has(person->id), "对方已经是您的好友");
    refuseIf(!canAddFriend(player), FRIEND_LIST_FULL_MESSAGE);
    if (applicantsOf(player).has(person->id))
        return makeFriends(server, player, person->id);
    // The suggestion disappears when the request is sent, not when it is answered.
    suggestionsFor(player).remove(person->id);
    if (person->realPlayer)
        addApplicant(server, *person->realPlayer, player.id);
    else
        player.callLater(FRIEND_ANSWER_DELAY_SECONDS, [&server, &player, id = person->id] {
            // The limit is checked again after the delay. With 29 friends, two quick requests to
            // simulated players both pass the check above, but the second friendship is refused
            // here. No request is waiting for that refusal, so tryTo absorbs it.
            tryTo([&] { makeFriends(server, player, id); });
        });
    return result(1, "好友申请已发送");
}

// An id takes precedence over a name. If nobody is found, requestFriendship refuses.
Value addFriend(Server& server, Player& player, const Value& request) {
    return requestFriendship(server, player,
                             request.has("user_id") ? personById(server, request["user_id"].toInt())
                                                    : personByName(server, request["user_name"].toText()));
}

Value addAllSuggested(Server& server, Player& player) {
    refuseIf(!canAddFriend(player), FRIEND_LIST_FULL_MESSAGE);
    // requestFriendship removes people from the suggestions during this loop, so ids() must give a
    // list that doesn't change with the set.
    for (const int id : suggestionsFor(player).ids())
        tryTo([&] { requestFriendship(server, player, personById(server, id)); });
    return {{"actionresult", result(1, "好友申请已全部发送")}};
}

Value answerApplicant(Server& server, Player& player, const Value& request) {
    const int id = request["user_id"].toInt();
    refuseIf(!applicantsOf(player).has(id), "该申请已失效");
    // Any other flag counts as a refusal. If makeFriends refuses because a list is full, the
    // applicant stays and can be accepted later.
    if (request["proc_flag"].toInt() == FriendShipCmd::ACCEPT)
        return makeFriends(server, player, id);
    applicantsOf(player).remove(id);
    return result(1, "已拒绝对方的申请");
}

Value acceptAllApplicants(Server& server, Player& player) {
    refuseIf(applicantsOf(player).size() == 0, "没有好友申请");
    for (const int id : applicantsOf(player).ids())
        tryTo([&] { makeFriends(server, player, id); });
    // With 28 friends and four applicants who all have space, two are accepted and two remain, so
    // the second message is sent.
    const char* message =
        applicantsOf(player).size() == 0 ? "已全部同意" : "未能全部同意：您或对方的好友已满";
    return Value::object(
        {{"actionresult", result(1, message)}, {"friendinfo", friendsReply(server, player)}});
}

Value refuseAllApplicants(Server&, Player& player) {
    refuseIf(applicantsOf(player).size() == 0, "没有好友申请");
    applicantsOf(player).clear();
    return result(1, "已全部拒绝");
}

void removeFriend(Server& server, Player& player, int id) {
    // The removal is also the test: it fails if the id was not in the list.
    refuseIf(!friendList(player).remove(id), NOT_A_FRIEND_MESSAGE);
    // Ends the friendship on the other side too. A simulated friend has no list to change.
    if (const Ref<Player> realFriend = server.players.byId(id)) {
        friendList(*realFriend).remove(player.id);
        server.players.save(*realFriend);
    }
}

Value challengeFriend(Server& server, Player& player, const Value& request) {
    const auto person = personById(server, request["user_id"].toInt());
    refuseIf(!person || !friendList(player).has(person->id), NOT_A_FRIEND_MESSAGE);
    refuseIf(!person->isOnline, "对方不在线");
    return inviteToSpar(server, player, person->id);
}

void cancelChallenge(Server& server, Player& player) {
    refuseIf(!withdrawSparInvitation(server, player), "切磋邀请已失效");
}

}  // namespace

void friends(Server& server) {
    server.on(FriendShipCmd::GET_INFO, friendsReply);
    server.on(FriendShipCmd::REFRESH_FRIEND, refreshSuggestions);
    server.on(FriendShipCmd::BATCH_ACCEPT, acceptAllApplicants);
    server.on(FriendShipCmd::BATCH_REJECT, refuseAllApplicants);
    server.on(FriendShipCmd::BATCH_ADD, addAllSuggested);
    server.on(FriendShipCmd::CANCEL_INVITE, cancelChallenge);
    server.on(FriendShipCmd::FRIEND_PROC, answerApplicant);
    server.on(FriendShipCmd::ADD_FRIEND, addFriend);
    server.on(FriendShipCmd::DEL_FRIEND, removeFriend, "user_id");
    server.on(FriendShipCmd::INVITE_TRAIN, challengeFriend);
    if (server.hasActiveSimulatedPlayers())
        server.callEvery(CONTACT_INTERVAL_SECONDS, [&server, visitNumber = 0]() mutable {
            for (const Ref<Player>& player : server.players.all())
                if (player->isOnline())
                    contactPlayer(server, *player, visitNumber);
            ++visitNumber;
        });
}

}  // namespace localserver
