// Tests of the alchemy pages that have a tab only while areHiddenFeaturesShown(): the mysterious shop,
// smelting a chosen card, awakening and restoring.
#include "engine/display/FindShown.h"
#include "game/FeatureGame.h"
#include "game/controls/CustomButton.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/protect/CardProtectModel.h"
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

// These numbers go into the alchemy's "showTab" message, so they have to follow the order of its
// tabs. The names without a value count on from 4, which makes RESTORE 7.
enum Tab { SHOP = 4, ON_DEMAND, AWAKEN, RESTORE };
constexpr Point CARD_SLOT_POSITION{240, 250};

// Logs a player in with round amounts but opens no tab, so that a test can first set offers and
// materials on the local server. Changed offers reach the client when the shop opens or when
// "openMelting" is requested.
class SmeltingGame : public FeatureGame {
public:
    explicit SmeltingGame(int width = 960) : FeatureGame(width, 640) {
        enter();
        waitForServer();
        player().set("level", 52);
        // Several checks count down from these 1000 gold: 949 after a won game for 51, 998 after
        // buying dust for 2, 950 after restoring a hero for 50.
        player().set("gold", 1000);
        player().set("silver", 500000);
        player().set("sum_score", 50000);
        waitForServer();
    }
    void openTab(int tab) {
        openFeature("alchemy");
        ModuleManager::tell("alchemy", "showTab", tab);
        waitForServer();
        tap({480, 630});
        step(0.3);
    }
    bool isButtonEnabled(const char* button) { return find<CustomButton>(button)->isEnabled(); }
    // Puts the same card at the same price in positions 0 to 4, replacing the earlier offers on
    // the server. With `currency` 1 the price is taken in gold.
    void setOffers(int card, int price, int currency) {
        localserver::Value offers = localserver::Value::array();
        for (int position = 0; position < 5; ++position)
            offers.append({{"cid", card}, {"pos", position}, {"price", price}, {"btype", currency}});
        player().own("smelting").set("offers", offers);
    }
    /// Plays a guessing game with the seller for the first card of the shop. `hand` is the player's hand
    /// sign. `flag` is the result that the server sends: 0 if the player wins, 1 for a tie, 2 if he loses.
    void playForFirstCard(int hand, int flag) {
        // The handler stays installed after this method has returned, so it must hold `flag` by
        // value. It stands in for the server's own drawing of a result, and puts card 1 at price 9
        // in the first place, which lets a test see that the offer has changed.
        server().on.replace(SmeltingCmd::MELTING_CARD, [flag] {
            return localserver::successReply({{"flag", flag},
                                              {"meltingVO", {{"cid", 1}, {"pos", 0}, {"price", 9}}},
                                              {"itemMeltingVO", Value::array()}});
        });
        tap("start0");
        tap(("fingerGuess_" + std::to_string(hand)).c_str());
        waitForServer();
    }
    void dragToCardSlot(int card) {
        auto& cardTiles = *find<List>("cardTiles");
        drag(showCard(cardTiles, card, 6), CARD_SLOT_POSITION);
        waitForServer();
    }
};

}  // namespace

TEST(BackRoom, ThePriceOfACardDependsOnAGameWithTheSeller) {
    SmeltingGame game;
    game.setOffers(Card::MA_CHAO, 45, 1);
    game.openTab(SHOP);
    game.save("smelting-shop");
    // A win halves the price and rounds it up, 45 / 2 = 22.5 to 23; a tie costs the full 45; after
    // a loss the text names no price but says that the game is lost.
    const struct {
        int hand, flag;
        const char *sellerText, *priceText;
    } games[] = {
        {1, 0, "你运气不错嘛", "花费23"}, {0, 1, "居然打平了", "花费45"}, {2, 2, "愿赌服输", "输掉了"}};
    for (const auto& round : games) {
        // Each round needs fresh offers, because the game before it has put the card with the
        // price 9 in the first place.
        game.setOffers(Card::MA_CHAO, 45, 1);
        AlchemyModel::pageModel<SmeltingModel>().request("openMelting");
        game.waitForServer();
        game.tap("start0");
        game.step(0.4);
        if (round.flag == 0)
            game.save("smelting-choice");
        game.tap(engine::findShown("guessChoice/close"));
        game.step(0.4);
        game.playForFirstCard(round.hand, round.flag);
        game.step(2.2);
        game.save("smelting-duel-" + std::to_string(round.flag));
        EXPECT_TRUE(game.waitForText(round.sellerText)) << round.flag;
        EXPECT_TRUE(game.isReadable(round.priceText)) << round.priceText;
        game.save("smelting-result-" + std::to_string(round.flag));
        game.tap("guessDone");
        game.step(0.5);
        EXPECT_TRUE(game.isReadable("9")) << "another card with the price 9 must replace the first one";
    }
}

TEST(BackRoom, TheShopNamesTheMaterialsThatSmeltingNeeds) {
    constexpr int SMELTABLE_CARD = Card::MA_CHAO, OTHER_CARD = Card::PANG_TONG;
    SmeltingGame game;
    game.player().addItem(Item::SOUL_DUST, 70);
    game.setOffers(SMELTABLE_CARD, 45, 1);
    game.openTab(SHOP);
    EXPECT_TRUE(game.isReadable("70/6400") && game.isReadable("0/180"));
    game.save("smelting-shop-materials");
    game.setOffers(OTHER_CARD, 45, 1);
    AlchemyModel::pageModel<SmeltingModel>().request("openMelting");
    game.waitForServer();
    EXPECT_FALSE(game.isReadable("自行熔炼需要"));
}

TEST(BackRoom, AllDigitsOfAHighPriceAreVisible) {
    SmeltingGame game;
    game.setOffers(Card::MA_CHAO, 13500000, 0);
    game.openTab(SHOP);
    // Bounds in stage coordinates make the two prices comparable, whatever containers they lie in.
    // The eight digits must end more than 104 units before the second price begins.
    EXPECT_LT(game.find<Container>("price0")->childAt(0)->boundsIn(game.stage()).right(),
              game.find("price1")->boundsIn(game.stage()).x - 104);
}

TEST(BackRoom, TheResultOfAGameDoesNotCoverAnotherWindow) {
    SmeltingGame game;
    game.setOffers(Card::MA_CHAO, 45, 1);
    game.openTab(SHOP);
    game.playForFirstCard(1, 0);
    // Another window opens while the result is still to come. The first test allows the duel 2.2
    // seconds, so the 5 seconds here leave enough time for the result to appear.
    game.openFeature("setting");
    game.passSeconds(5);
    EXPECT_TRUE(game.isUncovered()) << "the result must not cover another window";
}

TEST(BackRoom, TheServerTakesThePriceForTheResultAndATrickAlwaysWins) {
    SmeltingGame game;
    auto& shop = AlchemyModel::pageModel<SmeltingModel>();
    // Sends the request through the model, without opening a tab, and leaves the server's own
    // handler in place, so the server decides the result. Renewing the offers makes each game one
    // for the same card at 101.
    const auto play = [&](int useTrick) {
        game.setOffers(Card::MA_CHAO, 101, 1);
        shop.request("meltingCard", {{"position", 0}, {"is_full", useTrick}});
        game.waitForServer();
        return shop.fingerGuessData["flag"].toInt();
    };
    // The scroll is used up and brings a win, flag 0, at half of 101 rounded up: 1000 - 51 = 949.
    game.player().addItem(Item::TRICK_SCROLL, 1);
    EXPECT_EQ(play(1), 0);
    EXPECT_EQ(game.player().number("gold"), 949);
    EXPECT_EQ(Bag(game.player()).count(Item::TRICK_SCROLL), 0);
    for (int round = 0; round < 5; ++round) {
        // Declarators are initialized from left to right, so the gold and the cards are read
        // before play() changes them.
        const int gold = game.player().number("gold"), cards = game.player().cardCount(Card::MA_CHAO),
                  flag = play(0);
        // The result isn't known in advance, so the expectation follows the flag: a tie costs 101,
        // a win or a loss 51, and just the loser goes without the card.
        EXPECT_EQ(gold - game.player().number("gold"), flag == 1 ? 101 : 51);
        EXPECT_EQ(game.player().cardCount(Card::MA_CHAO) - cards, flag == 2 ? 0 : 1);
    }
}

TEST(BackRoom, RefreshesRunOutAndTheClientWaitsBetweenItsRequests) {
    SmeltingGame game;
    game.setOffers(Card::MA_CHAO, 45, 1);
    game.openTab(SHOP);
    game.tap("btnRefresh");
    EXPECT_TRUE(game.waitForText("目前神秘商店中有高品质卡牌"));
    game.tapAndWait("取消");
    EXPECT_EQ(game.requestCount(SmeltingCmd::MELTING_FLASH), 0);
    EXPECT_TRUE(game.isButtonEnabled("btnRefresh"));
    const auto shopReply = [](int refreshesLeft, int seconds) {
        return localserver::successReply(
            {{"meltingCardInfo",
              {{"list", Value::array()}, {"etime", seconds}, {"count_time", refreshesLeft}}}});
    };
    game.server().on.replace(SmeltingCmd::MELTING_FLASH, [&] { return shopReply(0, 5); });
    AlchemyModel::pageModel<SmeltingModel>().request("meltingFlash");
    game.waitForServer();
    EXPECT_TRUE(game.isReadable("0 / 12") && game.isReadable("恢复次数"));
    EXPECT_FALSE(game.isButtonEnabled("btnRefresh"));
    const int requestsBefore = game.requestCount(SmeltingCmd::OPEN_MELTING_LIST);
    game.server().on.replace(SmeltingCmd::OPEN_MELTING_LIST,
                             [] { return localserver::refusalReply("歇业"); });
    // The countdown of 5 seconds ends within these 20, and the client asks for the list once. The
    // answer is a refusal, which must not make it ask again at once: the next 31 seconds may bring
    // just one more request.
    game.step(20);
    EXPECT_EQ(game.requestCount(SmeltingCmd::OPEN_MELTING_LIST) - requestsBefore, 1);
    game.step(31);
    EXPECT_EQ(game.requestCount(SmeltingCmd::OPEN_MELTING_LIST) - requestsBefore, 2);
}

TEST(BackRoom, ADoubleTapPaysForOnlyOneNewRowOfCards) {
    SmeltingGame game;
    // Offer only common cards. For better ones, the client would ask for confirmation first.
    game.changeReplies(SmeltingCmd::MELTING_FORCE_REFLASH, [card = 0](Value& shop) mutable {
        // The counter lives in the lambda and goes on from one reply to the next. `1 + ++card % 7`
        // gives 2 for the first offer, 7 for the sixth and 1 for the seventh, and so stays within
        // 1 to 7.
        for (Value offer : shop["meltingCardInfo"]["list"])
            offer.set("cid", 1 + ++card % 7);
    });
    game.setOffers(1, 45, 1);
    game.openTab(SHOP);
    int expectedRequests = 0;
    // The delays lie below and above the 0.2 seconds between the two taps, so the second tap is
    // tried with quick and with slow replies. Either way the count may rise by one per round.
    for (const double replySeconds : {0.0, 0.1, 0.6}) {
        game.server().switches.delaySeconds = replySeconds;
        game.server().switches.nextFault = localserver::RequestFault::Late;
        game.tap("btnForce");
        game.step(0.2);
        game.tapImmediately("btnForce");
        game.step(1);
        EXPECT_EQ(game.requestCount(SmeltingCmd::MELTING_FORCE_REFLASH), ++expectedRequests) << replySeconds;
    }
}

TEST(BackRoom, MissingMaterialsCanBePaidForWithGold) {
    SmeltingGame game(1136);
    // The player lacks 849 dust and 6 crystals, which cost 103 gold together, so 150 - 103 = 47
    // must remain.
    game.player().set("gold", 150);
    game.changeReplies(SmeltingCmd::SPECIAL_MELTING_LIST,
                       [](Value& reply) { reply["actionResult"].set("gold", 103); });
    game.player().addItem(Item::SOUL_DUST, 3000);
    game.player().addItem(Item::SOUL_CRYSTAL, 80);
    game.openTab(ON_DEMAND);
    auto& cardList = *game.find<List>("smeltable");
    game.drag(game.showCard(cardList, 4), CARD_SLOT_POSITION);
    game.step(0.5);
    game.save("smelting-on-demand");
    EXPECT_TRUE(game.isReadable("3000/3849") && game.isReadable("80/86"));
    EXPECT_FALSE(game.isButtonEnabled("btnSmelt"));
    game.tap("fillUp");
    game.tap("btnSmelt");
    EXPECT_TRUE(game.waitForText("需要消耗103元宝"));
    // The server takes the gold before it replies.
    game.server().switches.nextFault = localserver::RequestFault::Late;
    game.tapAndWait("确 定");
    game.step(0.6);
    game.save("smelted");
    game.tapAndWait({20, 320});
    EXPECT_TRUE(game.waitForText("获得卡牌"));
    EXPECT_EQ(game.player().number("gold"), 47);
    EXPECT_EQ(game.player().cardCount(atGrade(Card::SHU_SPEARMAN, 4)), 1);
    EXPECT_EQ(Bag(game.player()).count(Item::SOUL_DUST), 0);
}

TEST(BackRoom, AVipNeedsFewerMaterials) {
    SmeltingGame game;
    game.player().set("vip_lv", 8);
    const int savedPercent = localserver::privilege(game.player(), &VipData::synthetize);
    // Without a saving, the numbers below would prove nothing about the privilege, so the test
    // stops here.
    ASSERT_GT(savedPercent, 0);
    // Integer division rounds down: a saving of 10 percent, for example, would give 346410 / 100 =
    // 3464. The stock is 20 short of the result, which costs 2 gold, while 86 crystals are enough
    // even without a saving.
    const int neededDust = 3849 * (100 - savedPercent) / 100;
    game.player().addItem(Item::SOUL_DUST, neededDust - 20);
    game.player().addItem(Item::SOUL_CRYSTAL, 86);
    game.openTab(ON_DEMAND);
    game.drag(game.showCard(*game.find<List>("smeltable"), 4), CARD_SLOT_POSITION);
    game.step(0.5);
    EXPECT_TRUE(game.isReadable("/" + std::to_string(neededDust)));
    game.tap("fillUp");
    game.tap("btnSmelt");
    EXPECT_TRUE(game.waitForText("需要消耗2元宝"));
    game.tapAndWait("确 定");
    game.step(0.6);
    game.save("smelted");
    game.tapAndWait({20, 320});
    EXPECT_TRUE(game.waitForText("获得卡牌"));
    EXPECT_EQ(game.player().number("gold"), 998);
}

TEST(BackRoom, AHeroIsAwakenedAndRestored) {
    SmeltingGame game;
    game.player().addCard(Card::ZHAO_YUN, 1);
    game.player().addCard(Card::GOLD_TOKEN, 5);
    // The awakening takes 5 gold tokens and 3 jade tokens. With 2 the button stays disabled, and
    // the one added later completes the set.
    game.player().addCard(Card::JADE_TOKEN, 2);
    game.player().addCard(atGrade(Card::DEMON_MA_CHAO, 5), 1);
    game.player().addCard(Card::GUAN_YU, 1);
    game.openTab(AWAKEN);
    game.dragToCardSlot(Card::ZHAO_YUN);
    game.save("awaken-short");
    EXPECT_FALSE(game.isButtonEnabled("wakingButton"));
    game.player().addCard(Card::JADE_TOKEN, 1);
    game.waitForServer();
    // Empties the slot first, because a card dragged onto an occupied slot doesn't replace the one
    // in it, as the check with the second hero shows.
    game.tap("wakingMain");
    game.dragToCardSlot(Card::ZHAO_YUN);
    EXPECT_TRUE(game.isReadable("荣誉"));
    EXPECT_TRUE(game.isButtonEnabled("wakingButton"));
    const int previewRequests = game.requestCount(CardSetCmd::GET_AWAKEN);
    game.dragToCardSlot(Card::GUAN_YU);
    EXPECT_EQ(game.requestCount(CardSetCmd::GET_AWAKEN), previewRequests)
        << "a second card must not replace the card in the slot";
    game.step(1);
    game.save("awaken-ready");

    auto& protection = *ModuleManager::model<CardProtectModel>();
    // A protected card must stop the awakening before any token is spent. The protection is lifted
    // again by removing entry 0, the one just added, so that the next attempt can succeed.
    protection.addCardToKit(protection.getPickItemDataByID(Card::GOLD_TOKEN));
    game.tap("wakingButton");
    EXPECT_TRUE(game.waitForText("该卡已被保护"));
    EXPECT_EQ(game.player().cardCount(Card::GOLD_TOKEN), 5) << "the player has protected these cards";
    protection.removeCardFromKit(protection.kitCardCollection->at<CardItemData>(0));
    game.step(2.5);
    game.tapAndWait("wakingButton");
    game.step(0.6);
    game.save("awaken-done");
    EXPECT_EQ(game.player().cardCount(Card::AWAKENED_ZHAO_YUN), 1);
    EXPECT_EQ(game.player().cardCount(Card::ZHAO_YUN) + game.player().cardCount(Card::GOLD_TOKEN) +
                  game.player().cardCount(Card::JADE_TOKEN),
              0);
    game.tapAndWait({20, 320});

    game.tapAndWait("复原");
    const auto& offeredCards = game.find<List>("cardTiles")->dataProvider()->items();
    ASSERT_EQ(offeredCards.size(), 1u) << "a demon can't be restored, so he must not be offered";
    EXPECT_EQ(offeredCards[0]["id"].toInt(), Card::AWAKENED_ZHAO_YUN);
    game.dragToCardSlot(Card::AWAKENED_ZHAO_YUN);
    EXPECT_TRUE(game.isReadable("还原需要"));
    game.save("restore-ready");
    game.tapAndWait("wakingButton");
    EXPECT_EQ(game.player().cardCount(Card::ZHAO_YUN), 1);
    EXPECT_EQ(game.player().number("gold"), 950);
}
