// The voyage, an activity in which the player explores for rewards. The first explorations of a day cost
// silver, the others gold. After a certain number of explorations, he can open a chest.
#include "engine/core/RandomGenerator.h"
#include "game/net/cmd/ExploreCmd.h"
#include "game/records/explore/DisInfoVO.h"
#include "localserver/Activities.h"
#include "localserver/ObjectHandlers.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::DisRSVO;
using game::ExploreCmd;

namespace {

// Runs an activity in which the player pays to draw random rewards and opens chests once he has
// explored often enough. A Voyage works on two records of the player: todayData counts the silver
// explorations of the day, while seasonData holds the total of explorations and the chests already
// opened. explore() raises the counts that voyageReply() shows and openChest() checks. Chests that
// were earned but not opened are handled by unclaimedVoyageRewards(), which reads the same season
// record without a Voyage.
constexpr int EXPLORATIONS_AT_ONCE = 10;
constexpr int SILVER_EXPLORATIONS_PER_DAY = 3, SILVER_PRICE = 5000, GOLD_PRICE = 20;

// The type decides which fields matter: a card or an item is named by its id and leaves the
// currency empty, while a currency has the id 0.
struct VoyageReward {
    DisRSVO::Type type;
    const char* currency;
    int id, number;
    /// The probability of this reward in percent. It is 0 for the reward in a chest, which is not random.
    int percentage;

    Value toObject() const {
        return Value::object(
            {{"item_type", int(type)}, {"item_id", id}, {"sourc_type", currency}, {"item_num", number}});
    }
    Value toRewards() const {
        const char* rewardType = type == DisRSVO::CARD ? "card" : type == DisRSVO::ITEM ? "item" : currency;
        return Value::array({createReward(rewardType, number, id)});
    }
};

// The percentages must add up to 100, as they do now: 3 + 8 + 10 + 1 + 10 + 15 + 2 + 1 + 18 + 32.
// With a smaller sum, the first reward would get the rest; with a larger one, the last rewards
// would lose some of their chance.
constexpr VoyageReward POSSIBLE_REWARDS[] = {
    {DisRSVO::CARD, "", Card::CHENG_PU, 1, 3},      {DisRSVO::CURRENCY, "G", 0, 50, 8},
    {DisRSVO::CURRENCY, "S", 0, 50'000, 10},        {DisRSVO::CARD, "", Card::RIVER_GODDESS, 1, 1},
    {DisRSVO::ITEM, "", Item::STONE_4, 2, 10},      {DisRSVO::ITEM, "", Item::EXPERIENCE_PACK, 1, 15},
    {DisRSVO::CARD, "", Card::GAN_NING, 1, 2},      {DisRSVO::ITEM, "", Item::HALBERD, 1, 1},
    {DisRSVO::ITEM, "", Item::LARGE_RATION, 1, 18}, {DisRSVO::CURRENCY, "S", 0, 10'000, 32},
};

// A chest that the player can open after this number of explorations.
struct Chest {
    int neededExplorations;
    VoyageReward reward;
};
// The index in this array is the number that openChest() receives, and voyageReply() lists the
// chests in the same order. Reordering the entries changes which chest a request opens.
constexpr Chest CHESTS[] = {{50, {DisRSVO::ITEM, "", Item::MEDIUM_BOX, 2, 0}},
                            {100, {DisRSVO::CURRENCY, "G", 0, 300, 0}},
                            {300, {DisRSVO::CARD, "", Card::ZUO_CI, 1, 0}}};

const VoyageReward& randomVoyageReward() {
    // Each reward owns as many of the numbers 0 to 99 as its percentage. For 12, the loop gets 12
    // - 3 = 9, 9 - 8 = 1 and 1 - 10 = -9, so it returns the third reward, 50,000 silver.
    int randomNumber = static_cast<int>(randomGenerator()() % 100);
    for (const VoyageReward& reward : POSSIBLE_REWARDS)
        if ((randomNumber -= reward.percentage) < 0)
            return reward;
    // Not reached as long as the percentages add up to 100.
    return POSSIBLE_REWARDS[0];
}

// The key contains the threshold, as in "chest50". Whoever changes a threshold also changes the
// key, and a chest that was opened under the old one counts as unopened.
std::string chestKey(const Chest& chest) {
    return "chest" + std::to_string(chest.neededExplorations);
}

UnclaimedRewards unclaimedVoyageRewards(const Season& season, Player& player) {
    UnclaimedRewards unclaimed{"探索宝箱", "上次探索中有{}个宝箱没有打开，里面的奖励已经发放。"};
    const Value seasonData = season.updateData(player);
    // After 120 explorations with only "chest50" set to 1, this adds just the 300 gold of the
    // second chest, because the third needs 300 explorations.
    for (const Chest& chest : CHESTS)
        if (seasonData["explorations"].toInt() >= chest.neededExplorations &&
            seasonData[chestKey(chest)].toInt() != 1)
            unclaimed.addRewards(chest.reward.toRewards());
    return unclaimed;
}

class Voyage {
public:
    Voyage(Server& server, const Season& season, Player& player)
        : player(player),
          isRunning(season.isRunning()),
          todayData(ownToday(server, player, "voyageDay")),
          seasonData(season.updateData(player)) {}

    Value voyageReply() const {
        Value rewards = Value::array(), chests = Value::array(), thresholds = Value::array(),
              openedChests = Value::array();
        for (const VoyageReward& reward : POSSIBLE_REWARDS)
            rewards.append(reward.toObject());
        for (const Chest& chest : CHESTS) {
            chests.append(chest.reward.toObject());
            thresholds.append(chest.neededExplorations);
            openedChests.append(seasonData[chestKey(chest)].toInt());
        }
        return {{"mygold", player.number("gold")},
                {"pergold", GOLD_PRICE},
                {"mypose", 1},
                {"payscore", thresholds},
                {"payaward", chests},
                {"awardlist", rewards},
                {"distime", seasonData["explorations"].toInt()},
                {"get_flag", openedChests},
                {"sil_time", silverExplorationsLeft()},
                {"sil_time_consume", SILVER_PRICE},
                {"mysilver", player.number("silver")}};
    }

    Value exploreOnce() { return explore(1); }
    Value exploreTenTimes() { return explore(EXPLORATIONS_AT_ONCE); }

    Value openChest(int number) {
        // The range is checked first because the number comes from the request and is then used as
        // an index.
        refuseIf(number < 0 || number >= std::ssize(CHESTS) ||
                     seasonData["explorations"].toInt() < CHESTS[number].neededExplorations,
                 "探索次数不足");
        const Chest& chest = CHESTS[number];
        refuseIf(seasonData[chestKey(chest)].toInt() == 1, "奖励已经领取过了");
        // This mark prevents a second opening and keeps the chest out of the unclaimed rewards.
        // The explorations are not used up, so one total counts towards all chests.
        seasonData.set(chestKey(chest), 1);
        addRewards(player, chest.reward.toRewards());
        return Value::object(
            {{"actionresult", result(1)}, {"rs_list", Value::array({chest.reward.toObject()})}});
    }

private:
    Value explore(int times) {
        refuseIf(!isRunning, "活动已经结束");
        // Determined once, before the counts change, so that the price and the daily count follow
        // the same decision.
        const bool costsSilver = silverExplorationsLeft() > 0;
        // Ten explorations are refused while even one silver exploration is left. The silver
        // branch therefore pays for exactly one, and ten cost 20 * 10 = 200 gold.
        refuseIf(costsSilver && times > 1, "请先用完银币探索次数");
        costsSilver ? player.pay("silver", SILVER_PRICE) : player.pay("gold", GOLD_PRICE * times);
        if (costsSilver)
            addToField(todayData, "silver");
        addToField(seasonData, "explorations", times);
        Value rewards = Value::array();
        for (int time = 0; time < times; ++time) {
            const VoyageReward& reward = randomVoyageReward();
            addRewards(player, reward.toRewards());
            rewards.append(reward.toObject());
        }
        return {{"actionresult", result(1)}, {"rs_list", rewards}};
    }

    // After two silver explorations today, 3 - 2 = 1 is left. Gold explorations do not change this
    // number.
    int silverExplorationsLeft() const {
        return std::max(0, SILVER_EXPLORATIONS_PER_DAY - todayData["silver"].toInt());
    }

    Player& player;
    const bool isRunning;
    Value todayData, seasonData;
};

}  // namespace

void voyage(Server& server) {
    // The handlers capture a copy of the season because they are still called after this function
    // has returned.
    const Season season = addActivity(
        server,
        {.type = ActivityType::VOYAGE, .dataKey = "voyage", .unclaimedRewards = unclaimedVoyageRewards});
    const auto on =
        objectHandlers(server, [&server, season](Player& player) { return Voyage(server, season, player); });
    on(ExploreCmd::OPEN_DISCOVERY, &Voyage::voyageReply);
    on(ExploreCmd::DISCOVERY_PROC, &Voyage::exploreOnce);
    on(ExploreCmd::DISCOVERY_TEN_PROC, &Voyage::exploreTenTimes);
    on(ExploreCmd::GET_DIS_AWARD, &Voyage::openChest, "pose_id");
}

}  // namespace localserver
