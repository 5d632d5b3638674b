// The ranked arena. Players attack other ranks of the ladder, watch reports of these fights, and buy goods
// for honour. This file also tells the client when the arena for encounters is open.
#include "game/controls/OpenLevels.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "localserver/Calendar.h"
#include "localserver/arena/ArenaRoom.h"
#include "localserver/battle/Battle.h"
#include "localserver/battle/Fighters.h"
#include "localserver/ladder/HonourShop.h"
#include "localserver/ladder/LadderFights.h"
#include "localserver/people/Others.h"
#include "localserver/player/Days.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Privileges.h"

namespace localserver {

using game::ArenaCmd;
using game::RankArenaCmd;

namespace {

// How many of the best ranks the page lists.
constexpr int BEST = 10;
constexpr int CHALLENGES_A_DAY = 5;

int challengesADay(const Player& player) {
    return CHALLENGES_A_DAY + privilege(player, &game::VipData::arena);
}

/// The price of the first additional challenge of a day, and how much more each further one costs.
constexpr int FIRST_PRICE = 20, PRICE_STEP = 20;

// The hours of the arena for encounters, in minutes since midnight.
constexpr int OPENS = ARENA_OPENS, CLOSES = ARENA_CLOSES, DAY = 24 * 60;

// The time between two attacks of simulated players on a player. If the server was stopped for a longer time,
// it makes up for at most MAX_MISSED_ATTACKS attacks.
constexpr int RAID_SECONDS = 20 * 60, MOST_RAIDS = 4;

class RankedArena {
public:
    explicit RankedArena(Server& server) : server(server), ladder(make<Ladder>(server)) {}

    Value open(Player& player) const;
    Value buyChallenge(Player& player) const;
    Value check(Player& player, const Value& request) const;
    Value fight(Player& player, const Value& request) const;
    Value reports(Player& player) const;
    Value deckOf(int id) const;
    Value gate(const Player& player) const;
    void payAll() const;
    void raid(Player& player) const;

private:
    Value row(int rank, bool isBest) const;
    Value today(Player& player) const { return ownToday(server, player, "ladder"); }
    static int priceOf(const Value& today) { return FIRST_PRICE + PRICE_STEP * today["bought"].toInt(); }

    Server& server;
    const Ref<Ladder> ladder;
};

Value RankedArena::row(int rank, bool isBest) const {
    const Contender who = ladder->contender(ladder->at(rank));
    return Value::object({{"userid", who.id},
                          {"order_num", rank},
                          {"nickname", who.name},
                          {"career_id", who.career},
                          {"battle_num", who.power},
                          {"win_rate", who.winRate},
                          {"score", Ladder::payOf(rank)},
                          {"top_flag", isBest ? 1 : 0}});
}

Value RankedArena::open(Player& player) const {
    ladder->pay(player);
    const int own = ladder->rankOf(player.id);
    Value best = Value::array(), near = Value::array();
    for (int rank = 1; rank <= std::min(BEST, ladder->size()); ++rank)
        best.append(row(rank, true));
    for (const int rank : ladder->withinReach(own))
        near.append(row(rank, false));
    near.append(row(own, false));

    Value record = ladderRecord(player);
    const bool hasNews = record["unseen"].toBool();
    if (hasNews)
        record.set("told", true);
    const Value day = today(player);
    return Value::object({{"athleticsVO", Value::object({{"order_num", own},
                                                         {"score", Ladder::payOf(own)},
                                                         {"cur_fight_count", day["used"].toInt()},
                                                         {"max_fight_count", challengesADay(player)},
                                                         {"sum_score", player.number("sum_score")},
                                                         {"buy_gold", priceOf(day)},
                                                         {"battlefield", hasNews ? 1 : 0}})},
                          {"topInfoVO", best},
                          {"defianterInfoVO", near}});
}

// Sells one more challenge by subtracting 1 from the number of today's used challenges. So this is only
// possible after the first challenge of the day.
Value RankedArena::buyChallenge(Player& player) const {
    Value day = today(player);
    if (day["used"].toInt() == 0)
        return refused("今天的挑战次数还没有用过");
    if (!player.spend("gold", priceOf(day)))
        return refused(tooLittle("gold"));
    addTo(day, "bought");
    return done({{"cun_num", addTo(day, "used", -1)}, {"next_gold", priceOf(day)}});
}

// Warns the player if a victory over this opponent would not improve his rank.
Value RankedArena::check(Player& player, const Value& request) const {
    const int opponent = request["defense_userid"].toInt();
    const bool isBelow = ladder->has(opponent) && ladder->rankOf(opponent) > ladder->rankOf(player.id);
    return isBelow ? result(0, "对手的排名在您之后，获胜也不会提升名次。确定要挑战吗？") : result(1);
}

Value RankedArena::fight(Player& player, const Value& request) const {
    Value day = today(player);
    if (day["used"].toInt() >= challengesADay(player))
        return result(0, "今天的挑战次数已用完");
    const Value refusal =
        challenge(server, player, request["defense_userid"].toInt(), request["revenge"].toBool());
    if (!refusal.isNone())
        return refusal;
    addTo(day, "used");
    return result(1);
}

// The city requests the reports before the player knows about new ones. So they count as seen only after
// showLadder() has told the client about them.
Value RankedArena::reports(Player& player) const {
    Value record = ladderRecord(player);
    if (record["told"].toBool()) {
        record.set("unseen", false);
        record.set("told", false);
    }
    return done({{"ak_all", fightsOf(server, player, false)}, {"def_all", fightsOf(server, player, true)}});
}

Value RankedArena::deckOf(int id) const {
    const Ref<Player> player = server.players.byId(id);
    if (player && ladder->has(id))
        return done({{"currentKitInfoVO", deckFor(*player, "defence")}});
    const Other* other = otherById(id);
    if (!other)
        return refused("没有找到这位玩家");
    std::map<int, int> copies;
    for (const int card : computer(*other).deck)
        ++copies[card];
    Value cards = Value::array();
    for (const auto& [card, number] : copies)
        cards.append(Value::object({{"cid", card}, {"num", number}}));
    return done({{"currentKitInfoVO", Value::object({{"kit_card", cards}})}});
}

// Tells the client whether the arena for encounters is open, and in how many seconds this changes.
Value RankedArena::gate(const Player& player) const {
    const int now = server.minutesOfDay(), second = secondsNow(server) % 60;
    const bool isOpen = now >= OPENS && now < CLOSES;
    const int change = isOpen ? CLOSES : now < OPENS ? OPENS : OPENS + DAY;
    Value answer = result(isOpen ? 1 : 0);
    answer.set("cold_time", (change - now) * 60 - second);
    if (player.number("level") < ARENA_LEVEL) {
        answer.set("result", 0);
        answer.set("level", ARENA_LEVEL);
    }
    return answer;
}

void RankedArena::payAll() const {
    for (const Ref<Player>& player : server.players.all())
        if (player->isOnline() && ladderRecord(*player).has("paidAt"))
            ladder->pay(*player);
}

// Lets simulated players attack this player if it is time for that. Players whose level has not opened the
// arena are not attacked.
void RankedArena::raid(Player& player) const {
    Value record = ladderRecord(player);
    if (player.number("level") < game::openLevel("竞技场") || !record.has("rank") || player.engaged)
        return;
    const int now = secondsNow(server), waited = now - record["raidedAt"].toInt();
    if (waited >= 0 && waited < RAID_SECONDS)
        return;
    const bool isFirst = !record.has("raidedAt");
    record.set("raidedAt", now);
    for (int raids = isFirst ? 0 : std::min(MOST_RAIDS, waited / RAID_SECONDS); raids > 0; --raids)
        beAttacked(server, player);
}

}  // namespace

void rankedArena(Server& server) {
    const auto arena = std::make_shared<RankedArena>(server);
    const auto on = [&](int cmd, auto handler) { server.on(RankArenaCmd::DEST, cmd, std::move(handler)); };
    on(RankArenaCmd::LOAD_DEFIANT, [=](Player& player) { return arena->open(player); });
    on(RankArenaCmd::ATHLETICS_FIGHT_NOTICE,
       [=](Player& player, const Value& request) { return arena->check(player, request); });
    on(RankArenaCmd::ATHLETICS_FIGHT,
       [=](Player& player, const Value& request) { return arena->fight(player, request); });
    on(RankArenaCmd::ATHLETICS_OPEN_SHOP, [&server] { return honourShop(server); });
    on(RankArenaCmd::ATHLETICS_BUY_SHOP,
       [&server](Player& player, const Value& request) { return buyForHonour(server, player, request); });
    on(RankArenaCmd::ATHLETICS_BUY_VIP_NUM, [=](Player& player) { return arena->buyChallenge(player); });
    on(RankArenaCmd::ATHLETICS_SEE_CARD,
       [=](Player&, const Value& request) { return arena->deckOf(request["userid"].toInt()); });
    on(RankArenaCmd::BATTLEFIEID_SEE, [=](Player& player) { return arena->reports(player); });
    on(RankArenaCmd::READ_REPORT, [](Player& player, const Value& request) {
        if (Battle::of(player))
            return result(0, "战斗中无法查看战报");
        return showFight(player, request["battle_key"].toText()) ? result(1) : result(0, "战报已经过期");
    });
    server.on(ArenaCmd::DEST, ArenaCmd::ARENA_NORMAL_ENTER,
              [=](Player& player) { return arena->gate(player); });
    server.on.enter([](Player& player) { ladderRecord(player).set("told", false); });
    server.every(10, [=] { arena->payAll(); });
    if (!server.isLively())
        return;
    server.on.enter([=](Player& player) { arena->raid(player); });
    server.every(60, [=, &server] {
        for (const Ref<Player>& player : server.players.all())
            arena->raid(*player);
    });
}

}  // namespace localserver
