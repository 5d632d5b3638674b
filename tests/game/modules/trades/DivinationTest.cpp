#include "game/modules/astrology/AstrologyModel.h"
#include "game/modules/trades/Trading.h"
#include "kit/List.h"

using namespace game;

namespace {

struct Divination : Trading {
    using Trading::Trading;
    int shownThings() { return find<List>("lstAstrology")->dataProvider()->size(); }
    int draws() { return requests(4, 60); }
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
    server().on.instead(4, 60, [this] {
        const Value thing = draws() == 2 ? Value::object({{"type", "piece2"}})
                                         : Value::object({{"type", "S"}, {"num", 2200}});
        return draws() == 4 ? localserver::refused("银币不足")
                            : localserver::done({{"cur_star", draws() * 3}, {"resultVO", thing}});
    });
    press("btnTenDraws");
    save("divination-silver");
    EXPECT_TRUE(reads("银币不足"));
    EXPECT_EQ(shownThings(), 2);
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
    EXPECT_EQ(requests(4, 62), 2);
    EXPECT_EQ(ModuleManager::model<astrology::AstrologyModel>()->pieces[0], 1);
}
