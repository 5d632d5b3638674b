/*
 * Looks people up by id or name as one kind of record, whether real or simulated, and keeps the
 * list of those who ask for friendship. contactPlayer() builds on this: it reads the friend list
 * and lets the visit number pick an application, a stamina letter or an invitation to a friendly
 * battle.
 */
#include "localserver/people/Friends.h"

#include "engine/text/Characters.h"
#include "game/net/cmd/SceneCmd.h"
#include "localserver/people/Invitations.h"
#include "localserver/people/Names.h"
#include "localserver/player/Decks.h"

namespace localserver {

namespace {

// Simulated players whose id can be divided by this number are offline.
constexpr int OFFLINE_ID_DIVISOR = 4;

Person personOf(const SimulatedPlayer& simulated) {
    // The id alone decides this, so the result for a simulated player never changes: 20001 leaves
    // 1 and is online, 20028 leaves 0 and is offline.
    return {simulated, simulated.id % OFFLINE_ID_DIVISOR != 0};
}

Person personOf(const Ref<Player>& player) {
    return {{player->id, player->name(), player->number("sex"), player->number("level"),
             player->number("career_id"), deckInUse(*player)["battle_num"].toInt()},
            player->isOnline(),
            player};
}

std::optional<Person> realOrSimulated(const Ref<Player>& real, const SimulatedPlayer* simulated) {
    // A real player without a name does not count as found. Then the simulated one is used, if
    // there is one.
    if (real && !real->name().empty())
        return personOf(real);
    return simulated ? std::optional(personOf(*simulated)) : std::nullopt;
}

}  // namespace

std::optional<Person> personById(Server& server, int id) {
    return realOrSimulated(server.players.byId(id), simulatedPlayerById(id));
}

std::optional<Person> personByName(Server& server, const std::string& name) {
    const std::string typed(withoutOuterBlanks(name));
    return realOrSimulated(server.players.byName(typed), simulatedPlayerByName(typed));
}

bool isNameTaken(const Server& server, const std::string& name) {
    const std::string key = lookAlikeKey(name);
    const auto isAlike = [&](const std::string& other) { return lookAlikeKey(other) == key; };
    return std::ranges::any_of(simulatedPlayers(), isAlike, &SimulatedPlayer::name) ||
           std::ranges::any_of(server.players.all(), isAlike,
                               [](const auto& player) { return player->name(); });
}

PersonSet applicantsOf(Player& player) {
    return {player.own("friends"), "applicants"};
}

void addApplicant(Server& server, Player& player, int applicant) {
    // A repeated application ends here, so it causes neither another save nor another badge.
    if (!applicantsOf(player).add(applicant))
        return;
    server.players.save(player);
    player.push(game::SceneCmd::NEW_NOTIFICATION, {{"type", game::SceneCmd::FRIENDS_BADGE}});
}

void contactPlayer(Server& server, Player& player, int visitNumber) {
    const auto choiceNumber = static_cast<std::size_t>(visitNumber);
    std::vector<const SimulatedPlayer*> onlineFriends;
    for (const int id : friendList(player).ids())
        if (const SimulatedPlayer* simulated = simulatedPlayerById(id);
            simulated && personOf(*simulated).isOnline)
            onlineFriends.push_back(simulated);
    // 23 and the 80 simulated players have no common divisor, so consecutive numbers reach each
    // index before one repeats. Visit 3 gives index 69, visit 6 gives 58.
    const SimulatedPlayer& stranger = simulatedPlayers()[choiceNumber * 23 % simulatedPlayers().size()];
    // Without a simulated friend who is online, a stranger comes on each visit. Nothing happens if
    // he is a friend already.
    if (onlineFriends.empty() || visitNumber % 3 == 0) {
        if (!friendList(player).has(stranger.id))
            addApplicant(server, player, stranger.id);
    } else if (visitNumber % 3 == 1) {
        sendStamina(server, player, onlineFriends[choiceNumber % onlineFriends.size()]->name);
    } else if (!player.currentBattle) {
        inviteToSpar(server, *onlineFriends[choiceNumber % onlineFriends.size()], player);
    }
}

}  // namespace localserver
