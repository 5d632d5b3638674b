#include "game/controls/Create.h"
#include "game/controls/CustomLabel.h"
#include "game/modules/astrology/AstrologyModel.h"
#include "game/modules/trades/Trading.h"
#include "game/net/cmd/AstrologyCmd.h"
#include "kit/Button.h"
#include "kit/List.h"

using namespace game;

namespace {

struct Divination : Trading {
    using Trading::Trading;
    int shownThings() { return find<List>("lstAstrology")->dataProvider()->size(); }
    int draws() { return requests(AstrologyCmd::DEST, AstrologyCmd::DIVINE_DEAL); }
    Value kept() { return player().own("divination"); }
};

struct WideDivination : Divination {
    WideDivination() : Divination(1136) {}
};

}  // namespace

TEST_F(WideDivination, TenDrawsWaitOvernightAndAreCollectedOnce) {
    open("astrology");
    press("btnClean");
    EXPECT_TRUE(isReadable("当前没有任何东西可收取"));
    dismiss();
    press("btnTenDraws");
    step(3);
    save("divination-1136");
    EXPECT_FALSE(isFree());
    ASSERT_TRUE(until([&] { return isFree(); }));
    EXPECT_EQ(draws(), 10);
    const int held = static_cast<int>(kept()["held"].size());
    const auto chips = std::ranges::count_if(
        kept()["held"], [](const Value& thing) { return thing["type"].text() == "piece1"; });
    ASSERT_GT(chips, 0);

    beAway(12);
    open("astrology");
    EXPECT_EQ(shownThings(), held);
    server().switches.refuseNext = "背包已满";
    press("btnClean");
    EXPECT_TRUE(isReadable("背包已满"));
    EXPECT_FALSE(isReadable("收取成功"));
    EXPECT_EQ(shownThings(), held);
    dismiss();
    press("btnClean");
    EXPECT_TRUE(isReadable("收取成功"));
    EXPECT_EQ(shownThings(), 0);
    EXPECT_EQ(ModuleManager::model<astrology::AstrologyModel>()->pieces[0], chips);
}

TEST_F(Divination, SilverPassesAndAChainEndsWithARefusalOrSilence) {
    open("astrology");
    server().on.instead(AstrologyCmd::DEST, AstrologyCmd::DIVINE_DEAL, [this] {
        const Value thing = draws() == 2 ? Value::object({{"type", "piece2"}})
                                         : Value::object({{"type", "S"}, {"num", 2200}});
        return draws() == 4 ? localserver::refused("银币不足")
                            : localserver::done({{"cur_star", draws() * 3}, {"resultVO", thing}});
    });
    press("btnTenDraws");
    save("divination-silver");
    EXPECT_TRUE(reads("银币不足"));
    EXPECT_EQ(shownThings(), 1);
    dismiss();
    step(1);
    EXPECT_TRUE(isFree());
    EXPECT_EQ(draws(), 4);

    server().switches.next = localserver::Mishap::Lost;
    press("btnTenDraws");
    EXPECT_TRUE(reads("服务器没有回应"));
    dismiss();
    wait(10);
    EXPECT_TRUE(isFree());
    EXPECT_EQ(draws(), 5);
}

TEST_F(Divination, AStarThatWasRaisedWithoutAWordIsShown) {
    setPurse(1000, 0);
    open("astrology");
    const auto isAtTheTop = [this] { return !find<kit::Button>("btnTop")->isEnabled(); };
    EXPECT_FALSE(isAtTheTop());
    server().switches.next = localserver::Mishap::Lost;
    ModuleManager::model<astrology::AstrologyModel>()->request("UP_TOP");
    EXPECT_TRUE(until([&] { return isAtTheTop(); })) << "the next draw would cost more than he reads";
}

TEST_F(Divination, SilverBehindAFullPageLeavesThatPageInSightAndALossBlinksRed) {
    kept().set("held", std::vector<Value>(14, Value::object({{"type", "piece1"}})));
    server().on.instead(AstrologyCmd::DEST, AstrologyCmd::DIVINE_DEAL, [](localserver::Player& asking) {
        asking.add("silver", -500);
        asking.add("silver", 300);
        return localserver::done(
            {{"cur_star", 1}, {"resultVO", Value::object({{"type", "S"}, {"num", 300}})}});
    });
    open("astrology");
    tap("btnAstrology");
    EXPECT_TRUE(until(
        [&] { return find<CustomLabel>("divinationSilver")->text().find("#FF0000") != std::string::npos; }));
    ASSERT_TRUE(until([&] { return isFree(); }));
    step(0.5);
    EXPECT_EQ(find<List>("lstAstrology")->pageIndex(), 0);
    EXPECT_TRUE(isReadable("绿魔晶"));
}

TEST_F(Divination, NothingIsTakenForARefusedDrawAndALostCollectPaysOnce) {
    setPurse(0, 499);
    kept().set("held", std::vector<Value>(55, Value::object({{"type", "card"}, {"id", 31}})));
    const int cards = player().cards(31);
    open("astrology");
    press("btnTenDraws");
    EXPECT_TRUE(isReadable("银币不足"));
    dismiss();
    kept()["held"].append(Value::object({{"type", "piece3"}}));
    setPurse(0, 500);
    press("btnAstrology");
    EXPECT_TRUE(isReadable("放不下了"));
    EXPECT_EQ(silver(), 500);
    dismiss();

    server().switches.next = localserver::Mishap::Lost;
    press("btnClean");
    wait(20);
    EXPECT_TRUE(isReadable("服务器没有回应"));
    dismiss();
    press("btnClean");
    EXPECT_TRUE(isReadable("当前没有任何东西可收取"));
    EXPECT_EQ(player().cards(31), cards + 55);
    EXPECT_EQ(ModuleManager::model<astrology::AstrologyModel>()->pieces[2], 1);
}

TEST_F(Divination, ACutLineEndsTheChainAndWhatWasPaidForWaits) {
    open("astrology");
    server().switches.mishapOf = [asked = 0](int dest, int cmd) mutable {
        return dest == 4 && cmd == 60 && ++asked == 6 ? localserver::Mishap::Cut : localserver::Mishap::None;
    };
    press("btnTenDraws");
    ASSERT_TRUE(reads("连接断开"));
    step(0.5);
    EXPECT_FALSE(isReadable("服务器没有回应"));
    press("重连中");
    ASSERT_TRUE(until([&] { return isFree(); }));
    open("astrology");
    step(1);
    EXPECT_EQ(draws(), 6);
    EXPECT_GT(shownThings(), 0);
    EXPECT_EQ(shownThings(), static_cast<int>(kept()["held"].size()));
    EXPECT_EQ(DataManager::userData->silver, silver());
    press("btnAstrology");
    EXPECT_EQ(draws(), 7);
}

TEST_F(Divination, AbsurdRepliesShowNothingAndLockNothing) {
    const Value things = Value::array({Value(), Value::object({{"type", "what"}, {"num", 25000}})});
    for (const Value& odd : {Value(), Value(-7), Value("?"), things}) {
        for (const int cmd : {59, 60})
            server().on.instead(4, cmd, [odd] {
                return localserver::done({{"baseVO", odd},
                                          {"cur_star", odd},
                                          {"listVO", odd},
                                          {"resultVO", odd},
                                          {"pieceInfoVO", odd}});
            });
        open("astrology");
        press("btnAstrology");
        ASSERT_TRUE(until([&] { return isFree(); }));
        closeWindow();
        step(0.3);
    }
}

TEST_F(Divination, ChipsBuyWhatTheyAreEnoughFor) {
    kept().set("piece1", 5);
    bend(4, 62, [](Value& shop) {
        shop["listVO"][1].set("need_money", 12.5);
        shop["listVO"][2].set("need_money", 24999.5);
    });
    open("astrology");
    press("命魂兑换");
    step(1);
    save("divination-shop");
    EXPECT_TRUE(isReadable("2.5万"));
    const int books = player().cards(20001);
    for (const char* answer : {"兑换成功", "魔晶不足"}) {
        press("购买");
        tap("more");
        save("divination-quantity");
        press("确定");
        EXPECT_TRUE(isReadable(answer));
        EXPECT_FALSE(isReadable("请选择所要购买数量："));
        dismiss();
    }
    EXPECT_EQ(player().cards(20001), books + 2);
    EXPECT_EQ(requests(AstrologyCmd::DEST, AstrologyCmd::GET_SKILL_STORE), 3)
        << "the shop is read again after either answer";
    EXPECT_EQ(ModuleManager::model<astrology::AstrologyModel>()->pieces[0], 1);
}

TEST_F(Divination, ArticlesShowTheChipsThatTheyCost) {
    kept().set("piece3", 3);
    open("astrology");
    press("命魂兑换");
    step(1);
    auto& shop = *dynamic_cast<List*>(find("shopList"));
    const auto& articles = shop.dataProvider()->items();
    const auto dearest =
        std::ranges::find(articles, "piece3", [](const Value& one) { return one["type"].toText(); });
    ASSERT_NE(dearest, articles.end());
    shop.scrollToIndex(static_cast<int>(dearest - articles.begin()));
    step(0.5);
    save("divination-shop-purple");
    const auto row = shop.cellAt(static_cast<int>(dearest - articles.begin()));
    EXPECT_EQ(row->find<Image>("chip")->texture(), texture("divination/piece3", "divination"));
}
