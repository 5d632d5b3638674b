#include "visits/Visit.h"
#include "visits/features/ShopTills.h"

namespace {

void tourOfPacks(Visitor& visitor) {
    // Somebody may have been sent to another tab before.
    visitor.tap("寻访");
    visitor.step(1);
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

void prepareBuyer(localserver::Player& player) {
    player.addItem(1111078, 2);
    player.user().set("bag_num", std::max(40, player.number("bag_num")));
}

void watchBuyer(Visitor& visitor) {
    visitor.player().set("vip_lv", 10);
    watchTills(visitor);
}

const Visiting shop({.feature = "shop",
                     .prepare = prepareBuyer,
                     .tour = tourOfPacks,
                     .errands = {{"寻访", "返回", "pack1", "再抽一次"},
                                 {"道具", "购买", "确定"},
                                 {"寻访", "返回", "pack2"},
                                 {"钻石商城", "购买", "确定"},
                                 {"VIP限购", "购买", "确定"},
                                 {"寻访", "返回", "pack3", "再抽一次"},
                                 {"限时抢购", "购买"}},
                     .watch = watchBuyer,
                     .afterPlay = [] { countSales("shop"); }});

const Visiting cards({.feature = "activityCard",
                      .errands = {{"购买", "确定", "确定购买"}},
                      .watch = watchTills,
                      .afterPlay = [] { countSales("activityCard"); }});

const Visiting slots({.feature = "creditsExchange",
                      .prepare = [](localserver::Player& player) { player.own("packs").set("points", 450); },
                      .tour =
                          [](Visitor& visitor) {
                              visitor.tap("pull");
                              visitor.look("spinning", 3);
                              visitor.look("won", 7);
                          },
                      .errands = {{"pull"}, {"lever"}},
                      .watch = watchTills,
                      .afterPlay = [] { countSales("creditsExchange"); }});

const Visiting event(
    {.feature = "undeadTearPackage",
     .prepare = [](localserver::Player& player) { player.own("packs").set("fragments", 148); },
     .tour = tourOfEventPacks,
     .errands = {{"返回", "gold7"}, {"gold"}, {"返回", "兑换"}, {"返回", "ten7"}, {"返回", "silver6"}},
     .watch = watchTills,
     .afterPlay = [] { countSales("undeadTearPackage"); }});

}  // namespace
