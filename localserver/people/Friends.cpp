#include "localserver/people/Friends.h"

#include "engine/text/Characters.h"
#include "game/net/cmd/SceneCmd.h"
#include "localserver/people/Invitations.h"
#include "localserver/people/Names.h"
#include "localserver/player/Decks.h"

namespace localserver {

namespace {

constexpr int NEWS_OF_FRIENDS = 4;
// One of this number of simulated players is offline.
constexpr int ONE_AWAY_IN = 4;

Person personOf(const Other& other) {
    return {other, other.id % ONE_AWAY_IN != 0};
}

Person personOf(const Ref<Player>& player) {
    return {{player->id, player->name(), player->number("sex"), player->number("level"),
             player->number("career_id"), deckInUse(*player)["battle_num"].toInt()},
            player->isOnline(),
            player};
}

std::optional<Person> either(const Ref<Player>& real, const Other* other) {
    if (real && !real->name().empty())
        return personOf(real);
    return other ? std::optional(personOf(*other)) : std::nullopt;
}

}  // namespace

std::optional<Person> personById(Server& server, int id) {
    return either(server.players.byId(id), otherById(id));
}

std::optional<Person> personByName(Server& server, const std::string& name) {
    const std::string typed(withoutOuterBlanks(name));
    return either(server.players.byName(typed), otherByName(typed));
}

bool isNameTaken(const Server& server, const std::string& name) {
    const std::string look = lookOf(name);
    const auto isAlike = [&](const std::string& other) { return lookOf(other) == look; };
    return std::ranges::any_of(others(), isAlike, &Other::name) ||
           std::ranges::any_of(server.players.all(), isAlike,
                               [](const auto& player) { return player->name(); });
}

People applicantsOf(Player& player) {
    return {player.own("friends"), "applicants"};
}

void addApplicant(Server& server, Player& player, int applicant) {
    if (!applicantsOf(player).add(applicant))
        return;
    server.players.save(player);
    player.push(game::SceneCmd::PUSH_DEST, game::SceneCmd::NEW_NOTIFICATION,
                Value::object({{"type", NEWS_OF_FRIENDS}}));
}

void visit(Server& server, Player& player, int turn) {
    const auto pick = static_cast<std::size_t>(turn);
    std::vector<const Other*> present;
    for (const int id : friendList(player).ids())
        if (const Other* other = otherById(id); other && personOf(*other).isOnline)
            present.push_back(other);
    const Other& stranger = others()[pick * 23 % others().size()];
    if (present.empty() || turn % 3 == 0) {
        if (!friendList(player).has(stranger.id))
            addApplicant(server, player, stranger.id);
    } else if (turn % 3 == 1) {
        postGift(server, player, present[pick % present.size()]->name);
    } else if (!player.engaged) {
        challenge(server, *present[pick % present.size()], player);
    }
}

}  // namespace localserver
