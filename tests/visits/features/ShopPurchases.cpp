/*
 * Wraps the local server's handlers for the commands in SALES_PAGES and compares what each sale
 * does to the player's data with what the client's models promised. A row of that table joins a
 * command to a function that works out the expected amounts, and to a count of sales. After
 * watchPurchases has installed the wrappers, requests pass through sellAndCheck, which takes
 * totals before and after the original handler runs. printSales reports and clears the counts, so
 * call it after the purchases of a feature.
 */
#include "visits/features/ShopPurchases.h"

#include <iostream>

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
struct PurchaseAmounts {
    // In the result of totalsOf, this is the money spent so far, not a price.
    int price = 0;
    int cards = 0;
    int items = 0;
};

// One kind of sale. The installed handlers keep a reference to their row and count in it, so rows
// must not move.
struct SalesPage {
    const char* feature;
    const char* pageName;
    Command command;
    PurchaseAmounts (*expectedAmounts)(Visitor& visitor, const Value& request);
    int sales = 0;
};

const ShopModel& shopModel() {
    return *ModuleManager::model<ShopModel>();
}

// Yields an empty Value if no entry has this id in the given field.
Value entryOf(const kit::ListCollection& list, const char* field, int id) {
    const auto found =
        std::ranges::find(list.items(), id, [&](const Value& entry) { return entry[field].toInt(); });
    return found == list.items().end() ? Value() : *found;
}

PurchaseAmounts articleAmounts(const ArticleShopModel& page, const char* field, const Value& id,
                               const Value& request) {
    const Value article = entryOf(*page.allShopItemCollection, field, id.toInt());
    const int number = request["num"].toInt();
    const bool isCard = article["shop_type"].toInt() == TowerShopItemData::CARD;
    // Three copies at 200 each give {600, 3, 0} for a card and {600, 0, 3} for anything else.
    return {number * article["need_money"].toInt(), isCard ? number : 0, isCard ? 0 : number};
}

PurchaseAmounts packAmounts(Visitor&, const Value& request) {
    const bool isSilver = request["p_id"].toInt() == PackRow::SILVER;
    const auto row = shopModel().tearPackageModel->row(isSilver ? PackRow::SILVER : PackRow::GOLD);
    if (request["b_type"].toInt() == 10)
        return {row->tenprice, 30};
    // Either a downtime of 0 or a signCount above 0 makes the pack free. With a price of 100, a
    // downtime of 50 and a signCount of 0, the result is {100, 3}. Ten packs have returned above,
    // so these fields don't affect their price.
    return {row->downtime == 0 || row->signCount > 0 ? 0 : row->price, 3};
}

PurchaseAmounts vipPackAmounts(Visitor& visitor, const Value& request) {
    // Reads the list on the screen, so that list has to exist when the request arrives.
    const Value pack =
        entryOf(*visitor.find<kit::List>("vipPacks")->dataProvider(), "id", request["id"].toInt());
    return {pack["nprice"].toInt(), 0, pack["item_num"].toInt()};
}

// The model's ids are 5 higher than those in the request: p_id 1 finds package_id 6.
Value activityPackEntry(const Value& request) {
    return entryOf(*ModuleManager::model<UndeadTearPackageModel>()->allPackageItemCollection, "package_id",
                   request["p_id"].toInt() + 5);
}

// Not const, because the rows count their sales. Amounts that a row leaves out are 0, so {.cards =
// 1} also says that a pull or an exchange costs no money.
SalesPage SALES_PAGES[] = {
    {"shop", "packs", CardSetCmd::TEAR_PACKAGE, packAmounts},
    {"shop", "items", SmithyCmd::BUY_ITEM,
     [](Visitor&, const Value& request) {
         return articleAmounts(*shopModel().itemShopModel, "item_id", request["item_id"], request);
     }},
    {"shop", "blue diamonds", CardSetCmd::BLUE_BUY_SHOP,
     [](Visitor&, const Value& request) {
         return articleAmounts(*shopModel().blueDiamondModel, "item_id", request["item_id"], request);
     }},
    {"shop", "VIP packs", VipCmd::BUG_VIP_LIMIT_SHOP, vipPackAmounts},
    {"shop", "sale", SmithyCmd::BUY_LIMIT_SHOP,
     [](Visitor&, const Value& request) {
         return articleAmounts(*shopModel().limitTimeModel, "sid", request["sid"], request);
     }},
    {"shop", "cards", CardSetCmd::ACTIVITY_CARD_BUY,
     [](Visitor&, const Value& request) {
         return articleAmounts(*shopModel().activityCardModel, "item_id", request["p_id"], request);
     }},
    {"shop", "pulls", CardSetCmd::CHANGE_CARD,
     [](Visitor&, const Value&) { return PurchaseAmounts{.cards = 1}; }},
    {"undeadTearPackage", "packs", CardSetCmd::UNDEAD_TEAR_PACKAGE,
     [](Visitor&, const Value& request) {
         return PurchaseAmounts{
             activityPackEntry(request)[request["b_type"].toInt() == 1 ? "silverCoin" : "goldCoin"].toInt(),
             6};
     }},
    {"undeadTearPackage", "ten packs", CardSetCmd::UNDEAD_TEAR_TEN_PACKAGE,
     [](Visitor&, const Value& request) {
         return PurchaseAmounts{activityPackEntry(request)["tearTenPrice"].toInt(), 60};
     }},
    {"undeadTearPackage", "exchanges", CardSetCmd::UNDEAD_EXCHANGES,
     [](Visitor&, const Value&) { return PurchaseAmounts{.cards = 1}; }}};

constexpr const char* CURRENCIES[] = {"gold", "silver", "gold_ticket"};
/// True from a lost connection until the client has loaded the player's cards again.
bool areCardsLoading = false;

int sumOf(const Value& entries) {
    int sum = 0;
    for (const Value& entry : entries)
        sum += entry["num"].toInt();
    return sum;
}

/// Returns what the player has spent so far, in all currencies together, and how many cards and items he has.
PurchaseAmounts totalsOf(Player& player) {
    // The price comes from "spent", not from the balances, so the difference between two calls is
    // what a purchase cost.
    PurchaseAmounts totals{0, sumOf(player.own("cards")["list"]), sumOf(localserver::Bag(player).entries())};
    for (const char* currency : CURRENCIES)
        totals.price += player.own("spent")[currency].toInt();
    return totals;
}

// When the client sends a request to buy something, its screen must already show the result of the last
// purchase. Otherwise the player could pay without wanting to.
void expectLastPurchaseShown(Player& player) {
    for (const char* currency : CURRENCIES)
        EXPECT_EQ(amountOwned(currency), player.number(currency)) << currency;
    int cards = 0;
    for (const auto& [id, card] : CardModel::instance().cardMap)
        cards += card->num;
    EXPECT_TRUE(areCardsLoading || cards == totalsOf(player).cards) << cards << " cards on the client";
}

// Checks that a purchase has changed the player's data as the screen has said. A pack may also cost an item
// instead of money, or may have become free since the screen was drawn.
void expectAmounts(const PurchaseAmounts& expected, const PurchaseAmounts& before,
                   const PurchaseAmounts& after, bool isPack) {
    const int paid = after.price - before.price, items = after.items - before.items;
    // For a pack shown at 100, three results pass: 100 paid and no item gone, nothing paid and one
    // item gone, or nothing paid and no item gone. Paying 100 and also losing an item fails below.
    EXPECT_TRUE(paid == expected.price || (isPack && paid == 0))
        << "paid " << paid << " for " << expected.price;
    EXPECT_EQ(after.cards - before.cards, expected.cards);
    EXPECT_TRUE(items == expected.items || (isPack && items == -1 && paid == 0))
        << "got " << items << " items";
}

void refillMoney(Player& player) {
    for (const char* currency : CURRENCIES)
        if (player.number(currency) < 20'000)
            player.add(currency, 50'000);
    Value packs = player.own("packs");
    packs.set("points", std::max(300, packs["points"].toInt()));
    packs.set("fragments", std::max(150, packs["fragments"].toInt()));
}

void refillShop(Player& player) {
    Value playerData = player.savedData();
    for (const char* page : {"vipPacks", "sale", "packs"})
        playerData.remove(page);
}

Value sellAndCheck(Visitor& visitor, SalesPage& page, const localserver::Handlers::Handler& sell,
                   const Value& request) {
    SCOPED_TRACE(page.pageName);
    Player& player = visitor.player();
    expectLastPurchaseShown(player);
    // Both must be read before the handler runs. Afterwards the totals would already contain this
    // purchase, and the difference would be 0.
    const PurchaseAmounts expected = page.expectedAmounts(visitor, request), before = totalsOf(player);
    const Value answer = sell(player, request);
    const bool isSold = Reply(answer, request).accepted();
    // A refused request must change nothing, so it is compared with zeros. Only the first row uses
    // packAmounts, so the leeway for packs doesn't extend to undeadTearPackage.
    expectAmounts(isSold ? expected : PurchaseAmounts(), before, totalsOf(player),
                  isSold && page.expectedAmounts == packAmounts);
    page.sales += isSold;
    // Refills after sales 3, 6, 9 and so on. Without isSold, a refused request would also refill
    // while the count is 0.
    if (isSold && page.sales % 3 == 0)
        refillShop(player);
    // Comes after refillShop, which removes "packs", the name under which refillMoney stores
    // points and fragments.
    refillMoney(player);
    return answer;
}

}  // namespace

void watchPurchases(Visitor& visitor) {
    gameEvents().on("ConnectionLost", &visitor.stage(), [] { areCardsLoading = true; });
    ModuleManager::front("main").on("InitCardComplete", &visitor.stage(), [] { areCardsLoading = false; });
    localserver::Handlers& on = visitor.server().on;
    // The lambda copies the present handler before replace installs the wrapper, so that the
    // wrapper calls the original and not itself. Each command in the table needs a handler by now,
    // because the result of find is dereferenced. The visitor must outlive the wrappers, which
    // hold a reference to it.
    for (SalesPage& page : SALES_PAGES)
        on.replace(page.command,
                   [&visitor, &page, sell = *on.find(page.command)](Player&, const Value& request) {
                       return sellAndCheck(visitor, page, sell, request);
                   });
}

void printSales(const std::string& feature) {
    for (SalesPage& page : SALES_PAGES) {
        if (page.feature != feature)
            continue;
        std::cout << "    sold: " << page.sales << ' ' << page.pageName << std::endl;
        // Reads the count and resets it in one step, so the next call reports only later sales.
        // The count must be printed before this.
        EXPECT_GT(std::exchange(page.sales, 0), 0) << page.pageName;
    }
}
