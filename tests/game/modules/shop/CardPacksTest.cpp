/*
 * Plays the shop's card pack pages against a local server and compares what the client shows with
 * what the server has stored. A tap or a dispatched event makes the client send a request; the
 * server changes the player's record and replies, and the client then updates its pack rows and
 * dealt cards. The tests steer this path from the server side: they write to the record, replace a
 * handler, or choose a fault for the next request or for certain commands. Animations, timeouts
 * and countdowns advance through calls such as step and passSeconds, so a check must come after
 * enough simulated seconds.
 */
#include "localserver/player/CardPacks.h"

#include "ShopGame.h"
#include "engine/core/RandomGenerator.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/modules/shop/ShopModel.h"
#include "game/modules/shop/tearPackage/parts/TearPackageTips.h"
#include "game/net/cmd/WeiboCmd.h"
#include "game/records/common/SettingData.h"
#include "game/support/GameScreen.h"
#include "localserver/Calendar.h"

using namespace game;
using namespace game::shop;
using localserver::RequestFault;
using Cmd = CardSetCmd;

namespace {

// Looks the model up again on each call, so a test reaches the one that ModuleManager holds at
// that moment.
TearPackageModel& packModel() {
    return *ModuleManager::model<ShopModel>()->tearPackageModel;
}

// From now on, every opened pack contains the cards with these ids.
void answerDrawsWith(ShopGame& game, std::vector<int> ids) {
    // The replacement only returns card ids. It takes no money and adds no cards to the player's
    // record. The lambda needs its own copy of ids because it runs after this function has
    // returned.
    game.server().on.replace(Cmd::TEAR_PACKAGE, [ids] {
        return localserver::successReply({{"cardStrInfoVO", ids}});
    });
}

// Returns the data of the visible card at this position, from 0 to 2.
Ref<NewCardData> drawnCard(ShopGame& game, int index) {
    return game.find<ListCell>("face" + std::to_string(index))->data<NewCardData>();
}

}  // namespace

TEST(CardPacks, TenThousandDrawsMatchTheOdds) {
    GameScreen screen;
    screen.loadTables();
    using localserver::PackOdds;
    for (const auto& odds : {PackOdds::SILVER, PackOdds::GOLD, PackOdds::FESTIVAL, PackOdds::HERO}) {
        std::array<int, 6> drawn{};
        // Qualities 1 to 6 map to the indexes 0 to 5. at() throws for a quality outside this
        // range, so a wrong table entry fails the test instead of writing past the array.
        for (const int id : localserver::randomCards(odds, 10000))
            ++drawn.at(static_cast<std::size_t>(DataManager::getCardByID(id)->lv - 1));
        // The odds are given in thousandths, so 10000 draws should yield odds * 10 cards. The
        // tolerance is five times the square root of that number: odds of 250 mean 2500 cards,
        // give or take 250. With odds of 0 the tolerance is 0 too, so a single card of that
        // quality fails the test.
        for (std::size_t i = 0; i < drawn.size(); ++i)
            EXPECT_NEAR(drawn[i], odds[i] * 10, 5 * std::sqrt(odds[i] * 10)) << "quality " << i + 1;
    }
    // The third argument sets the quality of the last card, here 5, whatever the odds would have
    // given.
    EXPECT_EQ(DataManager::getCardByID(localserver::randomCards(PackOdds::SILVER, 3, 5).back())->lv, 5);
}

TEST(CardPacks, EachPackOfTheShopContainsAHeroOrAnElite) {
    ShopGame game;
    const auto isHeroOrElite = [](const auto& card) { return card->hero_type > 1; };
    for (const int pack : {PackRow::SILVER, PackRow::TEN})
        for (int i = 0; i < 50; ++i) {
            // Both balances are filled up before each draw, so none of the hundred draws can fail
            // for lack of money.
            game.player().set("silver", 100'000);
            game.player().set("gold", 10'000);
            // Calls the handler itself, without the client. This tests the reply alone, and no
            // animation has to finish between the draws.
            const Value reply =
                (*game.server().on.find(Cmd::TEAR_PACKAGE))(game.player(), openPackRequest(1100, pack, 1));
            const auto cards = cardsOf(reply["cardStrInfoVO"]);
            EXPECT_EQ(cards.size(), 3u);
            EXPECT_TRUE(std::ranges::any_of(cards, isHeroOrElite)) << "the shop promises a general";
        }
    // Two packs of three cards lie one after the other: indexes 0 to 2 and 3 to 5. All cards start
    // as plain soldiers, so neither pack has a general yet.
    std::vector<int> twoPacks(6, Card::YELLOW_TURBAN);
    // A wall is no general, however good it is.
    twoPacks[3] = Card::PALISADE;
    // The second argument is the size of a pack. The guarantee holds for each group of three and
    // falls on its last card, so indexes 2 and 5 must change. If the wall at index 3 counted as a
    // general, index 5 would stay a plain soldier.
    localserver::ensureHeroOrElite(twoPacks, 3);
    for (const int lastCard : {2, 5})
        EXPECT_TRUE(isHeroOrElite(DataManager::getCardByID(twoPacks[lastCard])));
}

TEST(CardPacks, TheCardsOfAPackAppearWithTheBestFirst) {
    ShopGame game("shop", 1136);
    game.save("shop-packs");
    // Prepares the check of isNew: the harpist is already owned, though at grade 4, and the
    // negative counts take the other two heroes away from the player.
    game.player().addCard(atGrade(Card::HARPIST, 4), 1);
    game.player().addCard(Card::MA_CHAO, -99);
    game.player().addCard(Card::ZHAO_YUN, -99);
    game.step(0.1);
    // The reply names the weakest card first, so the expected places below can only come from the
    // client's own sorting.
    answerDrawsWith(game, {Card::HARPIST, Card::ZHAO_YUN, Card::MA_CHAO});
    game.tap("pack2");
    ASSERT_TRUE(game.waitUntil([&] { return game.button("再抽一次"); }));
    // The button pack2 stands for one gold pack, which the server knows as id 3.
    EXPECT_EQ(game.server().lastRequest(Cmd::TEAR_PACKAGE)["p_id"].toInt(), 3);
    // Fourteen steps of 0.1 seconds cover the first 1.4 seconds of the animation, and both buttons
    // must stay disabled in each of them. The 0.25 seconds after the loop bring the animation to
    // its end.
    for (int i = 1; i <= 14; ++i) {
        game.step(0.1);
        // Adding 100 gives all names three digits, from 101 to 114, so the pictures sort in the
        // order of the animation.
        game.save("shop-tear-" + std::to_string(100 + i));
        EXPECT_FALSE(game.button("再抽一次")->isEnabled() || game.button("返回")->isEnabled()) << i;
    }
    game.step(0.25);
    game.save("shop-one-pack");
    EXPECT_TRUE(game.button("再抽一次")->isEnabled() && game.button("返回")->isEnabled());
    for (const auto& [place, id, isNew] :
         {std::tuple(0, Card::ZHAO_YUN, true), {1, Card::MA_CHAO, true}, {2, Card::HARPIST, false}}) {
        EXPECT_EQ(drawnCard(game, place)->cardData->id, id);
        EXPECT_EQ(drawnCard(game, place)->isNew, isNew) << id;
    }
    game.tap("face1");
    EXPECT_TRUE(game.waitForText("冲锋"));
    CardTip::close();

    // The opening animation is turned off now, so the cards of the next pack appear at once. There are only
    // two cards, so the third position stays empty.
    DataManager::settingData->isShowTearEffect = false;
    answerDrawsWith(game, {Card::SHU_SPEARMAN, Card::SHU_SPEARMAN});
    game.tapAndWait("再抽一次");
    EXPECT_TRUE(game.button("再抽一次")->isEnabled());
    // Full opacity directly after the reply shows that no fade is still running.
    EXPECT_EQ(game.find("face1")->alpha(), 1);
    EXPECT_FALSE(game.find("face2")->isVisible());
}

TEST(CardPacks, TheCityShowsWhenTheNextPackIsFree) {
    ShopGame game;
    const auto& button = *game.find<Container>("商城");
    // Both free packs are 15 seconds away. The times are written on the server, so the client has
    // to load the rows before it can count down.
    for (const char* currency : {"silver", "gold"})
        game.player().own("packs").set(std::string(currency) + "FreeAt",
                                       localserver::secondsNow(game.server()) + 15);
    packModel().loadPacks();
    game.closeWindow();
    game.step(0.5);
    EXPECT_FALSE(ShopGame::hasDot(button));
    // Together with the half second before, 16.5 seconds have passed, which is more than the 15
    // seconds of waiting. The dot must appear although the shop is closed.
    game.step(16);
    EXPECT_TRUE(ShopGame::hasDot(button));
}

TEST(CardPacks, DrawsUseTheFreeDrawFirstThenATokenThenMoney) {
    ShopGame game;
    DataManager::settingData->isShowTearEffect = false;
    game.player().addItem(Item::SILVER_PACK_TICKET, 1);
    const int silver = game.player().number("silver"), cards = game.cardsOnServer();
    EXPECT_TRUE(ModuleManager::ask("shop", "hasFreePack").toBool());
    game.tapAndWait("pack1");
    game.passSeconds(1.6);
    // The first draw was free, so the only token must still be there.
    EXPECT_TRUE(game.isReadable("剩余令牌招募次数:1"));
    EXPECT_TRUE(game.isReadable("令牌一枚")) << "the price of the next pack must stand beside its button";
    game.save("shop-again-token");
    game.tapAndWait("再抽一次");
    // Two draws have cost no silver, and each has brought 100 as a bonus. The third draw below
    // brings another 100 and costs 5000, hence silver + 300 - 5000.
    EXPECT_EQ(game.player().number("silver"), silver + 200);
    EXPECT_TRUE(game.isReadable("5000"));
    game.save("shop-again-silver");
    game.tapAndWait("再抽一次");
    EXPECT_EQ(game.player().number("silver"), silver + 300 - 5000);
    // Three draws of three cards each.
    EXPECT_EQ(game.cardsOnServer(), cards + 9);
    game.tapAndWait("返回");
    game.tapAndWait("pack2");
    // The silver pack and the gold pack have both been taken for free now, so no free pack is
    // left.
    EXPECT_FALSE(ModuleManager::ask("shop", "hasFreePack").toBool());
    game.passSeconds(1.6);
    EXPECT_TRUE(game.isReadable("280"));
    game.tapAndWait("返回");
    // The last digit is left out on purpose. Any time from 00:09:50 to 00:09:59 matches, so the
    // seconds spent since the free draw don't matter.
    EXPECT_TRUE(game.isReadable("00:09:5"));
    EXPECT_TRUE(game.agreesWithServer());
    game.save("shop-packs-waiting");

    const int requestsBefore = game.requestCount(Cmd::OPEN_TEAR_PACKAGE);
    // 302 rounds of 2 seconds make 604 seconds, just past the ten minutes of waiting for the
    // silver pack.
    for (int i = 0; i < 302; ++i)
        game.runOnce(2);
    game.awaitReplies();
    EXPECT_TRUE(game.isReadable("本次免费"));
    // The end of the countdown must load the rows exactly once. A second request would mean that
    // the client keeps asking while the pack is free.
    EXPECT_EQ(game.requestCount(Cmd::OPEN_TEAR_PACKAGE), requestsBefore + 1);
    // The loaded rows must replace the old ones. If they were appended, the collection would grow
    // with each reload.
    EXPECT_EQ(packModel().allPackageItemCollection->size(), 3);

    // This server also counts a free gold pack for which the player still has to wait.
    game.server().on.replace(Cmd::OPEN_TEAR_PACKAGE, [] {
        const Value pack = Value::object({{"fcount", 1}, {"downtime", 500}, {"price", 280}});
        return localserver::successReply({{"shopPackageListVO", Value::array({pack, pack})},
                                          {"resouceInfoVO", Value::object({{"gold", 1}})}});
    });
    packModel().loadPacks();
    game.awaitReplies();
    // A free count of 1 isn't enough for the word "free": the 500 seconds in downtime still have
    // to pass.
    EXPECT_NE(priceTextOfOnePack(*packModel().row(PackRow::TEN)), text("shop_free"));
}

TEST(CardPacks, ATapOnAnOutdatedRowCostsNothing) {
    for (const auto& [mishap, words] :
         {std::pair(RequestFault::Lost, "服务器没有回应"), {RequestFault::Refused, "服务器繁忙"}}) {
        SCOPED_TRACE(words);
        ShopGame game;
        const int gold = game.player().number("gold");
        const int requestsBefore = game.requestCount(Cmd::OPEN_TEAR_PACKAGE);
        // Only the request for the rows fails. The draw itself succeeds, so the server has used up
        // the free pack while the client still shows the old row.
        game.server().switches.faultOf = [mishap = mishap](Command command) {
            return command == Cmd::OPEN_TEAR_PACKAGE ? mishap : RequestFault::None;
        };
        game.tap("pack2");
        // A lost request is only reported after the client's timeout, so the test waits 21 seconds
        // for it. A refusal is an answer and shows up within a second.
        game.passSeconds(mishap == RequestFault::Lost ? 21 : 1);
        EXPECT_TRUE(game.isReadable(words));
        game.passSeconds(25);
        // One request follows the draw and one more repeats it. After that the client must stop
        // trying, even though 25 more seconds pass.
        EXPECT_EQ(game.requestCount(Cmd::OPEN_TEAR_PACKAGE), requestsBefore + 2);

        // The row still says that the pack is free. The first tap must only load the rows again.
        game.server().switches.faultOf = {};
        game.tapAndWait("返回");
        game.tapAndWait("pack2");
        EXPECT_EQ(game.player().number("gold"), gold);
        EXPECT_TRUE(game.isReadable("23:59:"));
        game.passSeconds(2.5);
        game.tapAndWait("pack2");
        // The row is up to date now and shows the price, so this tap pays for a pack.
        EXPECT_EQ(game.player().number("gold"), gold - 280);
    }
}

TEST(CardPacks, TheShopCountsThePacksUntilTheNextOrangeCard) {
    ShopGame game;
    game.player().set("gold", 1'000'000);
    std::vector<int> counts;
    for (int i = 0; i < 13; ++i) {
        // The counter must be read before the tap, because the draw changes it.
        counts.push_back(packModel().row(PackRow::TEN)->next_count);
        game.tapAndWait("pack3");
        game.passSeconds(1.2);
        // The best card is dealt first, so looking at index 0 is enough. A counter of 1 promises
        // quality 5 for this very draw; otherwise quality 4 is the minimum.
        EXPECT_GE(packModel().tenPackDealer->dealtCards->at(0)["cardData"]["lv"].toInt(),
                  counts.back() == 1 ? 5 : 4);
        game.tapAndWait("返回");
    }
    // The first draw already carries the promise, and then each third one does: draws 1, 4, 7, 10
    // and 13.
    EXPECT_EQ(counts, (std::vector{1, 3, 2, 1, 3, 2, 1, 3, 2, 1, 3, 2, 1}));
}

TEST(CardPacks, EachDrawIsPaidOnceWhateverHappensToTheReply) {
    ShopGame game;
    game.player().set("gold", 100000);
    for (const RequestFault mishap : {RequestFault::None, RequestFault::Late, RequestFault::Doubled,
                                      RequestFault::Refused, RequestFault::Lost, RequestFault::Cut}) {
        SCOPED_TRACE(static_cast<int>(mishap));
        const int gold = game.player().number("gold"), cards = game.cardsOnServer();
        game.server().switches.nextFault = mishap;
        // The three events are sent without any time between them, so the second and third arrive
        // before a reply can. Only the first may lead to a draw.
        for (const char* pack : {"pack3", "pack3", "pack2"})
            game.find(pack)->dispatch("triggered");
        game.passSeconds(mishap == RequestFault::Lost || mishap == RequestFault::Cut ? 32 : 5);
        if (mishap == RequestFault::Cut) {
            game.tap("重连中");
            ASSERT_TRUE(game.waitUntil([&] { return game.agreesWithServer(); }));
        }
        // A refusal is the only fault that stops the draw. With a lost reply or a cut connection
        // the server has already taken the gold and stored the cards.
        const int draws = mishap == RequestFault::Refused ? 0 : 1;
        EXPECT_EQ(game.player().number("gold"), gold - draws * 2520);
        EXPECT_EQ(game.cardsOnServer(), cards + draws * 30);
        EXPECT_TRUE(game.agreesWithServer());
        // This comparison depends on the order of RequestFault: None, Late and Doubled must stand
        // before Refused, and Lost and Cut after it. In the latter cases the player owns the
        // cards, but the page deals none.
        EXPECT_EQ(packModel().tenPackDealer->dealtCards->size(), mishap < RequestFault::Refused ? 30 : 0);
        EXPECT_TRUE(packModel().row(PackRow::TEN)->enable);
        ModuleManager::closeAllModule();
        game.openFeature("shop");
    }
}

TEST(CardPacks, NoSecondDrawIsPossibleWhileTheRowsAreLoadedAfterALateReply) {
    ShopGame game;
    game.server().switches.delaySeconds = 8;
    // The draw is answered after a delay, while the requests for anything else get no reply, so
    // the rows can't be refreshed after the draw.
    game.server().switches.faultOf = [](Command command) {
        return command == Cmd::TEAR_PACKAGE ? RequestFault::Late : RequestFault::Lost;
    };
    game.tap("pack2");
    game.passSeconds(24);
    game.server().switches.faultOf = {};
    // The faults are gone, but the rows haven't been refreshed yet. This tap must not send another
    // draw.
    game.tap("再抽一次");
    game.awaitReplies();
    EXPECT_EQ(game.requestCount(Cmd::TEAR_PACKAGE), 1);
}

TEST(CardPacks, CardsDrawnDuringALostConnectionArriveAfterSeveralAttempts) {
    ShopGame game;
    game.server().switches.nextFault = RequestFault::Cut;
    game.tap("pack3");
    game.passSeconds(3);
    // The counter lives inside the lambda, which must therefore be mutable. It only grows for
    // INIT_CARD: the first and second attempts are refused, and the third one gets the cards.
    game.server().switches.faultOf = [failures = 0](Command command) mutable {
        return command == Cmd::INIT_CARD && ++failures <= 2 ? RequestFault::Refused : RequestFault::None;
    };
    game.tap("重连中");
    EXPECT_TRUE(game.waitUntil([&] { return game.agreesWithServer(); }));
}

TEST(CardPacks, ADoubleClickBuysOnePackEvenWithoutTheOpeningAnimation) {
    ShopGame game;
    DataManager::settingData->isShowTearEffect = false;
    for (const auto& [pack, again, command] :
         {std::tuple("pack2", "再抽一次", Cmd::TEAR_PACKAGE), {"gold7", "gold", Cmd::UNDEAD_TEAR_PACKAGE}}) {
        game.tapAndWait(pack);
        game.passSeconds(3.5);
        game.tapAndWait(again);
        game.tapImmediately(again);
        game.awaitReplies();
        // The first pack and one more. The tap sent immediately after the other must not count.
        EXPECT_EQ(game.requestCount(command), 2) << pack;
        // The second round needs the page with gold7, so the page is opened at the end of the
        // first.
        game.openActivityPacks();
    }
}

TEST(CardPacks, AHastyPlayerWithABadConnectionGetsThreeCardsForEachPaidPack) {
    ShopGame game;
    // A fixed seed makes the taps, pauses and faults below repeatable.
    randomGenerator().seed(7);
    // The 600 rounds last at most 0.3 seconds each, 180 seconds in all. With 500 seconds of
    // waiting, no pack becomes free in between, so each pack must be paid for.
    for (const char* free : {"silverFreeAt", "goldFreeAt"})
        game.player().own("packs").set(free, RealTime::unixSeconds() + 500);
    game.player().set("gold", 10'000'000);
    game.player().set("silver", 0);
    const int cards = game.cardsOnServer();
    game.server().switches.faultOf = [](Command command) {
        constexpr RequestFault MISHAPS[] = {RequestFault::Late, RequestFault::Doubled, RequestFault::Refused};
        const auto roll = randomGenerator()() % 8;
        // Three of the eight possible rolls cause a fault, the other five none. Lost and Cut are
        // left out, so no round has to wait for a timeout or a new connection.
        return command.dest == Cmd::DEST && roll < std::size(MISHAPS) ? MISHAPS[roll] : RequestFault::None;
    };
    const ListCollection& dealt = *packModel().tenPackDealer->dealtCards;
    for (int i = 0; i < 600; ++i) {
        // Press a random button, even if the screen is covered while a request waits for its reply.
        Button* const buttons[] = {game.find<Button>("pack2"), game.find<Button>("pack3"),
                                   game.button("再抽一次"), game.button("返回")};
        const auto choice = randomGenerator()() % 4;
        // The two pack buttons only count while there is no button for going back, since they lie
        // behind the opened cards then.
        if (buttons[choice] && buttons[choice]->isEnabled() && (choice >= 2 || !buttons[3]))
            buttons[choice]->dispatch("triggered");
        game.passSeconds(0.1 * static_cast<double>(randomGenerator()() % 4));
        // A doubled reply or a hasty second draw must not add cards to those of an unfinished one.
        ASSERT_LE(dealt.size(), 30);
    }
    game.server().switches.faultOf = {};
    game.passSeconds(8);
    EXPECT_TRUE(game.agreesWithServer());
    EXPECT_TRUE(dealt.isEmpty() || dealt.size() == 30);
    EXPECT_TRUE(!game.button("再抽一次") || game.button("再抽一次")->isEnabled());
    // Ten packs cost as much as nine single packs.
    const int paid = (10'000'000 - game.player().number("gold")) / 280,
              tenPackDraws = game.player().own("packs")["tens"].toInt();
    // Without several draws of ten packs, the sum below would hardly test them.
    EXPECT_GT(tenPackDraws, 5);
    // Ten packs cost 2520, which is nine times 280, so paid is one short for each such draw. Six
    // of them and four single packs give paid = 58; adding 6 makes 64 packs, or 192 cards.
    EXPECT_EQ(game.cardsOnServer() - cards, 3 * (paid + tenPackDraws));
}

TEST(CardPacks, TheCardsOfTenPacksAppearOnceWhateverThePlayerTaps) {
    ShopGame game("shop", 1136);
    game.player().set("gold", 3 * 2520);
    const ListCollection& dealt = *packModel().tenPackDealer->dealtCards;
    game.tapAndWait("pack3");
    game.step(0.25);
    game.save("shop-ten-flash");
    game.tapAndWait("返回");
    game.tapAndWait("pack3");
    game.step(0.75);
    // The first draw was left early. Its cards must not turn up in the second one, whose own cards
    // aren't due yet.
    EXPECT_TRUE(dealt.isEmpty());
    ASSERT_TRUE(game.waitUntil([&] { return dealt.size() >= 7; }));
    game.save("shop-ten-dealing");
    EXPECT_FALSE(game.button("再抽一次")->isEnabled());
    game.passSeconds(3);
    game.save("shop-ten-packs");
    ASSERT_EQ(dealt.size(), 30);
    EXPECT_TRUE(std::ranges::is_sorted(dealt.items(), std::greater(),
                                       [](const Value& card) { return card["cardData"]["lv"].toInt(); }));

    auto* grid = game.find<List>("lstCards");
    game.tap(grid->cellAt(1));
    EXPECT_TRUE(game.isReadable(dealt.at(1)["cardData"]["name"].toText()));
    EXPECT_EQ(grid->selectedIndex(), -1);
    CardTip::close();
    game.drag(grid->cellAt(7), grid->cellAt(2));
    game.step(0.1);
    game.save("shop-ten-scrolled");

    game.tapAndWait("再抽一次");
    ASSERT_TRUE(game.waitUntil([&] { return game.button("再抽一次")->isEnabled(); }));
    // The button is enabled one card before the end, so the next press comes while the cards are
    // still being dealt.
    EXPECT_EQ(dealt.size(), 29);
    // The gold is used up now. The server refuses the next request, and then all thirty cards must be
    // visible.
    game.button("再抽一次")->dispatch("triggered");
    EXPECT_TRUE(game.waitForText("前往获得"));
    game.tapAndWait("取消");
    game.passSeconds(2);
    EXPECT_EQ(dealt.size(), 30);
    EXPECT_TRUE(game.button("再抽一次")->isEnabled());
}

TEST(CardPacks, PacksStillWorkAfterEachWayToTheTopUpWindow) {
    ShopGame game;
    game.player().set("gold", 0);
    // The first way leads through the message about missing gold, the others through the button
    // for topping up, on two different pages.
    for (const auto& way : {std::vector<const char*>{"pack3", "前往获得"}, {"topUp"}, {"VIP限购", "topUp"}}) {
        for (const char* place : way)
            game.tapAndWait(place);
        EXPECT_EQ(ModuleManager::showingWindow()->owner()->name(), "pay") << way.front();
        game.openFeature("shop");
    }
    game.player().set("gold", 2520);
    game.tapAndWait("寻访");
    game.tapAndWait("pack3");
    game.passSeconds(3);
    EXPECT_EQ(packModel().tenPackDealer->dealtCards->size(), 30);
}

TEST(CardPacks, PacksStayClosedDuringTheDownloadExceptForTheGuide) {
    ShopGame game;
    GameConfig::isLoadRemoteResource = true;
    GameConfig::isLoadedRemoteResourceComplete = false;
    game.tapAndWait("pack1");
    EXPECT_TRUE(game.isReadable("需完成第一章节后解封"));
    EXPECT_EQ(game.requestCount(Cmd::TEAR_PACKAGE), 0);
    game.passSeconds(2.5);
    // The guide may open a pack before the download is complete, so this call lifts the lock.
    ModuleManager::tell("shop", "setNewerTear", true);
    game.tapAndWait("pack1");
    EXPECT_EQ(game.requestCount(Cmd::TEAR_PACKAGE), 1);
    // This flag is static and would otherwise outlive the game of this test.
    GameConfig::isLoadRemoteResource = false;
}

TEST(CardPacks, CardsFromOtherFeaturesAreShownAndCanBeSharedOnce) {
    ShopGame game;
    ModuleManager::tell("shop", "showCards", std::vector{Card::ZHAO_YUN, Card::MA_CHAO, Card::HARPIST});
    game.passSeconds(1.6);
    game.tapAndWait("share");
    EXPECT_EQ(game.server().lastRequest(WeiboCmd::WEIBO_CONFIRM)["content"].toText(),
              "【赵云】，【马超】，【锦城琴师】");
    // The player connects his account on the web page. Then the pop-up for sharing opens.
    game.player().own("setting").set("weibo", true);
    // Writing the record changes only the server's side. The push tells the client, which then
    // continues the sharing it had put off.
    game.player().push(WeiboCmd::BINDING_MICROBLOG, {{"score", 1}});
    ASSERT_TRUE(game.waitForText("【赵云】"));
    const int silver = game.player().number("silver");
    game.tapAndWait(game.button("分享"));
    EXPECT_EQ(game.player().number("silver"), silver + 500);
    game.passSeconds(2.5);
    game.tap({480, 100});
    game.tapAndWait("share");
    EXPECT_TRUE(game.isReadable("不可以重复分享相同内容！"));
    game.passSeconds(2.5);
    game.tapAndWait("再抽一次");
    // These cards didn't come from a pack, so the page has no earlier draw to repeat. It draws one
    // gold pack, id 3.
    EXPECT_EQ(game.server().lastRequest(Cmd::TEAR_PACKAGE)["p_id"].toInt(), 3);
}

TEST(CardPacks, TheSettingsShowAnAccountThatIsAlreadyConnected) {
    ShopGame game("setting");
    game.player().own("setting").set("weibo", true);
    ModuleManager::tell("shop", "shareMicroBlog", {{"stype", 1}, {"content", ""}});
    game.awaitReplies();
    // For a connected account, the pop-up must offer to remove the connection instead of sharing.
    EXPECT_TRUE(game.button(text("setting_remove")));
    EXPECT_FALSE(game.button("分享"));
}

TEST(CardPacks, FreePacksShineOnceAndThePopUpOffersOneOrTenPacks) {
    ShopGame game;
    ModuleManager::closeAllModule();
    ModuleManager::openByName("shop");
    ModuleManager::tell("shop", "openPacks", {{"isNeedShine", true}});
    game.awaitReplies();
    EXPECT_TRUE(packModel().row(PackRow::SILVER)->isShine);
    game.save("shop-shine");
    game.passSeconds(3.2);
    // The flag clears itself after the effect, so the rows don't shine again the next time.
    EXPECT_FALSE(packModel().isNeedShine);

    const auto tips = make<TearPackageTips>();
    bool isChosen = false;
    // The listener refers to a local variable, so the pop-up must be disposed of before this test
    // ends.
    tips->on("OnClickTen", tips.get(), [&] { isChosen = true; });
    tips->showWith(packModel().row(PackRow::TEN));
    game.tap("OnClickTen");
    game.save("shop-tips");
    EXPECT_TRUE(isChosen && game.isReadable("本次抽卡免费"));
    tips->dispose();
}
