/*
 * Checks that battle reports can be saved, limited to five, deleted and shared. The tests put
 * finished battles directly into the server's store under short keys, save them through the report
 * module or its window, and read the keys back from the client's list. A change of that list tells
 * a test that the server has replied.
 */
#include "game/WholeGame.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/report/ReportModel.h"
#include "game/net/cmd/BattlePushCmd.h"
#include "game/records/common/UserData.h"
#include "localserver/battle/Reports.h"

using namespace game;

namespace {

/// Makes the server keep the report of a finished battle of the player.
void keepFinishedBattle(const std::string& key) {
    // The player's id comes from the client's user data, so the game must have been entered
    // before.
    const Value startData = Value::object(
        {{"key", key}, {"df_user", Value::array({Value::object({{"id", DataManager::userData->id}})})}});
    localserver::keepReport(
        key, {{BattlePushCmd::BATTLE_INIT, startData}, {BattlePushCmd::BATTLE_FINISH, {{"win_side", 2}}}});
}

// Joins the keys without a separator, newest first, so one-letter keys show the whole order in one
// word.
std::string savedReportKeys() {
    std::string keys;
    for (const Value& row : ModuleManager::model<report::ReportModel>()->reportCollection->items())
        keys += row["rpt_key"].toText();
    return keys;
}

}  // namespace

TEST(Reports, TheLastFiveSavedReportsAreKept) {
    WholeGame game;
    game.enter();
    ModuleManager::tell("Report", "SaveReport", "unknown");
    EXPECT_TRUE(game.waitForText("没有找到这份战报"));
    for (const char* key : {"a", "b", "c", "d", "e", "f"}) {
        keepFinishedBattle(key);
        ModuleManager::tell("Report", "SaveReport", key);
        // The new report has to be at the front before the next one is saved, which keeps the
        // order of the six saves certain.
        ASSERT_TRUE(game.waitUntil([&] { return savedReportKeys().starts_with(key); }));
    }
    EXPECT_TRUE(game.isReadable("战报保存成功"));
    EXPECT_EQ(savedReportKeys(), "fedcb");

    // The server keeps a limited number of recent battles. These 200 push b out, so the lookup
    // below has to find the saved copy.
    for (int i = 0; i < 200; ++i)
        localserver::keepReport("other", {{BattlePushCmd::BATTLE_INIT, Value::object()}});
    ASSERT_TRUE(localserver::reportOf("b").empty());
    const localserver::Report saved = localserver::findSavedReport(game.server().players, "b");
    ASSERT_EQ(saved.size(), 2u);
    EXPECT_EQ(saved[1].first, BattlePushCmd::BATTLE_FINISH);
    EXPECT_EQ(saved[1].second["win_side"].toInt(), 2);

    game.step(2);
    ModuleManager::openByName("Report");
    ASSERT_TRUE(game.waitForObject("deleteReport"));
    game.step(1);
    game.save("reports");
    // Kept as a point on the stage. After the deletion the next report moves up to the same place,
    // where the second tap lands.
    const Point deleteButton = game.find("deleteReport")->toStage({20, 20});
    game.server().switches.nextFault = localserver::RequestFault::Late;
    game.tap(deleteButton);
    EXPECT_TRUE(game.waitUntil([] { return savedReportKeys() == "edcb"; }));
    game.tapImmediately(deleteButton);
    game.step(1);
    EXPECT_EQ(savedReportKeys(), "edcb")
        << "the second tap of a double click must not delete the next report";
    game.runningProgram().dispatch("escape");
    game.step(1);
    EXPECT_EQ(savedReportKeys(), "edcb");
}

TEST(Reports, TheLatestReportCanBeSavedAndShared) {
    WholeGame game;
    game.enter();
    keepFinishedBattle("older");
    keepFinishedBattle("latest");
    ModuleManager::openByName("Report");
    game.step(1);
    EXPECT_TRUE(game.isReadable("就可以在这里分享"));
    game.tap("保存");
    // Of the two battles, the window offers the later one for saving.
    ASSERT_TRUE(game.waitUntil([] { return savedReportKeys() == "latest"; }));
    game.step(2);

    game.tap("shareReport");
    game.step();
    game.tap("reportLine");
    game.type("险胜");
    game.tap("分享到军团");
    ASSERT_TRUE(game.waitForText("你还没有加入军团"));
    game.step(2);
    // The refusal must not clear the typed text, so that it can be sent to the world without
    // typing it again.
    EXPECT_TRUE(game.isReadable("险胜"));
    game.save("reports-share");
    game.tap("分享到世界");
    EXPECT_TRUE(game.waitUntil([&] { return !game.isReadable("请输入战报简介"); }));
    game.closeWindow();
    EXPECT_TRUE(game.waitForText("【战报】"));
}
