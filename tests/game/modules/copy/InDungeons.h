// The whole game for a test, with functions for everything that a player does in the hall and the rooms of
// the dungeons.
#pragma once

#include "game/modules/battle/BattleGame.h"
#include "game/modules/copy/CopyController.h"
#include "game/modules/copy/CopyModel.h"
#include "game/modules/copy/CopyView.h"
#include "game/modules/copy/Mate.h"
#include "kit/PopUps.h"
#include "localserver/rooms/SimulatedPartners.h"

namespace game::copy {

/// Returns the room as a text: its number, and the id of the player on each seat. "*" marks the owner and "!"
/// a player who is ready. "mine" means that the user owns the room, and "waits" that it waits for a battle.
inline std::string seatsOf(const RoomSession& session) {
    if (!session.room())
        return "no room";
    std::string words = std::to_string(session.roomId());
    for (int pos = 1; pos <= 2; ++pos) {
        const auto seat = session.seat(pos);
        words += " " + std::to_string(seat->userId) + (seat->isOwner ? "*" : seat->ready ? "!" : "");
    }
    return words + (session.room()->isOwner ? " mine" : "") + (session.room()->state ? " waits" : "");
}

/// Returns the same text for a room on the server, as the player with the id `viewer` sees it.
inline std::string seatsOf(const Ref<localserver::Room>& room, int viewer) {
    if (!room)
        return "no room";
    std::string words = std::to_string(room->id);
    for (const auto& seat : room->seats())
        words += " " + std::to_string(seat.id) + (seat.id == room->owner() ? "*" : seat.isReady ? "!" : "");
    return words + (room->owner() == viewer ? " mine" : room->guestSeat().isReady ? " waits" : "");
}

class InDungeons : public battle::BattleGame {
public:
    using BattleGame::BattleGame;
    ~InDungeons() {
        if (secondPlayer)
            secondPlayer->dispose();
    }

    static CopyModel& copyModel() { return *ModuleManager::model<CopyModel>(); }
    static CopyView& copyView() { return *ModuleManager::view<CopyView>(); }
    static DrawCardsWin& drawWindow() { return *copyView().drawCardsWin; }
    static RoomSmallUnitVO& seat(int pos) { return *copyModel().session->seat(pos); }
    static bool isInRoom() { return copyView().isOnStage() && copyView().copyRoomWin->isVisible(); }
    static bool isInHall() { return copyView().isOnStage() && copyView().copyHallCanvas->isVisible(); }
    localserver::Rooms& serverRooms() { return localserver::Rooms::of(server()); }
    Ref<localserver::Room> serverRoom() { return serverRooms().roomOf(player().id); }

    /// The second player. He signs in when he is first needed.
    Mate& mate() {
        if (!secondPlayer) {
            secondPlayer = make<Mate>(server());
            secondPlayer->connect();
            waitForServer();
        }
        return *secondPlayer;
    }
    /// Lets the game run until the server has answered all requests of the second player, and then half a
    /// second longer.
    void waitForServer() override {
        EXPECT_TRUE(runFastUntil([&] { return !secondPlayer || secondPlayer->hasAllReplies(); }, 60));
        passSeconds(0.5);
    }
    /// Returns whether the player reads this text within three seconds. Then waits until the message has
    /// disappeared.
    bool readsMessage(std::string_view words) {
        const bool wasReadable = runFastUntil([&] { return isReadable(words); }, 3);
        passSeconds(2.5);
        return wasReadable;
    }

    void openHall() {
        ModuleManager::openByName("copy", false);
        waitForServer();
    }
    void chooseDungeon(int dungeon) {
        tapAndWait(("dungeon" + std::to_string(dungeon)).c_str());
        tapAndWait(copyView().copyCreateRoomWin->btnConfirm);
    }
    void makeRoom(int dungeon = 170002) {
        openHall();
        tapAndWait("创建");
        chooseDungeon(dungeon);
        ASSERT_TRUE(isInRoom());
    }
    /// The second player joins the user's room, as if the user had invited him.
    void mateJoins() {
        if (const auto room = serverRooms().roomOf<localserver::DungeonRoom>(player().id))
            room->addInvitedPerson(mate().player().id);
        mate().send(CopyCmd::COPY_JOIN_ROOM, {{"room_id", copyModel().session->roomId()}});
        waitForServer();
    }
    void mateRequests(Command command, Value data = Value::object()) {
        mate().sendForRoom(command, std::move(data));
        waitForServer();
    }
    /// The second player creates a room, and the user chooses it in the hall.
    void joinMatesRoom() {
        mate().send(CopyCmd::COPY_MAKE_ROOM, {{"copy_id", 170002}});
        waitForServer();
        openHall();
        tapAndWait(("room" + std::to_string(mate().session->roomId())).c_str());
        ASSERT_TRUE(isInRoom());
    }
    void leaveRoom() { tapAndWait(copyView().copyRoomWin->closeButton()); }

    bool awaitBattle() {
        return runFastUntil([] { return battle::BattleModel::infoData->isInBattle; }, 30);
    }
    /// Waits for the battle and ends it at once. Closes the result screen, if it does not close by itself.
    void decideBattle(int winner) {
        ASSERT_TRUE(awaitBattle());
        passSeconds(1);
        localserver::Battle::of(player())->endNow(winner);
        ASSERT_TRUE(awaitEnd());
        if (view()->finishPanel->exitButton->isVisible())
            closeResultScreen();
        ASSERT_TRUE(runFastUntil([] { return !hooks().isInBattle(); }, 10));
    }
    /// Waits until the player can turn over his reward cards.
    bool awaitCards() {
        const Ref<Object> listener = make<Object>();
        bool areCardsReady = false;
        drawWindow().belowDrawCardsListCanvas->on("startDrawCards", listener.get(),
                                                  [&] { areCardsReady = true; });
        return runFastUntil([&] { return areCardsReady; }, 20);
    }
    void flipCard(int slot) { tapAndWait(&drawWindow().belowDrawCardsListCanvas->cell(slot)); }
    bool awaitDrawEnd() {
        return runFastUntil(
            [] { return drawWindow().isOnStage() && drawWindow().closeButton()->isVisible(); }, 30);
    }

private:
    Ref<Mate> secondPlayer;
};

}  // namespace game::copy
