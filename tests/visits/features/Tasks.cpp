/*
 * Defines three visits as static objects: tasks, achievements and the dice board. The first two
 * share prepareFinishedTasks, which records deeds for the player. The dice visit needs no
 * preparation, but has checkWalk to wait for a walk in progress.
 */
#include "game/manager/ModuleManager.h"
#include "game/modules/passFuns/PassFunsView.h"
#include "localserver/player/Deeds.h"
#include "visits/Visit.h"

namespace {

using localserver::Deed;

void prepareFinishedTasks(localserver::Player& player) {
    player.recordDeed(Deed::WonMission, 162001);
    player.recordDeed(Deed::UpgradedCard, 3, 30);
}

const RegisteredVisit tasks({.feature = "task",
                             .prepare = prepareFinishedTasks,
                             .tour = [](Visitor& visitor) {
                                 visitor.tap("btnTaskReward");
                                 visitor.savePicture("reward");
                             }});

const RegisteredVisit achievements({.feature = "achievement",
                                    .prepare = prepareFinishedTasks,
                                    .tour = [](Visitor& visitor) {
                                        // The point is relative to the list, and toStage converts
                                        // it, so the tap still hits if the list moves.
                                        visitor.tap(visitor.find("achievements")->toStage({60, 20}));
                                        visitor.savePicture("unfolded");
                                    }});

// If the player's figure is walking on the dice board, it must arrive, whatever the player does in the
// meantime.
void checkWalk(Visitor& visitor) {
    // The cast gives null if the view is absent or of another type, and the check then passes
    // without waiting.
    const auto* board =
        dynamic_cast<game::passFuns::PassFunsView*>(game::ModuleManager::getViewByName("passFuns"));
    if (board && board->activityView()) {
        // The lambda asks for the activity view again at each poll, so that view must exist until
        // the walk ends.
        EXPECT_TRUE(visitor.waitUntil([&] { return !board->activityView()->isMoving(); }));
    }
}

const RegisteredVisit dice({.feature = "passFuns",
                            .tour =
                                [](Visitor& visitor) {
                                    visitor.tap("btnDiceStart");
                                    visitor.savePicture("walked", 6);
                                    visitor.tap("规则");
                                    visitor.savePicture("rules");
                                },
                            .check = checkWalk,
                            .tapSequences = {{"btnDiceStart"}, {"taskButton", "claimTask", "confirm"}}});

}  // namespace
