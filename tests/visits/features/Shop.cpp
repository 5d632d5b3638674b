/*
 * Visits the shop and the window of activity packs. The preparations give the player tickets,
 * points or fragments, and the tours open packs and pull the prize machine, with pictures during
 * and after the animations. Both visits share the purchase watching and the sales report from
 * ShopPurchases.h, and each prints the sales under its own feature name.
 */
#include "visits/Visit.h"
#include "visits/features/ShopPurchases.h"

namespace {

using game::Item;

void showShop(Visitor& visitor) {
    // The shop may still show another tab, to which an earlier visit has gone.
    visitor.tap("寻访");
    visitor.step(1);
    visitor.tap("pack2");
    visitor.savePicture("one-pack", 2);
    visitor.tap("返回");
    visitor.tap("pack3");
    visitor.savePicture("ten-packs", 3);
    visitor.tap("返回");
    visitor.tap("积分抽奖");
    visitor.passSeconds(1);
    visitor.tap("pull");
    // Both pictures show the same pull: one after 3 seconds, while the machine still spins, and
    // one 7 seconds later, with the prize.
    visitor.savePicture("spinning", 3);
    visitor.savePicture("won", 7);
}

void showActivityPacks(Visitor& visitor) {
    visitor.tap("gold6");
    visitor.savePicture("fan", 3.5);
    visitor.tap("返回");
    visitor.tap("ten7");
    // As with the prize machine, the first picture falls into the animation and the second shows
    // its result.
    visitor.savePicture("tearing", 3);
    visitor.savePicture("ten-packs", 7);
    visitor.tap("返回");
}

void prepareShop(localserver::Player& player) {
    player.addItem(Item::GOLD_PACK_TICKET, 2);
    player.own("packs").set("points", 450);
    // Raises the bag to at least 40 slots but never shrinks it: 20 becomes 40, and 60 stays 60.
    player.userData().set("bag_num", std::max(40, player.number("bag_num")));
}

void watchPurchasesAsVip(Visitor& visitor) {
    // The level must be set before the watching starts, so that purchases limited to VIPs are open
    // to this player too.
    visitor.player().set("vip_lv", 10);
    watchPurchases(visitor);
}

const RegisteredVisit shop({.feature = "shop",
                            .prepare = prepareShop,
                            .tour = showShop,
                            .tapSequences = {{"寻访", "返回", "pack1", "再抽一次"},
                                             {"道具", "购买", "确定"},
                                             {"寻访", "返回", "pack2"},
                                             {"钻石商城", "购买", "确定"},
                                             {"VIP限购", "购买", "确定"},
                                             {"寻访", "返回", "pack3", "再抽一次"},
                                             {"限时抢购", "购买"},
                                             {"活动卡牌", "购买", "确定", "确定购买"},
                                             {"积分抽奖", "pull"},
                                             {"积分抽奖", "lever"}},
                            .watch = watchPurchasesAsVip,
                            .afterPlay = [] { printSales("shop"); }});

// This visit watches purchases with the player's VIP level as it is, unlike the shop's.
const RegisteredVisit activityPacks(
    {.feature = "undeadTearPackage",
     .prepare = [](localserver::Player& player) { player.own("packs").set("fragments", 148); },
     .tour = showActivityPacks,
     .tapSequences = {{"返回", "gold7"}, {"gold"}, {"返回", "兑换"}, {"返回", "ten7"}, {"返回", "silver6"}},
     .watch = watchPurchases,
     .afterPlay = [] { printSales("undeadTearPackage"); }});

}  // namespace
