#include "game/modules/adventures/Adventuring.h"
#include "game/modules/tower/TowerModel.h"
#include "game/net/cmd/TowerCmd.h"
#include "game/records/tower/TowerFloorItemData.h"

using namespace game;
using namespace game::tower;

namespace {

class Climbing : public Adventuring {
public:
    Climbing() { open("tower"); }

    static TowerModel& climb() { return *ModuleManager::model<TowerModel>(); }
    int asked(int cmd) { return requests(TowerCmd::DEST, cmd); }
    /// Returns how many floors each page shows as won, beginning with the highest page.
    static std::string won() {
        std::string all;
        for (const Value& part : climb().allTowerFloorCollection->items())
            all += part["floorClearNum"].toText();
        return all;
    }
    /// Continues on this floor, as if the player had won all floors below it.
    void reach(int floor) {
        keep("tower", {{"current_floor", floor}, {"current_enemy_id", 205003}, {"alive_status", 1}});
        reopen();
    }
    void reopen() {
        ModuleManager::closeAllModule();
        open("tower");
    }
    void fight(int winner) {
        press("startFight");
        decide(winner);
        settle();
    }
};

}  // namespace

TEST(Tower, FromTheFirstFloorToTheTop) {
    Climbing game;
    game.save("tower-first");
    EXPECT_EQ(game.won(), "0000000000");
    EXPECT_FALSE(game.isEnabled("reset"));
    game.fight(1);
    ASSERT_TRUE(game.awaitCards());
    game.save("tower-draw");
    game.flip(2);
    ASSERT_TRUE(game.awaitDrawEnd());
    game.press(game.draw().closeButton());
    EXPECT_EQ(game.won(), "0000000001");
    EXPECT_EQ(game.climb().babelTowerInfoVO->btc_money, 15);
    game.expectAgreement();

    // If the player loses, he stays on the same floor, and gets no cards.
    game.fight(2);
    game.pass(2);
    EXPECT_FALSE(game.draw().isOnStage());
    EXPECT_EQ(game.won(), "0000000001");

    game.reach(13);
    game.save("tower-climb");
    EXPECT_EQ(game.won(), "0000000255");
    EXPECT_TRUE(game.isReadable("第13层") && !game.isReadable("第16层"));
    game.reach(50);
    EXPECT_EQ(game.won(), "4555555555");
    game.fight(1);
    ASSERT_TRUE(game.awaitDrawEnd());
    game.press(game.draw().closeButton());
    EXPECT_TRUE(game.isReadable("您已到达通天塔顶层"));
    EXPECT_EQ(game.won(), "5555555555");
    EXPECT_FALSE(game.isEnabled("startFight"));
    game.save("tower-top");
}

TEST(Tower, NothingIsPaidWithoutAWord) {
    Climbing game;
    game.reach(23);
    game.press("强制刷新");
    EXPECT_TRUE(game.isReadable("重置NPC需要消耗6元宝"));
    game.press("取消");
    EXPECT_EQ(game.asked(TowerCmd::RESET_TOWER_NPC), 0);
    const int group = game.player().own("tower")["current_enemy_id"].toInt();
    game.press("强制刷新");
    game.press("确 定");
    EXPECT_NE(game.player().own("tower")["current_enemy_id"].toInt(), group);
    EXPECT_EQ(game.player().number("gold"), 4994);
    game.pass(2.5);

    game.press("购买门票");
    game.press("确 定");
    EXPECT_TRUE(game.isTold("购买通天塔门票成功"));
    EXPECT_EQ(game.climb().babelTowerInfoVO->challenge_ticket, 3);
    EXPECT_TRUE(game.isReadable("3"));

    // The player loses the free fight of this day, and then a fight for a ticket.
    game.keep("tower", {{"alive_status", 0}});
    game.reopen();
    game.fight(2);
    EXPECT_TRUE(game.isReadable("免费次数已用完"));
    game.press("startFight");
    game.press("取消");
    EXPECT_EQ(game.asked(TowerCmd::FIGHT_TOWER_NPC), 1);
    game.press("startFight");
    game.press("确 定");
    game.decide(2);
    game.settle();
    EXPECT_EQ(game.climb().babelTowerInfoVO->challenge_ticket, 2);
    game.keep("tower", {{"challenge_ticket", 0}});
    game.reopen();
    game.press("startFight");
    EXPECT_TRUE(game.isTold("通天塔门票不足,无法开始战斗"));
    EXPECT_EQ(game.asked(TowerCmd::FIGHT_TOWER_NPC), 2);

    game.press("reset");
    EXPECT_TRUE(game.isReadable("您需要花费256元宝来重置通天塔吗？"));
    game.press("取消");
    game.player().addItem(1111112, 1);
    game.press("reset");
    EXPECT_TRUE(game.isReadable("您需要花费重置符来重置通天塔吗？"));
    game.press("确 定");
    EXPECT_EQ(game.won(), "0000000000");
    EXPECT_EQ(game.player().items(1111112), 0);
}

TEST(Tower, WhoComesBackFromTheTopMeetsWorthierGuardsForMoreCoins) {
    Climbing game;
    game.keep("tower", {{"current_floor", 50}, {"is_top", 1}, {"btc_money", 0}});
    game.reopen();
    game.player().addItem(1111112, 1);
    game.press("reset");
    game.press("确 定");
    EXPECT_TRUE(game.isTold("通天塔已重置"));
    game.press("startFight");
    const auto* battle = localserver::Battle::of(game.player());
    ASSERT_TRUE(battle);
    EXPECT_GT(battle->computerFighter()->level, 30);
    game.decide(1);
    game.settle();
    EXPECT_EQ(game.player().own("tower")["btc_money"].toInt(), 10 + 26 * 5);
}

TEST(Tower, ARefusedFightOpensNoCardsLater) {
    Climbing game;
    game.server().switches.refuseNext = "服务器繁忙";
    game.press("startFight");
    EXPECT_TRUE(game.isTold("服务器繁忙"));
    EXPECT_FALSE(game.climb().fight->isWaiting());
    // This is the battle of another feature.
    game.start(game.plan());
    game.decide(1);
    game.pass(3);
    EXPECT_FALSE(game.draw().isOnStage());
}

TEST(Tower, AFightThatIsTakenUpAgainDealsItsCards) {
    Climbing game;
    game.press("startFight");
    ASSERT_TRUE(game.awaitBattle());
    game.loseTheLineAndComeBack();
    game.decide(1);
    EXPECT_TRUE(game.awaitCards());
}

TEST(Tower, CoinsBuyWhatTheShopOffers) {
    Climbing game;
    game.keep("tower", {{"btc_money", 700}});
    game.reopen();
    game.press("通天塔商店");
    game.pass(1);
    game.save("tower-shop");
    EXPECT_TRUE(game.isReadable("700"));
    const int stones = game.player().items(1111058);
    List& shelf = *game.find<List>("shopList");
    const auto buy = [&](int row, int more) {
        shelf.scrollToIndex(row);
        game.pass(0.3);
        shelf.cellAt(row)->bubble(
            "confirmBuyItem",
            Value::object({{"item_id", shelf.dataProvider()->items()[row]["item_id"]},
                           {"shop_type", 2},
                           {"need_money", shelf.dataProvider()->items()[row]["need_money"]}}));
        game.pass(0.5);
        for (int i = 0; i < more; ++i)
            game.tap("more");
        game.save("tower-shop-question");
        game.press("确定");
    };
    const auto& rows = shelf.dataProvider()->items();
    const auto row =
        std::ranges::find(rows, 1111058, [](const Value& one) { return one["item_id"].toInt(); });
    buy(static_cast<int>(row - rows.begin()), 2);
    EXPECT_TRUE(game.isTold("购买成功"));
    EXPECT_EQ(game.player().items(1111058), stones + 3);
    EXPECT_EQ(game.climb().babelTowerInfoVO->btc_money, 520);
    EXPECT_TRUE(game.isReadable("520"));
    // The server refuses the purchase. The player keeps his coins, and the window shows the right amount
    // again.
    game.keep("tower", {{"btc_money", 0}});
    game.press("确定");
    EXPECT_TRUE(game.isTold("通天塔币不足"));
    EXPECT_EQ(game.climb().babelTowerInfoVO->btc_money, 0);
}

TEST(Tower, TheFloorsTellWhatTheyGive) {
    Climbing game;
    for (const auto& [floor, certain, possible] : {std::tuple(3, "第5层必定掉落：", "1层至4层有概率掉落："),
                                                   {8, "第10层必定掉落：", "5层至9层有概率掉落："},
                                                   {13, "第15层必定掉落：", "9层至14层有概率掉落："},
                                                   {48, "第50层必定掉落：", "44层至49层有概率掉落："}}) {
        game.reach(floor);
        game.press("奖励预览");
        EXPECT_TRUE(game.isReadable(certain) && game.isReadable(possible)) << floor;
    }
    game.save("tower-reward");
}
