/*
 * Drives the pop-up controls of a battle through simulated taps, typing and time, and checks what
 * the player can read and which events leave each control. A test builds its own BattleScreen,
 * puts a control on the battlefield, records the events it names and steps the screen so that
 * layout and timers run. takeEvents also empties the record, so each check covers only what
 * happened since the one before. DataManager::userData is shared and outlives a test, so a value
 * set there stays until it is changed again.
 */
#include "game/controls/cards/CardTip.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleScreen.h"
#include "game/modules/battle/dialogs/BattleDeadCardListPopup.h"
#include "game/modules/battle/dialogs/BattleDestroyControl.h"
#include "game/modules/battle/dialogs/BattleMenuList.h"
#include "game/modules/battle/dialogs/BattleShuffleCardConfirm.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/modules/battle/talk/BattleChat.h"
#include "game/modules/battle/talk/BattleChatPanel.h"
#include "game/records/common/UserData.h"

using namespace game;
using namespace game::battle;

// The marker stands for something on the battlefield behind the menu. It must receive the tap that
// closes the menu, so that tap is not swallowed. The marker records a single Tap although the menu
// is opened three times.
TEST(BattleDialogs, TheMenuOpensWithItsButtonAndClosesWithAnyTapOutside) {
    BattleScreen screen;
    DataManager::userData->is_newer = 1;
    const auto opener = screen.battlefield->add(button("blue48", "菜单"), 770, 360, 90, 50);
    const auto menu = screen.battlefield->add(make<BattleMenuList>());
    menu->placeBehind(*opener);
    opener->onTap(menu.get(), [&] { menu->isOpen() ? menu->close() : menu->open(); });
    const auto marker = screen.battlefield->add(make<BattleDestroyControl>(), 670, 280);
    marker->setVisible(true);
    screen.recordEvents(*marker, {"Tap"});

    // Each row is a tap and the state expected after it, and every row starts from the state the
    // last one left. The speed button keeps the menu open, and a second tap on the opener closes
    // it instead of closing and reopening it.
    for (const auto& [target, isOpenAfterwards] : {std::pair<TapTarget, bool>{opener, true},
                                                   {menu->btnSpeenUp, true},
                                                   {opener, false},
                                                   {opener, true},
                                                   {marker, false},
                                                   {opener, true}}) {
        screen.tap(target);
        EXPECT_EQ(menu->isOpen(), isOpenAfterwards);
    }
    EXPECT_EQ(screen.takeEvents(), "Tap");
    menu->btnAutoEnd->setSelected(true);
    screen.save("battle-menu");

    // Read before the speed button is hidden, because the destroy button must then move up into
    // exactly this place.
    const double speedButtonY = menu->btnSpeenUp->y();
    menu->setSpeedUpEnable(false);
    EXPECT_FALSE(menu->btnSpeenUp->isVisible());
    EXPECT_EQ(menu->btnDestroy->y(), speedButtonY);
    // The flag is changed before a new menu is made, since the check is on how a fresh menu sets
    // itself up.
    DataManager::userData->is_newer = 0;
    EXPECT_FALSE(make<BattleMenuList>()->btnDestroy->isVisible());
}

TEST(BattleDialogs, TheShuffleCountdownContinuesAfterARefusalUntilTheDialogIsDisposed) {
    BattleScreen screen;
    const auto openShuffleDialog = [&](int freeShuffles) {
        auto dialog = make<BattleShuffleCardConfirm>();
        auto terms = make<BattleUserShuffle>();
        terms->free_time = freeShuffles;
        terms->gold_consume = 20;
        dialog->setData(terms);
        screen.recordEvents(*dialog, {"Confirm", "Cancel", "complete"});
        // Five seconds pass between creation and display. They must not count: 1.1 seconds after
        // the dialog is shown it still reads 9.
        RealTime::step(5000);
        CustomPopUpManager::addPopUp(dialog.get(), screen.battlefield.get(), true);
        return dialog;
    };
    const auto declinedDialog = openShuffleDialog(2);
    screen.step(1.1);
    EXPECT_TRUE(screen.isReadable("还有2次"));
    EXPECT_TRUE(screen.isReadable("9"));
    screen.save("battle-shuffle");
    // Confirming leaves the dialog open for another answer, while cancelling ends that. Neither
    // stops the countdown, even once the dialog has left its parent.
    screen.tap("确定");
    EXPECT_TRUE(declinedDialog->canAnswer());
    screen.tap("取消");
    EXPECT_FALSE(declinedDialog->canAnswer());
    declinedDialog->removeFromParent();
    // The phone sleeps.
    RealTime::step(8000);
    // About 9.1 seconds have run since the dialog was shown (1.1 + 8), so "complete" is not due
    // yet. One more second passes ten and brings it.
    screen.step();
    EXPECT_EQ(screen.takeEvents(), "Confirm Cancel");
    screen.step(1);
    EXPECT_EQ(screen.takeEvents(), "complete");

    const auto disposedDialog = openShuffleDialog(0);
    screen.step();
    EXPECT_TRUE(screen.isReadable("花费20元宝"));
    disposedDialog->dispose();
    // Eleven seconds would be enough for "complete", so the empty record shows that dispose
    // stopped the countdown.
    RealTime::step(11000);
    screen.step();
    EXPECT_EQ(screen.takeEvents(), "");
}

TEST(BattleDialogs, TheGraveyardShowsCardsThatAreAddedLater) {
    BattleScreen screen;
    const auto cards = make<ListCollection>();
    const auto graveyard = screen.battlefield->addCentred(make<BattleDeadCardListPopup>(), 95);
    graveyard->setDataProvider(cards);
    screen.step();
    // Ids 1, 22, 43 and so on up to 190 give ten cards. They are appended after the popup was laid
    // out with an empty collection, so it has to follow changes.
    for (int id = 1; id < 200; id += 21)
        cards->append(DataManager::getCardByID(id, true));
    screen.step();
    screen.save("battle-graveyard");
    screen.tap({300, 240});
    // The graveyard was added straight to the battlefield, so the single pop-up is the card's tip.
    EXPECT_EQ(PopUps::all().size(), 1u);
    CardTip::close();
    screen.tap("close");
    EXPECT_FALSE(graveyard->isOnStage());
}

TEST(BattleDialogs, ThePlayerCanSendOneChatMessageASecond) {
    BattleScreen screen;
    const auto panel = screen.battlefield->add(make<BattleChatPanel>(BattleChatPanel::FUBEN), 100, 100);
    screen.recordEvents(*panel, {"Say"});
    screen.step();
    screen.tap("发送");
    EXPECT_EQ(screen.takeEvents(), "");
    screen.tap("我先");
    EXPECT_EQ(screen.lastData.toText(), "我有猛货，等我放牌先！");
    screen.tap("line");
    screen.type(std::string(40, 'a').c_str());
    screen.tap("发送");
    // Only the ready-made phrase was sent. The typed text came within the same second and was
    // refused, but it stays in the line, so the later tap can send it, cut from 40 to 36
    // characters.
    EXPECT_EQ(screen.takeEvents(), "Say");
    screen.step(1);
    screen.tap("发送");
    EXPECT_EQ(screen.lastData.toText(), std::string(36, 'a'));
    EXPECT_EQ(screen.find<TextInput>("line")->text(), "");
}

TEST(BattleDialogs, TheChatIsOnlyAvailableInBattlesBetweenPlayers) {
    BattleScreen screen;
    EXPECT_FALSE(BattleChat::create("BTMAP_1"));
    screen.battlefield->add(BattleChat::create("BTROOMBLUE_1"), 45, 460);
    // The hand is added after the chat button at the same y, so the tap below also shows that the
    // hand leaves the button reachable.
    screen.battlefield->addCentred(make<BattleCardList>(), 460);
    screen.step();
    screen.tap("battleChat");
    screen.step(0.5);
    EXPECT_TRUE(screen.isReadable("嘲讽"));
    screen.save("battle-chat");
    screen.tap({800, 200});
    screen.step(0.5);
    EXPECT_FALSE(screen.isReadable("嘲讽"));
}
