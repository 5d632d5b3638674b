// What the shop sells besides packs of cards: items for gold, goods for blue diamonds, single cards, packs
// for VIPs, and a sale with a limited stock.
#include <span>

#include "engine/core/Chance.h"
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

struct Article {
    GoodsKind kind;
    int id;
    int price;
    /// The part of the price that the player pays, in percent. discount() returns the same part as the client
    /// needs it: 0.9 for 90 percent.
    int percent = 100;

    Goods charged() const { return {kind, id, (price * percent + 99) / 100}; }
    double discount() const { return percent / 100.0; }
};

constexpr Article ITEMS[] = {{ITEM, 1111071, 20},      {ITEM, 1111199, 60, 85}, {ITEM, 1111070, 80},
                             {ITEM, 1111068, 15},      {ITEM, 1111067, 50},     {ITEM, 1111083, 30, 90},
                             {ITEM, 1111089, 100, 75}, {ITEM, 1111108, 60},     {ITEM, 1111107, 30},
                             {ITEM, 1111106, 10},      {ITEM, 1111109, 10},     {ITEM, 1111110, 20},
                             {ITEM, 1111111, 40}};
constexpr Article STONES[] = {{ITEM, 1111057, 10}, {ITEM, 1111058, 30, 90}, {ITEM, 1111059, 100, 75}};
constexpr Article FOR_BLUE_DIAMONDS[] = {{CARD, 71, 600},      {CARD, 91, 600},      {CARD, 131, 2400},
                                         {CARD, 61, 200},      {ITEM, 1111113, 150}, {ITEM, 1111078, 250},
                                         {ITEM, 1111084, 120}, {ITEM, 1111062, 40},  {ITEM, 1111063, 200},
                                         {ITEM, 1111089, 80}};
constexpr Article SINGLE_CARDS[] = {{CARD, 141, 15000, 80}, {CARD, 121, 6000, 90}, {CARD, 171, 5000},
                                    {CARD, 101, 1500, 60},  {CARD, 111, 1200, 85}, {CARD, 81, 400}};

/// A gift box that players with a certain VIP level can buy once. There is one for each level, beginning with
/// level 0. The tip of the item lists what the box contains.
struct VipPack {
    int listPrice;
    int price;
};
constexpr int FIRST_GIFT_BOX = 1111231;
constexpr VipPack VIP_PACKS[] = {{100, 18},    {280, 68},    {500, 128},  {800, 198},
                                 {1120, 328},  {1800, 488},  {2400, 648}, {3200, 888},
                                 {4200, 1288}, {7200, 1888}, {9800, 2888}};

// An article of the sale. `stock` is for all players together. `secondsBetweenPurchases` is the time that a
// player must wait before he can buy the article again.
struct SaleArticle {
    int item;
    int oldPrice;
    int price;
    int stock;
    int mostForOne;
    int coolDown;
};
constexpr SaleArticle SALE[] = {{1111078, 280, 168, 100, 2, 60}, {1111088, 100, 50, 300, 5, 30},
                                {1111199, 60, 25, 500, 10, 0},   {1111111, 40, 24, 200, 3, 10},
                                {1111223, 200, 120, 50, 2, 120}, {1111222, 200, 120, 20, 1, 0}};
constexpr int SALE_SECONDS = 4 * 60 * 60;

Value sellFrom(std::span<const Article> shelf, Player& player, const Value& id, const Value& number,
               std::string_view currency) {
    const auto article = std::ranges::find(shelf, id.toInt(), &Article::id);
    return article == shelf.end() ? result(0, NOT_SOLD)
                                  : sell(player, article->charged(), number.toInt(), currency);
}

Value listOf(std::span<const Article> shelf, Value (*entryOf)(const Article&)) {
    Value list = Value::array();
    for (const Article& article : shelf)
        list.append(entryOf(article));
    return list;
}

bool isDone(const Value& answer) {
    return answer["result"].toInt() == 1;
}

void sellForGold(Handlers& on, int listCmd, int buyCmd, std::span<const Article> shelf) {
    on(SmithyCmd::DEST, listCmd, [shelf] {
        return done({{"stoneListVO", listOf(shelf, [](const Article& item) {
                          return Value::object({{"item_id", item.id},
                                                {"price", item.price},
                                                {"discount", shortestDecimal(item.discount())},
                                                {"need_lv", 0}});
                      })}});
    });
    on(SmithyCmd::DEST, buyCmd, [shelf](Player& player, const Value& request) {
        return sellFrom(shelf, player, request["item_id"], request["num"], "gold");
    });
}

void openShelves(Handlers& on) {
    sellForGold(on, SmithyCmd::GET_ITEM_LIST, SmithyCmd::BUY_ITEM, ITEMS);
    sellForGold(on, SmithyCmd::GET_STONE_LIST, SmithyCmd::BUY_STONE, STONES);
    on(CardSetCmd::DEST, CardSetCmd::BLUE_OPEN_SHOP, [] {
        return Value::object({{"shopListVO", listOf(FOR_BLUE_DIAMONDS, [](const Article& article) {
                                   return offerOf(article.charged());
                               })}});
    });
    on(CardSetCmd::DEST, CardSetCmd::BLUE_BUY_SHOP, [](Player& player, const Value& request) {
        return sellFrom(FOR_BLUE_DIAMONDS, player, request["item_id"], request["num"], "gold_ticket");
    });
    on(CardSetCmd::DEST, CardSetCmd::ACTIVITY_CARD_SHOP, [] {
        return done({{"shopPackageListVO", listOf(SINGLE_CARDS, [](const Article& card) {
                          return Value::object({{"id", card.id},
                                                {"gold", card.charged().price},
                                                {"discount", shortestDecimal(card.discount())}});
                      })}});
    });
    on(CardSetCmd::DEST, CardSetCmd::ACTIVITY_CARD_BUY, [](Player& player, const Value& request) {
        return Value::object(
            {{"actionResult", sellFrom(SINGLE_CARDS, player, request["p_id"], request["num"], "gold")}});
    });
}

// VIP packs -----------------------------------------------------------------------------------------------

Value vipPacks(Player& player) {
    Value list = Value::array();
    for (const VipPack& pack : VIP_PACKS) {
        const std::size_t vip = list.size();
        list.append(Value::object({{"id", vip + 1},
                                   {"vip", vip},
                                   {"oprice", pack.listPrice},
                                   {"nprice", pack.price},
                                   {"item_id", FIRST_GIFT_BOX + vip},
                                   {"item_num", 1},
                                   {"is_buy", player.own("vipPacks")[std::to_string(vip)].toInt()}}));
    }
    return done({{"shopInfoVO", list}});
}

Value buyVipPack(Player& player, const Value& request) {
    const int id = request["id"].toInt();
    if (id < 1 || id > std::ssize(VIP_PACKS))
        return result(0, NOT_SOLD);
    const std::string vip = std::to_string(id - 1);
    const VipPack& pack = VIP_PACKS[id - 1];
    if (player.own("vipPacks")[vip].toBool())
        return result(0, "已经购买过这个礼包");
    if (player.number("vip_lv") < id - 1)
        return result(0, "达到VIP" + vip + "才能购买");
    const Value answer = sell(player, {ITEM, FIRST_GIFT_BOX + id - 1, pack.price}, 1, "gold");
    if (isDone(answer))
        player.own("vipPacks").set(vip, 1);
    return answer;
}

// The sale ------------------------------------------------------------------------------------------------

/// The sale. Every SALE_SECONDS a new round begins: the stock is complete again, and each player's purchases
/// are counted anew.
class Sale {
public:
    explicit Sale(const Server& server) : server(server) {}
    Value open(Player& player);
    Value buy(Player& player, int sid);
    void sellToOthers();

private:
    int currentRound() const { return secondsNow(server) / SALE_SECONDS; }
    int& stockOf(std::size_t place);
    /// What the player has bought of this article in this round (`bought`), and from when on he can buy it
    /// again (`againAt`, in seconds since 1970).
    Value recordOf(Player& player, std::size_t place);
    int waitOf(const Value& record) const;

    const Server& server;
    int round = -1;
    std::array<int, std::size(SALE)> stock{};
};

int& Sale::stockOf(std::size_t place) {
    if (std::exchange(round, currentRound()) != currentRound())
        std::ranges::transform(SALE, stock.begin(), &SaleArticle::stock);
    return stock[place];
}

Value Sale::recordOf(Player& player, std::size_t place) {
    Value own = player.own("sale");
    const std::string key = std::to_string(place);
    if (own[key]["round"].toInt() != currentRound())
        own.set(key, Value::object({{"round", currentRound()}}));
    return own[key];
}

int Sale::waitOf(const Value& record) const {
    return std::max(0, record["againAt"].toInt() - secondsNow(server));
}

Value Sale::open(Player& player) {
    Value list = Value::array();
    for (const SaleArticle& article : SALE) {
        const std::size_t place = list.size();
        const Value record = recordOf(player, place);
        list.append(Value::object({{"sid", place + 1},
                                   {"item_id", article.item},
                                   {"op", article.oldPrice},
                                   {"np", article.price},
                                   {"need_lv", 0},
                                   {"all_lim", stockOf(place)},
                                   {"per_cur", record["bought"].toInt()},
                                   {"per_max", article.mostForOne},
                                   {"coldtime", waitOf(record)},
                                   {"give_num", 1}}));
    }
    return done({{"listVO", list}, {"ltime", SALE_SECONDS - secondsNow(server) % SALE_SECONDS}});
}

Value Sale::buy(Player& player, int sid) {
    if (sid < 1 || sid > std::ssize(SALE))
        return result(0, NOT_SOLD);
    const auto place = static_cast<std::size_t>(sid - 1);
    const SaleArticle& article = SALE[place];
    Value record = recordOf(player, place);
    if (stockOf(place) == 0)
        return result(0, "已经售罄");
    if (record["bought"].toInt() >= article.mostForOne)
        return result(0, "已达到个人限购数量");
    if (waitOf(record) > 0)
        return result(0, "请稍后再买");
    const Value answer = sell(player, {ITEM, article.item, article.price}, 1, "gold");
    if (isDone(answer)) {
        --stockOf(place);
        record.set("bought", record["bought"].toInt() + 1);
        record.set("againAt", secondsNow(server) + article.coolDown);
    }
    return answer;
}

void Sale::sellToOthers() {
    int& left = stockOf(chance()() % std::size(SALE));
    left = std::max(0, left - 1);
}

}  // namespace

void shop(Server& server) {
    openShelves(server.on);
    server.on(VipCmd::DEST, VipCmd::GET_VIP_LIMIT_SHOP, vipPacks);
    server.on(VipCmd::DEST, VipCmd::BUG_VIP_LIMIT_SHOP, buyVipPack);

    const auto sale = std::make_shared<Sale>(server);
    server.on(SmithyCmd::DEST, SmithyCmd::OPEN_LIMIT_SHOP,
              [sale](Player& player) { return sale->open(player); });
    server.on(SmithyCmd::DEST, SmithyCmd::BUY_LIMIT_SHOP, [sale](Player& player, const Value& request) {
        return sale->buy(player, request["sid"].toInt());
    });
    if (server.isLively())
        server.every(15, [sale] { sale->sellToOthers(); });
}

}  // namespace localserver
