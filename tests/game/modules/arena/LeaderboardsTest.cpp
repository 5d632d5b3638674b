/*
 * Opens the leaderboard window of a running game and compares its rows with the values that were
 * set for the player on the local server. A test first changes such a value or the server's clock,
 * then taps through the categories and looks for texts on the screen. What the window shows is a
 * snapshot, so the tests also check how long an old value stays.
 */
#include "game/modules/arena/OnTheLadder.h"
#include "game/modules/rank/RankModel.h"
#include "game/net/cmd/NoticeBoardCmd.h"
#include "kit/List.h"

using namespace game;
using namespace game::rankArena;

TEST_F(OnTheLadder, TheLeaderboardsAreRenewedAtFourInTheMorning) {
    const auto isSilverShown = [this](const char* silver) {
        ModuleManager::openByName("rank", false);
        tapAndWait("财富排行");
        const bool isShown = isReadable(silver);
        tapAndWait("close");
        return isShown;
    };
    player().set("silver", 31415);
    EXPECT_TRUE(isSilverShown("31415")) << "a new player must find himself at once";
    player().set("silver", 27182);
    EXPECT_FALSE(isSilverShown("27182"));
    // The time is given in minutes and runs on past midnight: 27 * 60 + 59 is 03:59 of the next
    // day, when the old ranking must still stand, and 28 * 60 is 04:00, when it must be renewed.
    server().switches.setTimeOfDay(27 * 60 + 59);
    EXPECT_FALSE(isSilverShown("27182"));
    server().switches.setTimeOfDay(28 * 60);
    EXPECT_TRUE(isSilverShown("27182"));
}

TEST_F(OnTheLadder, TheLeaderboardsShowThePlayersRealValues) {
    player().userData().set("level", 79);
    tap("更多");
    passSeconds(0.5);
    tapAndWait("排行榜");
    passSeconds(1);
    save("leaderboard-level");
    EXPECT_TRUE(isReadable(player().name()));
    EXPECT_TRUE(isReadable("79"));
    find<kit::List>("rows")->scrollToEnd();
    passSeconds(0.3);
    save("leaderboard-end");
    EXPECT_TRUE(isReadable("81")) << "the list must end with the last of 81 players";
    player().set("silver", 2000000000);
    tapAndWait("财富排行");
    EXPECT_FALSE(isReadable("2000000000"))
        << "the ranking must show the values of the time when the window opened";
    tapAndWait("积分排行");
    save("leaderboard-points");
    EXPECT_FALSE(isReadable("您的排名"));
    tapAndWait("军团排行");
    EXPECT_TRUE(isReadable("您的排名：" + coloured(0x5AC8FF, "无"))) << "the player has no guild";
    tapAndWait("close");

    // The server may send more categories than tables, and rows that are too short.
    changeReplies(NoticeBoardCmd::GET_RANK_INFO, [](Value& reply) {
        reply["rank_list"].removeItem(7);
        // A row with one element, an empty row and a plain text stand before the only complete
        // row. The client must get past them and still show the last one.
        reply["rank_list"][1].set("world_data",
                                  Value::array({Value::array({1}), Value::array(), "x",
                                                Value::array({12, 51, "甘宁", 53, "7夜周瑜"})}));
    });
    ModuleManager::openByName("rank");
    passSeconds(1);
    for (const char* category : {"战力排行", "积分排行", "等级排行"})
        tapAndWait(category);
    EXPECT_TRUE(isReadable("您的排名"));
    tapAndWait("战力排行");
    save("leaderboard-couple");
    EXPECT_TRUE(isReadable("7夜周瑜"));
}
