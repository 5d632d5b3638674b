/*
 * Checks the client's card model against a simulated server: loading, pushed changes, reloading
 * after failures and the texts of the filters. The fixture writes what the module and the model
 * announce into one string, raisedEvents, which shows the events and their order. A test changes
 * the server's list or its next reply, triggers a load or a push, and compares the string and the
 * model's map. The last test plays failed loads through the whole game.
 */
#include "game/ConnectedTest.h"
#include "game/WholeGame.h"
#include "game/controls/cards/CardModel.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/card/CardModule.h"
#include "game/net/cmd/CardPushCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/support/GameScreen.h"

using namespace game;

namespace {

struct Cards : ConnectedTest {
    GameScreen screen;
    Ref<card::CardModule> module = make<card::CardModule>();
    CardModel* cardModel = nullptr;
    std::string raisedEvents;

    Cards() {
        screen.loadTables();
        module->initialize();
        cardModel = module->model<CardModel>();
        for (const char* type : {"InitCardComplete", "InitCardFailed"})
            module->on(type, owner.get(), [this, type] { raisedEvents += type; });
        cardModel->on("UpdateCard", owner.get(), [this](const Event& event) {
            raisedEvents += "(";
            for (const auto& card : event.data.records<CardItemData>())
                raisedEvents += " " + std::to_string(card->id) + "x" + std::to_string(card->num);
            raisedEvents += " )";
        });
    }
    ~Cards() override { module->dispose(); }

    std::string loadCards() {
        module->dispatch("InitCard");
        EXPECT_TRUE(waitUntil([&] { return !raisedEvents.empty(); }));
        // Hands over the events and empties the string in one step. Old events in it would end the
        // wait of the next load at once.
        return std::exchange(raisedEvents, {});
    }
};

}  // namespace

TEST_F(Cards, TheModelFollowsTheServersCards) {
    enter();
    // This value refers to the server's own list, so the changes below are part of the reply to
    // the load.
    Value serverCards = player().own("cards")["list"];
    serverCards[1].set("locked", 1);
    // A card with count 0 is not taken into the model: 71 is missing from the 11 cards below.
    serverCards.append({{"cid", 71}, {"num", 0}, {"tid", 99}});
    ASSERT_EQ(loadCards(), "InitCardComplete");
    ASSERT_EQ(cardModel->cardMap.size(), 11u);
    EXPECT_EQ(cardModel->md5String(), "1:2|11:2|21:2|31:2|41:2|51:2|61:2|81:2|208:2|218:2|228:2|");
    EXPECT_TRUE(cardModel->cardMap[11]->isLock);
    EXPECT_EQ(cardModel->cardMap[11]->status, 0) << "the cards of a new player must not be marked as new";

    // getAllCard() returns copies. A change of a copy does not change the model's own record.
    cardModel->cardMap[1]->decomNum = 1;
    EXPECT_EQ(cardModel->getAllCard()[0]->decomNum, 0);
    cardModel->getAllCard()[0]->num = 9;
    EXPECT_EQ(cardModel->cardMap[1]->num, 2);
    cardModel->cardMap[1]->status = 0;

    // Lets changes that are still waiting be announced before the string is cleared, so that they
    // cannot mix with the batch below.
    screen.step();
    raisedEvents.clear();
    // The counts start at 2, so card 1 goes to 5 and card 11 to 0, which removes it. Card 21 keeps
    // its count and is not announced. Card 13 is announced with 0 but not stored, and 987654
    // leaves no trace.
    player().addCard(1, 3);
    player().addCard(11, -2);
    player().addCard(12, 1);
    server->pushToAll(CardPushCmd::UPDATE_CARD, {{"cid", 21}, {"num", 2}});
    server->pushToAll(CardPushCmd::UPDATE_CARD, {{"cid", 13}, {"num", 0}});
    server->pushToAll(CardPushCmd::UPDATE_CARD, {{"cid", 987654}, {"num", 1}});
    server->pushToAll(CardPushCmd::UPDATE_CARD, {{"cid", 14}, {"num", 1}});
    // Card 14 is pushed last, so its arrival means that the earlier pushes have been handled too.
    // The announcement waits for the next step of the screen, which joins the changes into one
    // event.
    EXPECT_TRUE(waitUntil([&] { return cardModel->cardMap.contains(14); }));
    EXPECT_EQ(raisedEvents, "");
    screen.step();
    EXPECT_EQ(raisedEvents, "( 1x5 11x0 12x1 13x0 14x1 )");
    EXPECT_EQ(cardModel->md5String(), "1:5|12:1|14:1|21:2|31:2|41:2|51:2|61:2|81:2|208:2|218:2|228:2|");
    // More copies of a card that the player already has do not mark it as new.
    EXPECT_EQ(cardModel->cardMap[1]->status, 0);
}

TEST_F(Cards, TheModelLoadsTheCardsAgainAfterALostConnection) {
    enter();
    loadCards();
    const auto cardBefore = cardModel->cardMap[1];
    Value serverCards = player().own("cards")["list"];
    serverCards[0].set("num", 7);
    serverCards[1].set("cid", 12);

    // The refusal holds for one request, so the second BackInGame gets the real list.
    server->switches.nextRefusal = "稍后再试";
    gameEvents().dispatch("BackInGame");
    EXPECT_TRUE(waitUntil([&] { return !raisedEvents.empty(); }));
    EXPECT_EQ(std::exchange(raisedEvents, {}), "InitCardFailed");
    EXPECT_EQ(cardModel->cardMap.size(), 11u);

    gameEvents().dispatch("BackInGame");
    EXPECT_TRUE(waitUntil([&] { return !raisedEvents.empty(); }));
    screen.step();
    // Card 11 became 12 on the server. For the model this is a new card 12 with 2 copies and a
    // card 11 that falls to 0.
    EXPECT_EQ(raisedEvents, "InitCardComplete( 1x7 12x2 11x0 )");
    // The record from before the reload is still the one in the map, because the reload updates it
    // in place.
    EXPECT_EQ(cardModel->cardMap[1], cardBefore);
}

TEST_F(Cards, TheCardsCanBeLoadedAgainAfterAFailure) {
    // The player has not entered the game yet, so this load fails without a prepared refusal.
    EXPECT_EQ(loadCards(), "InitCardFailed");
    enter();
    server->switches.nextRefusal = "稍后再试";
    EXPECT_EQ(loadCards(), "InitCardFailed");
    EXPECT_TRUE(messages.empty());
    EXPECT_EQ(loadCards(), "InitCardComplete");
}

TEST_F(Cards, FailedRequestsForTheListAreRepeatedInOneSeries) {
    enter();
    loadCards();
    int requestCount = 0;
    server->on.replace(CardSetCmd::INIT_CARD, [&] {
        ++requestCount;
        return localserver::refusalReply("稍后再试");
    });
    for (int i = 0; i < 5; ++i)
        cardModel->reload();
    screen.passSeconds(12);
    // Five direct requests and two repeats that they share. A series for each failure would give 5
    // + 5 * 2 = 15.
    EXPECT_EQ(requestCount, 5 + 2);
}

TEST_F(Cards, TheFiltersHaveTheRightTexts) {
    const auto texts = [](const Ref<kit::ListCollection>& list, const char* valueField) {
        std::string joined;
        for (const Value& entry : list->items())
            joined += entry[valueField].toText() + entry["text"].toText() + " ";
        return joined;
    };
    EXPECT_EQ(texts(cardModel->qualityPickData(), "quality"), "0全品质 1普通 2精良 3稀有 4史诗 5传说 ");
    EXPECT_EQ(texts(cardModel->armyCareerPickData(), "career"), "0全阵营 1蜀国 2吴国 3魏国 4群雄 5特殊 ");
    EXPECT_EQ(texts(cardModel->skillCareerPickData(), "career"), "50全职业 51猛将 52方士 53军师 ");
}

// The player cannot play without his cards. If they cannot be loaded, he is asked whether he wants to try
// again.
TEST(CardsAtStart, ThePlayerCanTryAgainIfHisCardsAreNotLoaded) {
    const char* question = "您的网络不太好，是否继续加载？";
    WholeGame game;
    localserver::Server& server = game.server();
    // Copied before the replacement, because the real handler is needed again at the end.
    const localserver::Handlers::Handler normalHandler = *server.on.find(CardSetCmd::INIT_CARD);
    server.on.replace(CardSetCmd::INIT_CARD, [] { return localserver::refusalReply("稍后再试"); });
    game.signIn();
    game.pickServer();
    ASSERT_TRUE(game.waitForObject("join"));
    game.tap("join");
    ASSERT_TRUE(game.waitForText("稍后再试")) << "the player must read why the server refuses";
    game.save("cards-refused");

    server.on.replace(CardSetCmd::INIT_CARD, [&] { server.switches.isSilent = true; });
    game.tap("继续加载");
    ASSERT_TRUE(game.waitForText(question)) << "the question must appear if the server does not answer";

    // The silence and the replaced handler must be undone before the tap, or this attempt would go
    // unanswered like the last one.
    server.switches.isSilent = false;
    server.on.replace(CardSetCmd::INIT_CARD, normalHandler);
    game.tap("继续加载");
    EXPECT_TRUE(game.waitUntil([] { return ModuleManager::getModuleByName("scene"); }));
    EXPECT_FALSE(game.isReadable(question));
}
