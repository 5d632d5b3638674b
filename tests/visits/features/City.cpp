/*
 * Visits the city scene and compares the player's money, level and other counters on both sides.
 * The tour taps the chat handle and the zoom button twice each, so that the second tap undoes the
 * first and the scene is left as it was found.
 */
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"
#include "visits/Visit.h"

namespace {

void checkMoneyAndLevel(Visitor& visitor) {
    // Each name is the key on both sides, so a new field must have the same name in the client's
    // user data and in the server's player.
    for (const char* field : {"silver", "gold", "gold_ticket", "medal", "sum_score", "order", "level", "exp"})
        EXPECT_EQ(game::DataManager::userData->get(field).toInt(), visitor.player().number(field))
            << field << " must be the same on the client and on the server";
}

void tourCity(Visitor& visitor) {
    visitor.tap("chatHandle");
    visitor.savePicture("chat-board", 60);
    visitor.tap("chatHandle");
    visitor.passSeconds(1);
    visitor.tap("缩放");
    visitor.savePicture("without-bars");
    visitor.tap("缩放");
}

// The opening step is empty on purpose: the tour starts from what is already shown.
const RegisteredVisit city({.feature = "scene",
                            .open = [](Visitor&) {},
                            .tour = tourCity,
                            .check = checkMoneyAndLevel,
                            .avoid = {"channelFloatButton"}});

}  // namespace
