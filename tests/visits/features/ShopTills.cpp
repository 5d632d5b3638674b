/*
 * Puts a checking wrapper around the server handlers listed in TILLS, so that a sale is measured
 * against the offer that the client's models made. watchTills installs the wrappers, and serve
 * then does the work for a request: it checks the client's view, notes the offer and the books,
 * lets the original handler sell, and compares. Afterwards it fills up money and shelves, so that
 * later purchases can succeed. The sales counted in TILLS stay there until countSales prints and
 * clears them.
 */
#include "visits/features/ShopTills.h"

#include "game/controls/Currency.h"
#include "game/controls/cards/CardModel.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/shop/ShopModel.h"
#include "game/modules/shop/undead/UndeadTearPackageModel.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "localserver/player/Bag.h"

using namespace game;
using namespace game::shop;
using localserver::Player;

namespace {

/// What the screen says about a purchase: the price, and the number of cards and items that the player will
/// get.
struct Offer {
    int price = 0;
    int cards = 0;
    int items = 0;
};

// A handler is found by dest and cmd together. The offer function works from the request alone or
// with the client's models and screen, and has to run before the sale.
struct Till {
    const char* feature;
    const char* page;
    int dest, cmd;
    Offer (*offer)(Visitor& visitor, const Value& request);
    int sales = 0;
};

const ShopModel& models() {
    return *ModuleManager::model<ShopModel>();
}

// The field is a parameter because the lists keep their ids under different names, such as
// "item_id" and "sid". An unknown id gives an empty Value.
Value entryOf(const kit::ListCollection& list, const char* field, int id) {
    const auto found =
        std::ranges::find(list.items(), id, [&](const Value& entry) { return entry[field].toInt(); });
    return found == list.items().end() ? Value() : *found;
}

Offer articles(const ArticleShopModel& page, const char* field, const Value& id, const Value& request) {
    const Value article = entryOf(*page.allShopItemCollection, field, id.toInt());
    const int number = request["num"].toInt();
    const bool isCard = article["shop_type"].toInt() == TowerShopItemData::CARD;
    // The number asked for goes to either cards or items: 2 at 150 each make {300, 2, 0} for a
    // card, otherwise {300, 0, 2}.
    return {number * article["need_money"].toInt(), isCard ? number : 0, isCard ? 0 : number};
}

Offer packs(Visitor&, const Value& request) {
    const bool isSilver = request["p_id"].toInt() == PackRow::SILVER;
    // An id other than SILVER is treated as gold.
    const auto row = models().tearPackageModel->row(isSilver ? PackRow::SILVER : PackRow::GOLD);
    if (request["b_type"].toInt() == 10)
        return {row->tenprice, 30};
    // The || binds tighter than the ?, so the price is 0 if either test holds. A row with a price
    // of 80 and a signCount of 1 gives {0, 3}, whatever its downtime is.
    return {row->downtime == 0 || row->signCount > 0 ? 0 : row->price, 3};
}

Offer vipPack(Visitor& visitor, const Value& request) {
    // The offer comes from the list that the player sees, which therefore must be open at this
    // moment.
    const Value pack =
        entryOf(*visitor.find<kit::List>("vipPacks")->dataProvider(), "id", request["id"].toInt());
    return {pack["nprice"].toInt(), 0, pack["item_num"].toInt()};
}

// Adds 5 to get from the request's id to the model's: p_id 2 finds package_id 7.
Value eventPack(const Value& request) {
    return entryOf(*ModuleManager::model<UndeadTearPackageModel>()->allPackageItemCollection, "package_id",
                   request["p_id"].toInt() + 5);
}

// The wrappers refer to these rows, which is possible because the table lives as long as the
// program. A b_type of 1 selects the silver price of an event pack, and other values select the
// gold one.
Till TILLS[] = {
    {"shop", "packs", CardSetCmd::DEST, CardSetCmd::TEAR_PACKAGE, packs},
    {"shop", "items", SmithyCmd::DEST, SmithyCmd::BUY_ITEM,
     [](Visitor&, const Value& asked) {
         return articles(*models().itemShopModel, "item_id", asked["item_id"], asked);
     }},
    {"shop", "blue diamonds", CardSetCmd::DEST, CardSetCmd::BLUE_BUY_SHOP,
     [](Visitor&, const Value& asked) {
         return articles(*models().blueDiamondModel, "item_id", asked["item_id"], asked);
     }},
    {"shop", "VIP packs", VipCmd::DEST, VipCmd::BUG_VIP_LIMIT_SHOP, vipPack},
    {"shop", "sale", SmithyCmd::DEST, SmithyCmd::BUY_LIMIT_SHOP,
     [](Visitor&, const Value& asked) {
         return articles(*models().limitTimeModel, "sid", asked["sid"], asked);
     }},
    {"shop", "cards", CardSetCmd::DEST, CardSetCmd::ACTIVITY_CARD_BUY,
     [](Visitor&, const Value& asked) {
         return articles(*models().activityCardModel, "item_id", asked["p_id"], asked);
     }},
    {"shop", "pulls", CardSetCmd::DEST, CardSetCmd::CHANGE_CARD,
     [](Visitor&, const Value&) { return Offer{.cards = 1}; }},
    {"undeadTearPackage", "packs", CardSetCmd::DEST, CardSetCmd::UNDEAD_TEAR_PACKAGE,
     [](Visitor&, const Value& asked) {
         return Offer{eventPack(asked)[asked["b_type"].toInt() == 1 ? "silverCoin" : "goldCoin"].toInt(), 6};
     }},
    {"undeadTearPackage", "ten packs", CardSetCmd::DEST, CardSetCmd::UNDEAD_TEAR_TEN_PACKAGE,
     [](Visitor&, const Value& asked) {
         return Offer{eventPack(asked)["tearTenPrice"].toInt(), 60};
     }},
    {"undeadTearPackage", "exchanges", CardSetCmd::DEST, CardSetCmd::UNDEAD_EXCHANGES,
     [](Visitor&, const Value&) { return Offer{.cards = 1}; }}};

constexpr const char* PURSES[] = {"gold", "silver", "gold_ticket"};
/// True from a lost connection until the client has loaded the player's cards again.
bool areCardsAwaited = false;

// An entry stands for num copies: entries with 2 and 5 make 7, and an empty list makes 0.
int sumOf(const Value& entries) {
    int sum = 0;
    for (const Value& entry : entries)
        sum += entry["num"].toInt();
    return sum;
}

/// Returns what the player has spent so far, in all currencies together, and how many cards and items he has.
Offer booksOf(Player& player) {
    Offer books{0, sumOf(player.own("cards")["list"]), sumOf(localserver::Bag(player).entries())};
    for (const char* purse : PURSES)
        books.price += player.own("spent")[purse].toInt();
    return books;
}

// When the client sends a request to buy something, its screen must already show the result of the last
// purchase. Otherwise the player could pay without wanting to.
void expectLastPurchaseSeen(Player& player) {
    for (const char* purse : PURSES)
        EXPECT_EQ(amountOwned(purse), player.number(purse)) << purse;
    int cards = 0;
    for (const auto& [id, card] : CardModel::instance().cardMap)
        cards += card->num;
    // While the client is still loading cards, its map may be incomplete, so a difference is
    // accepted then.
    EXPECT_TRUE(areCardsAwaited || cards == booksOf(player).cards) << cards << " cards on the client";
}

// Checks that a purchase has changed the player's data as the screen has said. A pack may also cost an item
// instead of money, or may have become free since the screen was drawn.
void expectKept(const Offer& offer, const Offer& before, const Offer& after, bool isPack) {
    const int paid = after.price - before.price, items = after.items - before.items;
    // Only a pack may cost nothing despite its price. The item that may replace the money is
    // accepted below only if paid is 0, so a player charged both ways fails the test.
    EXPECT_TRUE(paid == offer.price || (isPack && paid == 0)) << "paid " << paid << " for " << offer.price;
    EXPECT_EQ(after.cards - before.cards, offer.cards);
    EXPECT_TRUE(items == offer.items || (isPack && items == -1 && paid == 0)) << "got " << items << " items";
}

void restock(Player& player) {
    // A purse with 19,999 rises to 69,999, while one with 20,000 is left alone.
    for (const char* purse : PURSES)
        if (player.number(purse) < 20'000)
            player.add(purse, 50'000);
    Value packs = player.own("packs");
    packs.set("points", std::max(300, packs["points"].toInt()));
    packs.set("fragments", std::max(150, packs["fragments"].toInt()));
}

void refillShelves(Player& player) {
    Value kept = player.all();
    for (const char* shelf : {"vipPacks", "sale", "packs"})
        kept.remove(shelf);
}

Value serve(Visitor& visitor, Till& till, const localserver::Handlers::Handler& sell, const Value& request) {
    SCOPED_TRACE(till.page);
    Player& player = visitor.player();
    expectLastPurchaseSeen(player);
    // Taken before the sale, since serve judges the purchase by the change between two readings of
    // the books.
    const Offer offer = till.offer(visitor, request), before = booksOf(player);
    const Value answer = sell(player, request);
    const bool isSold = Reply(answer, request).accepted();
    // For a refused request the offer is empty, so any change in spending, cards or items fails.
    // The comparison with packs picks out the one row that uses this function directly.
    expectKept(isSold ? offer : Offer(), before, booksOf(player), isSold && till.offer == packs);
    till.sales += isSold;
    // The count includes this sale, so the shelves are refilled at 3, 6, 9 and so on. Testing
    // isSold keeps a refusal from refilling them at 0.
    if (isSold && till.sales % 3 == 0)
        refillShelves(player);
    // Must follow refillShelves: that removes "packs", where restock puts points and fragments.
    restock(player);
    return answer;
}

}  // namespace

void watchTills(Visitor& visitor) {
    gameEvents().on("ConnectionLost", &visitor.stage(), [] { areCardsAwaited = true; });
    ModuleManager::front("main").on("InitCardComplete", &visitor.stage(), [] { areCardsAwaited = false; });
    localserver::Handlers& on = visitor.server().on;
    // Each wrapper owns a copy of the handler found before the exchange, and needs it to reach the
    // real sale. The pair of dest and cmd must already have a handler, and the visitor must live
    // as long as the wrappers.
    for (Till& till : TILLS)
        on.instead(till.dest, till.cmd,
                   [&visitor, &till, sell = *on.find(till.dest, till.cmd)](Player&, const Value& request) {
                       return serve(visitor, till, sell, request);
                   });
}

void countSales(const std::string& feature) {
    for (Till& till : TILLS) {
        // Compares the text, not the pointers. A feature that has no row prints nothing and fails
        // nothing.
        if (till.feature != feature)
            continue;
        std::cout << "    sold: " << till.sales << ' ' << till.page << std::endl;
        // Clears the count while testing it, so a second call for the same feature fails unless
        // something was sold in between.
        EXPECT_GT(std::exchange(till.sales, 0), 0) << till.page;
    }
}
