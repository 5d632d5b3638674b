#include "localserver/player/CardPacks.h"

#include "Shopping.h"
#include "engine/core/RandomGenerator.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/modules/shop/ShopModel.h"
#include "game/modules/shop/tearPackage/parts/TearPackageTips.h"
#include "game/net/cmd/WeiboCmd.h"
#include "game/records/common/SettingData.h"
#include "game/support/GameScreen.h"

using namespace game;
using namespace game::shop;
using localserver::RequestFault;
using Cmd = CardSetCmd;

namespace {

constexpr int GOAT = 1, SWAN = 61, MA_CHAO = 71, ZHAO_YUN = 131;

TearPackageModel& packModel() {
    return *ModuleManager::model<ShopModel>()->tearPackageModel;
}

// From now on, every draw brings the cards with these ids.
void answerDrawsWith(Shopping& played, std::vector<int> ids) {
    played.server().on.replace(Cmd::DEST, Cmd::TEAR_PACKAGE, [ids] {
        return localserver::successReply({{"cardStrInfoVO", ids}});
    });
}

// Returns the data of the drawn card at this position, from 0 to 2.
Ref<NewCardData> drawnCard(Shopping& played, int index) {
    return played.find<ListCell>("face" + std::to_string(index))->data<NewCardData>();
}

}  // namespace

TEST(CardPacks, TenThousandDrawsMatchTheOdds) {
    GameScreen screen;
    screen.loadTables();
    using localserver::PackOdds;
    for (const auto& odds : {PackOdds::SILVER, PackOdds::GOLD, PackOdds::FESTIVAL, PackOdds::HERO}) {
        std::array<int, 6> drawn{};
        for (const int id : localserver::drawCards(odds, 10000))
            ++drawn.at(static_cast<std::size_t>(DataManager::getCardByID(id)->lv - 1));
        for (std::size_t i = 0; i < drawn.size(); ++i)
            EXPECT_NEAR(drawn[i], odds[i] * 10, 5 * std::sqrt(odds[i] * 10)) << "quality " << i + 1;
    }
    EXPECT_EQ(DataManager::getCardByID(localserver::drawCards(PackOdds::SILVER, 3, 5).back())->lv, 5);
}

TEST(CardPacks, TheCardsOfAPackAppearWithTheBestFirst) {
    Shopping played("shop", 1136);
    played.save("shop-packs");
    played.player().addCard(SWAN + 3, 1);
    played.player().addCard(MA_CHAO, -99);
    played.player().addCard(ZHAO_YUN, -99);
    played.step(0.1);
    answerDrawsWith(played, {SWAN, ZHAO_YUN, MA_CHAO});
    played.tap("pack2");
    ASSERT_TRUE(played.waitUntil([&] { return played.button("再抽一次"); }));
    EXPECT_EQ(played.server().lastRequest(Cmd::DEST, Cmd::TEAR_PACKAGE)["p_id"].toInt(), 3);
    for (int i = 1; i <= 14; ++i) {
        played.step(0.1);
        played.save("shop-tear-" + std::to_string(100 + i));
        EXPECT_FALSE(played.button("再抽一次")->isEnabled() || played.button("返回")->isEnabled()) << i;
    }
    played.step(0.25);
    played.save("shop-one-pack");
    EXPECT_TRUE(played.button("再抽一次")->isEnabled() && played.button("返回")->isEnabled());
    for (const auto& [place, id, isNew] :
         {std::tuple(0, ZHAO_YUN, true), {1, MA_CHAO, true}, {2, SWAN, false}}) {
        EXPECT_EQ(drawnCard(played, place)->cardData->id, id);
        EXPECT_EQ(drawnCard(played, place)->isNew, isNew) << id;
    }
    played.tap("face1");
    EXPECT_TRUE(played.waitForText("冲锋"));
    CardTip::close();

    // The opening animation is turned off now, so the cards of another draw appear at once. There are only
    // two cards, so the third position stays empty.
    DataManager::settingData->isShowTearEffect = false;
    answerDrawsWith(played, {GOAT, GOAT});
    played.tapAndWait("再抽一次");
    EXPECT_TRUE(played.button("再抽一次")->isEnabled());
    EXPECT_EQ(played.find("face1")->alpha(), 1);
    EXPECT_FALSE(played.find("face2")->isVisible());
}

TEST(CardPacks, DrawsUseTheFreeDrawFirstThenATokenThenMoney) {
    Shopping played;
    DataManager::settingData->isShowTearEffect = false;
    played.player().addItem(1111068, 1);
    const int silver = played.player().number("silver"), cards = played.cardsOnServer();
    EXPECT_TRUE(ModuleManager::ask("shop", "hasFreePack").toBool());
    played.tapAndWait("pack1");
    played.passSeconds(1.6);
    EXPECT_TRUE(played.isReadable("剩余令牌招募次数:1"));
    EXPECT_TRUE(played.isReadable("令牌一枚")) << "the price of the next draw must stand beside its button";
    played.save("shop-again-token");
    played.tapAndWait("再抽一次");
    EXPECT_EQ(played.player().number("silver"), silver + 200);
    EXPECT_TRUE(played.isReadable("5000"));
    played.save("shop-again-silver");
    played.tapAndWait("再抽一次");
    EXPECT_EQ(played.player().number("silver"), silver + 300 - 5000);
    EXPECT_EQ(played.cardsOnServer(), cards + 9);
    played.tapAndWait("返回");
    played.tapAndWait("pack2");
    EXPECT_FALSE(ModuleManager::ask("shop", "hasFreePack").toBool());
    played.passSeconds(1.6);
    EXPECT_TRUE(played.isReadable("280"));
    played.tapAndWait("返回");
    EXPECT_TRUE(played.isReadable("00:09:5"));
    EXPECT_TRUE(played.agreesWithServer());
    played.save("shop-packs-waiting");

    const int requestsBefore = played.requestCount(Cmd::DEST, Cmd::OPEN_TEAR_PACKAGE);
    for (int i = 0; i < 302; ++i)
        played.runOnce(2);
    played.awaitReplies();
    EXPECT_TRUE(played.isReadable("本次免费"));
    EXPECT_EQ(played.requestCount(Cmd::DEST, Cmd::OPEN_TEAR_PACKAGE), requestsBefore + 1);
    EXPECT_EQ(packModel().allPackageItemCollection->size(), 3);
}

TEST(CardPacks, ATapOnAnOutdatedRowCostsNothing) {
    for (const auto& [mishap, words] :
         {std::pair(RequestFault::Lost, "服务器没有回应"), {RequestFault::Refused, "服务器繁忙"}}) {
        SCOPED_TRACE(words);
        Shopping played;
        const int gold = played.player().number("gold");
        const int requestsBefore = played.requestCount(Cmd::DEST, Cmd::OPEN_TEAR_PACKAGE);
        played.server().switches.faultOf = [mishap = mishap](int dest, int cmd) {
            return dest == Cmd::DEST && cmd == Cmd::OPEN_TEAR_PACKAGE ? mishap : RequestFault::None;
        };
        played.tap("pack2");
        played.passSeconds(mishap == RequestFault::Lost ? 21 : 1);
        EXPECT_TRUE(played.isReadable(words));
        played.passSeconds(25);
        EXPECT_EQ(played.requestCount(Cmd::DEST, Cmd::OPEN_TEAR_PACKAGE), requestsBefore + 2);

        // The row still says that the draw is free. The first tap must only load the rows again.
        played.server().switches.faultOf = {};
        played.tapAndWait("返回");
        played.tapAndWait("pack2");
        EXPECT_EQ(played.player().number("gold"), gold);
        EXPECT_TRUE(played.isReadable("23:59:"));
        played.passSeconds(2.5);
        played.tapAndWait("pack2");
        EXPECT_EQ(played.player().number("gold"), gold - 280);
    }
}

TEST(CardPacks, TheRowCountsTheDrawsUntilTheNextLegendaryCard) {
    Shopping played;
    played.player().set("gold", 1'000'000);
    std::vector<int> counts;
    for (int i = 0; i < 13; ++i) {
        counts.push_back(packModel().row(PackRow::TEN)->next_count);
        played.tapAndWait("pack3");
        played.passSeconds(1.2);
        EXPECT_GE(packModel().tenPackDealer->dealtCards->at(0)["cardData"]["lv"].toInt(),
                  counts.back() == 1 ? 5 : 4);
        played.tapAndWait("返回");
    }
    EXPECT_EQ(counts, (std::vector{1, 3, 2, 1, 3, 2, 1, 3, 2, 1, 3, 2, 1}));
}

TEST(CardPacks, EachDrawIsPaidOnceWhateverHappensToTheReply) {
    Shopping played;
    played.player().set("gold", 100000);
    for (const RequestFault mishap : {RequestFault::None, RequestFault::Late, RequestFault::Doubled,
                                      RequestFault::Refused, RequestFault::Lost, RequestFault::Cut}) {
        SCOPED_TRACE(static_cast<int>(mishap));
        const int gold = played.player().number("gold"), cards = played.cardsOnServer();
        played.server().switches.nextFault = mishap;
        for (const char* pack : {"pack3", "pack3", "pack2"})
            played.find(pack)->dispatch("triggered");
        played.passSeconds(mishap == RequestFault::Lost || mishap == RequestFault::Cut ? 32 : 5);
        if (mishap == RequestFault::Cut) {
            played.tap("重连中");
            ASSERT_TRUE(played.waitUntil([&] { return played.agreesWithServer(); }));
        }
        const int draws = mishap == RequestFault::Refused ? 0 : 1;
        EXPECT_EQ(played.player().number("gold"), gold - draws * 2520);
        EXPECT_EQ(played.cardsOnServer(), cards + draws * 30);
        EXPECT_TRUE(played.agreesWithServer());
        EXPECT_EQ(packModel().tenPackDealer->dealtCards->size(), mishap < RequestFault::Refused ? 30 : 0);
        EXPECT_TRUE(packModel().row(PackRow::TEN)->enable);
        ModuleManager::closeAllModule();
        played.openFeature("shop");
    }
}

TEST(CardPacks, NoSecondDrawIsPossibleWhileTheRowsAreLoadedAfterALateReply) {
    Shopping played;
    played.server().switches.delaySeconds = 8;
    played.server().switches.faultOf = [](int, int cmd) {
        return cmd == Cmd::TEAR_PACKAGE ? RequestFault::Late : RequestFault::Lost;
    };
    played.tap("pack2");
    played.passSeconds(24);
    played.server().switches.faultOf = {};
    played.tap("再抽一次");
    played.awaitReplies();
    EXPECT_EQ(played.requestCount(Cmd::DEST, Cmd::TEAR_PACKAGE), 1);
}

TEST(CardPacks, CardsDrawnDuringALostConnectionArriveAfterSeveralAttempts) {
    Shopping played;
    played.server().switches.nextFault = RequestFault::Cut;
    played.tap("pack3");
    played.passSeconds(3);
    played.server().switches.faultOf = [failures = 0](int dest, int cmd) mutable {
        return dest == Cmd::DEST && cmd == Cmd::INIT_CARD && ++failures <= 2 ? RequestFault::Refused
                                                                             : RequestFault::None;
    };
    played.tap("重连中");
    EXPECT_TRUE(played.waitUntil([&] { return played.agreesWithServer(); }));
}

TEST(CardPacks, ADoubleClickBuysOnePackEvenWithoutTheOpeningAnimation) {
    Shopping played;
    DataManager::settingData->isShowTearEffect = false;
    for (const auto& [pack, again, cmd] :
         {std::tuple("pack2", "再抽一次", Cmd::TEAR_PACKAGE), {"gold7", "gold", Cmd::UNDEAD_TEAR_PACKAGE}}) {
        played.tapAndWait(pack);
        played.passSeconds(3.5);
        played.tapAndWait(again);
        played.tapImmediately(again);
        played.awaitReplies();
        EXPECT_EQ(played.requestCount(Cmd::DEST, cmd), 2) << pack;
        played.openEventPacks();
    }
}

TEST(CardPacks, AHastyPlayerWithABadConnectionGetsThreeCardsForEachPaidPack) {
    Shopping played;
    randomGenerator().seed(7);
    for (const char* free : {"silverFreeAt", "goldFreeAt"})
        played.player().own("packs").set(free, RealTime::unixSeconds() + 1e6);
    played.player().set("gold", 10'000'000);
    played.player().set("silver", 0);
    const int cards = played.cardsOnServer();
    played.server().switches.faultOf = [](int dest, int) {
        constexpr RequestFault MISHAPS[] = {RequestFault::Late, RequestFault::Doubled, RequestFault::Refused};
        const auto roll = randomGenerator()() % 8;
        return dest == Cmd::DEST && roll < std::size(MISHAPS) ? MISHAPS[roll] : RequestFault::None;
    };
    const ListCollection& dealt = *packModel().tenPackDealer->dealtCards;
    for (int i = 0; i < 600; ++i) {
        // Press a random button, even if the screen is covered while a request waits for its reply.
        Button* const buttons[] = {played.find<Button>("pack2"), played.find<Button>("pack3"),
                                   played.button("再抽一次"), played.button("返回")};
        const auto choice = randomGenerator()() % 4;
        if (buttons[choice] && buttons[choice]->isEnabled() && (choice >= 2 || !buttons[3]))
            buttons[choice]->dispatch("triggered");
        played.passSeconds(0.1 * static_cast<double>(randomGenerator()() % 4));
        ASSERT_LE(dealt.size(), 30);
    }
    played.server().switches.faultOf = {};
    played.passSeconds(8);
    EXPECT_TRUE(played.agreesWithServer());
    EXPECT_TRUE(dealt.isEmpty() || dealt.size() == 30);
    EXPECT_TRUE(!played.button("再抽一次") || played.button("再抽一次")->isEnabled());
    // Ten packs cost as much as nine single packs.
    const int paid = (10'000'000 - played.player().number("gold")) / 280,
              tenPackDraws = played.player().own("packs")["tens"].toInt();
    EXPECT_GT(tenPackDraws, 5);
    EXPECT_EQ(played.cardsOnServer() - cards, 3 * (paid + tenPackDraws));
}

TEST(CardPacks, TheCardsOfTenPacksAppearOnceWhateverThePlayerTaps) {
    Shopping played("shop", 1136);
    played.player().set("gold", 3 * 2520);
    const ListCollection& dealt = *packModel().tenPackDealer->dealtCards;
    played.tapAndWait("pack3");
    played.step(0.25);
    played.save("shop-ten-flash");
    played.tapAndWait("返回");
    played.tapAndWait("pack3");
    played.step(0.75);
    EXPECT_TRUE(dealt.isEmpty());
    ASSERT_TRUE(played.waitUntil([&] { return dealt.size() >= 7; }));
    played.save("shop-ten-dealing");
    EXPECT_FALSE(played.button("再抽一次")->isEnabled());
    played.passSeconds(3);
    played.save("shop-ten-packs");
    ASSERT_EQ(dealt.size(), 30);
    EXPECT_TRUE(std::ranges::is_sorted(dealt.items(), std::greater(),
                                       [](const Value& card) { return card["cardData"]["lv"].toInt(); }));

    auto* grid = played.find<List>("lstCards");
    played.tap(grid->cellAt(1));
    EXPECT_TRUE(played.isReadable(dealt.at(1)["cardData"]["name"].toText()));
    EXPECT_EQ(grid->selectedIndex(), -1);
    CardTip::close();
    played.drag(grid->cellAt(7), grid->cellAt(2));
    played.step(0.1);
    played.save("shop-ten-scrolled");

    // Request another draw before the last card has been dealt. The server refuses it, and then all thirty
    // cards must be visible.
    played.tapAndWait("再抽一次");
    ASSERT_TRUE(played.waitUntil([&] { return played.button("再抽一次")->isEnabled(); }));
    EXPECT_EQ(dealt.size(), 29);
    played.button("再抽一次")->dispatch("triggered");
    EXPECT_TRUE(played.waitForText("前往获得"));
    played.tapAndWait("取消");
    played.passSeconds(2);
    EXPECT_EQ(dealt.size(), 30);
    EXPECT_TRUE(played.button("再抽一次")->isEnabled());
}

TEST(CardPacks, PacksStillWorkAfterEachWayToTheTopUpWindow) {
    Shopping played;
    played.player().set("gold", 0);
    for (const auto& way : {std::vector<const char*>{"pack3", "前往获得"}, {"topUp"}, {"VIP限购", "topUp"}}) {
        for (const char* place : way)
            played.tapAndWait(place);
        EXPECT_EQ(ModuleManager::showingWindow()->owner()->name(), "pay") << way.front();
        played.openFeature("shop");
    }
    played.player().set("gold", 2520);
    played.tapAndWait("寻访");
    played.tapAndWait("pack3");
    played.passSeconds(3);
    EXPECT_EQ(packModel().tenPackDealer->dealtCards->size(), 30);
}

TEST(CardPacks, PacksStayClosedDuringTheDownloadExceptForTheGuide) {
    Shopping played;
    GameConfig::isLoadRemoteResource = true;
    GameConfig::isLoadedRemoteResourceComplete = false;
    played.tapAndWait("pack1");
    EXPECT_TRUE(played.isReadable("需完成第一章节后解封"));
    EXPECT_EQ(played.requestCount(Cmd::DEST, Cmd::TEAR_PACKAGE), 0);
    played.passSeconds(2.5);
    ModuleManager::tell("shop", "setNewerTear", true);
    played.tapAndWait("pack1");
    EXPECT_EQ(played.requestCount(Cmd::DEST, Cmd::TEAR_PACKAGE), 1);
    GameConfig::isLoadRemoteResource = false;
}

TEST(CardPacks, CardsFromOtherFeaturesAreShownAndCanBeSharedOnce) {
    Shopping played;
    ModuleManager::tell("shop", "showCards", std::vector{ZHAO_YUN, MA_CHAO, SWAN});
    played.passSeconds(1.6);
    played.tapAndWait("share");
    EXPECT_EQ(played.server().lastRequest(WeiboCmd::DEST, WeiboCmd::WEIBO_CONFIRM)["content"].toText(),
              "【赵云】，【马超】，【锦城琴师】");
    // The player connects his account on the web page. Then the pop-up for sharing opens.
    played.player().own("setting").set("weibo", true);
    played.player().push(WeiboCmd::PUSH_DEST, WeiboCmd::BINDING_MICROBLOG, Value::object({{"score", 1}}));
    ASSERT_TRUE(played.waitForText("【赵云】"));
    const int silver = played.player().number("silver");
    played.tapAndWait(played.button("分享"));
    EXPECT_EQ(played.player().number("silver"), silver + 500);
    played.passSeconds(2.5);
    played.tap({480, 100});
    played.tapAndWait("share");
    EXPECT_TRUE(played.isReadable("不可以重复分享相同内容！"));
    played.passSeconds(2.5);
    played.tapAndWait("再抽一次");
    EXPECT_EQ(played.server().lastRequest(Cmd::DEST, Cmd::TEAR_PACKAGE)["p_id"].toInt(), 3);
}

TEST(CardPacks, TheSettingsShowAnAccountThatIsAlreadyConnected) {
    Shopping played("setting");
    played.player().own("setting").set("weibo", true);
    ModuleManager::tell("shop", "shareMicroBlog", Value::object({{"stype", 1}, {"content", ""}}));
    played.awaitReplies();
    EXPECT_TRUE(played.button(text("setting_remove")));
    EXPECT_FALSE(played.button("分享"));
}

TEST(CardPacks, FreePacksShineOnceAndTheTipsOfferBothDraws) {
    Shopping played;
    ModuleManager::closeAllModule();
    ModuleManager::openByName("shop");
    ModuleManager::tell("shop", "openPacks", Value::object({{"isNeedShine", true}}));
    played.awaitReplies();
    EXPECT_TRUE(packModel().row(PackRow::SILVER)->isShine);
    played.save("shop-shine");
    played.passSeconds(3.2);
    EXPECT_FALSE(packModel().isNeedShine);

    const auto tips = make<TearPackageTips>();
    bool isChosen = false;
    tips->on("OnClickTen", tips.get(), [&] { isChosen = true; });
    tips->showWith(packModel().row(PackRow::TEN));
    played.tap("OnClickTen");
    played.save("shop-tips");
    EXPECT_TRUE(isChosen && played.isReadable("本次抽卡免费"));
    tips->dispose();
}
