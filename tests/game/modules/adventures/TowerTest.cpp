/*
 * Climbs the tower through its windows, with the local server deciding the battles and holding the
 * saved state. Most tests do not climb floor by floor: they write a floor, tickets or coins into
 * the saved data and open the feature again, so that the client loads them. A fight goes from the
 * start button through the battle to the server's answer, and a victory then brings the reward
 * cards. The tests check both sides, the client's model and texts as well as the player's data on
 * the server.
 */
#include "game/modules/adventures/AdventureGame.h"
#include "game/modules/tower/TowerModel.h"
#include "game/net/cmd/TowerCmd.h"
#include "game/records/tower/TowerFloorItemData.h"

using namespace game;
using namespace game::tower;

namespace {

class TowerGame : public AdventureGame {
public:
    TowerGame() { openFeature("tower"); }

    static TowerModel& towerModel() { return *ModuleManager::model<TowerModel>(); }
    /// Returns how many floors each page shows as won, beginning with the highest page.
    static std::string wonFloorsPerPage() {
        // Ten pages of five floors give ten digits. With 12 floors won the text is "0000000255":
        // two full pages at the end, and 2 floors on the page before them.
        std::string result;
        for (const Value& page : towerModel().allTowerFloorCollection->items())
            result += page["floorClearNum"].toText();
        return result;
    }
    /// Continues on this floor, as if the player had won all floors below it.
    void continueOnFloor(int floor) {
        // The floor given here is the next one to fight, so one floor less counts as won. The
        // status of 1 leaves the player able to fight without a ticket.
        changeSavedData("tower",
                        {{"current_floor", floor}, {"current_enemy_id", 205003}, {"alive_status", 1}});
        reopen();
    }
    // Changes to the saved data are not sent to the client. Closing and opening the feature makes
    // it ask for them.
    void reopen() {
        ModuleManager::closeAllModule();
        openFeature("tower");
    }
    // Returns after the server has answered, but the reward cards may still be on their way. Tests
    // that need them wait with awaitCards.
    void fight(int winner) {
        tapAndWait("startFight");
        decideBattle(winner);
        waitForServer();
    }
};

}  // namespace

TEST(Tower, CanBeClimbedFromTheFirstFloorToTheTop) {
    TowerGame game;
    game.save("tower-first");
    EXPECT_EQ(game.wonFloorsPerPage(), "0000000000");
    EXPECT_FALSE(game.isEnabled("reset"));
    game.fight(1);
    ASSERT_TRUE(game.awaitCards());
    game.save("tower-draw");
    game.flipCard(2);
    ASSERT_TRUE(game.awaitDrawEnd());
    game.tapAndWait(game.drawWindow().closeButton());
    EXPECT_EQ(game.wonFloorsPerPage(), "0000000001");
    EXPECT_EQ(game.towerModel().babelTowerInfoVO->btc_money, 15);
    game.expectSameMoney();

    // If the player loses, he stays on the same floor, and gets no cards.
    game.fight(2);
    // Cards come some time after a fight, so the test waits before it expects that there are none.
    game.passSeconds(2);
    EXPECT_FALSE(game.drawWindow().isOnStage());
    EXPECT_EQ(game.wonFloorsPerPage(), "0000000001");

    game.continueOnFloor(13);
    game.save("tower-climb");
    EXPECT_EQ(game.wonFloorsPerPage(), "0000000255");
    // Floors 11 to 15 share a page, so floor 13 is shown and floor 16 is not.
    EXPECT_TRUE(game.isReadable("第13层") && !game.isReadable("第16层"));
    game.continueOnFloor(50);
    // 49 floors are won: nine full pages, and 4 floors on the highest page.
    EXPECT_EQ(game.wonFloorsPerPage(), "4555555555");
    game.fight(1);
    // No card is turned over here, and the draw must still come to its end.
    ASSERT_TRUE(game.awaitDrawEnd());
    game.tapAndWait(game.drawWindow().closeButton());
    EXPECT_TRUE(game.isReadable("您已到达通天塔顶层"));
    EXPECT_EQ(game.wonFloorsPerPage(), "5555555555");
    EXPECT_FALSE(game.isEnabled("startFight"));
    game.save("tower-top");
    game.tapAndWait("强制刷新");
    EXPECT_FALSE(game.isReadable("重置NPC需要消耗")) << "there are no more enemies that could be replaced";
}

TEST(Tower, ABossLetsThePlayerTurnOverAllAnnouncedRewardsForFree) {
    TowerGame game;
    // The guild adds a tenth to the silver.
    game.changeSavedData("guild", {{"art401", 10}});
    // Floor 15 has a boss, which is why three cards can be turned over below.
    game.continueOnFloor(15);
    game.fight(1);
    ASSERT_TRUE(game.awaitCards());
    game.save("tower-boss-draw");
    for (const int slot : {4, 1, 2})
        game.flipCard(slot);
    game.save("tower-boss-rewards");
    // The gold is still the 5000 of the fixture, so none of the three cards was paid for.
    EXPECT_EQ(game.gold(), 5000);
    // The 1650 silver includes the tenth from the guild: 1500 + 150.
    for (const char* reward : {"6", "1650", "三档强化石"})
        EXPECT_TRUE(game.isReadable(reward)) << reward;
    game.expectSameMoney();
    ASSERT_TRUE(game.awaitDrawEnd());
    game.passSeconds(1);
    game.save("tower-boss-end");
}

TEST(Tower, EveryPaymentNeedsAConfirmation) {
    TowerGame game;
    game.continueOnFloor(23);
    game.tapAndWait("强制刷新");
    EXPECT_TRUE(game.isReadable("重置NPC需要消耗6元宝"));
    game.tapAndWait("取消");
    EXPECT_EQ(game.requestCount(TowerCmd::RESET_TOWER_NPC), 0);
    // Remembered before the refresh, which must bring a different group of enemies.
    const int group = game.player().own("tower")["current_enemy_id"].toInt();
    game.tapAndWait("强制刷新");
    game.tapAndWait("确 定");
    EXPECT_NE(game.player().own("tower")["current_enemy_id"].toInt(), group);
    // 5000 less the 6 gold named in the question. The cancelled attempt cost nothing.
    EXPECT_EQ(game.player().number("gold"), 4994);
    game.passSeconds(2.5);

    game.tapAndWait("购买门票");
    game.tapAndWait("确 定");
    EXPECT_TRUE(game.readsMessage("购买通天塔门票成功"));
    EXPECT_EQ(game.towerModel().babelTowerInfoVO->challenge_ticket, 3);
    EXPECT_TRUE(game.isReadable("3"));

    // The player loses the free fight of this day, and then a fight for a ticket.
    game.changeSavedData("tower", {{"alive_status", 0}});
    game.reopen();
    game.fight(2);
    EXPECT_TRUE(game.isReadable("免费次数已用完"));
    game.tapAndWait("startFight");
    game.tapAndWait("取消");
    // The single request is the free fight. The cancelled question about a ticket has sent none.
    EXPECT_EQ(game.requestCount(TowerCmd::FIGHT_TOWER_NPC), 1);
    game.tapAndWait("startFight");
    game.tapAndWait("确 定");
    game.decideBattle(2);
    game.waitForServer();
    // One of the three tickets was spent, although the fight was lost.
    EXPECT_EQ(game.towerModel().babelTowerInfoVO->challenge_ticket, 2);
    game.changeSavedData("tower", {{"challenge_ticket", 0}});
    game.reopen();
    game.tapAndWait("startFight");
    EXPECT_TRUE(game.readsMessage("通天塔门票不足,无法开始战斗"));
    // The free fight and the one for a ticket were sent. Without tickets the client stops before
    // it asks the server.
    EXPECT_EQ(game.requestCount(TowerCmd::FIGHT_TOWER_NPC), 2);

    game.tapAndWait("reset");
    EXPECT_TRUE(game.isReadable("您需要花费256元宝来重置通天塔吗？"));
    game.tapAndWait("取消");
    // With a token in the bag the price changes from 256 gold to the token. The item is added on
    // the server, and the next question must already name it.
    game.player().addItem(Item::RESET_TOKEN, 1);
    // The type of this price is 0, so the server may leave it out.
    game.server().on.replace(TowerCmd::PRE_RESET_TOWER_FLOOR, [] { return localserver::successReply(); });
    game.tapAndWait("reset");
    EXPECT_TRUE(game.isReadable("您需要花费重置符来重置通天塔吗？"));
    game.tapAndWait("确 定");
    EXPECT_EQ(game.wonFloorsPerPage(), "0000000000");
    EXPECT_EQ(game.player().itemCount(Item::RESET_TOKEN), 0);
}

TEST(Tower, AfterTheTopTheEnemiesAreStrongerAndBringMoreCoins) {
    TowerGame game;
    // The player has won the whole tower. The coins start at 0, so the amount at the end comes
    // from the one fight after the reset.
    game.changeSavedData("tower", {{"current_floor", 50}, {"is_top", 1}, {"btc_money", 0}});
    game.reopen();
    // The token pays for the reset, so this test does not depend on the price in gold.
    game.player().addItem(Item::RESET_TOKEN, 1);
    game.tapAndWait("reset");
    game.tapAndWait("确 定");
    EXPECT_TRUE(game.readsMessage("通天塔已重置"));
    game.tapAndWait("startFight");
    const auto* battle = localserver::Battle::of(game.player());
    ASSERT_TRUE(battle);
    EXPECT_GT(battle->firstSimulatedFighter()->level, 30);
    game.decideBattle(1);
    game.waitForServer();
    // This makes 140 coins for the first floor, where the first climb brings 15.
    EXPECT_EQ(game.player().own("tower")["btc_money"].toInt(), 10 + 26 * 5);
}

TEST(Tower, ARefusedFightDoesNotOpenTheRewardCardsLater) {
    TowerGame game;
    game.server().switches.nextRefusal = "服务器繁忙";
    game.tapAndWait("startFight");
    EXPECT_TRUE(game.readsMessage("服务器繁忙"));
    // The refusal must end the waiting. If it stayed on, the end of the next battle would be taken
    // for the tower's and would open the cards.
    EXPECT_FALSE(game.towerModel().fight->isWaiting());
    // This is the battle of another feature.
    game.start(game.createPlan());
    game.decideBattle(1);
    game.passSeconds(3);
    EXPECT_FALSE(game.drawWindow().isOnStage());
}

TEST(Tower, AFightBringsItsRewardCardsAfterALostConnection) {
    TowerGame game;
    game.tapAndWait("startFight");
    ASSERT_TRUE(game.awaitBattle());
    // The connection is lost after the battle has begun and before it is decided, so the client
    // must still remember after the return that this fight brings cards.
    game.loseConnectionAndComeBack();
    game.decideBattle(1);
    EXPECT_TRUE(game.awaitCards());
}

TEST(Tower, TheShopSellsItsArticlesForTowerCoins) {
    TowerGame game;
    game.changeSavedData("tower", {{"btc_money", 700}});
    game.reopen();
    game.tapAndWait("通天塔商店");
    game.passSeconds(1);
    game.save("tower-shop");
    EXPECT_TRUE(game.isReadable("700"));
    const int stonesBefore = game.player().itemCount(Item::STONE_2);
    List& articles = *game.find<List>("shopList");
    // Sends the purchase event from the row and confirms the question. The question starts with
    // one piece, and each tap on "more" adds another, so 2 extra pieces buy 3.
    const auto buy = [&](int row, int extraPieces) {
        articles.scrollToIndex(row);
        game.passSeconds(0.3);
        articles.cellAt(row)->bubble("confirmBuyItem",
                                     {{"item_id", articles.dataProvider()->items()[row]["item_id"]},
                                      {"shop_type", 2},
                                      {"need_money", articles.dataProvider()->items()[row]["need_money"]}});
        game.passSeconds(0.5);
        for (int i = 0; i < extraPieces; ++i)
            game.tap("more");
        game.save("tower-shop-question");
        game.tapAndWait("确定");
    };
    const auto& rows = articles.dataProvider()->items();
    const auto row =
        std::ranges::find(rows, Item::STONE_2, [](const Value& one) { return one["item_id"].toInt(); });
    // The row is looked up by its item, so the test does not depend on the order of the articles.
    buy(static_cast<int>(row - rows.begin()), 2);
    EXPECT_TRUE(game.readsMessage("购买成功"));
    EXPECT_EQ(game.player().itemCount(Item::STONE_2), stonesBefore + 3);
    // Three stones at 60 coins each: 700 - 180 = 520.
    EXPECT_EQ(game.towerModel().babelTowerInfoVO->btc_money, 520);
    EXPECT_TRUE(game.isReadable("520"));
    // The server refuses the purchase. The player keeps his coins, and the window shows the right amount
    // again.
    game.changeSavedData("tower", {{"btc_money", 0}});
    game.tapAndWait("确定");
    EXPECT_TRUE(game.readsMessage("通天塔币不足"));
    EXPECT_EQ(game.towerModel().babelTowerInfoVO->btc_money, 0);
}

TEST(Tower, ThePreviewShowsTheRewardsOfTheNextFloors) {
    TowerGame game;
    // The certain reward belongs to the next floor that is a multiple of five, and the possible
    // ones end one floor below it. The beginning of that range follows no simple distance: floor 8
    // gives 5, but floor 13 gives 9.
    for (const auto& [floor, certain, possible] : {std::tuple(3, "第5层必定掉落：", "1层至4层有概率掉落："),
                                                   {8, "第10层必定掉落：", "5层至9层有概率掉落："},
                                                   {13, "第15层必定掉落：", "9层至14层有概率掉落："},
                                                   {48, "第50层必定掉落：", "44层至49层有概率掉落："}}) {
        // This closes all modules first, so the preview of the floor before cannot be read by
        // mistake.
        game.continueOnFloor(floor);
        game.tapAndWait("奖励预览");
        EXPECT_TRUE(game.isReadable(certain) && game.isReadable(possible)) << floor;
    }
    game.save("tower-reward");
}
