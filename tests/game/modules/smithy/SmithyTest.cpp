/*
 * Plays the smithy window against a local server: strengthening by hand and automatically,
 * breakthroughs, buying stones and passing a level to another piece. Tests put pieces into the
 * server's bag, open the window, move pieces from the list into the forge and then trigger its
 * buttons. Several tests depend on exact timing between a tap, a request and the cover that lies
 * over the screen meanwhile. After each test the client's pieces are compared with the server's
 * bag, so a test must end with the smithy's model available and its replies received.
 */
#include <random>

#include "game/controls/ControlsEvent.h"
#include "game/modules/role/BagTest.h"
#include "game/modules/smithy/ForgeRules.h"
#include "game/modules/smithy/SmithyModel.h"
#include "game/modules/smithy/SmithyModule.h"
#include "game/modules/smithy/SmithyView.h"
#include "game/net/cmd/SmithyCmd.h"

using namespace game;
using namespace game::smithy;
using localserver::RequestFault;

namespace {

constexpr Command STRENGTHEN = SmithyCmd::SMITHY_START_STRENGTHEN,
                  BREAK_THROUGH = SmithyCmd::SMITHY_BREAK_ITEM_LIMIT;

struct SmithyTest : BagTest {
    using BagTest::BagTest;

    SmithyModel& model() { return *ModuleManager::model<SmithyModel>(); }
    // Gives access to the entry in the model's own list. A place whose piece has moved to the
    // forge stays in the list as an empty entry, so the other indices do not shift.
    EquipData& slot(int index) { return *model().lcStrengthenEquipsCollection->at<EquipData>(index); }
    ListCell* cell(int index) { return find<List>("lstEquips")->cellAt(index); }
    // Returns an empty value if the slot is not on the stage, so it can also be called for the
    // slot of a tab that is not open.
    Value pieceInSlot(const char* slotName = "equipGripItem") {
        const auto* cell = dynamic_cast<ListCell*>(stage().find(slotName));
        return cell ? cell->data() : Value();
    }
    static int levelOf(const Value& piece) { return piece["intensifyLv"].toInt(); }

    // Decided by the label alone: the start button reads "自动强化" only while no run is active. The
    // result means something only while that button is on screen, since a closed window hides the
    // label as well.
    bool isAutoRunning() { return !isReadable("自动强化"); }
    /// Returns the position of the buttons that start and cancel the automatic strengthening.
    Point autoButtonPosition() { return find("smithyThrough")->toStage({319, 417}); }
    /// The cover now stays over the screen for two seconds during each strengthening.
    void delayStrengthening() {
        // Only the strengthening requests are late; other commands are answered normally.
        server().switches.faultOf = [](Command command) {
            return command == STRENGTHEN ? RequestFault::Late : RequestFault::None;
        };
    }
    /// Starts the automatic strengthening and waits until it ends. Returns false if it does not end.
    bool runAuto() {
        tapAndWait("自动强化");
        // Allows 400 waits of a quarter second, so a run that has not ended after 100 seconds of
        // game time counts as endless.
        for (int waits = 0; waits < 400 && isAutoRunning(); ++waits)
            passSeconds(0.25);
        step();
        // A run has ended properly only if the manual button can be used again too.
        return !isAutoRunning() && find<Button>("button_strength")->isEnabled();
    }

    // A piece is either in the list or in one of the two forge slots, so these together must match
    // the bag.
    void expectSameAsServer() {
        std::vector<Value> pieces = model().lcStrengthenEquipsCollection->items();
        pieces.push_back(pieceInSlot());
        pieces.push_back(pieceInSlot("inheritGripItem"));
        EXPECT_EQ(summary(pieces), summary(bag().entries().items()));
        // Empty places have no `tid` and are left out of the count. The rest must be as many as
        // the bag has entries.
        EXPECT_EQ(std::ranges::count_if(pieces, [](const Value& piece) { return piece["tid"].toBool(); }),
                  std::ssize(bag().entries()));
        expectSameUserData();
    }
    // GoogleTest calls this after every test body, which is why tests that leave the smithy open
    // it again as their last step.
    void TearDown() override { expectSameAsServer(); }
};

// Runs the same fixture on a stage 1136 wide.
struct WideSmithyTest : SmithyTest {
    WideSmithyTest() : SmithyTest(1136) {}
};

}  // namespace

TEST_F(WideSmithyTest, APieceIsStrengthenedAndBrokenThroughByHand) {
    for (const int item : {Item::BEAST_ARMOUR, Item::HALBERD, Item::CLOTH_HELMET})
        give(item).set("is_on", item == Item::CLOTH_HELMET ? 0 : 1);
    // This value refers to the piece stored by the server, so `levelOf(helmet)` reads the new
    // level after each request.
    const Value helmet = give(Item::CLOTH_HELMET);
    open("smithy");
    tapAndWait("button_strength");
    EXPECT_TRUE(readAndCloseMessage("请放入强化装备！"));
    save("forge-empty");
    // The fourth piece is the second helmet. The first one stays in the list as the spare copy for
    // the breakthrough.
    pick(cell(3));
    EXPECT_FALSE(slot(3).isEmpty())
        << "the piece must stay in the list until the player taps the button of its tip";
    tapAndWait("放入");
    EXPECT_TRUE(slot(3).isEmpty());
    for (const char* line : {"0 / 60", "0 → 1", "攻击:", "2 → 4"})
        EXPECT_TRUE(isReadable(line)) << line;

    // Ten strokes lead from level 0 to level 10, where a breakthrough is needed, and cost 2575
    // silver together.
    for (int stroke = 0; stroke < 10; ++stroke)
        tapAndWait("button_strength");
    EXPECT_EQ(levelOf(helmet), 10);
    EXPECT_EQ(player().number("silver"), 200000 - 2575);
    passSeconds(1);
    tapAndWait("突破");
    save("forge-breakthrough");
    tapAndWait("withGold");
    // Paying with gold needs VIP4, which this player does not have, so the question is cancelled
    // and asked again.
    EXPECT_TRUE(isReadable("VIP4以上"));
    tapAndWait("取消");
    tapAndWait("突破");
    tapAndWait("withSpare");
    EXPECT_EQ(levelOf(pieceInSlot()), 11);
    // The spare helmet was used up, which leaves a gap at index 2.
    EXPECT_TRUE(slot(2).isEmpty());
    passSeconds(2);
    tapAndWait("button_strength");
    step(0.2);
    save("forge");

    pick("equipGripItem");
    tapAndWait("卸除");
    // Level 11 from the breakthrough plus one stroke makes 12. The piece came from index 3 but
    // returns to the earlier gap at index 2.
    EXPECT_EQ(slot(2).intensifyLv, 12) << "the piece must return to the first empty slot of the list";
    EXPECT_FALSE(isReadable("强化预览"));
}

TEST_F(SmithyTest, AutomaticStrengtheningAlwaysStopsByItself) {
    Value helmet = give(Item::CLOTH_HELMET);
    give(Item::CLOTH_HELMET);
    open("smithy");
    // Changes the level on the server, lets the client fetch the pieces again and puts the helmet
    // back into the forge, which the refresh has emptied.
    const auto restartAt = [&](int level) {
        helmet.set("intensifyLv", level);
        model().refresh();
        awaitReplies();
        doubleTap(cell(0));
    };
    doubleTap(cell(0));
    ASSERT_TRUE(runAuto());
    // Ten requests for ten levels: the run must not send another one at the limit.
    EXPECT_EQ(std::pair(levelOf(helmet), requestCount(STRENGTHEN)), std::pair(10, 10))
        << "the run must stop at level 10, where a breakthrough is necessary";

    // With this option the run passes level 10 by using the spare copy, then reaches level 20 and
    // finds no further copy.
    tapAndWait("自动突破");
    ASSERT_TRUE(runAuto());
    EXPECT_EQ(levelOf(helmet), 20);
    EXPECT_TRUE(readAndCloseMessage("突破失败！")) << "the run must stop when the only spare copy is used up";

    player().set("vip_lv", 4);
    tapAndWait("元宝突破");
    ASSERT_TRUE(runAuto());
    save("forge-miss");
    EXPECT_TRUE(readAndCloseMessage("强化失败！"));
    // One breakthrough was paid with 10 gold before a failed stroke ended the run.
    EXPECT_EQ(player().number("gold"), 5000 - 10);

    // Two strokes lead from 58 to the maximum of 60, where the run must report the limit.
    restartAt(58);
    ASSERT_TRUE(runAuto());
    EXPECT_TRUE(readAndCloseMessage("该装备已强化到上限了！"));
    EXPECT_TRUE(isReadable("60 / 60"));

    restartAt(1);
    player().set("silver", 20);
    ASSERT_TRUE(runAuto());
    EXPECT_TRUE(readAndCloseMessage("银币不足"));

    player().set("silver", 10000);
    // Spoils the status of the next reply while there is enough silver, so only the missing value
    // can end the run.
    server().switches.nextStatus = 1;
    ASSERT_TRUE(runAuto()) << "a reply without a value must end the run";
    EXPECT_TRUE(readAndCloseMessage("服务器没有回应"));
    waitForServer();
}

TEST_F(SmithyTest, AutomaticStrengtheningEndsWhenThePlayerDoesSomethingElse) {
    give(Item::CLOTH_HELMET);
    // The ways are cancelling, taking the piece out, changing the tab and closing the window.
    const std::function<void()> WAYS_TO_STOP[] = {[&] { tapAndWait("取消"); },
                                                  [&] { doubleTap("equipGripItem"); },
                                                  [&] { tapAndWait("装备继承"); }, [&] { closeWindow(); }};
    for (const auto& stopAuto : WAYS_TO_STOP) {
        // The previous way may have left another tab or no window at all, so each round starts
        // from a closed state and selects the tab itself.
        ModuleManager::closeAllModule();
        open("smithy");
        tapAndWait("装备强化");
        doubleTap(cell(0));
        const int before = requestCount(STRENGTHEN);
        tapAndWait("自动强化");
        stopAuto();
        passSeconds(3);
        // The counter runs on across the rounds, hence the comparison with `before`. The one
        // request is the stroke sent at the start; none may follow it.
        EXPECT_EQ(requestCount(STRENGTHEN), before + 1);
    }
    // The last way closed the window, and the comparison after the test needs the smithy's model.
    open("smithy");
}

TEST_F(SmithyTest, ADoubleClickStartsAutomaticStrengtheningAndDoesNotEndIt) {
    give(Item::CLOTH_HELMET);
    open("smithy");
    doubleTap(cell(0));
    tap("自动强化");
    ASSERT_TRUE(waitUntil([] { return isUncovered(); })) << "the reply must remove the cover from the button";
    // The start button has turned into the cancel button, so the second click of a double click
    // lands on it. It must be ignored, while the later tap must work.
    tapImmediately("取消");
    EXPECT_TRUE(isAutoRunning());
    tapAndWait("取消");
    EXPECT_FALSE(isAutoRunning());
}

TEST_F(SmithyTest, OneTapCancelsAutomaticStrengthening) {
    give(Item::CLOTH_HELMET);
    open("smithy");
    doubleTap(cell(0));
    // The delays place the tap at different moments of the run. If the cover is up at that moment,
    // the test waits until it is gone before tapping.
    for (const double seconds : {0.6, 1.1, 1.3, 2.1}) {
        tap("自动强化");
        step(seconds);
        ASSERT_TRUE(waitUntil([] { return isUncovered(); }));
        ASSERT_TRUE(isAutoRunning());
        tapImmediately("取消");
        EXPECT_FALSE(isAutoRunning()) << seconds;
        step(0.5);
    }
}

TEST_F(SmithyTest, ATapDuringARequestCancelsAutomaticStrengthening) {
    give(Item::CLOTH_HELMET);
    open("smithy");
    doubleTap(cell(0));
    delayStrengthening();
    tap("自动强化");
    step(0.6);
    // Makes sure that the tap really meets the cover. Without this check the test could pass
    // without trying a tap during a request.
    ASSERT_FALSE(isUncovered());
    ASSERT_TRUE(isAutoRunning());
    tapImmediately("取消");
    EXPECT_FALSE(isAutoRunning());
    passSeconds(5);
    EXPECT_EQ(requestCount(STRENGTHEN), 1) << "no further request may follow";
}

TEST_F(SmithyTest, ATapRightAfterALateReplyCancelsAutomaticStrengthening) {
    give(Item::CLOTH_HELMET);
    open("smithy");
    doubleTap(cell(0));
    delayStrengthening();
    tap("自动强化");
    // The late reply has taken about two seconds, so this tap is too far from the start to count
    // as its second click.
    ASSERT_TRUE(waitUntil([] { return !isBusy(); }));
    step(0.1);
    ASSERT_TRUE(isAutoRunning());
    tapImmediately("取消");
    EXPECT_FALSE(isAutoRunning());
}

TEST_F(SmithyTest, ATapCancelsAutomaticStrengtheningEvenIfARequestBeginsOrEndsMeanwhile) {
    give(Item::CLOTH_HELMET);
    open("smithy");
    doubleTap(cell(0));
    delayStrengthening();
    // In the first round the finger goes down between two requests and is lifted during the next
    // one. In the second round that request also ends before the finger is lifted.
    for (const bool endsMeanwhile : {false, true}) {
        tap("自动强化");
        ASSERT_TRUE(waitUntil([] { return !isBusy(); }));
        step(0.5);
        // Sends the two halves of the touch separately and by position, because the cover may
        // appear over the button between them.
        stage().touchBegan(1, autoButtonPosition());
        ASSERT_TRUE(waitUntil(isBusy));
        if (endsMeanwhile) {
            ASSERT_TRUE(waitUntil([] { return !isBusy(); }));
        }
        ASSERT_TRUE(isAutoRunning());
        stage().touchEnded(1, autoButtonPosition());
        EXPECT_FALSE(isAutoRunning()) << endsMeanwhile;
        awaitReplies();
    }
}

TEST_F(SmithyTest, ADoubleClickEndsALongRunAndStartsNoOther) {
    give(Item::CLOTH_HELMET);
    open("smithy");
    doubleTap(cell(0));
    delayStrengthening();
    tap("自动强化");
    passSeconds(11);
    // Waits for the end of one request and the start of the next, so that the following times
    // count from a known moment.
    ASSERT_TRUE(waitUntil([] { return !isBusy(); }));
    ASSERT_TRUE(waitUntil(isBusy));
    // A late request covers the screen for two seconds. The first click comes after 1.8 seconds
    // and meets the cover; the second comes 0.35 seconds later, at 2.15, and meets the button.
    step(1.8);
    ASSERT_TRUE(isBusy() && isAutoRunning());
    tapImmediately(autoButtonPosition());
    step(0.35);
    ASSERT_FALSE(isBusy()) << "the second click must fall on the button, not on the cover";
    tapImmediately(autoButtonPosition());
    // The first click has to end the run, and the second must not start a new one.
    EXPECT_FALSE(isAutoRunning());
}

TEST_F(SmithyTest, ADoubleClickStrengthensOnceAndNeverBreaksThrough) {
    // From level 8, two rounds lead to 9 and 10. Level 10 matters because the next action there
    // would be a breakthrough.
    const Value helmet = give(Item::CLOTH_HELMET, 1, 8);
    give(Item::CLOTH_HELMET);
    open("smithy");
    doubleTap(cell(0));
    tapAndWait("自动突破");
    for (const int level : {9, 10}) {
        // The position is kept for both clicks, since another button may lie there once the first
        // click is answered.
        const Point point = find("button_strength")->toStage({20, 20});
        tap(point);
        ASSERT_TRUE(waitUntil([] { return isUncovered(); }));
        tapImmediately(point);
        awaitReplies();
        EXPECT_EQ(levelOf(helmet), level);
        passSeconds(1);
    }
    EXPECT_EQ(requestCount(BREAK_THROUGH), 0);
}

TEST_F(SmithyTest, AutomaticStrengtheningWaitsForTheAnswerHowToPayForABreakthrough) {
    const Value helmet = give(Item::CLOTH_HELMET, 1, 10);
    give(Item::CLOTH_HELMET);
    open("smithy");
    doubleTap(cell(0));
    tapAndWait("自动强化");
    // Closing the question without an answer must end the run and send no breakthrough.
    closeWindow();
    EXPECT_FALSE(isAutoRunning());
    EXPECT_EQ(requestCount(BREAK_THROUGH), 0);
    tapAndWait("自动强化");
    tapAndWait("withSpare");
    passSeconds(1.5);
    // The breakthrough gives level 11 and the continuing run adds one stroke within the time
    // waited.
    EXPECT_EQ(levelOf(helmet), 12);
    tapAndWait("取消");
}

TEST_F(SmithyTest, ABreakthroughCostsTheShownPriceAndUsesAWornCopyLast) {
    // The first helmet is the one to improve; of the two copies, one is worn and one is not.
    Value helmet = give(Item::CLOTH_HELMET, 1, 10);
    give(Item::CLOTH_HELMET).set("is_on", 1);
    give(Item::CLOTH_HELMET);
    const auto itemData = DataManager::getItemByID(Item::CLOTH_HELMET);
    const int price = DataManager::getItemStrengthByID(itemData->equip_type, itemData->quality, 11);
    // The first round has two copies and must use the one that is not worn. The second round has
    // only the worn copy left.
    for (const int copies : {2, 1}) {
        helmet.set("intensifyLv", 10);
        open("smithy");
        doubleTap(cell(0));
        // The price is searched between the brackets of the text's markup, so a longer number
        // containing the same digits does not match.
        EXPECT_TRUE(isReadable("消耗银币") && isReadable(">" + std::to_string(price) + "<"));
        tapAndWait("button_through");
        EXPECT_TRUE(isReadable(std::to_string(copies) + "</font>件"));
        tapAndWait("withSpare");
        EXPECT_EQ(levelOf(helmet), 11);
        EXPECT_EQ(bag().wornItem(helmet["equip_type"].toInt()) == helmet, copies == 1)
            << "if the worn copy was used up, the general must wear the stronger piece";
        expectSameAsServer();
        ModuleManager::closeAllModule();
    }
    EXPECT_EQ(player().number("silver"), 200000 - 2 * price);

    helmet.set("intensifyLv", 10);
    give(Item::CLOTH_HELMET);
    // One silver less than the price, so the server must refuse.
    player().set("silver", price - 1);
    open("smithy");
    doubleTap(cell(0));
    tapAndWait("button_through");
    tapAndWait("withSpare");
    EXPECT_TRUE(isReadable("银币不足"));
    // The improved helmet is worn since the second round, so the one copy counted here is the new
    // spare.
    EXPECT_EQ(bag().count(Item::CLOTH_HELMET), 1) << "a refused breakthrough must not use up the spare copy";
}

TEST_F(SmithyTest, ThePlayerCanTopUpIfHeCannotPayForABreakthrough) {
    give(Item::CLOTH_HELMET, 1, 10);
    player().set("vip_lv", 4);
    player().set("gold", 9);
    open("smithy");
    doubleTap(cell(0));
    tapAndWait("button_through");
    tapAndWait("withGold");
    EXPECT_TRUE(isReadable("元宝不足"));
    tapAndWait("前往获得");
    EXPECT_EQ(openFeatureName(), "pay");
    // The tap led to another feature; the smithy is opened again for the comparison after the
    // test.
    open("smithy");
}

TEST_F(SmithyTest, StonesAreSoldAndPiecesAreListedForCombining) {
    give(Item::CLOTH_HELMET);
    open("smithy");
    // These requests go straight to the model, without using the window's controls.
    model().request("getStoneList");
    model().request("openComposite");
    model().request("buyStone", {{"item_id", Item::STONE_2}, {"num", 2}});
    waitForServer();
    EXPECT_TRUE(readAndCloseMessage("购买成功！"));
    EXPECT_EQ(model().lcAllMaterialsCollection->at(1)["price"].toInt(), 30);
    EXPECT_EQ(model().lcEquipsCollection->at<EquipData>(0)->item_id, Item::CLOTH_HELMET);
    // The listed price of the stone is 30, but each piece is charged at 27, so two cost 54.
    EXPECT_EQ(player().number("gold"), 5000 - 2 * 27);
    // The stones must leave the bag before the test ends, because the final comparison expects the
    // bag to hold only the pieces known to the smithy.
    EXPECT_TRUE(bag().remove(Item::STONE_2, 2));
    model().request("compositeEquip");
    waitForServer();
    EXPECT_TRUE(readAndCloseMessage("该装备无法合成"));
}

TEST_F(SmithyTest, OnlySuitablePiecesInheritALevel) {
    // The pieces appear in the list in the order in which they are given, so indices 0 to 5 below
    // follow these calls.
    Value worn = give(Item::CLOTH_HELMET, 1, 10);
    worn.set("is_on", 1);
    const Value target = give(Item::LEATHER_HELMET);
    give(Item::CLOTH_ARMOUR);
    give(Item::GAUZE_HAT, 1, 3);
    give(Item::CLOTH_HELMET);
    give(Item::BAMBOO_HAT);
    open("smithy");
    tapAndWait("装备继承");
    tapAndWait("继承");
    EXPECT_TRUE(readAndCloseMessage("请检查继承与被继承装备是否放好！"));
    // With no source placed yet, this piece of level 3 is tried as the source and is below the
    // required level 10.
    doubleTap(cell(3));
    EXPECT_TRUE(readAndCloseMessage("该装备未够10级"));
    doubleTap(cell(0));
    // The worn helmet is now the source, so these pieces are tried as targets: armour for another
    // body part, a hat that already has level 3, and a helmet of the same kind.
    for (const auto& [index, refusal] :
         {std::pair(2, "装备部位不同"), {3, "该装备已强化"}, {4, "当前装备无法继承"}}) {
        doubleTap(cell(index));
        EXPECT_TRUE(readAndCloseMessage(refusal));
        EXPECT_FALSE(slot(index).isEmpty());
    }
    doubleTap(cell(5));
    doubleTap(cell(1));
    // The bamboo hat was the target first. When the leather helmet replaces it, the hat goes to
    // the first gap, which the source left at index 0.
    EXPECT_EQ(slot(0).item_id, Item::BAMBOO_HAT) << "a third piece must replace the target";
    EXPECT_TRUE(isReadable("强化等级: 8"));
    save("forge-inherit");
    tapAndWait("继承");
    EXPECT_EQ(levelOf(target), 8);
    EXPECT_EQ(target["is_on"].toInt(), 1) << "the general must wear the target instead of the old helmet";
    EXPECT_EQ(slot(1).intensifyLv, 8);
    EXPECT_EQ(slot(1).is_on, 1);
    // The forge must be empty afterwards, with the target back in the list.
    EXPECT_TRUE(pieceInSlot().isNone());

    // Works on clones, so the changed levels do not reach the model and disturb the final
    // comparison.
    const auto sameKind = slot(4).clone(), source = sameKind->clone();
    source->intensifyLv = 10;
    EXPECT_EQ(inheritedLevel(*source, *sameKind), 10);
    sameKind->max_lv = 4;
    // Between equal pieces level 10 passes in full, but never beyond the target's maximum, here 4.
    EXPECT_EQ(inheritedLevel(*source, *sameKind), 4);
}

TEST_F(SmithyTest, ALateResultIsNotShownForAnotherPiece) {
    const Value helmet = give(Item::CLOTH_HELMET);
    give(Item::CLOTH_ARMOUR, 1, 4);
    ModuleManager::tell("smithy", "setNewer", true);
    open("smithy");
    ModuleManager::tell("smithy", "setNewer", false);
    // The piece given last must stand first here, otherwise the cell indices below would mean the
    // wrong pieces.
    ASSERT_EQ(slot(0).item_id, Item::CLOTH_ARMOUR);
    doubleTap(cell(1));
    server().switches.nextFault = RequestFault::Late;
    tapAndWait("button_strength");
    // The event is sent from the cell itself, so no cover on the stage can catch it. It puts the
    // armour in the helmet's place.
    cell(0)->bubble(ControlsEvent::DOUBLE_TAP, cell(0)->data());
    ASSERT_TRUE(awaitReplies());
    // The server did strengthen the helmet, so its new level must be in the client's data even
    // though another piece is shown.
    EXPECT_EQ(levelOf(helmet), 1);
    expectSameAsServer();

    // The button of a tip must use the piece that the tip shows, even if another piece lies in its slot by
    // then.
    pick(cell(1));
    // Reversing the server's list and refreshing puts the helmet where the armour was when its tip
    // opened.
    std::vector<Value> reversed = bag().entries().items();
    std::ranges::reverse(reversed);
    player().own("bag").set("list", reversed);
    model().refresh();
    waitForServer();
    tapAndWait("放入");
    EXPECT_EQ(pieceInSlot()["item_id"].toInt(), Item::CLOTH_ARMOUR);
}

TEST_F(SmithyTest, EveryPieceMatchesTheServerEvenIfRepliesAreLostOrRepeated) {
    // Gives gold and silver in plenty and sets `vip_lv` to 4, recognised by its first letter, so
    // payments do not end the experiment early.
    for (const char* field : {"gold", "silver", "vip_lv"})
        player().set(field, field[0] == 'v' ? 4 : 100000000);
    open("smithy");
    tapAndWait("自动突破");
    stage().setVisible(false);
    // The fixed seed repeats the same choices in every run, which makes a failure reproducible.
    std::mt19937 dice(14);
    spoilReplies(dice, SmithyCmd::SMITHY_OPEN_STRENGTHEN);
    auto* window = ModuleManager::view<SmithyView>();
    // Stops at the first failure, since later comparisons would only repeat it.
    for (int attempt = 0; attempt < 1500 && !HasFailure(); ++attempt) {
        // The tab changes in blocks of 20 attempts and every third block inherits: attempt 45
        // gives 45 / 20 = 2, so it inherits, while attempt 65 gives 3 and strengthens.
        const bool isInheriting = attempt / 20 % 3 == 2;
        if (attempt % 20 == 0) {
            // Fills the bag up to 12 pieces, because the random slot below is drawn from 0 to 11.
            // Level 9 is one stroke away from a breakthrough.
            while (bag().entries().size() < 12)
                give(dice() % 2 ? Item::CLOTH_HELMET : Item::LEATHER_HELMET, 1, dice() % 2 ? 0 : 9);
            window->setTabIndex(isInheriting);
            model().refresh();
        } else if (dice() % 5 < (isInheriting ? 3u : 1u)) {
            // Three of five attempts move a piece while inheriting, which needs two pieces in
            // place, but only one of five while strengthening. The slot drawn may be empty.
            find("lstEquips")->dispatch(ControlsEvent::DOUBLE_TAP, &slot(static_cast<int>(dice() % 12)));
        } else if (isInheriting) {
            find("button_inherit")->dispatch("triggered");
        } else {
            // Uses whichever of the two buttons is shown for the current level of the piece.
            find(find("button_through")->isVisible() ? "button_through" : "button_strength")
                ->dispatch("triggered");
        }
        ASSERT_TRUE(awaitReplies());
        expectSameAsServer();
    }
    // Makes sure that both a breakthrough and an inheritance were requested at least once;
    // otherwise the loop would have tested too little.
    EXPECT_GT(std::min(requestCount(BREAK_THROUGH), requestCount(SmithyCmd::SMITHY_INHERIT)), 0);
}
