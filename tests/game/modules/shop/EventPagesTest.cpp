#include "Shopping.h"
#include "game/controls/cards/CardTip.h"
#include "game/modules/shop/undead/UndeadTearPackageModel.h"
#include "game/net/cmd/WeiboCmd.h"

using namespace game;
using namespace game::shop;
using localserver::Mishap;
using Cmd = CardSetCmd;

namespace {

const kit::ListCollection& dealt() {
    return *ModuleManager::model<UndeadTearPackageModel>()->tenPacks->dealt;
}

void reopen(Shopping& played, const char* feature) {
    ModuleManager::closeAllModule();
    played.open(feature);
}

}  // namespace

TEST(CreditsExchange, TheReelStopsOnTheCardThatWasWon) {
    Shopping played("creditsExchange");
    played.press("pull");
    EXPECT_TRUE(played.isReadable("积分不足"));
    played.pass(2.5);
    played.player().own("packs").set("points", 250);
    reopen(played, "creditsExchange");
    played.save("shop-slots");
    played.press("lever");
    EXPECT_TRUE(played.isReadable("当前英雄积分：150"));
    played.pass(3);
    played.save("shop-slots-spinning");
    played.pass(6);
    const auto& column = dynamic_cast<Container&>(*played.find<Container>("reel")->childAt(0));
    ASSERT_EQ(column.count(), 13);
    EXPECT_EQ(column.y(), -12 * 145);
    const int won = dynamic_cast<kit::ListCell&>(*column.childAt(12)).data()["id"].toInt();
    EXPECT_EQ(played.player().own("packs")["won" + std::to_string(won)].toInt(), 1);
    EXPECT_FALSE(played.find<kit::Button>("pull")->isEnabled());

    // A pull right after the last one is not swept away with its reel.
    CardTip::close();
    played.press("pull");
    played.pass(2);
    EXPECT_EQ(column.count(), 13);
    EXPECT_TRUE(played.agreesWithServer());
}

TEST(CreditsExchange, NoPullGetsStuck) {
    Shopping played("creditsExchange");
    played.player().own("packs").set("points", 100);
    played.server().switches.next = Mishap::Late;
    played.tap("pull");
    reopen(played, "creditsExchange");
    EXPECT_FALSE(played.find("reel")->isVisible());
    played.server().on.instead(Cmd::DEST, Cmd::CHANGE_CARD, [] {});
    played.press("pull");
    EXPECT_EQ(played.asked(Cmd::DEST, Cmd::CHANGE_CARD), 2);
    EXPECT_TRUE(played.find<kit::Button>("pull")->isEnabled());
}

TEST(EventPacks, AHeroPackDealsAFanAndItsFragmentCompletesTheSet) {
    Shopping played("undeadTearPackage");
    played.player().own("packs").set("fragments", 149);
    reopen(played, "undeadTearPackage");
    played.save("shop-event");
    played.press("兑换");
    EXPECT_TRUE(played.isReadable("碎片不足！"));
    played.pass(2.5);
    played.press("gold7");
    played.pass(0.8);
    played.save("shop-event-tear");
    played.pass(1.8);
    EXPECT_FALSE(played.button("返回")->isEnabled());
    played.pass(0.9);
    played.save("shop-event-fan");
    const auto quality = [&](const char* name) {
        return played.find<BiggerCard>(name)->data()["lv"].toInt();
    };
    EXPECT_LE(quality("fan1"), quality("fan6"));
    played.press(played.button("返回"));
    EXPECT_TRUE(played.isReadable("已拥有：150"));
    played.press("兑换");
    EXPECT_GT(played.player().cards(161), 0);
    EXPECT_TRUE(played.isReadable("已拥有：0"));
    EXPECT_TRUE(played.agreesWithServer());
}

TEST(EventPacks, AShareGoesOnOnceTheAccountIsBound) {
    Shopping played("undeadTearPackage");
    played.press("gold7");
    played.pass(3.5);
    played.press("share");
    played.player().own("setting").set("weibo", true);
    played.player().push(WeiboCmd::PUSH_DEST, WeiboCmd::BINDING_MICROBLOG, Value::object({{"score", 1}}));
    ASSERT_TRUE(played.reads("【"));
    played.save("shop-event-share");
    const int silver = played.player().number("silver");
    played.press(played.button("分享"));
    EXPECT_EQ(played.player().number("silver"), silver + 500);
}

TEST(EventPacks, TheCardsOfTenPacksWaitForTheLastTearAlsoAfterARefusal) {
    Shopping played("undeadTearPackage");
    played.server().switches.refuseNext = "活动已结束";
    played.press("ten7");
    EXPECT_TRUE(played.isReadable("活动已结束") && played.button("兑换"));
    played.pass(7);

    played.press("ten7");
    played.pass(2.7);
    played.save("shop-event-tearing");
    played.pass(2.5);
    EXPECT_TRUE(dealt().isEmpty());
    played.pass(5);
    played.save("shop-event-ten");
    EXPECT_EQ(dealt().size(), 60);

    // He can't pay for another: his cards come back.
    played.press("继续十连抽");
    EXPECT_TRUE(played.isReadable("元宝不足") && played.button("继续十连抽")->isEnabled());
    played.pass(7);
    EXPECT_EQ(dealt().size(), 60);

    played.player().set("gold", 2700);
    played.press("继续十连抽");
    played.press(played.button("返回"));
    played.pass(8);
    EXPECT_TRUE(dealt().isEmpty());
    EXPECT_TRUE(played.isReadable("已拥有：20"));

    played.player().set("gold", 2700);
    played.server().switches.next = Mishap::Lost;
    played.tap("ten7");
    played.pass(21);
    EXPECT_TRUE(played.isReadable("已拥有：30") && played.agreesWithServer());
    EXPECT_TRUE(played.isReadable("服务器没有回应"));
}
