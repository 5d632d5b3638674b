// What players can buy with gold. The server must not sell or recommend anything that brings nothing.
#include "game/ConnectedTest.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/DownCityCmd.h"
#include "game/net/cmd/MapCmd.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "game/net/cmd/RoleCmd.h"
#include "game/net/cmd/SilverMinCmd.h"
#include "localserver/ladder/LadderBattles.h"
#include "localserver/player/Bag.h"
#include "localserver/player/DailyData.h"

using namespace game;

namespace {

struct Purchases : ConnectedTest {
    Purchases() {
        enter();
        player().set("level", 60);
        player().set("gold", 1000);
    }
    Value todaysData(const char* feature) { return player().own(feature)["today"]; }
    /// Returns the message of a refused request, or "" if the request succeeded.
    std::string refusalOf(Command command) {
        const Value reply = sendRequest(command);
        const Value& result = reply.has("actionResult") ? reply["actionResult"] : reply;
        return result["result"].toInt() == 1 ? "" : result["msg"].toText();
    }
};

}  // namespace

TEST_F(Purchases, AHigherVipLevelIsOnlyRecommendedIfItAllowsMore) {
    sendRequest(DownCityCmd::OPEN_DOWNCITY);
    sendRequest(MapCmd::PRE_BUY_ORDERS);
    sendRequest(SilverMinCmd::GET_MINE_SILVER);
    todaysData("underground").set("bought", 4);
    todaysData("stamina").set("bought", 12);
    todaysData("moneyTree").set("shakes", 300);
    player().set("order", 0);
    struct {
        Command command;
        int lowestBestLevel;
    } const limits[] = {
        {DownCityCmd::BUY_TIMES, 7}, {MapCmd::BUY_ORESERS, 10}, {SilverMinCmd::MINE_COLLECTION, 10}};
    for (const auto& limit : limits)
        for (const int vipLevel : {0, limit.lowestBestLevel - 1, limit.lowestBestLevel}) {
            player().set("vip_lv", vipLevel);
            const std::string refusal = refusalOf(limit.command);
            EXPECT_NE(refusal.find("次数已用完"), std::string::npos) << refusal;
            EXPECT_EQ(refusal.find("提升VIP等级") != std::string::npos, vipLevel < limit.lowestBestLevel)
                << "VIP" << vipLevel << ": " << refusal;
        }
}

TEST_F(Purchases, AreRefusedIfThePlayerCannotUseThem) {
    sendRequest(DownCityCmd::OPEN_DOWNCITY);
    todaysData("underground").set("dug", 50);
    EXPECT_EQ(refusalOf(DownCityCmd::CUR_POINT), "挖掘次数已用完")
        << "without digs, a player can't dig up the treasure";

    sendRequest(RankArenaCmd::LOAD_DEFIANT);
    localserver::Ladder& ladder = localserver::Ladder::of(*server);
    ladder.exchangeRanksIfBetter(player().id, ladder.idAt(1));
    localserver::addToField(localserver::ownToday(*server, player(), "ladder"), "used");
    EXPECT_EQ(refusalOf(RankArenaCmd::ATHLETICS_BUY_VIP_NUM), "您已是第一名，没有可以挑战的对手");
    EXPECT_EQ(player().number("gold"), 1000);

    // Even the first of the ladder can take revenge.
    localserver::letSimulatedPlayerAttack(*server, player());
    ASSERT_EQ(ladder.rankOf(player().id), 2) << "the attacker must have won";
    ladder.exchangeRanksIfBetter(player().id, ladder.idAt(1));
    EXPECT_EQ(refusalOf(RankArenaCmd::ATHLETICS_BUY_VIP_NUM), "");
}

// If the bag offers to use an item that brings nothing, or something that does not exist, the server reports a
// mistake, and the test fails.
TEST_F(Purchases, BringSomethingWhenTheyAreUsed) {
    constexpr int MAX_DIFFERENT_REWARDS = 5;
    player().set("bag_num", 1000);
    localserver::Bag bag(player());
    for (const auto& [id, item] : DataManager::itemMap)
        bag.add(id, MAX_DIFFERENT_REWARDS);
    for (const Value& entry : std::vector(bag.entries().items()))
        sendRequest(RoleCmd::USED_ITEM, {{"tid", entry["tid"]}, {"num", MAX_DIFFERENT_REWARDS}});
    EXPECT_EQ(bag.count(Item::SMALL_RATION), 0) << "an item must be used up";
}
