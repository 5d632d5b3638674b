#include "visits/Visit.h"

namespace {

// In the middle of the second chapter there is something to sweep, to fight and to turn back to.
void prepare(localserver::Player& player) {
    player.own("campaign").set("beaten", 162009);
}

void tour(Visitor& visitor) {
    visitor.tap("strategy");
    visitor.look("strategy");
}

const Visiting campaign({.feature = "map", .prepare = prepare, .tour = tour});

}  // namespace
