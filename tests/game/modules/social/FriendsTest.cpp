#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleView.h"
#include "game/modules/battle/finish/FinishScreen.h"
#include "game/modules/friendShip/FriendShipModel.h"
#include "game/modules/social/Company.h"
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
using localserver::Mishap;

namespace {

// The ids of some simulated players.
constexpr int STRONG = 20001, AWAY = 20004, SHY = 20005, WEAK = 20063;

struct Friends : Company {
    friendShip::FriendShipModel& model() { return *ModuleManager::model<friendShip::FriendShipModel>(); }
    List& list() { return *find<List>("players"); }
    Button* in(int row, const char* name) { return dynamic_cast<Button*>(list().cellAt(row)->find(name)); }
    std::vector<int> listed() {
        std::vector<int> ids;
        for (const Value& row : list().dataProvider()->items())
            ids.push_back(row["user_id"].toInt());
        return ids;
    }
    void openWith(std::initializer_list<int> friends) {
        for (const int id : friends)
            friendList(player()).add(id);
        open("friendShip");
    }
    Ref<Peer> befriended() {
        const auto peer = make<Peer>(*this, "阿青");
        friendList(peer->player()).add(player().id);
        openWith({peer->player().id});
        return peer;
    }
};

}  // namespace

TEST_F(Friends, TwoPlayersMeetTalkGiveAndPart) {
    const auto peer = make<Peer>(*this, "阿青");
    press("好友");
    step(0.5);
    tap("添加好友");
    step(0.5);
    save("friends-find");
    tap("playerName");
    type("阿青");
    expectToast("确定", "好友申请已发送");
    EXPECT_EQ(peer->heard(SceneCmd::PUSH_DEST, SceneCmd::NEW_NOTIFICATION).back()["type"].toInt(), 4);
    EXPECT_EQ(peer->ask(FriendShipCmd::DEST, FriendShipCmd::FRIEND_PROC,
                        {{"user_id", player().id}, {"proc_flag", 1}})["result"]
                  .toInt(),
              1);
    press("申请列表");
    press("好友列表");
    ASSERT_EQ(listed(), std::vector{peer->player().id});
    EXPECT_TRUE(isReadable("好友数量：1/30"));

    expectToast(in(0, "food-icon"), "已成功赠送对方体力");
    EXPECT_FALSE(in(0, "food-icon")->isEnabled());
    EXPECT_EQ(peer->ask(FriendShipCmd::DEST, FriendShipCmd::RETURN_ENERGY)["result"].toInt(), 1);
    EXPECT_EQ(peer->player().number("order"), 102);
    EXPECT_EQ(Mailbox(player()).letters()[0]["src_name"].toText(), "阿青");

    press(in(0, "talk"));
    EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName("chat"));
    ModuleManager::tell("chat", "talking",
                        Value::object({{"msg", "在吗"}, {"channelID", ChatChannel::PRIVATE}}));
    EXPECT_TRUE(until([&] { return !peer->heard(ChatCmd::PUSH_DEST, ChatCmd::TALKING).empty(); }));

    open("friendShip");
    tap(in(0, "part"));
    ASSERT_TRUE(reads("你确定要与阿青脱离好友关系"));
    expectToast(text("comfirm").c_str(), "删除成功");
    EXPECT_TRUE(isReadable("好友数量：0/30"));
    EXPECT_EQ(friendList(peer->player()).size(), 0);
}

TEST_F(Friends, AreListedOnlineFirstAndThenByLevel) {
    openWith({AWAY, WEAK, STRONG, 20040});
    EXPECT_EQ(listed(), (std::vector{STRONG, WEAK, AWAY, 20040}));
    EXPECT_FALSE(in(2, "talk")->isEnabled() || in(2, "lianxi")->isEnabled());
    save("friends");

    server().switches.refuseNext = "对方的邮箱已满";
    expectToast(in(2, "food-icon"), "对方的邮箱已满");
    EXPECT_FALSE(in(2, "food-icon")->isEnabled());

    // The list must always show the friends on the server, also after a refusal or a lost reply.
    const auto part = [&](Mishap mishap) {
        server().switches.next = mishap;
        model().owner()->view()->dispatch("friendShipDelFriendRequest", Value::object({{"user_id", STRONG}}));
        EXPECT_TRUE(until([] { return !isBusy(); }));
        step(0.4);
    };
    part(Mishap::Refused);
    EXPECT_EQ(listed().front(), STRONG);
    part(Mishap::Lost);
    EXPECT_EQ(listed(), (std::vector{WEAK, AWAY, 20040}));
    EXPECT_TRUE(isReadable("3/30"));
    step(3);

    running().dispatch("escape");
    step(0.6);
    EXPECT_FALSE(ModuleManager::showingWindow());
}

TEST_F(Friends, RequestsMarkTheCityAndAreGrantedAsFarAsThereIsRoom) {
    for (int id = 20020; id < 20048; ++id)
        friendList(player()).add(id);
    for (int id = 20001; id <= 20005; ++id)
        applicantsOf(player()).add(id);
    restart();
    enter();
    EXPECT_TRUE(hasBadge("好友"));
    EXPECT_FALSE(hasBadge("更多"));
    press("好友");
    press("申请列表");
    save("friends-applicants");
    server().switches.next = Mishap::Refused;
    press(in(0, "accept"));
    EXPECT_EQ(listed().size(), 5u);
    press(in(0, "refuse"));
    press(in(0, "accept"));
    EXPECT_TRUE(isReadable("29/30"));
    press("全部同意");
    EXPECT_EQ(listed(), (std::vector{20004, 20005}));
    EXPECT_TRUE(isReadable("30/30"));
    press("全部拒绝");
    EXPECT_TRUE(listed().empty());
    press("邀请列表");
    press("全部加好友");
    EXPECT_TRUE(server().lastRequest(FriendShipCmd::DEST, FriendShipCmd::BATCH_ADD).isNone());
}

TEST_F(Friends, SuggestedPeopleAgree) {
    open("friendShip");
    press("邀请列表");
    save("friends-suggestions");
    const std::vector<int> first = listed();
    press(in(0, "addfriend"));
    EXPECT_EQ(listed(), std::vector(first.begin() + 1, first.end()));
    press("换一批");
    EXPECT_EQ(listed().size(), 8u);
    press("全部加好友");
    EXPECT_TRUE(listed().empty());
    EXPECT_TRUE(until([&] { return friendList(player()).size() >= 8; }));
    EXPECT_TRUE(friendList(player()).has(first[0]));

    for (const auto& [name, words] :
         {std::pair{player().name(), "不能添加自己"}, {"无名氏", "该玩家不存在"}}) {
        ModuleManager::tell("friendShip", "friendShipAddRequest", Value::object({{"user_name", name}}));
        EXPECT_TRUE(reads(words));
    }
}

TEST_F(Friends, AnInvitationHoldsTheWindowButNeverForGood) {
    const auto peer = befriended();
    const auto invite = [&] {
        expectToast(in(0, "lianxi"), "您的邀请已发送");
        EXPECT_TRUE(in(0, "cancel2")->isVisible());
    };
    const auto expectFree = [&] {
        EXPECT_FALSE(model().friendInviteItemData());
        EXPECT_TRUE(in(0, "lianxi")->isVisible());
    };
    invite();
    EXPECT_EQ(peer->heard(CopyCmd::COMMONDEST, CopyCmd::INVITE_ACTION).back()["roomCode"].toInt(), 3);
    const DisplayObject* close = ModuleManager::showingWindow()->find("close");
    for (const Place& way : {Place("邀请列表"), Place(close), Place(in(0, "talk")), Place(in(0, "part"))})
        expectToast(way, "您已邀请练习，请取消再操作");
    ModuleManager::closeAllModule();
    open("friendShip");
    expectToast(in(0, "cancel2"), "您的邀请已取消");
    expectFree();
    EXPECT_EQ(
        peer->ask(CopyCmd::SPAR_DEST, CopyCmd::ACCEPT_SPAR, {{"user_id", player().id}})["result"].toInt(), 0);

    invite();
    peer->ask(CopyCmd::SPAR_DEST, CopyCmd::REJECT_SPAR, {{"user_id", player().id}});
    EXPECT_TRUE(reads("对方拒绝了您的邀请"));
    settle();
    expectFree();

    invite();
    server().switches.next = Mishap::Refused;
    press(in(0, "cancel2"));
    expectFree();
    invite();
    EXPECT_EQ(peer->heard(CopyCmd::COMMONDEST, CopyCmd::INVITE_ACTION).size(), 3u)
        << "an open invitation is not doubled";
    peer->enter();
    EXPECT_TRUE(until([&] { return peer->heard(CopyCmd::COMMONDEST, CopyCmd::INVITE_ACTION).size() == 4; }))
        << "nor lost with his line";

    peer->ask(FriendShipCmd::DEST, FriendShipCmd::DEL_FRIEND, {{"user_id", player().id}});
    ModuleManager::closeAllModule();
    open("friendShip");
    closeWindow();
    EXPECT_FALSE(ModuleManager::showingWindow());
}

TEST_F(Friends, ALostLineEndsTheInvitationAndDoublesNoGift) {
    const auto peer = befriended();
    press(in(0, "lianxi"));
    server().switches.next = Mishap::Cut;
    tap(in(0, "food-icon"));
    reconnect();
    open("friendShip");
    EXPECT_TRUE(in(0, "lianxi")->isVisible());
    EXPECT_FALSE(in(0, "food-icon")->isEnabled());
    EXPECT_EQ(Mailbox(peer->player()).letters().size(), 1u);
    EXPECT_EQ(
        peer->ask(CopyCmd::SPAR_DEST, CopyCmd::ACCEPT_SPAR, {{"user_id", player().id}})["result"].toInt(), 0);

    server().switches.clockShift += 24 * 60 * 60;
    press("申请列表");
    press("好友列表");
    EXPECT_TRUE(in(0, "food-icon")->isEnabled());
}

TEST_F(Friends, PractiseWithAPlayerAndWithTheSimulated) {
    const auto fightThrough = [&] {
        ASSERT_TRUE(sees("endround"));
        EXPECT_FALSE(model().friendInviteItemData());
        localserver::Battle::of(player())->decide(1);
        ASSERT_TRUE(until([] {
            const auto* battle = ModuleManager::view<battle::BattleView>();
            return battle && battle->finishPanel;
        }));
        step(2);
        press(ModuleManager::view<battle::BattleView>()->finishPanel->exitButton);
    };
    friendList(player()).add(STRONG);
    friendList(player()).add(SHY);
    const auto peer = befriended();
    press(in(2, "lianxi"));
    expectToast(in(0, "lianxi"), "请耐心等待");
    peer->ask(CopyCmd::SPAR_DEST, CopyCmd::ACCEPT_SPAR, {{"user_id", player().id}});
    EXPECT_EQ(localserver::Battle::of(peer->player()), localserver::Battle::of(player()));
    EXPECT_TRUE(sees("battleChat")) << "they can't talk";
    fightThrough();

    open("friendShip");
    tap(in(1, "lianxi"));
    EXPECT_TRUE(reads("对方拒绝了您的邀请"));
    settle();
    tap(in(0, "lianxi"));
    fightThrough();
}

TEST_F(Friends, OneFightSettlesWhatBothHaveAskedFor) {
    const auto peer = befriended();
    press(in(0, "lianxi"));
    peer->ask(FriendShipCmd::DEST, FriendShipCmd::INVITE_TRAIN, {{"user_id", player().id}});
    ASSERT_TRUE(sees("invitations"));
    tap("invitations");
    step(0.5);
    tap("同意");
    ASSERT_TRUE(sees("endround"));
    EXPECT_FALSE(model().friendInviteItemData()) << "nothing holds his window any more";
    const auto& news = peer->heard(FriendShipCmd::PUSH_DEST, FriendShipCmd::INVITE_ACTION);
    EXPECT_TRUE(std::ranges::any_of(news, [&](const Value& one) {
        return one["user_id"].toInt() == player().id && one["status"].toInt() == FriendInviteVO::WITHDRAWN;
    })) << "nor is there an invitation left to fight once more";
    EXPECT_EQ(
        peer->ask(CopyCmd::SPAR_DEST, CopyCmd::ACCEPT_SPAR, {{"user_id", player().id}})["result"].toInt(), 0);
}

TEST_F(Friends, AWithdrawnChallengeLeavesTheInvitations) {
    const auto peer = make<Peer>(*this, "阿青");
    const auto other = make<Peer>(*this, "阿紫");
    for (Peer* friendly : {peer.get(), other.get()}) {
        friendList(friendly->player()).add(player().id);
        friendly->ask(FriendShipCmd::DEST, FriendShipCmd::INVITE_TRAIN, {{"user_id", player().id}});
    }
    ASSERT_TRUE(sees("invitations"));
    tap("invitations");
    ASSERT_TRUE(reads("阿青"));
    peer->ask(FriendShipCmd::DEST, FriendShipCmd::CANCEL_INVITE);
    EXPECT_TRUE(until([&] { return !isReadable("阿青"); }));
    EXPECT_TRUE(isReadable("阿紫"));
    other->ask(FriendShipCmd::DEST, FriendShipCmd::CANCEL_INVITE);
    EXPECT_TRUE(until([&] { return !stage().find("invitations"); })) << "the envelope goes with the last one";
    peer->ask(FriendShipCmd::DEST, FriendShipCmd::INVITE_TRAIN, {{"user_id", player().id}});
    EXPECT_TRUE(sees("invitations")) << "he may change his mind again";
}

TEST_F(Friends, ARefusalShowsHowThingsStand) {
    const auto peer = befriended();
    peer->ask(FriendShipCmd::DEST, FriendShipCmd::DEL_FRIEND, {{"user_id", player().id}});
    expectToast(in(0, "lianxi"), "对方不是您的好友");
    EXPECT_TRUE(until([&] { return listed().empty(); }));

    const auto applicant = make<Peer>(*this, "阿紫");
    applicantsOf(player()).add(applicant->player().id);
    press("申请列表");
    applicantsOf(player()).clear();
    expectToast(in(0, "accept"), "该申请已失效");
    EXPECT_TRUE(until([&] { return listed().empty(); }));
}

TEST_F(Friends, TheSimulatedApplyGiveAndChallenge) {
    localserver::visit(server(), player(), 0);
    EXPECT_TRUE(until([&] { return hasBadge("好友"); }));
    open("friendShip");
    press("申请列表");
    press(in(0, "accept"));
    closeWindow();
    localserver::visit(server(), player(), 1);
    EXPECT_TRUE(until([&] { return hasBadge("邮件"); }));
    localserver::visit(server(), player(), 2);
    ASSERT_TRUE(sees("invitations"));
    tap("invitations");
    ASSERT_TRUE(reads("邀请您进行切磋"));
    step(0.5);
    tap("同意");
    EXPECT_TRUE(sees("endround"));
}

TEST_F(Friends, TheFirstShareOfTheDayPays) {
    open("friendShip");
    press("分享");
    save("friends-share");
    EXPECT_FALSE(isReadable("好友数量"));
    tap("分享到FACEBOOK");
    EXPECT_TRUE(reads("渠道分享"));
    EXPECT_EQ(find<TextInput>("shareText")->text(), "大家一起来玩吧！");
    press("sdkButton0");
    tap("shareText");
    EXPECT_EQ(find<TextInput>("shareText")->text(), "");
    press("好友列表");
    EXPECT_TRUE(isReadable("好友数量"));

    for (const bool isFirst : {true, false}) {
        localserver::rewardShare(server(), player());
        step(0.6);
        EXPECT_EQ(isReadable("20000"), isFirst);
        EXPECT_EQ(DataManager::userData->silver, 220000);
        press({480, 590});
    }
}

TEST_F(Friends, AnInvitationCodeIsCheckedAndGoodOnce) {
    const auto inviter = make<Peer>(*this, "阿青");
    const std::string code =
        inviter->ask(InviteCmd::DEST, InviteCmd::GET_FRIEND_DISPLAY)["display_id"].toText();
    tap("更多");
    step(0.5);
    tap("好友邀请");
    step(0.5);
    EXPECT_TRUE(isReadable("8010001"));
    save("invite-code");
    const auto expectFor = [&](const std::string& typed, const char* words) {
        fill("code", typed);
        expectToast("确认", words);
    };
    expectFor("", "请输入不为空的ID");
    for (const char* typed : {"0", "012", "12a", "12 ", "+12"})
        expectFor(typed, "请输入数字");
    for (const char* typed : {"9876543210", "-5"}) {
        expectFor(typed, "邀请者ID不存在");
        EXPECT_EQ(server().lastRequest(InviteCmd::DEST, InviteCmd::GET_DISPLAY_REWARD)["dis_id"].text(),
                  typed);
    }
    expectFor(code, "等级不足");
    inviter->player().set("level", 35);
    expectFor(code, "邀请成功");
    expectFor(code, "已经填写过");
    EXPECT_EQ(Mailbox(player()).letters().size(), 1u);

    player().user().set("level", 35);
    for (const std::size_t gifts : {0u, 1u, 1u}) {
        server().switches.clockShift += 24 * 60 * 60;
        server().on.greet(player());
        EXPECT_EQ(Mailbox(inviter->player()).letters().size(), gifts);
    }
}
