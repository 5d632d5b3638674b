// The whole game in the city. The player's level is high enough for the arena, and the time is the morning of
// a day on which he has not fought yet.
#pragma once

#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleGame.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/records/common/UserData.h"
#include "localserver/ladder/LadderBattles.h"

namespace game::rankArena {

class OnTheLadder : public testing::Test, public battle::BattleGame {
public:
    explicit OnTheLadder(int width = 960) : BattleGame(width) {
        server().switches.setTimeOfDay(7 * 60);
        player().userData().set("level", DataManager::userData->level = 40);
        passSeconds(0.5);
    }

    static RankArenaModel& arenaModel() { return *ModuleManager::model<RankArenaModel>(); }
    localserver::Ladder& ladder() { return localserver::Ladder::of(server()); }
    int rank() { return ladder().rankOf(player().id); }
    localserver::Value ladderRecord() { return localserver::ladderRecord(player()); }

    void waitForServer() override { passSeconds(0.6); }
    void openLadder() {
        ModuleManager::tell("rankArena", "Open", RankArenaModel::LADDER);
        passSeconds(1);
    }
    /// Closes short messages by tapping an empty part of the screen.
    void closeMessages() { tapAndWait({480, 4}); }

    /// Waits for the battle, ends it with the victory of this side, and closes the result screen. Saves a
    /// picture of this screen if `picture` is not empty.
    void finishBattle(int winner, const std::string& picture = "") {
        ASSERT_TRUE(awaitTurn());
        localserver::Battle::of(player())->endNow(winner);
        if (!picture.empty()) {
            awaitEnd();
            passSeconds(2);
            save(picture);
        }
        closeResultScreen();
        passSeconds(1);
    }
};

}  // namespace game::rankArena
