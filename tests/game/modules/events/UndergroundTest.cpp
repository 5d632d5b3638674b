// Tests of the underground city, with the local server.
#include "engine/display/FindShown.h"
#include "game/FeatureGameTest.h"
#include "game/modules/downCity/DownCityModel.h"
#include "game/net/cmd/DownCityCmd.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using game::downCity::DownCityModel;
using Cell = DownCityBoxValue;

namespace {

constexpr int DIGS_PER_DAY = 50;

struct Underground : FeatureGameTest {
    // The underground city is open at noon. It is closed for some minutes before four in the morning.
    Underground() { server().switches.setTimeOfDay(12 * 60); }

    DownCityModel& floorModel() { return *ModuleManager::model<DownCityModel>(); }
    // The tests also write through this value to prepare a floor. The window must be opened again
    // before the client sees such a change.
    Value todaysData() { return player().own("underground")["today"]; }
    /// Returns the position, counted from 1, of a closed cell with this content. Returns 0 if there is none.
    int positionOf(int content) {
        // The search uses the server's data, which also knows what lies in closed cells.
        const Value cells = todaysData()["cells"];
        for (std::size_t cell = 0; cell < cells.size(); ++cell)
            if (cells[cell]["bt"].toInt() == content && !cells[cell]["dug"].toBool())
                return static_cast<int>(cell) + 1;
        return 0;
    }
    void digAt(int position) {
        // The floor has 12 cells in a row, 62 units apart. Position 14 is cell 13, in column 1 and
        // row 1, so the tap goes to 180 + 62 + 27 = 269 in both directions. Position 0, which
        // positionOf() returns when it finds nothing, would give a point to the left of the floor.
        const int cell = position - 1;
        tap({180 + 62.0 * (cell % 12) + 27, 180 + 62.0 * (cell / 12) + 27});
        step(0.8);
    }
    int digRequestCount() { return requestCount(DownCityCmd::DIG_PLAZA); }
    void openWindow() { FeatureGameTest::openFeature("downCity"); }
};

}  // namespace

TEST_F(Underground, ADamagedRewardDoesNotStopTheFloorFromShowing) {
    // The added entry is a plain text and not a reward. The client must skip it and still show the
    // floor, and digging must still work.
    changeReplies(DownCityCmd::OPEN_DOWNCITY, [](Value& reply) { reply["floor_reward"].append("?"); });
    openWindow();
    EXPECT_TRUE(isReadable("点击任意方格挖宝"));
    EXPECT_EQ(floorModel().digTimes, DIGS_PER_DAY);
    digAt(positionOf(Cell::EMPTY));
    EXPECT_EQ(floorModel().digTimes, DIGS_PER_DAY - 1);
}

TEST_F(Underground, AfterFindingTheTreasuresThePlayerCanGoToTheNextFloor) {
    setMoney(100, 0);
    openWindow();
    save("underground-first");
    EXPECT_TRUE(isReadable("点击任意方格挖宝"));
    // The way to the next floor is closed at first. It must be open after the key, the box and the
    // treasure have been found below.
    EXPECT_FALSE(isEnabled("next"));
    digAt(positionOf(Cell::EMPTY));
    EXPECT_EQ(floorModel().digTimes, DIGS_PER_DAY - 1);
    EXPECT_TRUE(isReadable("方向")) << "the hint must say in which direction the next treasure lies";

    digAt(positionOf(Cell::KEY));
    EXPECT_TRUE(isReadable("钥匙"));
    save("underground-key");
    tapAndWait("确定");
    digAt(positionOf(Cell::BOX));
    EXPECT_TRUE(isReadable("挖出宝箱"));
    closeMessages();
    digAt(positionOf(Cell::TREASURE));
    tapAndWait("确定");
    save("underground-found");
    tapAndWait("本层物品");
    step(0.4);
    save("underground-treasures");
    EXPECT_TRUE(isReadable("X"));
    tapAndWait(findShown("close"));
    step(0.4);

    ASSERT_TRUE(isEnabled("next"));
    const int silverBefore = silver();
    // Some servers send this field for every reward, although only cards use it.
    changeReplies(DownCityCmd::ENTER_NEXT, [](Value& reply) {
        for (Value reward : reply["rewardinfo"])
            reward.set("item_num", reward["ct"].toText() == "card" ? 0 : 1);
    });
    tapAndWait("next");
    EXPECT_TRUE(isReadable("进入下一层"));
    EXPECT_GT(silver(), silverBefore);
    // The message must name exactly the amount of silver that the player has received.
    EXPECT_TRUE(isReadable(std::to_string(silver() - silverBefore)));
    closeMessages();
    EXPECT_EQ(floorModel().nowFloor, 2);
    EXPECT_EQ(positionOf(Cell::BOX) != 0, true) << "the next floor must contain a new box";
    EXPECT_FALSE(isEnabled("next"));
    tapAndWait("rank");
    step(0.4);
    save("underground-ranking");
    EXPECT_TRUE(isReadable("1层"));
    tapAndWait("奖励列表");
    step(0.4);
    save("underground-rewards");
    EXPECT_TRUE(isReadable("第一名"));
}

TEST_F(Underground, TheHintNamesTheExactDirectionAndIsOnlySoldWhileSomethingIsHidden) {
    setMoney(100, 0);
    openWindow();
    // Position 30 is cell 29, in column 5 and row 2. It becomes the only cell with content, so
    // each hint can point only to it.
    constexpr int TREASURE = 30;
    for (Value cell : todaysData()["cells"])
        cell.set("bt", Cell::EMPTY);
    todaysData()["cells"][TREASURE - 1].set("bt", Cell::KEY);
    closeWindow();
    openWindow();
    // The direction goes from the dug cell to the treasure. Position 33 lies three columns to the
    // right, so the hint says west. Adding 12 moves one row down: 45 is one row below and three
    // columns to the right, so the hint says northwest.
    for (const auto& [dugCell, direction] : {std::pair(TREASURE + 3, "正西"),
                                             {TREASURE + 12 + 3, "西北"},
                                             {TREASURE + 24, "正北"},
                                             {TREASURE + 24 - 1, "东北"},
                                             {TREASURE - 12 - 4, "东南"},
                                             {TREASURE - 24, "正南"}}) {
        digAt(dugCell);
        EXPECT_TRUE(isReadable(std::string("宝物就在") + direction + "方向")) << dugCell;
    }
    // The last hidden thing is now dug out. The client must say that the floor is empty before it
    // offers a hint for sale.
    digAt(TREASURE);
    tapAndWait("确定");
    tapAndWait("hint");
    EXPECT_TRUE(isReadable("本层已挖空，请到下一层！"));
    EXPECT_FALSE(isReadable("确定要购买吗"));
}

TEST_F(Underground, ABoughtHintStaysValidUntilItsCellIsOpened) {
    setMoney(100, 0);
    openWindow();
    tapAndWait("hint");
    save("underground-buy-hint");
    tapAndWait("购买");
    const int hintPosition = floorModel().hintPos;
    ASSERT_NE(hintPosition, 0);
    // The first hint costs 1 of the 100 gold. The second tap must not sell another hint while this
    // one is unused.
    EXPECT_EQ(gold(), 99);
    tapAndWait("hint");
    EXPECT_TRUE(isReadable("请先挖出已购买的提示再进行购买"));
    closeMessages();

    // The hint stays valid after a refused dig, after a dig in another cell, and while the window is closed.
    server().switches.nextRefusal = "服务器正忙";
    digAt(hintPosition);
    EXPECT_TRUE(isReadable("服务器正忙"));
    closeMessages();
    // Only a dig that the server has accepted may use up the hint.
    EXPECT_EQ(floorModel().hintPos, hintPosition);
    digAt(positionOf(Cell::EMPTY));
    closeWindow();
    openWindow();
    EXPECT_EQ(floorModel().hintPos, hintPosition);
    save("underground-hint");
    digAt(hintPosition);
    EXPECT_EQ(floorModel().hintPos, 0);
    // The three requests are the refused dig, the dig in the empty cell and the dig in the hinted
    // cell.
    EXPECT_EQ(digRequestCount(), 3);
    closeMessages();
    // What the hinted cell contains is not fixed, so a window with a find may or may not be open
    // here.
    if (!isUncovered())
        tapAndWait("确定");

    // The player has paid for the hint, although the reply was lost. So the next request returns the same
    // hint for free.
    server().switches.nextFault = localserver::RequestFault::Lost;
    // The request is sent through the model, without the dialog that asks for the price. The 21
    // seconds let the client give up waiting for the lost reply.
    floorModel().request("clickHint");
    passLongTime(21);
    closeMessages();
    const int goldLeft = gold();
    // The second hint of the day cost 2 gold, so 99 became 97.
    EXPECT_EQ(goldLeft, 97);
    floorModel().request("clickHint");
    step(0.4);
    EXPECT_NE(floorModel().hintPos, 0);
    EXPECT_EQ(gold(), goldLeft);

    // On the next day, the treasures are in other cells.
    server().switches.setTimeOfDay(3 * 60 + 57);
    passLongTime(75);
    EXPECT_EQ(floorModel().hintPos, 0);
}

TEST_F(Underground, ThePlayerCanBuyDigsAndGetsNewOnesAtFourInTheMorning) {
    setMoney(60, 0);
    openWindow();
    // All digs are marked as used on the server, and the window is opened again to load this.
    todaysData().set("dug", DIGS_PER_DAY);
    closeWindow();
    openWindow();
    digAt(positionOf(Cell::EMPTY));
    EXPECT_TRUE(isReadable("挖掘次数已用完"));
    closeMessages();
    // The client knows that no digs are left, so it must not send a request.
    EXPECT_EQ(digRequestCount(), 0);
    tapAndWait("补充次数");
    save("underground-buy-digs");
    EXPECT_TRUE(isReadable("0/1"));
    tapAndWait("购买");
    EXPECT_TRUE(isReadable("购买成功！"));
    closeMessages();
    // The purchase adds 20 digs to the 0 that were left. Only one purchase a day is allowed, so
    // the next one must be refused.
    EXPECT_EQ(floorModel().digTimes, 20);
    tapAndWait("补充次数");
    tapAndWait("购买");
    EXPECT_TRUE(isReadable("今日购买次数已用完"));
    closeMessages();

    // Shortly before the reset, the city closes, even for players whose window is open.
    todaysData().set("floor", 5);
    server().switches.setTimeOfDay(3 * 60 + 57);
    closeWindow();
    openWindow();
    // At 3:57 the city can still be entered. It closes while the window is open, and the player
    // must then be sent out.
    ASSERT_EQ(openFeatureName(), "downCity");
    passLongTime(75);
    EXPECT_EQ(openFeatureName(), "");
    // Together with the 75 seconds before, this leads from 3:57:00 to 4:00:25, just after the
    // reset. The floor was set to 5, so floor 1 shows that a new day has begun.
    passLongTime(130);
    openWindow();
    EXPECT_EQ(floorModel().nowFloor, 1);
    EXPECT_EQ(floorModel().digTimes, DIGS_PER_DAY);
}

TEST_F(Underground, TheTenBestPlayersOfAWeekGetARewardByMail) {
    openWindow();
    // The high number of floors puts the player among the best of the week. After the reward, the
    // count must begin again at 0.
    player().own("underground").set("floors", 1000);
    returnAfter(7 * 24);
    ASSERT_FALSE(localserver::Mailbox(player()).letters().isEmpty());
    EXPECT_EQ(localserver::Mailbox(player()).letters()[0]["mtitle"].toText(), "地下王陵排行奖励");
    EXPECT_EQ(player().own("underground")["floors"].toInt(), 0);
}

// The server sends every cell of a large stone. The client must ignore positions outside the floor.
TEST_F(Underground, LargeStonesAreJoinedAndWrongPositionsAreIgnored) {
    openWindow();
    Value stoneCells = Value::array();
    // The cells are given here from 0, but the server counts positions from 1.
    const auto addCells = [&](int status, std::initializer_list<int> cells) {
        for (const int cell : cells)
            stoneCells.append({{"pos", cell + 1}, {"bt", status}});
    };
    // These are two stones of 2 x 2 cells side by side, with corners at 13 and 15. They must not
    // be joined into one or split differently.
    addCells(Cell::MIDDLE_STONE, {13, 14, 25, 26, 15, 16, 27, 28});
    // A stone of 3 x 3 cells begins at cell 48, in the first column.
    addCells(Cell::BIG_STONE, {48, 49, 50, 60, 61, 62, 72, 73, 74});
    // Cells 47 and 59 lie in the last column. By number alone they seem to be neighbours of 48 and
    // 60, but those begin the next rows, so no stone may be joined across the edge.
    addCells(Cell::MIDDLE_STONE, {47, 59});
    // The floor has 7 rows of 12 cells, numbered 0 to 83. So -5 lies before it, 84 is the first
    // number behind it, and 4000 is far away.
    addCells(Cell::KEY, {-5, 84, 4000});
    changeReplies(DownCityCmd::OPEN_DOWNCITY, [&](Value& reply) {
        reply.set("listinfo", stoneCells);
        reply.set("last_pos", 900);
        reply.set("dig_num", -3);
        reply.set("explan", "这里已经没有宝物了");
    });
    closeWindow();
    openWindow();
    std::vector<int> corners;
    // After joining, only the upper left cell of each stone may keep a stone's status, so three
    // ids are expected.
    for (const auto& cell : floorModel().flagArr)
        if (cell->status >= Cell::MIDDLE_STONE)
            corners.push_back(cell->id);
    EXPECT_EQ(corners, (std::vector{13, 15, 48}));
    // A negative number of digs from the server must be shown as 0.
    EXPECT_EQ(floorModel().digTimes, 0);
    save("underground-stones");
    digAt(1);
    // No digs are left either, but the message must be about the empty floor.
    EXPECT_TRUE(isReadable("本层已挖空，请到下一层！"));
}
