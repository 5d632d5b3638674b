/*
 * Plays the game client against a local server in the same program, to check how a player prepares
 * his defence on the ladder: blessings, hired soldiers and a separate deck. Most tests tap through
 * the windows, then compare what the player can read with what the server has stored. Server state
 * can also be changed directly between two taps, and a window that is already open may then have
 * to be opened again to show it. The last test uses no window and hands the prepared defence to an
 * automatic fight.
 */
#include <algorithm>

#include "engine/display/FindShown.h"
#include "engine/io/Json.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/decks/PurposeDeckView.h"
#include "game/controls/fighters/BattleRoleAnimation.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/evolution/EvolutionModel.h"
#include "game/modules/arena/OnTheLadder.h"
#include "game/modules/rankArena/parts/RankArenaDefendViewPopup.h"
#include "game/net/cmd/CardSetCmd.h"
#include "kit/Button.h"
#include "kit/List.h"
#include "localserver/battle/AutomaticFight.h"
#include "localserver/ladder/Defence.h"
#include "localserver/player/Decks.h"

using namespace game;
using namespace game::rankArena;
using engine::findShown;
using localserver::Blessing;
using localserver::RequestFault;

namespace {

// Starts with enough of the three currencies for the purchases in these tests. Tests that need a
// refusal or an exact remainder set their own amount just before the purchase.
struct Defences : OnTheLadder {
    Defences() {
        player().set("gold", 1000);
        player().set("silver", 2000000);
        player().set("sum_score", 100000);
    }

    // Builds a new object on each call, so nothing may be kept in it. What one call hires or
    // places is visible to the next because it is stored with the server and the player.
    localserver::Defence defence() { return {server(), player()}; }
    void openDefence() {
        openLadder();
        tapAndWait("btnDefence");
        passSeconds(0.5);
    }
};

}  // namespace

// Seconds are dropped, not rounded: 24 * 3600 - 1 is 23 hours, 59 minutes and 59 seconds and reads
// 23小时59分. From exactly 24 hours on, days and hours are shown, so 50 hours read 2天2小时.
TEST(RemainingTime, IsShownInDaysAndHoursOrInHoursAndMinutes) {
    WholeGame game;
    game.enter();
    const std::pair<int, const char*> cases[] = {
        {24 * 3600, "1天0小时"}, {24 * 3600 - 1, "23小时59分"}, {59, "0小时0分"}, {50 * 3600, "2天2小时"}};
    for (const auto& [seconds, words] : cases)
        EXPECT_EQ(remainingTimeText(seconds), words);
}

// One purchase costs 50 gold, hence 950 of 1000. The second purchase of the same blessing is added
// to the time left from the first: 48 hours minus the few seconds that have passed read 1天23小时.
TEST_F(Defences, EachPurchaseOfABlessingLastsOneDay) {
    openDefence();
    EXPECT_TRUE(isReadable("未有购买任何防御增益"));
    tapAndWait("attack-up");
    tapAndWait("增加");
    EXPECT_EQ(player().number("gold"), 950);
    EXPECT_TRUE(isReadable("剩余时间1天0小时"));
    EXPECT_TRUE(isReadable("未生效"));
    tapAndWait("hp-up");
    tapAndWait("增加");
    tapAndWait("hp-up");
    tapAndWait("增加");
    save("defence");
    EXPECT_TRUE(isReadable("剩余时间1天23小时"));
    EXPECT_EQ(defence().fighter().bonus.attack, 1);
    EXPECT_EQ(defence().fighter().bonus.life, 3);

    // An end time of 0 lies in the past, so both blessings have run out. The window is closed and
    // opened again to show this.
    player().own("defence").set("attackUntil", 0);
    player().own("defence").set("lifeUntil", 0);
    tapAndWait("close");
    tapAndWait("btnDefence");
    EXPECT_TRUE(isReadable("未有购买任何防御增益"));
}

TEST_F(Defences, SoldiersAreAvailableFromLevelThirty) {
    // The inner assignment changes the client's own copy of the level, and its result goes into
    // the server's record. Both must agree, because no message carries this change from one to the
    // other.
    player().userData().set("level", DataManager::userData->level = 29);
    openDefence();
    save("defence-locked");
    EXPECT_TRUE(isReadable("30级开放"));
    EXPECT_FALSE(find<kit::Button>("xianzhishibing")->isEnabled());
    tapAndWait("close");
    player().userData().set("level", DataManager::userData->level = 30);
    tapAndWait("btnDefence");
    EXPECT_FALSE(isReadable("30级开放"));
    EXPECT_TRUE(find<kit::Button>("xianzhishibing")->isEnabled());
}

// The steps build on each other: the soldier hired first is the one that is improved, and his
// second grade is the one that is placed. The order can't be changed.
TEST_F(Defences, SoldiersAreHiredImprovedAndPlaced) {
    openDefence();
    tapAndWait("xianzhishibing");
    tapAndWait("援军强化");
    passSeconds(1);
    save("soldier-offer");
    EXPECT_TRUE(isReadable("雇佣")) << "while no soldier is hired, the window must offer the first one";
    tapAndWait("btnHire");
    passSeconds(1);
    EXPECT_TRUE(defence().isHired(Card::RATTAN_SOLDIER));
    passSeconds(2);
    save("soldiers");
    EXPECT_TRUE(isReadable("升级后"));
    tapAndWait("btnUpgrade");
    passSeconds(2);
    EXPECT_TRUE(defence().isHired(atGrade(Card::RATTAN_SOLDIER, 2)));
    // Takes the silver away while the page is open. The refusal must leave the button enabled, so
    // that the player can try again once he has silver.
    player().set("silver", 0);
    tapAndWait("btnUpgrade");
    EXPECT_TRUE(isReadable("银币不足"));
    EXPECT_TRUE(find<kit::Button>("btnUpgrade")->isEnabled());
    closeMessages();

    // The second place costs 150000 silver, which leaves the 50000 expected below.
    player().set("silver", 200000);
    tapAndWait("援军布阵");
    passSeconds(1);
    EXPECT_TRUE(isReadable("0/1"));
    // The square and the server count alike: a soldier dropped on slot1 is found by soldierOn(1).
    // An empty square gives 0.
    drag(find<kit::List>("rack")->cellAt(0), find("slot1"), 0.5);
    passSeconds(1);
    EXPECT_EQ(defence().soldierOn(1), atGrade(Card::RATTAN_SOLDIER, 2));
    EXPECT_TRUE(isReadable("1/1"));
    tapAndWait("btnAddPlace");
    tapAndWait("增加");
    EXPECT_EQ(player().number("silver"), 50000);
    passSeconds(0.5);
    EXPECT_TRUE(isReadable("1/2"));
    save("placement");
    tapAndWait("soldier1");
    passSeconds(0.5);
    EXPECT_EQ(defence().soldierOn(1), 0) << "a tap must remove the soldier from his square";
}

TEST_F(Defences, ThePriceOfAnImprovementDoesNotContainThePriceOfTheSoldier) {
    // The made-up prices differ from each other, so a number on the screen shows which list it
    // came from: 98765 belongs to hiring, 2468 to improving. The replacement must be in place
    // before the page asks for the prices.
    changeReplies(CardSetCmd::GET_HIRE_CONSUME, [](Value& reply) {
        const Value gold = {{"type", "G"}, {"num", 7}}, silver = {{"type", "S"}, {"num", 98765}};
        reply.set("employ_list", Value::array({gold, silver}));
        reply.set("up_level", Value::array({{{"type", "S"}, {"num", 2468}}}));
    });
    openDefence();
    tapAndWait("xianzhishibing");
    tapAndWait("援军强化");
    passSeconds(1);
    tapAndWait("btnHire");
    passSeconds(3);
    EXPECT_TRUE(isReadable("2468"));
    EXPECT_FALSE(isReadable("98765"));
}

TEST_F(Defences, ASoldierIsOfferedAgainHoweverThePlayerHasClosedTheOffer) {
    openDefence();
    tapAndWait("xianzhishibing");
    tapAndWait("援军强化");
    passSeconds(1);
    const std::function<void()> waysToClose[] = {[&] {
                                                     tapAndWait({20, 620});
                                                 },
                                                 [&] { runningProgram().dispatch("escape"); },
                                                 [&] { tapAndWait("close"); }};
    // Each round needs an open offer at its start. The tap on the first soldier at its end opens
    // the offer again, for the next way of closing it and finally for the hiring after the loop.
    for (const auto& close : waysToClose) {
        ASSERT_TRUE(findShown("btnHire"));
        close();
        passSeconds(1);
        ASSERT_FALSE(findShown("btnHire"));
        EXPECT_TRUE(isReadable("点击上方的士兵")) << "the lower half of the page must not be empty";
        save("no-soldier-hired");
        tapAndWait(find<kit::List>("soldiers")->cellAt(0));
        passSeconds(1);
    }
    tapAndWait("btnHire");
    passSeconds(2);
    EXPECT_TRUE(defence().isHired(11));
    EXPECT_TRUE(isReadable("升级后"));
    EXPECT_FALSE(isReadable("点击上方的士兵"));

    // The second soldier is not hired, so a tap on him brings up an offer. Closing it must lead
    // back to the first soldier, whose improvement is then shown again.
    tapAndWait(find<kit::List>("soldiers")->cellAt(1));
    passSeconds(1);
    tapAndWait({20, 620});
    EXPECT_TRUE(isReadable("升级后")) << "the hired soldier must be selected again";
}

TEST_F(Defences, APlayerWithoutSilverReadsWhyHeCannotHireASoldier) {
    openDefence();
    tapAndWait("xianzhishibing");
    tapAndWait("援军强化");
    passSeconds(1);
    // The silver disappears after the offer has opened, so the refusal comes in answer to the tap
    // on btnHire.
    player().set("silver", 0);
    tapAndWait("btnHire");
    passSeconds(1);
    EXPECT_TRUE(isReadable("银币不足"));
    EXPECT_FALSE(findShown("btnHire")) << "the question about hiring the soldier must not cover the message";
    closeMessages();
    player().set("silver", 200000);
    tapAndWait(find<kit::List>("soldiers")->cellAt(0));
    passSeconds(1);
    tapAndWait("btnHire");
    passSeconds(1);
    EXPECT_TRUE(defence().isHired(Card::RATTAN_SOLDIER));
}

// The deck can't be saved at first. Meanwhile the player upgrades a card of this deck. When the client saves
// the deck again, it must contain the new card.
TEST_F(Defences, AnUnsavedDeckIsSavedWithItsUpgradedCards) {
    player().addCard(Card::GUAN_YU, 1);
    player().own("alchemy").set("pool", 1000000);
    const Value deck = localserver::deckForPurpose(player(), "defence");
    // Counts a card in the deck as the server would use it in battle. The deck is fetched once but
    // counted after each save, so the test relies on this value leading to the current cards.
    const auto copiesOf = [&](int card) {
        const auto cards = localserver::battleCardsIn(player(), deck);
        return std::ranges::count(cards, card);
    };
    const auto editor = make<PurposeDeckView>("rankArena_fangshoukazhu");
    passSeconds(1);
    auto& upgradeModel = alchemy::AlchemyModel::pageModel<alchemy::EvolutionModel>();
    int hero = Card::GUAN_YU;
    // Lost is the case in which the client itself has to notice that no reply comes. In the other
    // two rounds the test breaks the connection after the upgrade.
    for (const auto fault : {RequestFault::Lost, RequestFault::Cut, RequestFault::None}) {
        SCOPED_TRACE(static_cast<int>(fault));
        editor->open(deck["kid"].toInt());
        passSeconds(1);
        ASSERT_EQ(copiesOf(hero), 1);
        const auto cards = localserver::battleCardsIn(player(), deck);
        // Picks a card other than the hero, who must stay in the deck to be upgraded. The deck may
        // contain this card more than once, so the number of copies is compared and not just its
        // presence.
        const int removedCard = cards.front() == hero ? cards.back() : cards.front();
        const auto copies = copiesOf(removedCard);
        drag(showCard(*editor->kitCardList, removedCard), {690, 400});
        passSeconds(1);
        // Must be set directly before the window closes, because the fault hits the next request,
        // and closing the editor sends the changed deck. The server therefore still has the old
        // deck.
        server().switches.nextFault = RequestFault::Refused;
        tapAndWait("close");
        passSeconds(1);
        EXPECT_EQ(copiesOf(removedCard), copies);

        upgradeModel.choose(upgradeModel.getPickItemDataByID(hero));
        passSeconds(1);
        server().switches.nextFault = fault;
        upgradeModel.upgrade();
        // The upgraded card has the next id. The following round starts with this card and
        // upgrades it once more.
        ++hero;
        // 21 seconds are enough for the client to give up waiting for the lost reply.
        passSeconds(fault == RequestFault::Lost ? 21 : 1);
        if (fault != RequestFault::Lost)
            loseConnectionAndComeBack();
        passSeconds(2);
        EXPECT_EQ(copiesOf(removedCard), copies - 1) << "the client must save the deck again";
        EXPECT_EQ(copiesOf(hero), 1) << "the upgraded hero must be in the defence deck";
    }
}

TEST_F(Defences, TheDeckInUseStaysInUseEvenIfTheListOfDecksHasNotArrived) {
    openDefence();
    // Puts the client in the state before the list of decks has arrived. It must still name the
    // right deck when the editor closes.
    CardSetModel::instance().selectedKit = nullptr;
    tapAndWait("fangshouzhuanyong");
    tapAndWait("close");
    EXPECT_EQ(server().lastRequest(CardSetCmd::CHANGE_KIT)["kid"].toInt(),
              localserver::deckInUse(player())["tid"].toInt());
}

TEST_F(Defences, EditingTheDefenceDeckDoesNotChangeTheDeckInUse) {
    // Some servers create a deck without putting it into use.
    const Value deck = localserver::deckInUse(player()), cardsBefore = deck["kit_card"];
    // After a deck has been created, the old one is put back into use, while the reply itself
    // stays as it was.
    changeReplies(CardSetCmd::CREATE_NEW_KIT, [&](Value&) { localserver::useDeck(player(), deck); });
    CardSetModel::instance().request("createNewKit", {{"name", "新卡组"}});
    waitForServer();
    // The id of a deck can be 0.
    Value defenceDeck = localserver::deckForPurpose(player(), "defence");
    // Code that takes 0 for a missing deck would fail to open this one.
    for (const char* field : {"tid", "kid"})
        defenceDeck.set(field, 0);
    openDefence();
    tapAndWait("fangshouzhuanyong");
    passSeconds(1);
    save("defence-deck");
    EXPECT_TRUE(isReadable("防守卡组"));
    EXPECT_TRUE(isReadable("防御专用"));
    tapAndWait("close");
    EXPECT_EQ(toJson(localserver::deckInUse(player())["kit_card"]), toJson(cardsBefore));
    EXPECT_EQ(server().lastRequest(CardSetCmd::CHANGE_KIT)["kid"].toInt(),
              localserver::deckInUse(player())["tid"].toInt())
        << "some servers use the deck that was requested last";
    tapAndWait("fangshouzhuanyong");
    passSeconds(1);
    loseConnectionAndComeBack();
    passSeconds(1);
    EXPECT_EQ(server().lastRequest(CardSetCmd::CHANGE_KIT)["kid"].toInt(),
              localserver::deckInUse(player())["tid"].toInt())
        << "the deck in use must also be requested if the editor was closed by a lost connection";
    openDefence();

    // With an empty list there is no deck to edit, so a message must appear instead of the editor.
    changeReplies(CardSetCmd::OPEN_DEFEND_KIT,
                  [](Value& reply) { reply.set("kitInfoVoArray", Value::array()); });
    tapAndWait("fangshouzhuanyong");
    EXPECT_TRUE(isReadable("没有找到防守卡组"));
}

// An opponent fights against everything that the player has prepared for his defence.
TEST_F(Defences, AnAttackerMeetsTheHiredSoldiersAndTheirBlessing) {
    defence().hire(Card::CROSSBOWMAN);
    // The soldier stands on the first place and the second stays empty.
    defence().setSoldiers(Card::CROSSBOWMAN, 0);
    defence().prolong(Blessing::Attack);
    const localserver::Fighter defender = defence().fighter();
    EXPECT_TRUE(defender.isAbsent);
    EXPECT_EQ(defender.id, player().id);
    ASSERT_EQ(defender.startingSoldiers.size(), 1u);

    localserver::Report report;
    localserver::runAutomaticFight(localserver::simulatedFighter("山贼", 5), defender, 1, "x", &report);
    const Value startData = report.front().second;
    EXPECT_EQ(startData["df_user"][0]["id"].toInt(), player().id);
    // One purchase of the attack blessing adds 1, so a soldier whose card has damage 2 must enter
    // the battle with 3. The search goes through the units because their order doesn't matter
    // here.
    bool isSoldierOnBoard = false;
    for (const Value& unit : startData["battle_vo"]["list"][0]["ak_list"])
        isSoldierOnBoard |=
            unit["id"].toInt() == Card::CROSSBOWMAN &&
            unit["ak_demage"].toInt() == DataManager::getCardByID(Card::CROSSBOWMAN)->damage + 1;
    EXPECT_TRUE(isSoldierOnBoard);
}
