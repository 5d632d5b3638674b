#include "game/modules/copy/InDungeons.h"
#include "game/net/cmd/SettingCmd.h"
#include "game/records/common/SettingData.h"
#include "localserver/people/Invitations.h"
#include "localserver/people/People.h"
#include "localserver/rooms/Spoils.h"

using namespace game;
using namespace game::copy;

namespace {

struct Invited : InDungeons {
    static ListCollection& received() {
        return *ModuleManager::controller<CopyController>()->invitations->received;
    }
    static bool isSignalled() { return LayerManager::battle()->find("invitations"); }

    void byAnybody(int code) {
        localserver::beInvited(serverRooms(), player(), code);
        settle();
    }
    void byMate(int code, int guild = 0) {
        Value invitation = localserver::invitationFrom(mate().player());
        invitation.set("roomCode", code);
        invitation.set("family_id", guild);
        invitation.set("family_name", "<b>虎&豹</font");
        localserver::invite(server(), player().id, invitation);
        settle();
    }
    void answer(const char* button) {
        press("invitations");
        press(button);
    }
};

}  // namespace

TEST(InvitationCentre, EachKindIsListedOnceAndTheAnsweredOneGoes) {
    Invited game;
    game.byMate(170002);
    game.byMate(RoomInviteVO::GUILD, 5);
    game.byAnybody(RoomInviteVO::SPAR);
    game.server().switches.clockShift += 11;
    game.byMate(171001);
    game.byMate(RoomInviteVO::GUILD, 5);
    ASSERT_EQ(game.received().size(), 3);
    EXPECT_EQ(game.received().at(2)["roomCode"].toInt(), 171001);
    game.press("invitations");
    game.save("copy-invitations");
    for (const char* line :
         {"邀请你加入荒丘宝藏", "&lt;b&gt;虎&amp;豹&lt;/font军团", "邀请您进行切磋，是否应战？"})
        EXPECT_TRUE(game.isReadable(line)) << line;

    game.running().dispatch("escape");
    EXPECT_EQ(game.received().size(), 3) << "the key only closes the list";
    game.answer("refuse");
    EXPECT_TRUE(game.isTold("您拒绝了邀请"));
    game.press("invitations");
    const auto* list = dynamic_cast<ListCell*>(game.find("refuse")->parent())->owner();
    game.press(list->cellAt(1)->find("refuse"));
    ASSERT_EQ(game.received().size(), 1);
    EXPECT_EQ(game.received().at(0)["roomCode"].toInt(), RoomInviteVO::GUILD) << "of the same player";
    game.answer("全部拒绝");
    EXPECT_FALSE(game.isSignalled());
    EXPECT_TRUE(game.received().isEmpty());
}

TEST(InvitationCentre, ItsButtonGivesWayToAWindow) {
    Invited game;
    game.byAnybody(170002);
    const double place = game.find("invitations")->x();
    game.open("mail");
    game.pass(2);
    const Rect aside = game.find("invitations")->boundsIn(game.stage());
    EXPECT_GT(aside.x, -4) << "only its clear rim leaves the screen";
    EXPECT_LT(aside.right(), 60);
    game.save("copy-invitation-beside-a-window");
    game.closeWindow();
    game.pass(2);
    EXPECT_EQ(game.find("invitations")->x(), place);
}

TEST(InvitationCentre, LeadsIntoTheRoomWhereOthersOnlyGetListed) {
    Invited game;
    game.byAnybody(170002);
    game.answer("同意");
    ASSERT_TRUE(game.isInRoom());
    game.byAnybody(171001);
    EXPECT_FALSE(game.isSignalled());
    game.leaveRoom();
    EXPECT_FALSE(game.isSignalled());
    game.byAnybody(171002);
    game.answer("同意");
    EXPECT_EQ(game.rooms().copyId(), 171002);

    // Leaving a treasure room closes the window. The next room has to open it again.
    ModuleManager::tell("copy", "againBeInviteResult");
    game.byAnybody(170002);
    game.answer("同意");
    EXPECT_TRUE(game.isInRoom());
    EXPECT_EQ(game.rooms().session->roomId(), game.serverRoom()->id);
    EXPECT_EQ(game.rooms().copyId(), 170002);
}

TEST(InvitationCentre, AChallengeOfAnotherPlayerBecomesABattleOfBoth) {
    Invited game;
    localserver::challenge(game.server(), game.mate().player(), game.player().id);
    game.settle();
    game.answer("同意");
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_EQ(battle::BattleModel::infoData->music, "arenaBattle");
    EXPECT_EQ(localserver::Battle::of(game.player()), localserver::Battle::of(game.mate().player()));
    game.decide(2);

    game.byMate(RoomInviteVO::SPAR);
    game.answer("同意");
    EXPECT_TRUE(game.isTold("切磋邀请已失效"));
}

TEST(InvitationCentre, AChallengeOutlastsABattleAndALostLineButReachesNobodyInARoom) {
    Invited game;
    const auto challenge = [&] {
        return localserver::challenge(game.server(), game.mate().player(), game.player().id);
    };
    game.mate();
    game.makeRoom();
    EXPECT_EQ(challenge()["msg"].toText(), "对方正在副本中");
    game.leaveRoom();
    game.closeWindow();

    localserver::Battle::start(game.server(), game.plan());
    ASSERT_TRUE(game.awaitBattle());
    challenge();
    game.pass(1);
    localserver::Battle::of(game.player())->decide(1);
    ASSERT_TRUE(game.awaitEnd());
    game.pass(2);
    game.press(game.view()->finishPanel->exitButton);
    ASSERT_TRUE(game.isSignalled());

    game.press("invitations");
    game.server().switches.next = localserver::Mishap::Cut;
    game.tap("拒绝陌生人邀请");
    localserver::friendList(game.player()).add(game.mate().player().id);
    ASSERT_TRUE(game.hurry([&] { return game.isReadable("连接断开"); }, 60));
    game.tap("重连中");
    game.pass(3);
    EXPECT_EQ(game.received().size(), 1);
    game.answer("同意");
    EXPECT_TRUE(game.awaitBattle());
}

TEST(InvitationCentre, StrangersCanBeTurnedAway) {
    Invited game;
    game.byAnybody(170002);
    game.answer("拒绝陌生人邀请");
    EXPECT_TRUE(DataManager::settingData->isShowInviteEffect);
    game.byMate(170002);
    EXPECT_EQ(game.received().size(), 1);
    localserver::friendList(game.player()).add(game.mate().player().id);
    game.byMate(170002);
    EXPECT_EQ(game.received().size(), 2);
    game.press("拒绝陌生人邀请");
    EXPECT_EQ(game.server().lastRequest(SettingCmd::DEST, SettingCmd::SET_INVITE)["invite_flag"].toInt(), 1);
}
