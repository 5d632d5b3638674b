// The whole game, with functions that lead the player through the hall and the rooms of the arena.
#pragma once

#include "game/modules/arena/ArenaController.h"
#include "game/modules/arena/ArenaModel.h"
#include "game/modules/arena/ArenaView.h"
#include "game/modules/battle/Fought.h"
#include "game/modules/copy/Mate.h"
#include "game/net/cmd/ArenaCmd.h"
#include "localserver/arena/ArenaRoom.h"
#include "localserver/arena/Merits.h"
#include "localserver/rooms/Rooms.h"

namespace game::arena {

class InArena : public battle::Fought {
public:
    explicit InArena(int width = 960) : Fought(width) { server().switches.setTimeOfDay(12 * 60 + 30); }
    ~InArena() {
        for (const auto& mate : mates)
            mate->dispose();
    }

    static ArenaModel& arena() { return *ModuleManager::model<ArenaModel>(); }
    static ArenaView& window() { return *ModuleManager::view<ArenaView>(); }
    static ArenaShadowBattlePopup& shadows() {
        return *ModuleManager::controller<ArenaController>()->shadows;
    }
    static RoomSmallUnitVO& seat(int pos) { return *arena().session->seat(pos); }
    static bool isInRoom() { return window().isOnStage() && window().arenaRoomWin->isVisible(); }
    static bool isInHall() { return window().isOnStage() && window().arenaHallCanvas->isVisible(); }
    localserver::Rooms& serverRooms() { return localserver::Rooms::of(server()); }
    Ref<localserver::ArenaRoom> serverRoom() {
        return serverRooms().roomOf<localserver::ArenaRoom>(player().id);
    }
    localserver::Merits merits() { return {server(), player()}; }

    /// Returns another player, counted from 0. He signs in when the test needs him for the first time.
    copy::Mate& mate(std::size_t number = 0) {
        while (mates.size() <= number) {
            const std::string account = mates.empty() ? "mate" : "mate" + std::to_string(mates.size());
            mates.push_back(make<copy::Mate>(server(), ArenaCmd::DEST, account));
            mates.back()->connect();
            settle();
        }
        return *mates[number];
    }
    void settle() override {
        EXPECT_TRUE(hurry(
            [&] { return std::ranges::all_of(mates, [](const auto& one) { return one->isAnswered(); }); },
            60));
        pass(0.5);
    }
    /// Returns whether the player reads this text within three seconds. Then waits until the message has
    /// disappeared.
    bool isTold(std::string_view words) {
        const bool was = hurry([&] { return isReadable(words); }, 3);
        pass(2.5);
        return was;
    }

    void openHall() {
        ModuleManager::openByName("arena", false);
        settle();
    }
    /// Makes a room for this kind of fight: "1V1", for which the player needs no partner, or "2V2".
    void makeRoom(const char* match = "1V1") {
        openHall();
        press("创建");
        press(match);
        press("确定");
        ASSERT_TRUE(isInRoom());
    }
    void leaveRoom() { press(window().arenaRoomWin->closeButton()); }
    void mateMakesRoom(std::size_t number = 0) {
        mate(number).send(ArenaCmd::DEST, ArenaCmd::ARENA_MAKE_ROOM, Value::object({{"match", 2}}));
        settle();
    }
    void mateJoins(int room, std::size_t number = 0) {
        mate(number).send(ArenaCmd::DEST, ArenaCmd::ARENA_JOIN_ROOM, Value::object({{"room_id", room}}));
        settle();
    }
    void mateAsks(int cmd, std::size_t number = 0) {
        mate(number).wish(cmd);
        settle();
    }

    bool awaitBattle(double seconds = 30) {
        return hurry([] { return battle::BattleModel::infoData->isInBattle; }, seconds);
    }
    /// Ends the battle at once, with a victory or a defeat of the player. The result screen stays open.
    void decideAndLook(bool isWon) {
        ASSERT_TRUE(awaitBattle());
        pass(1);
        const int own = model()->ownSide();
        localserver::Battle::of(player())->decide(isWon ? own : 3 - own);
        ASSERT_TRUE(awaitEnd());
        pass(2);
    }
    /// The same, and leaves the last screen.
    void decide(bool isWon) {
        decideAndLook(isWon);
        leave();
        settle();
    }

private:
    std::vector<Ref<copy::Mate>> mates;
};

}  // namespace game::arena
