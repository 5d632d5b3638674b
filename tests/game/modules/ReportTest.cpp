#include "game/Played.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/report/ReportModel.h"
#include "game/records/common/UserData.h"
#include "localserver/battle/Reports.h"

using namespace game;

namespace {

/// Lets the server keep the report of a battle of the player that has ended.
void fought(const std::string& key) {
    const Value opening = Value::object(
        {{"key", key}, {"df_user", Value::array({Value::object({{"id", DataManager::userData->id}})})}});
    localserver::keepReport(key, {{21, opening}, {24, Value::object({{"win_side", 2}})}});
}

std::string listed() {
    std::string keys;
    for (const Value& row : ModuleManager::model<report::ReportModel>()->reportCollection->items())
        keys += row["rpt_key"].toText();
    return keys;
}

}  // namespace

TEST(Reports, TheLastFiveAreKeptWhenTheServerHasLongForgottenTheirBattles) {
    Played played;
    played.enter();
    ModuleManager::tell("Report", "SaveReport", "unknown");
    EXPECT_TRUE(played.reads("没有找到这份战报"));
    for (const char* key : {"a", "b", "c", "d", "e", "f"}) {
        fought(key);
        ModuleManager::tell("Report", "SaveReport", key);
        ASSERT_TRUE(played.until([&] { return listed().starts_with(key); }));
    }
    EXPECT_TRUE(played.isReadable("战报保存成功"));
    EXPECT_EQ(listed(), "fedcb");

    for (int i = 0; i < 200; ++i)
        localserver::keepReport("other", {{21, Value::object()}});
    ASSERT_TRUE(localserver::reportOf("b").empty());
    const localserver::Report saved = localserver::savedReportOf(played.server().players, "b");
    ASSERT_EQ(saved.size(), 2u);
    EXPECT_EQ(saved[1].first, 24);
    EXPECT_EQ(saved[1].second["win_side"].toInt(), 2);

    played.step(2);
    ModuleManager::openByName("Report");
    ASSERT_TRUE(played.sees("deleteReport"));
    played.step(1);
    played.save("reports");
    const Point bin = played.find("deleteReport")->toStage({20, 20});
    played.server().switches.next = localserver::Mishap::Late;
    played.tap(bin);
    EXPECT_TRUE(played.until([] { return listed() == "edcb"; }));
    played.tapAtOnce(bin);
    played.step(1);
    EXPECT_EQ(listed(), "edcb") << "the next one came under the finger";
    played.running().dispatch("escape");
    played.step(1);
    EXPECT_EQ(listed(), "edcb");
}

TEST(Reports, TheLatestIsSavedAndSharedFromTheWindow) {
    Played played;
    played.enter();
    fought("older");
    fought("latest");
    ModuleManager::openByName("Report");
    played.step(1);
    played.tap("保存");
    ASSERT_TRUE(played.until([] { return listed() == "latest"; }));
    played.step(2);

    played.tap("shareReport");
    played.step();
    played.tap("reportLine");
    played.type("险胜");
    played.tap("分享到军团");
    ASSERT_TRUE(played.reads("你还没有加入军团"));
    played.step(2);
    EXPECT_TRUE(played.isReadable("险胜"));
    played.save("reports-share");
    played.tap("分享到世界");
    EXPECT_TRUE(played.until([&] { return !played.isReadable("请输入战报简介"); }));
    played.closeWindow();
    EXPECT_TRUE(played.reads("【战报】"));
}
