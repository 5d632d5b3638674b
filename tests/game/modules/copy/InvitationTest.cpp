/*
 * Tests how invitations from other players reach the user, wait in a list and are answered. An
 * invitation goes through the local server into the list of the controller, and a button on the
 * screen opens that list. The room code decides what accepting does: the number of a dungeon leads
 * into its room, while the code for sparring begins a battle. Other tests check where the button
 * stands beside open windows and what survives a battle, a lost connection or a block on
 * strangers.
 */
#include "game/modules/copy/InDungeons.h"
#include "game/net/cmd/SettingCmd.h"
#include "game/records/common/SettingData.h"
#include "localserver/people/Invitations.h"
#include "localserver/people/PersonSet.h"
#include "localserver/rooms/DungeonRewards.h"

using namespace game;
using namespace game::copy;

namespace {

// Adds the sending and answering of invitations to the game. Invitations come from a simulated
// player or from the second player, who is signed in when first needed.
struct Invited : InDungeons {
    static ListCollection& receivedInvitations() {
        return *ModuleManager::controller<CopyController>()->invitations->receivedInvitations;
    }
    static bool isButtonShown() { return LayerManager::battle()->find("invitations"); }

    void inviteBySimulatedPlayer(int code) {
        localserver::letSimulatedPlayerInvite(serverRooms(), player(), code);
        waitForServer();
    }
    // The name of the guild contains markup and an unfinished tag on purpose. The list must show
    // these characters as text.
    void inviteByMate(int code, int guild = 0) {
        Value invitation = localserver::invitationFrom(mate().player());
        invitation.set("roomCode", code);
        invitation.set("family_id", guild);
        invitation.set("family_name", "<b>虎&豹</font");
        localserver::tryTo([&] { localserver::sendInvitation(server(), player().id, invitation); });
        waitForServer();
    }
    // Opens the list first, so the button on the screen must be there and the list must still be
    // closed.
    void answerInvitation(const char* button) {
        tapAndWait("invitations");
        tapAndWait(button);
    }
};

}  // namespace

TEST(InvitationCentre, EachKindOfInvitationIsListedOnceUntilItIsAnswered) {
    Invited game;
    game.inviteByMate(170002);
    game.inviteByMate(RoomInviteVO::GUILD, 5);
    game.inviteBySimulatedPlayer(RoomInviteVO::SPAR);
    game.server().switches.clockShiftSeconds += 11;
    // This is the mate's second invitation to a dungeon. It replaces his first one and goes to the
    // end of the list, at index 2. The repeated guild invitation adds no entry either, so three
    // remain out of five.
    game.inviteByMate(171001);
    game.inviteByMate(RoomInviteVO::GUILD, 5);
    ASSERT_EQ(game.receivedInvitations().size(), 3);
    EXPECT_EQ(game.receivedInvitations().at(2)["roomCode"].toInt(), 171001);
    game.tapAndWait("invitations");
    game.save("copy-invitations");
    for (const char* line :
         {"邀请你加入荒丘宝藏", "&lt;b&gt;虎&amp;豹&lt;/font军团", "邀请您进行切磋，是否应战？"})
        EXPECT_TRUE(game.isReadable(line)) << line;

    game.runningProgram().dispatch("escape");
    EXPECT_EQ(game.receivedInvitations().size(), 3)
        << "the Escape key must only close the list, and answer nothing";
    game.answerInvitation("refuse");
    EXPECT_TRUE(game.readsMessage("您拒绝了邀请"));
    game.tapAndWait("invitations");
    // Finds the list by way of one of its buttons, which must lie directly in a cell. Two
    // invitations are left; the one at index 1 is refused, so the guild's at index 0 must remain.
    const auto* list = dynamic_cast<ListCell*>(game.find("refuse")->parent())->owner();
    game.tapAndWait(list->cellAt(1)->find("refuse"));
    ASSERT_EQ(game.receivedInvitations().size(), 1);
    EXPECT_EQ(game.receivedInvitations().at(0)["roomCode"].toInt(), RoomInviteVO::GUILD)
        << "the other invitation from the same player must stay in the list";
    game.answerInvitation("全部拒绝");
    EXPECT_FALSE(game.isButtonShown());
    EXPECT_TRUE(game.receivedInvitations().isEmpty());
}

TEST(InvitationCentre, TheButtonMovesAsideForWindowsAndLargePopUps) {
    Invited game;
    // At noon, the world boss can't be fought. His button then opens pop-ups, but no window.
    game.server().switches.setTimeOfDay(12 * 60);
    game.inviteBySimulatedPlayer(170002);
    // The button must come back to exactly this place after each round.
    const double formerX = game.find("invitations")->x();
    for (const char* feature : {"mail", "bossBattle"}) {
        game.openFeature(feature);
        // No window is open in the round with the boss, so a large pop-up is opened from there
        // instead.
        if (game.openFeatureName().empty())
            game.tapAndWait("活动卡套");
        game.passSeconds(2);
        const Rect buttonArea = game.find("invitations")->boundsIn(game.stage());
        EXPECT_GT(buttonArea.x, -4) << "only the transparent edge of the button may be outside the screen";
        EXPECT_LT(buttonArea.right(), 60) << feature;
        game.save(std::string("copy-invitation-beside-") + feature);
        // One pop-up may lie on another, so they are closed until none is left. The button can
        // return after that.
        while (!PopUps::all().empty())
            game.closeWindow();
        game.passSeconds(2);
        EXPECT_EQ(game.find("invitations")->x(), formerX);
    }
}

TEST(InvitationCentre, TheButtonMovesAsideAtOnce) {
    Invited game;
    game.inviteBySimulatedPlayer(170002);
    // The pauses let the window open at different moments. The button then has 0.3 seconds to make
    // room, not two seconds as in the test before.
    for (const double pause : {1.2, 1.5, 1.8}) {
        game.step(pause);
        ModuleManager::openByName("CardSet", false);
        game.step(0.3);
        EXPECT_LT(game.find("invitations")->boundsIn(game.stage()).right(), 60)
            << "the player may already tap the card behind the button";
        game.waitForServer();
        game.closeWindow();
    }
}

TEST(InvitationCentre, AnAcceptedInvitationOpensTheRoomAndThereTheButtonIsHidden) {
    Invited game;
    game.inviteBySimulatedPlayer(170002);
    game.answerInvitation("同意");
    ASSERT_TRUE(game.isInRoom());
    // Arrives while the player is in a room. It must not show the button there, nor bring it up
    // after he has left; the next invitation must.
    game.inviteBySimulatedPlayer(171001);
    EXPECT_FALSE(game.isButtonShown());
    game.leaveRoom();
    EXPECT_FALSE(game.isButtonShown());
    game.inviteBySimulatedPlayer(171002);
    game.answerInvitation("同意");
    EXPECT_EQ(game.copyModel().copyId(), 171002);

    // After this event, invitations appear although the player is in a room. When he accepts one, he leaves
    // the treasure room, which closes the window. The next room must open the window again.
    ModuleManager::tell("copy", "againBeInviteResult");
    game.inviteBySimulatedPlayer(170002);
    game.answerInvitation("同意");
    EXPECT_TRUE(game.isInRoom());
    // The game and the server must agree on the room, or later requests would name the wrong one.
    EXPECT_EQ(game.copyModel().session->roomId(), game.serverRoom()->id);
    EXPECT_EQ(game.copyModel().copyId(), 170002);
}

TEST(InvitationCentre, AnAcceptedInvitationToSparBeginsABattle) {
    Invited game;
    localserver::inviteToSpar(game.server(), game.mate().player(), game.player().id);
    game.waitForServer();
    game.answerInvitation("同意");
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_EQ(battle::BattleModel::infoData->music, "arenaBattle");
    // Both players must be in the same battle, not in one each.
    EXPECT_EQ(localserver::Battle::of(game.player()), localserver::Battle::of(game.mate().player()));
    game.decideBattle(2);

    // Sends just the message, without the challenge that `inviteToSpar` registers on the server.
    // Accepting it must therefore report that the invitation has expired.
    game.inviteByMate(RoomInviteVO::SPAR);
    game.answerInvitation("同意");
    EXPECT_TRUE(game.readsMessage("切磋邀请已失效"));
}

TEST(InvitationCentre, AnInvitationToSparOutlastsABattleAndALostConnection) {
    Invited game;
    // Returns the server's reason for a refusal, or an empty text if the invitation was sent.
    const auto sendSparInvitation = [&]() -> std::string {
        try {
            localserver::inviteToSpar(game.server(), game.mate().player(), game.player().id);
            return "";
        } catch (const localserver::Refusal& refusal) {
            return refusal.message;
        }
    };
    game.mate();
    game.makeRoom();
    EXPECT_EQ(sendSparInvitation(), "对方正在房间里，现在不能切磋");
    game.leaveRoom();
    game.closeWindow();

    localserver::Battle::start(game.server(), game.createPlan());
    ASSERT_TRUE(game.awaitBattle());
    // A battle, unlike a room, does not prevent the invitation. It waits until the battle is over,
    // and the button appears then.
    EXPECT_EQ(sendSparInvitation(), "");
    game.passSeconds(1);
    localserver::Battle::of(game.player())->endNow(1);
    ASSERT_TRUE(game.awaitEnd());
    game.passSeconds(2);
    game.tapAndWait(game.view()->finishPanel->exitButton);
    ASSERT_TRUE(game.isButtonShown());

    game.tapAndWait("invitations");
    // The connection breaks at the next request, which is the one that blocks strangers.
    game.server().switches.nextFault = localserver::RequestFault::Cut;
    game.tap("拒绝陌生人邀请");
    // As a friend, the mate is not affected by the block, whether or not that request took effect.
    // His invitation must still be valid after the new connection.
    localserver::friendList(game.player()).add(game.mate().player().id);
    ASSERT_TRUE(game.runFastUntil([&] { return game.isReadable("连接断开"); }, 60));
    game.tap("重连中");
    game.passSeconds(3);
    EXPECT_EQ(game.receivedInvitations().size(), 1);
    game.answerInvitation("同意");
    EXPECT_TRUE(game.awaitBattle());
}

TEST(InvitationCentre, ThePlayerCanBlockInvitationsFromStrangers) {
    Invited game;
    game.inviteBySimulatedPlayer(170002);
    game.answerInvitation("拒绝陌生人邀请");
    // Despite its name, this setting is true while strangers are blocked.
    EXPECT_TRUE(DataManager::settingData->isShowInviteEffect);
    game.inviteByMate(170002);
    // The mate is still a stranger, so his invitation is kept out, while the one received before
    // the block stays. Once he is a friend, the same invitation arrives.
    EXPECT_EQ(game.receivedInvitations().size(), 1);
    localserver::friendList(game.player()).add(game.mate().player().id);
    game.inviteByMate(170002);
    EXPECT_EQ(game.receivedInvitations().size(), 2);
    // The list is still open, so the option is tapped directly. This second tap lifts the block,
    // which the server is told with 1.
    game.tapAndWait("拒绝陌生人邀请");
    EXPECT_EQ(game.server().lastRequest(SettingCmd::SET_INVITE)["invite_flag"].toInt(), 1);
}
