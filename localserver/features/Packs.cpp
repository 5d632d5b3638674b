// Packs of cards: those of the shop, those of an activity, and the slot machine, which exchanges hero points
// for cards.
#include "engine/core/RandomGenerator.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/TearPackageData.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/campaign/NewPlayerGuide.h"
#include "localserver/player/Bag.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Qualities.h"

namespace localserver {

using game::CardSetCmd;
using game::DataManager;

namespace {

struct Pack {
    int id;
    UserField currency;
    const Odds& odds;
    /// The item with which a player can pay for one pack.
    int ticket;
    int secondsBetweenFreePacks;
};
constexpr Pack SILVER_PACK{1, "silver", PackOdds::SILVER, Item::SILVER_PACK_TICKET, 10 * 60};
constexpr Pack GOLD_PACK{GOLD_PACK_ID, "gold", PackOdds::GOLD, Item::GOLD_PACK_TICKET, 24 * 60 * 60};

constexpr int CARDS_PER_PACK = 3;
constexpr int SILVER_PER_PACK = 100;
/// When a player buys ten gold packs at once for the first time, they contain a card of ORANGE_QUALITY. The
/// same holds for every third such purchase after it.
constexpr int PURCHASES_PER_ORANGE_CARD = 3;

constexpr int POINTS_PER_SPIN = 100;
constexpr int SLOT_CARDS[] = {Card::MA_CHAO,   Card::HUANG_ZHONG, Card::PANG_TONG,     Card::JIANG_WEI,
                              Card::ZHANG_FEI, Card::ZHAO_YUN,    Card::GUAN_YU,       Card::MENG_HUO,
                              Card::LIU_BEI,   Card::BEHEADING,   Card::FIVE_THUNDERS, Card::BURNING_CAMPS};

// The ids of the activity's packs are 1 and HERO_PACK_ID. Only hero packs bring fragments, and
// FRAGMENTS_PER_UNDEAD_CARD fragments can be exchanged for FRAGMENT_CARD.
constexpr int HERO_PACK_ID = 2;
constexpr int CARDS_PER_ACTIVITY_PACK = 6;
constexpr int FRAGMENTS_PER_UNDEAD_CARD = 150;
constexpr int SILVER_PER_FRAGMENT = 1000;
constexpr int FRAGMENT_CARD = Card::ZHUGE_LIANG;

// Returns one of the numbers that the player's file keeps for packs, for example "tens": how often he has
// bought ten packs at once.
int counterValue(Player& player, const std::string& counter) {
    return player.own("packs")[counter].toInt();
}

void addToCounter(Player& player, const std::string& counter, int amount) {
    player.own("packs").set(counter, counterValue(player, counter) + amount);
}

std::vector<int> giveCards(Player& player, std::vector<int> cards) {
    for (const int card : cards)
        player.addCard(card, 1);
    return cards;
}

// The shop ------------------------------------------------------------------------------------------------

int priceOf(const Pack& pack) {
    const auto tableRow = DataManager::getTearPackageItemByID(pack.id);
    return &pack == &SILVER_PACK ? tableRow->silverCoin : tableRow->goldCoin;
}

int secondsUntilFreePack(const Server& server, Player& player, const Pack& pack) {
    return secondsUntil(server, player.own("packs")[std::string(pack.currency) + "FreeAt"].toInt(),
                        pack.secondsBetweenFreePacks);
}

// Returns how many more times the player has to buy ten packs until they contain a card of ORANGE_QUALITY. 1
// means the next time.
int purchasesUntilOrangeCard(Player& player) {
    return PURCHASES_PER_ORANGE_CARD -
           (counterValue(player, "tens") + PURCHASES_PER_ORANGE_CARD - 1) % PURCHASES_PER_ORANGE_CARD;
}

Value packRow(const Server& server, Player& player, const Pack& pack) {
    const int secondsLeft = secondsUntilFreePack(server, player, pack);
    return {{"id", pack.id},
            {"type", CardSetCmd::SHOP_PACK_TYPE},
            {"fcount", secondsLeft == 0 ? 1 : 0},
            {"downtime", secondsLeft},
            {"price", priceOf(pack)},
            {"ten", TEN_PACKS_PRICE_FACTOR * priceOf(pack)},
            {"has", counterValue(player, "goldBought") > 0 ? 1 : 0},
            {"has_ten", counterValue(player, "tens") > 0 ? 1 : 0},
            {"dis", "1"},
            {"next_count", purchasesUntilOrangeCard(player)},
            {"cur_num", player.itemCount(pack.ticket)}};
}

Value packsReply(const Server& server, Player& player) {
    const Value money = {{"gold", player.number("gold")},
                         {"silver", player.number("silver")},
                         {"gold_ticket", player.number("gold_ticket")}};
    return successReply({{"shopPackageListVO", Value::array({packRow(server, player, SILVER_PACK),
                                                             packRow(server, player, GOLD_PACK)})},
                         {"resouceInfoVO", money}});
}

// Uses the free pack if there is one, otherwise the item that pays for a pack. Returns false if the player
// has neither, so that he must pay with money.
bool payWithoutMoney(const Server& server, Player& player, const Pack& pack) {
    if (secondsUntilFreePack(server, player, pack) > 0)
        return Bag(player).remove(pack.ticket);
    player.own("packs").set(std::string(pack.currency) + "FreeAt",
                            secondsNow(server) + pack.secondsBetweenFreePacks);
    return true;
}

// Gives the player the cards from this number of packs, and returns the reply. At least one card has
// `minQuality` or a better quality. He also gets some silver and, for gold packs, hero points.
Value givePacks(Player& player, const Pack& pack, int number, int minQuality,
                CardPool pool = CardPool::AllCards) {
    player.add("silver", number * SILVER_PER_PACK);
    player.recordDeed(Deed::OpenedPack, &pack == &GOLD_PACK ? 2 : 1, number);
    if (&pack == &GOLD_PACK)
        addSlotMachinePoints(player, number);
    std::vector<int> cards = randomCards(pack.odds, number * CARDS_PER_PACK, minQuality, pool);
    ensureHeroOrElite(cards, CARDS_PER_PACK);
    return successReply({{"cardStrInfoVO", giveCards(player, cards)}});
}

// Opens the free silver pack of the new player's guide. All of its cards are units that can attack. If the
// client repeats this step of the guide, the player gets no new cards, and the reply lists the same ones.
Value openGuidePack(Player& player) {
    Value savedData = player.own("packs");
    if (!savedData.has("guided"))
        savedData.set("guided", givePacks(player, SILVER_PACK, 1, BLUE_QUALITY,
                                          CardPool::AttackingUnits)["cardStrInfoVO"]);
    return successReply({{"cardStrInfoVO", savedData["guided"]}});
}

Value openOnePack(const Server& server, Player& player, const Pack& pack) {
    if (&pack == &SILVER_PACK && isInGuide(player) && !hasReached(player, FIRST_PACK_OPENED))
        return openGuidePack(player);
    if (payWithoutMoney(server, player, pack))
        return givePacks(player, pack, 1, 0);
    player.pay(pack.currency, priceOf(pack));
    const std::string purchaseCounter = std::string(pack.currency) + "Bought";
    addToCounter(player, purchaseCounter, 1);
    return givePacks(player, pack, 1,
                     &pack == &GOLD_PACK && counterValue(player, purchaseCounter) == 1 ? PURPLE_QUALITY : 0);
}

Value buyTenPacks(Player& player) {
    player.pay("gold", TEN_PACKS_PRICE_FACTOR * priceOf(GOLD_PACK));
    const bool hasOrangeCard = purchasesUntilOrangeCard(player) == 1;
    addToCounter(player, "tens", 1);
    return givePacks(player, GOLD_PACK, 10, hasOrangeCard ? ORANGE_QUALITY : PURPLE_QUALITY);
}

Value openRequestedPacks(const Server& server, Player& player, const Value& request) {
    const int id = request["p_id"].toInt(), number = request["b_type"].toInt();
    if (id == GOLD_PACK.id && number == 10)
        return buyTenPacks(player);
    refuseIf(number != 1 || (id != SILVER_PACK.id && id != GOLD_PACK.id), "没有这种卡包");
    return openOnePack(server, player, id == SILVER_PACK.id ? SILVER_PACK : GOLD_PACK);
}

// The slot machine ----------------------------------------------------------------------------------------

std::string wonCounter(int card) {
    return "won" + std::to_string(card);
}

std::vector<int> cardsLeft(Player& player) {
    std::vector<int> cards;
    std::ranges::copy_if(SLOT_CARDS, std::back_inserter(cards),
                         [&](int card) { return !counterValue(player, wonCounter(card)); });
    return cards;
}

// If the player has won all cards of the slot machine, puts all of them back.
void refillSlots(Player& player) {
    if (cardsLeft(player).empty())
        for (const int card : SLOT_CARDS)
            player.own("packs").remove(wonCounter(card));
}

Value slotMachineReply(Player& player) {
    refillSlots(player);
    Value cards = Value::array();
    for (const int card : SLOT_CARDS)
        cards.append({{"cid", card}, {"flag", counterValue(player, wonCounter(card))}});
    const Value points = Value::object(
        {{"cur_point", counterValue(player, "points")}, {"discount", "1"}, {"reduce", POINTS_PER_SPIN}});
    return successReply({{"pointChangeCardVO", cards}, {"pointInfoVO", points}});
}

Value spinSlotMachine(Player& player) {
    refuseIf(counterValue(player, "points") < POINTS_PER_SPIN, "积分不足");
    refillSlots(player);
    std::vector<int> cards = cardsLeft(player);
    std::ranges::shuffle(cards, randomGenerator());
    addToCounter(player, "points", -POINTS_PER_SPIN);
    addToCounter(player, wonCounter(cards.front()), 1);
    player.addCard(cards.front(), 1);
    return successReply({{"cid", cards.front()}, {"flash", 0}});
}

// The activity --------------------------------------------------------------------------------------------

// Returns the table's row for a pack of the activity. The ids of the server are smaller by 5 than those of
// the table.
Ref<game::TearPackageData> activityPack(int id) {
    return DataManager::getTearPackageItemByID(id + 5);
}

// After the activity, exchanges the player's remaining fragments: complete sets for cards, the rest for
// silver.
UnclaimedRewards unclaimedPackRewards(const Season&, Player& player) {
    const int fragments = counterValue(player, "fragments"), cards = fragments / FRAGMENTS_PER_UNDEAD_CARD;
    const int silver = fragments % FRAGMENTS_PER_UNDEAD_CARD * SILVER_PER_FRAGMENT;
    addToCounter(player, "fragments", -fragments);
    UnclaimedRewards unclaimed{
        "活动卡包", "活动已经结束，您剩余的" + std::to_string(fragments) + "个不死碎片已为您兑换成："};
    if (cards > 0) {
        unclaimed.addRewards(Value::array({createReward("card", cards, FRAGMENT_CARD)}));
        unclaimed.text += DataManager::getCardByID(FRAGMENT_CARD)->name + "×" + std::to_string(cards);
    }
    if (silver > 0) {
        unclaimed.addRewards(Value::array({createReward("S", silver)}));
        unclaimed.text += (cards > 0 ? "、银币×" : "银币×") + std::to_string(silver);
    }
    return unclaimed;
}

int priceOfTenHeroPacks() {
    return TEN_PACKS_PRICE_FACTOR * activityPack(HERO_PACK_ID)->goldCoin;
}

Value activityPacksReply(Player& player) {
    Value rows = Value::array();
    for (const int id : {1, HERO_PACK_ID})
        rows.append({{"id", id},
                     {"discount", 1},
                     {"sliver", activityPack(id)->silverCoin},
                     {"gold", activityPack(id)->goldCoin},
                     {"qpoint", activityPack(id)->diamondCoin},
                     {"first", 0}});
    const Value fragments = {{"cur_num", counterValue(player, "fragments")},
                             {"cvalue", FRAGMENTS_PER_UNDEAD_CARD},
                             {"ccid", FRAGMENT_CARD},
                             {"give", 1}};
    return successReply({{"detailInfoVO", {{"price", priceOfTenHeroPacks()}, {"detail", "十连抽九折"}}},
                         {"shopPackageListVO", rows},
                         {"extListVO", fragments}});
}

std::string giveActivityPack(Player& player, int id) {
    player.recordDeed(Deed::OpenedPack, 3);
    if (id == HERO_PACK_ID) {
        addToCounter(player, "fragments", 1);
        addSlotMachinePoints(player, 1);
    }
    std::vector<int> cards =
        randomCards(id == HERO_PACK_ID ? PackOdds::HERO : PackOdds::FESTIVAL, CARDS_PER_ACTIVITY_PACK);
    ensureHeroOrElite(cards, CARDS_PER_ACTIVITY_PACK);
    std::string ids;
    for (const int card : giveCards(player, std::move(cards)))
        ids += (ids.empty() ? "" : ",") + std::to_string(card);
    return ids;
}

Value buyActivityPack(Player& player, const Value& request) {
    const int id = request["p_id"].toInt(), paymentType = request["b_type"].toInt();
    refuseIf((id != 1 && id != HERO_PACK_ID) || paymentType < 1 || paymentType > 3, "没有这种卡包");
    const auto pack = activityPack(id);
    const struct {
        UserField currency;
        int amount;
    } prices[] = {{"silver", pack->silverCoin}, {"gold", pack->goldCoin}, {"gold_ticket", pack->diamondCoin}};
    const auto [currency, price] = prices[paymentType - 1];
    refuseIf(price == 0, "不能这样购买");
    player.pay(currency, price);
    return successReply({{"cardStrInfoVO", giveActivityPack(player, id)}});
}

Value buyTenHeroPacks(Player& player, const Value& request) {
    // Tells the client to show the best cards first.
    constexpr int BEST_FIRST = 2;
    refuseIf(request["p_id"].toInt() != HERO_PACK_ID, "没有这种卡包");
    player.pay("gold", priceOfTenHeroPacks());
    Value packs = Value::array();
    for (int i = 0; i < 10; ++i)
        packs.append({{"str", giveActivityPack(player, HERO_PACK_ID)}});
    return successReply({{"type", BEST_FIRST}, {"cardStrInfoVO", packs}});
}

void exchangeFragments(Player& player, const Value&) {
    refuseIf(counterValue(player, "fragments") < FRAGMENTS_PER_UNDEAD_CARD, "碎片不足！");
    addToCounter(player, "fragments", -FRAGMENTS_PER_UNDEAD_CARD);
    player.addCard(FRAGMENT_CARD, 1);
}

void addActivityPacks(Server& server) {
    const Season season = addActivity(server, {.type = ActivityType::CARD_PACKS,
                                               .days = 3,
                                               .dataKey = "eventPacks",
                                               .unclaimedRewards = unclaimedPackRewards});
    server.on(CardSetCmd::UNDEAD_OPEN_TEAR_PACKAGE, [season](Player& player) {
        season.updateData(player);
        return activityPacksReply(player);
    });
    const auto addRequest = [&](game::Command command, auto handler) {
        server.on(command, [=](Player& player, const Value& request) {
            // If the player still has fragments from the last season of the activity, this call exchanges
            // them now. So the player cannot use them in this season.
            season.updateData(player);
            refuseIf(!season.isRunning(), "活动已经结束");
            return handler(player, request);
        });
    };
    addRequest(CardSetCmd::UNDEAD_TEAR_PACKAGE, buyActivityPack);
    addRequest(CardSetCmd::UNDEAD_TEAR_TEN_PACKAGE, buyTenHeroPacks);
    addRequest(CardSetCmd::UNDEAD_EXCHANGES, exchangeFragments);
}

}  // namespace

void packs(Server& server) {
    server.on(CardSetCmd::OPEN_TEAR_PACKAGE, packsReply);
    server.on(CardSetCmd::TEAR_PACKAGE, openRequestedPacks);
    server.on(CardSetCmd::CHANGE_CARD_LIST, slotMachineReply);
    server.on(CardSetCmd::CHANGE_CARD, spinSlotMachine);
    addActivityPacks(server);
}

}  // namespace localserver
