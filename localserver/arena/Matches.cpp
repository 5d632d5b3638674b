#include "localserver/arena/Matches.h"

#include <algorithm>

#include "engine/core/Chance.h"
#include "game/net/cmd/ArenaCmd.h"
#include "localserver/arena/Match.h"
#include "localserver/arena/Merits.h"
#include "localserver/player/Kept.h"
#include "localserver/rooms/Partners.h"

namespace localserver {

using game::ArenaCmd;

namespace {

// The times in a search, in seconds: until two rooms can meet, until simulated players come, until shadows
// appear, how long the shadows stay, and until a search without a result ends.
constexpr double TO_MEET = 1.5, TO_BE_FOUND = 6, TO_OFFER = 5, OFFERED = 30, TO_GIVE_UP = 40;
/// Every third search of a single player finds no opponents, only shadows.
constexpr int QUIET_SEARCH = 3;
constexpr int SHADOWS = 3;
/// If the levels of two opponents differ by less than this number, either of them may be chosen.
constexpr int CLOSE = 4;
constexpr int HEAD_START = 10, PERCENT_A_LEVEL = 5, FIGHTS_A_LEVEL = 2;

/// Returns the level of a suitable opponent. It is up to ten levels below the player's own if he mostly
/// loses, and up to ten above if he mostly wins. After few fights, the opponent is not much stronger than the
/// player.
int opponentsLevel(Server& server, int person) {
    const Ref<Player> player = server.players.byId(person);
    if (!player)
        return otherById(person)->strength;
    const int level = player->number("level");
    const int earned = Merits(server, *player).winRate() / PERCENT_A_LEVEL - HEAD_START;
    return level + std::min(earned, player->own("arena")["fights"].toInt() / FIGHTS_A_LEVEL);
}

}  // namespace

void Matches::pair() {
    std::vector<Ref<ArenaRoom>> searching;
    for (const auto& room : Rooms::of(server).all<ArenaRoom>()) {
        // If a player has begun another battle since then, end the search, because this fight would interrupt
        // that battle.
        const auto fights = [](const Ref<Player>& player) { return Battle::of(*player) != nullptr; };
        if (room->waitsForGuest() || std::ranges::any_of(room->players(), fights))
            room->endSearch();
        if (room->isSearching())
            searching.push_back(room);
    }
    for (const auto& room : searching) {
        const auto meets = [&](const Ref<ArenaRoom>& other) {
            return other != room && other->isSearching() && other->people().size() == room->people().size();
        };
        const auto rivals = std::ranges::find_if(searching, meets);
        if (!room->isSearching() || room->searchedFor() < TO_MEET)
            continue;
        if (rivals != searching.end())
            fight(*room, rivals->get());
        else
            wait(*room);
    }
    std::vector<int> over;
    for (const auto& [id, offer] : offers) {
        const Ref<ArenaRoom> room = Rooms::of(server).roomOf<ArenaRoom>(id);
        if (RealTime::now() >= offer.until || !room || !room->isSearching())
            over.push_back(id);
    }
    for (const int id : over)
        withdraw(id);
}

void Matches::wait(ArenaRoom& room) {
    const auto players = room.players();
    const bool isAlone = players.size() == 1 && room.people().size() == 1;
    const bool isQuiet =
        isAlone && players[0]->own("arena")["searches"].toInt() % QUIET_SEARCH == QUIET_SEARCH - 1;
    if (!isQuiet && room.searchedFor() >= TO_BE_FOUND)
        return fight(room, nullptr);
    if (!isQuiet)
        return;
    if (room.searchedFor() >= TO_GIVE_UP) {
        addTo(players[0]->own("arena"), "searches");
        room.endSearch();
    } else if (room.searchedFor() >= TO_OFFER && room.searchedFor() < TO_OFFER + 2 &&
               !offers.contains(players[0]->id)) {
        offerShadows(*players[0]);
    }
}

void Matches::offerShadows(Player& player) {
    // The first shadow is weaker than the player, the second as strong as he is, and the third stronger.
    constexpr int MERIT[] = {2, 5, 8}, AHEAD[] = {-8, 0, 8};
    Value shadows = Value::array();
    for (int tier = 0; tier < SHADOWS; ++tier) {
        const auto distance = [&](const Other& other) {
            return std::abs(other.strength - player.number("level") - AHEAD[tier]) * 4 + other.id % 3;
        };
        const Other& other = *std::ranges::min_element(others(), {}, distance);
        shadows.append(Value::object({{"userid", other.id},
                                      {"rid", ++lastShadow},
                                      {"nickname", other.name},
                                      {"score", MERIT[tier]},
                                      {"aliases", tier + 1},
                                      {"career_id", other.career},
                                      {"sex", other.sex}}));
    }
    offers[player.id] = {shadows, RealTime::now() + OFFERED * 1000};
    player.push(ArenaCmd::COMMONDEST, ArenaCmd::SHADOW_BATTLE_OPEN, shadows);
}

void Matches::withdraw(int id) {
    offers.erase(id);
    if (const Ref<Player> player = server.players.byId(id))
        player->push(ArenaCmd::COMMONDEST, ArenaCmd::SHADOW_BATTLE_CLOSE, Value::object());
}

Value Matches::challenge(Player& player, const Value& request) {
    const auto offer = offers.find(player.id);
    const Ref<ArenaRoom> room = Rooms::of(server).roomOf<ArenaRoom>(player.id);
    const auto isChosen = [&](const Value& shadow) {
        return shadow["userid"].toInt() == request["user_id"].toInt() &&
               shadow["rid"].toInt() == request["rid"].toInt();
    };
    if (offer == offers.end() || !room || !room->isSearching() ||
        std::ranges::none_of(offer->second.shadows.items(), isChosen))
        return result(0, "影子玩家已经离开了");
    if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
        return refusal;
    const Value shadow = *std::ranges::find_if(offer->second.shadows.items(), isChosen);
    offers.erase(offer);
    begin({room}, {player.id}, {shadow["userid"].toInt()}, shadow["score"].toInt());
    return result(1);
}

void Matches::fight(ArenaRoom& room, ArenaRoom* rivals) {
    std::vector<int> opponents;
    if (rivals) {
        opponents = rivals->people();
    } else {
        std::vector<const Other*> idle = idleOthers(Rooms::of(server), [](int) { return Refusal(); });
        for (const int person : room.people()) {
            const int level = opponentsLevel(server, person);
            const auto closest = std::ranges::min_element(
                idle, {}, [level](const Other* other) { return std::abs(other->strength - level) / CLOSE; });
            if (closest == idle.end())
                return;
            opponents.push_back((*closest)->id);
            idle.erase(closest);
        }
    }
    std::vector<Ref<ArenaRoom>> rooms{Ref<ArenaRoom>(&room)};
    if (rivals)
        rooms.emplace_back(rivals);
    begin(rooms, room.people(), opponents);
}

void Matches::begin(std::vector<Ref<ArenaRoom>> rooms, std::vector<int> own, std::vector<int> others,
                    int prize) {
    // The attackers have an advantage, because they begin. So chance decides who attacks.
    if (engine::chance()() % 2)
        std::swap(own, others);
    const auto match = std::make_shared<Match>(server, std::move(own), std::move(others), prize);
    BattlePlan plan = match->plan();
    plan.decided = [match, rooms](const BattleOutcome& outcome) {
        match->countResults(outcome);
        for (const auto& room : rooms)
            room->endBattle();
    };
    plan.reward = [match](Player& player, bool won) { match->showResult(player, won); };
    plan.abandoned = [&server = server](Player& player, bool gaveUp) {
        Rooms::of(server).leave(player.id, gaveUp);
    };
    for (const auto& room : rooms)
        room->beginFight();
    Battle::start(server, std::move(plan));
}

}  // namespace localserver
