/*
 * Checks the player's hand: how it follows the server's status, and how touches become selection
 * events, drags or card details. Table puts a hand on the screen and records its events;
 * receiveStatus feeds it, and cardsInHand turns the result into text that is easy to compare.
 * Rounds count down to 0, when a card is ready. Cards and buffs come from DataManager's shared
 * maps, so the tests also watch that the hand leaves those records unchanged.
 */
#include "engine/display/DragDrop.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/BattleScreen.h"
#include "game/modules/battle/hand/BattleCardTip.h"
#include "game/modules/battle/hand/BattleTestCardList.h"
#include "game/records/battle/BattleStatusData.h"
#include "game/records/common/BuffData.h"
#include "game/records/generated/CardsAndItems.h"

using namespace game;
using namespace game::battle;

namespace {

// One card in a status. An id of 0 means that the test does not care which card it is, and
// createStatus then takes tid * 23, so tid 2 becomes card 46.
struct Entry {
    int tid, round, id = 0;
};

BattleStatusData createStatus(const std::vector<Entry>& entries) {
    BattleStatusData status;
    status.left_card = 14;
    for (const Entry& entry : entries) {
        // A copy of the Ref, so the fields written below land in the same state object that the
        // list holds.
        const auto card = status.ready_list.emplace_back(make<BattleCardState>());
        card->tid = entry.tid;
        card->round = entry.round;
        card->id = entry.id ? entry.id : entry.tid * 23;
    }
    return status;
}

// Gives the id of the first card in the map that fits. At least one card has to fit, because the
// entry found is read directly. Being a plain function pointer, the predicate cannot capture
// anything.
int findCard(bool (*fits)(const CardData&)) {
    return std::ranges::find_if(DataManager::cardMap, [&](const auto& row) { return fits(*row.second); })
        ->first;
}

// A screen with a hand, which records the events of the hand.
template <class List = BattleCardList>
struct Table : BattleScreen {
    Table() : BattleScreen(1136) {
        recordEvents(*hand, {"SelectedCard", "UnselectedCard", "ShowDeadCardList"});
    }

    // Follows the order check, then update. Each call gets a status of its own, so changes made by
    // the first cannot reach the second.
    void receiveStatus(const std::vector<Entry>& entries) {
        hand->checkCardStatus(createStatus(entries));
        hand->updateStatus(createStatus(entries));
    }
    /// Returns "tid:round" for each card in the hand, from the left.
    std::string cardsInHand() const {
        // Stops when getCardByIndex gives null behind the last card. On the way it checks that the
        // cards stand without gaps, 110 apart: the third one is at 325.
        std::string result;
        for (int i = 0; const BattleCard* card = hand->getCardByIndex(i); ++i) {
            EXPECT_EQ(card->x(), 105 + 110 * i);
            result += (i ? " " : "") + std::to_string(card->card()->tid) + ":" +
                      std::to_string(card->card()->round);
        }
        return result;
    }
    // Tells whether a card tip was open and closes it, so the next gesture starts without one. The
    // state is read first, since closing would lose it, and the manager may still be null.
    bool closeTip() {
        const bool wasOpen = CardTip::popUpContentManager() && CardTip::popUpContentManager()->isOpen();
        CardTip::close();
        return wasOpen;
    }

    const Ref<List> hand = battlefield->addCentred(make<List>(), 460);
};

}  // namespace

TEST(BattleHand, ShowsTheCardsThatTheServerReports) {
    Table table;
    // The hand takes six cards, so the seventh is left out. It comes in with the later status,
    // when there is room.
    table.receiveStatus({{1, 0}, {2, 0}, {3, 0}, {4, 1}, {5, 2}, {6, 1}, {7, 3}});
    EXPECT_EQ(table.cardsInHand(), "1:0 2:0 3:0 4:1 5:2 6:1");
    table.step(0.3);
    // The cards appear one after another: after 0.3 seconds the first is there and the sixth is
    // not.
    EXPECT_TRUE(table.hand->getCardByIndex(0)->isVisible());
    EXPECT_FALSE(table.hand->getCardByIndex(5)->isVisible());
    table.hand->updateCardFlicker();
    table.step(0.5);
    EXPECT_TRUE(table.hand->getCardByIndex(2)->find("flicker")->isVisible());
    EXPECT_FALSE(table.hand->getCardByIndex(3)->find("flicker")->isVisible());
    EXPECT_TRUE(table.isReadable("14"));
    table.save("battle-hand");

    // Cards 2, 5 and 6 are absent from the new status and leave the hand. A round of -1 does not
    // remove a card.
    table.receiveStatus({{1, 0}, {3, -1}, {4, 0}, {7, 2}});
    EXPECT_EQ(table.cardsInHand(), "1:0 3:-1 4:0 7:2");
    // The argument is the tid, not the index: index 3 would have removed card 7. An unknown tid
    // changes nothing.
    table.hand->removeCard(3);
    table.hand->removeCard(99);
    EXPECT_EQ(table.cardsInHand(), "1:0 4:0 7:2");
    table.receiveStatus({});
    EXPECT_EQ(table.cardsInHand(), "");
    // Removed cards leave on an animation, so the children are counted only after it has had time
    // to end.
    table.step(1);
    EXPECT_EQ(table.hand->count(), make<BattleCardList>()->count())
        << "the backs of removed cards must disappear";
}

TEST(BattleHand, AReadyCardThatIsNotPlayedWaitsHalfOfItsRoundsAgain) {
    Table table;
    const int slowCard = findCard([](const CardData& card) { return card.round == 3; });
    // The same card of 3 rounds is used three times. On reset only the one at 0 changes, to 2,
    // which is half of 3 rounded up. Those at -1 and 2 keep their rounds.
    table.receiveStatus({{1, 0, slowCard}, {2, -1, slowCard}, {3, 2, slowCard}});
    table.hand->updateCardFlicker();
    table.hand->reset();
    EXPECT_EQ(table.cardsInHand(), "1:2 2:-1 3:2");
    EXPECT_FALSE(table.hand->getCardByIndex(0)->find("flicker")->isVisible());
    // The wait is written to the card in the hand and must not reach the shared record.
    EXPECT_EQ(DataManager::getCardByID(slowCard)->round, 3);

    table.step(1);
    table.hand->getCardByIndex(0)->zoom(0x00FF00);
    table.step(0.3);
    table.save("battle-hand-zoom");
}

TEST(BattleHand, ADragSelectsAReadyCardAndATapShowsItsDetails) {
    Table table;
    table.receiveStatus({{1, 0}, {2, 2}});
    // Stands in for a cell of the battlefield. It has to accept the drag on entry to receive the
    // drop, and it locks the hand on the drop. A card dropped here is therefore not reported as
    // unselected.
    const auto cell = table.battlefield->add(make<Control>(), 300, 200, 92, 105);
    cell->on("dragEnter", cell.get(), [](Event& event) { Drag::of(event).accept(); });
    cell->on("dragDrop", cell.get(), [&](Event& event) {
        EXPECT_EQ(Drag::of(event)["BattleCard"]["tid"].toInt(), 1);
        table.hand->setLock(true);
    });
    table.step(1);

    // The last point lies on the first card itself, so a drag to it is really a tap.
    const Point onCell{340, 250}, besideCell{700, 250}, inHand{240, 560};
    const struct {
        int card;
        bool isLocked;
        Point to;
        const char* events;
        // A tip is expected when the gesture was a tap, or when the card could not be dragged
        // because the hand was locked or the card still had rounds to wait.
        bool showsTip;
    } CASES[] = {{0, false, onCell, "SelectedCard", false},
                 {0, false, besideCell, "SelectedCard UnselectedCard", false},
                 {0, false, inHand, "SelectedCard UnselectedCard", true},
                 {0, true, onCell, "", true},
                 {1, false, onCell, "", true}};
    for (const auto& gesture : CASES) {
        SCOPED_TRACE(&gesture - CASES);
        // Also undoes the lock that an accepted drop left behind in the row before.
        table.hand->setLock(gesture.isLocked);
        table.drag(table.hand->getCardByIndex(gesture.card), gesture.to, 0.05);
        EXPECT_EQ(table.takeEvents(), gesture.events);
        EXPECT_EQ(table.closeTip(), gesture.showsTip);
        EXPECT_EQ(table.cardsInHand(), "1:0 2:2");
    }
    table.drag("graveyard", besideCell, 0.05);
    EXPECT_EQ(table.takeEvents(), "ShowDeadCardList");
}

TEST(BattleHand, AFingerOnALockedCardCanDragItAsSoonAsTheHandIsUnlocked) {
    Table table;
    table.receiveStatus({{1, 0}, {2, 2}});
    table.step(1);
    // The cards are 110 apart, so 240 touches the ready card and 350 the one that waits two
    // rounds. Unlocking selects the ready card under the finger, and lifting it outside a cell
    // ends the selection. The other card only shows its tip.
    for (const auto& [x, events] : {std::pair{240, "SelectedCard UnselectedCard"}, {350, ""}}) {
        table.hand->setLock(true);
        table.stage().touchBegan(0, {double(x), 560});
        table.stage().touchMoved(0, {700, 250});
        EXPECT_EQ(table.takeEvents(), "");
        table.hand->setLock(false);
        table.stage().touchEnded(0, {700, 250});
        // The finger is up by now, so unlocking once more must not select the card again.
        table.hand->setLock(false);
        EXPECT_EQ(table.takeEvents(), events);
        EXPECT_EQ(table.closeTip(), !*events);
    }
}

TEST(BattleHand, RemovingATouchedCardAlsoEndsItsSelection) {
    Table table;
    table.receiveStatus({{1, 0}});
    table.step(1);
    table.stage().touchBegan(0, {240, 560});
    table.hand->removeAllCard();
    // The card is already gone when the finger lifts, so this must neither open a tip nor report a
    // second end of the selection.
    table.stage().touchEnded(0, {240, 560});
    EXPECT_EQ(table.takeEvents(), "SelectedCard UnselectedCard");
    EXPECT_FALSE(table.closeTip());
}

TEST(BattleHand, TheDetailsOfAUnitShowItsCurrentBuffs) {
    BattleScreen screen;
    const auto buffs = make<ListCollection>();
    const auto show = [&] {
        // The tip is closed and shown anew, so that each check sees the buffs as they are now.
        BattleCardTip::close();
        BattleCardTip::show(DataManager::getCardByID(Card::WOODEN_OX), "云中龙", buffs);
        screen.step();
    };
    show();
    EXPECT_TRUE(screen.isReadable("召唤者：云中龙"));
    EXPECT_FALSE(screen.isReadable("当前状态"));
    for (const auto& [row, rounds] :
         {std::pair{DataManager::buffMap.begin()->second, 3}, {DataManager::buffMap.rbegin()->second, 999}}) {
        // Cloned so that the rounds set here do not change the shared buff. A value of 999 is
        // shown as a lasting aura instead of a number of rounds.
        const auto buff = row->clone();
        buff->lessRound = rounds;
        buffs->append(buff);
    }
    show();
    EXPECT_TRUE(screen.isReadable("  剩余3回合"));
    screen.save("battle-unit-tip");
    buffs->removeAt(0);
    show();
    EXPECT_FALSE(screen.isReadable("剩余3回合"));
    EXPECT_TRUE(screen.isReadable("  光环作用"));
    BattleCardTip::close();
    EXPECT_FALSE(BattleCardTip::instance()->isOnStage());
}

TEST(BattleHand, TheTestHandKeepsEveryCardAndSelectsWithATap) {
    Table<BattleTestCardList> table;
    const int spell = findCard([](const CardData& card) { return card.isSkill; });
    table.receiveStatus({{1, 0, Card::SHU_SPEARMAN}, {2, 2, Card::WOODEN_OX}, {3, 0, spell}});
    // The second status names only card 2, which gets its new round, yet the others stay. The list
    // still has two entries because it shows the soldiers, while the spell waits under its own
    // tab.
    table.receiveStatus({{2, 1, Card::WOODEN_OX}});
    table.step();
    const auto* list = table.find<List>("testCards");
    ASSERT_EQ(list->dataProvider()->size(), 2);
    EXPECT_EQ(list->dataProvider()->at(1)["round"].toInt(), 1);

    // Each tap builds on the last. A card that is not ready cannot be selected, but tapping it
    // ends the current selection, as does a second tap on the selected card. The last row leaves
    // card 1 selected for the change of tab below.
    for (const auto& [cell, events] : {std::pair{1, ""},
                                       {0, "SelectedCard"},
                                       {1, "UnselectedCard"},
                                       {0, "SelectedCard"},
                                       {0, "UnselectedCard"},
                                       {0, "SelectedCard"}}) {
        table.tap(list->cellAt(cell));
        EXPECT_EQ(table.takeEvents(), events);
    }
    table.save("battle-test-hand");
    table.tap("士兵");
    table.tap("技能");
    ASSERT_EQ(list->dataProvider()->size(), 1);
    EXPECT_EQ(list->dataProvider()->at(0)["tid"].toInt(), 3);
    // Changing from the soldiers to the spells ends the selection, and it is reported just once.
    EXPECT_EQ(table.takeEvents(), "UnselectedCard");
}
