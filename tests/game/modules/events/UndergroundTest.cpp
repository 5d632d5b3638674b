// Tests of the underground city, with the local server.
#include "engine/display/FindShown.h"
#include "game/modules/downCity/DownCityModel.h"
#include "game/modules/trades/Trading.h"
#include "game/net/cmd/DownCityCmd.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using game::downCity::DownCityModel;
using Cell = DownCityBoxValue;

namespace {

constexpr int DIGS = 50;

struct Underground : Trading {
    // The city is open at noon. It is closed for some minutes before four in the morning.
    Underground() { server().switches.setTimeOfDay(12 * 60); }

    DownCityModel& model() { return *ModuleManager::model<DownCityModel>(); }
    Value today() { return player().own("underground")["today"]; }
    /// Returns the position, counted from 1, of a cell that contains this and is still closed. Returns 0 if
    /// there is none.
    int positionOf(int content) {
        const Value cells = today()["cells"];
        for (std::size_t cell = 0; cell < cells.size(); ++cell)
            if (cells[cell]["bt"].toInt() == content && !cells[cell]["dug"].toBool())
                return static_cast<int>(cell) + 1;
        return 0;
    }
    void dig(int position) {
        const int cell = position - 1;
        tap({180 + 62.0 * (cell % 12) + 27, 180 + 62.0 * (cell / 12) + 27});
        step(0.8);
    }
    int digsSent() { return requests(DownCityCmd::DEST, DownCityCmd::DIG_PLAZA); }
    void open() { Trading::open("downCity"); }
};

}  // namespace

TEST_F(Underground, ARewardThatIsNoneLeavesTheFloorInSight) {
    bend(DownCityCmd::DEST, DownCityCmd::OPEN_DOWNCITY,
         [](Value& reply) { reply["floor_reward"].append("?"); });
    open();
    EXPECT_TRUE(isReadable("点击任意方格挖宝"));
    EXPECT_EQ(model().digTimes, DIGS);
    dig(positionOf(Cell::EMPTY));
    EXPECT_EQ(model().digTimes, DIGS - 1);
}

TEST_F(Underground, AFloorYieldsItsBoxAndItsKeyAndThenTheWayDown) {
    setPurse(100, 0);
    open();
    save("underground-first");
    EXPECT_TRUE(isReadable("点击任意方格挖宝"));
    EXPECT_FALSE(isEnabled("next"));
    dig(positionOf(Cell::EMPTY));
    EXPECT_EQ(model().digTimes, DIGS - 1);
    EXPECT_TRUE(isReadable("方向")) << "the hint says where the next treasure lies";

    dig(positionOf(Cell::KEY));
    EXPECT_TRUE(isReadable("钥匙"));
    save("underground-key");
    press("确定");
    dig(positionOf(Cell::BOX));
    EXPECT_TRUE(isReadable("挖出宝箱"));
    dismiss();
    dig(positionOf(Cell::TREASURE));
    press("确定");
    save("underground-found");
    press("本层物品");
    step(0.4);
    save("underground-treasures");
    EXPECT_TRUE(isReadable("X"));
    press(findShown("close"));
    step(0.4);

    ASSERT_TRUE(isEnabled("next"));
    const int before = silver();
    press("next");
    EXPECT_TRUE(isReadable("进入下一层"));
    dismiss();
    EXPECT_GT(silver(), before);
    EXPECT_EQ(model().nowFloor, 2);
    EXPECT_EQ(positionOf(Cell::BOX) != 0, true) << "a new floor";
    EXPECT_FALSE(isEnabled("next"));
    press("rank");
    step(0.4);
    save("underground-ranking");
    EXPECT_TRUE(isReadable("1层"));
    press("奖励列表");
    step(0.4);
    save("underground-rewards");
    EXPECT_TRUE(isReadable("第一名"));
}

TEST_F(Underground, ABoughtPositionLastsUntilItsCellIsOpen) {
    setPurse(100, 0);
    open();
    press("hint");
    save("underground-buy-hint");
    press("购买");
    const int bought = model().hintPos;
    ASSERT_NE(bought, 0);
    EXPECT_EQ(gold(), 99);
    press("hint");
    EXPECT_TRUE(isReadable("请先挖出已购买的提示再进行购买"));
    dismiss();

    // The hint stays valid after a refused dig, after a dig in another cell, and while the window is closed.
    server().switches.refuseNext = "服务器正忙";
    dig(bought);
    EXPECT_TRUE(isReadable("服务器正忙"));
    dismiss();
    EXPECT_EQ(model().hintPos, bought);
    dig(positionOf(Cell::EMPTY));
    closeWindow();
    open();
    EXPECT_EQ(model().hintPos, bought);
    save("underground-hint");
    dig(bought);
    EXPECT_EQ(model().hintPos, 0);
    EXPECT_EQ(digsSent(), 3);
    dismiss();
    if (!isFree())
        press("确定");

    // The player has paid for the hint, although the reply was lost. So the next request returns the same
    // hint without a price.
    server().switches.next = localserver::Mishap::Lost;
    model().request("clickHint");
    wait(21);
    dismiss();
    const int left = gold();
    EXPECT_EQ(left, 97);
    model().request("clickHint");
    step(0.4);
    EXPECT_NE(model().hintPos, 0);
    EXPECT_EQ(gold(), left);

    // On the next day, the treasures are in other cells.
    server().switches.setTimeOfDay(3 * 60 + 57);
    wait(75);
    EXPECT_EQ(model().hintPos, 0);
}

TEST_F(Underground, DigsRunOutAreBoughtAndComeBackAtFourInTheMorning) {
    setPurse(60, 0);
    open();
    today().set("dug", DIGS);
    closeWindow();
    open();
    dig(positionOf(Cell::EMPTY));
    EXPECT_TRUE(isReadable("挖掘次数已用完"));
    dismiss();
    EXPECT_EQ(digsSent(), 0);
    press("补充次数");
    save("underground-buy-digs");
    EXPECT_TRUE(isReadable("0/1"));
    press("购买");
    EXPECT_TRUE(isReadable("购买成功！"));
    dismiss();
    EXPECT_EQ(model().digTimes, 20);
    press("补充次数");
    press("购买");
    EXPECT_TRUE(isReadable("今日购买次数已用完"));
    dismiss();

    // Shortly before the reset, the city closes, even for players whose window is open.
    today().set("floor", 5);
    server().switches.setTimeOfDay(3 * 60 + 57);
    closeWindow();
    open();
    ASSERT_EQ(shown(), "downCity");
    wait(75);
    EXPECT_EQ(shown(), "");
    wait(130);
    open();
    EXPECT_EQ(model().nowFloor, 1);
    EXPECT_EQ(model().digTimes, DIGS);
}

TEST_F(Underground, TheFirstTenOfAWeekFindTheirRewardInTheMail) {
    open();
    player().own("underground").set("floors", 1000);
    beAway(7 * 24);
    ASSERT_FALSE(localserver::Mailbox(player()).letters().isEmpty());
    EXPECT_EQ(localserver::Mailbox(player()).letters()[0]["mtitle"].toText(), "地下王陵排行奖励");
    EXPECT_EQ(player().own("underground")["floors"].toInt(), 0);
}

// The server sends every cell of a large stone. The client must ignore positions outside the floor.
TEST_F(Underground, JoinsStonesAndSkipsWhatLiesOutside) {
    open();
    Value told = Value::array();
    const auto mark = [&](int status, std::initializer_list<int> cells) {
        for (const int cell : cells)
            told.append(Value::object({{"pos", cell + 1}, {"bt", status}}));
    };
    mark(Cell::MIDDLE_STONE, {13, 14, 25, 26, 15, 16, 27, 28});
    mark(Cell::BIG_STONE, {48, 49, 50, 60, 61, 62, 72, 73, 74});
    mark(Cell::MIDDLE_STONE, {47, 59});
    mark(Cell::KEY, {-5, 84, 4000});
    bend(DownCityCmd::DEST, DownCityCmd::OPEN_DOWNCITY, [&](Value& reply) {
        reply.set("listinfo", told);
        reply.set("last_pos", 900);
        reply.set("dig_num", -3);
        reply.set("explan", "这里已经没有宝物了");
    });
    closeWindow();
    open();
    std::vector<int> corners;
    for (const auto& cell : model().flagArr)
        if (cell->status >= Cell::MIDDLE_STONE)
            corners.push_back(cell->id);
    EXPECT_EQ(corners, (std::vector{13, 15, 48}));
    EXPECT_EQ(model().digTimes, 0);
    save("underground-stones");
    dig(1);
    EXPECT_TRUE(isReadable("本层已挖空，请到下一层！"));
}
