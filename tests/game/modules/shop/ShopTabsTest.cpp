/*
 * Drives the shop through the running game against a local server and compares what the tabs show
 * with what the server has stored. A test opens a tab by its label, buys through the shared list
 * and then checks screen text, owned amounts and the number of requests. Where a test needs
 * particular rows, it replaces the server's handler for that command, and this must happen before
 * the tab asks for its list. Leaving a tab or closing the modules makes the shop ask again, which
 * is how a changed reply reaches the screen.
 */
#include "ShopGame.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/modules/shop/ShopView.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "game/records/common/ItemData.h"
#include "game/records/tower/TowerShopItemData.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Experience.h"
#include "localserver/player/ItemUses.h"

using namespace game;
using namespace game::shop;

namespace {

// Reads the data provider of the open tab's list and not its cells, so the result follows the
// order of the rows and does not depend on what is drawn.
std::vector<int> prices(ShopGame& game) {
    std::vector<int> values;
    for (const Value& article : game.find<kit::List>("shopList")->dataProvider()->items())
        values.push_back(article["need_money"].toInt());
    return values;
}

// Buys an article. `extraPieces` is the number of additional pieces.
void buy(ShopGame& game, int row, int extraPieces = 0) {
    game.passSeconds(1);
    // The button is looked up by its label inside the row, so the row must still offer a purchase.
    game.tap(game.buyButton(row));
    for (int i = 0; i < extraPieces; ++i)
        game.tap("more");
    // The confirming button carries a translated label. With `extraPieces` at 1, "more" is tapped
    // once and two pieces are bought.
    game.tapAndWait(game.button(text("tower_operate")));
}

}  // namespace

TEST(ShopTabs, ItemsAndBlueDiamondGoodsCostWhatTheirRowsSay) {
    ShopGame game;
    game.tapAndWait("道具");
    game.passSeconds(1);
    game.save("shop-items");
    // The stock is noted first because the check below is about the increase, not about what a new
    // player owns.
    const int rations = game.player().itemCount(Item::LARGE_RATION);
    buy(game, 1, 1);
    EXPECT_EQ(prices(game)[1], 51);
    EXPECT_EQ(game.player().itemCount(Item::LARGE_RATION), rations + 2);
    EXPECT_EQ(game.server().lastRequest(SmithyCmd::BUY_ITEM).members().size(), 2u);
    // Two pieces at 51 cost 102, which takes the gold from 5000 to 4898.
    EXPECT_TRUE(game.waitForText("4898") && game.isReadable("购买成功！"));
    game.passSeconds(2);

    game.tapAndWait("钻石商城");
    game.save("shop-blue");
    // The first article costs more blue diamonds than the player has, so the purchase must be
    // refused. The fourth one is affordable.
    buy(game, 0);
    EXPECT_TRUE(game.isReadable("蓝钻不足"));
    game.passSeconds(2);
    const int harpists = game.player().cardCount(Card::HARPIST);
    buy(game, 3);
    EXPECT_EQ(game.player().cardCount(Card::HARPIST), harpists + 1);
    EXPECT_EQ(amountOwned("gold_ticket"), 300);

    // The experience raises the player by three levels, which brings blue diamonds.
    localserver::addExperience(game.player(), 34600);
    game.passSeconds(2);
    EXPECT_EQ(amountOwned("gold_ticket"), 600);

    // The reopened shop must ask for the blue diamond goods again, exactly once and without a tap
    // on the tab, instead of showing what it knew before closing.
    const int requestsBefore = game.requestCount(CardSetCmd::BLUE_OPEN_SHOP);
    ModuleManager::closeAllModule();
    game.openFeature("shop");
    EXPECT_EQ(game.requestCount(CardSetCmd::BLUE_OPEN_SHOP), requestsBefore + 1);
}

// The pairs are chosen to expose floating point errors. In doubles 100 * 0.55 lies slightly above
// 55 and 100 * 0.57 slightly below 57, so plain rounding up would give 56 and plain cutting off
// would give 56 too. 99 * 0.5 is 49.5 and must become 50.
TEST(ShopTabs, DiscountedPricesAreRoundedCorrectly) {
    ShopGame game;
    game.server().on.replace(SmithyCmd::GET_ITEM_LIST, [] {
        Value list = Value::array();
        for (const auto& [price, discount] :
             {std::pair(100, "0.55"), {99, "0.5"}, {10001, "1"}, {100, "0.57"}})
            list.append({{"item_id", Item::RATION}, {"price", price}, {"discount", discount}});
        return localserver::successReply({{"stoneListVO", list}});
    });
    // Both rows carry the price 10.2 but differ in their shop type. Type 2 must show 11 and type 1
    // must show 10.
    game.server().on.replace(CardSetCmd::BLUE_OPEN_SHOP, [] {
        return Value::object(
            {{"shopListVO",
              Value::array(
                  {Value::object({{"shop_type", 2}, {"item_id", Item::RATION}, {"need_money", 10.2}}),
                   Value::object({{"shop_type", 1}, {"item_id", 1}, {"need_money", 10.2}})})}});
    });
    game.tapAndWait("道具");
    EXPECT_EQ(prices(game), (std::vector{55, 50, 10001, 57}));
    // Amounts from 万 (10000) upwards are shortened, and 10001 must keep its last digit as 1.0001万.
    EXPECT_TRUE(game.isReadable("1.0001万"));
    game.tapAndWait("钻石商城");
    EXPECT_EQ(prices(game), (std::vector{11, 10}));
}

TEST(ShopTabs, AVipPackIsSoldOnceAndOnlyToItsLevel) {
    ShopGame game;
    game.tapAndWait("VIP限购");
    game.tap(game.button("购买"));
    game.step(0.4);
    game.save("shop-vip-confirm");
    game.tapAndWait("取消");
    // Cancelling the question must not send a purchase to the server.
    EXPECT_EQ(game.requestCount(VipCmd::BUG_VIP_LIMIT_SHOP), 0);
    game.tap(game.button("购买"));
    game.tapAndWait("确定");
    game.save("shop-vip");
    ASSERT_TRUE(game.button("已购买"));
    EXPECT_FALSE(game.button("已购买")->isEnabled());
    EXPECT_EQ(game.player().itemCount(Item::VIP_BOX_0), 1);
    // The first pack is now labelled as bought, so this search finds the next pack, which needs
    // VIP1. The refusal must cost nothing: only the 18 gold of the first pack are gone.
    game.tap(game.button("购买"));
    game.tapAndWait("确定");
    EXPECT_TRUE(game.isReadable("达到VIP1才能购买"));
    EXPECT_EQ(amountOwned("gold"), 5000 - 18);

    // Calls the server's handler directly, without the window or a request, and returns the named
    // list from its reply.
    const auto articlesOf = [&game](game::Command command, const char* list) {
        return (*game.server().on.find(command))(game.player(), {})[list];
    };
    std::map<int, int> prices;
    for (const Value& article : articlesOf(SmithyCmd::GET_ITEM_LIST, "stoneListVO"))
        prices[article["item_id"].toInt()] = article["price"].toInt();
    // This loop runs second, so an item that is also in the limited sale keeps the sale's `op`
    // value instead of the price from the item list.
    for (const Value& article : articlesOf(SmithyCmd::OPEN_LIMIT_SHOP, "listVO"))
        prices[article["item_id"].toInt()] = article["op"].toInt();
    const Value packs = articlesOf(VipCmd::GET_VIP_LIMIT_SHOP, "shopInfoVO");
    for (int box = Item::VIP_BOX_0; box <= Item::VIP_BOX_10; ++box) {
        // The bag is emptied for every box so that the first entry returned by `add` is the box
        // itself, with nothing left from the previous round.
        game.player().own("bag").set("list", Value::array());
        const Value gifts =
            localserver::useItem(game.player(), localserver::Bag(game.player()).add(box, 1)[0], 1);
        const Value gift = gifts["returnItemVO"][0];
        const std::string words =
            DataManager::getItemByID(gift["id"].toInt())->item_name + "×" + gift["num"].toText();
        EXPECT_NE(DataManager::getItemByID(box)->desc.find(words), std::string::npos)
            << box << " must contain the reward that is written in its tip";
        // A reward that is sold in neither list has no price to compare with and is skipped.
        if (const auto price = prices.find(gift["id"].toInt()); price != prices.end()) {
            // The packs must be in the order of the box ids, since the distance from the first box
            // is used as the index. A reward of 3 pieces at 20 would need an old price of 60.
            EXPECT_EQ(packs[static_cast<std::size_t>(box - Item::VIP_BOX_0)]["oprice"].toInt(),
                      price->second * gift["num"].toInt())
                << "the old price of " << box << " must be what the reward costs elsewhere in the shop";
        }
    }
}

TEST(ShopTabs, EachRowOfTheSaleHasItsOwnWaitingTime) {
    ShopGame game;
    std::vector<int> waitSeconds{3, 0};
    // The handler holds `waitSeconds` by reference, so changing the vector later changes the next
    // reply. An empty vector turns the reply into a refusal.
    game.server().on.replace(SmithyCmd::OPEN_LIMIT_SHOP, [&] {
        Value list = Value::array();
        for (const int wait : waitSeconds)
            list.append({{"item_id", Item::GOLD_PACK_TICKET}, {"all_lim", 5}, {"coldtime", wait}});
        return waitSeconds.empty() ? localserver::refusalReply("活动未开启")
                                   : localserver::successReply({{"listVO", list}, {"ltime", 3661}});
    });
    game.tapAndWait("限时抢购");
    // The 3661 seconds of the reply are one hour, one minute and one second.
    EXPECT_TRUE(game.isReadable("刷新倒计时：01:01:01"));
    game.passSeconds(3.2);
    EXPECT_TRUE(game.isReadable("00:00:00"));
    // The countdown already reads zero here, yet the button stays disabled until the following
    // second has passed.
    EXPECT_FALSE(game.buyButton(0)->isEnabled());
    game.passSeconds(1);
    EXPECT_TRUE(game.buyButton(0)->isEnabled());

    // The waiting row changes places between the rounds, so a state left in a reused cell would
    // show up in the wrong row.
    for (const auto& next : {std::vector{500, 0}, std::vector{0, 500}}) {
        waitSeconds = next;
        game.tapAndWait("道具");
        game.tapAndWait("限时抢购");
        game.passSeconds(1.2);
        EXPECT_EQ(game.buyButton(0)->isEnabled(), waitSeconds[0] == 0);
        EXPECT_EQ(game.buyButton(1)->isEnabled(), waitSeconds[1] == 0);
    }
    waitSeconds.clear();
    game.tapAndWait("道具");
    game.tapAndWait("限时抢购");
    EXPECT_TRUE(game.isReadable("敬请期待!") && !game.isReadable("刷新倒计时"));
    game.passSeconds(2);
    game.save("shop-sale-over");
}

TEST(ShopTabs, ADoubleTapBuysOnePieceInTheSale) {
    ShopGame game;
    game.tapAndWait("限时抢购");
    // Both events are dispatched directly with no time between them, before a reply can arrive. A
    // second purchase would also show in the gold, as 4664 instead of 4832.
    game.buyButton(0)->dispatch("triggered");
    game.buyButton(0)->dispatch("triggered");
    game.awaitReplies();
    EXPECT_TRUE(game.isReadable("购买成功！"));
    game.passSeconds(2.5);
    game.save("shop-sale");
    EXPECT_EQ(game.requestCount(SmithyCmd::BUY_LIMIT_SHOP), 1);
    EXPECT_TRUE(game.isReadable("全服数量：99"));
    EXPECT_EQ(amountOwned("gold"), 5000 - 168);
}

TEST(ShopTabs, ARowShowsAPurchaseWhoseReplyWasLost) {
    ShopGame game;
    // Takes either a label or a button. The request is sent but its answer never arrives, so the
    // player sees the message about the silent server after the wait.
    const auto loseAnswerTo = [&](const auto& button) {
        game.server().switches.nextFault = localserver::RequestFault::Lost;
        game.tap(button);
        game.passSeconds(21);
        EXPECT_TRUE(game.isReadable("服务器没有回应"));
        game.passSeconds(2);
    };
    loseAnswerTo("道具");
    game.tapAndWait("VIP限购");
    game.tap(game.button("购买"));
    loseAnswerTo("确定");
    // The server did carry out the purchase although its reply was lost, so the row must show the
    // pack as bought.
    EXPECT_TRUE(game.button("已购买"));
    game.tapAndWait("限时抢购");
    loseAnswerTo(game.buyButton(2));
    EXPECT_TRUE(game.isReadable("个人限购：1/10"));
}

TEST(ShopTabs, TheLastTwoTabsAreOnlyShownIfTheOperatorOpensThem) {
    for (const auto& [doors, tabs] : {std::pair("0", 5), {"1", 7}}) {
        ShopGame game("more");
        // The setting must be in place before the shop opens, which is why the game starts with
        // another feature.
        BuildSettings::set("allDoors", doors);
        game.openFeature("shop");
        const ShopView& window = *ModuleManager::view<ShopView>();
        EXPECT_EQ(window.tabBar()->count(), tabs);
        // The wider bar with seven tabs must still end to the left of the close button.
        EXPECT_LT(window.tabBar()->bounds().right(), window.closeButton()->x());
    }
}

TEST(ShopTabs, ActivityCardsAreSoldOrTheTabSaysThatThereAreNone) {
    ShopGame game;
    game.tapAndWait("活动卡牌");
    game.save("shop-activity-cards");
    const int before = game.player().cardCount(Card::WEI_YAN);
    buy(game, 5);
    EXPECT_EQ(game.player().cardCount(Card::WEI_YAN), before + 1);
    EXPECT_EQ(amountOwned("gold"), 4600);
    game.server().on.replace(CardSetCmd::ACTIVITY_CARD_SHOP, [] {
        return localserver::successReply({{"shopPackageListVO", Value::array()}});
    });
    // The shop has to be closed and opened again to request the list that is now empty. The page
    // number must vanish together with the articles.
    ModuleManager::closeAllModule();
    game.openFeature("shop");
    EXPECT_TRUE(game.isReadable("暂无商品") && !game.isReadable("1 / 1"));
}
