#include "Shopping.h"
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

std::vector<int> prices(Shopping& played) {
    std::vector<int> values;
    for (const Value& article : played.find<kit::List>("shopList")->dataProvider()->items())
        values.push_back(article["need_money"].toInt());
    return values;
}

// Buys an article. `extraPieces` is the number of additional pieces.
void buy(Shopping& played, int row, int extraPieces = 0) {
    played.passSeconds(1);
    played.tap(played.buyButton(row));
    for (int i = 0; i < extraPieces; ++i)
        played.tap("more");
    played.tapAndWait(played.button(text("tower_operate")));
}

}  // namespace

TEST(ShopTabs, ItemsAndBlueDiamondGoodsCostWhatTheirRowsSay) {
    Shopping played;
    played.tapAndWait("道具");
    played.passSeconds(1);
    played.save("shop-items");
    const int rations = played.player().itemCount(1111199);
    buy(played, 1, 1);
    EXPECT_EQ(prices(played)[1], 51);
    EXPECT_EQ(played.player().itemCount(1111199), rations + 2);
    EXPECT_EQ(played.server().lastRequest(SmithyCmd::DEST, SmithyCmd::BUY_ITEM).members().size(), 2u);
    EXPECT_TRUE(played.waitForText("4898") && played.isReadable("购买成功！"));
    played.passSeconds(2);

    played.tapAndWait("钻石商城");
    played.save("shop-blue");
    buy(played, 0);
    EXPECT_TRUE(played.isReadable("蓝钻不足"));
    played.passSeconds(2);
    const int swans = played.player().cardCount(61);
    buy(played, 3);
    EXPECT_EQ(played.player().cardCount(61), swans + 1);
    EXPECT_EQ(amountOwned("gold_ticket"), 300);

    // The experience raises the player by three levels, which brings blue diamonds.
    localserver::addExperience(played.player(), 34600);
    played.passSeconds(2);
    EXPECT_EQ(amountOwned("gold_ticket"), 600);

    const int requestsBefore = played.requestCount(CardSetCmd::DEST, CardSetCmd::BLUE_OPEN_SHOP);
    ModuleManager::closeAllModule();
    played.openFeature("shop");
    EXPECT_EQ(played.requestCount(CardSetCmd::DEST, CardSetCmd::BLUE_OPEN_SHOP), requestsBefore + 1);
}

TEST(ShopTabs, DiscountedPricesAreRoundedCorrectly) {
    Shopping played;
    played.server().on.replace(SmithyCmd::DEST, SmithyCmd::GET_ITEM_LIST, [] {
        Value list = Value::array();
        for (const auto& [price, discount] :
             {std::pair(100, "0.55"), {99, "0.5"}, {10001, "1"}, {100, "0.57"}})
            list.append(Value::object({{"item_id", 1111071}, {"price", price}, {"discount", discount}}));
        return localserver::successReply({{"stoneListVO", list}});
    });
    played.server().on.replace(CardSetCmd::DEST, CardSetCmd::BLUE_OPEN_SHOP, [] {
        return Value::object(
            {{"shopListVO",
              Value::array({Value::object({{"shop_type", 2}, {"item_id", 1111071}, {"need_money", 10.2}}),
                            Value::object({{"shop_type", 1}, {"item_id", 1}, {"need_money", 10.2}})})}});
    });
    played.tapAndWait("道具");
    EXPECT_EQ(prices(played), (std::vector{55, 50, 10001, 57}));
    EXPECT_TRUE(played.isReadable("1.0001万"));
    played.tapAndWait("钻石商城");
    EXPECT_EQ(prices(played), (std::vector{11, 10}));
}

TEST(ShopTabs, AVipPackIsSoldOnceAndOnlyToItsLevel) {
    Shopping played;
    played.tapAndWait("VIP限购");
    played.tap(played.button("购买"));
    played.step(0.4);
    played.save("shop-vip-confirm");
    played.tapAndWait("取消");
    EXPECT_EQ(played.requestCount(VipCmd::DEST, VipCmd::BUG_VIP_LIMIT_SHOP), 0);
    played.tap(played.button("购买"));
    played.tapAndWait("确定");
    played.save("shop-vip");
    ASSERT_TRUE(played.button("已购买"));
    EXPECT_FALSE(played.button("已购买")->isEnabled());
    EXPECT_EQ(played.player().itemCount(1111231), 1);
    played.tap(played.button("购买"));
    played.tapAndWait("确定");
    EXPECT_TRUE(played.isReadable("达到VIP1才能购买"));
    EXPECT_EQ(amountOwned("gold"), 5000 - 18);

    for (int box = 1111231; box <= 1111241; ++box) {
        played.player().own("bag").set("list", Value::array());
        const Value gifts =
            localserver::useItem(played.player(), localserver::Bag(played.player()).add(box, 1)[0], 1);
        const Value gift = gifts["returnItemVO"][0];
        const std::string words =
            DataManager::getItemByID(gift["id"].toInt())->item_name + "×" + gift["num"].toText();
        EXPECT_NE(DataManager::getItemByID(box)->desc.find(words), std::string::npos)
            << box << " must contain the reward that its tip names";
    }
}

TEST(ShopTabs, EachRowOfTheSaleHasItsOwnWaitingTime) {
    Shopping played;
    std::vector<int> waitSeconds{3, 0};
    played.server().on.replace(SmithyCmd::DEST, SmithyCmd::OPEN_LIMIT_SHOP, [&] {
        Value list = Value::array();
        for (const int wait : waitSeconds)
            list.append(Value::object({{"item_id", 1111078}, {"all_lim", 5}, {"coldtime", wait}}));
        return waitSeconds.empty() ? localserver::refusalReply("活动未开启")
                                   : localserver::successReply({{"listVO", list}, {"ltime", 3661}});
    });
    played.tapAndWait("限时抢购");
    EXPECT_TRUE(played.isReadable("刷新倒计时：01:01:01"));
    played.passSeconds(3.2);
    EXPECT_TRUE(played.isReadable("00:00:00"));
    EXPECT_FALSE(played.buyButton(0)->isEnabled());
    played.passSeconds(1);
    EXPECT_TRUE(played.buyButton(0)->isEnabled());

    for (const auto& next : {std::vector{500, 0}, std::vector{0, 500}}) {
        waitSeconds = next;
        played.tapAndWait("道具");
        played.tapAndWait("限时抢购");
        played.passSeconds(1.2);
        EXPECT_EQ(played.buyButton(0)->isEnabled(), waitSeconds[0] == 0);
        EXPECT_EQ(played.buyButton(1)->isEnabled(), waitSeconds[1] == 0);
    }
    waitSeconds.clear();
    played.tapAndWait("道具");
    played.tapAndWait("限时抢购");
    EXPECT_TRUE(played.isReadable("敬请期待!") && !played.isReadable("刷新倒计时"));
    played.passSeconds(2);
    played.save("shop-sale-over");
}

TEST(ShopTabs, ADoubleTapBuysOnePieceInTheSale) {
    Shopping played;
    played.tapAndWait("限时抢购");
    played.buyButton(0)->dispatch("triggered");
    played.buyButton(0)->dispatch("triggered");
    played.awaitReplies();
    EXPECT_TRUE(played.isReadable("购买成功！"));
    played.passSeconds(2.5);
    played.save("shop-sale");
    EXPECT_EQ(played.requestCount(SmithyCmd::DEST, SmithyCmd::BUY_LIMIT_SHOP), 1);
    EXPECT_TRUE(played.isReadable("全服数量：99"));
    EXPECT_EQ(amountOwned("gold"), 5000 - 168);
}

TEST(ShopTabs, ARowShowsAPurchaseWhoseReplyWasLost) {
    Shopping played;
    const auto loseAnswerTo = [&](const auto& button) {
        played.server().switches.nextFault = localserver::RequestFault::Lost;
        played.tap(button);
        played.passSeconds(21);
        EXPECT_TRUE(played.isReadable("服务器没有回应"));
        played.passSeconds(2);
    };
    loseAnswerTo("道具");
    played.tapAndWait("VIP限购");
    played.tap(played.button("购买"));
    loseAnswerTo("确定");
    EXPECT_TRUE(played.button("已购买"));
    played.tapAndWait("限时抢购");
    loseAnswerTo(played.buyButton(2));
    EXPECT_TRUE(played.isReadable("个人限购：1/10"));
}

TEST(ShopTabs, TheLastTwoTabsAreOnlyShownIfTheOperatorOpensThem) {
    for (const auto& [doors, tabs] : {std::pair("0", 5), {"1", 7}}) {
        Shopping played("more");
        BuildSettings::set("allDoors", doors);
        played.openFeature("shop");
        const ShopView& window = *ModuleManager::view<ShopView>();
        EXPECT_EQ(window.tabBar()->count(), tabs);
        EXPECT_LT(window.tabBar()->bounds().right(), window.closeButton()->x());
    }
}

TEST(ShopTabs, ActivityCardsAreSoldOrTheTabSaysThatThereAreNone) {
    Shopping played;
    played.tapAndWait("活动卡牌");
    played.save("shop-activity-cards");
    const int before = played.player().cardCount(81);
    buy(played, 5);
    EXPECT_EQ(played.player().cardCount(81), before + 1);
    EXPECT_EQ(amountOwned("gold"), 4600);
    played.server().on.replace(CardSetCmd::DEST, CardSetCmd::ACTIVITY_CARD_SHOP, [] {
        return localserver::successReply({{"shopPackageListVO", Value::array()}});
    });
    ModuleManager::closeAllModule();
    played.openFeature("shop");
    EXPECT_TRUE(played.isReadable("暂无商品") && !played.isReadable("1 / 1"));
}
