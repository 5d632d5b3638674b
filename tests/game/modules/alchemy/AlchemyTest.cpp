// Tests of the alchemy window with a local server.
#include "engine/core/Event.h"
#include "engine/core/RandomGenerator.h"
#include "engine/text/Characters.h"
#include "game/FeatureGame.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/AlchemyView.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/modules/alchemy/decompose/DecomposeView.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"
#include "game/modules/alchemy/evolution/EvolutionView.h"
#include "game/modules/alchemy/lock/LockView.h"
#include "game/modules/alchemy/protect/CardProtectModel.h"
#include "game/modules/alchemy/protect/CardProtectView.h"
#include "game/modules/scene/SceneModel.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/SettingData.h"
#include "localserver/player/Decks.h"

using namespace game;
using namespace game::alchemy;
using Cmd = CardSetCmd;
using localserver::RequestFault;

namespace {

// Ids of cards that the tests give to the player. The server has made his first deck before that, so the deck
// contains none of these cards.
constexpr Card::Id RATTAN_2 = atGrade(Card::RATTAN_SOLDIER, 2), RARE_SPELL = Card::CAVALRY_RAID;
// A stage position in the left panel, where a dragged card is dropped both to upgrade it and to
// protect it.
constexpr Point LEFT_PANEL{240, 300};

// Starts a game with a local server, gives the player cards and experience, and opens the alchemy
// window at one tab. The tests act through taps, drags and model calls. They then compare the
// server's records, reached through player() and pool(), with the client's models.
class AlchemyGame : public FeatureGame {
public:
    using CardCounts = std::initializer_list<std::pair<int, int>>;

    // `cards` holds pairs of a card id and a number of copies. Tab 0 decomposes chosen cards, tab
    // 1 upgrades a card and tab 2 decomposes many cards at once.
    explicit AlchemyGame(CardCounts cards = {}, int tab = 0, int poolExp = 0, int width = 960)
        : FeatureGame(width, 640) {
        enter();
        waitForServer();
        // Written straight into the server's record, so it must happen before the window opens and
        // loads the number.
        player().own("alchemy").set("pool", poolExp);
        for (const auto& [card, copies] : cards)
            addCards(card, copies);
        ModuleManager::openByName("alchemy");
        ModuleManager::tell("alchemy", "showTab", tab);
        waitForServer();
        step(0.3);
    }

    int pool() { return player().own("alchemy")["pool"].toInt(); }
    AlchemyView& window() { return *ModuleManager::view<AlchemyView>(); }
    DecomposeModel& decomposeModel() { return AlchemyModel::pageModel<DecomposeModel>(); }
    EvolutionModel& evolutionModel() { return AlchemyModel::pageModel<EvolutionModel>(); }
    List& decomposeList() { return *find<DecomposeWin>("decomposeWin")->cardPanel->list(); }
    List& upgradeList() { return *find<EvolutionWin>("evolutionWin")->cardPanel->list(); }
    // The lock page is the last of the window's views. The cast to a reference throws if that
    // order changes, so a wrong view cannot go unnoticed.
    LockView& lockView() { return dynamic_cast<LockView&>(*window().views.back()); }
    bool isButtonEnabled(const char* button) { return find<CustomButton>(button)->isEnabled(); }
    int firstCardOfDeck() { return localserver::battleCardsInUse(player()).front(); }

    // A negative number takes copies away. The wait lets the client learn the new number before
    // the test goes on.
    void addCards(int card, int copies) {
        player().addCard(card, copies);
        waitForServer();
    }
    /// Returns whether a toast with this text appears, and waits until it has disappeared.
    bool readsToast(std::string_view toastText) {
        // Waiting for the end keeps a later check from finding the same toast again. A text that
        // stays on the screen therefore gives false.
        return waitForText(toastText) && waitUntil([&] { return !isReadable(toastText); });
    }
    ListCell* tile(List& list, int card) {
        return FeatureGame::showCard(list, card, list.height() > 400 ? 9 : 6);
    }
    void tapToDecompose(int card) { tap(tile(decomposeList(), card)); }
    // Waits because choosing a card that can be upgraded makes the client ask the server for its
    // progress.
    void dragToUpgrade(int card) {
        drag(tile(upgradeList(), card), LEFT_PANEL);
        waitForServer();
    }
    /// Returns the protected cards with their grades and numbers of copies, such as "关羽1×1 关羽2×1 ". Leaves out cards
    /// that are not marked as locked.
    std::string protectedCards() {
        std::string cards;
        for (const auto& card : ModuleManager::model<CardProtectModel>()->kitCardCollection->items())
            if (card["isLock"].toBool())
                cards += card["name"].toText() + card["grade"].toText() + "×" + card["num"].toText() + " ";
        return cards;
    }
    /// Returns a counter that counts this event of `source` from now on.
    std::shared_ptr<int> countEvents(Object& source, std::string_view event) {
        // The handler shares ownership of the counter, so the number stays valid even if `source`
        // raises the event after the test has dropped its pointer.
        const auto eventCount = std::make_shared<int>(0);
        source.on(event, &source, [eventCount] { ++*eventCount; });
        return eventCount;
    }
};

}  // namespace

// Follows one decomposition from the slots through the question and a late reply to the new pool,
// and checks that neither a repeated event nor empty slots cause another request.
TEST(Alchemy, CardsAreDecomposedOnceAndPreciousOnesOnlyAfterAQuestion) {
    AlchemyGame game({{RATTAN_2, 4}, {Card::MA_CHAO, 2}});
    const Rect first = game.decomposeList().cellAt(0)->boundsIn(*game.find("decomposeWin"));
    EXPECT_NEAR(first.x, 505, 1);
    EXPECT_EQ(first.y, 126);
    EXPECT_FALSE(game.isButtonEnabled("btnDecompose"));
    const auto effectsCompleted = game.countEvents(*game.find("decomposeView"), "DecomposeEffectComplete");

    // The second tap on the same kind raises the number in its slot instead of filling another:
    // the request below lists two soldiers and one Ma Chao.
    for (const int card : {RATTAN_2, Card::MA_CHAO, RATTAN_2})
        game.tapToDecompose(card);
    const int exp = 2 * decomposeExpOf(RATTAN_2) + decomposeExpOf(Card::MA_CHAO);
    EXPECT_TRUE(game.waitForText("本次分解可得经验：+" + std::to_string(exp)));
    game.save("alchemy-decompose");
    game.tap("btnDecompose");
    EXPECT_TRUE(game.waitForText("珍贵卡牌"));
    game.save("alchemy-question");
    game.tapAndWait("cancel");
    EXPECT_EQ(game.requestCount(Cmd::CARD_EXP_DISPEL), 0);

    game.tap("btnDecompose");
    // Set after the question has opened, so that the delay hits the request which "confirm" sends.
    game.server().switches.nextFault = RequestFault::Late;
    game.tap("confirm");
    // Raises the button's event again while the reply is still on its way. The client must ignore
    // it, which the count of one request below proves.
    game.find("decomposeCardsCanvas")->bubble("clickCardExpDecompose");
    EXPECT_TRUE(game.waitUntil([&] { return game.decomposeModel().countFillExp() == 0; }));
    game.step(0.35);
    game.save("alchemy-dissolving");
    EXPECT_TRUE(game.readsToast("恭喜你获得 " + std::to_string(exp) + " 卡牌经验"));
    EXPECT_EQ(game.requestCount(Cmd::CARD_EXP_DISPEL), 1);
    EXPECT_EQ(game.server().lastRequest(Cmd::CARD_EXP_DISPEL)["card_str"].toText(),
              std::to_string(RATTAN_2) + ",2|" + std::to_string(Card::MA_CHAO) + ",1");
    // Two of the four copies went into the slot, so two remain.
    EXPECT_EQ(game.decomposeModel().getPickItemDataByID(RATTAN_2)->num, 2);
    // The pool began at 0, so the server's pool and the client's copy of it must both equal the
    // gain.
    EXPECT_EQ(game.pool(), exp);
    EXPECT_EQ(DecomposeModel::nowEvoExp, exp);
    EXPECT_EQ(*effectsCompleted, 1);

    game.find("decomposeCardsCanvas")->bubble("clickCardExpDecompose");
    game.waitForServer();
    EXPECT_EQ(game.requestCount(Cmd::CARD_EXP_DISPEL), 1) << "empty slots must not cause a request";

    // Changes lv in the client's record alone. The question must then appear for this card without
    // a Ma Chao beside it.
    game.decomposeModel().getPickItemDataByID(RATTAN_2)->lv = 6;
    game.tapToDecompose(RATTAN_2);
    game.tap("btnDecompose");
    EXPECT_TRUE(game.waitForText("珍贵卡牌"));
}

TEST(Alchemy, CardsOfTheDeckAreNotDecomposedAndLostCardsLeaveTheSlots) {
    AlchemyGame game({{RATTAN_2, 4}});
    const int deckCard = game.firstCardOfDeck();
    game.addCards(deckCard, 2);
    game.addCards(Card::COPPER_TOKEN, 1);
    // The deck keeps two copies of a card with lv 1 or 2, and one copy of a higher one. With four
    // copies of a card with lv 1, for example, 4 - 2 = 2 can be decomposed.
    const int spareCopies =
        game.player().cardCount(deckCard) - (DataManager::getCardByID(deckCard)->lv <= 2 ? 2 : 1);
    // Taps once more than there are spare copies, so that the last tap is refused. With two spare
    // copies that makes three taps.
    for (int copy = 0; copy <= spareCopies; ++copy)
        game.tapToDecompose(deckCard);
    EXPECT_TRUE(game.readsToast("当前卡组卡牌不足"));
    // The refused tap must leave the slot with exactly the spare copies.
    EXPECT_EQ(game.decomposeModel().getMateralString(),
              std::to_string(deckCard) + "," + std::to_string(spareCopies));
    // Takes the deck's card out of its slot, since the check after the batch expects rattan
    // soldiers alone.
    game.tap(game.find<DecomposeCardsCanvas>("decomposeCardsCanvas")->lstCards->cellAt(0));
    game.tapToDecompose(Card::COPPER_TOKEN);
    EXPECT_TRUE(game.readsToast("材料卡无法进行分解"));

    // From here one tap puts in all copies of a card. A card of the deck is refused as a whole,
    // even if it has spare copies.
    game.tap("batch");
    game.tapToDecompose(deckCard);
    EXPECT_TRUE(game.readsToast("不能批量放置"));
    game.tapToDecompose(RATTAN_2);
    EXPECT_EQ(game.decomposeModel().getMateralString(), std::to_string(RATTAN_2) + ",4");
    // All four copies are in the slot, so the tile in the list has none left to offer.
    EXPECT_FALSE(game.decomposeModel().getPickItemDataByID(RATTAN_2)->enabled);

    game.server().switches.nextRefusal = "炉火已熄";
    game.tap("btnDecompose");
    EXPECT_TRUE(game.readsToast("炉火已熄"));
    // The refusal has left the cards in the slots. When the player loses a copy by other means,
    // the slot must shrink with it, from 4 to 3.
    game.addCards(RATTAN_2, -1);
    EXPECT_EQ(game.decomposeModel().getMateralString(), std::to_string(RATTAN_2) + ",3");
    // With the last copy gone the slot must vanish, and the button has nothing left to act on.
    game.addCards(RATTAN_2, -3);
    EXPECT_EQ(game.decomposeModel().getMateralString(), "");
    EXPECT_FALSE(game.isButtonEnabled("btnDecompose"));
}

TEST(Alchemy, TheGuidePointsAtACardThatCanBeDecomposed) {
    AlchemyGame game({{RATTAN_2, 1}});
    // An empty refusal key means that the card may be decomposed. An empty list gives no card and
    // counts as a failure.
    const auto canDecomposeFirst = [&] {
        const auto card = game.decomposeModel().pickCardCollection->at<CardItemData>(0);
        return card && game.decomposeModel().refusalKeyFor(*card, false).empty();
    };
    const int deckCard = game.firstCardOfDeck();
    // Leaves the player exactly one copy: with two, for example, this adds 1 - 2 = -1. The deck
    // needs that copy, so the first card of the list cannot be decomposed.
    game.addCards(deckCard, 1 - game.player().cardCount(deckCard));
    EXPECT_FALSE(canDecomposeFirst());
    // After this message the list must begin with a card that can be decomposed, so that a guide
    // pointing at the first tile does not lead to a refusal.
    ModuleManager::tell("alchemy", "resetPick", 1);
    EXPECT_TRUE(canDecomposeFirst());
}

TEST(Alchemy, AnotherTabEmptiesTheSixSlotsAndALockedTabOpensTheFirst) {
    // Seven kinds of cards for six slots, so the tap on card 8 must be refused and the first six
    // must stay.
    AlchemyGame game({{2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, 1}, {7, 1}, {8, 1}}, 0, 0, 1136);
    for (int card = 2; card <= 8; ++card)
        game.tapToDecompose(card);
    EXPECT_TRUE(game.readsToast("最多同时放入6种卡牌，请先分解或取出"));
    EXPECT_EQ(game.decomposeModel().getMateralString(), "2,1|3,1|4,1|5,1|6,1|7,1");
    game.save("alchemy-full-wide");
    game.tapAndWait("升级");
    // Leaving the tab hands the cards back: the slots are empty and the tiles can be used again.
    EXPECT_EQ(game.decomposeModel().getMateralString(), "");
    EXPECT_TRUE(game.decomposeModel().getPickItemDataByID(2)->enabled);
    // This tab needs level 43. The window must fall back to the first tab and not stay on the
    // upgrade tab that was open before.
    game.tap("武将魔化");
    EXPECT_TRUE(game.readsToast("该功能达43级后开放"));
    EXPECT_EQ(game.window().lastSelectedIndex(), 0);

    CardPickers& pickers = *game.find<DecomposeWin>("decomposeWin")->cardPanel->pickers();
    // Sets a filter that shows spells, so that the reset below has something to undo.
    pickers.select(0, CardPickers::Kind::Spells);
    EXPECT_EQ(pickers.filter().career, CardFilter::ALL_SPELLS);
    ModuleManager::tell("alchemy", "resetPick", 1);
    // An empty list would let the loop below pass without checking a single card.
    ASSERT_FALSE(game.decomposeList().dataProvider()->isEmpty());
    for (const Value& card : game.decomposeList().dataProvider()->items())
        EXPECT_TRUE(card["lv"].toInt() == 1 && !card["isSkill"].toBool());
}

TEST(Alchemy, FiveHundredCardsAreDecomposedAtOnceAndTheListsChangeOnce) {
    AlchemyGame game({{Card::SHU_SPEARMAN, 250},
                      {Card::RATTAN_SOLDIER, 250},
                      {Card::CROSSBOWMAN, 5},
                      {RATTAN_2, 9},
                      {Card::MA_CHAO, 3}},
                     2, 1200, 1136);
    // The chosen way keeps two copies of each kind. The player ends with two of each, so just the
    // 250 copies given here count.
    const int gain = 250 * (decomposeExpOf(Card::SHU_SPEARMAN) + decomposeExpOf(Card::RATTAN_SOLDIER));
    // `entry` is a copy, but it refers to the server's own record, so set() changes what the
    // player owns. Crossbowmen become locked and all other cards unlocked.
    for (Value entry : localserver::ownedCards(game.player()))
        entry.set("locked", entry["cid"].toInt() == Card::CROSSBOWMAN ? 1 : 0);
    // The locks were changed behind the client's back, so it has to load its cards again to see
    // them.
    CardModel::instance().request("initCard");
    game.tap("确认分解");
    EXPECT_TRUE(game.readsToast("请先选择一种分解方式"));
    game.tap("蓝紫橙保一分解");
    // The second choice must replace the first. If both counted, the gain shown below would
    // include spare copies of Ma Chao.
    game.tap("白绿保二分解");
    EXPECT_TRUE(game.waitForText("可得经验：" + std::to_string(gain)));
    game.save("alchemy-fast");

    // The counters start after all loading is done, so they see the effects of the decomposition
    // alone.
    const auto cardUpdates = game.countEvents(CardModel::instance(), "UpdateCard");
    const auto listChanges = game.countEvents(*game.decomposeModel().pickCardCollection, "change");
    game.tap("确认分解");
    EXPECT_TRUE(game.readsToast("恭喜你获得 " + std::to_string(gain)));
    EXPECT_EQ(*cardUpdates, 1);
    // Five hundred cards of two kinds must cause one change of the list, not one for each card or
    // kind.
    EXPECT_EQ(*listChanges, 1);
    EXPECT_EQ(game.pool(), 1200 + gain);
    EXPECT_EQ(DecomposeModel::nowEvoExp, 1200 + gain);
    // The locked crossbowmen all remain, although seven is more than the two copies that this way
    // keeps. The soldiers of grade 2 and Ma Chao do not belong to the chosen way.
    for (const auto& [card, copiesLeft] : {std::pair(Card::SHU_SPEARMAN, 2),
                                           {Card::RATTAN_SOLDIER, 2},
                                           {Card::CROSSBOWMAN, 7},
                                           {RATTAN_2, 9},
                                           {Card::MA_CHAO, 3}})
        EXPECT_EQ(CardModel::instance().cardMap.at(card)->num, copiesLeft) << card;

    // The server sends the new numbers of cards only in its reply. When the reply is lost, the client must
    // load all cards again.
    game.tap("蓝紫橙保一分解");
    game.server().switches.nextFault = RequestFault::Lost;
    game.tap("确认分解");
    // The server has carried out the request although its reply is lost: of three Ma Chao one is
    // kept. The client can learn this just by loading its cards again.
    EXPECT_TRUE(game.waitUntil([] { return CardModel::instance().cardMap.at(Card::MA_CHAO)->num == 1; }));
    EXPECT_TRUE(game.isReadable("服务器没有回应"));
    game.waitForServer();
    EXPECT_EQ(DecomposeModel::nowEvoExp, game.pool());
}

// Both ways of fast decomposition keep one or two copies of other cards, but books must go down to
// the last copy.
TEST(Alchemy, TheLastBookOfWarIsDecomposedToo) {
    AlchemyGame game({{Card::BASIC_WAR_BOOK, 2}, {Card::ART_OF_WAR, 1}, {Card::MA_CHAO, 1}}, 2);
    // With so many cards, the client has to send more than one list.
    constexpr Card::Id HEROES[] = {Card::WEI_YAN,   Card::HUANG_ZHONG, Card::PANG_TONG, Card::JIANG_WEI,
                                   Card::ZHANG_FEI, Card::ZHAO_YUN,    Card::GUAN_YU};
    // Two copies of each hero leave one spare copy each, which makes the list of cards long.
    for (const int hero : HEROES)
        game.addCards(hero, 2);
    CardTip::show(DataManager::getCardByID(Card::ART_OF_WAR));
    game.step(0.5);
    EXPECT_TRUE(game.isReadable("一键分解可得10000点卡牌经验"));
    game.save("alchemy-book-tip");
    CardTip::close();
    game.step(0.5);
    for (const auto& [type, book, gain] : {std::tuple("白绿保二分解", Card::BASIC_WAR_BOOK, 200),
                                           {"蓝紫橙保一分解", Card::ART_OF_WAR, 10000}}) {
        game.tap(type);
        game.save("alchemy-book-" + std::to_string(book));
        const int oldPool = game.pool();
        game.tap("确认分解");
        EXPECT_TRUE(game.readsToast("恭喜你获得"));
        // Other spare cards can go in the same run, so the gain of the books is a lower limit and
        // not the exact sum.
        EXPECT_GE(game.pool(), oldPool + gain);
        // A card without copies must leave the client's map, not stay there with the number 0.
        EXPECT_FALSE(CardModel::instance().cardMap.contains(book));
    }
    // A single copy is not spare, so Ma Chao stays while each hero drops from two copies to one.
    EXPECT_EQ(game.player().cardCount(Card::MA_CHAO), 1);
    for (const int hero : HEROES)
        EXPECT_EQ(game.player().cardCount(hero), 1);

    // Two tokens would leave one to spare if they were treated like heroes. The request below must
    // name the extra Guan Yu and nothing else.
    game.addCards(Card::JADE_TOKEN, 2);
    game.addCards(Card::GUAN_YU, 1);
    // The ids of demons can follow those of the books.
    game.addCards(Card::ADVANCED_WAR_BOOK, 1);
    // Gives the client's record of this book the id of a demon. The client must not take it for a
    // book just because of the range of its id.
    game.decomposeModel().getPickItemDataByID(Card::ADVANCED_WAR_BOOK)->id = 20025;
    game.tap("蓝紫橙保一分解");
    game.tapAndWait("确认分解");
    EXPECT_EQ(game.server().lastRequest(Cmd::CARD_EXP_DISPEL)["card_str"].toText(),
              std::to_string(Card::GUAN_YU) + ",1")
        << "the server must not decide whether tokens are spare cards, and demons must stay";
}

// Takes one card through a refusal, a paid upgrade and the choice of its next grade. Of the 8000
// points 6400 are spent, which leaves 1600.
TEST(Alchemy, AnUpgradeIsPaidOnceAndOffersTheNextGrade) {
    AlchemyGame game({{Card::MA_CHAO, 1}}, 1, 8000);
    game.save("alchemy-upgrade-empty");
    const auto closedTips = game.countEvents(*game.find("evolutionWin"), "CloseEvolutionSucc");
    game.dragToUpgrade(Card::MA_CHAO);
    EXPECT_TRUE(game.waitForText("6400 / 6400"));
    // The player's one copy lies in the panel, so its tile must not offer it a second time.
    EXPECT_FALSE(game.evolutionModel().getPickItemDataByID(Card::MA_CHAO)->enabled);
    game.save("alchemy-upgrade");

    game.server().switches.nextRefusal = "炉火已熄";
    game.tap("btnEvolution");
    EXPECT_TRUE(game.readsToast("炉火已熄"));
    game.tap("btnEvolution");
    // A new card id in the model shows that the reply has arrived and the effects can start. The
    // frames below are timed from here.
    EXPECT_TRUE(game.waitUntil([&] { return game.evolutionModel().up_cid != 0; }));
    for (int frame = 0; frame < 3; ++frame) {
        game.step(0.13);
        game.save("alchemy-charge-" + std::to_string(frame));
        EXPECT_FALSE(game.isButtonEnabled("btnEvolution"));
        // Sends the event past the disabled button. The upgrade must not be paid again while its
        // effects are running.
        game.find("btnEvolution")->dispatch("triggered");
    }
    for (int frame = 0; frame < 3; ++frame) {
        game.step(0.2 + 0.2 * frame);
        game.save("alchemy-reveal-" + std::to_string(frame));
    }
    // The refused request and the successful one. The events sent during the effects add none.
    EXPECT_EQ(game.requestCount(Cmd::CARD_EVOLUTION), 2);
    EXPECT_EQ(game.pool(), 1600);
    EXPECT_EQ(game.player().cardCount(Card::MA_CHAO), 0);
    game.tapAndWait({20, 320});
    EXPECT_EQ(*closedTips, 1);
    // Closing the details puts the new grade into the panel, ready for the next upgrade.
    EXPECT_EQ(game.evolutionModel().mainCardItemData->id, atGrade(Card::MA_CHAO, 2));
    // The remaining points count towards the next grade: 1600 / 12800 = 12.5%.
    EXPECT_TRUE(game.waitForText("1600 / 12800") && game.waitForText("12.50%"));
    EXPECT_FALSE(game.isButtonEnabled("btnEvolution"));

    game.tapAndWait("shengjihou");
    game.tapAndWait({20, 320});
    EXPECT_EQ(*closedTips, 1) << "only the details of a newly upgraded card may raise this event";
    // Losing the chosen card must empty the panel, or the player could try to upgrade a card he no
    // longer owns.
    game.addCards(atGrade(Card::MA_CHAO, 2), -1);
    EXPECT_FALSE(game.evolutionModel().mainCardItemData);
    EXPECT_TRUE(game.isReadable("把要升级的卡牌拖到这里"));
}

// A critical upgrade gives the new card a head start, and the next upgrade must cost that much
// less.
TEST(Alchemy, ACriticalUpgradeBringsExperienceForTheNextGrade) {
    AlchemyGame game({{1, 1}}, 1, 1000);
    const auto upgrade = [&](bool isCritical) {
        // The server uses one random number for each upgrade. Find a seed that leads to the wanted result.
        unsigned seed = 0;
        // The start value differs from the wanted result, so the body runs at least once. The seed
        // is increased once more after the match: if seed 0 fits, the loop ends with 1.
        for (bool isRollCritical = !isCritical; isRollCritical != isCritical; ++seed) {
            engine::randomGenerator().seed(seed);
            // Must draw in the same way and with the same chance as the server, or the seed found
            // here would not lead to the wanted result there.
            isRollCritical = std::bernoulli_distribution(0.15)(engine::randomGenerator());
        }
        // Steps back to the seed that matched, and restores the random number which the trial has
        // used up.
        engine::randomGenerator().seed(seed - 1);
        game.evolutionModel().upgrade();
        game.waitForServer();
        game.step(2);
        CardTip::close();
        game.waitForServer();
    };
    game.dragToUpgrade(1);
    upgrade(true);
    // The upgrade costs 100 points, and the head start must not be taken from the pool.
    EXPECT_EQ(game.pool(), 1000 - 100);
    EXPECT_EQ(game.evolutionModel().evolutionInfo->exp, 100)
        << "the card must begin with half of the 200 points for the next grade";
    game.save("alchemy-head-start");
    upgrade(false);
    // The next grade needs 200 points, of which the card already has 100. The pool pays the other
    // 100 and falls from 900 to 800.
    EXPECT_EQ(game.pool(), 1000 - 100 - 100);
    // Without a critical result the card begins its new grade with nothing.
    EXPECT_EQ(game.evolutionModel().evolutionInfo->exp, 0);
}

TEST(Alchemy, HoldingACardShowsItsDetailsAndDoesNotPutItIntoASlot) {
    AlchemyGame game({{Card::MA_CHAO, 2}}, 0, 0, 1136);
    const Point tilePosition = game.tile(game.decomposeList(), Card::MA_CHAO)->toStage({50, 70});
    // Holds the touch for 0.8 seconds instead of tapping, long enough for the details to open.
    game.stage().touchBegan(7, tilePosition);
    game.step(0.8);
    EXPECT_TRUE(game.isReadable("能力"));
    game.save("alchemy-held");
    game.stage().touchEnded(7, tilePosition);
    game.step(0.3);
    EXPECT_FALSE(game.isReadable("能力"));
    // Lifting the finger must close the details and must not count as a tap on the tile.
    EXPECT_EQ(game.decomposeModel().getMateralString(), "");
}

TEST(Alchemy, TheFastDecomposePageShowsTheCurrentExperience) {
    AlchemyGame game({}, 2, 230);
    EXPECT_TRUE(game.isReadable("230"));
    game.tapAndWait(game.window().closeButton());
    // The pool changes while the window is closed. The page must load it again on opening and not
    // show the old 230.
    game.player().own("alchemy").set("pool", 460);
    ModuleManager::openByName("alchemy");
    ModuleManager::tell("alchemy", "showTab", 2);
    game.waitForServer();
    EXPECT_TRUE(game.isReadable("460"));
}

TEST(Alchemy, ACardStaysProtectedAfterAnUpgradeAndARestart) {
    AlchemyGame game({{Card::GUAN_YU, 2}}, 1, 100000);
    game.tapAndWait("protect");
    game.step(0.4);
    // Protects Guan Yu before the upgrade. One of his two copies then rises to grade 2 while the
    // other stays at grade 1.
    game.drag(game.tile(*ModuleManager::view<CardProtectView>()->pickCardList, Card::GUAN_YU), LEFT_PANEL);
    game.tapAndWait({860, 30});
    game.dragToUpgrade(Card::GUAN_YU);
    game.tap("btnEvolution");
    game.step(3);
    ASSERT_EQ(game.player().cardCount(atGrade(Card::GUAN_YU, 2)), 1);
    game.tapAndWait("protect");
    game.step(0.4);
    auto& protectedList = *ModuleManager::view<CardProtectView>()->kitCardList;
    // The new grade has another id, so it needs its own entry in the protected list, and the copy
    // left at grade 1 must keep its entry.
    EXPECT_EQ(game.protectedCards(), "关羽1×1 关羽2×1 ");
    EXPECT_NEAR(protectedList.cellAt(0)->toStage({}).x, 44, 1)
        << "the first protected card must be in the first slot";
    game.save("alchemy-protect-upgraded");
    // Discards what the running game has in memory, so the refusal below proves that the
    // protection was stored.
    game.restart();
    game.enter();
    game.waitForServer();
    ModuleManager::openByName("alchemy");
    game.waitForServer();
    game.tapToDecompose(atGrade(Card::GUAN_YU, 2));
    EXPECT_TRUE(game.readsToast("该卡已被保护"));
}

TEST(Alchemy, AnUpgradedCardStaysInTheDeck) {
    AlchemyGame game({}, 1, 100000);
    // The tests use the fact that the ids of a card's grades follow each other: deckCard + 1 is
    // the same card one grade higher.
    const int deckCard = game.firstCardOfDeck();
    const std::size_t deckSize = localserver::battleCardsInUse(game.player()).size();
    game.dragToUpgrade(deckCard);
    game.tap("btnEvolution");
    game.step(1);
    const auto deck = localserver::battleCardsInUse(game.player());
    // The new grade must take the place of one old copy. A changed size would mean that a card was
    // lost or added.
    EXPECT_EQ(deck.size(), deckSize);
    EXPECT_EQ(std::ranges::count(deck, deckCard + 1), 1);
    // The server's deck is right at this point. The deck editor and the list of cards must show
    // the same without being loaded by hand.
    EXPECT_TRUE(CardSetModel::instance().getKitItemDataByID(deckCard + 1));
    EXPECT_TRUE(game.evolutionModel().getPickItemDataByID(deckCard + 1)->isInKit);
}

TEST(Alchemy, SomeCardsCannotBeUpgradedAndAnEmptyReplyDisablesNoButton) {
    AlchemyGame game(
        {{atGrade(Card::SHU_SPEARMAN, 10), 1}, {Card::PALISADE, 1}, {atGrade(Card::SHU_SPEARMAN, 9), 1}}, 1,
        900);
    // Ids 10 and 9 are the spearman's grades 10 and 9 from the list above. Grade 10 is the
    // highest, so it has no next grade.
    game.dragToUpgrade(10);
    EXPECT_TRUE(game.readsToast("已达最高品质"));
    game.dragToUpgrade(Card::PALISADE);
    EXPECT_TRUE(game.readsToast("该卡牌不能升级"));
    // Both refusals must come from the client, before it asks the server for any progress.
    EXPECT_EQ(game.requestCount(Cmd::GET_CARD_EVOLUTION), 0);
    for (int attempt = 0; attempt < 2; ++attempt) {
        game.tapAndWait(game.tile(game.upgradeList(), 9));
        CardTip::close();
    }
    // Looking at the same card twice must report it to the server just once.
    EXPECT_EQ(game.requestCount(Cmd::SET_STATUS), 1);

    auto& protectModel = *ModuleManager::model<CardProtectModel>();
    protectModel.addCardToKit(protectModel.getPickItemDataByID(9));
    game.dragToUpgrade(9);
    // This reply succeeds but names no upgraded card. The client must neither select nor protect a
    // card that does not exist.
    game.server().on.replace(Cmd::CARD_EVOLUTION, [] { return localserver::successReply(); });
    game.tapAndWait("btnEvolution");
    EXPECT_EQ(protectModel.kitCardCollection->size(), 1) << "without a new card, no other card is protected";
    // One request came from choosing the card, the other after the empty reply, when the client
    // loads the progress again.
    EXPECT_EQ(game.requestCount(Cmd::GET_CARD_EVOLUTION), 2);
    EXPECT_TRUE(game.isButtonEnabled("btnEvolution"));
    // A tap on the card in the panel takes it out, which disables the button and frees its tile.
    game.tapAndWait("dangqian");
    EXPECT_FALSE(game.isButtonEnabled("btnEvolution"));
    EXPECT_TRUE(game.evolutionModel().getPickItemDataByID(9)->enabled);
}

TEST(Alchemy, TheExperienceBarIsCorrectAndAnEffectWithoutFramesEnds) {
    AlchemyGame game({}, 1);
    auto& panel = *game.find<EvolutionMainCardCanvas>("evolutionMainCardCanvas");
    // Each card already has 30 points, and the pool is added up to the maximum: 30 + 50 gives 80
    // of 100, while 30 + 70 fills the bar. With a maximum of 0 there is no progress to divide by,
    // so no numbers may appear and the button stays disabled.
    const struct {
        int maxExp, pool;
        const char *percent, *expText;
        bool canUpgrade;
    } cases[] = {{100, 50, "80.00%", "80 / 100", false},
                 {100, 70, "100.00%", "100 / 100", true},
                 {90, 0, "33.33%", "30 / 90", false},
                 {0, 500, "%", " / ", false}};
    for (const auto& testCase : cases) {
        const auto record = make<EvolutionInfoVO>();
        record->exp = 30;
        record->max_exp = testCase.maxExp;
        panel.showExp(record.get(), testCase.pool);
        game.step();
        EXPECT_EQ(game.isReadable(testCase.percent) && game.isReadable(testCase.expText), testCase.maxExp > 0)
            << testCase.expText;
        EXPECT_EQ(game.isButtonEnabled("btnEvolution"), testCase.canUpgrade) << testCase.expText;
    }

    // Makes the inherited effect callable from the test.
    struct ViewWithoutFrames : SubModuleView {
        using SubModuleView::playDecompose;
    };
    const auto page = make<ViewWithoutFrames>();
    const auto effectsCompleted = game.countEvents(*page, "DecomposeEffectComplete");
    // Without frames there is no animation whose end could raise the event. It must come within
    // the call, or whoever waits for it would hang.
    page->playDecompose(7, 99, 20);
    EXPECT_EQ(*effectsCompleted, 1);
}

TEST(Alchemy, ALockAppliesToTheChosenCardAndKeepsItOutOfTheSlots) {
    AlchemyGame game({{Card::MA_CHAO, 2}, {Card::GUAN_YU, 2}}, 0, 0, 1136);
    game.tapToDecompose(Card::MA_CHAO);
    game.tapAndWait("lock");
    // Opening the lock page must empty the slots, or a card could be locked while it is waiting to
    // be decomposed.
    EXPECT_EQ(game.decomposeModel().getMateralString(), "");
    LockCardCanvas& cards = *game.lockView().lockCardCanvas;
    game.tap(game.tile(*cards.list(), Card::MA_CHAO));
    game.server().switches.nextFault = RequestFault::Late;
    game.tap("btnLock");
    // Chooses another card while the reply is still missing. The lock must hit the card that was
    // chosen when the button was tapped, although the page now shows Guan Yu.
    cards.dispatch("pushCard", game.tile(*cards.list(), Card::GUAN_YU)->data());
    EXPECT_TRUE(game.waitForText("成功锁定卡片"));
    game.step(2.5);
    game.save("alchemy-lock");
    EXPECT_TRUE(CardModel::instance().cardMap.at(Card::MA_CHAO)->isLock);
    EXPECT_FALSE(CardModel::instance().cardMap.at(Card::GUAN_YU)->isLock);
    EXPECT_EQ(game.lockView().lockCanvas->cardItem->data()["id"].toInt(), Card::GUAN_YU);
    game.tapAndWait(game.lockView().closeButton());
    game.tapToDecompose(Card::MA_CHAO);
    EXPECT_TRUE(game.readsToast("此卡牌已经锁定"));

    // The server must refuse wrong requests, even if our client would never send them.
    const std::string maChao = std::to_string(Card::MA_CHAO), guanYu = std::to_string(Card::GUAN_YU);
    // A locked card, more copies than owned, two entries that are valid alone but ask for four of
    // two copies, a negative number, a valid entry beside a card not given here, and an empty
    // list.
    for (const std::string& cards : {maChao + ",1", guanYu + ",3", guanYu + ",2|" + guanYu + ",2",
                                     guanYu + ",-1", guanYu + ",1|5,1", std::string()}) {
        game.decomposeModel().request("cardExpDispel", {{"card_str", cards}});
        game.waitForServer();
        // A list with one wrong entry must fail as a whole, so even its valid part brings no
        // points.
        EXPECT_EQ(game.pool(), 0) << cards;
    }
}

// The deck editor and the alchemy window share static flags. The test checks that these are
// cleared on every way out tried here, so that a later opening is not sent to the wrong page.
TEST(Alchemy, TheButtonInTheDeckEditorOpensTheLockPageFromAnyTab) {
    AlchemyGame game({}, 1);
    ModuleManager::tell("CardSet", "Open");
    game.waitForServer();
    game.tapAndWait("lock");
    ASSERT_TRUE(game.lockView().isOnStage());
    game.tapAndWait(game.lockView().closeButton());
    EXPECT_FALSE(CardSetModel::isLockView);
    // The window was set to the upgrade tab, but closing the lock page must lead back to the first
    // one.
    EXPECT_EQ(game.window().lastSelectedIndex(), 0);

    scene::SceneModel::isFT = true;
    game.tapAndWait(game.window().closeButton());
    EXPECT_FALSE(scene::SceneModel::isFT);
    // With this flag set, the window opens at the lock page. Closing everything at once, before
    // any reply can arrive, must still clear the flag.
    CardSetModel::isLockView = true;
    ModuleManager::openByName("alchemy");
    ModuleManager::closeAllModule();
    EXPECT_FALSE(game.lockView().isOnStage() || CardSetModel::isLockView);
}

TEST(Alchemy, ProtectedCardsAreChosenByDraggingAndCannotBeDecomposed) {
    AlchemyGame game({{Card::MA_CHAO, 2}, {Card::GUAN_YU, 2}, {Card::COPPER_TOKEN, 1}}, 1);
    // The server's list contains an id that the client cannot use. The order checked below shows
    // that 999 is dropped and Guan Yu stays first.
    game.player().push(Cmd::GET_LOCK_CARD, {{"str", std::to_string(Card::GUAN_YU) + ",999"}});
    // Puts a card into the panel before the protect window opens, to check afterwards that it is
    // still chosen.
    game.dragToUpgrade(Card::MA_CHAO);
    game.tapAndWait("protect");
    game.step(0.4);
    const CardProtectView& protectView = *ModuleManager::view<CardProtectView>();
    const auto protectedIds = [] {
        std::vector<int> ids;
        for (const std::string& id : split(ModuleManager::model<CardProtectModel>()->protectedIds(), ','))
            ids.push_back(Value(id).toInt());
        return ids;
    };
    // Ma Chao comes twice, so the last drag must be refused and add no second entry.
    for (const int card : {Card::MA_CHAO, Card::COPPER_TOKEN, Card::MA_CHAO})
        game.drag(game.tile(*protectView.pickCardList, card), LEFT_PANEL);
    EXPECT_TRUE(game.readsToast("该卡已被保护"));
    EXPECT_EQ(protectedIds(), (std::vector<int>{Card::GUAN_YU, Card::MA_CHAO, Card::COPPER_TOKEN}));
    game.save("alchemy-protect");
    // Dragging a card out of the protected list gives up its protection, and the others keep their
    // order.
    game.drag(game.tile(*protectView.kitCardList, Card::GUAN_YU), {700, 400});
    EXPECT_EQ(protectedIds(), (std::vector<int>{Card::MA_CHAO, Card::COPPER_TOKEN}));

    game.tapAndWait({860, 30});
    EXPECT_EQ(game.evolutionModel().mainCardItemData->id, Card::MA_CHAO);
    game.tapAndWait("分解卡牌");
    game.tapToDecompose(Card::MA_CHAO);
    EXPECT_TRUE(game.readsToast("该卡已被保护"));
    game.tapToDecompose(Card::GUAN_YU);
    // Guan Yu is no longer protected, so the same tap that fails for Ma Chao now fills a slot.
    EXPECT_EQ(game.decomposeModel().getMateralString(), std::to_string(Card::GUAN_YU) + ",1");

    game.tapAndWait("一键分解");
    // The first run uses up the spare copy of Guan Yu. The second finds nothing, because both
    // copies of Ma Chao are protected.
    for (const char* outcome : {"恭喜你获得", "没有可以分解的卡牌"}) {
        game.tap("蓝紫橙保一分解");
        game.tap("确认分解");
        EXPECT_TRUE(game.readsToast(outcome));
    }
    EXPECT_EQ(game.player().cardCount(Card::MA_CHAO), 2);
    EXPECT_EQ(game.player().cardCount(Card::GUAN_YU), 1);
    EXPECT_EQ(CardModel::instance().cardMap.at(Card::GUAN_YU)->num, 1);
    EXPECT_EQ(DecomposeModel::nowEvoExp, game.pool());
}

// The copies to keep must come from the deck used in battle, not from the deck that the player
// opened last in the editor.
TEST(Alchemy, CopiesInTheDeckInUseAreKeptWhicheverDeckWasEditedLast) {
    AlchemyGame game({{RARE_SPELL, 3}});
    ASSERT_EQ(DataManager::getCardByID(RARE_SPELL)->lv, 3);
    const Value defence = localserver::deckForPurpose(game.player(), "defence");
    localserver::fillDeck(game.player(), defence, {});
    // Two of the three copies belong to the deck in use and the defence deck is empty, so exactly
    // one copy is spare.
    localserver::fillDeck(game.player(), localserver::deckInUse(game.player()),
                          Value::array({Value::object({{"cid", RARE_SPELL}, {"num", 2}})}));
    ModuleManager::closeAllModule();
    // Makes the empty defence deck the last one edited. If the client counted its cards, all three
    // copies would seem spare.
    CardSetModel::instance().request("changeKit", {{"kid", defence["kid"]}});
    game.waitForServer();

    ModuleManager::openByName("alchemy");
    game.waitForServer();
    // Switches the list from soldiers to spells, where the tile of this card can be found.
    game.tapAndWait("士兵");
    game.tapAndWait("技能");
    // The first tap uses the spare copy and the second must be refused.
    for (int copy = 0; copy < 2; ++copy)
        game.tapToDecompose(RARE_SPELL);
    EXPECT_TRUE(game.isReadable("当前卡组卡牌不足"));
    EXPECT_EQ(game.decomposeModel().getMateralString(), std::to_string(RARE_SPELL) + ",1");
}

TEST(Alchemy, TheUpgradedCardIsSelectedAndACriticalUpgradeIsAnnounced) {
    AlchemyGame game({{Card::MA_CHAO, 1}}, 1, 80000, 1136);
    game.dragToUpgrade(Card::MA_CHAO);
    game.save("alchemy-upgrade-wide");
    int newCard = Card::MA_CHAO;
    // The new card must be chosen whether the reply arrives at once or late. The two rounds raise
    // Ma Chao to grade 2 and then to grade 3.
    for (const auto fault : {localserver::RequestFault::None, localserver::RequestFault::Late}) {
        game.server().switches.nextFault = fault;
        game.tap("btnEvolution");
        EXPECT_TRUE(game.waitForObject("biggerCard"));
        game.step(1.5);
        game.tapAndWait({20, 320});
        game.step(1);
        ASSERT_TRUE(game.evolutionModel().mainCardItemData);
        EXPECT_EQ(game.evolutionModel().mainCardItemData->id, ++newCard);
    }

    game.server().on.replace(Cmd::CARD_EVOLUTION, [] {
        // `flag` marks the upgrade as critical. The progress is empty, so the announcement must
        // not depend on it.
        return localserver::successReply(
            {{"evolutionInfoVO", Value::object()}, {"up_cid", atGrade(Card::MA_CHAO, 4)}, {"flag", 1}});
    });
    game.evolutionModel().upgrade();
    ASSERT_TRUE(game.waitForObject("crit-succ"));
    for (int frame = 0; frame < 3; ++frame) {
        game.step(0.17 + 0.1 * frame);
        game.save("alchemy-critical-" + std::to_string(frame));
    }
    game.step(1);
    // The announcement must remove itself from the stage without a tap.
    EXPECT_FALSE(game.stage().find("crit-succ"));

    // Some servers send no progress with a card of the highest grade.
    game.server().on.replace(Cmd::CARD_EVOLUTION, [=] {
        return localserver::successReply({{"up_cid", newCard + 1}});
    });
    // Chooses the card of grade 3 again, since the reply above has named grade 4. The wait lets
    // its own request for progress finish before the count below is taken.
    game.evolutionModel().choose(game.evolutionModel().getPickItemDataByID(newCard));
    game.waitForServer();
    const long requestsBefore = game.requestCount(Cmd::GET_CARD_EVOLUTION);
    game.evolutionModel().upgrade();
    game.waitForServer();
    // The reply names a new card, so missing progress must be accepted as it is. Asking for it
    // again could not help, as there may be none.
    EXPECT_EQ(game.requestCount(Cmd::GET_CARD_EVOLUTION), requestsBefore);
}
