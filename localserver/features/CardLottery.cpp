// The card lottery. Each day, the player first sees ten cards. Then they lie face down, and he turns over
// some of them. Each time he gets a random card of the ten. The first times are free, the others cost gold.
#include "engine/core/RandomGenerator.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/luckyDraw/LotteryCardListVO.h"
#include "localserver/Server.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using game::CardSetCmd;
using game::LotteryCardListVO;

namespace {

// The number of cards
constexpr int POOL_SIZE = 10;
// The prices in gold of the cards that are not free.
constexpr int LOTTERY_PRICES[] = {20, 40, 60, 80, 100}, MAX_PAID_CARDS = std::size(LOTTERY_PRICES);

/// The probabilities of the card qualities, for players with this VIP level or a higher one.
struct Tier {
    int vipLevel;
    Odds odds;
};
constexpr Tier LOTTERY_TIERS[] = {{0, PackOdds::FESTIVAL}, {3, PackOdds::GOLD}, {6, PackOdds::HERO}};

/// The player's lottery of today. Its data is empty again after midnight:
/// - vip: the VIP level for which the lottery was prepared
/// - tier: the number of the player's row in LOTTERY_TIERS, from 1
/// - pool: the ids of the cards
/// - turned: [{cid, pos}], the cards that the player has got, and the positions that he has turned over
/// - paid: how many of these cards have cost gold
/// - isDealt: true when the player has begun
class Lottery {
public:
    Lottery(const Server& server, Player& player)
        : player(player), savedData(ownToday(server, player, "lottery")) {
        // The city requests the lottery long before the player begins it. If his VIP level has changed since
        // then, prepare the lottery again.
        if (!savedData["isDealt"].toBool() &&
            (!savedData.has("vip") || savedData["vip"].toInt() != player.number("vip_lv")))
            prepare();
    }

    Value stateReply() {
        return successReply({{"init_card_list", savedData["pool"]},
                             {"user_card_list", savedData["turned"]},
                             {"free_time", freeCardsLeft()},
                             {"gold_time", paidCardsLeft()},
                             {"proc_flag", savedData["isDealt"].toBool() ? LotteryCardListVO::UNDER_WAY
                                                                         : LotteryCardListVO::READY},
                             {"lottery_type", savedData["tier"]},
                             {"gold_consume", price()}});
    }

    Value begin() {
        refuseIf(savedData["isDealt"].toBool(), "抽奖已经开始");
        savedData.set("isDealt", true);
        return stateReply();
    }

    Value turnOver(int position) {
        refuseIf(!savedData["isDealt"].toBool(), "请先开始抽奖");
        refuseIf(position < 0 || position >= POOL_SIZE || isTurned("pos", position), "这张牌已经翻开了");
        refuseIf(freeCardsLeft() == 0 && paidCardsLeft() == 0, "今日翻牌次数已用完");
        if (freeCardsLeft() == 0) {
            player.pay("gold", price());
            addToField(savedData, "paid");
        }
        const int card = randomRemainingCard();
        savedData["turned"].append({{"cid", card}, {"pos", position}});
        player.addCard(card, 1);
        player.recordDeed(Deed::TurnedLotteryCard);
        return stateReply();
    }

private:
    // Chooses the cards for the player's VIP level. Once he has begun, the cards stay the same until midnight,
    // but a higher level still brings more free ones.
    void prepare() {
        const int vipLevel = player.number("vip_lv");
        savedData.set("vip", vipLevel);
        const auto tier = std::ranges::count_if(
            LOTTERY_TIERS, [vipLevel](const Tier& tier) { return vipLevel >= tier.vipLevel; });
        savedData.set("tier", tier);
        savedData.set("pool", randomCards(LOTTERY_TIERS[tier - 1].odds, POOL_SIZE));
        savedData.set("turned", Value::array());
    }
    int turnedCards() const { return static_cast<int>(savedData["turned"].size()); }
    int paidCards() const { return savedData["paid"].toInt(); }
    int freeCardsLeft() const {
        const int freeCards = 1 + player.number("vip_lv") / 2, usedFreeCards = turnedCards() - paidCards();
        return std::clamp(freeCards - usedFreeCards, 0, POOL_SIZE - turnedCards());
    }
    int paidCardsLeft() const {
        return std::min(MAX_PAID_CARDS - paidCards(), POOL_SIZE - turnedCards() - freeCardsLeft());
    }
    int price() const { return paidCardsLeft() > 0 ? LOTTERY_PRICES[paidCards()] : 0; }
    bool isTurned(const char* field, int value) const {
        return std::ranges::any_of(savedData["turned"].items(),
                                   [&](const Value& card) { return card[field].toInt() == value; });
    }
    // Returns a random card that the player has not got yet. The pool can contain several copies of a card,
    // so each turned card removes only one copy.
    int randomRemainingCard() const {
        std::vector<Value> remaining = savedData["pool"].items();
        for (const Value& card : savedData["turned"])
            remaining.erase(std::ranges::find(remaining, card["cid"].toInt(),
                                              [](const Value& id) { return id.toInt(); }));
        return remaining[randomGenerator()() % remaining.size()].toInt();
    }

    Player& player;
    Value savedData;
};

}  // namespace

void cardLottery(Server& server) {
    server.on(CardSetCmd::GET_LOTTERY_INFO,
              [&](Player& player) { return Lottery(server, player).stateReply(); });
    server.on(CardSetCmd::BEGIN_LOTTERY, [&](Player& player) { return Lottery(server, player).begin(); });
    server.on(CardSetCmd::LOTTERY_PROC, [&](Player& player, const Value& request) {
        return Lottery(server, player).turnOver(request["pos"].toInt());
    });
}

}  // namespace localserver
