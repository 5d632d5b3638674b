// What the shop sells besides packs of cards: items for gold, goods for blue diamonds, single cards, packs
// for VIPs, and a sale with a limited stock.
#include <span>

#include "engine/core/RandomGenerator.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/Goods.h"

namespace localserver {

using game::CardSetCmd;
using game::SmithyCmd;
using game::VipCmd;

namespace {

// The kind and id of what is sold come from the base. The lists below fill in base, price and,
// where there is a discount, the percentage. Without the third value the full price applies.
struct ShopArticle : CardOrItem {
    int price;
    /// How many percent of the price the player pays. For the client, discount() returns the same as a
    /// fraction: 0.9 for 90 percent.
    int pricePercent = 100;

    // Rounds up to whole units of the currency, so a discount cannot make a cheap article free. A
    // price of 15 at 90 percent gives (1350 + 99) / 100 = 14, while 60 at 85 percent stays exactly
    // 51.
    Goods discountedGoods() const { return {*this, (price * pricePercent + 99) / 100}; }
    double discount() const { return pricePercent / 100.0; }
};

// Prices are in gold and before the discount. The large ration, for example, costs 60 * 85 percent
// = 51.
constexpr ShopArticle SHOP_ITEMS[] = {{Item::RATION, 20},
                                      {Item::LARGE_RATION, 60, 85},
                                      {Item::CAREER_BOOK, 80},
                                      {Item::SILVER_PACK_TICKET, 15},
                                      {Item::TREASURE_MAP, 50},
                                      {Item::MEDIUM_RED_ENVELOPE, 30, 90},
                                      {Item::EXPERIENCE_PACK, 100, 75},
                                      {Item::LUXURY_BOX, 60},
                                      {Item::MEDIUM_BOX, 30},
                                      {Item::COMMON_BOX, 10},
                                      {Item::COMMON_KEY, 10},
                                      {Item::MEDIUM_KEY, 20},
                                      {Item::LUXURY_KEY, 40}};
constexpr ShopArticle STONES[] = {{Item::STONE_1, 10}, {Item::STONE_2, 30, 90}, {Item::STONE_3, 100, 75}};
// These prices are charged to "gold_ticket", not to "gold", so they cannot be compared with the
// other lists. Cards and items are mixed here, and sellFrom() looks only at the id, so no card may
// share an id with an item in this list.
constexpr ShopArticle BLUE_DIAMOND_ARTICLES[] = {{Card::MA_CHAO, 600},
                                                 {Card::HUANG_ZHONG, 600},
                                                 {Card::ZHAO_YUN, 2400},
                                                 {Card::HARPIST, 200},
                                                 {Item::JEWELLERY_BOX, 150},
                                                 {Item::GOLD_PACK_TICKET, 250},
                                                 {Item::LARGE_RED_ENVELOPE, 120},
                                                 {Item::SOUL_CRYSTAL, 40},
                                                 {Item::SOUL_CORE, 200},
                                                 {Item::EXPERIENCE_PACK, 80}};
// Prices are in gold before the discount: the first card costs 15000 * 80 percent = 12000.
constexpr ShopArticle SINGLE_CARDS[] = {{Card::GUAN_YU, 15000, 80},  {Card::ZHANG_FEI, 6000, 90},
                                        {Card::LIU_BEI, 5000},       {Card::PANG_TONG, 1500, 60},
                                        {Card::JIANG_WEI, 1200, 85}, {Card::WEI_YAN, 400}};

/// A gift box that players with at least a certain VIP level can buy once. There is one for each level,
/// beginning with level 0. The tip of the item lists what the box contains.
struct VipPack {
    /// What the content costs elsewhere in the shop, if it is sold there.
    int listPrice;
    // What the player really pays, in gold.
    int price;
};
// The position is the VIP level, from 0 to 10. It also selects the box item and the key under
// which the purchase is saved, so inserting or reordering entries would assign old purchases to
// other packs. New levels belong at the end.
constexpr VipPack VIP_PACKS[] = {{60, 18},     {280, 68},    {500, 128},  {600, 198},
                                 {1120, 328},  {1800, 488},  {2400, 648}, {3200, 888},
                                 {4200, 1288}, {7200, 1888}, {6000, 2888}};

// An article of the sale. `stock` is for all players together. `secondsBetweenPurchases` is the time that a
// player must wait before he can buy the article again.
struct SaleArticle {
    Item::Id item;
    // Only shown to the client. The purchase uses `price`.
    int oldPrice;
    int price;
    int stock;
    // Counted per round, like the stock.
    int maxPerPlayer;
    int secondsBetweenPurchases;
};
// The position determines the client's `sid` (position + 1), the slot in Sale::stock and the key
// of the player's saved purchases. Reordering the list would therefore attach the purchases of the
// current round to other articles.
constexpr SaleArticle SALE_ARTICLES[] = {
    {Item::GOLD_PACK_TICKET, 280, 168, 100, 2, 60}, {Item::PACK_VOUCHER, 100, 50, 300, 5, 30},
    {Item::LARGE_RATION, 60, 25, 500, 10, 0},       {Item::LUXURY_KEY, 40, 24, 200, 3, 10},
    {Item::DEMON_BONE, 200, 120, 50, 2, 120},       {Item::DEMON_BLOOD, 200, 120, 20, 1, 0}};
constexpr int SALE_SECONDS = 4 * 60 * 60;

// Looks up the article on the server and charges its discounted price, so the client supplies only
// an id and a number.
Value sellFrom(std::span<const ShopArticle> articles, Player& player, const Value& id, const Value& number,
               UserField currency) {
    // Takes the first article with this id, whether it is a card or an item.
    const auto article = std::ranges::find(articles, id.toInt(), &ShopArticle::id);
    refuseIf(article == articles.end(), NOT_SOLD_MESSAGE);
    return sell(player, article->discountedGoods(), number.toInt(), currency);
}

// makeRow is a plain function pointer, so the lambdas passed here cannot capture anything.
Value shopRows(std::span<const ShopArticle> articles, Value (*makeRow)(const ShopArticle&)) {
    Value list = Value::array();
    for (const ShopArticle& article : articles)
        list.append(makeRow(article));
    return list;
}

// Registers a list and its purchase for one set of articles. The handlers keep only a span, so the
// array behind it must live as long as they do. The constant arrays above fulfil this.
void addGoldShop(Handlers& on, game::Command listCommand, game::Command buyCommand,
                 std::span<const ShopArticle> articles) {
    on(listCommand, [articles] {
        // Sends the full price together with the discount, whereas the list of single cards below
        // sends the reduced price. A purchase charges the reduced price in both cases.
        return successReply({{"stoneListVO", shopRows(articles, [](const ShopArticle& item) {
                                  return Value::object({{"item_id", item.id},
                                                        {"price", item.price},
                                                        {"discount", shortestDecimal(item.discount())},
                                                        {"need_lv", 0}});
                              })}});
    });
    on(buyCommand, [articles](Player& player, const Value& request) {
        return sellFrom(articles, player, request["item_id"], request["num"], "gold");
    });
}

void addShops(Handlers& on) {
    addGoldShop(on, SmithyCmd::GET_ITEM_LIST, SmithyCmd::BUY_ITEM, SHOP_ITEMS);
    addGoldShop(on, SmithyCmd::GET_STONE_LIST, SmithyCmd::BUY_STONE, STONES);
    on(CardSetCmd::BLUE_OPEN_SHOP, [] {
        return Value::object({{"shopListVO", shopRows(BLUE_DIAMOND_ARTICLES, [](const ShopArticle& article) {
                                   return shopEntryOf(article.discountedGoods());
                               })}});
    });
    on(CardSetCmd::BLUE_BUY_SHOP, [](Player& player, const Value& request) {
        return sellFrom(BLUE_DIAMOND_ARTICLES, player, request["item_id"], request["num"], "gold_ticket");
    });
    on(CardSetCmd::ACTIVITY_CARD_SHOP, [] {
        return successReply({{"shopPackageListVO", shopRows(SINGLE_CARDS, [](const ShopArticle& card) {
                                  return Value::object({{"id", card.id},
                                                        {"gold", card.discountedGoods().price},
                                                        {"discount", shortestDecimal(card.discount())}});
                              })}});
    });
    on(CardSetCmd::ACTIVITY_CARD_BUY, [](Player& player, const Value& request) {
        // This reply wraps the result of the sale in "actionResult". The other purchases return it
        // directly.
        return Value::object(
            {{"actionResult", sellFrom(SINGLE_CARDS, player, request["p_id"], request["num"], "gold")}});
    });
}

// VIP packs -----------------------------------------------------------------------------------------------

Value vipPacksReply(Player& player) {
    Value list = Value::array();
    for (const VipPack& pack : VIP_PACKS) {
        // Must be read before the row is appended: the number of rows so far is the VIP level of
        // this pack.
        const std::size_t vipLevel = list.size();
        list.append({{"id", vipLevel + 1},
                     {"vip", vipLevel},
                     {"oprice", pack.listPrice},
                     {"nprice", pack.price},
                     {"item_id", Item::VIP_BOX_0 + vipLevel},
                     {"item_num", 1},
                     {"is_buy", player.own("vipPacks")[std::to_string(vipLevel)].toInt()}});
    }
    return successReply({{"shopInfoVO", list}});
}

Value buyVipPack(Player& player, int id) {
    // Ids start at 1, so id 1 is the pack for level 0 and id 11 the one for level 10. The check
    // must come before the array access.
    refuseIf(id < 1 || id > std::ssize(VIP_PACKS), NOT_SOLD_MESSAGE);
    const std::string vipLevel = std::to_string(id - 1);
    const VipPack& pack = VIP_PACKS[id - 1];
    refuseIf(player.own("vipPacks")[vipLevel].toBool(), "已经购买过这个礼包");
    // A player may also buy the packs below his level: with VIP level 3, ids 1 to 4 are open to
    // him.
    refuseIf(player.number("vip_lv") < id - 1, "达到VIP" + vipLevel + "才能购买");
    const Value reply = sell(player, {{ITEM, Item::VIP_BOX_0 + id - 1}, pack.price}, 1, "gold");
    // Recorded only after sell() has returned. If sell() throws, the pack can still be bought.
    player.own("vipPacks").set(vipLevel, 1);
    return reply;
}

// The sale ------------------------------------------------------------------------------------------------

/// The sale. Every SALE_SECONDS a new round begins: the stock is complete again, and each player's purchases
/// are counted anew.
class Sale {
public:
    explicit Sale(const Server& server) : server(server) {}
    Value saleReply(Player& player);
    Value buyArticle(Player& player, int sid);
    void simulatePurchase();

private:
    // Rounds are counted from the start of 1970, not from the start of the server. At second
    // 1000000 the round is 1000000 / 14400 = 69.
    int currentRound() const { return secondsNow(server) / SALE_SECONDS; }
    // Returns a reference, so that callers can reduce the stock directly. All access must go
    // through this method, because it also renews the stock when a round has changed.
    int& stockOf(std::size_t index);
    /// How many pieces of this article the player has bought in this round (`bought`), and when he can buy
    /// the article again (`againAt`, in seconds since 1970).
    Value purchasesOf(Player& player, std::size_t index);
    int secondsToWait(const Value& purchases) const;

    const Server& server;
    // No real round has the number -1, so the first call of stockOf() fills the stock.
    int round = -1;
    // Shared by all players and kept only in this object, while the purchases of each player are
    // in his own data.
    std::array<int, std::size(SALE_ARTICLES)> stock{};
};

int& Sale::stockOf(std::size_t index) {
    // std::exchange stores the current round and returns the previous one. So only the first
    // access in a new round refills the stock, and no timer is needed.
    if (std::exchange(round, currentRound()) != currentRound())
        std::ranges::transform(SALE_ARTICLES, stock.begin(), &SaleArticle::stock);
    return stock[index];
}

Value Sale::purchasesOf(Player& player, std::size_t index) {
    Value savedData = player.own("sale");
    const std::string key = std::to_string(index);
    // The new entry contains nothing but the round, so `bought` and `againAt` read as 0 again. A
    // waiting time that reaches into the next round ends with the old one.
    if (savedData[key]["round"].toInt() != currentRound())
        savedData.set(key, {{"round", currentRound()}});
    // buyArticle() records the purchase through this Value, so it must refer to the saved entry
    // and not to a separate copy.
    return savedData[key];
}

int Sale::secondsToWait(const Value& purchases) const {
    // A time in the past, or a missing one, gives 0 instead of a negative number.
    return std::max(0, purchases["againAt"].toInt() - secondsNow(server));
}

Value Sale::saleReply(Player& player) {
    Value list = Value::array();
    for (const SaleArticle& article : SALE_ARTICLES) {
        // Taken before the row is appended, so it matches the article's position in SALE_ARTICLES.
        const std::size_t index = list.size();
        const Value purchases = purchasesOf(player, index);
        list.append({{"sid", index + 1},
                     {"item_id", article.item},
                     {"op", article.oldPrice},
                     {"np", article.price},
                     {"need_lv", 0},
                     {"all_lim", stockOf(index)},
                     {"per_cur", purchases["bought"].toInt()},
                     {"per_max", article.maxPerPlayer},
                     {"coldtime", secondsToWait(purchases)},
                     {"give_num", 1}});
    }
    // The time left in the round. At second 1000000, 6400 seconds of the round are over and 8000
    // remain. Exactly at the start of a round, the result is the full 14400, not 0.
    return successReply({{"listVO", list}, {"ltime", SALE_SECONDS - secondsNow(server) % SALE_SECONDS}});
}

// Sells one piece per request. All conditions are checked before sell(), and stock, count and
// waiting time change only after it, so a refused request uses up nothing.
Value Sale::buyArticle(Player& player, int sid) {
    refuseIf(sid < 1 || sid > std::ssize(SALE_ARTICLES), NOT_SOLD_MESSAGE);
    const auto index = static_cast<std::size_t>(sid - 1);
    const SaleArticle& article = SALE_ARTICLES[index];
    Value purchases = purchasesOf(player, index);
    refuseIf(stockOf(index) == 0, "已经售罄");
    refuseIf(purchases["bought"].toInt() >= article.maxPerPlayer, "已达到个人限购数量");
    refuseIf(secondsToWait(purchases) > 0, "请稍后再买");
    const Value reply = sell(player, {article.item, article.price}, 1, "gold");
    --stockOf(index);
    purchases.set("bought", purchases["bought"].toInt() + 1);
    // With 0 seconds between purchases this is the present moment, so secondsToWait() returns 0
    // and the player can buy again at once.
    purchases.set("againAt", secondsNow(server) + article.secondsBetweenPurchases);
    return reply;
}

// Takes one piece of a random article from the common stock, without counting it for any player.
void Sale::simulatePurchase() {
    int& remainingStock = stockOf(randomGenerator()() % std::size(SALE_ARTICLES));
    // The stock must not fall below 0, because buyArticle() recognises a sold-out article by
    // comparing with exactly 0.
    remainingStock = std::max(0, remainingStock - 1);
}

}  // namespace

void shop(Server& server) {
    addShops(server.on);
    server.on(VipCmd::GET_VIP_LIMIT_SHOP, vipPacksReply);
    server.on(VipCmd::BUG_VIP_LIMIT_SHOP, buyVipPack, "id");

    // The handlers and the timer share one Sale, so they all see the same stock. The shared
    // pointer in each lambda keeps it alive after this function returns.
    const auto sale = std::make_shared<Sale>(server);
    server.on(SmithyCmd::OPEN_LIMIT_SHOP, [sale](Player& player) { return sale->saleReply(player); });
    server.on(SmithyCmd::BUY_LIMIT_SHOP, [sale](Player& player, const Value& request) {
        return sale->buyArticle(player, request["sid"].toInt());
    });
    // Without active simulated players, only real purchases reduce the stock.
    if (server.hasActiveSimulatedPlayers())
        server.callEvery(15, [sale] { sale->simulatePurchase(); });
}

}  // namespace localserver
