#include "game/modules/friendShip/FriendShipView.h"

#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/friends/FriendShipApplyListWin.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/friendShip/parts/FaceBookShare.h"
#include "game/modules/friendShip/parts/FriendShipFriendListWin.h"
#include "game/modules/friendShip/parts/FriendShipInviteListWin.h"

namespace game::friendShip {

FriendShipView::FriendShipView() = default;
FriendShipView::~FriendShipView() = default;

void FriendShipView::initialize() {
    TabWindow::initialize();
    _labFriendNum = add(label("font24_bold"), 50, 572);
    addPages();
    addTabs();
    add(button("yellow40", text("friendShip_share")), 760, 22, 110, 46)->onTap(this, [this] {
        if (!keepPlayerInWindow())
            showPage(SHARE);
    });
    on("TalkRequest", this, &FriendShipView::openPrivateChat);
    on("PartRequest", this, &FriendShipView::confirmRemoval);
    setFriendNumData();
    setShareReward(model()->silver);
}

void FriendShipView::createTabBackground() {
    TabWindow::createTabBackground();
    _fcButtom = add(tiles("window-background2", "sceneIcons"), 13, 556, 934, 72);
}

void FriendShipView::addPages() {
    friendShipFriendListWin = make<FriendShipFriendListWin>();
    friendShipApplyListWin = make<FriendShipApplyListWin>();
    friendShipInviteListWin = make<FriendShipInviteListWin>();
    faceBookShareWin = make<FaceBookShare>();
    const std::vector<Ref<DisplayObject>> pages{friendShipFriendListWin, friendShipApplyListWin,
                                                friendShipInviteListWin, faceBookShareWin};
    for (const auto& page : pages) {
        page->place(15, 80);
        page->validate();
    }
    friendShipFriendListWin->listData(model()->friendListCollection);
    friendShipApplyListWin->listData(model()->applyListCollection);
    friendShipInviteListWin->listData(model()->inviteListCollection);
    setChildren(pages);
}

// The label of the second tab is a separate object in front of the tab bar, because only this label blinks.
void FriendShipView::addTabs() {
    setTabBarDataProvider({text("friendShip_friendlist"), "", text("friendShip_invitelist")});
    tabBar()->validate();
    const Rect tab = tabBar()->tab(APPLICANTS)->bounds();
    // A golden copy lies behind the label. While the label blinks, the text changes its colour, and never
    // disappears.
    for (const Colour colour : {Ink::ACCENT, Colour(0xFFFFFF)}) {
        _lblFriendShipApply =
            add(label({.size = 26, .colour = colour, .bold = true}, text("friendShip_applylist")));
        _lblFriendShipApply->setTouchable(false);
        centreOn(_lblFriendShipApply, Point{tabBar()->x(), tabBar()->y() + 4} + tab.centre());
    }
    // The share page has no tab, so the tab of the page before it stays selected. A tap on this tab must lead
    // back from the share page, but the tab bar reports only changes.
    for (int index = 0; index < tabBar()->count(); ++index)
        tabBar()->tab(index)->onTap(this, &FriendShipView::onTabBarChange);
}

bool FriendShipView::keepPlayerInWindow() const {
    if (!model()->friendInviteItemData())
        return false;
    CustomAlert::show(text("friendShip_tip1"));
    return true;
}

void FriendShipView::onTabBarChange() {
    const int index = tabBar()->selectedIndex();
    if (index == lastSelectedIndex())
        return;
    if (index != FRIENDS && keepPlayerInWindow())
        return setTabIndex(FRIENDS);
    showPage(index);
    // While the window is being built, don't request the lists: the window requests them when it appears.
    if (_lblFriendShipApply)
        dispatch("openFriendShipRequest");
}

void FriendShipView::showPage(int index) {
    changeChild(index);
    setAllVisible(index != SHARE, _fcButtom, _labFriendNum);
}

void FriendShipView::onTriggeredClose() {
    if (!keepPlayerInWindow())
        TabWindow::onTriggeredClose();
}

void FriendShipView::setFriendNumData() {
    if (!isOnStage() && !model()->applyListCollection->isEmpty())
        ModuleManager::tell("scene", "setFriendFlag", true);
    if (!_labFriendNum)
        return;
    const FriendShipNumVO& count = *model()->friendShipNumData;
    _labFriendNum->setText(text("friendShip_friendnum") + std::to_string(count.cur_num) + "/" +
                           std::to_string(count.tol_num));
    const bool canAddFriends = count.cur_num != count.tol_num;
    friendShipInviteListWin->changeBtnEnable(canAddFriends, canAddFriends);
    updateBlinking();
}

// The label of the applicants' tab begins to blink when there are applicants and the player looks at another
// page. It stops when he opens the tab.
void FriendShipView::updateBlinking() {
    if (lastSelectedIndex() == APPLICANTS) {
        if (blinkTween)
            std::exchange(blinkTween, nullptr)->cancel();
        _lblFriendShipApply->setAlpha(1);
    } else if (!blinkTween && !model()->applyListCollection->isEmpty()) {
        blinkTween = fadeTo(_lblFriendShipApply.get(), 0, 0.5)->setRepeat(0)->setReverse();
    }
}

void FriendShipView::setFriendInviteListData() {
    if (friendShipInviteListWin)
        friendShipInviteListWin->changeBtnEnable(!model()->inviteListCollection->isEmpty(), true);
}

void FriendShipView::setShareReward(int silver) {
    if (faceBookShareWin && silver > 0)
        faceBookShareWin->setData(silver);
}

void FriendShipView::openPrivateChat(Event& event) {
    if (keepPlayerInWindow())
        return;
    ModuleManager::openByName("chat", false);
    ModuleManager::tell("chat", "SetPrivateChatName", event.data);
}

void FriendShipView::confirmRemoval(Event& event) {
    if (keepPlayerInWindow())
        return;
    const Value friendData = {{"user_id", event.data["user_id"]}};
    CustomAlert::confirm(text("friendShip_tuoli", event.data["nick_name"].toText()), this,
                         [this, friendData] { dispatch("friendShipDelFriendRequest", friendData); });
}

}  // namespace game::friendShip
