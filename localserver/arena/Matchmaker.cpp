#include "localserver/arena/Matchmaker.h"

#include <algorithm>

#include "engine/core/RandomGenerator.h"
#include "game/net/cmd/ArenaCmd.h"
#include "localserver/arena/Match.h"
#include "localserver/arena/Merits.h"
#include "localserver/player/SavedData.h"
#include "localserver/rooms/SimulatedPartners.h"

namespace localserver {

using game::ArenaCmd;

namespace {

/// The times after which a search can find another room, simulated opponents, or shadows.
constexpr double SECONDS_TO_MEET = 1.5, SECONDS_TO_SIMULATED = 6, SECONDS_TO_SHADOWS = 5;
/// The time in which the player can choose a shadow.
constexpr double SHADOW_SECONDS = 30;
/// In about one of three searches, a player who is alone gets only shadows, and no simulated opponent.
constexpr int SEARCHES_PER_SHADOW_GROUP = 3;
constexpr int SHADOW_COUNT = 3;
/// Levels that differ by less than this count as equal.
constexpr int LEVEL_TOLERANCE = 4;
constexpr int MAX_LEVELS_BELOW = 10, WIN_PERCENT_PER_LEVEL = 5, FIGHTS_PER_LEVEL = 2;

/// Returns the level of a suitable opponent:
/// - for a simulated player, his own strength;
/// - for a player who mostly loses, up to ten levels below his own;
/// - for a player who mostly wins, up to ten levels above his own, but not much above it in his first fights.
int opponentsLevel(Server& server, int person) {
    const Ref<Player> player = server.players.byId(person);
    if (!player)
        return simulatedPlayerById(person)->strength;
    const int level = player->number("level");
    const int levelsAhead = Merits(server, *player).winRate() / WIN_PERCENT_PER_LEVEL - MAX_LEVELS_BELOW;
    return level + std::min(levelsAhead, player->own("arena")["fights"].toInt() / FIGHTS_PER_LEVEL);
}

}  // namespace

void Matchmaker::updateSearches() {
    std::vector<Ref<ArenaRoom>> searching;
    for (const auto& room : Rooms::of(server).all<ArenaRoom>()) {
        // End the search if the guest is not ready any more. Also end it if a player has begun another
        // battle, because a new fight would end that battle.
        const auto isInBattle = [](const Ref<Player>& player) { return Battle::of(*player) != nullptr; };
        if (room->isWaitingForGuest() || std::ranges::any_of(room->players(), isInBattle))
            room->endSearch();
        if (room->isSearching())
            searching.push_back(room);
    }
    for (const auto& room : searching) {
        const auto isOpponent = [&](const Ref<ArenaRoom>& other) {
            return other != room && other->isSearching() && other->people().size() == room->people().size();
        };
        const auto otherRoom = std::ranges::find_if(searching, isOpponent);
        if (!room->isSearching() || room->searchSeconds() < SECONDS_TO_MEET)
            continue;
        if (otherRoom != searching.end())
            startFight(*room, otherRoom->get());
        else
            handleUnmatched(*room);
    }
    std::vector<int> endedGroups;
    for (const auto& [id, group] : shadowGroups) {
        const Ref<ArenaRoom> room = Rooms::of(server).roomOf<ArenaRoom>(id);
        if (RealTime::now() >= group.endTime || !room || !room->isSearching())
            endedGroups.push_back(id);
    }
    for (const int id : endedGroups)
        endChoice(id);
}

void Matchmaker::handleUnmatched(ArenaRoom& room) {
    const auto players = room.players();
    const bool isAlone = players.size() == 1 && room.people().size() == 1;
    const bool getsOnlyShadows =
        isAlone && players[0]->own("arena")["searches"].toInt() % SEARCHES_PER_SHADOW_GROUP ==
                       SEARCHES_PER_SHADOW_GROUP - 1;
    if (!getsOnlyShadows && room.searchSeconds() >= SECONDS_TO_SIMULATED)
        return startFight(room, nullptr);
    if (getsOnlyShadows && room.searchSeconds() >= SECONDS_TO_SHADOWS &&
        !shadowGroups.contains(players[0]->id))
        sendShadows(*players[0]);
}

void Matchmaker::sendShadows(Player& player) {
    // The first shadow is weaker than the player, the second about as strong, and the third stronger.
    constexpr int SHADOW_MERITS[] = {2, 5, 8}, LEVELS_AHEAD[] = {-8, 0, 8};
    const Merits merits(server, player);
    Value shadows = Value::array();
    for (int tier = 0; tier < SHADOW_COUNT; ++tier) {
        const auto distance = [&](const SimulatedPlayer& simulated) {
            return std::pair(merits.hasBeatenTooOften(simulated.id),
                             std::abs(simulated.strength - player.number("level") - LEVELS_AHEAD[tier]) * 4 +
                                 simulated.id % 3);
        };
        const SimulatedPlayer& simulated = *std::ranges::min_element(simulatedPlayers(), {}, distance);
        shadows.append({{"userid", simulated.id},
                        {"rid", ++lastShadowNumber},
                        {"nickname", simulated.name},
                        {"score", SHADOW_MERITS[tier]},
                        {"aliases", tier + 1},
                        {"career_id", simulated.career},
                        {"sex", simulated.sex}});
    }
    shadowGroups[player.id] = {shadows, RealTime::now() + SHADOW_SECONDS * 1000};
    player.push(ArenaCmd::SHADOW_BATTLE_OPEN, shadows);
}

// The player has read that the fight begins at the end of the countdown.
void Matchmaker::endChoice(int id) {
    const Value weakestShadow = shadowGroups.extract(id).mapped().shadows[0];
    server.players.byId(id)->push(ArenaCmd::SHADOW_BATTLE_CLOSE, Value::object());
    if (const Ref<ArenaRoom> room = Rooms::of(server).roomOf<ArenaRoom>(id); room && room->isSearching())
        startBattle({room}, {id}, {weakestShadow["userid"].toInt()}, weakestShadow["score"].toInt());
}

void Matchmaker::fightShadow(Player& player, const Value& request) {
    const auto group = shadowGroups.find(player.id);
    const Ref<ArenaRoom> room = Rooms::of(server).roomOf<ArenaRoom>(player.id);
    const auto isChosen = [&](const Value& shadow) {
        return shadow["userid"].toInt() == request["user_id"].toInt() &&
               shadow["rid"].toInt() == request["rid"].toInt();
    };
    refuseIf(group == shadowGroups.end() || !room || !room->isSearching() ||
                 std::ranges::none_of(group->second.shadows.items(), isChosen),
             "影子玩家已经离开了");
    Battle::refuseUnlessReady(player);
    const Value shadow = *std::ranges::find_if(group->second.shadows.items(), isChosen);
    shadowGroups.erase(group);
    startBattle({room}, {player.id}, {shadow["userid"].toInt()}, shadow["score"].toInt());
}

void Matchmaker::startFight(ArenaRoom& room, ArenaRoom* otherRoom) {
    std::vector<int> opponents;
    if (otherRoom) {
        opponents = otherRoom->people();
    } else {
        std::vector<const SimulatedPlayer*> idle =
            idleSimulatedPlayers(Rooms::of(server), [](int) { return true; });
        const auto isBeatenTooOften = [&, players = room.players()](int opponent) {
            return std::ranges::any_of(players, [&](const Ref<Player>& player) {
                return Merits(server, *player).hasBeatenTooOften(opponent);
            });
        };
        for (const int person : room.people()) {
            const int level = opponentsLevel(server, person);
            const auto closest = std::ranges::min_element(idle, {}, [&](const SimulatedPlayer* simulated) {
                return std::pair(isBeatenTooOften(simulated->id),
                                 std::abs(simulated->strength - level) / LEVEL_TOLERANCE);
            });
            if (closest == idle.end())
                return;
            opponents.push_back((*closest)->id);
            idle.erase(closest);
        }
    }
    std::vector<Ref<ArenaRoom>> rooms{Ref<ArenaRoom>(&room)};
    if (otherRoom)
        rooms.emplace_back(otherRoom);
    startBattle(rooms, room.people(), opponents);
}

void Matchmaker::startBattle(std::vector<Ref<ArenaRoom>> rooms, std::vector<int> firstSide,
                             std::vector<int> secondSide, int victoryMerit) {
    // The attackers have an advantage, because they begin. So chance decides who attacks.
    if (engine::randomGenerator()() % 2)
        std::swap(firstSide, secondSide);
    const auto match =
        std::make_shared<Match>(server, std::move(firstSide), std::move(secondSide), victoryMerit);
    BattlePlan plan = match->plan();
    plan.onDecided = [match, rooms](const BattleOutcome& outcome) {
        match->recordResults(outcome);
        for (const auto& room : rooms)
            room->markBattleEnded();
    };
    plan.giveReward = [match](Player& player, bool won) { match->showResult(player, won); };
    plan.onPlayerLeft = [&server = server](Player& player, bool gaveUp) {
        Rooms::of(server).leave(player.id, gaveUp);
    };
    for (const auto& room : rooms)
        room->markOpponentsFound();
    Battle::start(server, std::move(plan));
}

}  // namespace localserver
