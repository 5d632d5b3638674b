#include "game/modules/explore/parts/ExploreStrike.h"
#include "kit/PopUps.h"
#include "visits/Visit.h"

namespace {

const Visiting tower({
    .feature = "tower",
    .prepare =
        [](localserver::Player& player) {
            player.own("tower").set("current_floor", 13);
            player.own("tower").set("current_enemy_id", 205004);
            player.own("tower").set("btc_money", 1860);
            player.own("tower").set("challenge_ticket", 5);
        },
    .tour =
        [](Visitor& visitor) {
            visitor.tap("奖励预览");
            visitor.look("reward");
            visitor.tap("通天塔商店");
            visitor.look("shop");
        },
    .errands = {{"startFight", "确 定"}, {"强制刷新", "确 定"}, {"购买门票", "确 定"}, {"reset", "确 定"}},
});

const Visiting skyCity({
    .feature = "skyCity",
    .prepare =
        [](localserver::Player& player) {
            player.own("skyCity").set("passed", 1002);
            player.own("skyCity").set("skill", engine::Value::object({{"1001", 100}, {"1002", 100}}));
        },
    .tour =
        [](Visitor& visitor) {
            visitor.tap("第二重");
            visitor.pass(0.5);
            visitor.tap("确 定");
            visitor.look("levels", 2);
        },
    .errands = {{"第一重", "确 定"}, {"challenge"}, {"sweep", "确定"}, {"end", "确 定"}},
});

const Visiting voyage({
    .feature = "Explore",
    .tour =
        [](Visitor& visitor) {
            visitor.tap("exploreOnce");
            visitor.look("salvo", 0.8);
            visitor.look("won", 2);
        },
    // The animation of a voyage must not stay on the screen, because it covers everything.
    .check =
        [](Visitor&) {
            for (const auto& popUp : kit::PopUps::all())
                EXPECT_FALSE(dynamic_cast<game::explore::ExploreStrike*>(popUp.get()));
        },
    .errands = {{"exploreOnce"}, {"exploreTen", "确定"}, {"chest0"}, {"chest2"}},
});

}  // namespace
