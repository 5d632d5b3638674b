/*
 * Adds visits to three features. Two of them write the player's progress into his server data
 * before he enters, so that the tour starts in the middle of the feature. The third starts with no
 * special data, but adds a check for pop-ups that are left over.
 */
#include "game/modules/explore/parts/ExploreShotAnimation.h"
#include "kit/PopUps.h"
#include "visits/Visit.h"

namespace {

const RegisteredVisit tower({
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
            visitor.savePicture("reward");
            visitor.tap("通天塔商店");
            visitor.savePicture("shop");
        },
    .tapSequences =
        {{"startFight", "确 定"}, {"强制刷新", "确 定"}, {"购买门票", "确 定"}, {"reset", "确 定"}},
});

// The label "确 定" with a space and "确定" without one are different strings, and the sequences below
// use both. Keep the spelling of each.
const RegisteredVisit skyCity({
    .feature = "skyCity",
    .prepare =
        [](localserver::Player& player) {
            player.own("skyCity").set("passed", 1002);
            player.own("skyCity").set("skill", {{"1001", 100}, {"1002", 100}});
        },
    .tour =
        [](Visitor& visitor) {
            visitor.tap("第二重");
            // Gives the first tap half a second to take effect before the button of the next step
            // is tapped.
            visitor.passSeconds(0.5);
            visitor.tap("确 定");
            visitor.savePicture("levels", 2);
        },
    .tapSequences = {{"第一重", "确 定"}, {"challenge"}, {"sweep", "确定"}, {"end", "确 定"}},
});

const RegisteredVisit voyage({
    .feature = "Explore",
    .tour =
        [](Visitor& visitor) {
            visitor.tap("exploreOnce");
            visitor.savePicture("salvo", 0.8);
            // The waits add up: this picture shows the game 2.8 seconds after the tap, the one
            // before it 0.8 seconds after.
            visitor.savePicture("won", 2);
        },
    // The animation of a voyage must not stay on the screen, because it covers everything.
    .check =
        [](Visitor&) {
            for (const auto& popUp : kit::PopUps::all())
                EXPECT_FALSE(dynamic_cast<game::explore::ExploreShotAnimation*>(popUp.get()));
        },
    .tapSequences = {{"exploreOnce"}, {"exploreTen", "确定"}, {"chest0"}, {"chest2"}},
});

}  // namespace
