/*
 * Plays the client's dungeon rooms against a local server that the tests can also change directly.
 * InDungeons holds both sides and a second player, the mate. A test taps controls by name, or lets
 * the mate send requests, and then checks what the client shows against what the server holds. The
 * usual path leads from the hall into a room, through a battle to the reward cards and back. Steps
 * depend on each other, so ASSERT guards what later taps need, while EXPECT checks results.
 */
#include "engine/display/FindShown.h"
#include "game/controls/rooms/RoomSession.h"
#include "game/modules/copy/InDungeons.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/copy/DungeonRules.h"
#include "kit/TabBar.h"
#include "localserver/people/PersonSet.h"
#include "localserver/rooms/DungeonRewards.h"

using namespace game;
using namespace game::copy;
using localserver::RequestFault;

namespace {

// The results that decideBattle takes, seen from the side of the players.
constexpr int WON = 1, LOST = 2;
/// The item that the first victory in the dungeon 170002 brings.
constexpr int FIRST_REWARD = Item::GAUZE_HAT;

// Contains the seat but no room id. Seats count from 1, so 2 is the place of a guest who has
// joined the mate's room.
Value seatRequest(int pos) {
    return {{"pos", pos}};
}

// The number is part of the coloured markup, so a search finds the label only if both the number
// and the colour are right.
std::string textOfDungeonsLeft(const char* number) {
    return "能进副本次数：" + coloured("#13bc01", number);
}

// The two extra seconds give the client time to ask for its old room or battle after it has come
// back.
void loseConnectionForAMoment(InDungeons& game) {
    game.loseConnectionAndComeBack();
    game.passSeconds(2);
}

}  // namespace

// Goes through a whole dungeon with a partner from the list of assistants: a refused choice, the
// first victory with its extra item, free and paid cards, and the way back to the hall.
TEST(DungeonRoom, ThePlayerInvitesAPartnerWinsAndTurnsOverHisRewardCards) {
    InDungeons game(1136);
    game.openHall();
    game.save("copy-hall");
    game.tapAndWait("创建");
    game.tapAndWait("dungeon170003");
    game.save("copy-create-locked");
    // The refusal must leave the window open, because the next tap chooses another dungeon in it.
    game.tapAndWait(game.copyView().copyCreateRoomWin->btnConfirm);
    EXPECT_TRUE(game.readsMessage(text("copy_wufagenghuan")));
    game.tapAndWait("dungeon170002");
    game.save("copy-create");
    EXPECT_TRUE(game.isReadable("首通奖励：乌纱帽×1"));
    game.tapAndWait("magnifier");
    game.save("copy-drops");
    game.closeWindow();
    game.tapAndWait(game.copyView().copyCreateRoomWin->btnConfirm);
    ASSERT_TRUE(game.isInRoom());
    EXPECT_EQ(DataManager::userData->room_flag, 1);
    game.save("copy-room-alone");

    // A room with an empty second seat must not begin a battle, only ask for a partner.
    game.tapAndWait("main");
    EXPECT_TRUE(game.readsMessage("请先邀请一位队友"));
    // Taken from what the client has received, so the test does not depend on which assistants the
    // server offers.
    const int partner = game.copyModel().session->assistants->at(0)["userId"].toInt();
    game.tapAndWait("助手");
    game.tapAndWait(("invite" + std::to_string(partner)).c_str());
    // The partner joins and gets ready some time after the invitation, so the test has to wait for
    // him and not just for a reply.
    ASSERT_TRUE(game.runFastUntil([&] { return game.seat(2).ready == 1; }, 10));
    game.passSeconds(2);
    EXPECT_EQ(game.seat(2).userId, partner);
    EXPECT_LT(game.seat(1).time, 300);
    game.save("copy-room");

    // Read before the battle, since the checks after it compare with these numbers: at least 1500
    // more silver and exactly one more hat.
    const int silver = game.player().number("silver"), hats = game.player().itemCount(FIRST_REWARD);
    game.tap("main");
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_EQ(battle::BattleModel::infoData->sceneID, 3102);
    EXPECT_EQ(battle::BattleModel::infoData->music, "copyBattle");
    game.passSeconds(3);
    game.save("copy-battle");
    game.decideBattle(WON);
    ASSERT_TRUE(game.drawWindow().isOnStage());
    game.save("copy-draw-shown");
    ASSERT_TRUE(game.awaitCards());
    game.flipCard(0);
    game.flipCard(3);
    game.passSeconds(1);
    EXPECT_EQ(game.drawWindow().aboveDrawCardsListCanvas->entries().size(), 4u);
    game.save("copy-draw-prices");
    game.flipCard(5);
    // Three cards are open by now, but the server has counted only one as paid, so the first two
    // were free.
    EXPECT_EQ(game.player().own("draw")["paid"].toInt(), 1);
    ASSERT_TRUE(game.awaitDrawEnd());
    game.passSeconds(1);
    game.tapAndWait(text("cancel").c_str());
    game.save("copy-draw-end");
    game.tapAndWait(game.drawWindow().closeButton());

    EXPECT_TRUE(game.isInRoom());
    EXPECT_TRUE(game.isReadable(textOfDungeonsLeft("3")));
    // The number before the battle came from the server and this one comes from the client, so the
    // check also proves that the reward has reached the client.
    EXPECT_GE(DataManager::userData->silver, silver + 1500);
    EXPECT_EQ(game.player().itemCount(FIRST_REWARD), hats + 1);
    // One card was paid for, so both sides must have taken the same amount of gold away.
    EXPECT_EQ(DataManager::userData->gold, game.player().number("gold"));
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
    EXPECT_EQ(DataManager::userData->room_flag, 0);
    game.tapAndWait("创建");
    game.tapAndWait("dungeon170002");
    // The first victory can be won only once, so the window must not promise the hat again.
    EXPECT_FALSE(game.isReadable("首通奖励：乌纱帽×1"));
}

// Here the partner is the mate, who has a session of his own. So the test can check what each of
// the two players learns about the other.
TEST(DungeonRoom, TwoRealPlayersFightAndSeeEachOthersCards) {
    InDungeons game;
    const int mate = game.mate().player().id;
    game.makeRoom();
    game.tapAndWait(("invite" + std::to_string(mate)).c_str());
    EXPECT_EQ(game.mate().invitation["roomId"].toInt(), game.copyModel().session->roomId());
    game.mateJoins();
    game.tapAndWait("main");
    EXPECT_TRUE(game.readsMessage("队友还没有准备"));
    game.mateRequests(CopyCmd::COPY_ROOM_READY);
    game.tap("main");
    game.decideBattle(WON);
    // Being ready counts for one battle only. Before the next one the guest has to get ready
    // again.
    EXPECT_EQ(game.seat(2).ready, 0);

    ASSERT_TRUE(game.awaitCards());
    game.flipCard(1);
    // The card that the player has turned over must also be reported to his partner.
    ASSERT_EQ(game.mate().flips.size(), 1u);
    const int gold = game.mate().player().number("gold");
    // The key comes from the cards that were dealt to the mate himself, so his request has to wait
    // until those have arrived.
    const Value paid = {{"x_pos", 4}, {"x_key", game.mate().roll["awardKey"]}};
    game.mateRequests(CopyCmd::COPY_OPEN_GOLD_CARD, paid);
    EXPECT_EQ(game.drawWindow().aboveDrawCardsListCanvas->cell(4).data()["userName"].toText(), "江东周郎");
    EXPECT_LE(game.mate().player().number("gold"), gold);
    // The request is exactly the same as before. The server must recognise that card 4 is already
    // open and answer with the result 0.
    game.mateRequests(CopyCmd::COPY_OPEN_GOLD_CARD, paid);
    EXPECT_EQ(game.mate().lastReply["result"].toInt(), 0) << "the same card must not be flipped twice";
}

TEST(DungeonRoom, AGuestWhoIsReadyFightsWhenTheOwnerBegins) {
    InDungeons game;
    game.openHall();
    game.tapAndWait("查找");
    game.save("copy-find");
    // No number has been typed, so the client sends a room id that is not a number. The server
    // must answer as it does for a room that does not exist.
    game.tapAndWait("确定");
    EXPECT_TRUE(std::isnan(game.server().lastRequest(CopyCmd::COPY_JOIN_ROOM)["room_id"].toReal()));
    EXPECT_TRUE(game.readsMessage("该房间或副本不存在！"));
    ASSERT_TRUE(game.isInHall());
    game.tapAndWait("查找");
    // The test has not made this room itself. It relies on a room with this number that the local
    // server already offers.
    game.find<TextInput>("roomId")->setText("1001");
    game.tapAndWait("确定");
    ASSERT_TRUE(game.isInRoom());

    game.tapAndWait("main");
    game.save("copy-room-guest");
    // The second tap takes back the first, so the owner must not begin while the next four seconds
    // pass.
    game.tapAndWait("main");
    game.passSeconds(4);
    EXPECT_FALSE(hooks().isInBattle());
    // Another battle must not get the settings that were made for the battle of the room.
    localserver::Battle::start(game.server(), game.createPlan());
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_FALSE(battle::BattleModel::infoData->isAutoFinish);
    game.decideBattle(WON);
    // The victory belongs to a battle outside the room, so it must not bring the room's reward
    // cards.
    EXPECT_FALSE(game.drawWindow().isOnStage());

    // The player is ready again after this tap, and now it is the owner who begins the battle.
    game.tapAndWait("main");
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_EQ(battle::BattleModel::infoData->music, "arenaBattle");
    // A lost battle brings no reward cards either, and both players stay in their seats.
    game.decideBattle(LOST);
    EXPECT_FALSE(game.drawWindow().isOnStage());
    // seatsOf brings the client's session and the server's room into a form that can be compared.
    // The server needs the player's id because it describes a room for one player.
    EXPECT_EQ(seatsOf(*game.copyModel().session), seatsOf(game.serverRoom(), game.player().id));
}

TEST(DungeonRoom, AnOwnerCanCancelAndLeaveIfTheBattleDoesNotBegin) {
    InDungeons game;
    // The server accepts the request but starts no battle. That keeps the client in the state of
    // waiting, which this test is about.
    game.server().on.replace(CopyCmd::COPY_MATCH_ROOM, [] { return localserver::result(1); });
    game.makeRoom(FIRST_DUNGEON_ID);
    game.tapAndWait("main");
    // While the owner waits for the battle, the attempt to leave only brings a message. He has to
    // cancel first.
    game.leaveRoom();
    EXPECT_TRUE(game.readsMessage(text("copy_zhunbeizhuangtai")));
    // The same button now cancels the wait, and the request must name the room that the server
    // knows.
    game.tapAndWait("main");
    EXPECT_EQ(game.server().lastRequest(CopyCmd::COPY_CANCEL_MATCH)["room_id"].toInt(),
              game.serverRoom()->id);
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());

    // The cancelled wait must not leave settings behind that the next battle, which has nothing to
    // do with the room, would pick up.
    localserver::Battle::start(game.server(), game.createPlan());
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_FALSE(battle::BattleModel::infoData->isAutoFinish);
}

TEST(DungeonRoom, ThePlayerCanLeaveARoom) {
    InDungeons game;
    game.makeRoom();
    // The player has already lost his seat at the server and his request to leave is refused, yet
    // the client must not keep him in a room that he no longer belongs to.
    game.serverRooms().leave(game.player().id, false);
    game.server().switches.nextFault = RequestFault::Refused;
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
    EXPECT_EQ(DataManager::userData->room_flag, 0);

    // Now the player is a guest who is ready, but the server has removed him from the room in the meantime.
    game.passSeconds(3);
    game.closeWindow();
    game.joinMatesRoom();
    // The first tap makes the guest ready. The second one, after the server has removed him, asks
    // to cancel and is refused.
    game.tapAndWait("main");
    game.serverRooms().leave(game.player().id, false);
    game.server().switches.nextFault = RequestFault::Refused;
    game.tapAndWait("main");
    game.passSeconds(3);
    EXPECT_TRUE(game.isInHall());

    // If the server refuses to cancel, the guest can still leave with the close button.
    game.tapAndWait(("room" + std::to_string(game.mate().session->roomId())).c_str());
    game.tapAndWait("main");
    game.server().switches.nextFault = RequestFault::Refused;
    game.tapAndWait("main");
    game.passSeconds(3);
    // Unlike in the case before, the player still has his seat at the server, so the refusal must
    // not throw him out of the room.
    ASSERT_TRUE(game.isInRoom());
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
    // The owner's session counts only himself again, so the server has been told that the guest is
    // gone.
    EXPECT_EQ(game.mate().session->playerCount(), 1);
}

TEST(DungeonRoom, ThePlayerReturnsToABattleThatOnlyHisClientHasClosed) {
    InDungeons game;
    game.makeRoom(FIRST_DUNGEON_ID);
    game.tap("main");
    ASSERT_TRUE(game.awaitBattle());
    // Closes the battle in the client alone. At the server it goes on and still waits for a
    // result.
    ModuleManager::tell("battle", "Close");
    game.passSeconds(1);
    ASSERT_TRUE(game.isInRoom());
    // Neither this tap nor the attempt to leave may cost the player the running battle. Its result
    // must still bring him the reward cards.
    game.tapAndWait("main");
    game.passSeconds(3);
    game.leaveRoom();
    game.decideBattle(WON);
    EXPECT_TRUE(game.drawWindow().isOnStage());
    ASSERT_TRUE(game.awaitDrawEnd());
    game.tapAndWait(game.drawWindow().closeButton());
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
}

TEST(DungeonRoom, TheSecondAttemptToLeaveARoomAlwaysSucceeds) {
    InDungeons game;
    game.makeRoom();
    // Every request to leave is refused from now on, so the second attempt can succeed only if the
    // client no longer depends on the answer.
    game.server().on.replace(CopyCmd::COPY_LEFT_ROOM, [] { return localserver::result(0, "稍等"); });
    game.leaveRoom();
    EXPECT_TRUE(game.readsMessage("稍等"));
    ASSERT_TRUE(game.isInRoom());
    // After the first refusal the player keeps his seat, and both sides must still agree about the
    // room.
    EXPECT_EQ(seatsOf(*game.copyModel().session), seatsOf(game.serverRoom(), game.player().id));
    game.leaveRoom();
    game.passSeconds(1);
    EXPECT_TRUE(game.isInHall());
}

TEST(DungeonRoom, AfterALostConnectionThePlayerReturnsToTheSeatThatTheServerHasKept) {
    InDungeons game;
    game.joinMatesRoom();
    // The local server frees the seat when the connection is lost. So the test saves the room's
    // description beforehand and lets the replaced handler return it, like a server that has kept
    // the seat.
    const Value room = game.serverRoom()->roomReply(game.player().id);
    game.server().on.replace(CopyCmd::COPY_JOIN_ROOM, [room] { return room; });
    loseConnectionForAMoment(game);
    EXPECT_TRUE(game.isInRoom());
    EXPECT_EQ(DataManager::userData->room_flag, RoomModel::IN_DUNGEON);
}

TEST(DungeonRoom, TheOpenHallShowsNewRooms) {
    InDungeons game;
    // Makes sure that the second player exists before the hall opens.
    game.mate();
    game.openHall();
    const auto isListed = [&](int room) { return findShown("room" + std::to_string(room)) != nullptr; };
    game.mate().send(CopyCmd::COPY_MAKE_ROOM, {{"copy_id", 170002}});
    game.waitForServer();
    const int room = game.mate().session->roomId();
    // The hall was open before the room was made, so the room can appear only if the list is
    // renewed without a tap.
    EXPECT_TRUE(game.runFastUntil([&] { return isListed(room); }, 10));
    game.mateRequests(CopyCmd::COPY_LEFT_ROOM);
    // The list must still contain the room that has just been given up. Otherwise there would be
    // nothing to tap below.
    ASSERT_TRUE(isListed(room));
    game.tapAndWait(("room" + std::to_string(room)).c_str());
    EXPECT_FALSE(isListed(room))
        << "the room no longer exists, so it must disappear from the hall after a tap";
    EXPECT_TRUE(game.isInHall());
}

// A tap consists of a touch that begins and one that ends. Here the list is renewed in between, so
// that another room lies under the finger at the end.
TEST(DungeonRoom, IfARoomDisappearsDuringATapThePlayerJoinsNoOtherRoom) {
    InDungeons game;
    // He needs an account of his own, because a player with the default account is already there
    // as the mate.
    const auto thirdPlayer = make<Mate>(game.server(), CopyCmd::DEST, "third");
    thirdPlayer->connect();
    // The order matters: the third player's room has to follow the mate's room in the hall, so
    // that it moves up when that one disappears.
    for (Mate* owner : {&game.mate(), thirdPlayer.get()}) {
        owner->send(CopyCmd::COPY_MAKE_ROOM, {{"copy_id", 170002}});
        game.waitForServer();
    }
    game.openHall();
    // Kept as a point on the stage, because the entry itself will be gone when the touch ends.
    const Point position =
        findShown("room" + std::to_string(game.mate().session->roomId()))->toStage({20, 20});
    game.mateRequests(CopyCmd::COPY_LEFT_ROOM);
    game.awaitPopUps();
    game.stage().touchBegan(0, position);
    game.copyModel().request("renew_hall");
    game.passSeconds(0.2);
    const DisplayObject* nextRoom = findShown("room" + std::to_string(thirdPlayer->session->roomId()));
    // Checks the condition of the whole test. If the next room had not moved to this point, the
    // last check would prove nothing.
    ASSERT_TRUE(nextRoom->boundsIn(game.stage()).contains(position));
    game.stage().touchEnded(0, position);
    game.waitForServer();
    EXPECT_TRUE(game.isInHall()) << "the player must not join the room that has moved under his finger";
    // The test has made this player itself, so it also has to dispose of him and his session.
    thirdPlayer->dispose();
}

TEST(DungeonRoom, APlayerWhoseSeatIsClosedHasToLeaveTheRoom) {
    InDungeons game;
    game.joinMatesRoom();
    game.serverRooms().leave(game.player().id, false);
    // The push is made by hand and names seat 2, which is the player's own. The client must
    // understand that he is the one who has lost his place.
    game.player().push(CopyCmd::COPY_PUSH_ACTION, {{"action", int(RoomAction::CLOSED)}, {"pos", 2}});
    game.passSeconds(1);
    EXPECT_TRUE(game.isInHall());
}

TEST(DungeonRoom, ANewRoomOpensEvenIfTheReplyIsLost) {
    InDungeons game;
    game.openHall();
    game.tapAndWait("创建");
    game.tapAndWait("dungeon170002");
    // The server makes the room, but its answer does not arrive. The client has to find out by
    // itself that the player has a seat.
    game.server().switches.nextFault = RequestFault::Lost;
    game.tap(game.copyView().copyCreateRoomWin->btnConfirm);
    // The wait is long because the client first has to notice that no answer is coming.
    ASSERT_TRUE(game.runFastUntil([&] { return game.isInRoom(); }, 25));
    EXPECT_EQ(seatsOf(*game.copyModel().session), seatsOf(game.serverRoom(), game.player().id));
}

TEST(DungeonRoom, SomeSimulatedFriendsAreAbsentAndSomeDeclineInvitations) {
    constexpr int WILLING = 20001, ABSENT = 20004, DECLINING = 20005;
    InDungeons game;
    for (const int id : {WILLING, ABSENT, DECLINING})
        localserver::friendList(game.player()).add(id);
    // Create the room without opening the hall. Otherwise simulated players would fill its rooms first.
    ModuleManager::tell("copy", "createCopyRoomRequest", {{"copy_id", 170002}});
    game.waitForServer();
    // Simulated players may already sit in other rooms. These two are taken out so that they can
    // be invited, while the absent one is left as he is.
    game.serverRooms().leave(WILLING);
    game.serverRooms().leave(DECLINING);
    game.tapAndWait("replace");
    game.tapAndWait(game.copyView().copyRoomWin->find<TabBar>("invitable")->tab(1));
    // Three friends were added, but the absent one must be missing from the list.
    EXPECT_EQ(game.copyModel().session->friends->size(), 2);
    game.tapAndWait("invite20005");
    EXPECT_TRUE(game.readsMessage("对方拒绝了您的邀请"));
    // After a refusal the seat must be open again for the next invitation.
    EXPECT_EQ(game.seat(2).userId, RoomOccupant::OPEN);
    game.tapAndWait("invite20001");
    EXPECT_TRUE(game.runFastUntil([&] { return game.seat(2).userId == WILLING; }, 5));
}

TEST(DungeonRoom, WhoWasInvitedToAClosedSeatCanBeInvitedAgainOnceItIsOpen) {
    InDungeons game;
    const std::string inviteButton = "invite" + std::to_string(game.mate().player().id);
    game.makeRoom();
    // Searches only within the second seat, so that the button of another seat cannot be found by
    // mistake.
    game.tapAndWait(game.copyView().find<Container>("seat2")->find("closeSeat"));
    game.tapAndWait(inviteButton.c_str());
    EXPECT_TRUE(game.readsMessage("队友的位置已关闭，点一下它就能打开"));
    game.tapAndWait("seat2");
    game.tapAndWait(inviteButton.c_str());
    // The first attempt failed because of the closed seat. It must not count as an invitation, or
    // the friend could not be invited now.
    EXPECT_EQ(game.mate().invitation["roomId"].toInt(), game.copyModel().session->roomId());
}

TEST(DungeonRoom, TheSeatStaysFreeWhileAnInvitedPlayerDecides) {
    InDungeons game(960, true);
    const int mate = game.mate().player().id;
    game.makeRoom();
    game.tapAndWait(("invite" + std::to_string(mate)).c_str());
    // The mate only stores the invitation and never answers it. The seat has to stay free for the
    // first 60 seconds and be taken within the 70 after them, so 130 seconds after the invitation
    // at the latest.
    EXPECT_FALSE(game.runFastUntil([&] { return game.seat(2).isTaken(); }, 60));
    EXPECT_TRUE(game.runFastUntil([&] { return game.seat(2).isTaken(); }, 70));
}

TEST(DungeonRoom, OnlyPlayersInTheRoomReadItsMessages) {
    InDungeons game;
    const auto say = [&](const char* words) {
        game.mate().send(ChatCmd::TALKING, {{"channelId", int(ChatChannel::ROOM)}, {"msg", words}});
        game.waitForServer();
    };
    // All messages are joined into one text, so the comparison at the end also fails if one
    // arrives too early or twice.
    std::string messages;
    ModuleManager::front("chat").on("updateChatText", game.starter.get(),
                                    [&](Event& event) { messages += event.data["msg"].toText(); });
    game.mateRequests(CopyCmd::COPY_MAKE_ROOM, {{"copy_id", 170002}});
    // The mate is alone in his room at this time, so the player in the test must not receive these
    // words.
    say("有人吗");
    game.joinMatesRoom();
    say("开始吧");
    EXPECT_EQ(messages, "开始吧");
}

TEST(DungeonRoom, PlayersInTheSameRoomCanChat) {
    InDungeons game;
    game.joinMatesRoom();
    const auto say = [&](const char* words) {
        game.mate().send(ChatCmd::TALKING, {{"channelId", int(ChatChannel::ROOM)}, {"msg", words}});
        game.waitForServer();
    };
    // The chat is still closed when the message arrives. It must be there to read once the chat
    // opens.
    say("准备好了吗");
    game.save("copy-room-unread");
    game.tapAndWait("openRoomChat");
    game.passSeconds(0.5);
    EXPECT_TRUE(game.isReadable("准备好了吗"));
    // The input and the button are searched for within this board, so that those of another chat
    // are not used.
    auto& board = *game.find<Container>("roomChat");
    board.find<TextInput>("chatInput")->setText("马上");
    game.tapAndWait(board.find("chatSend"));
    EXPECT_TRUE(game.isReadable("马上"));
    game.save("copy-room-chat");
    EXPECT_EQ(game.server().lastRequest(ChatCmd::TALKING)["channelId"].toInt(), ChatChannel::ROOM);
    game.runningProgram().dispatch("escape");
    game.passSeconds(0.5);
    EXPECT_FALSE(board.isVisible());
    EXPECT_TRUE(game.isInRoom()) << "the Escape key must close the chat, not the room";
    // The chat is opened once more, because leaving the room has to close it as well.
    game.tapAndWait("openRoomChat");
    game.leaveRoom();
    EXPECT_FALSE(board.isVisible());
}

TEST(DungeonRoom, AGuestWhoIsReadyCannotLeaveUntilHeOwnsTheRoom) {
    InDungeons game;
    game.joinMatesRoom();
    game.tapAndWait("main");
    game.leaveRoom();
    EXPECT_TRUE(game.readsMessage(text("copy_zhunbeizhuangtai")));
    // When the owner goes, the guest inherits the room together with the owner's buttons, and he
    // is no longer held by being ready.
    game.mateRequests(CopyCmd::COPY_LEFT_ROOM);
    EXPECT_EQ(game.copyModel().copyRoomData()->isOwner, 1);
    EXPECT_TRUE(game.find("changeCopy")->isVisible());
    // The new owner keeps the second seat. So the free seat that he can close is now the first
    // one.
    game.tapAndWait("closeSeat");
    EXPECT_EQ(game.seat(1).userId, RoomOccupant::CLOSED);
    game.save("copy-room-closed");
    game.leaveRoom();

    game.closeWindow();
    game.joinMatesRoom();
    game.tapAndWait("main");
    // The owner closes the seat of a guest who is ready. Being ready keeps the guest from leaving,
    // but not from being removed.
    game.mateRequests(CopyCmd::COPY_ROOM_CLOSE_POS, seatRequest(2));
    EXPECT_TRUE(game.isInHall());
    EXPECT_EQ(DataManager::userData->room_flag, 0);

    game.tapAndWait(("room" + std::to_string(game.mate().session->roomId())).c_str());
    EXPECT_EQ(game.mate().session->playerCount(), 2)
        << "a player who was removed from the room must be able to join again";
    ModuleManager::openByName("setting");
    game.waitForServer();
    // Checked in the mate's session, since only the server could have told him that the player is
    // gone.
    EXPECT_EQ(game.mate().session->playerCount(), 1)
        << "the player must leave the room when another window opens";
}

TEST(DungeonRoom, AGuestGetsReadyAgainAfterTheOwnerHasChosenAnotherDungeon) {
    InDungeons game;
    // With his usual data the player is refused the dungeon 170003, as the first test shows. So
    // both players get a higher level before the owner chooses it.
    for (localserver::Player* serverPlayer : {&game.player(), &game.mate().player()})
        serverPlayer->userData().set("level", 40);
    game.joinMatesRoom();
    game.tapAndWait("main");
    ASSERT_TRUE(game.serverRoom()->guestSeat().isReady);
    // From a player who already owns a room, this request changes the dungeon of that room and
    // keeps the guest in it.
    game.mateRequests(CopyCmd::COPY_MAKE_ROOM, {{"copy_id", 170003}});
    EXPECT_FALSE(game.serverRoom()->guestSeat().isReady);
    // Each client is compared with the server's description for its own player, so a change that
    // reached only one of them would be noticed.
    for (const auto& [session, id] : {std::pair(game.copyModel().session, game.player().id),
                                      {game.mate().session, game.mate().player().id}})
        EXPECT_EQ(seatsOf(*session), seatsOf(game.serverRoom(), id));
    EXPECT_TRUE(game.readsMessage(text("copy_fubengenghuanchenggong")));
    game.save("copy-room-other-dungeon");
    game.tapAndWait("main");
    EXPECT_TRUE(game.serverRoom()->guestSeat().isReady);
}

TEST(DungeonRoom, TheMilitiaHelpsOnlyInTheFirstDungeon) {
    InDungeons game;
    game.mate();
    game.makeRoom(FIRST_DUNGEON_ID);
    // The militia takes the second seat as soon as the room for the first dungeon is made, without
    // any invitation.
    EXPECT_EQ(game.seat(2).userName, "义军");
    EXPECT_EQ(game.seat(2).close, 0);
    game.save("copy-room-militia");
    game.tapAndWait(("invite" + std::to_string(game.mate().player().id)).c_str());
    EXPECT_TRUE(game.readsMessage("与真人组队不能选择8级副本"))
        << "the militia has the second seat, so it must not be possible to invite a friend";
    game.tapAndWait("changeCopy");
    game.tapAndWait("dungeon170002");
    // A refused change must leave the militia where it is. Only the accepted change after it opens
    // the seat.
    game.server().switches.nextFault = RequestFault::Refused;
    game.tapAndWait(game.copyView().copyCreateRoomWin->btnConfirm);
    game.passSeconds(2.5);
    EXPECT_EQ(game.seat(2).userId, MILITIA_ID);
    game.tapAndWait(game.copyView().copyCreateRoomWin->btnConfirm);
    EXPECT_TRUE(game.readsMessage(text("copy_fubengenghuanchenggong")));
    EXPECT_EQ(game.seat(2).userId, RoomOccupant::OPEN);

    game.mateJoins();
    game.tapAndWait("changeCopy");
    // No dungeon is tapped this time, so the choice that the window itself has made counts. It
    // must be refused because a real player has the second seat.
    game.tapAndWait(game.copyView().copyCreateRoomWin->btnConfirm);
    EXPECT_TRUE(game.readsMessage("与真人组队不能选择8级副本"));
    EXPECT_EQ(game.seat(2).userId, game.mate().player().id);
}

TEST(DungeonRoom, ThePlayerLeavesTheRoomWhenHisCountdownEnds) {
    InDungeons game;
    game.makeRoom();
    game.mateJoins();
    // The countdown is shortened by hand to save time. When it is the partner's, it must stop at 0
    // and not make the player leave.
    game.seat(2).time = 1;
    game.passSeconds(4);
    EXPECT_EQ(game.seat(2).time, 0);

    // Now that the guest is ready, it is the owner who has to act, and his own countdown runs.
    game.mateRequests(CopyCmd::COPY_ROOM_READY);
    game.seat(1).time = 1;
    // Only the request to leave is answered late. This opens a gap in which the server has already
    // freed the seat and the client does not know it yet.
    game.server().switches.faultOf = [](Command command) {
        return command == CopyCmd::COPY_LEFT_ROOM ? RequestFault::Late : RequestFault::None;
    };
    ASSERT_TRUE(game.runFastUntil([&] { return !game.serverRoom(); }, 3));
    EXPECT_TRUE(game.copyModel().copyRoomData())
        << "the client must keep the room until the server has answered";
    EXPECT_TRUE(game.runFastUntil([&] { return !game.copyView().isOnStage(); }, 5));
    EXPECT_FALSE(game.copyModel().copyRoomData());
    // The partner is not affected by the countdown and takes over the room.
    EXPECT_EQ(game.mate().session->room()->isOwner, 1);
}

TEST(DungeonRoom, AfterTheLastDungeonOfTheDayThePlayerReturnsToTheHall) {
    InDungeons game;
    // Three rewards use up three dungeons, and the label below still reads 1. This agrees with the
    // first test, where 3 are left after one victory: there are four a day.
    for (int run = 0; run < 3; ++run)
        localserver::rewardDungeon(game.server(), game.player(), FIRST_DUNGEON_ID, false);
    game.makeRoom(FIRST_DUNGEON_ID);
    EXPECT_TRUE(game.isReadable(textOfDungeonsLeft("1")));
    game.tap("main");
    game.decideBattle(WON);
    ASSERT_TRUE(game.awaitDrawEnd());
    game.tapAndWait(game.drawWindow().closeButton());
    // With no dungeon left, closing the cards leads directly to the hall and not back to the room.
    EXPECT_TRUE(game.isInHall());
    EXPECT_TRUE(game.readsMessage(text("copy_jinrifubencishuyiyongwan")));
    EXPECT_FALSE(localserver::refusalToEnter(game.server(), game.player().id, FIRST_DUNGEON_ID).empty())
        << "the server must not allow more dungeons than the player reads";
}

TEST(DungeonRoom, AVictoryInATreasureCaveCostsTheMapAndOffersNoRewardCards) {
    InDungeons game;
    // Counted before another map is added. If the player had n maps, he has n + 1 before the
    // victory and must have n again after it.
    const int maps = game.player().itemCount(Item::TREASURE_MAP);
    game.player().addItem(Item::TREASURE_MAP, 1);
    game.tapAndWait("人物");
    const List& bag = *game.find<List>("listAllItem");
    const auto& slots = bag.dataProvider()->items();
    const auto found = std::ranges::find(slots, Item::TREASURE_MAP,
                                         [](const Value& slot) { return slot["item_id"].toInt(); });
    // The position in the list's data leads to the cell on the screen. The test stops if the map
    // has no cell there, since the taps need one.
    const ListCell* cell = bag.cellAt(static_cast<int>(found - slots.begin()));
    ASSERT_TRUE(cell);
    // This tap does not wait, so the next one follows at once. Together they use the map and open
    // a room for the cave.
    game.tap(cell);
    game.tapAndWait(cell);
    ASSERT_TRUE(game.isInRoom());
    EXPECT_EQ(DataManager::userData->room_id, game.copyModel().session->roomId())
        << "the player's data must contain the room, or his voice messages would go to everybody";
    game.mateJoins();
    game.mateRequests(CopyCmd::COPY_ROOM_READY);
    game.save("copy-room-treasure");
    const int silver = game.player().number("silver");
    // Some servers also send the number of dungeons here. It must not keep the player from using his map.
    auto& playerEntry = *game.copyModel().session->playerEntry();
    playerEntry.curActiveNum = playerEntry.maxActiveNum;
    game.tap("main");
    game.decideBattle(WON);
    EXPECT_FALSE(game.drawWindow().isOnStage());
    EXPECT_EQ(game.player().itemCount(Item::TREASURE_MAP), maps);
    EXPECT_GT(game.player().number("silver"), silver + 2000)
        << "a victory with a partner must bring extra silver";

    // Asks for the partner's cards through the event itself, without a tap on his seat.
    game.copyView().dispatch("openCardSeeRequest", game.mate().player().id);
    game.waitForServer();
    game.save("copy-deck");
    EXPECT_GT(game.copyModel().lookPartnerCardData->cardsNum, 0);
    game.closeWindow();
    game.leaveRoom();
    // The player came from his bag and not from the hall, so the whole view closes when he leaves.
    EXPECT_FALSE(game.copyView().isOnStage());
    EXPECT_EQ(DataManager::userData->room_id, 0);
}

using LeavingABattle = testing::TestWithParam<int>;
// Runs the test once for an ordinary dungeon and once for a treasure cave, which differ in the
// cost of a map and in the reward cards.
INSTANTIATE_TEST_SUITE_P(DungeonAndTreasure, LeavingABattle, testing::Values(170002, 171001));

TEST_P(LeavingABattle, TakesThePlayersSeatButHasNoEffectOnHisPartner) {
    const int dungeon = GetParam();
    InDungeons game;
    localserver::Player &leaver = game.mate().player(), &stayer = game.player();
    // Both players get a map, so that a map taken from the wrong one would show in the counts.
    for (localserver::Player* serverPlayer : {&leaver, &stayer})
        serverPlayer->addItem(Item::TREASURE_MAP, 1);
    const int maps = stayer.itemCount(Item::TREASURE_MAP), silver = leaver.number("silver");
    // Opening a cave costs its owner one map: with 2 maps he must have 1 left. In the ordinary
    // dungeon the number stays the same.
    const int leaversMaps = leaver.itemCount(Item::TREASURE_MAP) - (isTreasureCave(dungeon) ? 1 : 0);
    game.mate().send(CopyCmd::COPY_MAKE_ROOM, {{"copy_id", dungeon}});
    game.waitForServer();
    game.openHall();
    // The test holds on to the room itself, because after the battle it can no longer be found
    // through the player who left.
    const auto room = game.serverRooms().roomOf<localserver::DungeonRoom>(leaver.id);
    room->addInvitedPerson(stayer.id);
    // Seats the player directly at the server. His client learns of it only through the push that
    // follows, so both steps are needed.
    game.serverRooms().join(*room, stayer.id);
    stayer.push(CopyCmd::COPY_PUSH_ROOM_JOIN, room->roomReply(stayer.id));
    game.waitForServer();
    game.tapAndWait("main");
    game.mateRequests(CopyCmd::COPY_MATCH_ROOM);
    ASSERT_TRUE(game.awaitBattle());

    // The mate clears his session and signs in again, so he is out of the battle while the other
    // player goes on.
    game.mate().connect();
    game.waitForServer();
    game.mateRequests(CopyCmd::COPY_ROOM_READY);
    ASSERT_TRUE(room->seatNumberOf(leaver.id))
        << "the player can still return to the battle, so he must keep his seat";
    ASSERT_TRUE(localserver::Battle::canFight(leaver));
    EXPECT_EQ(leaver.itemCount(Item::TREASURE_MAP), leaversMaps)
        << "the owner must not be able to open another cave with the same map";
    // The result settles what leaving costs: the seat, the reward cards and the silver. The map
    // was already paid for and must not be taken a second time.
    game.decideBattle(WON);
    EXPECT_EQ(leaver.itemCount(Item::TREASURE_MAP), leaversMaps);
    EXPECT_FALSE(game.serverRooms().roomOf(leaver.id));
    EXPECT_TRUE(game.mate().roll.isNone());
    EXPECT_EQ(leaver.number("silver"), silver);
    EXPECT_EQ(stayer.itemCount(Item::TREASURE_MAP), maps)
        << "only the owner of the room must lose a treasure map";
    EXPECT_EQ(seatsOf(*game.copyModel().session), seatsOf(room, stayer.id));
    // A treasure cave offers no reward cards, so only the ordinary dungeon has a draw to wait for.
    if (!isTreasureCave(dungeon)) {
        EXPECT_TRUE(game.awaitDrawEnd());
    }
}

TEST(DungeonRoom, ALostConnectionFreesTheSeatButDoesNotEndABattle) {
    InDungeons game;
    game.makeRoom();
    // Without a battle the room is lost on both sides, at the server and in the client.
    loseConnectionForAMoment(game);
    EXPECT_FALSE(game.serverRoom());
    EXPECT_FALSE(game.copyModel().copyRoomData());

    game.makeRoom(FIRST_DUNGEON_ID);
    game.tap("main");
    ASSERT_TRUE(game.awaitBattle());
    // During a battle the same interruption must change nothing: the victory still counts, brings
    // its cards and uses up one of the day's dungeons.
    loseConnectionForAMoment(game);
    game.decideBattle(WON);
    EXPECT_TRUE(game.drawWindow().isOnStage());
    ASSERT_TRUE(game.awaitDrawEnd());
    game.tapAndWait(game.drawWindow().closeButton());
    EXPECT_TRUE(game.isReadable(textOfDungeonsLeft("3")));
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());

    // The room of this battle no longer exists. The next room must not wait for the battle.
    DataManager::userData->fight_flag = UserData::DUNGEON_BATTLE;
    ModuleManager::tell("copy", "join_room");
    EXPECT_TRUE(game.readsMessage("该房间或副本不存在！"));
    // Any room of the server will do here. It must be idle after the player has joined, although
    // his data still speaks of a battle.
    game.tapAndWait(("room" + std::to_string(game.serverRooms().all().front()->id)).c_str());
    EXPECT_EQ(game.copyModel().copyRoomData()->state, RoomSmallJingVO::IDLE);
}

TEST(DungeonRoom, ATapOnThePartnerShowsHisDeck) {
    InDungeons game;
    game.openHall();
    game.tapAndWait("创建");
    game.chooseDungeon(170002);
    ASSERT_TRUE(game.isInRoom());
    const int partner = game.copyModel().session->assistants->at(0)["userId"].toInt();
    game.tapAndWait("助手");
    game.tapAndWait(("invite" + std::to_string(partner)).c_str());
    ASSERT_TRUE(game.runFastUntil([&] { return game.seat(2).userId == partner; }, 10));
    game.tapAndWait("seat1");
    // The text ends at the opening bracket, so the check does not depend on what the title says
    // after it.
    EXPECT_FALSE(game.isReadable("的卡组（")) << "a tap on the player's own seat must not show a deck";
    game.tapAndWait("seat2");
    game.passSeconds(1);
    game.save("copy-partner-deck");
    // With the name in front, the check also proves that the deck belongs to the partner in the
    // second seat.
    EXPECT_TRUE(game.isReadable(game.seat(2).userName + " 的卡组（"));
}
