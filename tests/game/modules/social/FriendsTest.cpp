/*
 * Plays the friend window against a local server whose records the tests can reach directly:
 * friends, applicants, suggestions, gifts of stamina, sparring invitations, sharing and invitation
 * codes. A test usually stores its starting state in the server, opens the window, then taps as
 * the player while Peer objects send requests as other people. Results are compared in three
 * places: the rows and messages on the screen, the server's records, and the pushes that a peer
 * has received. The switches nextFault and nextRefusal act on the next request, so they must be
 * set directly before the action they are meant for.
 */
#include "engine/io/Http.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleView.h"
#include "game/modules/battle/finish/FinishScreen.h"
#include "game/modules/friendShip/FriendShipModel.h"
#include "game/modules/social/SocialTest.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/net/cmd/InviteCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/UserData.h"
#include "game/records/friendShip/FriendInviteVO.h"
#include "localserver/battle/Battle.h"

using namespace game;
using localserver::applicantsOf;
using localserver::friendList;
using localserver::Mailbox;
using localserver::RequestFault;

namespace {

// The ids of some simulated players. The second one is offline, and the third one declines all invitations.
constexpr int STRONG = 20001, OFFLINE = 20004, DECLINING = 20005, WEAK = 20063;

// The pages for friends, applicants and suggestions are read through a list named "players", which
// list() looks up anew at each call. Row numbers and listedIds() therefore refer to the page that
// is open at that moment, and they shift when a row disappears.
struct Friends : SocialTest {
    friendShip::FriendShipModel& model() { return *ModuleManager::model<friendShip::FriendShipModel>(); }
    List& list() { return *find<List>("players"); }
    // The cast gives null for a part that is not a Button, and the tests use the result directly,
    // so `name` must belong to a real button of that row.
    Button* buttonIn(int row, const char* name) {
        return dynamic_cast<Button*>(list().cellAt(row)->find(name));
    }
    // Reads the data behind the list instead of its cells, so the order and number of rows can be
    // checked even if they do not fit on the screen.
    std::vector<int> listedIds() {
        std::vector<int> ids;
        for (const Value& row : list().dataProvider()->items())
            ids.push_back(row["user_id"].toInt());
        return ids;
    }
    // Stores the friends first and opens the window afterwards, so that the list which the window
    // loads already contains them.
    void openWith(std::initializer_list<int> friends) {
        for (const int id : friends)
            friendList(player()).add(id);
        open("friendShip");
    }
    // Enters both directions of the friendship: the peer's list here, the player's list in
    // openWith().
    Ref<Peer> addPeerAsFriend() {
        const auto peer = make<Peer>(*this, "阿青");
        friendList(peer->player()).add(player().id);
        openWith({peer->player().id});
        return peer;
    }
};

}  // namespace

TEST_F(Friends, TwoPlayersBecomeFriendsChatGiveStaminaAndPart) {
    const auto peer = make<Peer>(*this, "阿青");
    tapAndWait("好友");
    step(0.5);
    tap("添加好友");
    step(0.5);
    save("friends-find");
    tap("playerName");
    type("阿青");
    expectToast("确定", "好友申请已发送");
    EXPECT_EQ(peer->pushesOf(SceneCmd::NEW_NOTIFICATION).back()["type"].toInt(), 4);
    // A `proc_flag` of 1 accepts the application that the player has just sent; without it the
    // friend list below would stay empty.
    EXPECT_EQ(
        peer->sendRequest(FriendShipCmd::FRIEND_PROC, {{"user_id", player().id}, {"proc_flag", 1}})["result"]
            .toInt(),
        1);
    // The acceptance came over the peer's connection, so the test leaves the friend page and
    // returns to it before it reads the rows.
    tapAndWait("申请列表");
    tapAndWait("好友列表");
    ASSERT_EQ(listedIds(), std::vector{peer->player().id});
    EXPECT_TRUE(isReadable("好友数量：1/30"));

    expectToast(buttonIn(0, "food-icon"), "已成功赠送对方体力");
    EXPECT_FALSE(buttonIn(0, "food-icon")->isEnabled());
    // The peer answers the gift with one of his own. The field "order" holds the stamina, and the
    // letter that names him as its sender proves that his gift went to the player's mailbox.
    EXPECT_EQ(peer->sendRequest(FriendShipCmd::RETURN_ENERGY)["result"].toInt(), 1);
    EXPECT_EQ(peer->player().number("order"), 102);
    EXPECT_EQ(Mailbox(player()).letters()[0]["src_name"].toText(), "阿青");

    tapAndWait(buttonIn(0, "talk"));
    EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName("chat"));
    // The message names no recipient. It can reach the peer only if the tap on "talk" has made him
    // the partner of the private chat.
    ModuleManager::tell("chat", "talking", {{"msg", "在吗"}, {"channelID", ChatChannel::PRIVATE}});
    EXPECT_TRUE(waitUntil([&] { return !peer->pushesOf(ChatCmd::PUSH_TALKING).empty(); }));

    open("friendShip");
    tap(buttonIn(0, "part"));
    ASSERT_TRUE(waitForText("你确定要与阿青脱离好友关系"));
    expectToast(text("comfirm").c_str(), "删除成功");
    EXPECT_TRUE(isReadable("好友数量：0/30"));
    // Parting must remove the friendship from the other side too, although the peer has sent
    // nothing.
    EXPECT_EQ(friendList(peer->player()).size(), 0);
}

TEST_F(Friends, AreListedOnlineFirstAndThenByLevel) {
    openWith({OFFLINE, WEAK, STRONG, 20040});
    // The ids were added in a different order, so this order can only come from sorting: the two
    // who are online lead, and the stronger one comes first in his group.
    EXPECT_EQ(listedIds(), (std::vector{STRONG, WEAK, OFFLINE, 20040}));
    EXPECT_FALSE(buttonIn(2, "talk")->isEnabled() || buttonIn(2, "lianxi")->isEnabled());
    save("friends");

    server().switches.nextRefusal = "对方的邮箱已满";
    expectToast(buttonIn(2, "food-icon"), "对方的邮箱已满");
    // Row 2 is the offline player, who can still be sent a gift. After the refusal his gift button
    // must not be offered again.
    EXPECT_FALSE(buttonIn(2, "food-icon")->isEnabled());

    // After a refusal or a lost reply, the list must still match the friends that the server has stored.
    const auto removeStrong = [&](RequestFault mishap) {
        server().switches.nextFault = mishap;
        // Sends the event straight to the view, which skips the question that a tap on "part"
        // would open.
        model().owner()->view()->dispatch("friendShipDelFriendRequest", {{"user_id", STRONG}});
        EXPECT_TRUE(waitUntil([] { return !isBusy(); }));
        step(0.4);
    };
    // A refused request changes nothing on the server, so the strong player must still lead the
    // list.
    removeStrong(RequestFault::Refused);
    EXPECT_EQ(listedIds().front(), STRONG);
    // With a lost reply the server has carried out the removal and only its answer is missing. The
    // window must find that out and drop the row: four friends become three.
    removeStrong(RequestFault::Lost);
    EXPECT_EQ(listedIds(), (std::vector{WEAK, OFFLINE, 20040}));
    EXPECT_TRUE(isReadable("3/30"));
    step(3);

    runningProgram().dispatch("escape");
    step(0.6);
    EXPECT_FALSE(ModuleManager::showingWindow());
}

TEST_F(Friends, RequestsShowABadgeAndAreAcceptedUntilTheListIsFull) {
    // The ids 20020 to 20047 are 28 friends, two below the limit of 30. With five applicants there
    // are more candidates than places.
    for (int id = 20020; id < 20048; ++id)
        friendList(player()).add(id);
    for (int id = 20001; id <= 20005; ++id)
        applicantsOf(player()).add(id);
    // The records were written after SetUp() had already entered the game. Entering again lets the
    // badge show what the server has stored.
    restart();
    enter();
    EXPECT_TRUE(hasBadge("好友"));
    EXPECT_FALSE(hasBadge("更多"));
    tapAndWait("好友");
    tapAndWait("申请列表");
    save("friends-applicants");
    server().switches.nextFault = RequestFault::Refused;
    tapAndWait(buttonIn(0, "accept"));
    EXPECT_EQ(listedIds().size(), 5u);
    // Of the five applicants 20001 to 20005, the first is refused and the next accepted, which
    // makes 29 friends. "Accept all" then has one place left and takes 20003, so 20004 and 20005
    // remain.
    tapAndWait(buttonIn(0, "refuse"));
    tapAndWait(buttonIn(0, "accept"));
    EXPECT_TRUE(isReadable("29/30"));
    tapAndWait("全部同意");
    EXPECT_EQ(listedIds(), (std::vector{20004, 20005}));
    EXPECT_TRUE(isReadable("30/30"));
    tapAndWait("全部拒绝");
    EXPECT_TRUE(listedIds().empty());
    tapAndWait("邀请列表");
    tapAndWait("全部加好友");
    // With 30 of 30 friends the button must not even send a request, so the server has no record
    // of one.
    EXPECT_TRUE(server().lastRequest(FriendShipCmd::BATCH_ADD).isNone());
}

TEST_F(Friends, SuggestedPlayersAcceptRequests) {
    open("friendShip");
    tapAndWait("邀请列表");
    save("friends-suggestions");
    const std::vector<int> firstIds = listedIds();
    tapAndWait(buttonIn(0, "addfriend"));
    // A suggestion that has been asked leaves the list at once, and the others keep their order.
    EXPECT_EQ(listedIds(), std::vector(firstIds.begin() + 1, firstIds.end()));
    tapAndWait("换一批");
    EXPECT_EQ(listedIds().size(), 8u);
    tapAndWait("全部加好友");
    EXPECT_TRUE(listedIds().empty());
    // The players accept some time after the request, so the test waits for the server's list to
    // grow. The first id was asked singly and the others as a batch, and both ways must lead to
    // friendship.
    EXPECT_TRUE(waitUntil([&] { return friendList(player()).size() >= 8; }));
    EXPECT_TRUE(friendList(player()).has(firstIds[0]));

    tapAndWait("换一批");
    // Emptying the page one by one leaves nobody for the batch button. The count stays at 1, which
    // is the batch sent further above.
    while (!listedIds().empty())
        tapAndWait(buttonIn(0, "addfriend"));
    tapAndWait("全部加好友");
    EXPECT_EQ(requestCount(FriendShipCmd::BATCH_ADD), 1) << "nobody is left to whom a request could be sent";

    // The first pair is spelled out because the element type of the list is deduced from it; the
    // second pair, in bare braces, then converts to that type.
    for (const auto& [name, words] :
         {std::pair{player().name(), "不能添加自己"}, {"无名氏", "该玩家不存在"}}) {
        ModuleManager::tell("friendShip", "friendShipAddRequest", {{"user_name", name}});
        EXPECT_TRUE(waitForText(words));
    }
}

TEST_F(Friends, AnOpenInvitationKeepsThePlayerInTheWindowUntilItEnds) {
    const auto peer = addPeerAsFriend();
    const auto invite = [&] {
        expectToast(buttonIn(0, "lianxi"), "您的邀请已发送");
        EXPECT_TRUE(buttonIn(0, "cancel2")->isVisible());
    };
    const auto expectNoInvitation = [&] {
        EXPECT_FALSE(model().friendInviteItemData());
        EXPECT_TRUE(buttonIn(0, "lianxi")->isVisible());
    };
    invite();
    // Different invitations arrive through the same push. `roomCode` is 3 for this one, while a
    // guild's invitation in GuildTest.cpp carries 0.
    EXPECT_EQ(peer->pushesOf(CopyCmd::INVITE_ACTION).back()["roomCode"].toInt(), 3);
    const DisplayObject* close = ModuleManager::showingWindow()->find("close");
    // The tab, the close button, the chat and the parting would each lead away from the row with
    // the cancel button, so they must answer with a message instead.
    for (const TapTarget& exit : {TapTarget("邀请列表"), TapTarget(close), TapTarget(buttonIn(0, "talk")),
                                  TapTarget(buttonIn(0, "part"))})
        expectToast(exit, "您已邀请练习，请取消再操作");
    // Closing the modules by code goes around the blocked close button. The invitation must
    // survive this, so that it can be cancelled after reopening.
    ModuleManager::closeAllModule();
    open("friendShip");
    expectToast(buttonIn(0, "cancel2"), "您的邀请已取消");
    expectNoInvitation();
    // The friend may answer too late. A cancelled invitation must not start a battle.
    EXPECT_EQ(peer->sendRequest(CopyCmd::ACCEPT_SPAR, {{"user_id", player().id}})["result"].toInt(), 0);

    invite();
    peer->sendRequest(CopyCmd::REJECT_SPAR, {{"user_id", player().id}});
    EXPECT_TRUE(waitForText("对方拒绝了您的邀请"));
    waitForServer();
    expectNoInvitation();

    invite();
    // The server refuses the cancellation, so the window forgets the invitation while the server
    // still holds it. The peer has received three pushes by now; the fourth invite() must succeed
    // for the player without a fourth push. That push comes only when the peer connects again, and
    // his earlier pushes are kept across the new connection.
    server().switches.nextFault = RequestFault::Refused;
    tapAndWait(buttonIn(0, "cancel2"));
    expectNoInvitation();
    invite();
    EXPECT_EQ(peer->pushesOf(CopyCmd::INVITE_ACTION).size(), 3u)
        << "an invitation that is still open must not be sent twice";
    peer->enter();
    EXPECT_TRUE(waitUntil([&] { return peer->pushesOf(CopyCmd::INVITE_ACTION).size() == 4; }))
        << "the open invitation must be sent again when the friend reconnects";

    // The end of the friendship must also end the invitation, or the window could not be closed
    // any more.
    peer->sendRequest(FriendShipCmd::DEL_FRIEND, {{"user_id", player().id}});
    ModuleManager::closeAllModule();
    open("friendShip");
    closeWindow();
    EXPECT_FALSE(ModuleManager::showingWindow());
}

TEST_F(Friends, ALostConnectionEndsTheInvitationAndSendsTheGiftOnce) {
    const auto peer = addPeerAsFriend();
    tapAndWait(buttonIn(0, "lianxi"));
    // The connection breaks during the gift, when the player cannot know whether the server got
    // it. One letter in the peer's mailbox proves that it was neither lost nor sent twice.
    server().switches.nextFault = RequestFault::Cut;
    tap(buttonIn(0, "food-icon"));
    reconnect();
    open("friendShip");
    EXPECT_TRUE(buttonIn(0, "lianxi")->isVisible());
    EXPECT_FALSE(buttonIn(0, "food-icon")->isEnabled());
    EXPECT_EQ(Mailbox(peer->player()).letters().size(), 1u);
    EXPECT_EQ(peer->sendRequest(CopyCmd::ACCEPT_SPAR, {{"user_id", player().id}})["result"].toInt(), 0);

    // A day later a gift is possible again. The detour over the applicants makes the test read a
    // freshly opened friend page.
    server().switches.clockShiftSeconds += 24 * 60 * 60;
    tapAndWait("申请列表");
    tapAndWait("好友列表");
    EXPECT_TRUE(buttonIn(0, "food-icon")->isEnabled());
}

TEST_F(Friends, SparWithRealAndSimulatedPlayers) {
    // Expects a battle that is starting, ends it through the server and leaves the result screen.
    // An ASSERT in here leaves the lambda, not the whole test.
    const auto winFight = [&] {
        ASSERT_TRUE(waitForObject("endround"));
        EXPECT_FALSE(model().friendInviteItemData());
        localserver::Battle::of(player())->endNow(1);
        ASSERT_TRUE(waitUntil([] {
            const auto* battle = ModuleManager::view<battle::BattleView>();
            return battle && battle->finishPanel;
        }));
        step(2);
        tapAndWait(ModuleManager::view<battle::BattleView>()->finishPanel->exitButton);
    };
    friendList(player()).add(STRONG);
    friendList(player()).add(DECLINING);
    const auto peer = addPeerAsFriend();
    // The rows are the strong player, the declining player and the peer. While the peer has not
    // answered, a second invitation to row 0 must be turned away.
    tapAndWait(buttonIn(2, "lianxi"));
    expectToast(buttonIn(0, "lianxi"), "请耐心等待");
    peer->sendRequest(CopyCmd::ACCEPT_SPAR, {{"user_id", player().id}});
    // Comparing the two battles proves that both players fight in the same one, not each in a
    // battle of his own.
    EXPECT_EQ(localserver::Battle::of(peer->player()), localserver::Battle::of(player()));
    EXPECT_TRUE(waitForObject("battleChat")) << "the two players must be able to chat during the battle";
    winFight();

    open("friendShip");
    tap(buttonIn(1, "lianxi"));
    EXPECT_TRUE(waitForText("对方拒绝了您的邀请"));
    waitForServer();
    tap(buttonIn(0, "lianxi"));
    winFight();
}

TEST_F(Friends, OneBattleEndsTheInvitationsOfBothPlayers) {
    const auto peer = addPeerAsFriend();
    tapAndWait(buttonIn(0, "lianxi"));
    // Both players now have an open invitation to each other. The player accepts the peer's, which
    // must settle his own as well.
    peer->sendRequest(FriendShipCmd::INVITE_TRAIN, {{"user_id", player().id}});
    ASSERT_TRUE(waitForObject("invitations"));
    tap("invitations");
    step(0.5);
    tap("同意");
    ASSERT_TRUE(waitForObject("endround"));
    EXPECT_FALSE(model().friendInviteItemData())
        << "the player's own invitation must be over, so that he can leave the window";
    const auto& pushes = peer->pushesOf(FriendShipCmd::INVITE_ACTION);
    // The peer's pushes also contain the invitation itself, so the test searches them all for the
    // withdrawal instead of reading the last one.
    EXPECT_TRUE(std::ranges::any_of(pushes, [&](const Value& push) {
        return push["user_id"].toInt() == player().id && push["status"].toInt() == FriendInviteVO::WITHDRAWN;
    })) << "the player's own invitation must be withdrawn, or it would lead to a second battle";
    EXPECT_EQ(peer->sendRequest(CopyCmd::ACCEPT_SPAR, {{"user_id", player().id}})["result"].toInt(), 0);
}

TEST_F(Friends, AWithdrawnInvitationDisappearsFromTheList) {
    const auto peer = make<Peer>(*this, "阿青");
    const auto secondPeer = make<Peer>(*this, "阿紫");
    for (Peer* sender : {peer.get(), secondPeer.get()}) {
        friendList(sender->player()).add(player().id);
        sender->sendRequest(FriendShipCmd::INVITE_TRAIN, {{"user_id", player().id}});
    }
    ASSERT_TRUE(waitForObject("invitations"));
    tap("invitations");
    ASSERT_TRUE(waitForText("阿青"));
    peer->sendRequest(FriendShipCmd::CANCEL_INVITE);
    // The list of invitations is open at this moment, so the row must vanish without a tap, while
    // the other sender's row stays.
    EXPECT_TRUE(waitUntil([&] { return !isReadable("阿青"); }));
    EXPECT_TRUE(isReadable("阿紫"));
    secondPeer->sendRequest(FriendShipCmd::CANCEL_INVITE);
    EXPECT_TRUE(waitUntil([&] { return !stage().find("invitations"); }))
        << "the envelope must disappear with the last invitation";
    peer->sendRequest(FriendShipCmd::INVITE_TRAIN, {{"user_id", player().id}});
    EXPECT_TRUE(waitForObject("invitations"))
        << "a friend who has withdrawn his invitation must be able to invite the player again";
}

TEST_F(Friends, AfterARefusalTheListMatchesTheServer) {
    const auto peer = addPeerAsFriend();
    // The open window still shows a friend whom the server no longer knows. The refusal must name
    // the reason and also bring the list up to date.
    peer->sendRequest(FriendShipCmd::DEL_FRIEND, {{"user_id", player().id}});
    expectToast(buttonIn(0, "lianxi"), "对方不是您的好友");
    EXPECT_TRUE(waitUntil([&] { return listedIds().empty(); }));

    const auto applicant = make<Peer>(*this, "阿紫");
    applicantsOf(player()).add(applicant->player().id);
    tapAndWait("申请列表");
    // The same for applicants: the record is emptied behind the open page, so the button belongs
    // to an application that no longer exists.
    applicantsOf(player()).clear();
    expectToast(buttonIn(0, "accept"), "该申请已失效");
    EXPECT_TRUE(waitUntil([&] { return listedIds().empty(); }));
}

TEST_F(Friends, SimulatedPlayersApplyGiveStaminaAndInvite) {
    // The last argument chooses the kind of contact: 0 brings an application, 1 a gift by mail and
    // 2 an invitation to spar. The applicant is accepted before the other two, so that the player
    // has a simulated friend.
    localserver::contactPlayer(server(), player(), 0);
    EXPECT_TRUE(waitUntil([&] { return hasBadge("好友"); }));
    open("friendShip");
    EXPECT_FALSE(hasBadge("好友")) << "the window shows the new applicant";
    tapAndWait("申请列表");
    tapAndWait(buttonIn(0, "accept"));
    closeWindow();
    localserver::contactPlayer(server(), player(), 1);
    EXPECT_TRUE(waitUntil([&] { return hasBadge("邮件"); }));
    localserver::contactPlayer(server(), player(), 2);
    ASSERT_TRUE(waitForObject("invitations"));
    tap("invitations");
    ASSERT_TRUE(waitForText("邀请您进行切磋"));
    step(0.5);
    tap("同意");
    EXPECT_TRUE(waitForObject("endround"));
}

TEST_F(Friends, TheFirstShareOfTheDayBringsAReward) {
    open("friendShip");
    tapAndWait("分享");
    save("friends-share");
    EXPECT_FALSE(isReadable("好友数量"));
    tap("分享到FACEBOOK");
    EXPECT_TRUE(waitForText("渠道分享"));
    EXPECT_EQ(find<TextInput>("shareText")->text(), "大家一起来玩吧！");
    tapAndWait("取消");
    // The first tap into the field clears the suggested text, so that the player need not delete
    // it.
    tap("shareText");
    EXPECT_EQ(find<TextInput>("shareText")->text(), "");
    EXPECT_EQ(silver(), 200000);

    for (const bool isFirst : {true, false}) {
        tap("分享到FACEBOOK");
        ASSERT_TRUE(waitForObject("sdkButton0"));
        tap("sdkButton0");
        ASSERT_TRUE(waitUntil([] { return !HttpRequest::isAnyRunning(); }));
        step(0.6);
        EXPECT_EQ(isReadable("你获得了"), isFirst);
        // The silver grows from 200000 to 220000 with the first share and must be the same after
        // the second one, which brings no reward.
        EXPECT_EQ(DataManager::userData->silver, 220000);
        tapAndWait({480, 590});
    }
    tapAndWait("好友列表");
    EXPECT_TRUE(isReadable("好友数量"));
}

TEST_F(Friends, AnInvitationCodeIsCheckedAndWorksOnce) {
    const auto inviter = make<Peer>(*this, "阿青");
    const std::string code = inviter->sendRequest(InviteCmd::GET_FRIEND_DISPLAY)["display_id"].toText();
    tap("更多");
    step(0.5);
    tap("好友邀请");
    step(0.5);
    EXPECT_TRUE(isReadable("8010001"));
    save("invite-code");
    const auto expectMessage = [&](const std::string& input, const char* words) {
        fill("code", input);
        expectToast("确认", words);
    };
    expectMessage("", "请输入不为空的ID");
    // These inputs are stopped for their form: a leading zero, a letter, a blank or a plus sign.
    for (const char* typed : {"0", "012", "12a", "12 ", "+12"})
        expectMessage(typed, "请输入数字");
    // One number is larger than a 32-bit int can hold (2147483647) and the other is negative. Both
    // must reach the server exactly as typed, which the stored request proves.
    for (const char* typed : {"9876543210", "-5"}) {
        expectMessage(typed, "邀请者ID不存在");
        EXPECT_EQ(server().lastRequest(InviteCmd::GET_DISPLAY_REWARD)["dis_id"].text(), typed);
    }
    expectMessage(code, "等级不足");
    // The inviter's level decides here: raising it to 35 is the sole change between the refusal
    // and the success with the same code.
    inviter->player().set("level", 35);
    expectMessage(code, "邀请成功");
    expectMessage(code, "已经填写过");
    EXPECT_EQ(Mailbox(player()).letters().size(), 1u);

    player().userData().set("level", 35);
    // The clock moves on a day before each entry. The inviter has no letter after the first, one
    // after the second and still one after the third, so his reward comes once.
    for (const std::size_t letterCount : {0u, 1u, 1u}) {
        server().switches.clockShiftSeconds += 24 * 60 * 60;
        server().on.notifyEntered(player());
        EXPECT_EQ(Mailbox(inviter->player()).letters().size(), letterCount);
    }
}
