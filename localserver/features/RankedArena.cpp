// The ranked arena. Players fight for better ranks on the ladder, watch the reports of these fights, and buy
// goods for honour. This file also tells the client when the arena for encounters is open.
#include "game/controls/OpenLevels.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "localserver/Calendar.h"
#include "localserver/Hours.h"
#include "localserver/arena/ArenaRoom.h"
#include "localserver/battle/Battle.h"
#include "localserver/battle/Fighters.h"
#include "localserver/ladder/HonourShop.h"
#include "localserver/ladder/LadderBattles.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Privileges.h"

namespace localserver {

using game::ArenaCmd;
using game::RankArenaCmd;

namespace {

// The number of the best ranks that the arena's page lists.
constexpr int LISTED_BEST_RANKS = 10;
constexpr int CHALLENGES_WITHOUT_VIP = 5;

int challengesPerDay(const Player& player) {
    return CHALLENGES_WITHOUT_VIP + privilege(player, &game::VipData::arena);
}

/// The price of the first additional challenge of a day, and how much more each further one costs.
constexpr int FIRST_EXTRA_CHALLENGE_PRICE = 20, PRICE_STEP = 20;

// The hours of the arena for encounters, in minutes since midnight.
constexpr int OPENING_MINUTE = ARENA_OPENING_MINUTE, CLOSING_MINUTE = ARENA_CLOSING_MINUTE;

// The time between two attacks of simulated players on a player. If the server was stopped for a longer time,
// at most MAX_MISSED_ATTACKS of the missed attacks follow.
constexpr int ATTACK_INTERVAL_SECONDS = 20 * 60, MAX_MISSED_ATTACKS = 4;

class RankedArena {
public:
    explicit RankedArena(Server& server) : server(server), ladder(make<Ladder>(server)) {}

    Value ladderReply(Player& player) const;
    Value buyChallenge(Player& player) const;
    Value checkOpponent(Player& player, const Value& request) const;
    void startFight(Player& player, const Value& request) const;
    Value reportsReply(Player& player) const;
    Value opponentDeckReply(int id) const;
    Value openingTimeReply(const Player& player) const;
    void giveHonourToAll() const;
    void startDueAttacks(Player& player) const;

private:
    Value rankRow(int rank, bool isBest) const;
    Value challengesToday(Player& player) const { return ownToday(server, player, "ladder"); }
    static int challengePrice(const Value& challenges) {
        return FIRST_EXTRA_CHALLENGE_PRICE + PRICE_STEP * challenges["bought"].toInt();
    }

    Server& server;
    const Ref<Ladder> ladder;
};

Value RankedArena::rankRow(int rank, bool isBest) const {
    const LadderEntry entry = ladder->entryOf(ladder->idAt(rank));
    return {{"userid", entry.id},
            {"order_num", rank},
            {"nickname", entry.name},
            {"career_id", entry.career},
            {"battle_num", entry.power},
            {"win_rate", entry.winRate},
            {"score", Ladder::honourOfRank(rank)},
            {"top_flag", isBest ? 1 : 0}};
}

Value RankedArena::ladderReply(Player& player) const {
    ladder->giveHonour(player);
    const int playerRank = ladder->rankOf(player.id);
    Value bestRows = Value::array(), nearbyRows = Value::array();
    for (int rank = 1; rank <= std::min(LISTED_BEST_RANKS, ladder->size()); ++rank)
        bestRows.append(rankRow(rank, true));
    for (const int rank : ladder->attackableRanks(playerRank))
        nearbyRows.append(rankRow(rank, false));
    nearbyRows.append(rankRow(playerRank, false));

    Value savedData = ladderRecord(player);
    const bool hasNewReports = savedData["unseen"].toBool();
    if (hasNewReports)
        savedData.set("told", true);
    const Value challenges = challengesToday(player);
    return {{"athleticsVO",
             {{"order_num", playerRank},
              {"score", Ladder::honourOfRank(playerRank)},
              {"cur_fight_count", challenges["used"].toInt()},
              {"max_fight_count", challengesPerDay(player)},
              {"sum_score", player.number("sum_score")},
              {"buy_gold", challengePrice(challenges)},
              {"battlefield", hasNewReports ? 1 : 0}}},
            {"topInfoVO", bestRows},
            {"defianterInfoVO", nearbyRows}};
}

// Sells one more challenge by subtracting 1 from the number of today's used challenges. So this is only
// possible after the first challenge of the day.
Value RankedArena::buyChallenge(Player& player) const {
    Value challenges = challengesToday(player);
    refuseIf(challenges["used"].toInt() == 0, "今天还没有挑战过，不需要增加次数");
    refuseIf(!canAttackAnybody(server, player), "您已是第一名，没有可以挑战的对手");
    player.pay("gold", challengePrice(challenges));
    addToField(challenges, "bought");
    return successReply(
        {{"cun_num", addToField(challenges, "used", -1)}, {"next_gold", challengePrice(challenges)}});
}

// Warns the player if a victory over this opponent would not improve his rank.
Value RankedArena::checkOpponent(Player& player, const Value& request) const {
    const int opponent = request["defense_userid"].toInt();
    const bool hasWorseRank = ladder->has(opponent) && ladder->rankOf(opponent) > ladder->rankOf(player.id);
    return hasWorseRank ? result(0, "对手的排名在您之后，获胜也不会提升名次。确定要挑战吗？") : result(1);
}

void RankedArena::startFight(Player& player, const Value& request) const {
    Value challenges = challengesToday(player);
    refuseIf(challenges["used"].toInt() >= challengesPerDay(player), "今天的挑战次数已用完");
    attackOnLadder(server, player, request["defense_userid"].toInt(), request["revenge"].toBool());
    addToField(challenges, "used");
}

// Returns the reports of the player's fights on the ladder. New reports count as seen only if ladderReply()
// has announced them before, because the city also requests the reports, without showing them.
Value RankedArena::reportsReply(Player& player) const {
    Value savedData = ladderRecord(player);
    if (savedData["told"].toBool()) {
        savedData.set("unseen", false);
        savedData.set("told", false);
    }
    return successReply(
        {{"ak_all", fightList(server, player, false)}, {"def_all", fightList(server, player, true)}});
}

Value RankedArena::opponentDeckReply(int id) const {
    const Ref<Player> player = server.players.byId(id);
    if (player && ladder->has(id))
        return successReply({{"currentKitInfoVO", deckForPurpose(*player, "defence")}});
    const SimulatedPlayer* simulatedPlayer = simulatedPlayerById(id);
    refuseIf(!simulatedPlayer, "没有找到这位玩家");
    std::map<int, int> copies;
    for (const int card : simulatedFighter(*simulatedPlayer).deck)
        ++copies[card];
    Value cards = Value::array();
    for (const auto& [card, number] : copies)
        cards.append({{"cid", card}, {"num", number}});
    return successReply({{"currentKitInfoVO", {{"kit_card", cards}}}});
}

// Tells the client whether the arena for encounters is open, and in how many seconds this changes. For
// players below MIN_ARENA_LEVEL, the arena is closed.
Value RankedArena::openingTimeReply(const Player& player) const {
    const int minute = server.minutesOfDay();
    const bool isOpen = minute >= OPENING_MINUTE && minute < CLOSING_MINUTE;
    const int nextChange = isOpen                    ? CLOSING_MINUTE
                           : minute < OPENING_MINUTE ? OPENING_MINUTE
                                                     : OPENING_MINUTE + MINUTES_PER_DAY;
    Value reply = result(isOpen ? 1 : 0);
    reply.set("cold_time", momentAt(today(server), nextChange) - secondsNow(server));
    if (player.number("level") < MIN_ARENA_LEVEL) {
        reply.set("result", 0);
        reply.set("level", MIN_ARENA_LEVEL);
    }
    return reply;
}

void RankedArena::giveHonourToAll() const {
    for (const Ref<Player>& player : server.players.all())
        if (player->isOnline() && ladderRecord(*player).has("paidAt"))
            ladder->giveHonour(*player);
}

// Lets simulated players attack this player if it is time for that. Nobody attacks players who are in a
// battle, who have no rank yet, or whose level has not opened the arena.
void RankedArena::startDueAttacks(Player& player) const {
    Value savedData = ladderRecord(player);
    if (player.number("level") < game::requiredLevel("竞技场") || !savedData.has("rank") ||
        player.currentBattle)
        return;
    const int now = secondsNow(server), secondsWaited = now - savedData["raidedAt"].toInt();
    if (secondsWaited >= 0 && secondsWaited < ATTACK_INTERVAL_SECONDS)
        return;
    const bool isFirst = !savedData.has("raidedAt");
    savedData.set("raidedAt", now);
    for (int attacks = isFirst ? 0 : std::min(MAX_MISSED_ATTACKS, secondsWaited / ATTACK_INTERVAL_SECONDS);
         attacks > 0; --attacks)
        letSimulatedPlayerAttack(server, player);
}

}  // namespace

void rankedArena(Server& server) {
    const auto arena = std::make_shared<RankedArena>(server);
    Handlers& on = server.on;
    on(RankArenaCmd::LOAD_DEFIANT, [=](Player& player) { return arena->ladderReply(player); });
    on(RankArenaCmd::ATHLETICS_FIGHT_NOTICE,
       [=](Player& player, const Value& request) { return arena->checkOpponent(player, request); });
    on(RankArenaCmd::ATHLETICS_FIGHT,
       [=](Player& player, const Value& request) { return arena->startFight(player, request); });
    on(RankArenaCmd::ATHLETICS_OPEN_SHOP, honourShopReply);
    on(RankArenaCmd::ATHLETICS_BUY_SHOP, buyForHonour);
    on(RankArenaCmd::ATHLETICS_BUY_VIP_NUM, [=](Player& player) { return arena->buyChallenge(player); });
    on(RankArenaCmd::ATHLETICS_SEE_CARD,
       [=](Player&, const Value& request) { return arena->opponentDeckReply(request["userid"].toInt()); });
    on(RankArenaCmd::BATTLEFIEID_SEE, [=](Player& player) { return arena->reportsReply(player); });
    on(RankArenaCmd::READ_REPORT, [](Player& player, const Value& request) {
        refuseIf(Battle::of(player), "战斗中无法查看战报");
        refuseIf(!replayFight(player, request["battle_key"].toText()), "战报已经过期");
    });
    server.on(ArenaCmd::ARENA_NORMAL_ENTER, [=](Player& player) { return arena->openingTimeReply(player); });
    server.on.onEnter([](Player& player) { ladderRecord(player).set("told", false); });
    server.callEvery(10, [=] { arena->giveHonourToAll(); });
    if (!server.hasActiveSimulatedPlayers())
        return;
    server.on.onEnter([=](Player& player) { arena->startDueAttacks(player); });
    server.callEvery(60, [=, &server] {
        for (const Ref<Player>& player : server.players.all())
            arena->startDueAttacks(*player);
    });
}

}  // namespace localserver
