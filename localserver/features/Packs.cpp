// Packs of cards: those of the shop, those of an activity, and the slot machine, which exchanges hero points
// for cards.
#include "engine/core/Chance.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/TearPackageData.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/campaign/Tutorial.h"
#include "localserver/player/Bag.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using Cmd = game::CardSetCmd;
using game::DataManager;

namespace {

struct Pack {
    int id;
    const char* currency;
    const Odds& odds;
    /// The item with which a player can pay for one pack.
    int token;
    int secondsBetweenFree;
};
constexpr Pack SILVER_PACK{1, "silver", PackOdds::SILVER, 1111068, 10 * 60};
constexpr Pack GOLD_PACK{BEST_PACK, "gold", PackOdds::GOLD, 1111078, 24 * 60 * 60};

// The value of `type` in the shop's rows, as in the table of card packs.
constexpr int SHOP_PACKS = 1100;
constexpr int CARDS_A_PACK = 3;
constexpr int SILVER_A_PACK = 100;
constexpr int RARE = 3;
constexpr int EPIC = 4;
constexpr int LEGEND = 5;
/// When a player buys ten gold packs at once for the first time, they contain a card of ORANGE_QUALITY. The
/// same holds for every third such purchase after it.
constexpr int TENS_A_LEGEND = 3;

constexpr int POINTS_A_PULL = 100;
constexpr int SLOT_CARDS[] = {71, 91, 101, 111, 121, 131, 141, 151, 171, 11041, 12041, 13041};

constexpr int EVENT = 50;
// The ids of the activity's packs are 1 and HERO_PACK_ID. Only hero packs bring fragments, and
// FRAGMENTS_PER_CARD fragments can be exchanged for FRAGMENT_CARD.
constexpr int HERO_PACK = 2;
constexpr int CARDS_AN_EVENT_PACK = 6;
constexpr int FRAGMENTS_A_CARD = 150;
constexpr int SILVER_A_FRAGMENT = 1000;
constexpr int EVENT_CARD = 161;

// Returns one of the numbers that the player's file keeps for packs, for example "tens": how often he has
// bought ten packs at once.
int count(Player& player, const std::string& what) {
    return player.own("packs")[what].toInt();
}

void tally(Player& player, const std::string& what, int number) {
    player.own("packs").set(what, count(player, what) + number);
}

std::vector<int> give(Player& player, std::vector<int> cards) {
    for (const int card : cards)
        player.addCard(card, 1);
    return cards;
}

// The shop ------------------------------------------------------------------------------------------------

int priceOf(const Pack& pack) {
    const auto listed = DataManager::getTearPackageItemByID(pack.id);
    return &pack == &SILVER_PACK ? listed->silverCoin : listed->goldCoin;
}

int secondsUntilFree(const Server& server, Player& player, const Pack& pack) {
    return std::max(0,
                    player.own("packs")[std::string(pack.currency) + "FreeAt"].toInt() - secondsNow(server));
}

// Returns how many more times the player has to buy ten packs until they contain a card of ORANGE_QUALITY. 1
// means the next time.
int tensUntilLegend(Player& player) {
    return TENS_A_LEGEND - (count(player, "tens") + TENS_A_LEGEND - 1) % TENS_A_LEGEND;
}

Value rowOf(const Server& server, Player& player, const Pack& pack) {
    const int wait = secondsUntilFree(server, player, pack);
    return Value::object({{"id", pack.id},
                          {"type", SHOP_PACKS},
                          {"fcount", wait == 0 ? 1 : 0},
                          {"downtime", wait},
                          {"price", priceOf(pack)},
                          {"ten", PAID_OF_TEN * priceOf(pack)},
                          {"has", count(player, "goldBought") > 0 ? 1 : 0},
                          {"has_ten", count(player, "tens") > 0 ? 1 : 0},
                          {"dis", "1"},
                          {"next_count", tensUntilLegend(player)},
                          {"cur_num", player.items(pack.token)}});
}

Value openPacks(const Server& server, Player& player) {
    const Value purse = Value::object({{"gold", player.number("gold")},
                                       {"silver", player.number("silver")},
                                       {"gold_ticket", player.number("gold_ticket")}});
    return done({{"shopPackageListVO",
                  Value::array({rowOf(server, player, SILVER_PACK), rowOf(server, player, GOLD_PACK)})},
                 {"resouceInfoVO", purse}});
}

// Uses the free pack if there is one, otherwise the item that pays for a pack. Returns false if the player
// has neither, so that he must pay with money.
bool takeWithoutMoney(const Server& server, Player& player, const Pack& pack) {
    if (secondsUntilFree(server, player, pack) > 0)
        return Bag(player).take(pack.token);
    player.own("packs").set(std::string(pack.currency) + "FreeAt",
                            secondsNow(server) + pack.secondsBetweenFree);
    return true;
}

// Gives the player the cards from this number of packs, and returns the reply. At least one card has
// `minQuality`.
Value open(Player& player, const Pack& pack, int number, int promised, Draw among = Draw::Anything) {
    player.add("silver", number * SILVER_A_PACK);
    player.did(Deed::OpenedPack, &pack == &GOLD_PACK ? 2 : 1, number);
    if (&pack == &GOLD_PACK)
        earnHeroPoints(player, number);
    const std::vector<int> cards = drawCards(pack.odds, number * CARDS_A_PACK, promised, among);
    return done({{"cardStrInfoVO", give(player, cards)}});
}

// In the new player's guide, the first silver pack costs nothing. The client may repeat this step of the
// guide, so keep the cards and show the same ones again. All of them are soldiers, because the guide then
// puts the best card into the deck.
Value openGuidesPack(Player& player) {
    Value own = player.own("packs");
    if (!own.has("guided"))
        own.set("guided", open(player, SILVER_PACK, 1, RARE, Draw::Fighters)["cardStrInfoVO"]);
    return done({{"cardStrInfoVO", own["guided"]}});
}

Value tearOne(const Server& server, Player& player, const Pack& pack) {
    if (&pack == &SILVER_PACK && isBeingTaught(player) && !hasReached(player, FIRST_PACK_OPENED))
        return openGuidesPack(player);
    if (takeWithoutMoney(server, player, pack))
        return open(player, pack, 1, 0);
    if (!player.spend(pack.currency, priceOf(pack)))
        return refused(tooLittle(pack.currency));
    const std::string bought = std::string(pack.currency) + "Bought";
    tally(player, bought, 1);
    return open(player, pack, 1, &pack == &GOLD_PACK && count(player, bought) == 1 ? EPIC : 0);
}

Value tearTen(Player& player) {
    if (!player.spend("gold", PAID_OF_TEN * priceOf(GOLD_PACK)))
        return refused(tooLittle("gold"));
    const bool holdsLegend = tensUntilLegend(player) == 1;
    tally(player, "tens", 1);
    return open(player, GOLD_PACK, 10, holdsLegend ? LEGEND : EPIC);
}

Value tear(const Server& server, Player& player, const Value& request) {
    const int id = request["p_id"].toInt(), number = request["b_type"].toInt();
    if (id == GOLD_PACK.id && number == 10)
        return tearTen(player);
    if (number != 1 || (id != SILVER_PACK.id && id != GOLD_PACK.id))
        return refused("没有这种卡包");
    return tearOne(server, player, id == SILVER_PACK.id ? SILVER_PACK : GOLD_PACK);
}

// The slot machine ----------------------------------------------------------------------------------------

std::string wonKey(int card) {
    return "won" + std::to_string(card);
}

std::vector<int> cardsLeft(Player& player) {
    std::vector<int> left;
    std::ranges::copy_if(SLOT_CARDS, std::back_inserter(left),
                         [&](int card) { return !count(player, wonKey(card)); });
    return left;
}

// If the player has won all cards of the slot machine, puts all of them back.
void fillSlots(Player& player) {
    if (cardsLeft(player).empty())
        for (const int card : SLOT_CARDS)
            player.own("packs").remove(wonKey(card));
}

Value openSlots(Player& player) {
    fillSlots(player);
    Value cards = Value::array();
    for (const int card : SLOT_CARDS)
        cards.append(Value::object({{"cid", card}, {"flag", count(player, wonKey(card))}}));
    const Value points =
        Value::object({{"cur_point", count(player, "points")}, {"discount", "1"}, {"reduce", POINTS_A_PULL}});
    return done({{"pointChangeCardVO", cards}, {"pointInfoVO", points}});
}

Value pull(Player& player) {
    if (count(player, "points") < POINTS_A_PULL)
        return refused("积分不足");
    fillSlots(player);
    std::vector<int> left = cardsLeft(player);
    std::ranges::shuffle(left, chance());
    tally(player, "points", -POINTS_A_PULL);
    tally(player, wonKey(left.front()), 1);
    player.addCard(left.front(), 1);
    return done({{"cid", left.front()}, {"flash", 0}});
}

// The activity --------------------------------------------------------------------------------------------

// Returns the table's row for a pack of the activity. The ids of the server are smaller by 5 than those of
// the table.
Ref<game::TearPackageData> eventPack(int id) {
    return DataManager::getTearPackageItemByID(id + 5);
}

// After the activity, exchanges the player's remaining fragments: complete sets for cards, the rest for
// silver.
Unclaimed unclaimedOf(const Season&, Player& player) {
    const int left = count(player, "fragments"), cards = left / FRAGMENTS_A_CARD;
    const int silver = left % FRAGMENTS_A_CARD * SILVER_A_FRAGMENT;
    tally(player, "fragments", -left);
    Unclaimed unclaimed{"活动卡包",
                        "活动已经结束，您剩余的" + std::to_string(left) + "个不死碎片已为您兑换成："};
    if (cards > 0) {
        unclaimed.add(Value::array({gift("card", cards, EVENT_CARD)}));
        unclaimed.text += DataManager::getCardByID(EVENT_CARD)->name + "×" + std::to_string(cards);
    }
    if (silver > 0) {
        unclaimed.add(Value::array({gift("S", silver)}));
        unclaimed.text += (cards > 0 ? "、银币×" : "银币×") + std::to_string(silver);
    }
    return unclaimed;
}

int tenHeroPacks() {
    return PAID_OF_TEN * eventPack(HERO_PACK)->goldCoin;
}

Value openEvent(Player& player) {
    Value rows = Value::array();
    for (const int id : {1, HERO_PACK})
        rows.append(Value::object({{"id", id},
                                   {"discount", 1},
                                   {"sliver", eventPack(id)->silverCoin},
                                   {"gold", eventPack(id)->goldCoin},
                                   {"qpoint", eventPack(id)->diamondCoin},
                                   {"first", 0}}));
    const Value fragments = Value::object({{"cur_num", count(player, "fragments")},
                                           {"cvalue", FRAGMENTS_A_CARD},
                                           {"ccid", EVENT_CARD},
                                           {"give", 1}});
    return done({{"detailInfoVO", Value::object({{"price", tenHeroPacks()}, {"detail", "十连抽九折"}})},
                 {"shopPackageListVO", rows},
                 {"extListVO", fragments}});
}

std::string openEventPack(Player& player, int id) {
    player.did(Deed::OpenedPack, 3);
    if (id == HERO_PACK) {
        tally(player, "fragments", 1);
        earnHeroPoints(player, 1);
    }
    std::string ids;
    for (const int card :
         give(player, drawCards(id == HERO_PACK ? PackOdds::HERO : PackOdds::FESTIVAL, CARDS_AN_EVENT_PACK)))
        ids += (ids.empty() ? "" : ",") + std::to_string(card);
    return ids;
}

Value tearEventPack(Player& player, const Value& request) {
    const int id = request["p_id"].toInt(), payment = request["b_type"].toInt();
    if ((id != 1 && id != HERO_PACK) || payment < 1 || payment > 3)
        return refused("没有这种卡包");
    const auto pack = eventPack(id);
    const auto [currency, price] =
        std::array{std::pair("silver", pack->silverCoin), std::pair("gold", pack->goldCoin),
                   std::pair("gold_ticket", pack->diamondCoin)}[static_cast<std::size_t>(payment - 1)];
    if (price == 0)
        return refused("不能这样购买");
    if (!player.spend(currency, price))
        return refused(tooLittle(currency));
    return done({{"cardStrInfoVO", openEventPack(player, id)}});
}

Value tearTenEventPacks(Player& player, const Value& request) {
    // Tells the client to show the best cards first.
    constexpr int BEST_FIRST = 2;
    if (request["p_id"].toInt() != HERO_PACK)
        return refused("没有这种卡包");
    if (!player.spend("gold", tenHeroPacks()))
        return refused(tooLittle("gold"));
    Value opened = Value::array();
    for (int i = 0; i < 10; ++i)
        opened.append(Value::object({{"str", openEventPack(player, HERO_PACK)}}));
    return done({{"type", BEST_FIRST}, {"cardStrInfoVO", opened}});
}

Value exchangeFragments(Player& player, const Value&) {
    if (count(player, "fragments") < FRAGMENTS_A_CARD)
        return result(0, "碎片不足！");
    tally(player, "fragments", -FRAGMENTS_A_CARD);
    player.addCard(EVENT_CARD, 1);
    return result(1);
}

void eventPacks(Server& server) {
    const Season season =
        offerActivity(server, {.type = EVENT, .days = 3, .record = "eventPacks", .unclaimed = unclaimedOf});
    server.on(Cmd::DEST, Cmd::UNDEAD_OPEN_TEAR_PACKAGE, [season](Player& player) {
        season.of(player);
        return openEvent(player);
    });
    const auto on = [&](int cmd, auto answer, auto refusal) {
        server.on(Cmd::DEST, cmd, [=](Player& player, const Value& request) {
            // If the player still has fragments from the last activity, this call exchanges them now. So the
            // player cannot use them in this activity.
            season.of(player);
            return season.isRunning() ? answer(player, request) : refusal("活动已经结束");
        });
    };
    on(Cmd::UNDEAD_TEAR_PACKAGE, tearEventPack, refused);
    on(Cmd::UNDEAD_TEAR_TEN_PACKAGE, tearTenEventPacks, refused);
    on(Cmd::UNDEAD_EXCHANGES, exchangeFragments, [](const char* reason) { return result(0, reason); });
}

}  // namespace

void packs(Server& server) {
    server.on(Cmd::DEST, Cmd::OPEN_TEAR_PACKAGE, [&](Player& player) { return openPacks(server, player); });
    server.on(Cmd::DEST, Cmd::TEAR_PACKAGE,
              [&](Player& player, const Value& request) { return tear(server, player, request); });
    server.on(Cmd::DEST, Cmd::CHANGE_CARD_LIST, openSlots);
    server.on(Cmd::DEST, Cmd::CHANGE_CARD, pull);
    eventPacks(server);
}

}  // namespace localserver
