// The voyage: every exploration wins something, the first ones of a day for silver, and many of them open chests.
#include "engine/core/Chance.h"
#include "game/net/cmd/ExploreCmd.h"
#include "game/records/explore/DisInfoVO.h"
#include "localserver/Activities.h"
#include "localserver/player/Days.h"
#include "localserver/player/Gifts.h"

namespace localserver {

using Cmd = game::ExploreCmd;
using game::DisRSVO;

namespace {

constexpr int VOYAGE_EVENT = 22, TEN = 10;
constexpr int SILVER_A_DAY = 3, SILVER_PRICE = 5000, GOLD_PRICE = 20;

struct Prize {
    DisRSVO::Type type;
    const char* currency;
    int id, number;
    /// In a hundred
    int chance;

    Value toObject() const {
        return Value::object(
            {{"item_type", int(type)}, {"item_id", id}, {"sourc_type", currency}, {"item_num", number}});
    }
    void giveTo(Player& player) const {
        const char* code = type == DisRSVO::CARD ? "card" : type == DisRSVO::ITEM ? "item" : currency;
        give(player, Value::array({gift(code, number, id)}));
    }
};

constexpr Prize POOL[] = {
    {DisRSVO::CARD, "", 388, 1, 3},          {DisRSVO::CURRENCY, "G", 0, 50, 8},
    {DisRSVO::CURRENCY, "S", 0, 50'000, 10}, {DisRSVO::CARD, "", 849, 1, 1},
    {DisRSVO::ITEM, "", 1111060, 2, 10},     {DisRSVO::ITEM, "", 1111089, 1, 15},
    {DisRSVO::CARD, "", 268, 1, 2},          {DisRSVO::ITEM, "", 1111012, 1, 1},
    {DisRSVO::ITEM, "", 1111199, 1, 18},     {DisRSVO::CURRENCY, "S", 0, 10'000, 32},
};

struct Chest {
    int explorations;
    Prize prize;
};
constexpr Chest CHESTS[] = {{50, {DisRSVO::ITEM, "", 1111107, 2, 0}},
                            {100, {DisRSVO::CURRENCY, "G", 0, 300, 0}},
                            {300, {DisRSVO::CARD, "", 991, 1, 0}}};

const Prize& drawn() {
    int at = static_cast<int>(chance()() % 100);
    for (const Prize& prize : POOL)
        if ((at -= prize.chance) < 0)
            return prize;
    return POOL[0];
}

class Voyage {
public:
    Voyage(const Server& server, Player& player)
        : player(player), day(ownToday(server, player, "voyageDay")) {
        // Days are counted from a Thursday, and each event begins on a Monday.
        constexpr int DAYS_SINCE_MONDAY = 3;
        const int week = (today(server) + DAYS_SINCE_MONDAY) / 7;
        Value own = player.own("voyage");
        if (own["week"].toInt() != week || !own.has("trip")) {
            own.set("week", week);
            own.set("trip", Value::object({{"explorations", 0}, {"taken", Value::array({0, 0, 0})}}));
        }
        trip = own["trip"];
    }

    Value open() const {
        Value pool = Value::array(), chests = Value::array(), thresholds = Value::array();
        for (const Prize& prize : POOL)
            pool.append(prize.toObject());
        for (const Chest& chest : CHESTS) {
            chests.append(chest.prize.toObject());
            thresholds.append(chest.explorations);
        }
        return Value::object({{"mygold", player.number("gold")},
                              {"pergold", GOLD_PRICE},
                              {"mypose", 1},
                              {"payscore", thresholds},
                              {"payaward", chests},
                              {"awardlist", pool},
                              {"distime", trip["explorations"]},
                              {"get_flag", trip["taken"]},
                              {"sil_time", forSilver()},
                              {"sil_time_consume", SILVER_PRICE},
                              {"mysilver", player.number("silver")}});
    }

    Value explore(int times) {
        const bool takesSilver = forSilver() > 0;
        if (takesSilver && times > 1)
            return refusal("请先用完银币探索次数");
        if (takesSilver ? !player.spend("silver", SILVER_PRICE) : !player.spend("gold", GOLD_PRICE * times))
            return refusal(takesSilver ? "银币不足" : "元宝不足");
        if (takesSilver)
            addTo(day, "silver");
        addTo(trip, "explorations", times);
        Value won = Value::array();
        for (int time = 0; time < times; ++time) {
            const Prize& prize = drawn();
            prize.giveTo(player);
            won.append(prize.toObject());
        }
        return Value::object({{"actionresult", result(1)}, {"rs_list", won}});
    }

    Value take(int chest) {
        if (chest < 0 || chest >= std::ssize(CHESTS) ||
            trip["explorations"].toInt() < CHESTS[chest].explorations)
            return refusal("探索次数不足");
        Value taken = trip["taken"];
        if (taken[static_cast<std::size_t>(chest)].toInt() == 1)
            return refusal("奖励已经领取过了");
        taken.setItem(static_cast<std::size_t>(chest), 1);
        CHESTS[chest].prize.giveTo(player);
        return Value::object(
            {{"actionresult", result(1)}, {"rs_list", Value::array({CHESTS[chest].prize.toObject()})}});
    }

private:
    static Value refusal(const char* message) {
        return Value::object({{"actionresult", result(0, message)}, {"rs_list", Value::array()}});
    }
    int forSilver() const { return std::max(0, SILVER_A_DAY - day["silver"].toInt()); }

    Player& player;
    Value day, trip;
};

}  // namespace

void voyage(Server& server) {
    offerActivity(server, {.type = VOYAGE_EVENT});
    server.on(Cmd::DEST, Cmd::OPEN_DISCOVERY, [&](Player& player) { return Voyage(server, player).open(); });
    server.on(Cmd::DEST, Cmd::DISCOVERY_PROC,
              [&](Player& player) { return Voyage(server, player).explore(1); });
    server.on(Cmd::DEST, Cmd::DISCOVERY_TEN_PROC,
              [&](Player& player) { return Voyage(server, player).explore(TEN); });
    server.on(Cmd::DEST, Cmd::GET_DIS_AWARD, [&](Player& player, const Value& request) {
        return Voyage(server, player).take(request["pose_id"].toInt());
    });
}

}  // namespace localserver
