// The card lottery. Each day, the player sees ten cards. Then he turns some of them over, first for free and
// later for gold, and gets a random one each time.
#include "engine/core/Chance.h"
#include "game/net/cmd/CardSetCmd.h"
#include "localserver/Server.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using Cmd = game::CardSetCmd;

namespace {

// The number of cards, and the values of `proc_flag`.
constexpr int CARDS = 10, READY = 1, UNDER_WAY = 2;
// The price in gold of each card that is not free.
constexpr int PRICES[] = {20, 40, 60, 80, 100}, MOST_PAID = std::size(PRICES);

/// The probabilities of the card qualities, for players with this VIP level or a higher one.
struct Tier {
    int vip;
    Odds odds;
};
constexpr Tier TIERS[] = {{0, PackOdds::FESTIVAL}, {3, PackOdds::GOLD}, {6, PackOdds::HERO}};

/// The player's lottery of today. Its data is {vip, tier, free, pool, turned: [{cid, pos}], isDealt}, and is
/// empty again after midnight.
class Lottery {
public:
    Lottery(const Server& server, Player& player)
        : player(player), kept(ownToday(server, player, "lottery")) {
        // The city requests the lottery long before the player begins it. If his VIP level has changed since
        // then, prepare the lottery again.
        if (!kept["isDealt"].toBool() && (!kept.has("vip") || kept["vip"].toInt() != player.number("vip_lv")))
            prepare();
    }

    Value show() {
        return done({{"init_card_list", kept["pool"]},
                     {"user_card_list", kept["turned"]},
                     {"free_time", freeLeft()},
                     {"gold_time", paidLeft()},
                     {"proc_flag", kept["isDealt"].toBool() ? UNDER_WAY : READY},
                     {"lottery_type", kept["tier"]},
                     {"gold_consume", price()}});
    }

    Value begin() {
        if (kept["isDealt"].toBool())
            return refused("抽奖已经开始");
        kept.set("isDealt", true);
        return show();
    }

    Value turn(int place) {
        if (!kept["isDealt"].toBool())
            return refused("请先开始抽奖");
        if (place < 0 || place >= CARDS || isTurned("pos", place))
            return refused("这张牌已经翻开了");
        if (freeLeft() == 0 && paidLeft() == 0)
            return refused("今日翻牌次数已用完");
        if (freeLeft() == 0 && !player.spend("gold", price()))
            return refused(tooLittle("gold"));
        const int card = anyLeft();
        kept["turned"].append(Value::object({{"cid", card}, {"pos", place}}));
        player.addCard(card, 1);
        player.did(Deed::TurnedLotteryCard);
        return show();
    }

private:
    // Chooses the cards and the number of free ones for the player's VIP level. Once he has begun, a higher
    // level changes nothing until midnight. Otherwise he could use his free cards twice.
    void prepare() {
        const int vip = player.number("vip_lv");
        kept.set("vip", vip);
        const auto tier = std::ranges::count_if(TIERS, [vip](const Tier& tier) { return vip >= tier.vip; });
        kept.set("tier", tier);
        kept.set("free", std::min(5, 1 + vip / 2));
        kept.set("pool", drawCards(TIERS[tier - 1].odds, CARDS));
        kept.set("turned", Value::array());
    }
    int turns() const { return static_cast<int>(kept["turned"].size()); }
    int paidTurns() const { return std::max(0, turns() - kept["free"].toInt()); }
    int freeLeft() const { return std::max(0, kept["free"].toInt() - turns()); }
    int paidLeft() const { return MOST_PAID - paidTurns(); }
    int price() const { return paidLeft() > 0 ? PRICES[paidTurns()] : 0; }
    bool isTurned(const char* field, int value) const {
        return std::ranges::any_of(kept["turned"].items(),
                                   [&](const Value& card) { return card[field].toInt() == value; });
    }
    // Returns a random card that the player has not got yet. The pool can contain several copies of a card,
    // so each turned card removes only one copy.
    int anyLeft() const {
        std::vector<Value> left = kept["pool"].items();
        for (const Value& card : kept["turned"])
            left.erase(
                std::ranges::find(left, card["cid"].toInt(), [](const Value& id) { return id.toInt(); }));
        return left[chance()() % left.size()].toInt();
    }

    Player& player;
    Value kept;
};

}  // namespace

void cardLottery(Server& server) {
    server.on(Cmd::DEST, Cmd::GET_LOTTERY_INFO,
              [&](Player& player) { return Lottery(server, player).show(); });
    server.on(Cmd::DEST, Cmd::BEGIN_LOTTERY, [&](Player& player) { return Lottery(server, player).begin(); });
    server.on(Cmd::DEST, Cmd::LOTTERY_PROC, [&](Player& player, const Value& request) {
        return Lottery(server, player).turn(request["pos"].toInt());
    });
}

}  // namespace localserver
