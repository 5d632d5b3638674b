/*
 * Plays through the life of an arena room: creating or joining it, getting ready, searching,
 * fighting, and returning to it or to the hall. The player acts through taps on the real screens,
 * while `mate` stands for other players who send their requests directly to the local server. Many
 * tests then compare three places that must agree: the client's room, the `room_flag` in the user
 * data, and the room on the server. Others replace a reply, push a message or lose the connection,
 * to check that the client recovers by itself. A search must always come to an end before the room
 * can be idle again.
 */
#include "engine/display/FindShown.h"
#include "game/modules/arena/InArena.h"
#include "game/modules/copy/CopyModel.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/records/battle/BattleArenaRewardData.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/UserData.h"
#include "game/records/room/RoomInviteVO.h"
#include "localserver/people/Invitations.h"
#include "localserver/rooms/DungeonRoom.h"

using namespace game;
using namespace game::arena;

TEST(ArenaRoom, ThePlayerFightsFromHisRoomAndReturnsToTheHall) {
    InArena game;
    game.openHall();
    game.passSeconds(1);
    game.save("arena-hall");
    game.tapAndWait("快速加入");
    game.save("arena-enter");
    game.tapAndWait("取消");
    game.makeRoom();
    EXPECT_EQ(DataManager::userData->room_flag, RoomModel::IN_ARENA);
    game.passSeconds(1);
    game.save("arena-room");

    // The same button does different things: for the owner it starts or cancels the search, and
    // for a guest it changes whether he is ready.
    game.tapAndWait("main");
    game.passSeconds(3);
    EXPECT_TRUE(game.arenaModel().isMatching());
    game.save("arena-matching");
    // The player tries to leave in the middle of the search. He must get a message instead, and
    // the search must go on until the battle begins.
    game.leaveRoom();
    EXPECT_TRUE(game.readsMessage(text("arena_niyijingkaishizhunbeile")));
    ASSERT_TRUE(game.awaitBattle());
    // Reads the opponent from the current battle at each call, so the same function serves for the
    // second fight. A positive result means that the opponent has the lower level.
    const auto levelDifference = [&] {
        return game.player().number("level") -
               localserver::Battle::of(game.player())->firstSimulatedFighter()->level;
    };
    EXPECT_TRUE(levelDifference() > 5 && levelDifference() < 15)
        << "the first opponent must be weaker than the player";
    EXPECT_FALSE(game.arenaModel().isMatching());
    // Scene 3111 marks a fight of the arena. Later tests use this number to tell such a fight from
    // a battle of another feature.
    EXPECT_EQ(battle::BattleModel::infoData->sceneID, 3111);
    EXPECT_EQ(battle::BattleModel::infoData->music, "arenaBattle");
    game.decideAndShowResult(true);
    EXPECT_TRUE(game.isReadable(game.player().name() + "   0"))
        << "the result must show the merit before the fight, because its change stands behind it";
    game.closeResultScreen();
    game.waitForServer();
    EXPECT_TRUE(game.isInRoom());
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
    EXPECT_EQ(game.merits().meritIn(RankListVO::SINGLES), 8);
    // The server stores 8 for the victory, and the room shows ten times as much.
    EXPECT_TRUE(game.isReadable("我的战功：80"));
    game.save("arena-room-won");
    game.tapAndWait("main");
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_LT(std::abs(levelDifference()), 5)
        << "after one victory, the opponent must have about the player's level";
    game.decideAndShowResult(false);
    const auto result = boost::dynamic_pointer_cast<BattleArenaRewardData>(game.model()->reward);
    const Value opponent = result->your_users.items().front();
    const auto ranking = localserver::standings(game.server(), RankListVO::SINGLES);
    const auto row = std::ranges::find(ranking, opponent["userName"].toText(),
                                       [](const Value& one) { return one["name"].toText(); });
    // The result holds the merit before the fight and its change separately. Their sum must be
    // what the ranking shows now, so the simulated opponent's merit must really have been changed.
    EXPECT_EQ(opponent["point"].toInt() + opponent["pointMsg"].toInt(), (*row)["merit"].toInt())
        << "the opponent must have the same merit in the ranking";
    game.closeResultScreen();
    game.waitForServer();
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
    EXPECT_EQ(DataManager::userData->room_flag, 0);
}

TEST(ArenaRoom, TwoFriendsFightAgainstTwoOtherRealPlayers) {
    InArena game;
    game.makeRoom("2V2");
    // The mates are numbered from 0, and a helper without a number means the first of them. He is
    // the player's friend here, while 1 and 2 form the other pair.
    game.mateJoins(game.serverRoom()->id);
    game.tapAndWait("main");
    // The owner cannot start the search before his friend is ready. The same must hold after each
    // battle, because the battle takes the friend's readiness away.
    EXPECT_TRUE(game.readsMessage("队友还没有准备"));
    game.mateRequests(ArenaCmd::ARENA_ROOM_READY);
    EXPECT_EQ(game.seat(2).ready, 1);
    game.save("arena-room-pair");
    game.tapAndWait("main");
    EXPECT_TRUE(game.arenaModel().isMatching());
    game.mateRequests(ArenaCmd::ARENA_CANCEL_READY);
    game.passSeconds(1);
    EXPECT_FALSE(game.arenaModel().isMatching()) << "the search must end when the friend is no longer ready";
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
    game.mateRequests(ArenaCmd::ARENA_ROOM_READY);

    game.mateMakesRoom(1);
    game.mateJoins(game.mate(1).session->roomId(), 2);
    game.mateRequests(ArenaCmd::ARENA_ROOM_READY, 2);
    // The other pair searches first, so a room with real players is already waiting when this one
    // begins to search.
    game.mateRequests(ArenaCmd::ARENA_MATCH_ROOM, 1);
    game.tapAndWait("main");
    ASSERT_TRUE(game.awaitBattle());
    const auto* battle = localserver::Battle::of(game.player());
    // Compares the addresses: all four players must be in the same battle, not in separate ones
    // against simulated opponents.
    for (std::size_t number = 0; number < 3; ++number)
        EXPECT_EQ(localserver::Battle::of(game.mate(number).player()), battle);
    game.decideBattle(false);
    EXPECT_EQ(game.seat(2).ready, 0);
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
    // A victory in a pair brings 6 merit to each of the two winners, while a victory alone brings
    // 8.
    EXPECT_EQ(localserver::Merits(game.server(), game.mate(1).player()).meritIn(RankListVO::PAIRS), 6);
    EXPECT_EQ(localserver::Merits(game.server(), game.mate(2).player()).meritIn(RankListVO::PAIRS), 6);

    game.tapAndWait("main");
    EXPECT_TRUE(game.readsMessage("队友还没有准备"));
    game.mateRequests(ArenaCmd::ARENA_ROOM_READY);
    game.tapAndWait("main");
    game.decideBattle(true);
    // The defeat could take nothing from a merit of 0, and the victory after it brought 6, which
    // the room shows as 60.
    EXPECT_TRUE(game.isReadable("我的战功：60")) << "a room for two must show the merit from fights in pairs";
    // Removes the friend from his seat. The player is alone from now on, and he has never fought
    // alone, so the shown merit must change from 60 to 0.
    game.tapAndWait(findShown("seat2/closeSeat"));
    game.passSeconds(1);
    EXPECT_TRUE(game.isReadable("我的战功：0"))
        << "without a partner, the room must show the merit from fights alone";
}

TEST(ArenaRoom, TheRoomShowsItsNumberAndFriendsCanBeInvited) {
    InArena game;
    game.makeRoom("2V2");
    EXPECT_TRUE(game.isReadable(text("fangjian") + std::to_string(game.serverRoom()->id)));
    game.tapAndWait("seat1");
    game.tapAndWait("invite");
    game.save("arena-invite");
    const auto& online = *game.arenaModel().session->onlinePlayers;
    ASSERT_FALSE(online.isEmpty());
    // Not everybody has to accept, so the test invites one player after another until somebody
    // sits on the second seat. The list was read from the client, and each button carries the id
    // of the player in its name.
    for (int index = 0; index < online.size() && !game.seat(2).isTaken(); ++index) {
        game.tapAndWait(("invite" + online.at(index)["userId"].toText()).c_str());
        game.passSeconds(3);
    }
    EXPECT_TRUE(game.seat(2).isTaken());
    EXPECT_FALSE(findShown("invitable")) << "the list for invitations must close when a player has joined";
    EXPECT_TRUE(game.isInRoom());
}

TEST(ArenaRoom, APlayerWhoFightsAloneMustOpenTheOtherSeatToInvite) {
    InArena game;
    game.openHall();
    game.tapAndWait("创建");
    // The choice of 4V4 must end with a message and without any room, rather than with a room of
    // another size.
    game.tapAndWait("4V4");
    game.tapAndWait("确定");
    EXPECT_TRUE(game.readsMessage("4V4模式即将开放"));
    EXPECT_FALSE(game.isInRoom()) << "the player chose 4V4, so he must not get a room for 2V2";

    game.makeRoom("1V1");
    // In a room for one the second seat starts closed, so an invitation is refused at first. A tap
    // on the seat opens it, and the same button then leads to the list.
    game.tapAndWait("invite");
    game.save("arena-invite-alone");
    EXPECT_TRUE(game.readsMessage("队友的位置已关闭"));
    game.tapAndWait("seat2");
    game.tapAndWait("invite");
    EXPECT_TRUE(findShown("invitable"))
        << "after a tap has opened the seat, the list for invitations must open";
}

TEST(ArenaRoom, ALockedRoomCanBeEnteredByInvitationOrWithThePassword) {
    InArena game;
    game.mate().send(ArenaCmd::ARENA_MAKE_ROOM, {{"match", 2}, {"room_pass", "ab12"}});
    game.waitForServer();
    game.mate().send(ArenaCmd::ARENA_INVITE_LIST);
    game.waitForServer();
    EXPECT_EQ(game.mate().lastReply["inviteList"][0]["userId"].toInt(), game.player().id);
    // The invitation comes from the owner of the locked room, so accepting it must let the player
    // in without a question about the password.
    game.mate().sendForRoom(ArenaCmd::ARENA_INVITE_USER, {{"invite_id", game.player().id}});
    game.waitForServer();
    game.tapAndWait("invitations");
    EXPECT_TRUE(game.isReadable("邀请你加入遭遇竞技场"));
    game.save("arena-invited");
    game.tapAndWait("同意");
    ASSERT_TRUE(game.isInRoom());
    game.leaveRoom();

    // Some servers send the code of invitations to guilds, but no guild.
    Value invitation = localserver::invitationFrom(game.mate().player());
    // Fills in the room and its password by hand, since this invitation is pushed directly to the
    // player. The code for guilds must not keep the client from joining by these two values.
    invitation.set("roomId", game.mate().session->roomId());
    invitation.set("roomPass", "ab12");
    invitation.set("roomCode", RoomInviteVO::GUILD);
    game.player().push(CopyCmd::INVITE_ACTION, invitation);
    game.waitForServer();
    game.tapAndWait("invitations");
    game.tapAndWait("同意");
    ASSERT_TRUE(game.isInRoom());
    game.leaveRoom();

    // A tap in the hall gives no password, so the locked room must stay closed and the player must
    // be told why.
    game.tapAndWait(("room" + std::to_string(game.mate().session->roomId())).c_str());
    EXPECT_TRUE(game.readsMessage("进入该房间需要密码"));

    // Reads the number of the mate's room at each call. The second call therefore finds the new
    // room, to which it also sends the password although that room has none.
    const auto findRoomWithPassword = [&] {
        game.tapAndWait("查找");
        game.find<TextInput>("roomId")->setText(std::to_string(game.mate().session->roomId()));
        game.tapAndWait("密码");
        game.find<TextInput>("password")->setText("ab12");
        game.save("arena-find");
        game.tapAndWait("确定");
    };
    findRoomWithPassword();
    EXPECT_TRUE(game.isInRoom());
    game.leaveRoom();
    game.mateRequests(ArenaCmd::ARENA_LEFT_ROOM);
    game.mateMakesRoom();
    findRoomWithPassword();
    EXPECT_TRUE(game.isInRoom()) << "a room without a password must be open to everybody";
}

TEST(ArenaRoom, PlayersInTheSameRoomCanChat) {
    InArena game;
    game.mateMakesRoom();
    game.openHall();
    game.tapAndWait(("room" + std::to_string(game.mate().session->roomId())).c_str());
    game.mate().send(ChatCmd::TALKING, {{"channelId", int(ChatChannel::ROOM)}, {"msg", "准备好了吗"}});
    game.waitForServer();
    game.save("arena-room-unread");
    game.tapAndWait("openRoomChat");
    game.passSeconds(0.5);
    EXPECT_TRUE(game.isReadable("准备好了吗"));
    game.save("arena-room-chat");
    // With the chat open above the room, the key must act on the uppermost of the two only.
    game.runningProgram().dispatch("escape");
    game.passSeconds(0.5);
    EXPECT_TRUE(game.isInRoom()) << "the Escape key must close the chat, not the room";
}

TEST(ArenaRoom, AGuestCanBecomeTheOwnerOrBeRemoved) {
    InArena game;
    game.mateMakesRoom();
    game.openHall();
    game.tapAndWait(("room" + std::to_string(game.mate().session->roomId())).c_str());
    ASSERT_TRUE(game.isInRoom());
    // For a guest, WAITS_FOR_BATTLE means that he is ready. The second tap takes this back, and
    // the third makes him ready again, so that the owner can start the search.
    game.tapAndWait("main");
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::WAITS_FOR_BATTLE);
    game.tapAndWait("main");
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
    game.tapAndWait("main");
    game.mateRequests(ArenaCmd::ARENA_MATCH_ROOM);
    game.passSeconds(2);
    EXPECT_TRUE(game.arenaModel().isMatching());
    // The owner leaves while the search is running. The search must end, and the guest who stays
    // must become the owner of an idle room, although he was ready a moment before.
    game.mateRequests(ArenaCmd::ARENA_LEFT_ROOM);
    EXPECT_FALSE(game.arenaModel().isMatching());
    EXPECT_EQ(game.arenaModel().room()->isOwner, 1);
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
    game.leaveRoom();
    game.closeWindow();

    game.mateMakesRoom();
    game.openHall();
    game.tapAndWait(("room" + std::to_string(game.mate().session->roomId())).c_str());
    game.tapAndWait("main");
    // Closing a seat on which somebody sits removes him, even if he is ready. The client must
    // return to the hall and clear `room_flag`, or the player would still count as being in a
    // room.
    game.mate().sendForRoom(ArenaCmd::ARENA_ROOM_CLOSE_POS, {{"pos", 2}});
    game.waitForServer();
    EXPECT_TRUE(game.isInHall());
    EXPECT_EQ(DataManager::userData->room_flag, 0);
}

TEST(ArenaRoom, ABattleAfterACancelledSearchIsNoArenaFight) {
    InArena game;
    game.makeRoom();
    game.tapAndWait("main");
    game.passSeconds(2);
    // The second tap cancels the search, so the battle started below meets a room that is idle
    // again.
    game.tapAndWait("main");
    EXPECT_FALSE(game.arenaModel().isMatching());
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
    // A battle of another feature must not count as a fight in the arena.
    localserver::Battle::start(game.server(), game.createPlan());
    ASSERT_TRUE(game.awaitBattle());
    // Without a running search the battle must keep its own scene. If the cancelled search had
    // left something behind, the scene would be 3111.
    EXPECT_NE(battle::BattleModel::infoData->sceneID, 3111);
    game.decideBattle(true);
    EXPECT_EQ(game.requestCount(ArenaCmd::ARENA_RANK_SHOW), 1);
}

TEST(ArenaRoom, ACancelledSearchEndsEvenWithoutAPushFromTheServer) {
    InArena game;
    game.makeRoom();
    game.tapAndWait("main");
    // The server now only confirms the request and sends no message about the end of the search.
    // The client must therefore end it on the strength of the reply alone.
    game.server().on.replace(ArenaCmd::ARENA_CANCEL_MATCH, [] { return localserver::result(1); });
    game.tapAndWait("main");
    game.passSeconds(3);
    EXPECT_FALSE(game.arenaModel().isMatching());
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
}

TEST(ArenaRoom, ARefusalToLeaveIsNoQuestionAboutABattle) {
    InArena game;
    game.makeRoom();
    // Both requests are refused: the one for leaving and the one for the data of a battle. The
    // client must show the refusal as it is and must not offer to try again, as it might for a
    // battle.
    for (const Command command : {ArenaCmd::ARENA_LEFT_ROOM, BattleCmd::RELOAD_INFO})
        game.server().on.replace(command, [] { return localserver::result(0, "现在不行"); });
    game.leaveRoom();
    EXPECT_TRUE(game.isReadable("现在不行"));
    EXPECT_FALSE(game.isReadable("重试"));
    EXPECT_TRUE(game.isInRoom());
}

TEST(ArenaRoom, AfterALostConnectionThePlayerReturnsToTheSeatThatTheServerHasKept) {
    InArena game;
    game.makeRoom("2V2");
    // Copies the reply before the connection is lost, while the room still exists on the server.
    // The replaced command then answers the client with this copy, as if the seat had been kept.
    const Value room = game.serverRoom()->roomReply(game.player().id);
    game.server().on.replace(ArenaCmd::ARENA_JOIN_ROOM, [room] { return room; });
    game.passSeconds(1);
    game.loseConnectionAndComeBack();
    // This early check is for the message about a missing answer, and the later one for the room,
    // because returning to the room takes more time.
    game.passSeconds(0.5);
    EXPECT_FALSE(game.isReadable(text("common_noAnswer"))) << "the player has not requested anything";
    game.passSeconds(2);
    EXPECT_TRUE(game.isInRoom());
}

TEST(ArenaRoom, TheSearchCanBeginAfterTheServerHasRefusedTheShop) {
    InArena game;
    game.makeRoom();
    // Another window takes the place of the room, but the player keeps his seat. The refused shop
    // must bring him back to the room in a state in which a search can start.
    ModuleManager::openByName("rank", false);
    game.waitForServer();
    game.server().switches.nextFault = localserver::RequestFault::Refused;
    ModuleManager::tell("arena", "openPoints");
    game.passSeconds(3);
    ASSERT_TRUE(game.isInRoom());
    game.tapAndWait("main");
    EXPECT_TRUE(game.arenaModel().isMatching());
}

TEST(ArenaRoom, AnEarlySurrenderBringsTheWinnerNoMerit) {
    InArena game;
    game.makeRoom();
    // The mate also fights alone and searches first, so the two real players meet each other.
    game.mate().send(ArenaCmd::ARENA_MAKE_ROOM, {{"match", 1}});
    game.waitForServer();
    game.mateRequests(ArenaCmd::ARENA_MATCH_ROOM);
    game.tapAndWait("main");
    ASSERT_TRUE(game.awaitBattle());
    localserver::Merits mateMerits(game.server(), game.mate().player());
    // Gives the mate some merit, because a loss could not be seen at 0. His surrender costs him
    // the usual 3: 20 - 3 = 17.
    mateMerits.changeMerit(RankListVO::SINGLES, 20);
    localserver::Battle::of(game.mate().player())->surrender(game.mate().player());
    ASSERT_TRUE(game.awaitEnd());
    game.passSeconds(2);
    EXPECT_TRUE(game.isReadable("本场不计战功"));
    game.closeResultScreen();
    // The winner gets neither merit nor a victory in his statistics, so nobody can gain by
    // arranging quick surrenders.
    EXPECT_EQ(game.merits().meritIn(RankListVO::SINGLES), 0);
    EXPECT_EQ(game.merits().winRate(), 0);
    EXPECT_EQ(mateMerits.meritIn(RankListVO::SINGLES), 17);
}

TEST(ArenaRoom, OnlyThreeVictoriesADayOverTheSamePlayerBringMerit) {
    InArena game;
    game.makeRoom();
    game.mate().send(ArenaCmd::ARENA_MAKE_ROOM, {{"match", 1}});
    game.waitForServer();
    int meritBefore = 0;
    // The list holds the merit after each of the four victories. The fourth repeats 24, because
    // the limit is three.
    for (const int merit : {8, 16, 24, 24}) {
        game.mateRequests(ArenaCmd::ARENA_MATCH_ROOM);
        game.tapAndWait("main");
        game.decideAndShowResult(true);
        // The message must appear exactly when the merit has not grown. In the first three rounds
        // it grows, as from 8 to 16, so the message would be wrong there.
        EXPECT_EQ(game.isReadable("仅前3次可获得战功"), merit == meritBefore);
        game.save("arena-no-merit");
        game.closeResultScreen();
        game.waitForServer();
        EXPECT_EQ(game.merits().meritIn(RankListVO::SINGLES), merit);
        meritBefore = merit;
    }
    // The fourth fight counts as a fight of the day, although it has brought no merit.
    EXPECT_EQ(game.merits().fightsToday(), 4);
    game.server().switches.clockShiftSeconds += 24 * 3600;
    EXPECT_TRUE(game.merits().recordVictoryAndCheckLimit({game.mate().player().id}))
        << "on the next day, a victory over the same player must count again";
}

TEST(ArenaRoom, ThePlayerFindsNobodyWhomHeHasBeatenThreeTimesToday) {
    InArena game;
    game.makeRoom();
    std::map<std::string, int> victories;
    for (int fight = 1; fight <= 20; ++fight) {
        // Sets the count of searches back in each round, so that all twenty searches start from
        // the same state.
        game.player().own("arena").set("searches", 0);
        game.tapAndWait("main");
        game.decideAndShowResult(true);
        const auto result = boost::dynamic_pointer_cast<BattleArenaRewardData>(game.model()->reward);
        const std::string opponent = result->your_users.items().front()["userName"].toText();
        // Counts the victory within the check itself. It fails as soon as the same name comes up
        // more often than the limit allows.
        EXPECT_LE(++victories[opponent], localserver::MAX_MERIT_VICTORIES_PER_OPPONENT) << opponent;
        game.closeResultScreen();
        game.waitForServer();
        // Each victory must bring its full 8, so the merit is 160 after the twentieth. A single
        // opponent beyond the limit would leave it lower.
        EXPECT_EQ(game.merits().meritIn(RankListVO::SINGLES), 8 * fight);
    }
}

TEST(ArenaRoom, AClosedRoomDisappearsFromTheHallAfterATap) {
    InArena game;
    game.mateMakesRoom();
    game.openHall();
    const std::string room = "room" + std::to_string(game.mate().session->roomId());
    ASSERT_TRUE(findShown(room));
    // The mate was alone, so his room ends on the server while the hall still lists it. The tap
    // must bring a message and also remove the old entry.
    game.mateRequests(ArenaCmd::ARENA_LEFT_ROOM);
    game.tapAndWait(room.c_str());
    EXPECT_TRUE(game.readsMessage("该房间不存在！"));
    EXPECT_FALSE(findShown(room));
    EXPECT_TRUE(game.isInHall());
}

TEST(ArenaRoom, ADoubleClickCountsAsOneTap) {
    InArena game;
    const auto doubleClick = [&](const char* path) {
        // Looks up the position once, before the first tap. This tap can change or remove the
        // button, and the second one must still hit the same place.
        const Point position = findShown(path)->toStage({20, 20});
        game.tap(position);
        game.passSeconds(0.1);
        game.tapImmediately(position);
        game.waitForServer();
    };
    game.makeRoom("2V2");
    game.mateJoins(game.serverRoom()->id);
    doubleClick("seat2/closeSeat");
    // The first tap removes the friend and leaves the seat open. If the second one counted too, it
    // would close the open seat.
    EXPECT_EQ(game.seat(2).userId, RoomOccupant::OPEN)
        << "a double click must remove the player, but not close his seat";
    // Here a second counted tap would cancel the search that the first one has just started.
    doubleClick("main");
    EXPECT_TRUE(game.arenaModel().isMatching());
}

TEST(ArenaRoom, TheButtonStaysRightIfTheServerSendsARoomWithoutItsState) {
    InArena game;
    // Sends the room as the server knows it, but without the field for its state. The client must
    // then work out the state from what it knows: whether the guest is ready, or whether a search
    // is running.
    const auto sendRoomWithoutState = [&] {
        Value reply = game.serverRoom()->roomReply(game.player().id);
        reply["smallRoom"].remove("state");
        game.player().push(ArenaCmd::ARENA_PUSH_ROOM_JOIN, reply);
        game.waitForServer();
    };
    game.mateMakesRoom();
    game.openHall();
    game.tapAndWait(("room" + std::to_string(game.mate().session->roomId())).c_str());
    sendRoomWithoutState();
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
    game.tapAndWait("main");
    sendRoomWithoutState();
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::WAITS_FOR_BATTLE) << "the guest is ready";
    game.tapAndWait("main");
    game.leaveRoom();

    // The same is now checked for an owner. His waiting does not come from being ready but from
    // the search.
    game.makeRoom();
    game.tapAndWait("main");
    sendRoomWithoutState();
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::WAITS_FOR_BATTLE) << "the search goes on";
}

TEST(ArenaRoom, APlayerOnASeatThatIsNotShownCanBecomeTheOwner) {
    InArena game;
    game.mateMakesRoom();
    game.openHall();
    game.tapAndWait(("room" + std::to_string(game.mate().session->roomId())).c_str());
    Value reply = game.serverRoom()->roomReply(game.player().id);
    const Value users = reply["smallRoom"]["userList"];
    // Puts an open seat between the two players, so the player himself lands on the third seat,
    // which a room for two does not show.
    reply["smallRoom"].set("userList", Value::array({users[0], {{"userId", RoomOccupant::OPEN}}, users[1]}));
    game.player().push(ArenaCmd::ARENA_PUSH_ROOM_JOIN, reply);
    game.player().push(
        ArenaCmd::ARENA_PUSH_ACTION,
        {{"action", RoomAction::LEFT}, {"userId", users[0]["userId"]}, {"pos", 1}, {"posTarget", 3}});
    game.waitForServer();
    // The owner has left seat 1, and `posTarget` 3 names the player's seat. He must become the
    // owner even though this seat is not on the screen.
    EXPECT_EQ(game.arenaModel().room()->isOwner, 1);
    game.player().push(
        ArenaCmd::ARENA_PUSH_ACTION,
        {{"action", RoomAction::MOVED}, {"userId", game.player().id}, {"pos", 2}, {"posTarget", 3}});
    game.waitForServer();
    // In the message about the move, `pos` is the new seat and `posTarget` the old one, so the
    // player must now be on seat 2.
    EXPECT_EQ(game.seat(2).userId, game.player().id);
    EXPECT_FALSE(game.isReadable("Error"));
}

TEST(ArenaRoom, AGuestTakesPartInTheNextSearchEvenIfHeHasNotTappedAgain) {
    InArena game;
    // Sends the guest only the message about the room, without any change on the server. The test
    // can so play the owner's part step by step.
    const auto push = [&](int action) {
        game.player().push(ArenaCmd::ARENA_PUSH_ACTION, {{"action", action}});
        game.waitForServer();
    };
    game.mateMakesRoom();
    game.openHall();
    game.tapAndWait(("room" + std::to_string(game.mate().session->roomId())).c_str());
    game.tapAndWait("main");
    push(RoomAction::STARTED);
    push(RoomAction::IDLE);
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
    // The message IDLE has ended the first search and also the guest's waiting. He does not tap
    // again, but the second start must include him, so that the battle below is recognized as an
    // arena fight.
    push(RoomAction::STARTED);
    localserver::Battle::start(game.server(), game.createPlan());
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_EQ(battle::BattleModel::infoData->sceneID, 3111);
    game.decideBattle(true);
    EXPECT_FALSE(game.arenaModel().isMatching());
}

TEST(ArenaRoom, AnotherBattleEndsTheSearch) {
    InArena game;
    game.makeRoom();
    game.tapAndWait("main");
    // Starts a battle of another feature while the search is still running.
    localserver::Battle::start(game.server(), game.createPlan());
    ASSERT_TRUE(game.awaitBattle());
    const auto* otherBattle = localserver::Battle::of(game.player());
    // Gives a search that was still alive enough time to find an opponent. The address of the
    // battle would then change.
    game.passSeconds(12);
    EXPECT_EQ(localserver::Battle::of(game.player()), otherBattle)
        << "an opponent from the search must not replace the other battle";
    game.decideBattle(true);
    EXPECT_FALSE(game.arenaModel().isMatching());
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
}

TEST(ArenaRoom, NobodyFightsWhileTheArenaIsClosed) {
    InArena game;
    // 3 * 60 is 03:00, outside the opening time from 08:00 to 24:00. The player can still make a
    // room, but his search must be refused.
    game.server().switches.setTimeOfDay(3 * 60);
    game.makeRoom();
    for (const auto& room : game.serverRooms().all<localserver::ArenaRoom>())
        EXPECT_FALSE(room->isBusy()) << "simulated players must not fight either";
    game.tapAndWait("main");
    EXPECT_TRUE(game.readsMessage("遭遇战的开放时间是08:00到24:00"));
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
}

// Whatever happens to a reply, the client must soon show the room in which the player is on the server.
TEST(ArenaRoom, TheClientShowsTheRightRoomAfterALostLateOrDoubledReply) {
    using localserver::RequestFault;
    InArena game;
    game.mateMakesRoom();
    const std::string matesRoom = "room" + std::to_string(game.mate().session->roomId());
    // Compares the room's number, with 0 for no room, and whether the player waits. Both sides may
    // be without a room, so each one is checked before its state is read.
    const auto isLikeOnServer = [&] {
        const Ref<localserver::ArenaRoom> room = game.serverRoom();
        const bool waits =
            game.arenaModel().room() && game.arenaModel().room()->state != RoomSmallJingVO::IDLE;
        return game.arenaModel().session->roomId() == (room ? room->id : 0) &&
               waits == (room && room->guestSeat().isReady);
    };
    // The fault hits the request that this tap causes. The client then has up to 45 seconds to
    // reach the state of the server by itself, whatever the user sees in between.
    const auto tapWithFault = [&](RequestFault fault, const char* description, const char* buttonName) {
        game.server().switches.nextFault = fault;
        game.tap(buttonName);
        game.passSeconds(1);
        EXPECT_TRUE(game.runFastUntil(isLikeOnServer, 45))
            << description << ", fault " << static_cast<int>(fault);
        // The screen is covered while the client waits for a reply.
        game.passSeconds(fault == RequestFault::Lost ? 24 : 4);
    };
    game.openHall();
    for (const RequestFault fault :
         {RequestFault::Late, RequestFault::Doubled, RequestFault::Refused, RequestFault::Lost}) {
        // If the server did not let the player leave, he is still in the room.
        if (game.isInRoom())
            game.leaveRoom();
        tapWithFault(fault, "joining", matesRoom.c_str());
        // After a refusal both sides agree that the player is outside. The next step needs him in
        // the room, so he joins again without a fault. The two later steps are completed in the
        // same way.
        if (!game.isInRoom())
            game.tapAndWait(matesRoom.c_str());
        tapWithFault(fault, "getting ready", "main");
        if (!game.serverRoom()->guestSeat().isReady)
            game.tapAndWait("main");
        tapWithFault(fault, "cancelling", "main");
        if (game.serverRoom()->guestSeat().isReady)
            game.tapAndWait("main");
        // Leaving takes more than the tap on one button, so it does not go through `tapWithFault`
        // but sets its fault here.
        game.server().switches.nextFault = fault;
        game.leaveRoom();
        EXPECT_TRUE(game.runFastUntil(isLikeOnServer, 45)) << "leaving, fault " << static_cast<int>(fault);
        game.passSeconds(4);
    }
    EXPECT_GE(game.requestCount(ArenaCmd::ARENA_JOIN_ROOM), 6)
        << "after a lost reply, the client must request the room again";
}

TEST(ArenaRoom, AnInvitationToADungeonLeadsOutOfTheArenaRoom) {
    InArena game;
    game.makeRoom("2V2");
    Value invitation = localserver::invitationFrom(game.mate().player());
    // Creates the dungeon room directly on the server. The same number 170002 serves as the code
    // of the invitation, and this code shows that it leads to a dungeon and not to the arena.
    const auto dungeon = game.serverRooms().create<localserver::DungeonRoom>(game.mate().player().id, 170002);
    invitation.set("roomCode", 170002);
    invitation.set("roomId", dungeon->id);
    localserver::sendInvitation(game.server(), game.player().id, invitation);
    game.waitForServer();
    EXPECT_FALSE(LayerManager::battle()->find("invitations"))
        << "the button with the invitations must be hidden in a room of the arena";
    // Hands the invitation straight to the arena, because the button for it is hidden here. The
    // arena must leave its own room and pass the player on to the dungeon.
    ModuleManager::tell("arena", "isMatching", invitation.to<RoomInviteVO>());
    game.waitForServer();
    EXPECT_EQ(game.openFeatureName(), "copy");
    // The mate owns the dungeon room, so the player gets the second seat. His arena room must be
    // gone from the client by then.
    EXPECT_EQ(dungeon->seatNumberOf(game.player().id), 2);
    EXPECT_EQ(DataManager::userData->room_flag, RoomModel::IN_DUNGEON);
    EXPECT_FALSE(game.arenaModel().room());
}

TEST(ArenaRoom, NobodyIsInAnArenaRoomAndADungeonRoomAtOnce) {
    InArena game;
    game.makeRoom("2V2");
    // The window closes, but the player stays in his room.
    ModuleManager::openByName("copy", false);
    game.waitForServer();
    ASSERT_TRUE(game.serverRoom());
    EXPECT_EQ(DataManager::userData->room_flag, RoomModel::IN_ARENA);
    ModuleManager::tell("copy", "createCopyRoomRequest", {{"copy_id", 170002}});
    // Waits twice, to give time for leaving the arena room as well as for creating the dungeon
    // room.
    game.waitForServer();
    game.waitForServer();
    EXPECT_FALSE(game.serverRoom());
    EXPECT_FALSE(game.arenaModel().room());
    EXPECT_TRUE(ModuleManager::model<copy::CopyModel>()->copyRoomData());
    EXPECT_EQ(DataManager::userData->room_flag, RoomModel::IN_DUNGEON);
}

TEST(ArenaRoom, ARoomThatOnlyTheServerRemembersDoesNotKeepThePlayerOutOfDungeons) {
    InArena game;
    // Sets the flag in the user data on the server, although no room exists. After the new login
    // the client must notice this and clear it.
    game.player().userData().set("room_flag", RoomModel::IN_ARENA);
    game.loseConnectionAndComeBack();
    game.waitForServer();
    EXPECT_EQ(DataManager::userData->room_flag, 0);
    // The server can also report the room later.
    DataManager::userData->room_flag = RoomModel::IN_ARENA;
    ModuleManager::openByName("copy", false);
    game.waitForServer();
    // The flag now claims an arena room, but there is none to leave. The request must still create
    // the dungeon room instead of waiting for a departure that cannot happen.
    ModuleManager::tell("copy", "createCopyRoomRequest", {{"copy_id", 170002}});
    game.waitForServer();
    EXPECT_TRUE(ModuleManager::model<copy::CopyModel>()->copyRoomData());
}

TEST(ArenaRoom, ALostConnectionEndsASearchButNotABattle) {
    InArena game;
    game.makeRoom();
    game.tapAndWait("main");
    game.passSeconds(2);
    game.loseConnectionAndComeBack();
    game.passSeconds(2);
    // The search is over on both sides: the client has dropped its room, and the server has closed
    // it too. The player can therefore make a new one below.
    EXPECT_FALSE(game.arenaModel().room());
    EXPECT_FALSE(game.arenaModel().isMatching());
    EXPECT_FALSE(game.serverRoom());

    game.makeRoom();
    game.tapAndWait("main");
    ASSERT_TRUE(game.awaitBattle());
    // Loses the connection in the middle of the battle this time. The battle must go on, and after
    // its end the player must be back in his idle room.
    game.loseConnectionAndComeBack();
    game.decideBattle(true);
    EXPECT_TRUE(game.isInRoom());
    EXPECT_EQ(game.arenaModel().room()->state, RoomSmallJingVO::IDLE);
}

TEST(ArenaRoom, OnAServerWithoutOtherPlayersThereIsNoHall) {
    InArena game;
    DataManager::isMultiuser = 0;
    // There is no hall to open first, so the room is requested directly. The second seat stays
    // closed, and leaving the room must close the arena instead of leading to a hall.
    ModuleManager::tell("arena", "Open", false);
    ModuleManager::tell("arena", "createArenaRoomRequest", {{"match", 1}});
    game.waitForServer();
    ASSERT_TRUE(game.isInRoom());
    game.tapAndWait("seat2");
    EXPECT_TRUE(game.readsMessage(text("arena_2VS2disable")));
    game.leaveRoom();
    EXPECT_FALSE(game.arenaView().isOnStage());
    // The value is shared by the whole program and outlives this test, so it goes back to 1 for
    // those that follow.
    DataManager::isMultiuser = 1;
}
