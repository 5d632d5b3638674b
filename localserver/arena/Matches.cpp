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

// In seconds.
constexpr double TO_MEET = 1.5, TO_BE_FOUND = 6, TO_OFFER = 5, OFFERED = 30, TO_GIVE_UP = 40;
/// Every so many searches of a player on his own meet nobody.
constexpr int QUIET_SEARCH = 3;
constexpr int SHADOWS = 3;
/// Opponents whose levels differ by less are as good as each other.
constexpr int CLOSE = 4;
constexpr int HEAD_START = 10, PERCENT_A_LEVEL = 5, FIGHTS_A_LEVEL = 2;

/// The level of a good opponent. Who has never won begins with weaker ones, and who always wins meets stronger; but
/// the first victories bring his equals.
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
        // Who has begun another fight meanwhile shall not be torn out of it.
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
    // One is weaker than he, one his equal, and one stronger.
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
    // The attackers have the first turn, which is worth something: the sides are drawn by lot.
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
