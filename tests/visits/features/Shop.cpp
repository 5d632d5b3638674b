#include "visits/Visit.h"

namespace {

void tourOfPacks(Visitor& visitor) {
    visitor.tap("pack2");
    visitor.look("one-pack", 2);
    visitor.tap("返回");
    visitor.tap("pack3");
    visitor.look("ten-packs", 3);
    visitor.tap("返回");
}

void tourOfEventPacks(Visitor& visitor) {
    visitor.tap("gold6");
    visitor.look("fan", 3.5);
    visitor.tap("返回");
    visitor.tap("ten7");
    visitor.look("tearing", 3);
    visitor.look("ten-packs", 7);
    visitor.tap("返回");
}

const Visiting shop({.feature = "shop",
                     .prepare = [](localserver::Player& player) { player.addItem(1111078, 2); },
                     .tour = tourOfPacks});

const Visiting slots({.feature = "creditsExchange",
                      .prepare = [](localserver::Player& player) { player.own("packs").set("points", 450); },
                      .tour =
                          [](Visitor& visitor) {
                              visitor.tap("pull");
                              visitor.look("spinning", 3);
                              visitor.look("won", 7);
                          }});

const Visiting event({.feature = "undeadTearPackage",
                      .prepare =
                          [](localserver::Player& player) { player.own("packs").set("fragments", 148); },
                      .tour = tourOfEventPacks});

}  // namespace
