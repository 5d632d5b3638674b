#include "engine/display/FindShown.h"
#include "game/modules/arena/InArena.h"
#include "game/modules/copy/CopyModel.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/UserData.h"
#include "game/records/room/RoomInviteVO.h"
#include "localserver/people/Invitations.h"
#include "localserver/rooms/DungeonRoom.h"

using namespace game;
using namespace game::arena;

TEST(ArenaRoom, FromTheHallToOpponentsAndBack) {
    InArena game;
    game.openHall();
    game.pass(1);
    game.save("arena-hall");
    game.press("快速加入");
    game.save("arena-enter");
    game.press("取消");
    game.makeRoom();
    EXPECT_EQ(DataManager::userData->room_flag, RoomModel::IN_ARENA);
    game.pass(1);
    game.save("arena-room");

    game.press("main");
    game.pass(3);
    EXPECT_TRUE(game.arena().isMatching());
    game.save("arena-matching");
    game.leaveRoom();
    EXPECT_TRUE(game.isTold(text("arena_niyijingkaishizhunbeile")));
    ASSERT_TRUE(game.awaitBattle());
    const auto lead = [&] {
        return game.player().number("level") -
               localserver::Battle::of(game.player())->computerFighter()->level;
    };
    EXPECT_TRUE(lead() > 5 && lead() < 15) << "his first opponent can be beaten";
    EXPECT_FALSE(game.arena().isMatching());
    EXPECT_EQ(battle::BattleModel::infoData->sceneID, 3111);
    EXPECT_EQ(battle::BattleModel::infoData->music, "arenaBattle");
    game.decide(true);
    EXPECT_TRUE(game.isInRoom());
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
    EXPECT_EQ(game.merits().of(RankListVO::SINGLES), 8);
    EXPECT_TRUE(game.isReadable("我的战功：80"));
    game.save("arena-room-won");
    game.press("main");
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_LT(std::abs(lead()), 5) << "one victory brings his equals, not the strong";
    game.decide(false);
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
    EXPECT_EQ(DataManager::userData->room_flag, 0);
}

TEST(ArenaRoom, TwoFriendsMeetTwoOthersOnTheSameServer) {
    InArena game;
    game.makeRoom("2V2");
    game.mateJoins(game.serverRoom()->id);
    game.press("main");
    EXPECT_TRUE(game.isTold("队友还没有准备"));
    game.mateAsks(ArenaCmd::ARENA_ROOM_READY);
    EXPECT_EQ(game.seat(2).ready, 1);
    game.save("arena-room-pair");
    game.press("main");
    EXPECT_TRUE(game.arena().isMatching());
    game.mateAsks(ArenaCmd::ARENA_CANCEL_READY);
    game.pass(1);
    EXPECT_FALSE(game.arena().isMatching()) << "not without his friend";
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
    game.mateAsks(ArenaCmd::ARENA_ROOM_READY);

    game.mateMakesRoom(1);
    game.mateJoins(game.mate(1).session->roomId(), 2);
    game.mateAsks(ArenaCmd::ARENA_ROOM_READY, 2);
    game.mateAsks(ArenaCmd::ARENA_MATCH_ROOM, 1);
    game.press("main");
    ASSERT_TRUE(game.awaitBattle());
    const auto* battle = localserver::Battle::of(game.player());
    for (std::size_t number = 0; number < 3; ++number)
        EXPECT_EQ(localserver::Battle::of(game.mate(number).player()), battle);
    game.decide(false);
    EXPECT_EQ(game.seat(2).ready, 0);
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
    EXPECT_EQ(localserver::Merits(game.server(), game.mate(1).player()).of(RankListVO::PAIRS), 6);
    EXPECT_EQ(localserver::Merits(game.server(), game.mate(2).player()).of(RankListVO::PAIRS), 6);

    game.press("main");
    EXPECT_TRUE(game.isTold("队友还没有准备"));
    game.mateAsks(ArenaCmd::ARENA_ROOM_READY);
    game.press("main");
    game.decide(true);
    EXPECT_TRUE(game.isReadable("我的战功：60")) << "the merit of the pairs";
    for (int tap = 0; tap < 2; ++tap) {
        game.press(findShown("seat2/closeSeat"));
        game.pass(1);
    }
    EXPECT_TRUE(game.isReadable("我的战功：0")) << "from now on he fights alone";
}

TEST(ArenaRoom, AFriendIsToldItsNumberOrInvited) {
    InArena game;
    game.makeRoom("2V2");
    EXPECT_TRUE(game.isReadable(text("fangjian") + std::to_string(game.serverRoom()->id)));
    game.press("seat1");
    game.press("invite");
    game.save("arena-invite");
    const auto& online = *game.arena().session->online;
    ASSERT_FALSE(online.isEmpty());
    for (int place = 0; place < online.size() && !game.seat(2).isTaken(); ++place) {
        game.press(("invite" + online.at(place)["userId"].toText()).c_str());
        game.pass(3);
    }
    EXPECT_TRUE(game.seat(2).isTaken());
    EXPECT_FALSE(findShown("invitable")) << "he sees who has come";
    EXPECT_TRUE(game.isInRoom());
}

TEST(ArenaRoom, WhoFightsAloneReadsThatTheOtherSeatIsClosed) {
    InArena game;
    game.openHall();
    game.press("创建");
    game.press("4V4");
    game.press("确定");
    EXPECT_TRUE(game.isTold("4V4模式即将开放"));
    EXPECT_FALSE(game.isInRoom()) << "for two is not what he has chosen";

    game.makeRoom("1V1");
    game.press("invite");
    game.save("arena-invite-alone");
    EXPECT_TRUE(game.isTold("队友的位置已关闭"));
    game.press("seat2");
    game.press("invite");
    EXPECT_TRUE(findShown("invitable")) << "a tap has opened it";
}

TEST(ArenaRoom, AFriendIsInvitedAndMayEnterALockedRoom) {
    InArena game;
    game.mate().send(ArenaCmd::DEST, ArenaCmd::ARENA_MAKE_ROOM,
                     Value::object({{"match", 2}, {"room_pass", "ab12"}}));
    game.settle();
    game.mate().send(ArenaCmd::DEST, ArenaCmd::ARENA_INVITE_LIST);
    game.settle();
    EXPECT_EQ(game.mate().lastReply["inviteList"][0]["userId"].toInt(), game.player().id);
    game.mate().wish(ArenaCmd::ARENA_INVITE_USER, Value::object({{"invite_id", game.player().id}}));
    game.settle();
    game.press("invitations");
    EXPECT_TRUE(game.isReadable("邀请你加入遭遇竞技场"));
    game.save("arena-invited");
    game.press("同意");
    ASSERT_TRUE(game.isInRoom());
    game.leaveRoom();

    game.press("查找");
    game.find<TextInput>("roomId")->setText(std::to_string(game.mate().session->roomId()));
    game.press("密码");
    game.find<TextInput>("password")->setText("ab12");
    game.save("arena-find");
    game.press("确定");
    EXPECT_TRUE(game.isInRoom());
}

TEST(ArenaRoom, ThoseWhoWaitThereTalk) {
    InArena game;
    game.mateMakesRoom();
    game.openHall();
    game.press(("room" + std::to_string(game.mate().session->roomId())).c_str());
    game.mate().send(ChatCmd::DEST, ChatCmd::TALKING,
                     Value::object({{"channelId", int(ChatChannel::ROOM)}, {"msg", "准备好了吗"}}));
    game.settle();
    game.save("arena-room-unread");
    game.press("openRoomChat");
    game.pass(0.5);
    EXPECT_TRUE(game.isReadable("准备好了吗"));
    game.save("arena-room-chat");
    game.running().dispatch("escape");
    game.pass(0.5);
    EXPECT_TRUE(game.isInRoom()) << "the key closes the board, not the room";
}

TEST(ArenaRoom, AGuestWaitsCancelsInheritsAndIsPutOut) {
    InArena game;
    game.mateMakesRoom();
    game.openHall();
    game.press(("room" + std::to_string(game.mate().session->roomId())).c_str());
    ASSERT_TRUE(game.isInRoom());
    game.press("main");
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::WAITS_FOR_BATTLE);
    game.press("main");
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
    game.press("main");
    game.mateAsks(ArenaCmd::ARENA_MATCH_ROOM);
    game.pass(2);
    EXPECT_TRUE(game.arena().isMatching());
    game.mateAsks(ArenaCmd::ARENA_LEFT_ROOM);
    EXPECT_FALSE(game.arena().isMatching());
    EXPECT_EQ(game.arena().room()->isOwner, 1);
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
    game.leaveRoom();
    game.closeWindow();

    game.mateMakesRoom();
    game.openHall();
    game.press(("room" + std::to_string(game.mate().session->roomId())).c_str());
    game.press("main");
    game.mate().wish(ArenaCmd::ARENA_ROOM_CLOSE_POS, Value::object({{"pos", 2}}));
    game.settle();
    EXPECT_TRUE(game.isInHall());
    EXPECT_EQ(DataManager::userData->room_flag, 0);
}

TEST(ArenaRoom, ACancelledSearchEndsWhenTheServerSaysSo) {
    InArena game;
    game.makeRoom();
    game.press("main");
    game.pass(2);
    game.press("main");
    EXPECT_FALSE(game.arena().isMatching());
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
    // A battle of another feature must not count as a fight in the arena.
    localserver::Battle::start(game.server(), game.plan());
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_NE(battle::BattleModel::infoData->sceneID, 3111);
    game.decide(true);
    EXPECT_EQ(game.requests(ArenaCmd::DEST, ArenaCmd::ARENA_RANK_SHOW), 1);
}

TEST(ArenaRoom, AGrantedCancelThatTheServerForgetsEndsTheSearchAllTheSame) {
    InArena game;
    game.makeRoom();
    game.press("main");
    game.server().on.instead(ArenaCmd::DEST, ArenaCmd::ARENA_CANCEL_MATCH,
                             [] { return localserver::result(1); });
    game.press("main");
    game.pass(3);
    EXPECT_FALSE(game.arena().isMatching());
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
}

TEST(ArenaRoom, WhoComesBackAsksForTheSeatThatTheServerMayHaveKept) {
    InArena game;
    game.makeRoom("2V2");
    const Value room = game.serverRoom()->describe(game.player().id);
    game.server().on.instead(ArenaCmd::DEST, ArenaCmd::ARENA_JOIN_ROOM, [room] { return room; });
    game.loseTheLineAndComeBack();
    game.pass(2);
    EXPECT_TRUE(game.isInRoom());
}

TEST(ArenaRoom, ARefusedShopLeavesTheStartAsItWas) {
    InArena game;
    game.makeRoom();
    ModuleManager::openByName("rank", false);
    game.settle();
    game.server().switches.next = localserver::Mishap::Refused;
    ModuleManager::tell("arena", "openPoints");
    game.pass(3);
    ASSERT_TRUE(game.isInRoom());
    game.press("main");
    EXPECT_TRUE(game.arena().isMatching());
}

TEST(ArenaRoom, AFightThrownAwayBringsNobodyMerit) {
    InArena game;
    game.makeRoom();
    game.mate().send(ArenaCmd::DEST, ArenaCmd::ARENA_MAKE_ROOM, Value::object({{"match", 1}}));
    game.settle();
    game.mateAsks(ArenaCmd::ARENA_MATCH_ROOM);
    game.press("main");
    ASSERT_TRUE(game.awaitBattle());
    localserver::Merits loser(game.server(), game.mate().player());
    loser.change(RankListVO::SINGLES, 20);
    localserver::Battle::of(game.mate().player())->surrender(game.mate().player());
    ASSERT_TRUE(game.awaitEnd());
    game.pass(2);
    EXPECT_TRUE(game.isReadable("本场不计战功"));
    game.leave();
    EXPECT_EQ(game.merits().of(RankListVO::SINGLES), 0);
    EXPECT_EQ(game.merits().winRate(), 0);
    EXPECT_EQ(loser.of(RankListVO::SINGLES), 17);
}

TEST(ArenaRoom, TwoPlayersDoNotRiseByBeatingEachOther) {
    InArena game;
    game.makeRoom();
    game.mate().send(ArenaCmd::DEST, ArenaCmd::ARENA_MAKE_ROOM, Value::object({{"match", 1}}));
    game.settle();
    int before = 0;
    for (const int merit : {8, 16, 24, 24}) {
        game.mateAsks(ArenaCmd::ARENA_MATCH_ROOM);
        game.press("main");
        game.decideAndLook(true);
        EXPECT_EQ(game.isReadable("仅前3次可获得战功"), merit == before);
        game.save("arena-no-merit");
        game.leave();
        game.settle();
        EXPECT_EQ(game.merits().of(RankListVO::SINGLES), merit);
        before = merit;
    }
    EXPECT_EQ(game.merits().fightsToday(), 4);
    game.server().switches.clockShift += 24 * 3600;
    EXPECT_TRUE(game.merits().countVictoryOver({game.mate().player().id})) << "another day";
}

TEST(ArenaRoom, ARoomThatHasGoneLeavesTheHall) {
    InArena game;
    game.mateMakesRoom();
    game.openHall();
    const std::string room = "room" + std::to_string(game.mate().session->roomId());
    ASSERT_TRUE(findShown(room));
    game.mateAsks(ArenaCmd::ARENA_LEFT_ROOM);
    game.press(room.c_str());
    EXPECT_TRUE(game.isTold("该房间不存在！"));
    EXPECT_FALSE(findShown(room));
    EXPECT_TRUE(game.isInHall());
}

TEST(ArenaRoom, ADoubleClickDoesOneThing) {
    InArena game;
    const auto click = [&](const char* path) {
        const Point place = findShown(path)->toStage({20, 20});
        game.tap(place);
        game.pass(0.1);
        game.tapAtOnce(place);
        game.settle();
    };
    game.makeRoom("2V2");
    game.mateJoins(game.serverRoom()->id);
    click("seat2/closeSeat");
    EXPECT_EQ(game.seat(2).userId, RoomOccupant::OPEN) << "put out, but the seat is open";
    click("main");
    EXPECT_TRUE(game.arena().isMatching());
}

TEST(ArenaRoom, AnotherFightEndsTheSearch) {
    InArena game;
    game.makeRoom();
    game.press("main");
    localserver::Battle::start(game.server(), game.plan());
    ASSERT_TRUE(game.awaitBattle());
    const auto* other = localserver::Battle::of(game.player());
    game.pass(12);
    EXPECT_EQ(localserver::Battle::of(game.player()), other) << "no opponent tears him out of it";
    game.decide(true);
    EXPECT_FALSE(game.arena().isMatching());
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
}

TEST(ArenaRoom, OutsideItsHoursNobodySearches) {
    InArena game;
    game.makeRoom();
    game.server().switches.setTimeOfDay(3 * 60);
    game.press("main");
    EXPECT_TRUE(game.isTold("遭遇战的开放时间是08:00到24:00"));
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
}

// Whatever happens to a reply, the client must soon show the room in which the player is on the server.
TEST(ArenaRoom, NoLostLateOrDoubledAnswerPartsHimFromTheServer) {
    using localserver::Mishap;
    InArena game;
    game.mateMakesRoom();
    const std::string matesRoom = "room" + std::to_string(game.mate().session->roomId());
    const auto agrees = [&] {
        const Ref<localserver::ArenaRoom> room = game.serverRoom();
        const bool waits = game.arena().room() && game.arena().room()->state != RoomSmallJingVO::IDLE;
        return game.arena().session->roomId() == (room ? room->id : 0) &&
               waits == (room && room->guest().isReady);
    };
    const auto befall = [&](Mishap mishap, const char* what, const char* tapped) {
        game.server().switches.next = mishap;
        game.tap(tapped);
        game.pass(1);
        EXPECT_TRUE(game.hurry(agrees, 45)) << what << ", mishap " << static_cast<int>(mishap);
        // The screen is covered while the client waits for a reply.
        game.pass(mishap == Mishap::Lost ? 24 : 4);
    };
    game.openHall();
    for (const Mishap mishap : {Mishap::Late, Mishap::Doubled, Mishap::Refused, Mishap::Lost}) {
        // If the server did not let the player leave, he is still in the room.
        if (game.isInRoom())
            game.leaveRoom();
        befall(mishap, "joining", matesRoom.c_str());
        if (!game.isInRoom())
            game.press(matesRoom.c_str());
        befall(mishap, "getting ready", "main");
        if (!game.serverRoom()->guest().isReady)
            game.press("main");
        befall(mishap, "changing his mind", "main");
        if (game.serverRoom()->guest().isReady)
            game.press("main");
        game.server().switches.next = mishap;
        game.leaveRoom();
        EXPECT_TRUE(game.hurry(agrees, 45)) << "leaving, mishap " << static_cast<int>(mishap);
        game.pass(4);
    }
    EXPECT_GE(game.requests(ArenaCmd::DEST, ArenaCmd::ARENA_JOIN_ROOM), 6) << "what is lost is asked for";
}

TEST(ArenaRoom, AnInvitationToADungeonLeadsOutOfIt) {
    InArena game;
    game.makeRoom("2V2");
    Value invitation = localserver::invitationFrom(game.mate().player());
    const auto dungeon = game.serverRooms().create<localserver::DungeonRoom>(game.mate().player().id, 170002);
    invitation.set("roomCode", 170002);
    invitation.set("roomId", dungeon->id);
    localserver::invite(game.server(), game.player().id, invitation);
    game.settle();
    EXPECT_FALSE(LayerManager::battle()->find("invitations")) << "he is not disturbed here";
    ModuleManager::tell("arena", "isMatching", invitation.to<RoomInviteVO>());
    game.settle();
    EXPECT_EQ(game.shown(), "copy");
    EXPECT_EQ(dungeon->posOf(game.player().id), 2);
    EXPECT_EQ(DataManager::userData->room_flag, RoomModel::IN_DUNGEON);
    EXPECT_FALSE(game.arena().room());
}

TEST(ArenaRoom, NobodySitsHereAndInADungeonRoom) {
    InArena game;
    game.makeRoom("2V2");
    // The window closes, but the player stays in his room.
    ModuleManager::openByName("copy", false);
    game.settle();
    ASSERT_TRUE(game.serverRoom());
    EXPECT_EQ(DataManager::userData->room_flag, RoomModel::IN_ARENA);
    ModuleManager::tell("copy", "createCopyRoomRequest", Value::object({{"copy_id", 170002}}));
    game.settle();
    game.settle();
    EXPECT_FALSE(game.serverRoom());
    EXPECT_FALSE(game.arena().room());
    EXPECT_TRUE(ModuleManager::model<copy::CopyModel>()->copyRoomData());
    EXPECT_EQ(DataManager::userData->room_flag, RoomModel::IN_DUNGEON);
}

TEST(ArenaRoom, ALostLineEndsTheSearchAndABattleIsTakenUpAgain) {
    InArena game;
    game.makeRoom();
    game.press("main");
    game.pass(2);
    game.loseTheLineAndComeBack();
    game.pass(2);
    EXPECT_FALSE(game.arena().room());
    EXPECT_FALSE(game.arena().isMatching());
    EXPECT_FALSE(game.serverRoom());

    game.makeRoom();
    game.press("main");
    ASSERT_TRUE(game.awaitBattle());
    game.loseTheLineAndComeBack();
    game.decide(true);
    EXPECT_TRUE(game.isInRoom());
    EXPECT_EQ(game.arena().room()->state, RoomSmallJingVO::IDLE);
}

TEST(ArenaRoom, WithoutOtherPlayersThereIsNoHall) {
    InArena game;
    DataManager::isMultiuser = 0;
    ModuleManager::tell("arena", "Open", false);
    ModuleManager::tell("arena", "createArenaRoomRequest", Value::object({{"match", 1}}));
    game.settle();
    ASSERT_TRUE(game.isInRoom());
    game.press("seat2");
    EXPECT_TRUE(game.isTold(text("arena_2VS2disable")));
    game.leaveRoom();
    EXPECT_FALSE(game.window().isOnStage());
    DataManager::isMultiuser = 1;
}
