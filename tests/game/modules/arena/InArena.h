// The whole game, with functions that lead the player through the hall and the rooms of the arena.
#pragma once

#include "game/modules/arena/ArenaController.h"
#include "game/modules/arena/ArenaModel.h"
#include "game/modules/arena/ArenaView.h"
#include "game/modules/battle/BattleGame.h"
#include "game/modules/copy/Mate.h"
#include "game/net/cmd/ArenaCmd.h"
#include "localserver/arena/ArenaRoom.h"
#include "localserver/arena/Merits.h"
#include "localserver/rooms/Rooms.h"

namespace game::arena {

class InArena : public battle::BattleGame {
public:
    explicit InArena(int width = 960) : BattleGame(width) { server().switches.setTimeOfDay(12 * 60 + 30); }
    ~InArena() {
        for (const auto& mate : mates)
            mate->dispose();
    }

    static ArenaModel& arenaModel() { return *ModuleManager::model<ArenaModel>(); }
    static ArenaView& arenaView() { return *ModuleManager::view<ArenaView>(); }
    static ArenaShadowBattlePopup& shadowPopup() {
        return *ModuleManager::controller<ArenaController>()->shadowPopup;
    }
    static RoomSmallUnitVO& seat(int pos) { return *arenaModel().session->seat(pos); }
    static bool isInRoom() { return arenaView().isOnStage() && arenaView().arenaRoomWin->isVisible(); }
    static bool isInHall() { return arenaView().isOnStage() && arenaView().arenaHallCanvas->isVisible(); }
    localserver::Rooms& serverRooms() { return localserver::Rooms::of(server()); }
    Ref<localserver::ArenaRoom> serverRoom() {
        return serverRooms().roomOf<localserver::ArenaRoom>(player().id);
    }
    localserver::Merits merits() { return {server(), player()}; }

    /// Returns another player, counted from 0. He signs in when the test needs him for the first time.
    copy::Mate& mate(std::size_t index = 0) {
        while (mates.size() <= index) {
            const std::string account = mates.empty() ? "mate" : "mate" + std::to_string(mates.size());
            mates.push_back(make<copy::Mate>(server(), ArenaCmd::DEST, account));
            mates.back()->connect();
            waitForServer();
        }
        return *mates[index];
    }
    void waitForServer() override {
        EXPECT_TRUE(runFastUntil(
            [&] { return std::ranges::all_of(mates, [](const auto& one) { return one->hasAllReplies(); }); },
            60));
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
        ModuleManager::openByName("arena", false);
        waitForServer();
    }
    /// Makes a room for this kind of fight: "1V1", for which the player needs no partner, or "2V2".
    void makeRoom(const char* match = "1V1") {
        openHall();
        tapAndWait("创建");
        tapAndWait(match);
        tapAndWait("确定");
        ASSERT_TRUE(isInRoom());
    }
    void leaveRoom() { tapAndWait(arenaView().arenaRoomWin->closeButton()); }
    void mateMakesRoom(std::size_t index = 0) {
        mate(index).send(ArenaCmd::ARENA_MAKE_ROOM, {{"match", 2}});
        waitForServer();
    }
    void mateJoins(int room, std::size_t index = 0) {
        mate(index).send(ArenaCmd::ARENA_JOIN_ROOM, {{"room_id", room}});
        waitForServer();
    }
    void mateRequests(Command command, std::size_t index = 0) {
        mate(index).sendForRoom(command);
        waitForServer();
    }

    bool awaitBattle(double seconds = 30) {
        return runFastUntil([] { return battle::BattleModel::infoData->isInBattle; }, seconds);
    }
    /// Ends the battle at once, with a victory or a defeat of the player. The result screen stays open.
    void decideAndShowResult(bool isWon) {
        ASSERT_TRUE(awaitBattle());
        passSeconds(1);
        const int ownSide = model()->viewerSide();
        localserver::Battle::of(player())->endNow(isWon ? ownSide : 3 - ownSide);
        ASSERT_TRUE(awaitEnd());
        passSeconds(2);
    }
    /// Like decideAndShowResult(), but also closes the result screen.
    void decideBattle(bool isWon) {
        decideAndShowResult(isWon);
        closeResultScreen();
        waitForServer();
    }

private:
    std::vector<Ref<copy::Mate>> mates;
};

}  // namespace game::arena
