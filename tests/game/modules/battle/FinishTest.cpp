/*
 * Checks how the end of a battle is presented: rewards turned into cells, victory or defeat chosen
 * from the player's side, and the buttons or timer that close the battle. JSON is parsed into
 * reward records, which go either straight to rewardsOf or through Ending::show into a result
 * screen. Events are recorded on the battlefield, from where BattleFinish and SaveReport are read
 * back. BattleModel::infoData is static and carries status and settings between screens, so Ending
 * clears it when a test is done.
 */
#include "engine/io/Json.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/BattleScreen.h"
#include "game/modules/battle/finish/BattleArenaFinish.h"
#include "game/modules/battle/finish/RewardRow.h"
#include "game/records/battle/BattleArenaRankRewardData.h"
#include "game/records/battle/BattleArenaRewardData.h"
#include "game/records/battle/BattleMapRewardData.h"
#include "game/records/battle/BattleSkyCityRewardData.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/UserData.h"
#include "game/records/generated/CardsAndItems.h"

using namespace game;
using namespace game::battle;

namespace {

// Returns a Value rather than the record type, so that one table can hold rewards of different
// kinds.
template <class Reward>
Value parseReward(const char* json) {
    return parseJson(json)->to<Reward>();
}

const char* const FULL_REWARD = R"({"card_info": [{"cid": 61}], "exp": 120, "silver": 3500, "cardExp": 60,
                             "item_info": [{"equip_id": 1111003, "num": 2}], "silver_extra": 350})";

// A battle screen that can show one result after another. By default the player attacks, so winner
// 1 is a victory and winner 2 a defeat. Change the model before calling show, because settle reads
// it there.
struct Ending : BattleScreen {
    explicit Ending(int width = 960) : BattleScreen(width) {
        model->isAttack = true;
        model->battleKey = "BTMAP_1";
        recordEvents(*battlefield, {"BattleFinish", "SaveReport"});
    }
    ~Ending() { BattleModel::infoData->clear(); }

    void show(int winner, const Value& reward = {}) {
        // The former result must go first, or its timer and buttons would still act beside the new
        // one.
        if (screen)
            screen->dispose();
        const auto result = make<BattleResultData>();
        result->win_side = winner;
        result->df_round = 12;
        // 75 seconds are shown as 1分15秒.
        result->fight_time = 75;
        screen = FinishScreen::create(result, reward);
        screen->settle(model.get(), nullptr);
        CustomPopUpManager::addPopUp(screen.get(), battlefield.get(), true);
    }

    // Initialised before the constructor body runs, which already writes to it.
    const Ref<BattleModel> model = make<BattleModel>();
    Ref<FinishScreen> screen;
};

}  // namespace

TEST(BattleFinish, EveryKindOfRewardBecomesCells) {
    BattleScreen screen;
    // Cells come in a fixed order, with cards and items before the plain amounts. The silver_extra
    // of 350 gets no cell of its own, and neither does the award of type 1. Arena points stay 3
    // for battleType 5 but become 30 for battleType 1. A negative score gives no cell at all.
    const std::pair<Value, std::string> CASES[] = {
        {parseReward<BattleMapRewardData>(FULL_REWARD), "锦城琴师 乌纱帽×2 经验×120 银币×3500 卡牌经验×60 "},
        {parseReward<BattleMapRewardData>("{}"), ""},
        {parseReward<BattleSkyCityRewardData>(
             R"({"silver_award": 5, "ext_award": [{"award_type": 4, "award_id": 30},
             {"award_type": 1, "award_id": 9}, {"award_type": 3, "award_id": 1111003},
             {"award_type": 2, "award_id": 31}]})"),
         "徽章×30 乌纱帽×1 木牛流马 银币×5 "},
        {parseReward<BattleArenaRewardData>(R"({"battleType": 5, "getPoint": 3})"), "蓝钻×3 "},
        {parseReward<BattleArenaRewardData>(R"({"battleType": 1, "getPoint": 3})"), "战功×30 "},
        {parseReward<BattleArenaRankRewardData>(R"({"score": 8})"), "荣誉×8 "},
        {parseReward<BattleArenaRankRewardData>(R"({"score": -8})"), ""},
        {Value(), ""}};
    for (const auto& [rewardRecord, expectedCells] : CASES) {
        std::string cells;
        for (const Value& cell : rewardsOf(rewardRecord)) {
            // A card is not an ItemData, so the cast gives null and only its name is written.
            // Items also show their number.
            const auto item = cell.as<ItemData>();
            cells += !item ? cell["name"].toText() + " "
                           : item->item_name + "×" + std::to_string(item->item_num) + " ";
        }
        EXPECT_EQ(cells, expectedCells);
    }
    // The cells above counted two hats and one hat. The shared record must still say 0, so
    // rewardsOf has to count on copies.
    EXPECT_EQ(DataManager::getItemByID(Item::GAUZE_HAT)->item_num, 0);
}

TEST(BattleFinish, AVictoryIsSavedOnceAndClosedOnce) {
    for (const int width : {960, 1136}) {
        Ending ending(width);
        ending.show(1, parseReward<BattleMapRewardData>(FULL_REWARD));
        const std::string name = "battle-win-" + std::to_string(width);
        // The pictures are taken 0.2, 0.48, 0.65 and 1.15 seconds after the screen appears, to
        // catch stages of its animation.
        ending.step(0.2);
        ending.save(name + "-a");
        ending.step(0.28);
        ending.save(name + "-b");
        ending.step(0.17);
        ending.save(name + "-c");
        ending.step(0.5);
        ending.save(name);
        EXPECT_TRUE(ending.isReadable("1分15秒"));
        EXPECT_TRUE(ending.isReadable("组队额外奖励：350"));
        EXPECT_EQ(BattleModel::infoData->status, "win");
        ending.tap("保存战报");
        // The second tap on save and the direct closeBattle after the exit button must add
        // nothing, which leaves one event of each kind.
        ending.tap("保存战报");
        ending.tap(ending.screen->exitButton);
        ending.screen->closeBattle();
        EXPECT_EQ(ending.takeEvents(), "SaveReport BattleFinish");
        EXPECT_EQ(ending.lastData.toText(), "win");
    }
}

TEST(BattleFinish, OnlyAVictoryOfThePlayersSideIsShownAsVictory) {
    Ending ending;
    // An attacker wins with side 1 and a defender with side 2. Winner 0 belongs to neither side
    // and counts as a defeat.
    for (const auto& [isAttack, winner, status] :
         {std::tuple{true, 2, "lose"}, {false, 2, "win"}, {false, 1, "lose"}, {false, 0, "lose"}}) {
        ending.model->isAttack = isAttack;
        ending.show(winner);
        EXPECT_EQ(ending.screen->status(), status);
    }
}

TEST(BattleFinish, ADefeatOffersOtherFeaturesAndEachButtonEndsTheBattle) {
    Ending ending;
    ending.show(2, parseReward<BattleMapRewardData>(R"({"exp": 12})"));
    ending.step(0.3);
    ending.save("battle-lose-reward");
    ending.show(2);
    ending.step(0.3);
    ending.save("battle-lose");
    EXPECT_TRUE(ending.screen->find("lookrule"));

    // One level below the 14 that "uplevel" needs, so that feature is locked and has to stand to
    // the right of "lookrule".
    DataManager::userData->level = 13;
    // Disposes the result as soon as the battle ends. The hint about level 14 must still appear,
    // so it cannot depend on the result screen.
    ending.battlefield->on("BattleFinish", ending.battlefield.get(), [&] { ending.screen->dispose(); });
    ending.show(2);
    ending.step(0.3);
    ending.save("battle-lose-newcomer");
    EXPECT_TRUE(ending.isReadable("14级开放"));
    EXPECT_GT(ending.screen->find("uplevel")->toStage({}).x, ending.screen->find("lookrule")->toStage({}).x)
        << "features that are still locked must come last";
    ending.tap("uplevel");
    EXPECT_EQ(ending.takeEvents(), "BattleFinish");
    EXPECT_TRUE(ending.isReadable("请在14级"));

    // With this battle key a defeat offers neither the other features nor the saving of a report.
    ending.model->battleKey = "BTBOSS_1";
    ending.show(2);
    ending.step();
    EXPECT_FALSE(ending.screen->find("lookrule"));
    EXPECT_FALSE(ending.isReadable("保存战报"));
}

TEST(BattleFinish, AnAutomaticResultScreenClosesAfterThreeSeconds) {
    Ending ending;
    BattleModel::infoData->isAutoFinish = true;
    ending.show(1);
    // The second result replaces the first after 2 seconds. Had the first timer survived, it would
    // fire one second into the 2.9 and the record would not be empty. The new one fires only
    // between 2.9 and 3.1 seconds.
    ending.step(2);
    ending.show(1);
    ending.step(2.9);
    EXPECT_FALSE(ending.screen->exitButton->isVisible());
    EXPECT_EQ(ending.takeEvents(), "");
    ending.step(0.2);
    EXPECT_EQ(ending.takeEvents(), "BattleFinish");
}

TEST(BattleFinish, TheArenaShowsTheRatingsOfBothSides) {
    Ending ending;
    // Ratings are shown tenfold and split at ten thousand: 999 becomes 9990, 1000 becomes 1万 and
    // 1234 becomes 1万2340. A change of 0 takes the red minus form, as a loss does.
    const auto line = [](int point, int change) {
        return BattleArenaFinish::meritLine({{"userName", "甲"}, {"point", point}, {"pointMsg", change}});
    };
    EXPECT_EQ(line(999, 5), "甲   9990<font color='#00ff00'> + 50</font>");
    EXPECT_EQ(line(1000, -5), "甲   1万<font color='#ff0000'> - 50</font>");
    EXPECT_EQ(line(1234, 0), "甲   1万2340<font color='#ff0000'> - 0</font>");

    ending.show(1, parseReward<BattleArenaRewardData>(R"({"getPoint": 3, "msg": "今日首胜！",
        "my_users": [{"userName": "云中龙", "point": 1234, "pointMsg": 5}],
        "your_users": [{"userName": "<b>江东女王", "point": 980, "pointMsg": -5}]})"));
    ending.step(1.2);
    // The player's name contains a tag, which must arrive escaped so that it is shown as text and
    // not read as markup.
    EXPECT_TRUE(ending.isReadable("&lt;b&gt;江东女王"));
    EXPECT_TRUE(ending.isReadable("今日首胜"));
    ending.save("battle-arena-win");

    // A defeat hides the message unless battleType is 5. There the absent getPoint is shown as 0.
    ending.show(2, parseReward<BattleArenaRewardData>(R"({"getPoint": 2, "msg": "次数已满"})"));
    ending.step();
    EXPECT_FALSE(ending.isReadable("次数已满"));
    ending.show(2, parseReward<BattleArenaRewardData>(R"({"battleType": 5, "msg": "次数已满"})"));
    ending.step(0.3);
    EXPECT_TRUE(ending.isReadable("获得积分：0"));
    EXPECT_TRUE(ending.isReadable("次数已满"));
    EXPECT_FALSE(ending.screen->find("uplevel"));
    ending.save("battle-arena-lose");
}
