/*
 * Visits two windows about spending: the payment window, where the tour pictures the gifts, and
 * the window of boxes. The second needs a player who has already spent gold, so its preparation
 * writes 1000 into the server's record.
 */
#include "game/manager/ModuleManager.h"
#include "visits/Visit.h"

namespace {

const RegisteredVisit pay({.feature = "pay", .tour = [](Visitor& visitor) {
                               visitor.tap("VIP奖励");
                               visitor.savePicture("gifts");
                           }});

const RegisteredVisit box({.feature = "boxConsume",
                           .prepare =
                               [](localserver::Player& player) { player.own("spent").set("gold", 1000); },
                           .open =
                               [](Visitor& visitor) {
                                   // The server offers the boxes after a few seconds.
                                   visitor.passSeconds(4);
                                   game::ModuleManager::openByName("boxConsume", false);
                               }});

}  // namespace
