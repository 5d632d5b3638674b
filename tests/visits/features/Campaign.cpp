#include "visits/Visit.h"

namespace {

// The player is in the middle of the second chapter. So there are missions to sweep and to fight, and a
// chapter to go back to.
void prepare(localserver::Player& player) {
    player.own("campaign").set("beaten", 162009);
}

void tourCampaign(Visitor& visitor) {
    visitor.tap("strategy");
    visitor.savePicture("strategy");
}

const RegisteredVisit campaign({.feature = "map", .prepare = prepare, .tour = tourCampaign});

}  // namespace
