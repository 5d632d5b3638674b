// The voyage, an activity in which the player explores for rewards. The first explorations of a day cost
// silver, the others gold. Chests open after a certain number of explorations.
#include "engine/core/Chance.h"
#include "game/net/cmd/ExploreCmd.h"
#include "game/records/explore/DisInfoVO.h"
#include "localserver/Activities.h"
#include "localserver/Desk.h"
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
    /// The probability of this reward in percent. It is 0 for the reward in a chest, which is not random.
    int chance;

    Value toObject() const {
        return Value::object(
            {{"item_type", int(type)}, {"item_id", id}, {"sourc_type", currency}, {"item_num", number}});
    }
    Value gifts() const {
        const char* code = type == DisRSVO::CARD ? "card" : type == DisRSVO::ITEM ? "item" : currency;
        return Value::array({gift(code, number, id)});
    }
};

constexpr Prize POOL[] = {
    {DisRSVO::CARD, "", 388, 1, 3},          {DisRSVO::CURRENCY, "G", 0, 50, 8},
    {DisRSVO::CURRENCY, "S", 0, 50'000, 10}, {DisRSVO::CARD, "", 849, 1, 1},
    {DisRSVO::ITEM, "", 1111060, 2, 10},     {DisRSVO::ITEM, "", 1111089, 1, 15},
    {DisRSVO::CARD, "", 268, 1, 2},          {DisRSVO::ITEM, "", 1111012, 1, 1},
    {DisRSVO::ITEM, "", 1111199, 1, 18},     {DisRSVO::CURRENCY, "S", 0, 10'000, 32},
};

// A chest that the player can open after this number of explorations.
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

std::string keyOf(const Chest& chest) {
    return "chest" + std::to_string(chest.explorations);
}

Unclaimed unclaimedOf(const Season& season, Player& player) {
    Unclaimed unclaimed{"探索宝箱", "上次探索中有{}个宝箱没有打开，里面的奖励已经发放。"};
    const Value trip = season.of(player);
    for (const Chest& chest : CHESTS)
        if (trip["explorations"].toInt() >= chest.explorations && trip[keyOf(chest)].toInt() != 1)
            unclaimed.add(chest.prize.gifts());
    return unclaimed;
}

class Voyage {
public:
    Voyage(Server& server, const Season& season, Player& player)
        : player(player),
          isOn(season.isRunning()),
          day(ownToday(server, player, "voyageDay")),
          trip(season.of(player)) {}

    Value open() const {
        Value pool = Value::array(), chests = Value::array(), thresholds = Value::array(),
              taken = Value::array();
        for (const Prize& prize : POOL)
            pool.append(prize.toObject());
        for (const Chest& chest : CHESTS) {
            chests.append(chest.prize.toObject());
            thresholds.append(chest.explorations);
            taken.append(trip[keyOf(chest)].toInt());
        }
        return Value::object({{"mygold", player.number("gold")},
                              {"pergold", GOLD_PRICE},
                              {"mypose", 1},
                              {"payscore", thresholds},
                              {"payaward", chests},
                              {"awardlist", pool},
                              {"distime", trip["explorations"].toInt()},
                              {"get_flag", taken},
                              {"sil_time", forSilver()},
                              {"sil_time_consume", SILVER_PRICE},
                              {"mysilver", player.number("silver")}});
    }

    Value exploreOnce() { return explore(1); }
    Value exploreTen() { return explore(TEN); }

    Value take(int number) {
        if (number < 0 || number >= std::ssize(CHESTS) ||
            trip["explorations"].toInt() < CHESTS[number].explorations)
            return refusal("探索次数不足");
        const Chest& chest = CHESTS[number];
        if (trip[keyOf(chest)].toInt() == 1)
            return refusal("奖励已经领取过了");
        trip.set(keyOf(chest), 1);
        give(player, chest.prize.gifts());
        return Value::object(
            {{"actionresult", result(1)}, {"rs_list", Value::array({chest.prize.toObject()})}});
    }

private:
    Value explore(int times) {
        if (!isOn)
            return refusal("活动已经结束");
        const bool takesSilver = forSilver() > 0;
        if (takesSilver && times > 1)
            return refusal("请先用完银币探索次数");
        if (takesSilver ? !player.spend("silver", SILVER_PRICE) : !player.spend("gold", GOLD_PRICE * times))
            return refusal(tooLittle(takesSilver ? "silver" : "gold"));
        if (takesSilver)
            addTo(day, "silver");
        addTo(trip, "explorations", times);
        Value won = Value::array();
        for (int time = 0; time < times; ++time) {
            const Prize& prize = drawn();
            give(player, prize.gifts());
            won.append(prize.toObject());
        }
        return Value::object({{"actionresult", result(1)}, {"rs_list", won}});
    }

    static Value refusal(const char* message) {
        return Value::object({{"actionresult", result(0, message)}, {"rs_list", Value::array()}});
    }
    int forSilver() const { return std::max(0, SILVER_A_DAY - day["silver"].toInt()); }

    Player& player;
    const bool isOn;
    Value day, trip;
};

}  // namespace

void voyage(Server& server) {
    const Season season =
        offerActivity(server, {.type = VOYAGE_EVENT, .record = "voyage", .unclaimed = unclaimedOf});
    const auto on =
        desk(server, Cmd::DEST, [&server, season](Player& player) { return Voyage(server, season, player); });
    on(Cmd::OPEN_DISCOVERY, &Voyage::open);
    on(Cmd::DISCOVERY_PROC, &Voyage::exploreOnce);
    on(Cmd::DISCOVERY_TEN_PROC, &Voyage::exploreTen);
    on(Cmd::GET_DIS_AWARD, &Voyage::take, "pose_id");
}

}  // namespace localserver
