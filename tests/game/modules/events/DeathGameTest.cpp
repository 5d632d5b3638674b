// Tests of the death game, with the local server.
#include "engine/display/FindShown.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleGame.h"
#include "game/modules/deathGame/DeathGameModel.h"
#include "game/modules/deathGame/parts/DeathGameCardView.h"
#include "game/net/cmd/DeathGameCmd.h"
#include "game/records/common/UserData.h"
#include "localserver/player/Decks.h"

using namespace game;
using game::deathGame::DeathGameCardView;
using game::deathGame::DeathGameModel;

namespace {

// A point in the editor's list of cards that are not in the deck.
constexpr Point POINT_IN_CARD_LIST{690, 400};

// Each test creates its own object of this class. The constructor already opens the window, so
// what a test changes on the server afterwards is seen by the client only when it loads its data
// again.
class DeathGame : public battle::BattleGame {
public:
    DeathGame() {
        // The server's record and the client's data get the same level, so both sides agree before
        // the window opens.
        player().userData().set("level", DataManager::userData->level = 40);
        // The tests of prices count from this amount: buying life once leaves 80.
        player().set("gold", 100);
        // Noon is far from midnight, so a new day begins only in the tests that shift the clock.
        server().switches.setTimeOfDay(12 * 60);
        openWindow();
    }

    DeathGameModel& roundModel() { return *ModuleManager::model<DeathGameModel>(); }
    // The tests also write through this value to change the server's data, for example the step or
    // the status of the round.
    Value todaysData() { return player().own("deathGame")["today"]; }
    void waitForServer() override { passSeconds(0.6); }
    void openWindow() { FeatureGame::openFeature("deathGame"); }
    void closeMessages() {
        // The feature's own window counts as one pop-up, so the loop stops when only one is left.
        // The deck editor is a pop-up too and can survive the taps, so the limit of three is
        // needed to end the loop while the editor is open.
        for (int taps = 0; taps < 3 && PopUps::all().size() > 1; ++taps)
            tapAndWait({480, 4});
    }
    // Side 1 is the player and side 2 is his opponent. The result screen is closed first, then the
    // window gets time to load the new state, and only then are the messages closed that may have
    // appeared meanwhile.
    void playFight(localserver::SideNumber winner) {
        tapAndWait("fight");
        ASSERT_TRUE(localserver::Battle::of(player()));
        localserver::Battle::of(player())->endNow(winner);
        closeResultScreen();
        waitForServer();
        closeMessages();
    }
    // The editor is found by its type among the open pop-ups, and the result is null when it is
    // closed. The tests ask for it again each time and do not keep the pointer, because the editor
    // goes away when it is closed.
    DeathGameCardView* shownEditor() {
        for (const auto& popUp : PopUps::all())
            if (auto* deck = dynamic_cast<DeathGameCardView*>(popUp.get()))
                return deck;
        return nullptr;
    }
    /// Returns the number of captured cards that the player reads in the window.
    int shownCapturedCount() {
        const std::string words = find<Label>("captured")->text();
        // The number stands behind the first '>' of the label's text. Without a '>', find()
        // returns npos, and npos + 1 wraps to 0, so the whole text is read as the number.
        return Value(words.substr(words.find('>') + 1)).toInt();
    }
    void openDeck() {
        tapAndWait("活动卡牌");
        waitForServer();
    }
};

}  // namespace

TEST(DeathGame, AVictoryBringsTheOpponentsCardsAndTheNextFight) {
    DeathGame game;
    game.save("death-game");
    EXPECT_EQ(game.shownCapturedCount(), 0);
    game.tapAndWait("enemy");
    game.save("death-enemy");
    EXPECT_TRUE(game.isReadable("等级:"));
    game.tapAndWait(findShown("close"));
    game.tapAndWait("规则");
    game.save("death-rules");
    game.tapAndWait(findShown("close"));

    // Before the round, the player makes the deck from all his cards.
    game.openDeck();
    ASSERT_TRUE(game.shownEditor());
    game.save("death-deck");
    EXPECT_EQ(game.roundModel().kitCardNum(), 10);
    // Dragging the first card out of the deck into the list removes it, so 10 cards become 9.
    // Closing the editor then sends the changed deck once.
    game.drag(game.shownEditor()->kitCardList->cellAt(0), POINT_IN_CARD_LIST);
    game.waitForServer();
    EXPECT_EQ(game.roundModel().kitCardNum(), 9);
    game.tapAndWait(game.shownEditor()->closeButton());
    EXPECT_EQ(game.requestCount(DeathGameCmd::SAVE_CARD), 1);
    // With nine cards the client must show a message instead of beginning the fight.
    game.tapAndWait("fight");
    EXPECT_TRUE(game.isReadable("卡牌不足10张"));
    game.closeMessages();
    game.openDeck();
    // The automatic choice fills the deck to ten again. Its confirmation button is labelled with a
    // space between the two characters, so the name here needs that space as well.
    game.tapAndWait(game.shownEditor()->btnAutoChooseCard);
    game.tapAndWait("确 定");
    game.closeMessages();
    EXPECT_EQ(game.roundModel().kitCardNum(), 10);
    game.tapAndWait(game.shownEditor()->closeButton());
    EXPECT_EQ(game.requestCount(DeathGameCmd::SAVE_CARD), 1)
        << "the deck has not changed, so the client must not save it again";

    // The number of cards is read before the fight, because the entry at this place belongs to the
    // next opponent afterwards. The player must capture exactly this many cards.
    const int enemyCardCount = static_cast<int>(game.roundModel().enemy_list[0]["card_list"].size());
    const int requestsBefore = game.requestCount(DeathGameCmd::MAIN_INFO);
    game.playFight(1);
    // The window must load its data exactly once after the fight, neither keeping the old step nor
    // asking twice.
    EXPECT_EQ(game.requestCount(DeathGameCmd::MAIN_INFO), requestsBefore + 1);
    game.save("death-second");
    EXPECT_EQ(game.shownCapturedCount(), enemyCardCount);
    EXPECT_TRUE(game.isReadable("银币：300"));

    // During the round, the player makes the deck from the cards of the round. The client saves this deck
    // each time he closes the editor.
    game.openDeck();
    game.save("death-round-deck");
    EXPECT_TRUE(game.isReadable("活动卡组"));
    EXPECT_FALSE(game.shownEditor()->btnAutoChooseCard->isVisible());
    EXPECT_GT(game.roundModel().pickCardCollection->size(), 5);
    game.tapAndWait(game.shownEditor()->closeButton());
    EXPECT_EQ(game.requestCount(DeathGameCmd::SAVE_FIGHT_CARD), 1);
    EXPECT_EQ(game.todaysData()["deck"].size() > 0, true);
}

TEST(DeathGame, TheListOfCapturedCardsCanHaveOneEntryForEachCopy) {
    DeathGame game;
    // The reply must be changed before the deck is opened, because the client builds its list of
    // cards from it. The deck itself is sent empty, so neither of the two copies is already in
    // use.
    game.changeReplies(DeathGameCmd::OPEN_FIGHT_CARD, [](Value& reply) {
        reply.set("card_list", Value::array({{{"cid", Card::MA_CHAO}, {"num", 0}},
                                             {{"cid", Card::WHITE_PLUME_GUARD}, {"num", 1}},
                                             {{"cid", Card::WHITE_PLUME_GUARD}, {"num", 1}}}));
        reply.set("user_card_list", Value::array());
    });
    game.playFight(1);
    game.openDeck();
    EXPECT_FALSE(game.roundModel().getPickItemDataByID(Card::MA_CHAO))
        << "a card without copies can't be put into the deck";
    // The two entries of one copy each must become a single entry with 1 + 1 = 2 copies.
    const auto card = game.roundModel().getPickItemDataByID(Card::WHITE_PLUME_GUARD);
    ASSERT_TRUE(card);
    EXPECT_EQ(card->num, 2);
}

TEST(DeathGame, ADeckThatTheServerDidNotSendIsNotSavedAsAnEmptyOne) {
    DeathGame game;
    game.changeReplies(DeathGameCmd::OPEN_FIGHT_CARD, [](Value& reply) {
        // The whole reply is replaced by a refusal, so the client gets neither a list of cards nor
        // a deck.
        reply = Value::object({{"actionResult", {{"result", 0}, {"msg", "本轮已经结束"}}}});
    });
    game.playFight(1);
    game.openDeck();
    EXPECT_TRUE(game.isReadable("本轮已经结束"));
    // The waiting time gives a delayed save the chance to show itself before the requests are
    // counted.
    game.passSeconds(5);
    game.tapAndWait(game.shownEditor()->closeButton());
    EXPECT_FALSE(game.shownEditor());
    // A save here would send an empty deck and overwrite the one that the server has.
    EXPECT_EQ(game.requestCount(DeathGameCmd::SAVE_FIGHT_CARD), 0);
}

TEST(DeathGame, AfterADefeatThePlayerMustBuyLifeOrBeginANewRound) {
    DeathGame game;
    // The life at the beginning is kept, to compare it with the life after the reset.
    const int life = game.todaysData()["life"].toInt();
    game.tapAndWait("恢复");
    EXPECT_TRUE(game.isReadable("您的生命为满，不需要回复"));
    game.closeMessages();
    // One defeat takes the whole life, so the next fight must be refused until the player buys
    // life for 20 gold.
    game.playFight(2);
    EXPECT_TRUE(game.isReadable("0/"));
    game.tapAndWait("fight");
    EXPECT_TRUE(game.isReadable("生命为零，无法挑战"));
    game.closeMessages();
    game.tapAndWait("恢复");
    game.save("death-recover");
    game.tapAndWait("confirm");
    EXPECT_EQ(game.player().number("gold"), 80);
    EXPECT_TRUE(game.isReadable("10/"));

    game.tapAndWait("换一个");
    const std::string otherEnemy = game.roundModel().enemy_list[0]["nick_name"].text();
    EXPECT_FALSE(game.isReadable(otherEnemy));
    // The second change on the same step must be refused with a message.
    game.tapAndWait("换一个");
    EXPECT_TRUE(game.isReadable("每一关只能更换一次敌人"));
    game.closeMessages();

    // The number in the label is the count of resets that are left. After the reset, this label
    // must be gone, and the life and the status must be as at the start of a round.
    game.tapAndWait("重置(1)");
    EXPECT_FALSE(game.isReadable("重置(1)"));
    EXPECT_EQ(game.todaysData()["life"].toInt(), life);
    EXPECT_EQ(game.todaysData()["status"].toInt(), 0);
}

TEST(DeathGame, LifeIsNotSoldForARoundThatCannotContinue) {
    DeathGame game;
    game.playFight(2);
    // The cards are written directly into the server's data, with two copies of each. The list is
    // replaced, not extended.
    const auto setCards = [&](const char* list, std::initializer_list<int> cards) {
        Value entries = Value::array();
        for (const int card : cards)
            entries.append({{"cid", card}, {"num", 2}});
        game.todaysData().set(list, entries);
    };
    const auto buyLife = [&] {
        game.tapAndWait("恢复");
        game.tapAndWait("confirm");
    };
    // Four cards with two copies each make 8, which is fewer than the 10 that a fight needs. No
    // cards are captured that could fill the gap, so life would be useless and must not be sold.
    setCards("deck", {Card::SHU_SPEARMAN, Card::RATTAN_SOLDIER, Card::CROSSBOWMAN, Card::WOODEN_OX});
    game.tapAndWait("fight");
    EXPECT_TRUE(game.isReadable("卡牌不足10张，无法挑战"));
    game.closeMessages();
    buyLife();
    game.save("death-too-few-cards");
    EXPECT_TRUE(game.isReadable("恢复生命后也无法挑战"));
    game.closeMessages();
    EXPECT_EQ(game.player().number("gold"), 100);

    // The deck may contain only two copies of a soldier.
    setCards("captured", {Card::SHU_SPEARMAN});
    // Counting copies alone would give 8 + 2 = 10 here. But the deck already has two spearmen, so
    // the captured ones cannot be added, and the gold must stay at 100.
    buyLife();
    EXPECT_EQ(game.player().number("gold"), 100);
    game.closeMessages();
    // A card that is not yet in the deck really brings the number to 8 + 2 = 10. The fight is
    // still refused, since the deck itself has only 8 cards, but the message now says how to fill
    // it, and life can be bought.
    setCards("captured", {Card::WHITE_PLUME_GUARD});
    game.tapAndWait("fight");
    EXPECT_TRUE(game.isReadable("请先在“活动卡牌”中补充"));
    game.closeMessages();
    buyLife();
    EXPECT_EQ(game.player().number("gold"), 80);

    // Status 2 marks a round whose fights are all done. Life has no use in it, so the gold must
    // stay at 80.
    game.todaysData().set("status", 2);
    buyLife();
    EXPECT_TRUE(game.isReadable("本轮挑战已经全部完成"));
    EXPECT_EQ(game.player().number("gold"), 80);
}

// A manipulated client can send any request at any time. The server must refuse what is not allowed at this
// moment.
TEST(DeathGame, TheServerRefusesChangesOfTheDeckAtTheWrongTime) {
    DeathGame game;
    // The server's handler is called directly, so no check in the client can stop the request
    // first. A result of 1 means that the server accepted it.
    const auto isAccepted = [&](Command command, const char* cards = "") {
        const auto& handler = *game.server().on.find(command);
        return handler(game.player(), {{"str", cards}})["result"].toInt() == 1;
    };
    EXPECT_FALSE(isAccepted(DeathGameCmd::SAVE_FIGHT_CARD, "1,1"))
        << "the deck of the round must not be saved before the round has begun";
    EXPECT_TRUE(game.todaysData()["deck"].isEmpty());
    game.tapAndWait("fight");
    ASSERT_TRUE(localserver::Battle::of(game.player()));
    // While a battle is running, the deck, the life and the round must not change.
    for (const Command command :
         {DeathGameCmd::SAVE_FIGHT_CARD, DeathGameCmd::RECOVER_HP, DeathGameCmd::RESET_DEAD})
        EXPECT_FALSE(isAccepted(command)) << command.toString();
    localserver::Battle::of(game.player())->endNow(1);
    game.closeResultScreen();
    game.waitForServer();
    game.closeMessages();
    // The same card stands here twice, and 2147483647 + 1 does not fit into an int. The server
    // must refuse the list instead of working with a sum that has wrapped around.
    EXPECT_FALSE(isAccepted(DeathGameCmd::SAVE_FIGHT_CARD, "61,2147483647|61,1"));
    EXPECT_TRUE(isAccepted(DeathGameCmd::SAVE_FIGHT_CARD))
        << "the player must be able to remove all cards from the deck";
    // Emptying the deck must not take away the captured cards, because the player builds his next
    // deck from them.
    EXPECT_TRUE(game.todaysData()["deck"].isEmpty());
    EXPECT_FALSE(game.todaysData()["captured"].isEmpty());

    // If the connection is lost while the deck is open, the player's changes are saved later. The deck for
    // the next round stays unchanged.
    game.openDeck();
    const auto card = game.roundModel().pickCardCollection->items()[0].as<CardItemData>();
    // The deck was empty, so the added card must be its first entry once the change has reached
    // the server.
    game.roundModel().addCardToKit(card);
    game.loseConnectionAndComeBack();
    EXPECT_FALSE(game.isReadable("服务器没有回应"));
    game.waitForServer();
    EXPECT_EQ(game.todaysData()["deck"][0]["cid"].toInt(), card->id);
    EXPECT_EQ(game.requestCount(DeathGameCmd::SAVE_CARD), 0);
}

TEST(DeathGame, AFightThatEndsAfterMidnightCountsForYesterday) {
    DeathGame game;
    game.tapAndWait("fight");
    // The day changes while the battle is still running, so its result arrives when the data of
    // the new day is already in use.
    game.server().switches.clockShiftSeconds += 24 * 60 * 60;
    const int silver = game.player().number("silver");
    localserver::Battle::of(game.player())->endNow(1);
    game.closeResultScreen();
    game.waitForServer();
    // The silver for the victory is still paid. The new day, however, must begin at step 1 and
    // without captured cards.
    EXPECT_EQ(game.player().number("silver"), silver + 300);
    EXPECT_EQ(game.todaysData()["step"].toInt(), 1);
    EXPECT_TRUE(game.todaysData()["captured"].isEmpty());
}

TEST(DeathGame, AWindowThatStaysOpenOverNightChangesToTheNewDay) {
    DeathGame game;
    game.playFight(1);
    EXPECT_TRUE(game.isReadable("银币：300"));
    game.server().switches.clockShiftSeconds += 24 * 60 * 60;
    // The first tap still refers to yesterday's round, so it only brings a message and the new
    // data. The second tap begins the fight.
    game.tapAndWait("fight");
    EXPECT_TRUE(game.isReadable("关数已经更新，请再次挑战"));
    game.closeMessages();
    EXPECT_FALSE(game.isReadable("银币：300")) << "the window must no longer show yesterday's round";
    game.tapAndWait("fight");
    EXPECT_TRUE(localserver::Battle::of(game.player()));
}

// The first fight decides which cards belong to the round. So the changed deck must be saved before it.
TEST(DeathGame, ARefusedDeckIsSentAgainBeforeTheFirstFight) {
    DeathGame game;
    game.openDeck();
    game.drag(game.shownEditor()->kitCardList->cellAt(0), POINT_IN_CARD_LIST);
    game.waitForServer();
    int otherCard = 0;
    // The loop does not stop at the first match, so the last enabled card that is not a skill is
    // taken. It fills the gap that the drag has left, because a fight needs ten cards.
    for (const Value& entry : game.roundModel().pickCardCollection->items())
        if (const auto card = entry.as<CardItemData>(); card->enabled && !card->isSkill)
            otherCard = card->id;
    game.roundModel().addCardToKit(game.roundModel().getPickItemDataByID(otherCard));
    ASSERT_EQ(game.roundModel().kitCardNum(), 10);
    // The refusal applies to the next request, which is the one that saves the deck when the
    // editor closes.
    game.server().switches.nextRefusal = "服务器正忙";
    game.tapAndWait(game.shownEditor()->closeButton());
    game.closeMessages();
    game.tapAndWait("fight");
    ASSERT_TRUE(localserver::Battle::of(game.player()));
    // The deck of the round is filled when the fight begins. If it contains the other card, the
    // refused save was repeated in time.
    const Value deck = game.todaysData()["deck"];
    EXPECT_TRUE(
        std::ranges::any_of(deck, [&](const Value& entry) { return entry["cid"].toInt() == otherCard; }));
}

TEST(DeathGame, ADeckIsSavedWhenThePlayerGoesToAnotherFeature) {
    DeathGame game;
    game.openDeck();
    // A fight needs all ten cards, so take one out and put it back.
    const int removedCard = game.roundModel().kitCardCollection->items()[0]["id"].toInt();
    game.drag(game.shownEditor()->kitCardList->cellAt(0), POINT_IN_CARD_LIST);
    game.roundModel().addCardToKit(game.roundModel().getPickItemDataByID(removedCard));
    // Another feature opens without a tap on the editor's close button. The deck must be saved all
    // the same.
    game.openFeature("task");
    EXPECT_FALSE(game.shownEditor());
    EXPECT_EQ(game.requestCount(DeathGameCmd::SAVE_CARD), 1);

    game.openWindow();
    game.playFight(1);
    game.openDeck();
    game.drag(game.shownEditor()->kitCardList->cellAt(0), POINT_IN_CARD_LIST);
    // The text of the deck is taken before the player leaves, so it can be compared with what the
    // client really sent.
    const std::string changedDeck = game.roundModel().fightCardString();
    game.openFeature("task");
    EXPECT_EQ(game.server().lastRequest(DeathGameCmd::SAVE_FIGHT_CARD)["str"].toText(), changedDeck);
}

TEST(DeathGame, AnUnsavedDeckIsForgottenWhenItsRoundEnds) {
    DeathGame game;
    game.playFight(1);
    game.openDeck();
    // The request that saves the deck gets lost, so the client still has an unsaved deck when the
    // round is reset. The 21 seconds give it time to notice that no answer comes.
    game.server().switches.nextFault = localserver::RequestFault::Lost;
    game.tapAndWait(game.shownEditor()->closeButton());
    game.passSeconds(21);
    game.closeMessages();
    game.tapAndWait("重置(1)");
    game.openDeck();
    // This message would mean that the client had sent the old round's deck after the reset, when
    // no round is running.
    EXPECT_FALSE(game.isReadable("本轮挑战尚未开始"));
    EXPECT_EQ(game.roundModel().kitCardNum(), 10);
}

TEST(DeathGame, ADeckThatWasNotLoadedIsNeitherChangedNorSaved) {
    DeathGame game;
    // The refusal hits the request that loads the deck, so the editor opens without one.
    game.server().switches.nextRefusal = "服务器正忙";
    game.openDeck();
    EXPECT_TRUE(game.isReadable("服务器正忙"));
    game.closeMessages();
    game.tapAndWait(game.shownEditor()->btnAutoChooseCard);
    // The client may ask for a confirmation or ignore the button. Both are right as long as no
    // request is sent.
    if (game.isReadable("确 定"))
        game.tapAndWait("确 定");
    game.tapAndWait(game.shownEditor()->closeButton());
    // Counts cannot be negative, so a sum of 0 means that neither request was sent.
    EXPECT_EQ(game.requestCount(DeathGameCmd::SAVE_CARD) + game.requestCount(DeathGameCmd::AUTO_CHOOSE_CARD),
              0);

    // If the server refuses to save the deck, the player's change is kept, and sent again later.
    game.openDeck();
    game.drag(game.shownEditor()->kitCardList->cellAt(0), POINT_IN_CARD_LIST);
    game.waitForServer();
    game.server().switches.nextRefusal = "服务器正忙";
    game.tapAndWait(game.shownEditor()->closeButton());
    EXPECT_TRUE(game.isReadable("服务器正忙"));
    game.closeMessages();
    game.openDeck();
    // The deck has 9 cards and not 10, so the refused change was not replaced by the server's
    // deck. The second save request is the repeated one.
    EXPECT_EQ(game.roundModel().kitCardNum(), 9);
    EXPECT_EQ(game.requestCount(DeathGameCmd::SAVE_CARD), 2);
}

TEST(DeathGame, OnlyTheLastStepIsShownAsEndless) {
    DeathGame game;
    // The steps around the limits are tried, and only 15 may show the sign. The window is closed
    // and opened again each time, because the step is changed on the server and the client must
    // load it.
    for (const int step : {9, 10, 14, 15}) {
        game.todaysData().set("step", step);
        game.closeWindow();
        game.openWindow();
        EXPECT_EQ(game.find("endless")->isVisible(), step == 15);
        game.save("death-step-" + std::to_string(step));
    }
    game.todaysData().set("status", 2);
    game.todaysData().set("life", 5);
    game.closeWindow();
    game.openWindow();
    game.save("death-won");
}

TEST(DeathGame, AFightNeedsOnlyTheDeckOfTheDeathGame) {
    DeathGame game;
    // The deck for ordinary battles is emptied, which must not matter for this feature.
    localserver::deckInUse(game.player()).set("kit_card", Value::array());
    // The real handler is copied before it is replaced, so that the test can still call it at the
    // end.
    const auto realHandler = *game.server().on.find(DeathGameCmd::START_FIGHT);
    game.server().on.replace(DeathGameCmd::START_FIGHT, [] {
        return Value::object({{"result", 0}, {"msg", "活动卡牌不足"}, {"cold_time", 99999}});
    });
    game.tapAndWait("fight");
    EXPECT_TRUE(game.isReadable("活动卡牌不足"));
    // The client must show the server's message and stay in this window instead of leading the
    // player to another feature.
    EXPECT_EQ(game.openFeatureName(), "deathGame");
    EXPECT_EQ(realHandler(game.player(), Value::object({{"step_id", 1}}))["result"].toInt(), 1);
}
