#include "visits/Visit.h"
#include "visits/features/ShopTills.h"

namespace {

void tourOfShop(Visitor& visitor) {
    // The shop may still show another tab, to which an earlier visit has gone.
    visitor.tap("寻访");
    visitor.step(1);
    visitor.tap("pack2");
    visitor.look("one-pack", 2);
    visitor.tap("返回");
    visitor.tap("pack3");
    visitor.look("ten-packs", 3);
    visitor.tap("返回");
    visitor.tap("积分抽奖");
    visitor.pass(1);
    visitor.tap("pull");
    visitor.look("spinning", 3);
    visitor.look("won", 7);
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
    player.own("packs").set("points", 450);
    player.user().set("bag_num", std::max(40, player.number("bag_num")));
}

void watchBuyer(Visitor& visitor) {
    visitor.player().set("vip_lv", 10);
    watchTills(visitor);
}

const Visiting shop({.feature = "shop",
                     .prepare = prepareBuyer,
                     .tour = tourOfShop,
                     .errands = {{"寻访", "返回", "pack1", "再抽一次"},
                                 {"道具", "购买", "确定"},
                                 {"寻访", "返回", "pack2"},
                                 {"钻石商城", "购买", "确定"},
                                 {"VIP限购", "购买", "确定"},
                                 {"寻访", "返回", "pack3", "再抽一次"},
                                 {"限时抢购", "购买"},
                                 {"活动卡牌", "购买", "确定", "确定购买"},
                                 {"积分抽奖", "pull"},
                                 {"积分抽奖", "lever"}},
                     .watch = watchBuyer,
                     .afterPlay = [] { countSales("shop"); }});

const Visiting event(
    {.feature = "undeadTearPackage",
     .prepare = [](localserver::Player& player) { player.own("packs").set("fragments", 148); },
     .tour = tourOfEventPacks,
     .errands = {{"返回", "gold7"}, {"gold"}, {"返回", "兑换"}, {"返回", "ten7"}, {"返回", "silver6"}},
     .watch = watchTills,
     .afterPlay = [] { countSales("undeadTearPackage"); }});

}  // namespace
