#include "game/manager/ModuleManager.h"
#include "game/modules/passFuns/PassFunsView.h"
#include "localserver/player/Deeds.h"
#include "visits/Visit.h"

namespace {

using localserver::Deed;

void achieve(localserver::Player& player) {
    player.did(Deed::WonStage, 162001);
    player.did(Deed::UpgradedCard, 3, 30);
}

const Visiting tasks({.feature = "task", .prepare = achieve, .tour = [](Visitor& visitor) {
                          visitor.tap("btnTaskReward");
                          visitor.look("reward");
                      }});

const Visiting achievements({.feature = "achievement", .prepare = achieve, .tour = [](Visitor& visitor) {
                                 visitor.tap(visitor.find("achievements")->toStage({60, 20}));
                                 visitor.look("unfolded");
                             }});

// If the player's figure is walking on the dice board, it must arrive, whatever the player does in the
// meantime.
void checkFigure(Visitor& visitor) {
    const auto* board =
        dynamic_cast<game::passFuns::PassFunsView*>(game::ModuleManager::getViewByName("passFuns"));
    if (board && board->activityView()) {
        EXPECT_TRUE(visitor.until([&] { return !board->activityView()->isMoving(); }));
    }
}

const Visiting dice({.feature = "passFuns",
                     .tour =
                         [](Visitor& visitor) {
                             visitor.tap("btnDiceStart");
                             visitor.look("walked", 6);
                             visitor.tap("规则");
                             visitor.look("rules");
                         },
                     .check = checkFigure,
                     .errands = {{"btnDiceStart"}, {"taskButton", "claimTask", "confirm"}}});

}  // namespace
