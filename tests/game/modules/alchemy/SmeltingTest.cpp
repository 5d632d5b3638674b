// Tests of the alchemy pages that have a tab only while areAllDoorsOpen(): the mysterious shop, smelting a
// chosen card, awakening and restoring.
#include "engine/display/FindShown.h"
#include "game/Playing.h"
#include "game/controls/CustomButton.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/smelting/SmeltingModel.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/SmeltingCmd.h"
#include "game/records/common/CardMeltData.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Privileges.h"

using namespace game;
using namespace game::alchemy;
using localserver::Bag;

namespace {

enum Tab { SHOP = 4, ON_DEMAND, AWAKEN, RESTORE };
constexpr int ZHAO_YUN = 131, GUAN_YU = 141, AWAKENED = 10001, GOLD_TOKEN = 19003, JADE_TOKEN = 19004,
              DEMON = 15005;
constexpr int DUST = 1111061, CRYSTAL = 1111062, TRICK = 1111064;
constexpr Point SLOTS{240, 250};

class BackRoom : public Playing {
public:
    explicit BackRoom(int width = 960) : Playing(width, 640) {
        enter();
        settle();
        player().set("level", 52);
        player().set("gold", 1000);
        player().set("silver", 500000);
        player().set("sum_score", 50000);
        settle();
    }
    void go(int tab) {
        open("alchemy");
        ModuleManager::tell("alchemy", "showTab", tab);
        settle();
        tap({480, 630});
        step(0.3);
    }
    bool isOn(const char* button) { return find<CustomButton>(button)->isEnabled(); }
    int sent(int cmd) { return requests(CardSetCmd::DEST, cmd); }
    void offer(int card, int price, int currency) {
        localserver::Value offers = localserver::Value::array();
        for (int place = 0; place < 5; ++place)
            offers.append(
                Value::object({{"cid", card}, {"pos", place}, {"price", price}, {"btype", currency}}));
        player().own("smelting").set("offers", offers);
    }
    /// Plays for the first card of the shop with this hand. `flag` is the result that the server sends: 0
    /// win, 1 draw, 2 loss.
    void play(int hand, int flag) {
        server().on.instead(SmeltingCmd::DEST, SmeltingCmd::MELTING_CARD, [flag] {
            return localserver::done({{"flag", flag},
                                      {"meltingVO", Value::object({{"cid", 1}, {"pos", 0}, {"price", 9}})},
                                      {"itemMeltingVO", Value::array()}});
        });
        tap("start0");
        tap(("fingerGuess_" + std::to_string(hand)).c_str());
        settle();
    }
    void carry(int card) {
        auto& offered = *find<List>("cardTiles");
        drag(tile(offered, card, 6), SLOTS);
        settle();
    }
};

}  // namespace

TEST(BackRoom, TheSellerPlaysForHisCards) {
    BackRoom game;
    game.offer(71, 45, 1);
    game.go(SHOP);
    game.save("smelting-shop");
    const struct {
        int hand, flag;
        const char *said, *sum;
    } games[] = {
        {1, 0, "你运气不错嘛", "花费23"}, {0, 1, "居然打平了", "花费45"}, {2, 2, "愿赌服输", "输掉了"}};
    for (const auto& one : games) {
        game.offer(71, 45, 1);
        AlchemyModel::page<SmeltingModel>().request("openMelting");
        game.settle();
        game.tap("start0");
        game.step(0.4);
        if (one.flag == 0)
            game.save("smelting-choice");
        game.tap(engine::findShown("guessChoice/close"));
        game.step(0.4);
        game.play(one.hand, one.flag);
        game.step(2.2);
        game.save("smelting-duel-" + std::to_string(one.flag));
        EXPECT_TRUE(game.reads(one.said)) << one.flag;
        EXPECT_TRUE(game.isReadable(one.sum)) << one.sum;
        game.save("smelting-result-" + std::to_string(one.flag));
        game.tap("guessDone");
        game.step(0.5);
        EXPECT_TRUE(game.isReadable("9")) << "another card has taken its place";
    }
}

TEST(BackRoom, AGameThatHeLeavesDoesNotFollowHim) {
    BackRoom game;
    game.offer(71, 45, 1);
    game.go(SHOP);
    game.play(1, 0);
    game.open("setting");
    game.pass(5);
    EXPECT_TRUE(game.isFree()) << "its result lies over another window";
}

TEST(BackRoom, AGameIsPaidAsItEndsAndATrickAlwaysWins) {
    BackRoom game;
    auto& shop = AlchemyModel::page<SmeltingModel>();
    const auto play = [&](int trick) {
        game.offer(71, 101, 1);
        shop.request("meltingCard", {{"position", 0}, {"is_full", trick}});
        game.settle();
        return shop.fingerGuessData["flag"].toInt();
    };
    game.player().addItem(TRICK, 1);
    EXPECT_EQ(play(1), 0);
    EXPECT_EQ(game.player().number("gold"), 949);
    EXPECT_EQ(Bag(game.player()).count(TRICK), 0);
    for (int round = 0; round < 5; ++round) {
        const int gold = game.player().number("gold"), cards = game.player().cards(71), flag = play(0);
        EXPECT_EQ(gold - game.player().number("gold"), flag == 1 ? 101 : 51);
        EXPECT_EQ(game.player().cards(71) - cards, flag == 2 ? 0 : 1);
    }
}

TEST(BackRoom, RefreshesRunOutComeBackAndAreAskedForWithAPause) {
    BackRoom game;
    game.offer(71, 45, 1);
    game.go(SHOP);
    game.tap("btnRefresh");
    EXPECT_TRUE(game.reads("目前神秘商店中有高品质卡牌"));
    game.press("取消");
    EXPECT_EQ(game.sent(SmeltingCmd::MELTING_FLASH), 0);
    EXPECT_TRUE(game.isOn("btnRefresh"));
    const auto tell = [](int left, int seconds) {
        return localserver::done(
            {{"meltingCardInfo",
              Value::object({{"list", Value::array()}, {"etime", seconds}, {"count_time", left}})}});
    };
    game.server().on.instead(SmeltingCmd::DEST, SmeltingCmd::MELTING_FLASH, [&] { return tell(0, 5); });
    AlchemyModel::page<SmeltingModel>().request("meltingFlash");
    game.settle();
    EXPECT_TRUE(game.isReadable("0 / 12") && game.isReadable("恢复次数"));
    EXPECT_FALSE(game.isOn("btnRefresh"));
    const int before = game.sent(SmeltingCmd::OPEN_MELTING_LIST);
    game.server().on.instead(SmeltingCmd::DEST, SmeltingCmd::OPEN_MELTING_LIST,
                             [] { return localserver::refused("歇业"); });
    game.step(20);
    EXPECT_EQ(game.sent(SmeltingCmd::OPEN_MELTING_LIST) - before, 1);
    game.step(31);
    EXPECT_EQ(game.sent(SmeltingCmd::OPEN_MELTING_LIST) - before, 2);
}

TEST(BackRoom, ADoubleClickPaysForOneRowOfCardsHoweverQuickTheAnswerIs) {
    BackRoom game;
    // Offer only common cards. For better ones, the client would ask for confirmation first.
    game.bend(SmeltingCmd::DEST, SmeltingCmd::MELTING_FORCE_REFLASH, [card = 0](Value& shop) mutable {
        for (Value offer : shop["meltingCardInfo"]["list"])
            offer.set("cid", 1 + ++card % 7);
    });
    game.offer(1, 45, 1);
    game.go(SHOP);
    int paid = 0;
    for (const double answeredAfter : {0.0, 0.1, 0.6}) {
        game.server().switches.lateBy = answeredAfter;
        game.server().switches.next = localserver::Mishap::Late;
        game.tap("btnForce");
        game.step(0.2);
        game.tapAtOnce("btnForce");
        game.step(1);
        EXPECT_EQ(game.sent(SmeltingCmd::MELTING_FORCE_REFLASH), ++paid) << answeredAfter;
    }
}

TEST(BackRoom, WhatIsMissingForASmeltCanBePaidFor) {
    BackRoom game(1136);
    game.player().addItem(DUST, 3000);
    game.player().addItem(CRYSTAL, 80);
    game.go(ON_DEMAND);
    auto& offered = *game.find<List>("smeltable");
    game.drag(game.tile(offered, 4), SLOTS);
    game.step(0.5);
    game.save("smelting-on-demand");
    EXPECT_TRUE(game.isReadable("3000/3849") && game.isReadable("80/86"));
    EXPECT_FALSE(game.isOn("btnSmelt"));
    game.tap("fillUp");
    game.tap("btnSmelt");
    EXPECT_TRUE(game.reads("需要消耗103元宝"));
    game.press("确 定");
    game.step(0.6);
    game.save("smelted");
    game.press({20, 320});
    EXPECT_TRUE(game.reads("获得卡牌"));
    EXPECT_EQ(game.player().number("gold"), 897);
    EXPECT_EQ(game.player().cards(4), 1);
    EXPECT_EQ(Bag(game.player()).count(DUST), 0);
}

TEST(BackRoom, AVipNeedsLessAndReadsIt) {
    BackRoom game;
    game.player().set("vip_lv", 8);
    const int spared = localserver::privilege(game.player(), &VipData::synthetize);
    ASSERT_GT(spared, 0);
    const int needed = 3849 * (100 - spared) / 100;
    game.player().addItem(DUST, needed - 20);
    game.player().addItem(CRYSTAL, 86);
    game.go(ON_DEMAND);
    game.drag(game.tile(*game.find<List>("smeltable"), 4), SLOTS);
    game.step(0.5);
    EXPECT_TRUE(game.isReadable("/" + std::to_string(needed)));
    game.tap("fillUp");
    game.tap("btnSmelt");
    EXPECT_TRUE(game.reads("需要消耗2元宝"));
    game.press("确 定");
    game.step(0.6);
    game.save("smelted");
    game.press({20, 320});
    EXPECT_TRUE(game.reads("获得卡牌"));
    EXPECT_EQ(game.player().number("gold"), 998);
}

TEST(BackRoom, AHeroIsAwakenedAndRestored) {
    BackRoom game;
    game.player().addCard(ZHAO_YUN, 1);
    game.player().addCard(GOLD_TOKEN, 5);
    game.player().addCard(JADE_TOKEN, 2);
    game.player().addCard(DEMON, 1);
    game.player().addCard(GUAN_YU, 1);
    game.go(AWAKEN);
    game.carry(ZHAO_YUN);
    game.save("awaken-short");
    EXPECT_FALSE(game.isOn("wakingButton"));
    game.player().addCard(JADE_TOKEN, 1);
    game.settle();
    game.tap("wakingMain");
    game.carry(ZHAO_YUN);
    EXPECT_TRUE(game.isReadable("荣誉"));
    EXPECT_TRUE(game.isOn("wakingButton"));
    const int previews = game.sent(CardSetCmd::GET_AWAKEN);
    game.carry(GUAN_YU);
    EXPECT_EQ(game.sent(CardSetCmd::GET_AWAKEN), previews) << "it misses the slot, which is taken";
    game.step(1);
    game.save("awaken-ready");
    game.press("wakingButton");
    game.step(0.6);
    game.save("awaken-done");
    EXPECT_EQ(game.player().cards(AWAKENED), 1);
    EXPECT_EQ(
        game.player().cards(ZHAO_YUN) + game.player().cards(GOLD_TOKEN) + game.player().cards(JADE_TOKEN), 0);
    game.press({20, 320});

    game.press("复原");
    const auto& offered = game.find<List>("cardTiles")->dataProvider()->items();
    ASSERT_EQ(offered.size(), 1u) << "a demon stays what he is";
    EXPECT_EQ(offered[0]["id"].toInt(), AWAKENED);
    game.carry(AWAKENED);
    EXPECT_TRUE(game.isReadable("还原需要"));
    game.save("restore-ready");
    game.press("wakingButton");
    EXPECT_EQ(game.player().cards(ZHAO_YUN), 1);
    EXPECT_EQ(game.player().number("gold"), 950);
}
