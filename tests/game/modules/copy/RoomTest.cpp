#include "engine/display/FindShown.h"
#include "game/controls/rooms/RoomSession.h"
#include "game/modules/copy/InDungeons.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/copy/DungeonRules.h"
#include "kit/TabBar.h"
#include "localserver/people/People.h"
#include "localserver/rooms/Spoils.h"

using namespace game;
using namespace game::copy;
using localserver::Mishap;

namespace {

constexpr int WON = 1, LOST = 2;

Value seatNumber(int pos) {
    return Value::object({{"pos", pos}});
}

std::string entriesLeft(const char* number) {
    return "能进副本次数：" + coloured("#13bc01", number);
}

void comeBack(InDungeons& game) {
    game.loseTheLineAndComeBack();
    game.pass(2);
}

}  // namespace

TEST(DungeonRoom, FromTheHallWithAnInvitedPartnerToTheRewards) {
    InDungeons game(1136);
    game.openHall();
    game.save("copy-hall");
    game.press("创建");
    game.press("dungeon170003");
    game.save("copy-create-locked");
    game.press(game.window().copyCreateRoomWin->btnConfirm);
    EXPECT_TRUE(game.isTold(text("copy_wufagenghuan")));
    game.press("dungeon170002");
    game.save("copy-create");
    EXPECT_TRUE(game.isReadable("首通奖励：乌纱帽*1"));
    game.press("magnifier");
    game.save("copy-drops");
    game.closeWindow();
    game.press(game.window().copyCreateRoomWin->btnConfirm);
    ASSERT_TRUE(game.isInRoom());
    EXPECT_EQ(DataManager::userData->room_flag, 1);
    game.save("copy-room-alone");

    game.press("main");
    EXPECT_TRUE(game.isTold("请先邀请一位队友"));
    const int partner = game.rooms().session->assistants->at(0)["userId"].toInt();
    game.press("助手");
    game.press(("invite" + std::to_string(partner)).c_str());
    ASSERT_TRUE(game.hurry([&] { return game.seat(2).ready == 1; }, 10));
    game.pass(2);
    EXPECT_EQ(game.seat(2).userId, partner);
    EXPECT_LT(game.seat(1).time, 300);
    game.save("copy-room");

    const int silver = game.player().number("silver");
    game.tap("main");
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_EQ(battle::BattleModel::infoData->sceneID, 3102);
    EXPECT_EQ(battle::BattleModel::infoData->music, "copyBattle");
    game.pass(3);
    game.save("copy-battle");
    game.decide(WON);
    ASSERT_TRUE(game.draw().isOnStage());
    game.save("copy-draw-shown");
    ASSERT_TRUE(game.awaitCards());
    game.flip(0);
    game.flip(3);
    game.pass(1);
    EXPECT_EQ(game.draw().aboveDrawCardsListCanvas->entries().size(), 4u);
    game.save("copy-draw-prices");
    game.flip(5);
    EXPECT_EQ(game.player().own("draw")["paid"].toInt(), 1);
    ASSERT_TRUE(game.awaitDrawEnd());
    game.pass(1);
    game.press(text("cancel").c_str());
    game.save("copy-draw-end");
    game.press(game.draw().closeButton());

    EXPECT_TRUE(game.isInRoom());
    EXPECT_TRUE(game.isReadable(entriesLeft("3")));
    EXPECT_GE(DataManager::userData->silver, silver + 1500);
    EXPECT_EQ(DataManager::userData->gold, game.player().number("gold"));
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
    EXPECT_EQ(DataManager::userData->room_flag, 0);
    game.press("创建");
    game.press("dungeon170002");
    EXPECT_FALSE(game.isReadable("首通奖励：乌纱帽*1"));
}

TEST(DungeonRoom, TwoRealPlayersFightAndSeeEachOthersCards) {
    InDungeons game;
    const int mate = game.mate().player().id;
    game.makeRoom();
    game.press(("invite" + std::to_string(mate)).c_str());
    EXPECT_EQ(game.mate().invitation["roomId"].toInt(), game.rooms().session->roomId());
    game.mateJoins();
    game.press("main");
    EXPECT_TRUE(game.isTold("队友还没有准备"));
    game.mateAsks(CopyCmd::COPY_ROOM_READY);
    game.tap("main");
    game.decide(WON);
    EXPECT_EQ(game.seat(2).ready, 0);

    ASSERT_TRUE(game.awaitCards());
    game.flip(1);
    ASSERT_EQ(game.mate().flips.size(), 1u);
    const int gold = game.mate().player().number("gold");
    const Value paid = Value::object({{"x_pos", 4}, {"x_key", game.mate().roll["awardKey"]}});
    game.mateAsks(CopyCmd::COPY_OPEN_GOLD_CARD, paid);
    EXPECT_EQ(game.draw().aboveDrawCardsListCanvas->cell(4).data()["userName"].toText(), "江东周郎");
    EXPECT_LE(game.mate().player().number("gold"), gold);
    game.mateAsks(CopyCmd::COPY_OPEN_GOLD_CARD, paid);
    EXPECT_EQ(game.mate().lastReply["result"].toInt(), 0) << "a card is flipped once";
}

TEST(DungeonRoom, AGuestReadiesCancelsAndFightsWhenTheOwnerStarts) {
    InDungeons game;
    game.openHall();
    game.press("查找");
    game.save("copy-find");
    game.press("确定");
    EXPECT_TRUE(
        std::isnan(game.server().lastRequest(CopyCmd::DEST, CopyCmd::COPY_JOIN_ROOM)["room_id"].toReal()));
    EXPECT_TRUE(game.isTold("该房间或副本不存在！"));
    ASSERT_TRUE(game.isInHall());
    game.press("查找");
    game.find<TextInput>("roomId")->setText("1001");
    game.press("确定");
    ASSERT_TRUE(game.isInRoom());

    game.press("main");
    game.save("copy-room-guest");
    game.press("main");
    game.pass(4);
    EXPECT_FALSE(hooks().isInBattle());
    // Another battle must not get the settings that were made for the battle of the room.
    localserver::Battle::start(game.server(), game.plan());
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_FALSE(battle::BattleModel::infoData->isAutoFinish);
    game.decide(WON);
    EXPECT_FALSE(game.draw().isOnStage());

    game.press("main");
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_EQ(battle::BattleModel::infoData->music, "arenaBattle");
    game.decide(LOST);
    EXPECT_FALSE(game.draw().isOnStage());
    EXPECT_EQ(seatsOf(*game.rooms().session), seatsOf(game.serverRoom(), game.player().id));
}

TEST(DungeonRoom, AnOwnerWhoseBattleNeverComesCancelsAndLeaves) {
    InDungeons game;
    game.server().on.instead(CopyCmd::DEST, CopyCmd::COPY_MATCH_ROOM, [] { return localserver::result(1); });
    game.makeRoom(FIRST_DUNGEON);
    game.press("main");
    game.leaveRoom();
    EXPECT_TRUE(game.isTold(text("copy_zhunbeizhuangtai")));
    game.press("main");
    EXPECT_EQ(game.server().lastRequest(CopyCmd::DEST, CopyCmd::COPY_CANCEL_MATCH)["room_id"].toInt(),
              game.serverRoom()->id);
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());

    localserver::Battle::start(game.server(), game.plan());
    ASSERT_TRUE(game.awaitBattle());
    EXPECT_FALSE(battle::BattleModel::infoData->isAutoFinish);
}

TEST(DungeonRoom, CanBeLeftWhateverTheServerSays) {
    InDungeons game;
    game.makeRoom();
    game.serverRooms().leave(game.player().id, false);
    game.server().switches.next = Mishap::Refused;
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
    EXPECT_EQ(DataManager::userData->room_flag, 0);

    // Now a guest is ready, but the server has removed him from the room in the meantime.
    game.pass(3);
    game.closeWindow();
    game.joinMatesRoom();
    game.press("main");
    game.serverRooms().leave(game.player().id, false);
    game.server().switches.next = Mishap::Refused;
    game.press("main");
    game.pass(3);
    EXPECT_TRUE(game.isInHall());

    // If the server refuses to cancel, the guest can still leave with the close button.
    game.press(("room" + std::to_string(game.mate().session->roomId())).c_str());
    game.press("main");
    game.server().switches.next = Mishap::Refused;
    game.press("main");
    game.pass(3);
    ASSERT_TRUE(game.isInRoom());
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
    EXPECT_EQ(game.mate().session->occupants(), 1);
}

TEST(DungeonRoom, WhoIsHeldByABattleThatHisClientHasLostIsLedBackIntoIt) {
    InDungeons game;
    game.makeRoom(FIRST_DUNGEON);
    game.tap("main");
    ASSERT_TRUE(game.awaitBattle());
    hooks().closeBattle();
    game.pass(1);
    ASSERT_TRUE(game.isInRoom());
    game.press("main");
    game.pass(3);
    game.leaveRoom();
    game.decide(WON);
    EXPECT_TRUE(game.draw().isOnStage());
    ASSERT_TRUE(game.awaitDrawEnd());
    game.press(game.draw().closeButton());
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());
}

TEST(DungeonRoom, AServerThatNeverLetsHimGoKeepsHimForOneRefusal) {
    InDungeons game;
    game.makeRoom();
    game.server().on.instead(CopyCmd::DEST, CopyCmd::COPY_LEFT_ROOM,
                             [] { return localserver::result(0, "稍等"); });
    game.leaveRoom();
    EXPECT_TRUE(game.isTold("稍等"));
    ASSERT_TRUE(game.isInRoom());
    EXPECT_EQ(seatsOf(*game.rooms().session), seatsOf(game.serverRoom(), game.player().id));
    game.leaveRoom();
    game.pass(1);
    EXPECT_TRUE(game.isInHall());
}

TEST(DungeonRoom, WhoComesBackAsksForTheSeatThatTheServerMayHaveKept) {
    InDungeons game;
    game.joinMatesRoom();
    const Value room = game.serverRoom()->describe(game.player().id);
    game.server().on.instead(CopyCmd::DEST, CopyCmd::COPY_JOIN_ROOM, [room] { return room; });
    comeBack(game);
    EXPECT_TRUE(game.isInRoom());
    EXPECT_EQ(DataManager::userData->room_flag, RoomModel::IN_DUNGEON);
}

TEST(DungeonRoom, TheHallFollowsTheRoomsWhileItIsOpen) {
    InDungeons game;
    game.mate();
    game.openHall();
    const auto sees = [&](int room) { return findShown("room" + std::to_string(room)) != nullptr; };
    game.mate().send(CopyCmd::DEST, CopyCmd::COPY_MAKE_ROOM, Value::object({{"copy_id", 170002}}));
    game.settle();
    const int room = game.mate().session->roomId();
    EXPECT_TRUE(game.hurry([&] { return sees(room); }, 10));
    game.mateAsks(CopyCmd::COPY_LEFT_ROOM);
    ASSERT_TRUE(sees(room));
    game.press(("room" + std::to_string(room)).c_str());
    EXPECT_FALSE(sees(room)) << "at once after a refusal";
    EXPECT_TRUE(game.isInHall());
}

TEST(DungeonRoom, APressOnARoomThatGoesMeanwhileJoinsNoOther) {
    InDungeons game;
    const auto third = make<Mate>(game.server(), CopyCmd::DEST, "third");
    third->connect();
    for (Mate* owner : {&game.mate(), third.get()}) {
        owner->send(CopyCmd::DEST, CopyCmd::COPY_MAKE_ROOM, Value::object({{"copy_id", 170002}}));
        game.settle();
    }
    game.openHall();
    const Point place = findShown("room" + std::to_string(game.mate().session->roomId()))->toStage({20, 20});
    game.mateAsks(CopyCmd::COPY_LEFT_ROOM);
    game.awaitPopUps();
    game.stage().touchBegan(0, place);
    game.rooms().request("renew_hall");
    game.pass(0.2);
    const DisplayObject* next = findShown("room" + std::to_string(third->session->roomId()));
    ASSERT_TRUE(next->boundsIn(game.stage()).contains(place));
    game.stage().touchEnded(0, place);
    game.settle();
    EXPECT_TRUE(game.isInHall()) << "he sits in another room";
    third->dispose();
}

TEST(DungeonRoom, ClosingAPlayersSeatPutsHimOut) {
    InDungeons game;
    game.joinMatesRoom();
    game.serverRooms().leave(game.player().id, false);
    game.player().push(CopyCmd::PUSHDEST, CopyCmd::COPY_PUSH_ACTION,
                       Value::object({{"action", int(RoomAction::CLOSED)}, {"pos", 2}}));
    game.pass(1);
    EXPECT_TRUE(game.isInHall());
}

TEST(DungeonRoom, ALostAnswerLeavesNobodyInARoomThatHeDoesNotSee) {
    InDungeons game;
    game.openHall();
    game.press("创建");
    game.press("dungeon170002");
    game.server().switches.next = Mishap::Lost;
    game.tap(game.window().copyCreateRoomWin->btnConfirm);
    ASSERT_TRUE(game.hurry([&] { return game.isInRoom(); }, 25));
    EXPECT_EQ(seatsOf(*game.rooms().session), seatsOf(game.serverRoom(), game.player().id));
}

TEST(DungeonRoom, OfTheSimulatedTheAbsentAreNotListedAndTheShyDecline) {
    constexpr int WILLING = 20001, ABSENT = 20004, SHY = 20005;
    InDungeons game;
    for (const int id : {WILLING, ABSENT, SHY})
        localserver::friendList(game.player()).add(id);
    // Create the room without opening the hall. Otherwise simulated players would fill its rooms first.
    ModuleManager::tell("copy", "createCopyRoomRequest", Value::object({{"copy_id", 170002}}));
    game.settle();
    game.serverRooms().leave(WILLING);
    game.serverRooms().leave(SHY);
    game.press("replace");
    game.press(game.window().copyRoomWin->find<TabBar>("invitable")->tab(1));
    EXPECT_EQ(game.rooms().session->friends->size(), 2);
    game.press("invite20005");
    EXPECT_TRUE(game.isTold("对方拒绝了您的邀请"));
    EXPECT_EQ(game.seat(2).userId, RoomOccupant::OPEN);
    game.press("invite20001");
    EXPECT_TRUE(game.hurry([&] { return game.seat(2).userId == WILLING; }, 5));
}

TEST(DungeonRoom, NobodyDropsInWhileAnInvitedPlayerMakesUpHisMind) {
    InDungeons game(960, true);
    const int mate = game.mate().player().id;
    game.makeRoom();
    game.press(("invite" + std::to_string(mate)).c_str());
    EXPECT_FALSE(game.hurry([&] { return game.seat(2).isTaken(); }, 60));
    EXPECT_TRUE(game.hurry([&] { return game.seat(2).isTaken(); }, 70));
}

TEST(DungeonRoom, WhatIsSaidInARoomStaysThere) {
    InDungeons game;
    const auto say = [&](const char* words) {
        game.mate().send(ChatCmd::DEST, ChatCmd::TALKING,
                         Value::object({{"channelId", int(ChatChannel::ROOM)}, {"msg", words}}));
        game.settle();
    };
    std::string heard;
    ModuleManager::front("chat").on("updateChatText", game.starter.get(),
                                    [&](Event& event) { heard += event.data["msg"].toText(); });
    game.mateAsks(CopyCmd::COPY_MAKE_ROOM, Value::object({{"copy_id", 170002}}));
    say("有人吗");
    game.joinMatesRoom();
    say("开始吧");
    EXPECT_EQ(heard, "开始吧");
}

TEST(DungeonRoom, ThoseWhoWaitThereTalk) {
    InDungeons game;
    game.joinMatesRoom();
    const auto say = [&](const char* words) {
        game.mate().send(ChatCmd::DEST, ChatCmd::TALKING,
                         Value::object({{"channelId", int(ChatChannel::ROOM)}, {"msg", words}}));
        game.settle();
    };
    say("准备好了吗");
    game.save("copy-room-unread");
    game.press("openRoomChat");
    game.pass(0.5);
    EXPECT_TRUE(game.isReadable("准备好了吗"));
    auto& board = *game.find<Container>("roomChat");
    board.find<TextInput>("chatInput")->setText("马上");
    game.press(board.find("chatSend"));
    EXPECT_TRUE(game.isReadable("马上"));
    game.save("copy-room-chat");
    EXPECT_EQ(game.server().lastRequest(ChatCmd::DEST, ChatCmd::TALKING)["channelId"].toInt(),
              ChatChannel::ROOM);
    game.running().dispatch("escape");
    game.pass(0.5);
    EXPECT_FALSE(board.isVisible());
    EXPECT_TRUE(game.isInRoom()) << "the key closes the board, not the room";
    game.press("openRoomChat");
    game.leaveRoom();
    EXPECT_FALSE(board.isVisible());
}

TEST(DungeonRoom, AReadyGuestStaysUntilHeInheritsTheRoomOrIsPutOut) {
    InDungeons game;
    game.joinMatesRoom();
    game.press("main");
    game.leaveRoom();
    EXPECT_TRUE(game.isTold(text("copy_zhunbeizhuangtai")));
    game.mateAsks(CopyCmd::COPY_LEFT_ROOM);
    EXPECT_EQ(game.rooms().copyRoomData()->isOwner, 1);
    EXPECT_TRUE(game.find("changeCopy")->isVisible());
    game.press("closeSeat");
    EXPECT_EQ(game.seat(1).userId, RoomOccupant::CLOSED);
    game.save("copy-room-closed");
    game.leaveRoom();

    game.closeWindow();
    game.joinMatesRoom();
    game.press("main");
    game.mateAsks(CopyCmd::COPY_ROOM_CLOSE_POS, seatNumber(2));
    EXPECT_TRUE(game.isInHall());
    EXPECT_EQ(DataManager::userData->room_flag, 0);

    game.press(("room" + std::to_string(game.mate().session->roomId())).c_str());
    EXPECT_EQ(game.mate().session->occupants(), 2) << "he may come again";
    ModuleManager::openByName("setting");
    game.settle();
    EXPECT_EQ(game.mate().session->occupants(), 1) << "another window has taken the room's place";
}

TEST(DungeonRoom, TheMilitiaComesAndGoesWithTheFirstDungeon) {
    InDungeons game;
    game.mate();
    game.makeRoom(FIRST_DUNGEON);
    EXPECT_EQ(game.seat(2).userName, "义军");
    EXPECT_EQ(game.seat(2).close, 0);
    game.save("copy-room-militia");
    game.press(("invite" + std::to_string(game.mate().player().id)).c_str());
    EXPECT_TRUE(game.isTold("与真人组队不能选择8级副本")) << "the militia leaves no seat to a friend";
    game.press("changeCopy");
    game.press("dungeon170002");
    game.server().switches.next = Mishap::Refused;
    game.press(game.window().copyCreateRoomWin->btnConfirm);
    game.pass(2.5);
    EXPECT_EQ(game.seat(2).userId, MILITIA_ID);
    game.press(game.window().copyCreateRoomWin->btnConfirm);
    EXPECT_TRUE(game.isTold(text("copy_fubengenghuanchenggong")));
    EXPECT_EQ(game.seat(2).userId, RoomOccupant::OPEN);

    game.mateJoins();
    game.press("changeCopy");
    game.press(game.window().copyCreateRoomWin->btnConfirm);
    EXPECT_TRUE(game.isTold("与真人组队不能选择8级副本"));
    EXPECT_EQ(game.seat(2).userId, game.mate().player().id);
}

TEST(DungeonRoom, WhoseCountdownRunsOutLeavesAndTheOthersStopsAtZero) {
    InDungeons game;
    game.makeRoom();
    game.mateJoins();
    game.seat(2).time = 1;
    game.pass(4);
    EXPECT_EQ(game.seat(2).time, 0);

    game.mateAsks(CopyCmd::COPY_ROOM_READY);
    game.seat(1).time = 1;
    game.server().switches.mishapOf = [](int, int cmd) {
        return cmd == CopyCmd::COPY_LEFT_ROOM ? Mishap::Late : Mishap::None;
    };
    ASSERT_TRUE(game.hurry([&] { return !game.serverRoom(); }, 3));
    EXPECT_TRUE(game.rooms().copyRoomData()) << "until the server has answered";
    EXPECT_TRUE(game.hurry([&] { return !game.window().isOnStage(); }, 5));
    EXPECT_FALSE(game.rooms().copyRoomData());
    EXPECT_EQ(game.mate().session->room()->isOwner, 1);
}

TEST(DungeonRoom, TheLastRunOfTheDayEndsInTheHall) {
    InDungeons game;
    for (int run = 0; run < 5; ++run)
        localserver::rewardDungeon(game.server(), game.player(), FIRST_DUNGEON, false);
    game.makeRoom(FIRST_DUNGEON);
    EXPECT_TRUE(game.isReadable(entriesLeft("0")));
    game.tap("main");
    game.decide(WON);
    ASSERT_TRUE(game.awaitDrawEnd());
    game.press(game.draw().closeButton());
    EXPECT_TRUE(game.isInHall());
    EXPECT_TRUE(game.isTold(text("copy_jinrifubencishuyiyongwan")));
}

TEST(DungeonRoom, ATreasureMapIsUsedUpByItsVictoryAndHasNoDraw) {
    InDungeons game;
    const int maps = game.player().items(localserver::TREASURE_MAP);
    game.player().addItem(localserver::TREASURE_MAP, 1);
    game.press("人物");
    const List& bag = *game.find<List>("listAllItem");
    const auto& places = bag.dataProvider()->items();
    const auto map = std::ranges::find(places, localserver::TREASURE_MAP,
                                       [](const Value& place) { return place["item_id"].toInt(); });
    const ListCell* cell = bag.cellAt(static_cast<int>(map - places.begin()));
    ASSERT_TRUE(cell);
    game.tap(cell);
    game.press(cell);
    ASSERT_TRUE(game.isInRoom());
    EXPECT_EQ(DataManager::userData->room_id, game.rooms().session->roomId()) << "voices go to the world";
    game.mateJoins();
    game.mateAsks(CopyCmd::COPY_ROOM_READY);
    game.save("copy-room-treasure");
    const int silver = game.player().number("silver");
    game.tap("main");
    game.decide(WON);
    EXPECT_FALSE(game.draw().isOnStage());
    EXPECT_EQ(game.player().items(localserver::TREASURE_MAP), maps);
    EXPECT_GT(game.player().number("silver"), silver + 2000) << "a partner is worth extra silver";

    game.window().dispatch("openCardSeeRequest", game.mate().player().id);
    game.settle();
    game.save("copy-deck");
    EXPECT_GT(game.rooms().lookPartnerCardData->cardsNum, 0);
    game.closeWindow();
    game.leaveRoom();
    EXPECT_FALSE(game.window().isOnStage());
    EXPECT_EQ(DataManager::userData->room_id, 0);
}

using LeftFight = testing::TestWithParam<int>;
INSTANTIATE_TEST_SUITE_P(DungeonAndTreasure, LeftFight, testing::Values(170002, 171001));

TEST_P(LeftFight, TakesHimOutOfTheRoomAndCostsHisPartnerNothing) {
    const int dungeon = GetParam();
    InDungeons game;
    localserver::Player &leaver = game.mate().player(), &stayer = game.player();
    for (localserver::Player* one : {&leaver, &stayer})
        one->addItem(localserver::TREASURE_MAP, 1);
    const int maps = stayer.items(localserver::TREASURE_MAP), silver = leaver.number("silver");
    game.mate().send(CopyCmd::DEST, CopyCmd::COPY_MAKE_ROOM, Value::object({{"copy_id", dungeon}}));
    game.settle();
    game.openHall();
    const auto room = game.serverRooms().roomOf<localserver::DungeonRoom>(leaver.id);
    room->admit(stayer.id);
    ASSERT_EQ(game.serverRooms().join(*room, stayer.id), "");
    stayer.push(CopyCmd::PUSHDEST, CopyCmd::COPY_PUSH_ROOM_JOIN, room->describe(stayer.id));
    game.settle();
    game.press("main");
    game.mateAsks(CopyCmd::COPY_MATCH_ROOM);
    ASSERT_TRUE(game.awaitBattle());

    game.mate().connect();
    game.settle();
    game.mateAsks(CopyCmd::COPY_ROOM_READY);
    ASSERT_TRUE(room->posOf(leaver.id)) << "he may still take it up";
    ASSERT_TRUE(localserver::Battle::refusalFor(leaver).isNone());
    game.decide(WON);
    EXPECT_FALSE(game.serverRooms().roomOf(leaver.id));
    EXPECT_TRUE(game.mate().roll.isNone());
    EXPECT_EQ(leaver.number("silver"), silver);
    EXPECT_EQ(stayer.items(localserver::TREASURE_MAP), maps) << "the map was the other's";
    EXPECT_EQ(seatsOf(*game.rooms().session), seatsOf(room, stayer.id));
    if (!isTreasure(dungeon)) {
        EXPECT_TRUE(game.awaitDrawEnd());
    }
}

TEST(DungeonRoom, ALostLineFreesTheSeatButABattleIsTakenUpAgain) {
    InDungeons game;
    game.makeRoom();
    comeBack(game);
    EXPECT_FALSE(game.serverRoom());
    EXPECT_FALSE(game.rooms().copyRoomData());

    game.makeRoom(FIRST_DUNGEON);
    game.tap("main");
    ASSERT_TRUE(game.awaitBattle());
    comeBack(game);
    game.decide(WON);
    EXPECT_TRUE(game.draw().isOnStage());
    ASSERT_TRUE(game.awaitDrawEnd());
    game.press(game.draw().closeButton());
    EXPECT_TRUE(game.isReadable(entriesLeft("3")));
    game.leaveRoom();
    EXPECT_TRUE(game.isInHall());

    // The room of this battle no longer exists. The next room must not wait for the battle.
    DataManager::userData->fight_flag = IN_DUNGEON_BATTLE;
    ModuleManager::tell("copy", "join_room");
    EXPECT_TRUE(game.isTold("该房间或副本不存在！"));
    game.press(("room" + std::to_string(game.serverRooms().all().front()->id)).c_str());
    EXPECT_EQ(game.rooms().copyRoomData()->state, RoomSmallJingVO::IDLE);
}

TEST(DungeonRoom, ATapOnThePartnerShowsHisDeck) {
    InDungeons game;
    game.openHall();
    game.press("创建");
    game.choose(170002);
    ASSERT_TRUE(game.isInRoom());
    const int partner = game.rooms().session->assistants->at(0)["userId"].toInt();
    game.press("助手");
    game.press(("invite" + std::to_string(partner)).c_str());
    ASSERT_TRUE(game.hurry([&] { return game.seat(2).userId == partner; }, 10));
    game.press("seat1");
    EXPECT_FALSE(game.isReadable("的卡组（")) << "he knows his own";
    game.press("seat2");
    game.pass(1);
    game.save("copy-partner-deck");
    EXPECT_TRUE(game.isReadable(game.seat(2).userName + " 的卡组（"));
}
